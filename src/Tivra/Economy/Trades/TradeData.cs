/*
 * Describes a trade by ids and builds the Trade from them. Create fetches the managers and
 * services from the container, turns tag ids into tag data, loads the exchange rate by its id and
 * hands everything over in one TradeParameters object. The trade takes the definition's id as its
 * instance id, which is also the key TradeService files it under.
 */
namespace Tivra;

/// <summary>Definition of a swap between currencies that are drawn by their tags.</summary>
public class TradeData(
    string id, string[] inputCurrencyTagIds, string[] outputCurrencyTagIds, string exchangeRateId, double inputAmount)
    : StaticData(id), ITradeData
{
    [Names<ITagData>, Optional] protected string[] _inputCurrencyTagIds = inputCurrencyTagIds;
    [Names<ITagData>, Optional] protected string[] _outputCurrencyTagIds = outputCurrencyTagIds;
    [Names<IExchangeRateData>] protected string _exchangeRateId = exchangeRateId;
    [Above(0)] protected double _inputAmount = inputAmount;

    public TradeData() : this(NewId(), [], [], "", 0) { }

    public virtual string[] inputCurrencyTagIds => _inputCurrencyTagIds;
    public virtual string[] outputCurrencyTagIds => _outputCurrencyTagIds;
    public virtual string exchangeRateId => _exchangeRateId;
    public virtual double inputAmount => _inputAmount;

    /// <summary>
    /// The trade starts without an offer, so CalculateCurrencyAmounts still has to be called on it.
    /// The result is null when T is a type that Trade does not implement.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class
    {
        var staticData = container.Resolve<IStaticDataManager>();
        return new Trade(new TradeParameters
        {
            instanceId = id,
            tradeData = this,
            currencyManager = container.Resolve<ICurrencyManager>(),
            eventManager = container.Resolve<IEventManager>(),
            exchangeRate = container.Resolve<ILoaderService>().LoadEntity<IExchangeRate, IExchangeRateData>(exchangeRateId),
            tagService = container.Resolve<ITagService>(),
            inputTagDatas = staticData.GetDataForIds<ITagData>(inputCurrencyTagIds),
            outputTagDatas = staticData.GetDataForIds<ITagData>(outputCurrencyTagIds),
        }) as T;
    }
}

/// <summary>
/// Bundles what the Trade constructor needs. As the properties are required, an initializer that
/// leaves one out does not compile.
/// </summary>
public class TradeParameters
{
    public required string instanceId { get; set; }
    public required ITradeData tradeData { get; set; }
    public required ICurrencyManager currencyManager { get; set; }
    public required IEventManager eventManager { get; set; }
    /// <summary>
    /// Required even though it may be null, so the creator has to say openly that there is no rate.
    /// </summary>
    public required IExchangeRate? exchangeRate { get; set; }
    public required ITagService tagService { get; set; }
    public required ITagData[] inputTagDatas { get; set; }
    public required ITagData[] outputTagDatas { get; set; }
}
