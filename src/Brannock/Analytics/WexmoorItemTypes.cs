namespace Brannock.Analytics;

/// <summary>Sorts currencies by their ids, for the reports to the events service.</summary>
public static class WexmoorItemTypes
{
    /// <param name="canBeGenerator">A business's card is then <see cref="WexmoorItemType.Business"/>, otherwise one of the cards.</param>
    public static WexmoorItemType GetWexmoorItemType(string currencyId, bool canBeGenerator = false)
    {
        if (Has("hard")) return WexmoorItemType.Hard;
        if (Has("soft")) return WexmoorItemType.Soft;
        if (Has("idle")) return WexmoorItemType.Idle;
        if (canBeGenerator && Has("generator")) return WexmoorItemType.Business;
        if (Has("card")) return WexmoorItemType.Cards;
        return Has("ascension") ? WexmoorItemType.Crypto : WexmoorItemType.None;

        bool Has(string part) => currencyId.Contains(part, StringComparison.OrdinalIgnoreCase);
    }

    public static bool IsBusiness(string cardId) => GetWexmoorItemType(cardId, canBeGenerator: true) == WexmoorItemType.Business;
}
