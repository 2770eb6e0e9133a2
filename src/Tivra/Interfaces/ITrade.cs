/*
 * Contracts for trades that are defined by currency tags, an input amount and an exchange rate,
 * and not by fixed currencies. A seed goes into CalculateCurrencyAmounts, the two currency amounts
 * are read from the properties, and MakeTrade carries the trade out. The service finds trades by
 * the tags on either side.
 */
namespace Tivra;

public interface ITrade : IEntityController
{
    ITradeData tradeData { get; }
    ITagData[] inputCurrencyTagDatas { get; }
    ITagData[] outputCurrencyTagDatas { get; }
    CurrencyAmount inputCurrencyAmount { get; }
    CurrencyAmount outputCurrencyAmount { get; }
    /// <summary>
    /// The return value only tells how it went; the amounts themselves are read from the properties
    /// above.
    /// </summary>
    bool CalculateCurrencyAmounts(int randomSeed);
    void MakeTrade();
    bool IsValid();
}

public interface ITradeData : IEntityData
{
    string[] inputCurrencyTagIds { get; }
    string[] outputCurrencyTagIds { get; }
    string exchangeRateId { get; }
    double inputAmount { get; }
}

public interface ITradeService : IService
{
    ITrade[] GetTradesWithInputTag(string targetTagId);
    ITrade[] GetTradesWithInputTags(string[] targetTagIds);
    ITrade[] GetTradesWithOutputTag(string targetTagId);
    ITrade[] GetTradesWithOutputTags(string[] targetTagIds);
    /// <summary>
    /// Takes tags for both sides, input first; both are string arrays, so the compiler won't notice
    /// a swap.
    /// </summary>
    ITrade[] GetTradesWithTags(string[] inputTargetTagIds, string[] outputTargetTagIds);
    ITrade? GetTrade(string instanceId);
    ITrade[] GetTrades(string[] instanceIds);
}

public interface IExchangeRate : IEntityController
{
    IExchangeRateData exchangeRateData { get; }
    double GetRate(IExchangeable lhs, IExchangeable rhs);
}

public interface IExchangeRateData : IEntityData
{
    double multiplier { get; }
}
