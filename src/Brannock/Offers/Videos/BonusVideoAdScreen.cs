/*
 * Puts a yes-or-no question about a bonus video to the player and hands the answer to the caller
 * through the two callbacks in the controller. Both buttons end in Answer, which closes the screen
 * and then runs the chosen callback.
 */
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;

namespace Brannock.Offers;

public sealed record BonusVideoAdScreenController(int Amount, Action DontWatchCallback, Action WatchCallback) : IScreenController;

/// <summary>Asks whether the player wants the bonus video. The Back key leaves the offer standing.</summary>
public sealed class BonusVideoAdScreen : UIScreen<BonusVideoAdScreenController>
{
    private Button m_dontWatchButton = null!;
    private LoadingButton m_watchButton = null!;
    private Label m_amountText = null!, m_watchButtonText = null!;
    private Picture m_currencyImage = null!;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private IAdvertiseManager m_advertiseManager = null!;
    [Inject] private PurchaseService m_purchaseService = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    protected override void OnInit()
    {
        m_dontWatchButton.AddListener(() => Answer(Controller.DontWatchCallback));
        // The condition is also met when ads can be skipped, so a member need not have a video
        // ready.
        m_watchButton.Button.AddListener(() => m_watchButton.TryWaitingAnimation(
            () => m_purchaseService.CanSkipAds() || m_advertiseManager.IsAdReady(), m_advertiseManager.GetLoadAdsTimeout(),
            () => Answer(Controller.WatchCallback)));
    }

    protected override void OnBeforeShow()
    {
        m_currencyImage.Sprite = m_assetService.GetCurrencySprite(m_currencyService.SoftCurrency!.currencyData);
        m_amountText.Text = $"x{Controller.Amount}";
        m_watchButtonText.Text = m_i18N.Get(m_purchaseService.CanSkipAds() ? "button.skip_ad" : "screen.bonus_video_ad.watch");
    }

    protected override void OnBeforeHide() => m_watchButton.ResetTweenerCoroutiner();

    private void Answer(Action answer)
    {
        // A second tap while the screen is already hiding is dropped, so one showing can't give
        // two answers.
        if (IsHiding) return;
        // Hiding comes first, so the callback starts with this screen already on its way out.
        Hide();
        answer();
    }
}
