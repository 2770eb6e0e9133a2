/*
 * Resolves the picture of a collector's payout by following its balance data to a reward and
 * choosing the icon lookup by the reward's type.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Tivra;

namespace Brannock.World;

/// <summary>Pictures of what gatherers pay.</summary>
public sealed class CollectorPictures(AssetService assetService, IStaticDataManager staticDataManager)
{
    public Sprite? GetCollectorPayoutIcon(ICollectorEntity entity)
    {
        // Throws for an entity whose balance data is of another type.
        var balance = (CorvaneCollectorBalanceData)entity.collectorBalanceData;
        // A currency reward whose currency id finds no data also falls through to null, which is
        // logged and returned, so callers must cope without a picture.
        var icon = staticDataManager.GetData<IRewardData>(balance.payoutRewardId) switch
        {
            CorvaneRandomTagCurrencyDynamicRewardData random => assetService.GetIcon(random.resource),
            CorvaneGachaRewardData basket => assetService.GetRewardIcon(basket.resource),
            CurrencyRewardData reward when staticDataManager.GetData<ICurrencyData>(reward.currencyId) is { } currency =>
                assetService.GetCurrencyIcon(currency),
            _ => null,
        };
        if (icon is null) Log.Error($"[AssetService.GetCollectorPayoutIcon]: The asset for the Collector '{balance.id}' was not found");
        return icon;
    }

    public Sprite? GetCollectorModifierIcon(ICollectorEntity entity) => GetCollectorPayoutIcon(entity);
}
