using Brannock.Analytics;
using Brannock.App;
using Tivra;

namespace Brannock.Store;

/// <summary>What a store item takes: a product of the shop, a currency, or time.</summary>
public interface IStoreItemRequirement
{
    string GetDisplayablePrice();
}

public sealed class StoreItemIAPRequirement(IIAPProduct product, PurchaseService purchaseService) : IStoreItemRequirement
{
    public IIAPProduct Product => product;

    public string GetDisplayablePrice() => purchaseService.GetProductLocalizedPrice(product.Id);

    /// <summary>The price before a discount of that many percent.</summary>
    public string GetDisplayableFullPrice(int discount) => purchaseService.FindProduct(product.Id) is { } known && discount < 100
        ? ProductMetadata.Format(known.metadata.localizedPrice * 100 / (100 - discount))
        : PurchaseService.UNKNOWN_PRICE;
}

public class StoreItemCurrencyRequirement(string currencyId, Func<double> amount, AnalyticsItemType sinkType = AnalyticsItemType.Store)
    : IStoreItemRequirement
{
    public CurrencyAmount Price => new(currencyId, amount());
    public AnalyticsItemType SinkType => sinkType;

    public string GetDisplayablePrice() => amount().ToDisplayableStringCeil(skipThousands: true);
}

/// <summary>Free when the trunk's time is over; until then one Pearl for each stretch that is begun.</summary>
public sealed class StoreItemTimerRequirement(TimerTrunk trunk, int secondsPerPearl) : StoreItemCurrencyRequirement(
    TivraExtensions.HARD_CURRENCY_ID,
    () => Math.Ceiling(Math.Max(0, trunk.durationRemaining) / (double)TimeUtility.SECONDS_TO_MILLISECONDS / Math.Max(1, secondsPerPearl)))
{
    public TimerTrunk Trunk => trunk;
}
