/*
 * Fills the buttons for one basket in Open and reports what the player chose through three events,
 * leaving the screen to react. Open has to come before any press, because the reroll and the video
 * both work on the basket it stores. Prices, offers and the handing out of rewards are left to
 * GachaExtras.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>The buttons under a basket's total: collect, try again, and the dessert.</summary>
public sealed class GachaTotalPanel : Component
{
    private const float REROLL_DELAY_SECONDS = 0.8f;

    private Button m_collectButton = null!;
    private Button m_rerollButton = null!;
    private Label m_rerollPriceText = null!;
    private LoadingButton m_dessertButton = null!;
    private Label m_dessertTitle = null!;
    private Picture m_dessertIcon = null!;
    private Label m_dessertAmountText = null!;
    private Node m_pearls = null!;

    [Inject] private GachaExtras m_extras = null!;
    [Inject] private RewardedVideo m_video = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private GachaScreenController m_basket = null!;
    /// <summary>
    /// Compared with Time.RealNow in Reroll; zero until DelayReroll is first called.
    /// </summary>
    private double m_rerollAllowedAt;

    public event Action? Collected;
    public event Action? Rerolled;
    public event Action<GachaScreenController>? ExtraRewardGiven;

    public void Open(GachaScreenController basket)
    {
        m_basket = basket;
        Node.SetActive(true);
        // A null price means that no reroll is offered, which hides both the button and the
        // pearls.
        var price = m_extras.GetRerollPrice(basket);
        m_rerollButton.Node.SetActive(price is not null);
        m_pearls.SetActive(price is not null);
        m_rerollPriceText.Text = price?.currencyAmount.ToDisplayableString() ?? "";
        m_dessertButton.Node.SetActive(m_extras.OffersExtraReward(basket));
        // The extra reward is asked for only when the basket offers one.
        if (m_dessertButton.Node.ActiveSelf) ShowDessert(m_extras.GetExtraReward());
    }

    public void Close()
    {
        StopWaiting();
        Node.SetActive(false);
    }

    /// <summary>
    /// Keeps a player who taps through the cards from paying for a second draw when its button turns up under the finger.
    /// </summary>
    public void DelayReroll() => m_rerollAllowedAt = Time.RealNow + REROLL_DELAY_SECONDS;

    public void StopWaiting() => m_dessertButton.ResetTweenerCoroutiner();

    protected override void Awake()
    {
        m_collectButton.AddListener(() => Collected?.Invoke());
        m_rerollButton.AddListener(Reroll);
        m_dessertButton.Button.AddListener(WatchVideo);
    }

    private void ShowDessert(CurrencyAmount dessert)
    {
        m_dessertTitle.Text = m_i18N.Get(m_video.CanSkip ? "button.skip_ad" : "screen.gacha.dessert");
        m_dessertIcon.Sprite = m_assetService.GetCurrencySprite(dessert.currencyId);
        m_dessertAmountText.Text = $"+{dessert.currencyAmount.ToDisplayableStringFloor()}";
    }

    private void Reroll()
    {
        // A press within 0.8 seconds of the last DelayReroll is dropped silently, without the
        // locked sound, as it was probably meant for the cards.
        if (Time.RealNow < m_rerollAllowedAt) return;
        // TryReroll decides and acts in one call; on false the basket stays as it is and the
        // player is told that pearls are lacking.
        if (m_extras.TryReroll(m_basket))
        {
            m_audioManager.PostEvent("Play_card_reroll");
            Rerolled?.Invoke();
            return;
        }
        m_audioManager.PlayLockedSound();
        m_floatingText.Create(new FloatingData(m_i18N.Get(StoreGuide.NOT_ENOUGH_KEY, m_i18N.Get("screen.store.pearls"))));
    }

    private void WatchVideo()
    {
        // The callback runs later, when Open may have stored another basket; the local copy keeps
        // the reward with the one the video was started for. The event carries it too, so that a
        // listener can tell whether it is still on show.
        var basket = m_basket;
        m_video.Watch(m_dessertButton, GachaExtras.PLACEMENT, () =>
        {
            m_extras.GiveExtraReward(basket);
            ExtraRewardGiven?.Invoke(basket);
        });
    }
}
