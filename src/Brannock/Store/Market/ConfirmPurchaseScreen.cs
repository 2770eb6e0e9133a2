/*
 * Shows an item's picture, title and price, and runs the caller's OnConfirm if the player agrees;
 * cancelling only hides the screen. UIStoreItem.Offer opens it with the purchase as that action.
 */
using Brannock.Ui;

namespace Brannock.Store;

public sealed record ConfirmPurchaseScreenController(StoreItem Item, Action OnConfirm) : IScreenController;

/// <summary>Asks before Pearls are spent on an item.</summary>
public sealed class ConfirmPurchaseScreen : UIScreen<ConfirmPurchaseScreenController>
{
    private Picture m_itemPicture = null!;
    private Label m_itemText = null!;
    private Label m_priceText = null!;
    private Button m_confirmButton = null!;
    private Button m_cancelButton = null!;

    protected override void OnInit()
    {
        m_confirmButton.AddListener(Confirm);
        m_cancelButton.AddListener(Hide);
    }

    protected override void OnBeforeShow() => OnRefresh();

    protected override void OnRefresh()
    {
        m_itemPicture.Sprite = Controller.Item.Picture;
        m_itemText.Text = Controller.Item.Title;
        m_priceText.Text = Controller.Item.Requirement.GetDisplayablePrice();
    }

    private void Confirm()
    {
        // A second click while the screen closes would otherwise run OnConfirm, and so the
        // purchase, twice.
        if (IsHiding) return;
        Hide();
        Controller.OnConfirm();
    }
}
