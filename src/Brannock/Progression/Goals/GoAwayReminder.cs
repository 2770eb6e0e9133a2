/*
 * Feeds bought time skips into the unfinished GoAwayGoals and reminds a player who returns too
 * early. A return after at least SHORTEST sets m_isBack, at the start or on
 * OfflineProgressEndEvent. Tick holds it until nothing covers the game, then uses it up with at
 * most one popup, about the first unfinished goal.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Store;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>Counts skipped time for goals that want the player away, and tells who is back too early how much is missing.</summary>
public sealed class GoAwayReminder(
    IContent content, IEventManager eventManager, ISettingsReader settings, I18NBrannock i18N, ScreenManager screenManager,
    OfflineProgressInfo offlineProgressInfo, IPlotPointController plotPointController, LoadingScreen loadingScreen, SignalBus signalBus)
    : IInitializable, ITickable
{
    private const string POPUP_ENABLED_KEY = "go_away_popup_enabled", POPUP_MAXSTAGE_KEY = "go_away_popup_max_stage";
    private const string POPUP_TITLE = "screen.generic.goawaygoal_needmoretime_title";
    private const string POPUP_MESSAGE = "screen.generic.goawaygoal_needmoretime_message";
    private const bool DEFAULT_POPUP_ENABLED = true;
    private const int DEFAULT_POPUP_MAXSTAGE = 15;
    /// <summary>The shortest absence that counts as time away, in milliseconds.</summary>
    private const long SHORTEST = TimeUtility.MINUTES_TO_MILLISECONDS;

    /// <summary>
    /// A return that still waits for its popup.
    /// </summary>
    private bool m_isBack;

    /// <summary>
    /// Evaluated anew on each use, so it follows the current stage; without a stage it is empty.
    /// </summary>
    private IEnumerable<GoAwayGoal> Goals => content.currentStage?.activeGoals.OfType<GoAwayGoal>().Where(static g => !g.canClaim) ?? [];

    public void Initialize()
    {
        // The time away of a start has been caught up by now
        m_isBack = offlineProgressInfo.OfflineTimestamp >= SHORTEST;
        signalBus.Subscribe<OnStoreItemTimeSkipBoughtSignal>(OnTimeSkipBought);
        eventManager.Listen<OfflineProgressEndEvent>(OnBack);
    }

    public void Tick()
    {
        if (!m_isBack || loadingScreen.Node.ActiveSelf || screenManager.AnyScreenShown || plotPointController.isPlaying) return;
        // Cleared before the remaining checks, so one return is handled once, even when the stage
        // is too late or no goal is open.
        m_isBack = false;
        // The limit itself is excluded: with the default of 15, stage indexes 0 to 14 show the
        // popup.
        var isEarly = content.currentStageIndex < settings.Get(POPUP_MAXSTAGE_KEY, DEFAULT_POPUP_MAXSTAGE);
        if (!isEarly || !settings.Get(POPUP_ENABLED_KEY, DEFAULT_POPUP_ENABLED) || Goals.FirstOrDefault() is not { } goal) return;
        var missing = (goal.RemainingSeconds * TimeUtility.SECONDS_TO_MILLISECONDS).ToLongDateTime(truncateSeconds: true);
        screenManager.Ask(new(
            null, null, i18N.Get(POPUP_TITLE), i18N.Get(POPUP_MESSAGE, missing), useLocalizedText: false, closeOnApplicationPause: true));
    }

    /// <summary>
    /// The |= keeps a waiting return alive when a shorter absence follows before Tick could handle
    /// it.
    /// </summary>
    private void OnBack(OfflineProgressEndEvent ended) => m_isBack |= ended.timeOffline >= SHORTEST;

    private void OnTimeSkipBought(OnStoreItemTimeSkipBoughtSignal signal)
    {
        // Works on a copy, so the loop holds even if progress changes the active goals or makes
        // one claimable on the way.
        foreach (var goal in Goals.ToArray()) goal.Skip(signal.TimeSkipSeconds);
    }
}
