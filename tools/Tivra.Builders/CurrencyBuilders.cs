/*
 * Builds currency amounts, which are plain values, and currency definitions, which have an id and
 * can be registered. The generic base holds the setters and returns the concrete builder type from
 * them, so a chain can go on with the setters of a derived class. Its Build fills in a missing
 * rarity before the inherited Build calls Create.
 */
namespace Tivra.Tools.Test;

public class CurrencyAmountBuilder : DataBuilder<CurrencyAmount>
{
    private string _currencyId = "";
    private double _currencyAmount;

    public CurrencyAmountBuilder WithCurrencyId(string currencyId) { _currencyId = currencyId; return this; }

    public CurrencyAmountBuilder WithCurrencyAmount(double amount) { _currencyAmount = amount; return this; }

    /// <summary>
    /// Computed as a float from 1 to just under 10,000, then widened to double.
    /// </summary>
    public CurrencyAmountBuilder WithRandomValue(string currencyId) =>
        WithCurrencyId(currencyId).WithCurrencyAmount(1 + new Random().NextSingle() * 9999);

    public override CurrencyAmount Build() => new(_currencyId, _currencyAmount);
}

/// <summary>What plain and leveled currencies share. Without a rarity they get one of their own.</summary>
public abstract class CurrencyDataBuilder<TBuilder, T> : StaticDataBuilder<T>
    where TBuilder : CurrencyDataBuilder<TBuilder, T>
    where T : CurrencyData
{
    protected string _rarityId = "";
    protected bool _isContentSpecific = true;
    protected bool _defaultAvailable;
    protected double _exchangeValue = -1;
    protected string[] _tagIds = [];

    /// <summary>
    /// Sets the same field as Named but keeps the concrete type, so more currency setters can
    /// follow.
    /// </summary>
    public TBuilder WithId(string id) { _id = id; return (TBuilder)this; }

    public TBuilder WithRarityId(string rarityId) { _rarityId = rarityId; return (TBuilder)this; }

    public TBuilder WithContentSpecific(bool isContentSpecific) { _isContentSpecific = isContentSpecific; return (TBuilder)this; }

    public TBuilder WithDefaultAvailable(bool defaultAvailable) { _defaultAvailable = defaultAvailable; return (TBuilder)this; }

    public TBuilder WithExchangeValue(double exchangeValue) { _exchangeValue = exchangeValue; return (TBuilder)this; }

    public TBuilder WithTagIds(params string[] tagIds) { _tagIds = tagIds; return (TBuilder)this; }

    public override T Build()
    {
        // Without a registry there is nowhere to put a new rarity, so the id stays empty.
        if (_rarityId == "" && _staticDataManager is not null)
        {
            // Must come before base.Build, where Create reads the field. Storing the id lets a
            // second Build reuse the same rarity.
            _rarityId = A.RarityData().WithStaticDataManager(_staticDataManager).Build().id;
        }
        return base.Build();
    }
}

public class CurrencyDataBuilder : CurrencyDataBuilder<CurrencyDataBuilder, CurrencyData>
{
    protected override CurrencyData Create() =>
        new(_id, _rarityId, _isContentSpecific, _defaultAvailable, _exchangeValue, _tagIds);
}
