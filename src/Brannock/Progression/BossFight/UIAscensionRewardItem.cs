/*
 * Shows one card with its price and carries out the purchase when the button is pressed. Setup has
 * to run first: it looks up the card, reads the price from the card's data and keeps the callback.
 * Buy then works from those stored fields, takes the price, adds the card, plays the explosion and
 * hands over to Report for the analytics signals. The callback comes last, so its receiver sees
 * the balances after the exchange.
 */
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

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
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private IContent m_content = null!;

    private Picture m_requirementIcon = null!;
    private Label m_requirementAmountLabel = null!;
    private CardView m_cardView = null!;
    private Button m_buyButton = null!;

    private int m_currentPrice;
    private IUpgradeableCurrency? m_currencyReward;
    private Action<UIAscensionRewardItem>? m_onBuyItem;

    public Button BuyButton => m_buyButton;

    /// <summary>
    /// Can be called again to show another card, since it overwrites the stored card and callback.
    /// An unknown currencyId leaves the card null, and Buy then answers each press with the failure
    /// text.
    /// </summary>
    public void Setup(string currencyId, Action<UIAscensionRewardItem>? onBuyItem)
    {
        m_onBuyItem = onBuyItem;
        m_currencyReward = m_currencyManager.GetCurrency<IUpgradeableCurrency>(currencyId);
        if (m_currencyReward is null) return;
        if (m_currencyReward.currencyData is CorvaneUpgradeableCurrencyData data)
        {
            m_currentPrice = data.ascensionCurrencyValue;
            m_requirementAmountLabel.Text = m_currentPrice.ToString(CultureInfo.CurrentCulture);
            // The icon is set only when the Sunbeams currency exists; otherwise the picture keeps
            // the sprite it had.
            if (m_currencyService.AscensionCurrency is { } sunbeams)
                m_requirementIcon.Sprite = m_assetService.GetCurrencySprite(sunbeams.currencyData);
        }
        m_cardView.SetData(new CardViewData(m_currencyReward, shouldShowInfo: true, amountWon: "", CardViewColor.FORCE_COLOR));
    }

    protected override void Awake() => m_buyButton.AddListener(Buy);

    protected override void OnDestroy() => m_buyButton.RemoveAllListeners();

    private void Buy()
    {
        // A missing card and too small a balance end the same way, before anything is taken. A
        // balance equal to the price is enough: 50 Sunbeams buy a card that costs 50.
        if (m_currencyReward is not { } card || m_currencyManager.GetCurrencyAmount(SUNBEAMS) < m_currentPrice)
        {
            m_floatingText.Create(new FloatingData(m_i18N.Get("floating_text.purchase_failed")));
            return;
        }
        m_currencyManager.RemoveCurrencyAmount(SUNBEAMS, m_currencyManager.ValidateRemoveCurrencyAmount(SUNBEAMS, m_currentPrice));
        var id = card.staticDataId;
        // The validated amount, not the plain 1, is what gets added and what the source signal
        // reports.
        var added = m_currencyManager.ValidateAddCurrencyAmount(id, 1);
        m_currencyManager.AddCurrencyAmount(id, added);
        m_explosionService.DoCurrencyExplosion(id, Node.Rect!.World.Center, 1, fromWorldPosition: false);
        Report(card, (float)added);
        m_onBuyItem?.Invoke(this);
    }

    private void Report(IUpgradeableCurrency card, float added)
    {
        var id = card.staticDataId;
        // Only the bare rarity goes into the signal: "rarity_rare" is reported as "rare_card". A
        // null rarityId is reported as "_card".
        var rarity = card.currencyData.rarityId?.Replace("rarity_", "", StringComparison.Ordinal);
        // The kind of card is read from its id, so an id without "character" in it counts as a
        // business card.
        var source = id.Contains("character", StringComparison.Ordinal)
            ? WexmoorSourceParameters.BoughtCharacterCard
            : WexmoorSourceParameters.BoughtBusinessCard;
        m_signalBus.Fire(new OnAnalyticsSourceSignal(id, added, AnalyticsItemType.Store, $"{rarity}_card"));
        m_signalBus.Fire(new OnAnalyticsSinkSignal(SUNBEAMS, m_currentPrice, AnalyticsItemType.Store, id));
        m_signalBus.Fire(new OnWexmoorAnalyticsCurrencyOutSignal(
            new(SUNBEAMS, m_currentPrice, WexmoorSourceParameters.Store, WexmoorItemType.None, id, 0, m_content.currentStageId ?? "")));
        m_signalBus.Fire(new OnWexmoorAnalyticsCurrencyInSignal(new(id, 1, source, WexmoorItemType.None, "", 0, id)));
    }
}
