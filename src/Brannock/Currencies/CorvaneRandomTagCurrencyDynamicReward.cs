using Autofac;
using Brannock.App;
using Tivra;

namespace Brannock.Currencies;

/// <summary>
/// Gives copies of one card that can still grow. A family is drawn by its weight, then a card of it; those of which the
/// player has had the fewest copies come more often. A family without such a card makes way for the others.
/// </summary>
public class CorvaneRandomTagCurrencyDynamicReward(
    string instanceId, CorvaneRandomTagCurrencyDynamicRewardData rewardData, IDependencyContainer container)
    : EntityController(instanceId), IReward
{
    private const double CONSOLATION = 5;

    public override string staticDataId => rewardData.id;
    public virtual IRewardData rewardData { get; } = rewardData;

    public virtual bool CanClaim() => true;

    /// <summary>The seed decides nothing: every draw falls out afresh.</summary>
    public virtual CurrencyAmount[] CalculateRewards(int randomSeed)
    {
        var data = (CorvaneRandomTagCurrencyDynamicRewardData)rewardData;
        for (var families = data.weights.table.ToList(); families.Exists(static f => f.weight > 0);)
        {
            var family = Draw(families);
            families.Remove(family);
            if (GetCurrencyWeights(family.id) is { Length: > 0 } cards)
                return [new(Draw(cards).id, Math.Truncate(data.min + (RandomSeed.dice.NextDouble() * (data.max - data.min))))];
        }
        Log.Info("[CorvaneRandomTagCurrencyDynamicReward->CalculateRewards]: Couldn't find valid currencies");
        return [new(Loop.Current.Services.Resolve<CurrencyService>().SoftCurrency!.staticDataId, CONSOLATION)];
    }

    /// <summary>The cards of the family that can come now.</summary>
    public Weighted[] GetCurrencyWeights(string tag)
    {
        Weighted[] copies =
        [
            .. GetFamily(tag).OfType<IUpgradeableCurrency>().Where(static card => card is { obtained: true, isMaxLevel: false })
                .Select(static card => new Weighted(card.staticDataId, 1 + CountCopies(card))),
        ];
        var most = copies.MaxBy(static c => c.weight)?.weight ?? 0;
        var divisor = ((CorvaneRandomTagCurrencyDynamicRewardData)rewardData).weights.divisorMultiplier * most;
        return [.. copies.Select(c => c with { weight = divisor > 0 ? ((most - c.weight) / divisor) + 1 : 1 })];
    }

    private IEnumerable<ICurrency> GetFamily(string tag)
    {
        var currencies = container.Resolve<ICurrencyManager>();
        if (tag != TivraExtensions.TAG_GENERATOR_CARD) return currencies.GetCurrenciesWithTag(tag);
        var generators = container.Resolve<IContent>().currentStage?.generatorEntities ?? [];
        var ofStage = generators.Select(static g => g?.GetUpgradeableCurrencyId()).ToHashSet();
        return currencies.GetAllCurrencies().Where(c => ofStage.Contains(c.staticDataId));
    }

    /// <summary>What the player holds and what the levels have cost.</summary>
    private static double CountCopies(IUpgradeableCurrency card)
    {
        var copies = card.Get();
        for (var level = 0; level < card.level; level++)
            copies += card.GetLevelUpgradeData(level)?.upgradeRequirements.FirstOrDefault(r => r.requirementId == card.staticDataId)
                ?.requiredAmount ?? 0;
        return copies;
    }

    private static Weighted Draw(IReadOnlyList<Weighted> choices)
    {
        var place = RandomSeed.dice.NextDouble() * choices.Sum(static c => c.weight);
        foreach (var choice in choices)
            if ((place -= choice.weight) < 0) return choice;
        return choices[^1];
    }
}
