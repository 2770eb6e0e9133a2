using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>What an upgrade lacks, and what that costs in Pearls.</summary>
public sealed class MissingItemPrices(ICurrencyManager currencyManager)
{
    private const double BUTTONS_PER_PEARL = 3;
    /// <summary>Copies that the player picks cost this many times their rarity's first price.</summary>
    private const double COPY_FACTOR = 2;

    public CurrencyAmount[] GetMissing(IEnumerable<IUpgradeRequirement> requirements) =>
    [
        .. requirements
            .Select(r => new CurrencyAmount(
                r.requirementId, Math.Ceiling(r.requiredAmount - currencyManager.GetCurrencyAmount(r.requirementId))))
            .Where(static missing => missing.currencyAmount > 0),
    ];

    public double GetPrice(IEnumerable<CurrencyAmount> missing) =>
        Math.Ceiling(missing.Sum(m => m.currencyAmount * ButtonsFor(m.currencyId)) / BUTTONS_PER_PEARL);

    private double ButtonsFor(string currencyId) =>
        currencyManager.GetCurrency(currencyId) is IUpgradeableCurrency { rarityData: CorvaneRarityData rarity }
            ? COPY_FACTOR * rarity.baseCost
            : 1;
}
