/*
 * Carries the player from the boss fight to the next stage, in steps that are called from outside.
 * BeginBossFight runs the tap minigame, whose score leads through AscensionBonusScreen to
 * EndBossFight and its completion event. BeginAscension collects the rewards and shows them, then
 * raises CorvaneAscensionCompleteEvent and starts InnerEndStage, which loads the next scene.
 * AdvanceStage moves the content on and saves. The steps share the reward group and the tap
 * figures, which the minigame's report fills in and the analytics and completion events read.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Saves;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>
/// Leads from the tickling of a chapter's cloud to the next chapter. The story starts each step and goes on by the events
/// that tell its end; the new chapter is saved before the player sees what the old one has left.
/// </summary>
public sealed class BossFightManager : Component, IBossFight, IMinigameReport
{
    /// <summary>The basket in which everything that the cloud pays is handed over.</summary>
    public const string PRIZE_RESOURCE = "gacha_epic";
    private const string PRIZE_TITLE_KEY = "gacha.cloud.name";
    private const string TOWN_COVER = "parts/TownCover";
    private const string FTUE_STAGE_OVER_KEY = "ftue_stage_over";
    /// <summary>
    /// Compared with the current stage index, which counts from 0.
    /// </summary>
    private const int FTUE_STAGE_OVER_DEFAULT_VALUE = 1;

    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private PackageRenewal m_packageRenewal = null!;
    [Inject] private ILoaderService m_loaderService = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private LoadingScreen m_loadingScreen = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private IResources m_resources = null!;
    [Inject] private IEconomy m_economy = null!;
    [Inject] private FeedbackManager m_feedbackManager = null!;
    [Inject] private SaveGameListener m_saveGameListener = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private IPlotPointController m_plotPointController = null!;

    /// <summary>
    /// The prepared layout, which may exist well before a fight; MinigameController is set only
    /// once a fight has begun with it.
    /// </summary>
    private TapMinigameController? m_tickling;
    private CorvaneAscensionReward? m_ascensionReward;
    private int m_tierComplete, m_totalTaps, m_tapBase, m_tapExp;
    private float m_ascensionPower, m_duration;
    /// <summary>
    /// Starts as the stage's reward id and gets the suffix of the reached tier when the minigame
    /// reports.
    /// </summary>
    private string m_lastRewardGroup = "";

    public IMinigameController? MinigameController { get; private set; }

    public void BeginBossFight()
    {
        var stage = m_content.latestStage;
        m_lastRewardGroup = stage.stageData.ascensionRewardId;
        // May be null; the fight then runs with no reward groups and the score is not turned into
        // a reward.
        m_ascensionReward = m_loaderService.LoadEntity<CorvaneAscensionReward, CorvaneAscensionRewardData>(m_lastRewardGroup);
        // The game was closed after the tickling
        if (stage.stageSavedData.ascensionScore is { } score)
        {
            // A saved score skips the minigame and goes straight to the bonus screen, so the
            // player need not tickle again.
            OnMinigameComplete(score);
            return;
        }
        // Initialized only for the first fight of this component; a later call begins the same
        // controller again.
        if (MinigameController is null)
        {
            // Does nothing if the button event has already had the layout made.
            PrepareTickling();
            MinigameController = m_tickling;
            m_tickling.Initialize(stage, m_economy, m_ascensionReward?.data.ascensionRewardGroups ?? []);
        }
        m_signalBus.Fire(new OnBossFightAnalyticsSignal(AnalyticsBossFightStep.Started));
        MinigameController.BeginMinigame(OnMinigameComplete);
    }

    public void FillTapMinigameParams(int tierComplete, float ascensionPower, int totalTaps, float duration, int tapBase, int tapExp)
    {
        (m_tierComplete, m_ascensionPower, m_totalTaps, m_duration, m_tapBase, m_tapExp) =
            (tierComplete, ascensionPower, totalTaps, duration, tapBase, tapExp);
        // Tiers count from 0 and groups from 1: tier 1 appends _group_02. The suffix is added to
        // the current value, so BeginBossFight must have set the plain id before, and each fight
        // may report only once.
        m_lastRewardGroup = $"{m_lastRewardGroup}_group_0{tierComplete + 1}";
    }

    public void ForceEndMinigame() => MinigameController?.ForceFinish();

    /// <summary>
    /// Also the callback for hiding AscensionBonusScreen, so it normally runs when the player
    /// closes that screen.
    /// </summary>
    public void EndBossFight()
    {
        Report(AnalyticsBossFightStep.Finished);
        var complete = m_eventManager.Get<CorvaneBossFightCompleteEvent>();
        complete.Initialize("win", 0, m_tapBase, m_tapExp, m_lastRewardGroup);
        m_eventManager.Dispatch(complete);
        // Null when a saved score has skipped the minigame, as there is then nothing to clean up.
        MinigameController?.Cleanup();
    }

    public void BeginAscension()
    {
        // The listener lives only for the length of this call, so the completion event has to be
        // raised inside BeginAscension to be heard.
        using (m_eventManager.Listen<AscensionCompletePlayerEvent>(OnAscensionComplete)) m_content.BeginAscension();
    }

    /// <summary>The old town stays until the prizes are shown, but takes no taps: its businesses and goals are gone.</summary>
    public void AdvanceStage()
    {
        // The cover goes up before the content changes, so no tap can reach the old town in
        // between.
        Node.AddChild(m_resources.CreateLayout(TOWN_COVER));
        m_content.AdvanceStage();
        // Sent after the advance, so that the save holds the new stage.
        m_saveGameListener.Send();
    }

    /// <summary>Sunbeams come first, in one sum.</summary>
    internal static CurrencyAmount[] GetReorderedResults(IReadOnlyList<CurrencyAmount> results)
    {
        // For example, coins 5, Sunbeams 10 and Sunbeams 20 become Sunbeams 30 and coins 5. The
        // sum takes the id of the last Sunbeam entry, and the others keep their order.
        var sunbeams = results.Where(IsSunbeams).ToArray();
        var others = results.Where(static r => !IsSunbeams(r));
        return sunbeams.Length == 0 ? [.. others] : [new(sunbeams[^1].currencyId, sunbeams.Sum(static s => s.currencyAmount)), .. others];

        static bool IsSunbeams(CurrencyAmount amount) =>
            amount.currencyId.Contains(TivraExtensions.ASCENSION_CURRENCY_ID, StringComparison.Ordinal);
    }

    protected override void Awake() =>
        UntilDestroyed(m_eventManager.Listen<AscendButtonDispatchEvent>(_ => Coroutiner.WaitOneFrame(PrepareTickling)));

    /// <summary>Made as soon as the cloud can be tickled, so that it opens at once.</summary>
    [MemberNotNull(nameof(m_tickling))]
    private void PrepareTickling()
    {
        // Both the button event and BeginBossFight come here, so a second call must not make a
        // second layout.
        if (m_tickling is not null) return;
        m_tickling = m_instantiator.CreateLayout<TapMinigameController>("screens/tickle", Node);
        m_tickling.Node.SetActive(false);
    }

    private void OnMinigameComplete(double score)
    {
        // The score has to reach the reward before the bonus screen opens, since closing that
        // screen already ends the fight.
        m_ascensionReward?.Initialize(score);
        m_screenManager.GetScreen<AscensionBonusScreen>().Show(onAfterHideCallback: EndBossFight);
    }

    private void OnAscensionComplete(AscensionCompletePlayerEvent playerEvent)
    {
        // The event goes back to its pool
        var results = GetReorderedResults(playerEvent.rewardResults);
        // The story waits for the end of this step only after it has begun
        if (results.Length == 0)
        {
            Coroutiner.WaitOneFrame(() =>
            {
                DispatchAscensionCompleteEvent();
                OnGachaScreenHideCallback();
            });
            return;
        }
        var prize = new GachaScreenController(PRIZE_RESOURCE, results) { TitleKey = PRIZE_TITLE_KEY };
        // The finish callback tells the story that the reward was shown; the hide callback then
        // leads on to the end of the stage. The branch without prizes calls the same two in the
        // same order.
        prize.SetFinishCallback(DispatchAscensionCompleteEvent);
        m_screenManager.GetScreen<UIGachaScreen>().Show(prize, onAfterHideCallback: OnGachaScreenHideCallback);
    }

    private void DispatchAscensionCompleteEvent() => m_eventManager.Raise<CorvaneAscensionCompleteEvent>();

    private void OnGachaScreenHideCallback()
    {
        Report(AnalyticsBossFightStep.Rewards_Collected);
        // A coroutine, because the scene may change only after feedback and story have finished
        // playing.
        Coroutiner.DoCoroutine(InnerEndStage());
    }

    private IEnumerator InnerEndStage()
    {
        while (m_feedbackManager.IsPlaying || m_plotPointController.isPlaying) yield return null;
        // With the default of 1 this holds while the current index is 1, the second stage.
        var isFirstStageOver = m_settingsReader.Get(FTUE_STAGE_OVER_KEY, FTUE_STAGE_OVER_DEFAULT_VALUE) == m_content.currentStageIndex;
        // Cleared at each change of stage, so the flag does not carry over into the next one.
        m_preferences.SetBool(UIGeneratorPanelAddUnitsButton.GENERATOR_MAX_PLOTPOINT_PLAYED_FLAG, false);
        // Only this one transition asks for a package renewal, and it goes through the loading
        // scene instead of the usual init scene.
        if (isFirstStageOver) m_packageRenewal.Request();
        var scene = isFirstStageOver ? SceneNames.LOADING : SceneNames.TIVRA_INIT;
        m_loadingScreen.ShowScreenAndLoadScene(LoadingScreenStates.BetweenStages, scene);
    }

    private void Report(AnalyticsBossFightStep step) =>
        m_signalBus.Fire(new OnBossFightAnalyticsSignal(step, m_tierComplete, m_ascensionPower, m_totalTaps, m_duration));
}
