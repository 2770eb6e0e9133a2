/*
 * Binds an offer's controller to labels and reward cards and keeps the countdown current.
 * SetController fills the panel; from then on Update compares whole seconds in each frame,
 * rewrites time and prices when they differ, and closes the controller once the time is up.
 * SetController may be called again with another offer, because the buy button and Update read the
 * current Controller.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.World;
using Tivra;

namespace Brannock.Offers;

/// <summary>An offer with its cards, price and countdown: large on its screen, short on a banner of the market.</summary>
public sealed class SpecialOfferPanel : Component
{
    private const int FEW = 3;

    private Node m_threeCardsView = null!, m_sixCardsView = null!;
    private CardView m_singleMainRewardView = null!, m_leftRewardView = null!, m_rightRewardView = null!;
    private CardView m_mainRewardView = null!, m_bottomMiddleRewardView = null!, m_bottomLeftRewardView = null!;
    private CardView m_topRightRewardView = null!, m_topMiddleRewardView = null!, m_topLeftRewardView = null!;
    private Label m_titleText = null!, m_timerText = null!, m_percentageText = null!, m_buyButtonText = null!, m_fullPriceText = null!;
    private Label? m_smallTitleText = null, m_descriptionText = null;
    private Button m_buyButton = null!;
    private SkeletonManagerGenerator? m_character = null;

    [Inject] private ICurrencyManager m_currencyManager = null!;

    /// <summary>
    /// The whole seconds last written to the label, kept so that the texts aren't rewritten in each
    /// frame.
    /// </summary>
    private long m_shownSeconds;

    public SpecialOfferScreenController? Controller { get; private set; }
    /// <summary>The countdown runs.</summary>
    public bool CanUpdate { get; set; }

    public void SetController(SpecialOfferScreenController controller, bool isFullLayout)
    {
        (Controller, CanUpdate) = (controller, true);
        m_character?.SetupManagerSkeleton(controller.SpecialOffer.specialOfferData.associatedCharacterId);
        m_titleText.Text = controller.SpecialOfferTitle;
        m_percentageText.Text = controller.DiscountText;
        // The short layout leaves both texts as they are.
        if (isFullLayout)
        {
            m_smallTitleText?.Text = controller.SpecialOfferSmallTitle;
            m_descriptionText?.Text = controller.SpecialOfferDescription;
        }
        ShowCards(controller.Rewards);
        ShowTimeAndPrice(controller);
    }

    protected override void Awake() => m_buyButton.AddListener(() => Controller?.OnBuySpecialOffer());

    protected override void Update()
    {
        if (!CanUpdate || Controller is not { } controller) return;
        // Tested in milliseconds: with 500 left the label already stands at zero seconds, but the
        // offer stays open until the rest has run out.
        if (controller.TimeRemaining <= 0) controller.Close();
        else if (SecondsLeft(controller) != m_shownSeconds) ShowTimeAndPrice(controller);
    }

    /// <summary>
    /// Drops the fraction, so 61,999 milliseconds count as 61 seconds and the texts change once a
    /// second.
    /// </summary>
    private static long SecondsLeft(SpecialOfferScreenController offer) => (long)offer.TimeRemaining / TimeUtility.SECONDS_TO_MILLISECONDS;

    /// <summary>A slow shop names its prices after the panel was filled.</summary>
    private void ShowTimeAndPrice(SpecialOfferScreenController controller)
    {
        m_shownSeconds = SecondsLeft(controller);
        m_timerText.Text = controller.TimeRemaining.ToDisplayableDateTimeRelevantParts(2);
        m_buyButtonText.Text = controller.SpecialOfferPrice;
        m_fullPriceText.Text = controller.SpecialOfferFullPrice;
    }

    private void ShowCards(CurrencyAmount[] rewards)
    {
        OfferCards.HideAll(Node);
        // No rewards show neither view, one to three the small view, and four or more the large
        // one.
        m_threeCardsView.SetActive(rewards.Length is > 0 and <= FEW);
        m_sixCardsView.SetActive(rewards.Length > FEW);
        // The order of the slots decides which card gets which reward, the first reward taking the
        // first slot. Two rewards use the single main and the left card; four leave out the large
        // view's main card and its right column; from a seventh on there is no slot left. Cards
        // without a reward stay hidden from the HideAll above.
        CardView[] slots = rewards.Length switch
        {
            <= FEW => [m_singleMainRewardView, m_leftRewardView, m_rightRewardView],
            4 => [m_bottomMiddleRewardView, m_bottomLeftRewardView, m_topMiddleRewardView, m_topLeftRewardView],
            5 => [m_mainRewardView, m_bottomMiddleRewardView, m_bottomLeftRewardView, m_topMiddleRewardView, m_topLeftRewardView],
            _ => [m_mainRewardView, m_bottomMiddleRewardView, m_bottomLeftRewardView, m_topRightRewardView, m_topMiddleRewardView,
                m_topLeftRewardView],
        };
        OfferCards.Fill(slots, rewards, m_currencyManager);
    }
}
