/*
 * Replaces the usual picture of four currencies with a store pack, and falls back to the base
 * class when no pack applies or its sprite is missing.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>Money on a card comes as a pack of the store where there is room for one.</summary>
public sealed class PackPictures(AssetService assetService, CurrencyService currencyService, IContent content, IStore store)
    : CardPictures(assetService)
{
    public override Sprite? Get(ICurrency currency, bool isSmall) =>
        (PackOf(currency, isSmall) is { } pack ? Assets.GetStoreItemSprite(pack) : null) ?? base.Get(currency, isSmall);

    private string? PackOf(ICurrency currency, bool isSmall)
    {
        // Stands before the size check, so in the main game this currency shows its pack even when
        // small.
        if (currency == currencyService.IdleCurrency) return content.IsMainGame() ? "store_pack_idle_1" : null;
        if (isSmall) return null;
        if (currency == currencyService.HardCurrency) return "store_pack_hard_1";
        if (currency == currencyService.AscensionCurrency) return "store_pack_ascension_1";
        if (currency != currencyService.SoftCurrency) return null;
        if (content.IsMainGame()) return "store_pack_soft_1";
        // Outside the main game the first bundle on sale lends its art; without bundles the
        // content's id completes the name, as in "store_pack_soft_1_spring" for "spring".
        return store.Data.SoftCurrencyBundles is [var first, ..] ? first.resource : $"store_pack_soft_1_{content.contentData.id}";
    }
}
