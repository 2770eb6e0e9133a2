/*
 * Holds one offer, an input and an output amount, and turns it into an exchange on demand.
 * CalculateCurrencyAmounts has to succeed first: it filters currencies by tag and by the player's
 * holdings, picks a pair and prices it with the exchange rate. MakeTrade tests the stored offer
 * again and dispatches a MakeExchangePlayerEvent, which moves the currency when applied. Tags are
 * fixed at construction, while each successful calculation replaces the offer.
 */
namespace Tivra;

/// <summary>Offers an amount of one currency for another. Which two, a seed decides among those the player can use.</summary>
public class Trade : EntityController, ITrade
{
    protected readonly ITradeData _tradeData;
    protected readonly ITagService _tagService;
    protected readonly ICurrencyManager _currencyManager;
    protected readonly IEventManager _eventManager;
    /// <summary>
    /// Without a rate, no calculation can succeed, because the missing rate counts as 0.
    /// </summary>
    protected readonly IExchangeRate? _exchangeRate;
    protected readonly ITagData[] _inputCurrencyTagDatas;
    protected readonly ITagData[] _outputCurrencyTagDatas;
    /// <summary>
    /// Keeps its default until a calculation succeeds. IsValid rejects that default because it
    /// names no currency.
    /// </summary>
    protected CurrencyAmount _inputCurrencyAmount;
    protected CurrencyAmount _outputCurrencyAmount;

    public Trade(TradeParameters parameters) : base(parameters.instanceId)
    {
        _tradeData = parameters.tradeData;
        _tagService = parameters.tagService;
        _currencyManager = parameters.currencyManager;
        _eventManager = parameters.eventManager;
        _exchangeRate = parameters.exchangeRate;
        _inputCurrencyTagDatas = parameters.inputTagDatas;
        _outputCurrencyTagDatas = parameters.outputTagDatas;
        // An empty set is logged but does not stop construction. TagService matches nothing to an
        // empty set, so calculations for such a trade answer false.
        CheckTags(_inputCurrencyTagDatas, "input");
        CheckTags(_outputCurrencyTagDatas, "output");
    }

    public override string staticDataId => _tradeData.id;
    public virtual ITradeData tradeData => _tradeData;
    public virtual ITagData[] inputCurrencyTagDatas => _inputCurrencyTagDatas;
    public virtual ITagData[] outputCurrencyTagDatas => _outputCurrencyTagDatas;
    public virtual CurrencyAmount inputCurrencyAmount => _inputCurrencyAmount;
    public virtual CurrencyAmount outputCurrencyAmount => _outputCurrencyAmount;

    /// <summary>Draws the two currencies afresh. When it answers false, the earlier offer stands.</summary>
    public virtual bool CalculateCurrencyAmounts(int randomSeed)
    {
        var inputs = GetValidInputCurrencies();
        if (inputs.Length == 0)
        {
            return false;
        }
        var outputs = GetValidOutputCurrencies();
        if (outputs.Length == 0)
        {
            return false;
        }
        // Builds each allowed pair up front, so one draw is enough and a currency is never swapped
        // for itself. Inputs gold and gem with outputs gem and ore give three pairs: gold-gem,
        // gold-ore and gem-ore.
        var pairs = (from input in inputs
                     from output in outputs
                     where input.instanceId != output.instanceId
                     select (input, output)).ToArray();
        if (pairs.Length == 0)
        {
            TivraLog.Log($"No valid combination of input and output Currencies found for Trade Id <b>{instanceId}</b>.");
            return false;
        }
        // Next excludes its upper bound, so the index stays in range. The same seed repeats a pair
        // only while the list has the same pairs in the same order.
        var (given, taken) = pairs[new Random(randomSeed).Next(pairs.Length)];
        var rate = _exchangeRate?.GetRate(given, taken) ?? 0;
        // Written as a negation so that NaN is refused too; a test for rate <= 0 would let it
        // through. Infinity is caught by the second part.
        if (!(rate > 0) || !double.IsFinite(rate))
        {
            return false;
        }
        // Both amounts are set only after the last way out, so a failed draw cannot leave half an
        // offer.
        _inputCurrencyAmount = new CurrencyAmount(given.instanceId, _tradeData.inputAmount);
        // Rounds up to a whole amount: an input of 10 at rate 0.25 gives 2.5, so 3 is offered. A
        // positive input therefore yields at least 1.
        _outputCurrencyAmount = new CurrencyAmount(taken.instanceId, Math.Ceiling(_tradeData.inputAmount * rate));
        return true;
    }

    /// <summary>
    /// Tests against the present state, so an offer that was valid when drawn can fail later, for
    /// instance once the input has been spent. For the output only the currency matters, not the
    /// amount.
    /// </summary>
    public virtual bool IsValid() => IsInputValid(_inputCurrencyAmount) && IsOutputValid(_outputCurrencyAmount.currencyId);

    public virtual void MakeTrade()
    {
        if (!IsValid())
        {
            TivraLog.LogWarning($"Invalid attempt to call MakeTrade() on Trade id {instanceId}");
            return;
        }
        // Changes no balance here; the event does that when it is applied.
        var exchange = _eventManager.Get<MakeExchangePlayerEvent>();
        exchange.Initialize(this);
        _eventManager.Dispatch(exchange, this);
    }

    /// <summary>
    /// Each candidate must cover the full input amount of the trade, so the drawn one is affordable
    /// at that moment.
    /// </summary>
    protected virtual ICurrency[] GetValidInputCurrencies() => GetValidCurrencies(
        _inputCurrencyTagDatas, currency => IsInputValid(new CurrencyAmount(currency.instanceId, _tradeData.inputAmount)), "input");

    protected virtual ICurrency[] GetValidOutputCurrencies() => GetValidCurrencies(
        _outputCurrencyTagDatas, currency => IsOutputValid(currency.instanceId), "output");

    /// <summary>
    /// An amount of zero passes, while a negative one or NaN fails. The cheap tests come before the
    /// manager is asked.
    /// </summary>
    protected virtual bool IsInputValid(CurrencyAmount amount) =>
        !string.IsNullOrEmpty(amount.currencyId)
        && amount.currencyAmount >= 0
        && IsCurrencyAvailableAndObtained(amount.currencyId)
        && _currencyManager.HasCurrencyAmount(amount.currencyId, amount.currencyAmount);

    protected virtual bool IsOutputValid(string currencyId) => IsCurrencyAvailableAndObtained(currencyId);

    /// <summary>
    /// The pattern also fails for null, so an unknown currency counts as unusable.
    /// </summary>
    protected virtual bool IsCurrencyAvailableAndObtained(string currencyId) =>
        !string.IsNullOrEmpty(currencyId)
        && _currencyManager.GetCurrency(currencyId) is { obtained: true, available: true };

    private ICurrency[] GetValidCurrencies(ITagData[] tagDatas, Func<ICurrency, bool> isValid, string side)
    {
        // Passing true requires a currency to carry all of the side's tags, not just one.
        ICurrency[] valid = [.. _tagService.GetTaggedEntitiesWithTags<ICurrency>(tagDatas, true).Where(isValid)];
        if (valid.Length == 0)
        {
            TivraLog.Log($"No currently valid {side} Currencies found for Trade Id <b>{instanceId}</b>.");
        }
        return valid;
    }

    private void CheckTags(ITagData[] tagDatas, string side)
    {
        if (tagDatas.Length == 0)
        {
            TivraLog.LogException(new TradeException(
                this, $"Invalid set of {side} currency tags specified for Trade Id<b>{instanceId}</b>"));
        }
    }
}

public class TradeException : Exception
{
    /// <summary>
    /// Null when only a message was given.
    /// </summary>
    public readonly ITrade? trade;

    public TradeException(string message, Exception? innerException = null) : base(message, innerException) { }

    public TradeException(ITrade trade, string message) : base(message) => this.trade = trade;
}

public class TradeNotFoundException(string message) : TradeException(message);
