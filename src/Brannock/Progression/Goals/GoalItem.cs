/*
 * Runs one slot of the chapter's goals. The factory creates the item and passes stage, goal and
 * slot to SetGoal; UpdateGoal then fills texts and icons and listens to that goal alone. Progress
 * switches the item from its progress button to its claim button. A claim shows the reward, then
 * empties and hides the item, until a create event brings the slot's next goal. Goal is null in
 * between, which is what lets OnCreated accept a new one.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>The goal that a slot of the chapter has on offer: how far it is, and its reward once it is done.</summary>
public sealed class GoalItem : Component
{
    private const string LAYOUT = "parts/GoalItem";

    private Label m_goalDescription = null!;
    private Label m_doneDescription = null!;
    private GoalProgressBar m_goalProgress = null!;
    private Picture m_goalItemIcon = null!;
    private Button m_progressButton = null!;
    private Button m_claimButton = null!;
    private Picture m_rewardImage = null!;
    private Picture m_rewardToClaimImage = null!;
    private Label m_goalRewardAmount = null!;
    private string m_infoSound = "";
    private string m_claimSound = "";
    private string m_completeSound = "";
    private string m_explosionSound = "";
    private Particles m_particleSystem = null!;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private IRewardManager m_rewardManager = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private ExplosionManager m_explosionManager = null!;
    [Inject] private StoryHold m_storyHold = null!;
    [Inject] private IGoalItemInfo m_goalItemInfo = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private FinalStage m_finalStage = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private GoalInfoScreenController.Factory m_infoScreenControllerFactory = null!;

    private IStage m_stage = null!;

    public IGoal? Goal { get; private set; }
    /// <summary>Of the last goal shown, also when it is claimed.</summary>
    public string GoalId { get; private set; } = "";
    /// <summary>The slot of the chapter.</summary>
    public int TrackId { get; private set; }
    /// <summary>
    /// Holds canClaim as of the last Refresh. After a claim it stays true until the next goal is
    /// shown.
    /// </summary>
    public bool IsCompleted { get; private set; }
    public Button ProgressButton => m_progressButton;
    public Button ClaimButton => m_claimButton;
    /// <summary>Sparks around the reward while it can be claimed.</summary>
    public Particles ParticleSystem => m_particleSystem;

    /// <summary>
    /// Made on first use and released with the item. UpdateGoal and OnClaimed dispose it and later
    /// goals add to the same object, so it has to remain usable after Dispose.
    /// </summary>
    private Subscriptions GoalListeners => field ??= UntilDestroyed(new Subscriptions());

    public void PlayInfoSound() => m_audioManager.PostEvent(m_infoSound);

    public void PlayClaimSound() => m_audioManager.PostEvent(m_claimSound);

    public void PlayGoalCompleteSound() => m_audioManager.PostEvent(m_completeSound);

    /// <summary>For clips of the item.</summary>
    public void PlayExplosionSound() => m_audioManager.PostEvent(m_explosionSound);

    /// <summary>
    /// Stage and slot are stored before the goal is shown. UpdateGoal leaves both alone, so later
    /// goals of the slot reuse them.
    /// </summary>
    public void SetGoal(IStage stage, IGoal goal, int trackId)
    {
        (m_stage, TrackId) = (stage, trackId);
        UpdateGoal(goal);
    }

    public void UpdateGoal(IGoal goal)
    {
        // Drops the listeners of the former goal first; otherwise its events would still refresh
        // or empty an item that now shows another goal.
        GoalListeners.Dispose();
        (Goal, GoalId) = (goal, goal.staticDataId);
        m_goalDescription.Text = m_doneDescription.Text = m_goalItemInfo.GetGoalItemHudDescription(goal.goalData);
        m_goalItemIcon.Sprite = m_assetService.GetGoalIcon(goal);
        ShowReward(goal);
        Refresh();
        GoalListeners.Add(m_eventManager.Listen<ProgressGoalPlayerEvent>(OnProgress, goal));
        GoalListeners.Add(m_eventManager.Listen<ClaimGoalPlayerEvent>(OnClaimed, goal));
    }

    protected override void Awake()
    {
        m_claimButton.AddListener(OnClaimClick);
        m_progressButton.AddListener(OnGoalInfoClick);
        // Tied to the item's life, not to the goal, because it must still be heard after OnClaimed
        // has disposed GoalListeners and hidden the node.
        UntilDestroyed(m_eventManager.Listen<CreateGoalPlayerEvent>(OnCreated));
    }

    protected override void OnEnable()
    {
        // Sets only the bar, as the text keeps what Refresh gave it. The check covers an item that
        // is enabled before it has a goal.
        if (Goal is not null) m_goalProgress.SetProgress(GoalProgress.Of(Goal).Share);
    }

    private void ShowReward(IGoal goal)
    {
        var reward = m_rewardManager.GetReward(goal.goalData.rewardId);
        // A basket or a missing reward leaves the default amount, with 0 and no currency id, which
        // hides the amount further down. Of several currencies only the first is shown.
        var amount = reward is null or IGachaReward ? default : reward.CalculateRewards(0).FirstOrDefault();
        // Picks the basket's icon first, then that of the currency, and no sprite if neither is
        // found. Both pictures get the same one, for the open and the claimable state.
        m_rewardImage.Sprite = m_rewardToClaimImage.Sprite =
            reward?.rewardData is CorvaneGachaRewardData pack ? m_assetService.GetRewardIcon(pack.resource)
            : m_staticDataManager.GetData<ICurrencyData>(amount.currencyId ?? "") is { } currency ? m_assetService.GetCurrencyIcon(currency)
            : null;
        m_goalRewardAmount.Text = amount.currencyAmount.ToDisplayableString();
        // Hides the label's parent for amounts up to 1: a reward of 1 shows just its icon, a
        // reward of 5 also its number.
        m_goalRewardAmount.Node.Parent!.SetActive(amount.currencyAmount > 1);
    }

    private void Refresh()
    {
        Node.SetActive(Goal is not null);
        if (Goal is not { } goal) return;
        // Exactly one of the two buttons is active, depending on canClaim.
        IsCompleted = goal.canClaim;
        m_claimButton.Node.SetActive(IsCompleted);
        m_progressButton.Node.SetActive(!IsCompleted);
        if (IsCompleted)
        {
            // Sounds on each Refresh of a claimable goal, so also when a goal is already done as
            // it is first shown. The return leaves bar and text untouched, since they belong to
            // the open state.
            PlayGoalCompleteSound();
            return;
        }
        var progress = GoalProgress.Of(goal);
        m_goalProgress.SetText(progress.Text);
        m_goalProgress.SetProgress(progress.Share);
    }

    private void OnProgress(ProgressGoalPlayerEvent progressed) => Refresh();

    /// <summary>The next goal of the slot.</summary>
    private void OnCreated(CreateGoalPlayerEvent created)
    {
        // Takes the goal only if the slot is empty and the stage's active goal at this index has
        // the id of the created one. With TrackId 1 that is the second active goal. This relies on
        // the order of activeGoals matching the slots; goals created for other slots are ignored.
        if (Goal is null && m_content.currentStage?.activeGoals.ElementAtOrDefault(TrackId) is { } next
            && next.staticDataId == created.goal.staticDataId)
            UpdateGoal(next);
    }

    private void OnGoalInfoClick()
    {
        // Opens only for an unfinished goal whose reward is known; otherwise the click does
        // nothing, not even a sound.
        if (Goal is not { canClaim: false } goal || m_rewardManager.GetReward(goal.goalData.rewardId) is not { } reward) return;
        m_screenManager.GetScreen<GoalInfoScreen>().Show(m_infoScreenControllerFactory.Create(new(goal, reward)));
        PlayInfoSound();
    }

    private void OnClaimClick()
    {
        if (Goal is not { canClaim: true } goal) return;
        // The order counts. The hold stands before the warning or the claim can bring up a scene,
        // so that scenes wait until the reward has been shown. Warn compares the number of
        // completed goals as it is before this claim, so it can't move below ClaimGoal.
        m_storyHold.HoldUntil(IsRewardShown);
        m_finalStage.Warn(m_stage);
        m_stage.ClaimGoal(goal);
        PlayClaimSound();
    }

    private void OnClaimed(ClaimGoalPlayerEvent claimed)
    {
        var reward = m_rewardManager.GetReward(claimed.goal.goalData.rewardId);
        // A basket opens its own screen, but only with results in it. One without results falls to
        // the else branch, where the loop has nothing to do. Currencies fly out from the middle of
        // the item, one explosion for each amount.
        if (reward?.rewardData is CorvaneGachaRewardData basket && claimed.rewardResults.Length > 0)
            m_screenManager.GetScreen<UIGachaScreen>().Show(new(basket.resource, claimed.rewardResults, reward, canReroll: true));
        else
            foreach (var amount in claimed.rewardResults)
                m_explosionService.DoCurrencyExplosion(
                    amount.currencyId, Node.Rect!.World.Center, amount.currencyAmount, fromWorldPosition: false);
        // Comes after the explosions, which take their start from the item's rect. Clearing Goal
        // opens the slot to OnCreated, while GoalId keeps the claimed id.
        GoalListeners.Dispose();
        Goal = null;
        Node.SetActive(false);
    }

    /// <summary>True when no icons fly any more and no basket is open.</summary>
    private bool IsRewardShown() => !m_explosionManager.IsExploding && !m_screenManager.IsShown<UIGachaScreen>();

    public sealed class Factory(Instantiator instantiator)
    {
        public GoalItem Create(Node container, IStage stage, IGoal goal, int trackId)
        {
            var item = instantiator.CreateLayout<GoalItem>(LAYOUT, container);
            // Names count from 1 and slots from 0: slot 0 becomes GoalItem1.
            item.Node.Name = $"{nameof(GoalItem)}{trackId + 1}";
            item.SetGoal(stage, goal, trackId);
            return item;
        }
    }
}
