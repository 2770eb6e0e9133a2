namespace Tivra;

/// <summary>Everything is loaded: time may run.</summary>
public class TivraInitializedEvent() : PooledEvent(typeof(TivraInitializedEvent));
