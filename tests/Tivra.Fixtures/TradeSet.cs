/*
 * Declares the types of a trade set, of which Exchange alone can be used: it stores the two
 * amounts it is given. The constructors of Trade and TradeSet throw NotImplementedException, and
 * so do the methods and properties of the other types. Code that refers to them compiles and fails
 * only when it runs.
 */
namespace Tivra.Tools.Common;

/// <summary>Two amounts that change hands.</summary>
public class Exchange(CurrencyAmount input, CurrencyAmount output)
{
    /// <summary>
    /// Both amounts are plain public fields and can be replaced after construction. Exchange
    /// defines no equality of its own, so two exchanges with the same amounts are equal only when
    /// they are the same object.
    /// </summary>
    public CurrencyAmount inputAmount = input;
    public CurrencyAmount outputAmount = output;
}

// The outline of a set of trades for the sample tools. Nothing behind it works yet: the game's trades are Tivra.Trade.

public class Trade : IEquatable<Trade>
{
    public CurrencyAmount inputAmount;
    public CurrencyAmount outputAmount;

    /// <summary>
    /// The only constructor throws before it assigns the fields, so no caller receives a Trade from
    /// it.
    /// </summary>
    public Trade(CurrencyAmount input, CurrencyAmount output) => throw new NotImplementedException();

    public virtual bool Equals(Trade? other) => throw new NotImplementedException();

    public override bool Equals(object? obj) => throw new NotImplementedException();

    public override int GetHashCode() => throw new NotImplementedException();
}

/// <summary>
/// A HashSet or Dictionary built with this comparer can be created, but adding the first non-null
/// trade asks for its hash code and throws.
/// </summary>
public class TradeEqualityComparer : IEqualityComparer<Trade>
{
    public virtual bool Equals(Trade? x, Trade? y) => throw new NotImplementedException();

    public virtual int GetHashCode(Trade obj) => throw new NotImplementedException();
}

/// <summary>
/// Creating the object succeeds, as it has only the default constructor; the exception comes with
/// the first property read or set, including one set in an object initializer.
/// </summary>
public class TradeSetParameters
{
    public List<ITradeData> tradeDatas { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public ICurrencyManager currencyManager { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public ITagService tagService { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IStaticDataManager staticDataManager { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public List<IExchangeRate> exchangeRates { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

public class TradeSet
{
    /// <summary>
    /// A derived class has to run this constructor too, so overriding the virtual members does not
    /// by itself give a usable set.
    /// </summary>
    public TradeSet(TradeSetParameters parameters) => throw new NotImplementedException();

    public virtual List<ITradeData> tradeDatas => throw new NotImplementedException();
    public virtual List<Trade> trades => throw new NotImplementedException();
    public virtual ICurrencyManager currencyManager => throw new NotImplementedException();
    public virtual ITagService tagService => throw new NotImplementedException();
    public virtual IStaticDataManager staticDataManager => throw new NotImplementedException();

    public virtual List<Trade> GetValidTrades() => throw new NotImplementedException();
    public virtual List<Trade> GetValidTradesWithInputTag(string tagId) => throw new NotImplementedException();
    public virtual List<Trade> GetValidTradesWithOutputTag(string tagId) => throw new NotImplementedException();
    public virtual bool IsValid(Trade trade) => throw new NotImplementedException();

    protected virtual List<Trade> BuildTrades() => throw new NotImplementedException();
    protected virtual bool isAffordable(Trade trade) => throw new NotImplementedException();
    protected virtual IExchangeRate GetExchangeRate(string exchangeRateId) => throw new NotImplementedException();
}
