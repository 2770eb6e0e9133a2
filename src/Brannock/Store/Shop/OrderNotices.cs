using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>Tells the player how an order has ended, where its item doesn't.</summary>
public sealed class OrderNotices(
    ScreenManager screenManager, FeedbackManager feedbackManager, InterfaceAttention attention, LoadingScreen loadingScreen,
    FloatingText.Factory floatingText, I18NBrannock i18N)
{
    public void ShowFailure() => floatingText.Create(new FloatingData(i18N.Get("floating_text.purchase_failed")));

    /// <summary>Waits until the town is there and nothing else has the player's attention.</summary>
    public void ShowLateDelivery(CurrencyAmount[] amounts)
    {
        if (amounts.Length == 0) return;
        var controller = new GenericRewardScreenController(
            amounts, i18N.Get("screen.store.late_order.title"), i18N.Get("screen.store.late_order.description"), explodeOnHide: true);
        Coroutiner.WaitUntil(() => !loadingScreen.Node.ActiveSelf && !attention.IsTaken, () => feedbackManager.DoFeedback(
            () => screenManager.GetScreen<GenericRewardScreen>().Show(controller, onAfterHideCallback: feedbackManager.FinishedFeedback)));
    }
}
