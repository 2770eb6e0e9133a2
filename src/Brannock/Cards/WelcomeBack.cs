/*
 * Waits for the world to be created and then shows the earnings that OfflineProgressInfo has added
 * up, as one floating text. The time away therefore has to be played before that signal, or the
 * quantity is still 0.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Cards;

/// <summary>Tells a player who comes back what the town has earned meanwhile.</summary>
public sealed class WelcomeBack(
    OfflineProgressInfo offlineProgressInfo, FloatingTextService floatingTextService, CurrencyService currencyService, I18NBrannock i18N, SignalBus signalBus) : IInitializable
{
    private const string TITLE_KEY = "screen.offline_profit.title";
    /// <summary>
    /// In milliseconds, so one minute: 59,999 stays untold, 60,000 is told.
    /// </summary>
    private const long SHORTEST = 60 * 1000;
    private const float CAMERA_TIME = 1.5f, SPEED = 0.6f;

    public void Initialize() => signalBus.Subscribe<OnCreateWorldCompletedSignal>(Tell);

    private void Tell()
    {
        if (offlineProgressInfo is not { ShowProfitScreen: true, OfflineTimestamp: >= SHORTEST, Quantity: > 0 }) return;
        // Cleared before showing, so that creating the world again doesn't repeat the message.
        offlineProgressInfo.ShowProfitScreen = false;
        floatingTextService.DoFloatingFeedback(new FloatingData(
            i18N.Get(TITLE_KEY), currencyService.IdleCurrency?.staticDataId, offlineProgressInfo.Quantity, isToExplode: false, isWorldPosition: false, SPEED), CAMERA_TIME);
    }
}
