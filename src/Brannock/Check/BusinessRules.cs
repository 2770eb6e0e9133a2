/*
 * Compares the business that a page or a place is about with the businesses that its modifiers
 * raise, then holds a business's prices against its currencies, its card and its ladder of units.
 * ContentCheck runs Find for each content, in a step that is reached only when the steps before it
 * found nothing. FindOther makes the comparison for pages and prices alike.
 */
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Check;

/// <summary>Finds businesses, and pages of the Almanac about them, that were copied from a neighbour and still speak of it.</summary>
internal static class BusinessRules
{
    public static IEnumerable<Fault> Find(AuthoredContent content, Assets assets)
    {
        foreach (var (record, page) in content.All<NodeData>())
            if (page is IGeneratorNodeData { GeneratorId: var business } && FindOther(page.modifierDatas, business) is { } other)
                yield return new(record, $"is about \"{business}\", but raises \"{other}\"", "_generatorId");
        foreach (var (record, place) in content.All<IGeneratorEntityData>())
        {
            // First() throws if nothing has that id, so this relies on the earlier steps to have
            // named such a slip.
            var (business, prices) = (place.generatorDataId, content[place.balanceDataId].First());
            if (prices.Data is not GeneratorBalanceData balance) continue;
            if (FindOther(balance.modifierDatas, business) is { } other)
            {
                yield return new(record, $"is about \"{business}\", but \"{prices.Id}\" raises \"{other}\"", "_generatorBalanceId");
                // Prices that raise another business are named once; their other checks wait until
                // that is settled.
                continue;
            }
            if (balance.costToBuy == 0) yield return new(prices, "has 0 as its _costToBuy", "_costToBuy");
            foreach (var field in (string[])["_generatorUnitCurrencyId", "_automateCurrencyId", "_payoutCurrencyId"])
                if ((string?)prices.Source[field] != balance.buyCurrencyId)
                    yield return new(prices, $"is bought with \"{balance.buyCurrencyId}\", and has another in {field}", field);
            var card = content.Find<IGeneratorData>(business)?.GetUpgradeableCurrencyId();
            var needed = balance.upgradeableCurrencyAutomationRequirements.Select(static needed => needed.upgradeableCurrencyId);
            if (needed.FirstOrDefault(id => id != card) is { } strange)
                yield return new(
                    prices, $"waits for \"{strange}\", and not for the card \"{card}\"", "_upgradeableCurrencyAutomationRequirements");
            // Without a ladder this is null, and a comparison with null is false, so nothing is
            // reported. For 5 steps, 4 amounts are too few, while 5 or 6 pass.
            var steps = content.Find<IGeneratorUnitTargetSequenceData>(place.unitTargetSequenceId)?.generatorUnitTargetIds.Length;
            if (Array.Find(balance.modifierDatas, raised => raised.amounts.Length < steps) is { } ladder)
                yield return new(prices, $"has {ladder.amounts.Length} _amounts for the {steps} steps of a ladder", "_modifierDatas");
        }
    }

    /// <summary>
    /// A rule that affects all names no single business, so it can't be a wrong one.
    /// </summary>
    private static string? FindOther(IModifierData[] raised, string business) =>
        Array.Find(raised, rule => !rule.affectAll && rule.modifiableId != business)?.modifiableId;
}
