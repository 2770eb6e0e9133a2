/*
 * Shows the player's way through the milestones of the current event, the time left, and buttons
 * to the information and leaderboard screens. Awake finds the event content and its edition, or
 * switches the panel off when the content is no event. Start creates a check mark for each
 * milestone and restores the one shown last. Update then refreshes the clock and, while the shown
 * index trails the saved one, queues celebrations; otherwise it follows the live progress. Shown
 * index and progress are also kept in preferences, so a later session resumes where the display
 * stopped.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Progression;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Above the goals of an event: the time left, the way to the next prize, and the buttons to prizes and leaderboard.</summary>
public sealed partial class UIEventMilestonePanel : Component, IGameScenePart
{
    private const string ENDS_IN_TEXT_KEY = "event_hud.ends_in", EVENT_ENDED_KEY = "screen.event_rewards.event_ended";
    private const string MILESTONE_TEXT_KEY = "event_hud.milestone_text";
    private const float BAR_SECONDS = 0.33f;
    private const int TIME_PARTS = 2;

    private Label m_sessionText = null!;
    private Node m_timeContainer = null!;
    private Label m_milestoneText = null!;
    private GoalCheckItem m_milestoneCheckItemModel = null!;
    private Node m_goalBar = null!;
    private Slider m_milestoneSlider = null!;
    private Label m_milestoneSliderText = null!;
    private Picture m_milestoneCurrencyIcon = null!;
    private CardView m_currentRewardCardView = null!;
    private Node m_completedText = null!;
    private Button m_eventInfoButton = null!;
    private Button m_leaderboardButton = null!;

    [Inject] private IContent m_content = null!;
    [Inject] private ICorvanePlayerEventsService m_playerEventsService = null!;
    [Inject] private IEventContentService m_eventContentService = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private ServerTime m_serverTime = null!;
    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private EventRewardScreenController.Factory m_eventJoinScreenControllerFactory = null!;
    [Inject] private UIGoalPanel m_goalPanel = null!;

    private readonly List<GoalCheckItem> m_milestoneCheckItems = [];
    private IEventContent? m_eventContent;
    private Event? m_currentEvent;
    /// <summary>The milestone that is shown. It trails the saved one until each completion has been celebrated.</summary>
    private int m_lastMilestoneIndex;
    /// <summary>
    /// The amount on the label. FollowProgress compares against it to skip the tween and the
    /// preference write in frames without a change.
    /// </summary>
    private double m_shownProgress;
    /// <summary>
    /// Starts at -1 so that the first UpdateTime writes a text even when no time is left.
    /// </summary>
    private long m_shownSeconds = -1;
    private Tween? m_barTween;

    public Button EventInfoButton => m_eventInfoButton;
    public Node GoalBar => m_goalBar;
    public Node TimeContainer => m_timeContainer;

    private string ContentId => m_content.staticDataId;
    /// <summary>
    /// Only usable once Awake has found event content; the panel is deactivated otherwise.
    /// </summary>
    private IMilestone[] Milestones => m_eventContent!.milestones;
    /// <summary>
    /// Capped at the number of milestones, the index that stands for all done: with 5 milestones, a
    /// saved 6 reads as 5.
    /// </summary>
    private int SavedIndex => Math.Min(m_eventContent!.eventContentSavedData.milestoneIndex, Milestones.Length);

    /// <summary>The game preference with the progress that the bar showed last.</summary>
    public static string ProgressKey(string contentId) => $"last_tracked_milestone_progress_{contentId}";

    void IGameScenePart.Build(GameRoots roots) => roots.Hud.AddChild(Node);

    protected override void Awake()
    {
        m_eventContent = m_content as IEventContent;
        if (m_eventContent is null)
        {
            Node.SetActive(false);
            return;
        }
        m_currentEvent = m_playerEventsService.GetCurrentEventEdition(ContentId);
        // A missing edition doesn't stop the panel: the clock then shows the text for an ended
        // event and the information button does nothing.
        if (m_currentEvent is null) Log.Error($"No event found on server with id '{ContentId}'");
        // Makes room for this panel by shifting the goals by its height. It follows the early
        // return, so the goals keep their place when there is no event.
        m_goalPanel.Node.Rect!.Position -= new Vector2(0, Node.Rect!.Height);
        m_eventInfoButton.AddListener(OnClickEventInfoButton);
        m_leaderboardButton.AddListener(() => m_screenManager.GetScreen<UILeaderboardScreen>().Show());
        m_leaderboardButton.Node.SetActive(m_currentEvent.EventEditionHasLeaderboard());
    }

    protected override void Start()
    {
        // One check mark per milestone in the same order, because ShowMilestone takes a mark's
        // place in the list for the milestone's index.
        foreach (var _ in Milestones)
        {
            m_milestoneCheckItems.Add(m_milestoneCheckItemModel.CloneInto(m_milestoneCheckItemModel.Node.Parent!));
            m_milestoneCheckItems[^1].Node.SetActive(true);
        }
        // SavedIndex is passed as the fallback, so with nothing remembered there is no backlog to
        // celebrate, and a remembered index ahead of the save is cut back to it. Remembered 2 with
        // 4 saved shows milestone 2 at its stored progress, and Update then queues the
        // celebrations of 2 and 3.
        var index = Math.Min(m_preferences.GetLastActiveMilestoneIndex(ContentId, SavedIndex), SavedIndex);
        ShowMilestone(index, index < SavedIndex ? m_prefsManager.Get(ProgressKey(ContentId), 0d) : 0);
    }

    protected override void Update()
    {
        UpdateTime();
        // m_isQueued stays set until the celebration has closed, so FollowProgress can't move the
        // bar during its last delay, and the stories are released only after the backlog is gone.
        if (m_lastMilestoneIndex < SavedIndex) QueueUnlocks();
        else if (!m_isQueued)
        {
            ReleaseStories();
            FollowProgress();
        }
    }

    private void UpdateTime()
    {
        var left = m_currentEvent?.GetMillisecondsLeft(m_serverTime.CurrentServerTime) ?? 0;
        // Rounded up, so that the count reaches 0 only when the time is really over: 1500
        // milliseconds count as 2 seconds, and 1 millisecond as 1. The text is rebuilt only when
        // this number changes.
        var seconds = (long)Math.Ceiling((double)left / TimeUtility.SECONDS_TO_MILLISECONDS);
        if (seconds == m_shownSeconds) return;
        m_shownSeconds = seconds;
        m_sessionText.Text = left > 0
            ? $"{m_i18N.Get(ENDS_IN_TEXT_KEY)} {((double)left).ToDisplayableDateTimeRelevantParts(TIME_PARTS)}"
            : m_i18N.Get(EVENT_ENDED_KEY);
    }

    private void FollowProgress()
    {
        // Once all milestones are done the index lies past the end, and there is nothing to
        // follow.
        if (Milestones.ElementAtOrDefault(m_lastMilestoneIndex) is not { } milestone) return;
        var progress = milestone.milestoneSavedData.progress;
        if (progress == m_shownProgress) return;
        // Kept so that, if this milestone is completed while the panel isn't there to show it, the
        // replay starts from the amount the player last saw.
        m_prefsManager.Set(ProgressKey(ContentId), progress);
        ShowProgress(progress, milestone.targetProgression);
        // The earlier tween is ended first, or two would write to the slider at once.
        m_barTween?.Kill();
        m_barTween = Tween.Float(
            () => m_milestoneSlider.Value, v => m_milestoneSlider.Value = v, milestone.normalizedProgress, BAR_SECONDS).For(this);
    }

    /// <param name="index">The number of milestones shows that all are done.</param>
    private void ShowMilestone(int index, double progress)
    {
        m_lastMilestoneIndex = index;
        // Saved as soon as the milestone is shown, so one that has been celebrated isn't replayed
        // in the next session.
        m_preferences.SetLastActiveMilestoneIndex(ContentId, index);
        // Marks the places before the index as reached: index 2 ticks places 0 and 1.
        foreach (var (place, check) in m_milestoneCheckItems.Index()) check.SetGoalStatus(place < index);
        m_milestoneText.Text = m_i18N.Get(MILESTONE_TEXT_KEY, $"{index}", $"{Milestones.Length}");

        var isCompleted = index == Milestones.Length;
        m_completedText.SetActive(isCompleted);
        m_currentRewardCardView.Node.SetActive(!isCompleted);
        // When all are done, the last milestone still supplies the icon and the target. Without
        // any milestones the index is 0, the lookup at -1 finds nothing, and the method ends here.
        if (Milestones.ElementAtOrDefault(isCompleted ? index - 1 : index) is not { milestoneData: var data }) return;
        m_milestoneCurrencyIcon.Sprite = m_assetService.GetCurrencySprite(m_currencyService.GetCurrency(data.currencyId)!.currencyData);
        m_barTween?.Kill();
        // The slider holds a share: 30 of 120 gives 0.25. A finished row is passed a progress of
        // 0, so its full bar is set explicitly and its label is replaced below by the target
        // alone.
        m_milestoneSlider.Value = isCompleted ? 1 : (float)(progress / data.targetAmount);
        ShowProgress(progress, data.targetAmount);
        if (isCompleted) m_milestoneSliderText.Text = data.targetAmount.ToDisplayableString();
        else UpdateRewardIcon(data);
    }

    private void ShowProgress(double progress, double target)
    {
        m_shownProgress = progress;
        m_milestoneSliderText.Text =
            $"<size=120%><color=#FFEB18>{progress.ToDisplayableString()}</color></size>/{target.ToDisplayableString()}";
    }

    private void UpdateRewardIcon(IMilestoneData milestone)
    {
        // The card has room for one prize, so only the first reward is shown. With none, the error
        // is logged and the card keeps its earlier content.
        if (m_eventContentService.GetEventSettings(ContentId)!.GetRewards(milestone.id) is [var prize, ..])
            m_currentRewardCardView.SetData(PrizeCards.Of(m_currencyService.GetCurrency(prize.currencyId)!, prize.currencyAmount));
        else Log.Error($"The reward '{milestone.rewardId}' should be of the type EventCurrencyReward");
    }

    private void OnClickEventInfoButton()
    {
        if (m_currentEvent is null || m_eventContentService.GetEventSettings(ContentId) is not { } settings) return;
        var controller = m_eventJoinScreenControllerFactory.Create();
        controller.SetupInformationPanel(m_currentEvent, settings);
        m_screenManager.GetScreen<EventRewardScreen>().Show(controller);
    }
}
