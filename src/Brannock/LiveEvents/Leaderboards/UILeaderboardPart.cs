/*
 * Holds one block of the list: a header with the rank and the prize cards, and a container for
 * rows. For the player's group, the screen fills the header once through SetRewardsAndRank and
 * then repeats AddRow and Clear with each refill. Clear leaves the header and its cards as they
 * are.
 */
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>One tier of a leaderboard: its places, its prizes, and the rows that stand there.</summary>
public sealed class UILeaderboardPart : Component
{
    private const string RANK_TEXT_KEY = "screen.leaderboard.rank", ROW_LAYOUT = "parts/events/LeaderboardRow";
    private const float HEADER_WITHOUT_REWARDS = 110;

    private Node m_headerObject = null!;
    private Label m_rankTitleText = null!;
    private Node m_contentContainer = null!;
    private Node m_rewardsContainer = null!;
    private NestedScrollRect m_nestedScrollRect = null!;
    private CardViewType m_rewardCardViewSize = CardViewType.Small;
    private float m_rewardsScale = 1;

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IRewardManager m_rewardManager = null!;
    [Inject] private CardView.Factory m_cardViewFactory = null!;

    public Color PositionColor { get; set; } = Color.White;
    public string RankTitle => m_rankTitleText.Text;

    private float StripHeight => m_rewardCardViewSize switch { CardViewType.Big => 325, CardViewType.Medium => 260, _ => 200 };

    public void Show(bool isShown) => Node.SetActive(isShown);

    public void SetParentScrollRect(ScrollView list) => m_nestedScrollRect.SetParentScrollRect(list);

    public void SetHeaderObjectVisible(bool isVisible) => m_headerObject.SetActive(isVisible);

    /// <summary>
    /// Adds cards without removing earlier ones, so a second call on the same block would show the
    /// prizes twice.
    /// </summary>
    public void SetRewardsAndRank(string[] rewardIds, string rankLabel)
    {
        m_rankTitleText.Text = m_i18N.Get(RANK_TEXT_KEY, rankLabel);
        m_nestedScrollRect.Node.SetActive(rewardIds.Length > 0);
        // Only the height changes: 110 without prizes, otherwise the strip's height, such as 200
        // for small cards.
        m_headerObject.Rect!.Size = m_headerObject.Rect.Size with { Y = rewardIds.Length > 0 ? StripHeight : HEADER_WITHOUT_REWARDS };
        // One reward can come to several currency amounts, and each amount gets its own card.
        // Every id has to name a known reward.
        foreach (var prize in rewardIds.SelectMany(id => m_rewardManager.GetReward(id)!.CalculateRewards(0)))
        {
            var card = PrizeCards.Of(m_currencyManager.GetCurrency(prize.currencyId)!, prize.currencyAmount);
            m_cardViewFactory.Create(m_rewardsContainer, m_rewardCardViewSize, card).Node.Scale = new(m_rewardsScale);
        }
    }

    public UILeaderboardItem AddRow() => m_instantiator.CreateLayout<UILeaderboardItem>(ROW_LAYOUT, m_contentContainer);

    /// <summary>Destroys the rows and hides the block.</summary>
    public void Clear()
    {
        // Rows that a caller has kept are dead after this, so the screen drops its own references
        // in the same step.
        m_contentContainer.DestroyChildren();
        Show(false);
    }
}
