/*
 * Reports earnings from time away and from used time skips through OfflineProfitScreen. Tick waits
 * until the town is ready, pays any video reward left over from an earlier run, and then looks for
 * an absence to report. Time skips arrive by signal, between Initialize and Dispose. Both ways
 * meet in OfflineProfit, which either adds to the report still open or queues a new one with
 * FeedbackManager.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Offers;

/// <summary>Decides when a player who comes back hears what the town has earned meanwhile.</summary>
public sealed class OfflineProfitScreenCheck(
    ScreenManager screenManager, OfflineProfitScreenController.Factory controllerFactory,
    RewardScreenController.Factory rewardScreenFactory, OfflineProgressInfo offlineProgressInfo, ISettingsReader settingsReader,
    IPlotPointController plotPointController, CurrencyService currencyService, FeedbackManager feedbackManager,
    UncollectedProfit uncollectedProfit, LoadingScreen loadingScreen, SignalBus signalBus, TimeSkipService timeSkipService,
    IContent content)
    : IInitializable, ITickable, IDisposable
{
    private const string THRESHOLD_KEY = "offline_profit_screen_threshold_seconds";
    private const int THRESHOLD = 120;

    /// <summary>
    /// Converted to milliseconds to match OfflineTimestamp; without a setting, absences under 120
    /// seconds go unreported.
    /// </summary>
    private readonly long m_threshold = TimeUtility.SECONDS_TO_MILLISECONDS * settingsReader.Get(THRESHOLD_KEY, THRESHOLD);
    /// <summary>
    /// Set from the moment a report is queued until its screen has hidden, so it also covers the
    /// wait before the screen appears.
    /// </summary>
    private OfflineProfitScreenController? m_offlineProfitScreenController;
    private bool m_hasStarted;

    /// <summary>
    /// A skip of 3,600 seconds used twice reaches OfflineProfit as 7,200,000 milliseconds.
    /// </summary>
    public void Initialize() => signalBus.Subscribe<OnCorvaneTimeSkipRemoveSignal>(OnTimeSkipUsed);

    public void Dispose() => signalBus.Unsubscribe<OnCorvaneTimeSkipRemoveSignal>(OnTimeSkipUsed);

    public void Tick()
    {
        // The Coins of a chapter that has ended are gone, and so would be those of a video
        if (loadingScreen.Node.ActiveSelf || content.currentStage is null) return;
        // Done here and not in Initialize, because paying needs a loaded town with a current
        // stage.
        if (!m_hasStarted)
        {
            m_hasStarted = true;
            GrantLostProfit();
        }
        // While another screen or a plot point is in the way the flag stays set, so the report is
        // postponed and not lost.
        if (!offlineProgressInfo.ShowProfitScreen || screenManager.AnyScreenShown || plotPointController.isPlaying) return;
        // Cleared before the threshold is tested: too short an absence is dropped for good, not
        // tried again on every tick.
        offlineProgressInfo.ShowProfitScreen = false;
        if (offlineProgressInfo.OfflineTimestamp >= m_threshold)
            OfflineProfit(offlineProgressInfo.Quantity, offlineProgressInfo.OfflineTimestamp, isToAppearAdButton: true);
    }

    /// <summary>Joins a report that the player has not closed yet.</summary>
    /// <param name="offlineTimestamp">In milliseconds.</param>
    public void OfflineProfit(double quantity, long offlineTimestamp, bool isToAppearAdButton)
    {
        // A pending 100 joined by 50 reports 150, with the times added likewise. The first
        // report's choice about the video button stands, and the newcomer's is ignored.
        if (m_offlineProfitScreenController is { OfflineProfitData: var pending })
        {
            pending.Quantity += quantity;
            pending.OfflineTimestamp += offlineTimestamp;
            // A report still in the queue needs no refresh, since the screen reads the data when
            // it is shown.
            if (screenManager.IsShown<OfflineProfitScreen>()) screenManager.GetScreen<OfflineProfitScreen>().Refresh();
            return;
        }
        m_offlineProfitScreenController = controllerFactory.Create(new(quantity, offlineTimestamp, isToAppearAdButton));
        feedbackManager.DoFeedback(
            () => screenManager.GetScreen<OfflineProfitScreen>().Show(m_offlineProfitScreenController, onAfterHideCallback: OnHidden));

        void OnHidden()
        {
            // Cleared so that the next earnings open a new report, and not one that has already
            // been read. FinishedFeedback then closes the turn that DoFeedback began.
            m_offlineProfitScreenController = null;
            feedbackManager.FinishedFeedback();
        }
    }

    /// <summary>Only reports: the store has paid the Coins.</summary>
    private void OnTimeSkipUsed(OnCorvaneTimeSkipRemoveSignal used) => OfflineProfit(
        timeSkipService.GetIdleCurrency(used.CorvaneTimeSkipCurrency, used.Amount),
        TimeUtility.SECONDS_TO_MILLISECONDS * used.CorvaneTimeSkipCurrency.timeToSkip * used.Amount, isToAppearAdButton: false);

    /// <summary>The program ended between a video and the tap that takes its reward.</summary>
    private void GrantLostProfit()
    {
        // Pay comes before the screen, which therefore only tells of the reward. With nothing
        // kept, no screen appears.
        var profit = uncollectedProfit.Pay();
        if (profit <= 0) return;
        var reward = OfflineProfitScreen.MakeReward(currencyService.IdleCurrency!, profit, onConfirm: null);
        screenManager.GetScreen<RewardScreen>().Show(rewardScreenFactory.Create(reward));
    }
}
