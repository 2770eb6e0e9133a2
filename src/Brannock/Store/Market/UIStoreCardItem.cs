/*
 * Adds a second offer to the base widget: the bundle that StoreCatalogue makes for the same card.
 * Its button goes through the same TakeClick, Offer and Buy as the main one.
 */
using Brannock.App;
using Brannock.Cards;
using Tivra;

namespace Brannock.Store;

/// <summary>A card on sale: one copy for Buttons, or all that its next level lacks for Pearls.</summary>
public sealed class UIStoreCardItem : UIStoreItem
{
    private CardView m_cardView = null!;
    private Button m_bundleButton = null!;
    private Label m_bundleCountText = null!;
    private Label m_bundlePriceText = null!;

    [Inject] private StoreCatalogue m_catalogue = null!;

    private IUpgradeableCurrency Card => ((StoreItemCardReward)StoreItem.Reward).Card;

    protected override void Awake()
    {
        base.Awake();
        m_bundleButton.AddListener(() =>
        {
            // Fetched at the click, since its size and price depend on what the card lacks now.
            var bundle = m_catalogue.CardBundleItem(Card);
            if (TakeClick()) Offer(bundle, () => Buy(bundle));
        });
    }

    protected override void RefreshReward()
    {
        m_cardView.SetData(new(Card, shouldShowInfo: true, amountWon: "", CardViewColor.FORCE_COLOR));
        var bundle = m_catalogue.CardBundleItem(Card);
        m_bundleButton.Node.SetActive(bundle.Reward.IsAvailable);
        // Draw changes nothing, so it can run at each refresh. The index needs a bundle with at
        // least one amount.
        m_bundleCountText.Text = I18N.Get("screen.store.copies_for", bundle.Reward.Draw()[0].currencyAmount.ToDisplayableString());
        m_bundlePriceText.Text = bundle.Requirement.GetDisplayablePrice();
    }
}
