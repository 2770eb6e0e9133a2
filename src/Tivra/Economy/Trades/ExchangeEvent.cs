/*
 * Describes a swap of currency as an event that also performs it. The sender gets an instance,
 * fills it through one of the Initialize overloads and dispatches it; Apply then moves the
 * currency through the currency manager. Instances are pooled, so whatever Initialize sets has to
 * be cleared on return.
 */
namespace Tivra;

public abstract class ExchangeEvent(params Type[] typesToDispatchAs) : GoalEvent(typesToDispatchAs)
{
    public abstract CurrencyAmount inputAmount { get; }
    public abstract CurrencyAmount outputAmount { get; }
}

/// <summary>Swaps two amounts. Whether the player can afford it, the sender has tested.</summary>
public class MakeExchangePlayerEvent(ICurrencyManager currencyManager)
    : ExchangeEvent(typeof(MakeExchangePlayerEvent)), IPlayerStateEvent
{
    protected ICurrencyManager _currencyManager = currencyManager;
    protected CurrencyAmount _inputAmount;
    protected CurrencyAmount _outputAmount;
    protected ITrade? _trade;

    public override CurrencyAmount inputAmount => _inputAmount;
    public override CurrencyAmount outputAmount => _outputAmount;
    /// <summary>None for an exchange that belongs to no trade.</summary>
    public virtual ITrade? trade => _trade;

    /// <summary>
    /// Leaves the trade alone, which is why a plain exchange depends on it having been cleared.
    /// </summary>
    public virtual void Initialize(CurrencyAmount input, CurrencyAmount output)
    {
        _inputAmount = input;
        _outputAmount = output;
    }

    public virtual void Initialize(ITrade trade)
    {
        _trade = trade;
        Initialize(trade.inputCurrencyAmount, trade.outputCurrencyAmount);
    }

    /// <summary>
    /// Works on the amounts stored by Initialize, so that call has to come first.
    /// </summary>
    public virtual void Apply()
    {
        _currencyManager.RemoveCurrencyAmount(_inputAmount.currencyId, _inputAmount.currencyAmount);
        _currencyManager.AddCurrencyAmount(_outputAmount.currencyId, _outputAmount.currencyAmount);
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _inputAmount = default;
        _outputAmount = default;
        // Without this, a reused event set up with two bare amounts would still point to the
        // previous trade.
        _trade = null;
    }
}
