/*
 * Wraps one currency's saved and static data as a live entity. Add, Remove and Set all end in
 * Change, which writes to the saved data first, then dispatches a changed event and, when the
 * currency becomes obtained, an obtained event. The amount is kept in the saved data alone, so the
 * entity holds no second copy that could drift from it.
 */
namespace Tivra;

public class CurrencyParameters
{
    public string instanceId { get; set; } = "";
    public ICurrencyData currencyData { get; set; } = null!;
    public ICurrencySavedData currencySavedData { get; set; } = null!;
    public ITagData[] tagDatas { get; set; } = [];
    public IRarityData? rarityData { get; set; }
    public IEventManager eventManager { get; set; } = null!;
}

public class Currency(CurrencyParameters parameters) : EntityController(parameters.instanceId), ICurrency
{
    protected ICurrencyData _currencyData = parameters.currencyData;
    protected ICurrencySavedData _currencySavedData = parameters.currencySavedData;
    /// <summary>
    /// With a rarity a new array is built and the parameters' own array stays as it was; without
    /// one the same array is shared.
    /// </summary>
    protected ITagData[] _tagDatas = parameters.rarityData is { } rarity ? [.. parameters.tagDatas, rarity] : parameters.tagDatas;
    protected IRarityData? _rarityData = parameters.rarityData;
    protected IEventManager _eventManager = parameters.eventManager;

    public override string staticDataId => _currencyData.id;
    public virtual ICurrencyData currencyData => _currencyData;
    public virtual ICurrencySavedData currencySavedData => _currencySavedData;
    public virtual IUnlockableSavedData unlockableSavedData => _currencySavedData;
    /// <summary>The tags, and last the rarity.</summary>
    public virtual ITagData[] tagDatas => _tagDatas;
    public virtual IRarityData? rarityData => _rarityData;
    public virtual bool obtained => _currencySavedData.obtained;
    public virtual bool available => _currencySavedData.available;

    public virtual double Get() => _currencySavedData.amount;

    public virtual void Add(double amount) => Change(Get() + amount, amount);

    /// <summary>
    /// Turns the sign and goes through Add: with 5 held, Remove(8) asks for -3 and reports a
    /// difference of -8.
    /// </summary>
    public virtual void Remove(double amount) => Add(-amount);

    public virtual void Set(double amount) => Change(amount, amount - Get());

    private void Change(double newAmount, double difference)
    {
        // Both values must be read before the write, because SetAmount marks the currency as
        // obtained and replaces the amount.
        var wasObtained = obtained;
        var oldAmount = Get();
        _currencySavedData.SetAmount(newAmount);
        // The new value is read back, while the difference is the one asked for: adding 1 to 1e300
        // leaves the amount as it was but still reports 1.
        SendCurrencyChangedEvent(oldAmount, Get(), difference);
        CheckObtainedEvent(wasObtained);
    }

    public virtual double GetExchangeValue()
    {
        var value = _currencyData.customExchangeValue;
        // A custom value of zero or less counts as not set and gives way to the rarity's default.
        if (value <= 0 && _rarityData is not null)
        {
            value = _rarityData.defaultExchangeValue;
        }
        if (value <= 0)
        {
            // This only logs: the value still goes back to the caller.
            TivraLog.LogException(new CurrencyException(this, $"Exchange value must greater than 0, currently {value}"));
        }
        return value;
    }

    protected virtual void SendCurrencyChangedEvent(double oldValue, double newValue, double difference)
    {
        var changed = _eventManager.Get<CurrencyChangedEvent>();
        changed.entity = this;
        changed.oldValue = oldValue;
        changed.newValue = newValue;
        changed.difference = difference;
        _eventManager.Dispatch(changed, this);
    }

    /// <summary>
    /// Dispatches on the step from not obtained to obtained, so further changes to an obtained
    /// currency send nothing here.
    /// </summary>
    protected virtual void CheckObtainedEvent(bool wasObtained)
    {
        if (!wasObtained && obtained)
        {
            var obtainedEvent = _eventManager.Get<CurrencyObtainedEvent>();
            obtainedEvent.entity = this;
            _eventManager.Dispatch(obtainedEvent, this);
        }
    }
}
