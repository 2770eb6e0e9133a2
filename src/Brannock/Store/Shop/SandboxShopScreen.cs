/*
 * Shows the item with its price and turns the tester's choice into one answer for the shop. The
 * buttons only note the answer and hide the screen; the answer goes out after hiding, by whichever
 * way the screen was closed.
 */
using Brannock.Ui;

namespace Brannock.Store;

/// <param name="OnAnswer">Gets null for a purchase.</param>
public sealed record SandboxShopScreenController(StoreItem Item, Action<PurchaseFailureReason?> OnAnswer) : IScreenController;

/// <summary>The sandbox shop's till. It answers once, when it has hidden; closing it without a button cancels.</summary>
public sealed class SandboxShopScreen : UIScreen<SandboxShopScreenController>
{
    private Picture m_itemPicture = null!;
    private Label m_itemText = null!;
    private Label m_priceText = null!;
    private Button m_payButton = null!;
    private Button m_cancelButton = null!;
    private Button m_failButton = null!;

    private PurchaseFailureReason? m_answer;

    protected override void OnInit()
    {
        m_payButton.AddListener(() => Answer(null));
        m_cancelButton.AddListener(Hide);
        m_failButton.AddListener(() => Answer(PurchaseFailureReason.PaymentDeclined));
    }

    protected override void OnBeforeShow()
    {
        // Must be set at each showing, since null means paid: closing without a choice would
        // otherwise count as a purchase.
        m_answer = PurchaseFailureReason.UserCancelled;
        m_itemPicture.Sprite = Controller.Item.Picture;
        m_itemText.Text = Controller.Item.Title;
        m_priceText.Text = Controller.Item.Requirement.GetDisplayablePrice();
    }

    protected override void OnAfterHide() => Controller.OnAnswer(m_answer);

    private void Answer(PurchaseFailureReason? answer)
    {
        // A click during the hide could otherwise replace the answer before OnAfterHide reads it.
        if (IsHiding) return;
        m_answer = answer;
        Hide();
    }
}
