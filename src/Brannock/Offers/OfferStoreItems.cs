/*
 * Builds store items from two sources, the special offers and the levels of the piggy bank, and
 * returns them as one list. Each item joins a purchase requirement with a reward made by the
 * instantiator.
 */
using Brannock.Content;
using Brannock.Store;

namespace Brannock.Offers;

/// <summary>Makes the store's items for all special offers and all levels of the piggy bank.</summary>
public sealed class OfferStoreItems(
    OfferCollection offers, PiggyBankManager piggyBank, PurchaseService purchaseService, AssetService assetService, I18NBrannock i18N,
    SpecialOfferScreenController.Factory controllerFactory, Instantiator instantiator) : IStoreItemSource
{
    /// <summary>
    /// Level 3 gives "piggy_bank_level_3".
    /// </summary>
    public static string IdOf(PiggyBankLevelData level) => $"piggy_bank_level_{level.level}";

    /// <summary>
    /// Without a piggy bank the null falls through to an empty list, and the offers still appear.
    /// </summary>
    public IEnumerable<StoreItem> CreateItems() =>
        [.. offers.All.Select(OfferItem), .. piggyBank.PiggyBank?.piggyBankData.piggyBankLevels.Select(PiggyBankItem) ?? []];

    private StoreItem OfferItem(ISpecialOffer offer)
    {
        // One controller serves both the reward and the title, so the two describe the same offer.
        var (data, controller) = (offer.specialOfferData, controllerFactory.Create(offer));
        return new(
            data.id, offer.isFinite ? StoreItemCategory.SPECIAL_OFFER : StoreItemCategory.BEST_DEAL,
            new StoreItemIAPRequirement(offer.IAPProduct, purchaseService), instantiator.Create<StoreItemSpecialOfferIAPReward>(controller),
            controller.SpecialOfferTitle, assetService.GetSpecialOfferIcon(data.buttonResource, data.associatedCharacterId));
    }

    private StoreItem PiggyBankItem(PiggyBankLevelData level) => new(
        IdOf(level), StoreItemCategory.PIGGY_BANK, new StoreItemIAPRequirement(piggyBank.GetProductByLevel(level), purchaseService),
        instantiator.Create<StoreItemPiggyBankReward>(level), i18N.Get("screen.store.piggy_bank"),
        assetService.GetStoreItemSprite("piggy_bank_3"));
}
