/*
 * Adds a button for the odds and a countdown to the base widget. A timed basket switches between a
 * free, green button and a priced, blue one at each refresh; other baskets show only their price.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Store;

/// <summary>A basket with the way to its odds. The free one counts down, and until then has a price.</summary>
public sealed class UIStoreGachaItem : UIStoreItem
{
    private Picture m_frame = null!;
    private Button m_infoButton = null!;
    private Node m_countdown = null!;
    private Label m_countdownText = null!;

    [Inject] private IRewardManager m_rewardManager = null!;

    private GachaOdds m_odds = null!;

    /// <summary>
    /// A basket with its own text gets it, filled with the number of cards; others fall back to the
    /// item's title.
    /// </summary>
    protected override string DisplayName => $"screen.store.basket.{Basket.Resource}" is var key && I18N.Has(key)
        ? I18N.Get(key, $"{m_odds.CardCount}")
        : base.DisplayName;

    private StoreItemBasketReward Basket => (StoreItemBasketReward)StoreItem.Reward;

    public override void Setup(StoreItem storeItem)
    {
        var basket = (StoreItemBasketReward)storeItem.Reward;
        // Must come before base.Setup, whose refresh reads m_odds through DisplayName. StoreItem
        // isn't set yet either, hence the local basket.
        m_odds = new(basket.Gacha, m_rewardManager);
        m_frame.Sprite = AssetService.GetGachaBgIcon(basket.Resource);
        base.Setup(storeItem);
    }

    protected override void Awake()
    {
        base.Awake();
        m_infoButton.AddListener(() => ScreenManager.GetScreen<GachaOddsScreen>().Show(new(StoreItem.Title, m_odds)));
    }

    protected override void RefreshRequirement()
    {
        // Null for a requirement without a timer, which then is neither free nor counting down.
        var trunk = (StoreItem.Requirement as StoreItemTimerRequirement)?.Trunk;
        var isFree = trunk?.CanClaim() == true;
        m_countdown.SetActive(trunk is not null && !isFree);
        if (m_countdown.ActiveSelf) m_countdownText.Text = ((double)trunk!.durationRemaining).ToDisplayableDateTime();
        if (isFree) ShowPrice(I18N.Get("store.cost_free"));
        else base.RefreshRequirement();
        var color = isFree ? "green" : "blue";
        BuyButton.Node.Need<Picture>().Sprite = AssetService.GetButtonSprite(color);
        BuyButton.Pressed = AssetService.GetButtonSprite($"{color}_pressed");
    }
}
