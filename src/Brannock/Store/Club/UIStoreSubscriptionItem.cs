/*
 * Shows members a membership label instead of a price, and others the usual requirement with a
 * discount badge. A tap on the purchase leads to SubscriptionScreen, where the buying is done.
 */
using Brannock.App;

namespace Brannock.Store;

/// <summary>The club's banner in the market. It leads to the club's own page.</summary>
public sealed class UIStoreSubscriptionItem : UIStoreItem
{
    private Node m_discount = null!;
    private Label m_discountText = null!;

    [Inject] private PurchaseService m_purchaseService = null!;
    [Inject] private ISettingsReader m_settings = null!;

    protected override void RefreshRequirement()
    {
        var isMember = m_purchaseService.HasSubscriptionSubscribed(out _);
        var discount = m_settings.GetSubscriptionDiscountAmount();
        // The badge needs a discount above 0 and is hidden from members, whichever subscription
        // they hold.
        m_discount.SetActive(!isMember && discount > 0);
        m_discountText.Text = $"-{discount}%";
        if (isMember) ShowPrice(I18N.Get("screen.subscription.member"));
        else base.RefreshRequirement();
    }

    /// <summary>
    /// The inner null is the collector, which makes the page choose the VIP one itself.
    /// </summary>
    protected override void ShowConfirmPurchaseScreen() => ScreenManager.GetScreen<SubscriptionScreen>().Show(new(new(null)));
}
