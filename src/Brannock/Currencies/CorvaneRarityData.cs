using Tivra;

namespace Brannock.Currencies;

public class CorvaneRarityData(string? id = null, double defaultExchangeValue = 1) : RarityData(id, defaultExchangeValue)
{
    protected double _baseCost;
    protected double _incrementalCost;

    /// <summary>What the first card of this rarity costs in the store.</summary>
    public virtual double baseCost => _baseCost;
    /// <summary>Added for each one bought before.</summary>
    public virtual double incrementalCost => _incrementalCost;
}
