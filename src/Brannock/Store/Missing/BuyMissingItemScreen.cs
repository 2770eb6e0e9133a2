/*
 * Lists what an upgrade's requirements lack as cards under one total price, and sells the lot with
 * one button. The controller works out the missing amounts and the price anew at each read, so
 * every refresh rebuilds the view from the current holdings. A purchase closes the screen first,
 * then pays; a refusal leads to the guide for the currency that ran short.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>Shows what an upgrade lacks, and one price for all of it.</summary>
public sealed class BuyMissingItemScreen : UIScreen<BuyMissingItemScreenController>
{
    private Node m_itemContainer = null!;
    private Label m_priceText = null!;
    private Button m_confirmButton = null!;
    private Button m_cancelButton = null!;

    [Inject] private CardView.Factory m_cardViewFactory = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private StoreGuide m_guide = null!;

    protected override void OnInit()
    {
        m_confirmButton.AddListener(Buy);
        m_cancelButton.AddListener(Hide);
    }

    protected override void OnBeforeShow() => OnRefresh();

    protected override void OnRefresh()
    {
        m_priceText.Text = Controller.Price.currencyAmount.ToDisplayableStringCeil(skipThousands: true);
        // Without this, a second refresh would add its cards below those of the first.
        m_itemContainer.DestroyChildren();
        foreach (var missing in Controller.Missing)
        {
            var count = $"x{missing.currencyAmount.ToDisplayableString(skipThousands: true)}";
            var data = new CardViewData(
                m_currencyManager.GetCurrency(missing.currencyId)!, shouldShowInfo: false, count, CardViewColor.FORCE_COLOR);
            m_cardViewFactory.Create(m_itemContainer, CardViewType.Medium, data);
        }
    }

    private void Buy()
    {
        // A second click while the screen closes would otherwise start another purchase.
        if (IsHiding) return;
        Hide();
        if (!Controller.TryBuy()) m_guide.ShowShortage(Controller.Price.currencyId);
    }
}
