namespace Tivra;

public class RarityData(string? id = null, double defaultExchangeValue = 1) : StaticData(id ?? NewId()), IRarityData
{
    protected double _defaultExchangeValue = defaultExchangeValue;

    /// <summary>What a currency of this rarity is worth unless it says otherwise.</summary>
    public virtual double defaultExchangeValue => _defaultExchangeValue;
}
