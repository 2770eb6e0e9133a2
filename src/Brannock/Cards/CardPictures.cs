using Brannock.Content;
using Tivra;

namespace Brannock.Cards;

/// <summary>Chooses the picture on a currency's card. The store's own version shows money as packs.</summary>
public class CardPictures(AssetService assetService)
{
    protected AssetService Assets => assetService;

    public virtual Sprite? Get(ICurrency currency, bool isSmall) => assetService.GetCurrencySprite(currency.currencyData);
}
