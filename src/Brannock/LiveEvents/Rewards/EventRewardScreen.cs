/*
 * Draws one edition of an event from what its controller holds and passes the player's taps back
 * to it. OnInit creates the two card lists that OnRefresh fills, so it has to run before the first
 * showing. OnRefresh redraws the whole panel; Update then polls the controller each frame, because
 * its requests finish later, and redraws only when the event's state or the loading of the
 * leaderboard has changed. Between redraws only the countdown, the waiting buttons and the close
 * button are kept up to date.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.LiveEvents;

/// <summary>Shows an edition with its prizes: before it, to enter it, and at its end to collect them.</summary>
public sealed partial class EventRewardScreen : UIScreen<EventRewardScreenController>
{
    private const int TIME_PARTS = 2, MOST_CENTRED_PRIZES = 3;
    private const float CARD_SCALE = 1.15f;

    private Label m_titleText = null!;
    private Label m_subTitleText = null!;
    private Node m_closeButton = null!;
    private Node m_descriptionContainer = null!;
    private Label m_descriptionText = null!;
    private Node m_rewardsContent = null!;
    private Node m_noRewardsTextBox = null!;
    private Node m_leaderboardRewardsContainer = null!;
    private Label m_leaderboardRewardsTitle = null!;
    private Stack m_leaderboardRewardsContent = null!;
    private Node m_topLeaderboardButtonContainer = null!;
    private Node m_bonusContainer = null!;
    private CardView m_tapesBonusCardView = null!;
    private Node m_nextMilestoneContainer = null!;
    private CardView m_nextMilestoneCardView = null!;
    private Label m_buyNextMilestoneCurrencyAmountText = null!;
    private Button m_buyNextMilestoneButton = null!;
    private Button m_leaderboardResultsButton = null!;
    private Button m_leaderboardScreenButton = null!;
    private Button m_cancelButton = null!;
    private LoadingButton m_confirmButton = null!;
    private Label m_confirmButtonText = null!;
    private LoadingButton m_genericButton = null!;
    private Label m_genericButtonText = null!;

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private CardView.Factory m_cardViewFactory = null!;
    [Inject] private LeaderboardManager m_leaderboardManager = null!;

    private PrizeCards m_milestoneCards = null!, m_leaderboardCards = null!;
    /// <summary>
    /// The loading flag as the last OnRefresh drew it. Update compares it with the controller's to
    /// notice that an answer has come.
    /// </summary>
    private bool m_wasLoadingLeaderboards;
    /// <summary>
    /// The whole seconds that the countdown text was last made for. OnRefresh sets it to -1 so that
    /// the text is written again even within the same second, since its key changes with the
    /// event's state.
    /// </summary>
    private long m_shownSeconds;

    public Button ConfirmButton => m_confirmButton.Button;
    public Button GotItButton => m_genericButton.Button;
    /// <summary>
    /// Also while the backend keeps the player waiting. Only inside an event that is over no way leads back: the other button leads home.
    /// </summary>
    public override bool AllowHideUsingEscape => Controller.ShowAllRewards || Controller.IsInMainGame;

    private bool IsEntering => m_downloadingBannedWords || Controller.EnteringEvent;
    /// <summary>
    /// While this holds, Update puts off a change of state, so the callbacks and prizes are not
    /// exchanged under a request that is still running.
    /// </summary>
    private bool IsBusy => IsEntering || Controller.IsCollecting;

    protected override void OnInit()
    {
        m_milestoneCards = new(m_cardViewFactory, m_rewardsContent, CARD_SCALE);
        m_leaderboardCards = new(m_cardViewFactory, m_leaderboardRewardsContent.Node, 1);
        ConfirmButton.AddListener(OnConfirmButtonClick);
        // The callback is read at the tap, not here, because each Refresh of the controller may
        // replace it: closing, collecting or leaving.
        GotItButton.AddListener(() => Controller.GenericCallback?.Invoke());
        m_cancelButton.AddListener(Hide);
        m_buyNextMilestoneButton.AddListener(OnBuyNextMilestoneButtonClick);
        m_leaderboardResultsButton.AddListener(ShowLeaderboard);
        m_leaderboardScreenButton.AddListener(OnLeaderboardScreenButtonClick);
    }

    protected override void OnBeforeShow() => OnRefresh();

    protected override void OnRefresh()
    {
        (m_wasLoadingLeaderboards, m_shownSeconds) = (Controller.LoadingLeaderboards, -1);
        m_titleText.Text = Controller.Title;
        m_descriptionText.Text = Controller.Description;
        m_descriptionContainer.SetActive(Controller.ShowAllRewards);
        // A bonus below 1 is not shown. With the default share of 0.25, a balance of 3 gives 0.75
        // and hides the box, while 4 gives 1 and shows it.
        m_bonusContainer.SetActive(!Controller.ShowAllRewards && Controller.SoftCurrencyBonusAmount >= 1);
        m_tapesBonusCardView.SetData(Controller.GetCardViewData(TivraExtensions.SOFT_CURRENCY_ID, Controller.SoftCurrencyBonusAmount));
        RefreshMilestonePrizes();
        SetSinkObjects();
        ShowLeaderboardRewards();
        RefreshButtons();
        RefreshCountdown();
    }

    protected override void Update()
    {
        // A closing screen keeps its last picture. By then the controller may have finished the
        // edition, and a redraw would find no reached prizes.
        if (IsHiding) return;
        var hasStateChanged = Controller.EventState != Controller.ShownState && !IsBusy;
        if (hasStateChanged) Controller.Refresh();
        // The controller refreshes first, since OnRefresh draws what it has set. When only the
        // loading flag has changed, the controller is left alone: refreshing an edition that is
        // over would request its leaderboard again.
        if (hasStateChanged || m_wasLoadingLeaderboards != Controller.LoadingLeaderboards) OnRefresh();
        RefreshCountdown();
        m_confirmButton.SetWaiting(IsEntering);
        // In the main game this button collects, which is refused while the leaderboard loads.
        // Inside the event it only leads home, so there it need not wait for the scores.
        m_genericButton.SetWaiting(Controller.IsInMainGame && Controller.LoadingLeaderboards || Controller.IsCollecting);
        m_buyNextMilestoneButton.Interactable = m_leaderboardResultsButton.Interactable = !IsBusy;
        m_closeButton.SetActive(AllowHideUsingEscape);
    }

    private void RefreshCountdown()
    {
        var left = Controller.GetDurationRemaining();
        var seconds = left / TimeUtility.SECONDS_TO_MILLISECONDS;
        // Runs each frame, but the text is formatted only when the whole second has changed.
        if (seconds == m_shownSeconds) return;
        m_shownSeconds = seconds;
        m_subTitleText.Text =
            m_i18N.Get(Controller.DurationRemainingTextKey, ((double)left).ToDisplayableDateTimeRelevantParts(TIME_PARTS));
    }

    private void RefreshMilestonePrizes()
    {
        var cards = new List<CardViewData>();
        // Prizes of another kind are null and skipped, yet the index still counts them: with
        // prize, null, prize, IsReached is asked for 0 and 2. Before the end all known prizes are
        // listed and the flag only colours them; afterwards the list holds just the earned ones.
        foreach (var (index, prize) in Controller.MilestoneRewards.Index())
            if (prize is { } known && (Controller.ShowAllRewards || Controller.IsReached(index)))
                cards.Add(Controller.GetCardViewData(known.currencyId, known.currencyAmount, Controller.IsReached(index)));
        m_milestoneCards.Show(cards);
        m_rewardsContent.SetActive(cards.Count > 0);
        m_noRewardsTextBox.SetActive(cards.Count == 0);
    }

    private void ShowLeaderboardRewards()
    {
        // Before the end these are the prizes for first place, afterwards those for the player's
        // own place, which stay empty until the scores have arrived.
        var rewards = Controller.ShowAllRewards ? Controller.LeaderboardRewards : Controller.PlayerLeaderboardRewards;
        m_leaderboardCards.Show([.. rewards.Select(prize => Controller.GetCardViewData(prize.currencyId, prize.currencyAmount))]);
        // Up to three cards use the middle value 0.5; from the fourth on the alignment changes to
        // 1.
        m_leaderboardRewardsContent.Align = new(rewards.Length > MOST_CENTRED_PRIZES ? 1 : 0.5f, 0.5f);
        m_leaderboardRewardsTitle.Text = Controller.ShowAllRewards
            ? m_i18N.Get("screen.event_rewards.places")
            : m_i18N.Get("screen.leaderboard.rank", m_leaderboardManager.GetPlayerPosition().ToString(CultureInfo.CurrentCulture));
        // The list of prizes and the button to the leaderboard exclude each other, so at most one
        // of the two containers is active.
        m_leaderboardRewardsContainer.SetActive(rewards.Length > 0 && !Controller.ShowLeaderboardRewardsInfo);
        m_topLeaderboardButtonContainer.SetActive(Controller.ShowLeaderboardRewardsInfo);
    }

    private void RefreshButtons()
    {
        // Confirm and cancel appear as a pair. The controller sets either this callback or the
        // generic one, so the player sees the pair or the single button.
        m_confirmButton.Node.SetActive(Controller.ConfirmCallback is not null);
        m_confirmButtonText.Text = m_i18N.Get(Controller.IsJoined ? "button.go_to_event" : "screen.event_rewards.enter");
        m_cancelButton.Node.SetActive(Controller.ConfirmCallback is not null);
        m_genericButton.Node.SetActive(Controller.GenericCallback is not null);
        m_genericButtonText.Text = m_i18N.Get(Controller.GenericButtonTextKey);
        // Held back until the request has ended, because the player's place is worked out from its
        // answer.
        m_leaderboardResultsButton.Node.SetActive(Controller.ShouldShowLeaderboardResults && !Controller.LoadingLeaderboards);
    }

    private void OnLeaderboardScreenButtonClick()
    {
        // Hiding comes before ShowLeaderboard, or the leaderboard would be closed along with the
        // other screens.
        m_screenManager.HideAllScreens();
        SignalBus.Fire(new OnLeaderboardButtonClickSignal());
        ShowLeaderboard();
    }

    private void ShowLeaderboard() => m_screenManager.GetScreen<UILeaderboardScreen>().Show();
}
