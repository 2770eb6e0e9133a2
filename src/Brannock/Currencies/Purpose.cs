using Brannock.Analytics;
using Tivra;

namespace Brannock.Currencies;

/// <summary>What a currency or card is taken or given for, in the words of the reports.</summary>
/// <param name="ItemType">Null when all but the events service learn it from a listener.</param>
/// <param name="Wexmoor">Null when the events service is not told, or learns it from a listener.</param>
public sealed record Purpose(AnalyticsItemType? ItemType, string ItemId, WexmoorPurpose? Wexmoor = null);

/// <summary>The same in the events service's words.</summary>
public sealed record WexmoorPurpose(
    WexmoorSourceParameters Source, string ItemName = "", WexmoorItemType ItemType = WexmoorItemType.None, int ItemAmount = 0,
    string SubSource = "")
{
    public WexmoorCurrencyEventData For(CurrencyAmount moved) =>
        new(moved.currencyId, moved.currencyAmount, Source, ItemType, ItemName, ItemAmount, SubSource);
}
