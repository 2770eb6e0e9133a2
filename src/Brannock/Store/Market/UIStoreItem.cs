/*
 * Sells one StoreItem. Setup stores it and RefreshInfo draws it; a click passes TakeClick and
 * Offer, which may ask first, then Buy hands the item to the store manager and OnBought
 * celebrates. Derived widgets override single steps, and can send another item than their own
 * through Offer and Buy.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;

namespace Brannock.Store;

/// <summary>One item with its picture, its name and the button that buys it. Pearls are only spent after a question.</summary>
public class UIStoreItem : Component
{
    /// <summary>Seconds within which a second click counts as part of the first.</summary>
    private const float DOUBLE_CLICK = 0.35f;

    private Button m_buyButton = null!;
    private Picture m_priceIcon = null!;
    private Label m_priceText = null!;
    private Picture? m_itemPicture = null;
    private Label? m_nameText = null;

    [Inject] private StoreGuide m_guide = null!;
    [Inject] private Wallet m_wallet = null!;
    [Inject] private UIExplosionService m_explosionService = null!;

    /// <summary>
    /// Shared by the widget's buttons that call TakeClick, so quick clicks on two of them count as
    /// one.
    /// </summary>
    private double m_nextClick;

    public StoreItem StoreItem { get; private set; } = null!;
    public Button BuyButton => m_buyButton;

    [Inject] protected IStoreManager StoreManager { get; set; } = null!;
    [Inject] protected ScreenManager ScreenManager { get; set; } = null!;
    [Inject] protected AssetService AssetService { get; set; } = null!;
    [Inject] protected AudioManager AudioManager { get; set; } = null!;
    [Inject] protected I18NBrannock I18N { get; set; } = null!;

    protected virtual string DisplayName => StoreItem.Title;

    /// <summary>
    /// The item must be stored before RefreshInfo, which reads it. An override has to prepare what
    /// its own refresh methods need before it calls the base.
    /// </summary>
    public virtual void Setup(StoreItem storeItem)
    {
        StoreItem = storeItem;
        RefreshInfo();
    }

    public void RefreshInfo()
    {
        Node.SetActive(true);
        RefreshReward();
        RefreshRequirement();
    }

    protected override void Awake() => m_buyButton.AddListener(OnBuyClick);

    protected virtual void RefreshReward()
    {
        // Skipped, like the name below, when the widget has no such part.
        m_itemPicture?.Sprite = StoreItem.Picture;
        m_nameText?.Text = DisplayName;
    }

    protected virtual void RefreshRequirement()
    {
        // Null for a product of the shop, whose price then stands without an icon. A timer
        // requirement is a currency requirement too, so it keeps its icon.
        var currency = (StoreItem.Requirement as StoreItemCurrencyRequirement)?.Price.currencyId;
        ShowPrice(StoreItem.Requirement.GetDisplayablePrice(), currency);
    }

    protected void ShowPrice(string text, string? currencyId = null)
    {
        m_priceText.Text = text;
        m_priceIcon.Node.SetActive(currencyId is not null);
        if (currencyId is not null) m_priceIcon.Sprite = AssetService.GetCurrencySprite(currencyId);
    }

    protected void OnBuyClick()
    {
        if (TakeClick()) ShowConfirmPurchaseScreen();
    }

    /// <summary>False for the second half of a double click.</summary>
    protected bool TakeClick()
    {
        // A click at 10.0 blocks others until 10.35. A refused click doesn't prolong that.
        if (Time.RealNow < m_nextClick) return false;
        m_nextClick = Time.RealNow + DOUBLE_CLICK;
        return true;
    }

    protected virtual void ShowConfirmPurchaseScreen() => Offer(StoreItem, ConfirmPurchase);

    protected virtual void ConfirmPurchase() => Buy(StoreItem);

    /// <summary>Leads to what is lacking, asks before Pearls are spent, and otherwise buys at once.</summary>
    protected void Offer(StoreItem item, Action buy)
    {
        // Shop products and prices of 0 skip the wallet and the question, so a trunk whose time is
        // over is bought at once.
        if (item.Requirement is not StoreItemCurrencyRequirement { Price: { currencyAmount: > 0 } price }) buy();
        else if (!m_wallet.Has(price)) m_guide.ShowShortage(price.currencyId);
        else if (price.currencyId == TivraExtensions.HARD_CURRENCY_ID)
            ScreenManager.GetScreen<ConfirmPurchaseScreen>().Show(new(item, buy));
        else buy();
    }

    protected void Buy(StoreItem item) => StoreManager.BuyProduct(item, isBought =>
    {
        if (isBought) OnBought(item);
    }, showProcessingOverlay: true);

    /// <summary>Lets what was bought fly to its counter.</summary>
    protected virtual void OnBought(StoreItem item)
    {
        AudioManager.PostEvent("Play_store_purchase");
        // The answer may come after a rebuild has destroyed this widget; the sound still plays,
        // but there is no place to fly from. Only a StoreItemReward has Rewards to show.
        if (!IsAlive || item.Reward is not StoreItemReward reward) return;
        foreach (var amount in reward.Rewards)
            m_explosionService.DoCurrencyExplosion(
                amount.currencyId, Node.Rect!.World.Center, amount.currencyAmount, fromWorldPosition: false);
    }
}
