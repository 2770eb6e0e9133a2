/*
 * Shows an offer's rewards as cards and sends them to the counters when it closes. OnBeforeShow
 * and OnBeforeHide both read the rewards from the controller, so it must still hold the same ones
 * at closing. The button does nothing but hide the screen.
 */
using Brannock.Cards;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Shows what an offer has brought. It is given already; as the screen goes, all of it flies to its counters.</summary>
public sealed class SpecialOfferRewardScreen : UIScreen<SpecialOfferScreenController>
{
    private const int ROW = 3;

    private CardView m_leftRewardView = null!, m_middleRewardView = null!, m_rightRewardView = null!;
    private CardView m_bottomLeftRewardView = null!, m_bottomMiddleRewardView = null!, m_bottomRightRewardView = null!;
    private Node m_bottomRowRewardsContainer = null!;
    private Label m_titleText = null!;
    private Button m_coolButton = null!;

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private AudioManager m_audioManager = null!;

    protected override void OnInit() => m_coolButton.AddListener(Hide);

    protected override void OnBeforeShow()
    {
        var rewards = Controller.Rewards;
        m_audioManager.PostEvent("Play_store_purchase");
        m_titleText.Text = Controller.SpecialOfferTitle;
        OfferCards.HideAll(Node);
        m_bottomRowRewardsContainer.SetActive(rewards.Length > ROW);
        CardView[] top = [m_middleRewardView, m_leftRewardView, m_rightRewardView];
        // Two rewards leave the top middle free and five the bottom middle, which keeps the rows
        // symmetrical. Other counts fill each row from its middle: one takes the top middle, four
        // add the bottom middle.
        CardView[] slots = rewards.Length switch
        {
            2 => [m_leftRewardView, m_rightRewardView],
            5 => [.. top, m_bottomLeftRewardView, m_bottomRightRewardView],
            _ => [.. top, m_bottomMiddleRewardView, m_bottomLeftRewardView, m_bottomRightRewardView],
        };
        OfferCards.Fill(slots, rewards, m_currencyManager);
    }

    protected override void OnBeforeHide()
    {
        // Tied to hiding and not to the button, so it also runs when the screen is closed in
        // another way.
        foreach (var reward in Controller.Rewards)
            m_explosionService.DoCurrencyExplosion(reward.currencyId, Node.Rect!.World.Center, reward.currencyAmount,
                fromWorldPosition: false, holdsCounter: false);
    }
}
