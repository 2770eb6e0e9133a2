using Tivra;

namespace Brannock.Progression;

/// <summary>Base of the events about the button that leads to the cloud.</summary>
public abstract class AscendButtonEvent(Type type) : PooledEvent(type);

/// <summary>Enough goals are done: the cloud may be tickled.</summary>
public class AscendButtonDispatchEvent() : AscendButtonEvent(typeof(AscendButtonDispatchEvent));

/// <summary>The player has confirmed the start of the tickling.</summary>
public class AscensionConfirmedEvent() : PooledEvent(typeof(AscensionConfirmedEvent));

/// <summary>The reward of the stage was shown to its end.</summary>
public class CorvaneAscensionCompleteEvent() : PooledEvent(typeof(CorvaneAscensionCompleteEvent));
