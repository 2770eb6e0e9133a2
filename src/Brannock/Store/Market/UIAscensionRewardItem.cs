/*
 * A card widget that sells without a question. Setup loads the card and its price; Buy takes the
 * Sunbeams, gives one copy, lets it fly to its counter and finally tells the owner through the
 * callback. Payment and gift are booked separately, each with its own purpose.
 */
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>Sells one card for Sunbeams.</summary>
public sealed class UIAscensionRewardItem : Component
{
    private const string SUNBEAMS = TivraExtensions.ASCENSION_CURRENCY_ID;

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private Wallet m_wallet = null!;
    [Inject] private IContent m_content = null!;

    private Picture m_requirementIcon = null!;
    private Label m_requirementAmountLabel = null!;
    private CardView m_cardView = null!;
    private Button m_buyButton = null!;

    /// <summary>
    /// Read once in Setup. The label and TryPay both use it, so the player pays the price that was
    /// shown.
    /// </summary>
    private int m_currentPrice;
    private IUpgradeableCurrency? m_currencyReward;
    private Action<UIAscensionRewardItem>? m_onBuyItem;

    public Button BuyButton => m_buyButton;

    public void Setup(string currencyId, Action<UIAscensionRewardItem>? onBuyItem)
    {
        m_onBuyItem = onBuyItem;
        m_currencyReward = m_currencyManager.GetCurrency<IUpgradeableCurrency>(currencyId);
        // With an unknown id the card stays null, and a click on the button ends in the message
        // that the purchase failed.
        if (m_currencyReward is null) return;
        if (m_currencyReward.currencyData is CorvaneUpgradeableCurrencyData data)
        {
            m_currentPrice = data.ascensionCurrencyValue;
            m_requirementAmountLabel.Text = m_currentPrice.ToString(CultureInfo.CurrentCulture);
            if (m_currencyService.AscensionCurrency is { } sunbeams)
                m_requirementIcon.Sprite = m_assetService.GetCurrencySprite(sunbeams.currencyData);
        }
        m_cardView.SetData(new CardViewData(m_currencyReward, shouldShowInfo: true, amountWon: "", CardViewColor.FORCE_COLOR));
    }

    protected override void Awake() => m_buyButton.AddListener(Buy);

    protected override void OnDestroy() => m_buyButton.RemoveAllListeners();

    private void Buy()
    {
        // Payment comes before the gift, and without a card TryPay isn't even called. If either
        // fails, nothing is given and the owner isn't told.
        if (m_currencyReward is not { } card || !TryPay(card.staticDataId))
        {
            m_floatingText.Create(new FloatingData(m_i18N.Get("floating_text.purchase_failed")));
            return;
        }
        Give(card);
        m_explosionService.DoCurrencyExplosion(card.staticDataId, Node.Rect!.World.Center, 1, fromWorldPosition: false);
        // Runs only after a completed sale; AscensionStoreCategory hides the button here and holds
        // its row still.
        m_onBuyItem?.Invoke(this);
    }

    /// <summary>
    /// TryTake checks and takes in one call, so its result alone decides whether the card is given.
    /// </summary>
    private bool TryPay(string cardId) => m_wallet.TryTake(
        new(SUNBEAMS, m_currentPrice),
        new(AnalyticsItemType.Store, cardId, new(WexmoorSourceParameters.Store, cardId, SubSource: m_content.currentStageId ?? "")));

    private void Give(IUpgradeableCurrency card)
    {
        var id = card.staticDataId;
        // A rarityId of "rarity_gold" becomes "gold" and is booked as "gold_card".
        var rarity = card.currencyData.rarityId?.Replace("rarity_", "", StringComparison.Ordinal);
        // Goes by the id's text, with case: whatever lacks "character" is booked as a business
        // card.
        var source = id.Contains("character", StringComparison.Ordinal)
            ? WexmoorSourceParameters.BoughtCharacterCard
            : WexmoorSourceParameters.BoughtBusinessCard;
        m_wallet.Give([new(id, 1)], new(AnalyticsItemType.Store, $"{rarity}_card", new(source, SubSource: id)));
    }
}
