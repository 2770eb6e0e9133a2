/*
 * Checks the table of card prices, and the definitions that depend on it. The table maps the
 * card's own copies and each currency to a list of prices, one for each level, and the length of
 * the "card" list sets the number of levels for the rest. Faults are yielded together with the
 * token to blame, from which ContentCheck takes the line.
 */
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds prices for raising cards that nobody could pay, and cards whose bonuses don't go with them.</summary>
internal static class CardPriceRules
{
    /// <summary>The copies of the card itself.</summary>
    private const string ITSELF = "card";

    public static IEnumerable<(JToken At, string Fault)> FindFaults(JObject prices, IEnumerable<AuthoredRecord> records)
    {
        var currencies = records.Where(static r => r.Data is ICurrencyData).Select(static r => r.Id).ToHashSet();
        if (prices[ITSELF] is null)
        {
            // Without this list LevelsOf gives 0, and each filled list would be blamed for its
            // length, so nothing more is checked. An empty table has no First, and the object
            // itself gives the line.
            yield return (prices.First ?? prices, $"the prices in copies are called \"{ITSELF}\"");
            yield break;
        }
        foreach (var price in prices.Properties())
        {
            if (price.Name != ITSELF && !currencies.Contains(price.Name)) yield return (price, $"there is no currency \"{price.Name}\"");
            // With three prices under "card", a currency with two or four is reported.
            if (price.Value.Count() != LevelsOf(prices))
                yield return (price, $"\"{price.Name}\" has no price for each of the {LevelsOf(prices)} levels");
            // The type is tested first, because the cast to double throws on a text that is no
            // number. Zero is a fault too.
            foreach (var amount in price.Value)
                if (amount.Type is not (JTokenType.Integer or JTokenType.Float) || (double)amount <= 0)
                    yield return (amount, $"{amount} can't be a price");
        }
    }

    /// <summary>A card has a bonus from the beginning, and one for each level.</summary>
    public static IEnumerable<DataFault> FindBonusFaults(JObject prices, IEnumerable<AuthoredRecord> records) =>
        from record in records
        where record.Data is IUpgradeableCurrencyData
        let levels = record.Source["_upgradeLevelDatas"]?.Count() ?? LevelsOf(prices)
        from amounts in record.Fields
        where amounts.Name == "_amounts" && amounts.Value.Count() != levels + 1
        select new DataFault(record, $"has {amounts.Value.Count()} _amounts and needs {levels + 1}, the first for a new card", amounts);

    /// <summary>Businesses that would never run by themselves.</summary>
    public static IEnumerable<DataFault> FindLevelFaults(JObject prices, IEnumerable<AuthoredRecord> records) =>
        from record in records
        from level in record.Fields
        where level is { Name: "_upgradeableCurrencyLevel", Value.Type: JTokenType.Integer } && (int)level.Value > LevelsOf(prices)
        select new DataFault(record, $"asks for level {level.Value} of {LevelsOf(prices)}", level);

    /// <summary>
    /// Cards without _upgradeLevelDatas of their own are measured by this: three levels ask for
    /// four _amounts.
    /// </summary>
    private static int LevelsOf(JObject prices) => prices[ITSELF]?.Count() ?? 0;
}
