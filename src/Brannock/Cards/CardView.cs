using Brannock.Content;
using Tivra;

namespace Brannock.Cards;

/// <summary>A card or an amount of a currency as a postcard.</summary>
public sealed class CardView : Component
{
    private const string NOT_FOUND_FRAME = "not_found";
    private static readonly Color s_lockedColor = new(255, 70, 255);

    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private Picture m_frame = null!;
    private Picture m_avatar = null!;
    private Label? m_nameText = null;
    private Label m_amountText = null!;

    public CardViewData? CardViewData { get; private set; }
    public ICurrency? Currency => CardViewData?.Currency;
    public IUpgradeableCurrency? UpgradeableCurrency => Currency as IUpgradeableCurrency;
    public bool IsUpgradeableCurrency => UpgradeableCurrency is not null;
    public bool IsObtained => !IsUpgradeableCurrency || UpgradeableCurrency!.obtained;

    public void SetData(CardViewData cardViewData)
    {
        CardViewData = cardViewData;
        Refresh(CardViewColor.NONE);
    }

    public void Refresh(CardViewColor color)
    {
        if (CardViewData is not { } data) return;
        if (color != CardViewColor.NONE) data.CardViewColor = color;
        var currencyData = data.Currency.currencyData;
        m_avatar.Sprite = m_assetService.GetCurrencySprite(currencyData);
        m_frame.Sprite = !IsUpgradeableCurrency ? m_assetService.GetStoreFrameCurrency(currencyData)
            : m_assetService.GetFrameRarity(IsObtained || data.CardViewColor != CardViewColor.IGNORE ? currencyData.rarityId ?? "" : NOT_FOUND_FRAME);
        var isColored = data.CardViewColor == CardViewColor.FORCE_COLOR || data.CardViewColor != CardViewColor.FORCE_GRAY_SCALE && IsObtained;
        m_avatar.Color = m_frame.Color = isColored ? Color.White : s_lockedColor;
        m_amountText.Text = data.AmountWon;
        if (m_nameText is not null) m_nameText.Text = m_i18N.GetCurrencyName(currencyData);
    }

    public sealed class Factory(AssetService assetService, Instantiator instantiator)
    {
        public CardView Create(Node parent, CardViewType cardViewType, CardViewData cardViewData)
        {
            ObjectTemplate? template = assetService.GetCardView(cardViewType);
            var view = instantiator.CreateLayout<CardView>(template?.Layout ?? throw new InvalidOperationException($"There is no card of the size {cardViewType}"), parent);
            view.SetData(cardViewData);
            return view;
        }
    }
}
