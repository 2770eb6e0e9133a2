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
        for (var families = data.weights.table; families.Values.Any(static w => w > 0);)
        {
            var family = Draw(families);
            families.Remove(family);
            if (GetCurrencyWeights(family) is { Count: > 0 } cards)
                return [new(Draw(cards), Math.Truncate(data.min + (Random.Shared.NextDouble() * (data.max - data.min))))];
        }
        Log.Info("[CorvaneRandomTagCurrencyDynamicReward->CalculateRewards]: Couldn't find valid currencies");
        return [new(Loop.Current.Services.Resolve<CurrencyService>().SoftCurrency!.staticDataId, CONSOLATION)];
    }

    /// <summary>The cards of the family that can come now.</summary>
    public OrderedDictionary<string, double> GetCurrencyWeights(string tag)
    {
        var copies = new OrderedDictionary<string, double>();
        foreach (var card in GetFamily(tag).OfType<IUpgradeableCurrency>())
            if (card is { obtained: true, isMaxLevel: false }) copies.Add(card.staticDataId, 1 + CountCopies(card));
        var most = copies.Values.DefaultIfEmpty().Max();
        var divisor = ((CorvaneRandomTagCurrencyDynamicRewardData)rewardData).weights.divisorMultiplier * most;
        return new(copies.Select(c => KeyValuePair.Create(c.Key, divisor > 0 ? ((most - c.Value) / divisor) + 1 : 1)));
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
    private static double CountCopies(IUpgradeableCurrency card) => card.Get() + Enumerable.Range(0, card.level).Sum(level =>
        card.GetLevelUpgradeData(level)?.upgradeRequirements.FirstOrDefault(r => r.requirementId == card.staticDataId)?.requiredAmount
            ?? 0);

    private static string Draw(OrderedDictionary<string, double> weights)
    {
        var place = Random.Shared.NextDouble() * weights.Values.Sum();
        foreach (var (id, weight) in weights)
            if ((place -= weight) < 0) return id;
        return weights.GetAt(weights.Count - 1).Key;
    }
}
