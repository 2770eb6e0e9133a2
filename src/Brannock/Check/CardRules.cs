/*
 * Holds the table of card prices, and the definitions that depend on its levels, to one number:
 * how many prices stand under "card". FindPriceFaults checks the table itself in an earlier step
 * of ContentCheck. Find reads the table again, and counts on that row being there.
 */
using Brannock.App;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Check;

/// <summary>Finds prices for raising cards that nobody could pay, and cards that don't go with them.</summary>
internal static class CardRules
{
    /// <summary>The copies of the card itself.</summary>
    private const string ITSELF = "card";

    public static IEnumerable<Fault> FindPriceFaults(Assets assets)
    {
        var prices = assets.ReadObject(Assets.CARD_PRICES);
        // Null if the row is missing. Then only that is reported, as no other row has anything to
        // be measured by.
        var levels = prices[ITSELF]?.Count();
        if (levels is null) yield return new(Assets.CARD_PRICES, prices.First ?? prices, $"the prices in copies are called \"{ITSELF}\"");
        foreach (var price in levels is null ? [] : prices.Properties())
        {
            var isKnown = price.Name == ITSELF || assets.Contents[0].Find<ICurrencyData>(price.Name) is not null;
            // The first case that fits wins, so a row gives one fault at most, and its amounts are
            // looked at only when their number is right.
            var fault = !isKnown ? $"there is no currency \"{price.Name}\""
                : price.Value.Count() != levels ? $"\"{price.Name}\" has no price for each of the {levels} levels"
                : price.Value.FirstOrDefault(static amount => !IsPrice(amount)) is { } wrong ? $"{wrong} can't be a price" : null;
            if (fault is not null) yield return new(Assets.CARD_PRICES, price, fault);
        }

        // The type is asked first, since the cast would throw on a text that is no number. Zero is
        // no price either.
        static bool IsPrice(JToken amount) => amount.Type is JTokenType.Integer or JTokenType.Float && (double)amount > 0;
    }

    public static IEnumerable<Fault> Find(AuthoredContent content, Assets assets)
    {
        var levels = assets.ReadObject(Assets.CARD_PRICES)[ITSELF]!.Count();
        var ofBusinesses = content.All<IGeneratorData>().Select(static business => business.Data.GetUpgradeableCurrencyId()).ToHashSet();
        foreach (var (record, card) in content.All<IUpgradeableCurrencyData>())
            foreach (var (i, bonus) in card.modifierDatas.Index())
            {
                // A card with levels of its own is measured by them, any other by the table. The
                // new card needs an amount too: 10 levels make 11 amounts.
                var needed = 1 + (card.upgradeLevelDatas is [_, ..] own ? own.Length : levels);
                // The length must be compared first: it ensures that there is an amounts[0] to
                // read. Only the first modifier of a business's card has to begin with 1.
                var fault = bonus.amounts.Length != needed
                        ? $"has {bonus.amounts.Length} _amounts and needs {needed}, the first for a new card"
                    : i == 0 && bonus.amounts[0] != 1 && ofBusinesses.Contains(record.Id)
                        ? "must begin with 1: it comes with the first purchase"
                    : null;
                if (fault is not null) yield return new(record, fault, record.Source["_upgradeableCurrencyModifierDatas"]![i]!["_amounts"]);
            }
        // Businesses that would never run by themselves, and goals that nobody could reach
        foreach (var (record, balance) in content.All<IGeneratorBalanceData>())
            if (balance.upgradeableCurrencyAutomationRequirements.Max(static needed => (int?)needed.upgradeableCurrencyLevel) is { } level
                && level > levels)
                yield return new(record, $"asks for level {level} of {levels}", "_upgradeableCurrencyAutomationRequirements");
        // The last level can still be reached: of 10 levels, a goal may ask for 10, but not for
        // 11.
        foreach (var (record, goal) in content.All<GetUpgradesForCurrencyTypeGoalData>())
            if (goal.amount > levels) yield return new(record, $"asks for level {goal.amount} of {levels}", "_amount");
    }
}
