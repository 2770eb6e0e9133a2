using Tivra;

namespace Brannock.App;

/// <summary>The town stands: every panel has its place.</summary>
public sealed record OnCreateWorldCompletedSignal;

/// <summary>The player buys a business.</summary>
public class BrannockBuyGeneratorAction(ICurrencyManager currencyManager, ITimerService timerService)
    : BuyGeneratorPlayerEvent(currencyManager, timerService);

/// <summary>Units are bought one by one, or as many as the player can pay for.</summary>
public class SettingsUseMaxUpgradeChangedEvent() : PooledEvent(typeof(SettingsUseMaxUpgradeChangedEvent))
{
    public const string ACTION_NAME = "button_clicked";

    public bool OldValue { get; private set; }
    public bool NewValue { get; private set; }

    public void Set(bool oldValue, bool newValue) => (OldValue, NewValue) = (oldValue, newValue);

    public override void OnReturnToPool() => Set(false, false);
}
