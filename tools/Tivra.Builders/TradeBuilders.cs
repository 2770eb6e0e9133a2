/*
 * Builds trades and the exchange rates they name. A trade holds only the rate's id, which has to
 * equal the id of the ExchangeRateData meant for it.
 */
namespace Tivra.Tools.Test;

public class TradeDataBuilder : StaticDataBuilder<TradeData>
{
    private string[] _inputCurrencyTagIds = [];
    private string[] _outputCurrencyTagIds = [];
    private string _exchangeRateId = "";
    /// <summary>
    /// A trade built without WithInputAmount has an amount of 1, not 0.
    /// </summary>
    private double _inputAmount = 1;

    public TradeDataBuilder WithId(string id) { _id = id; return this; }

    public TradeDataBuilder WithInputCurrencyTagIds(params string[] inputCurrencyTagIds) { _inputCurrencyTagIds = inputCurrencyTagIds; return this; }

    public TradeDataBuilder WithOutputCurrencyTagIds(params string[] outputCurrencyTagIds) { _outputCurrencyTagIds = outputCurrencyTagIds; return this; }

    public TradeDataBuilder WithExchangeRateId(string exchangeRateId) { _exchangeRateId = exchangeRateId; return this; }

    public TradeDataBuilder WithInputAmount(double inputAmount) { _inputAmount = inputAmount; return this; }

    /// <summary>
    /// Input tags go before output tags; both are string arrays, so a swap here would compile.
    /// </summary>
    protected override TradeData Create() => new(_id, _inputCurrencyTagIds, _outputCurrencyTagIds, _exchangeRateId, _inputAmount);
}

public class ExchangeRateDataBuilder : StaticDataBuilder<ExchangeRateData>
{
    /// <summary>
    /// A factor of 1 leaves what it multiplies unchanged.
    /// </summary>
    private double _multiplier = 1;

    public ExchangeRateDataBuilder WithMultiplier(double multiplier) { _multiplier = multiplier; return this; }

    protected override ExchangeRateData Create() => new(_id, _multiplier);
}
