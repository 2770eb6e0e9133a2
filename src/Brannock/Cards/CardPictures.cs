using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Tivra;

namespace Brannock.Cards;

/// <summary>Chooses the picture on a currency's card: money comes as a pack of the store where there is room for one.</summary>
public sealed class CardPictures(AssetService assetService, CurrencyService currencyService, IContent content, IStore store)
{
    public Sprite? Get(ICurrency currency, bool isSmall) =>
        (PackOf(currency, isSmall) is { } pack ? assetService.GetStoreItemSprite(pack) : null)
            ?? assetService.GetCurrencySprite(currency.currencyData);

    private string? PackOf(ICurrency currency, bool isSmall)
    {
        if (currency == currencyService.IdleCurrency) return content.IsMainGame() ? "store_pack_idle_1" : null;
        if (isSmall) return null;
        if (currency == currencyService.HardCurrency) return "store_pack_hard_1";
        if (currency == currencyService.AscensionCurrency) return "store_pack_ascension_1";
        if (currency != currencyService.SoftCurrency) return null;
        if (content.IsMainGame()) return "store_pack_soft_1";
        return store.Data.SoftCurrencyBundles is [var first, ..] ? first.resource : $"store_pack_soft_1_{content.contentData.id}";
    }
}
