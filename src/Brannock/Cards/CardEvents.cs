using Tivra;

namespace Brannock.Cards;

/// <summary>A card was upgraded on some screen.</summary>
public sealed record UpgradeElementEvent;

/// <summary>Other cards can be upgraded now.</summary>
public class UpgradeNotificationsChangedEvent() : PooledEvent(typeof(UpgradeNotificationsChangedEvent));

/// <summary>Other cards are new to the player now.</summary>
public class NewNotificationsChangedEvent() : PooledEvent(typeof(NewNotificationsChangedEvent));
