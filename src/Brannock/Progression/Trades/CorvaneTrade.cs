/*
 * Holds what one offer takes, what it gives and how long the stall rests afterwards. TradeOffers
 * carries out the swap, so the ITrade members that would draw, check or make a trade throw.
 */
using Newtonsoft.Json;
using Tivra;

namespace Brannock.Progression;

/// <summary>An offer of the trade stall. Only its amounts and its delay are saved: after a restart it has no template.</summary>
public sealed class CorvaneTrade : ITrade
{
    /// <summary>
    /// Null in an offer read back from the save. RenewStaleTrade in TradeOffers notices this and
    /// draws another offer before the screen opens.
    /// </summary>
    [JsonIgnore] private readonly CorvaneTradeData? _tradeData;
    private CurrencyAmount _inputCurrencyAmount;
    private CurrencyAmount _outputCurrencyAmount;
    /// <summary>
    /// Copied from the template, so that the wait can still be worked out for a restored offer,
    /// which has none.
    /// </summary>
    private long _delayToNextTrade;

    public CorvaneTrade() { }

    public CorvaneTrade(CorvaneTradeData tradeData, CurrencyAmount input, CurrencyAmount output) =>
        (_tradeData, _inputCurrencyAmount, _outputCurrencyAmount, _delayToNextTrade) =
            (tradeData, input, output, tradeData.delayToNextTrade);

    public CorvaneTradeData? Template => _tradeData;
    public string instanceId => staticDataId;
    public string staticDataId => _tradeData?.id ?? "";
    public CurrencyAmount inputCurrencyAmount => _inputCurrencyAmount;
    public CurrencyAmount outputCurrencyAmount => _outputCurrencyAmount;
    public TagConsumerData? inputTagConsumerData => _tradeData?.inputTagConsumerData;
    public TagConsumerData? outputTagConsumerData => _tradeData?.outputTagConsumerData;
    /// <summary>In seconds.</summary>
    public long DelayToNextTrade => _delayToNextTrade;

    ITradeData ITrade.tradeData => _tradeData!;
    ITagData[] ITrade.inputCurrencyTagDatas => throw ManagedElsewhere();
    ITagData[] ITrade.outputCurrencyTagDatas => throw ManagedElsewhere();

    /// <summary>
    /// Changes the stored amount in place, so calls add up: 10 doubled is 20, and tripled after
    /// that 60. TradeOffers calls it before it raises the exchange event, which then carries the
    /// raised amount. A multiplier below 1 is logged and changes nothing.
    /// </summary>
    public void MultiplierOutputCurrency(int multiplier)
    {
        if (multiplier < 1)
            Log.Error($"[{nameof(CorvaneTrade)}]:[{nameof(MultiplierOutputCurrency)}]: you can't multiplier by {multiplier}!");
        else _outputCurrencyAmount.currencyAmount *= multiplier;
    }

    bool ITrade.CalculateCurrencyAmounts(int randomSeed) => throw ManagedElsewhere();

    void ITrade.MakeTrade() => throw ManagedElsewhere();

    bool ITrade.IsValid() => throw ManagedElsewhere();

    void IEntityController.Cleanup(IEntityCache entityCache) => throw ManagedElsewhere();

    private static NotSupportedException ManagedElsewhere() => new($"{nameof(TradeOffers)} draws and makes the stall's trades");
}
