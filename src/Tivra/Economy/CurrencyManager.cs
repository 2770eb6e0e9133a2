/*
 * Keeps the currencies of the current content by id, and reads and changes their amounts for
 * callers. Load subscribes to three events: setting content makes the loader load the currencies,
 * each added entity that is a currency is registered, and clearing content empties the look-up.
 * Amount calls go through GetCurrency, so an unknown id is logged and then counts as zero or is
 * ignored. Tag queries are answered by the tag service and not by the look-up.
 */
namespace Tivra;

public class CurrencyManager(IEventManager eventManager, ILoaderService loaderService, ITagService tagService) : ICurrencyManager
{
    /// <summary>
    /// The key is the id of the static data, not the instance id.
    /// </summary>
    protected readonly Dictionary<string, ICurrency> _currencyLookup = [];
    protected readonly IEventManager _eventManager = eventManager;
    protected readonly ILoaderService _loaderService = loaderService;
    protected readonly ITagService _tagService = tagService;

    /// <summary>
    /// The subscriptions stand before the callback runs, so content set from within the callback is
    /// already handled.
    /// </summary>
    public virtual void Load(Action<IService>? callback = null)
    {
        _eventManager.Subscribe<SetContentPlayerEvent>(OnSetContent);
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Subscribe<EntityAddedEvent>(OnEntityAdded);
        callback?.Invoke(this);
    }

    /// <summary>
    /// Undoes Load: the same three handlers are taken off, and the look-up fills again only after
    /// another Load.
    /// </summary>
    public virtual void Cleanup()
    {
        _currencyLookup.Clear();
        _eventManager.Unsubscribe<SetContentPlayerEvent>(OnSetContent);
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Unsubscribe<EntityAddedEvent>(OnEntityAdded);
    }

    /// <summary>The cache announces each currency that is made here: that is when it is registered.</summary>
    protected virtual void OnSetContent(SetContentPlayerEvent playerEvent) => _loaderService.LoadAllEntitiesOfType<ICurrency, ICurrencyData>();

    protected virtual void OnClearContent(ClearContentPlayerEvent playerEvent) => _currencyLookup.Clear();

    protected virtual void OnEntityAdded(EntityAddedEvent entityEvent)
    {
        if (entityEvent.entity is ICurrency currency)
        {
            RegisterCurrency(currency);
        }
    }

    protected virtual void SendCurrencyNotFoundException(string id) =>
        TivraLog.LogException(new CurrencyNotFoundException($"Currency id: {id} not found"));

    /// <summary>
    /// A later currency with the same id replaces the earlier one.
    /// </summary>
    protected virtual void RegisterCurrency(ICurrency currency) => _currencyLookup[currency.currencyData.id] = currency;

    protected virtual void RegisterCurrencies(ICurrency[] currencies) => Array.ForEach(currencies, RegisterCurrency);

    public virtual ICurrency? GetCurrency(string id)
    {
        // TryGetValue throws on a null key, so a null id is looked up as an empty one and ends as
        // not found.
        if (_currencyLookup.TryGetValue(id ?? "", out var currency))
        {
            return currency;
        }
        SendCurrencyNotFoundException(id ?? "");
        return null;
    }

    public virtual T? GetCurrency<T>(string id) where T : class, ICurrency
    {
        var currency = GetCurrency(id);
        // Null is let through here because GetCurrency has already logged the unknown id; only a
        // wrong type is logged now.
        if (currency is not (null or T))
        {
            TivraLog.LogException(new InvalidCastException(
                $"Cannot cast from source type: {currency.GetType().Name} to return type: {typeof(T).Name}"));
        }
        return currency as T;
    }

    /// <summary>
    /// The result is a new array, so the caller can register or clear currencies while going
    /// through it.
    /// </summary>
    public virtual ICurrency[] GetAllCurrencies() => [.. _currencyLookup.Values];

    public virtual ICurrency[] GetCurrenciesWithTag(string tagId) => _tagService.GetTaggedEntitiesWithTag<ICurrency>(tagId);

    public virtual ICurrency[]? GetCurrenciesWithAllTags(string[] tagIds) => _tagService.GetTaggedEntitiesWithAllTags<ICurrency>(tagIds);

    public virtual ICurrency[]? GetCurrenciesWithAnyTag(string[] tagIds) => _tagService.GetTaggedEntitiesWithAnyTags<ICurrency>(tagIds);

    public virtual ICurrency[] GetAllCurrenciesWithAvailability(bool availability) =>
        GetAllCurrencies<ICurrency>(currency => currency.available == availability);

    /// <summary>
    /// Entities of other types are dropped before the predicate runs, so it sees only T.
    /// </summary>
    public virtual T[] GetAllCurrencies<T>(Predicate<T> predicate) where T : class, ICurrency =>
        [.. _currencyLookup.Values.OfType<T>().Where(currency => predicate(currency))];

    public virtual T[] GetAllCurrencies<T>() where T : class, ICurrency => GetAllCurrencies<T>(_ => true);

    public virtual double GetCurrencyAmount(string id) => GetCurrency(id)?.Get() ?? 0;

    public virtual void AddCurrencyAmount(string id, double amount)
    {
        // The amount passes the validation hook before the look-up, so the hook also runs for ids
        // that are not found.
        var validated = ValidateAddCurrencyAmount(id, amount);
        GetCurrency(id)?.Add(validated);
    }

    /// <summary>
    /// Lets everything through; an override can cap or change the amount before it is added.
    /// </summary>
    public virtual double ValidateAddCurrencyAmount(string id, double amount) => amount;

    public virtual void RemoveCurrencyAmount(string id, double amount)
    {
        var validated = ValidateRemoveCurrencyAmount(id, amount);
        GetCurrency(id)?.Remove(validated);
    }

    public virtual double ValidateRemoveCurrencyAmount(string id, double amount) => amount;

    /// <summary>
    /// Goes straight to the currency, without a validation hook like those for adding and removing.
    /// </summary>
    public virtual void SetCurrencyAmount(string id, double amount) => GetCurrency(id)?.Set(amount);

    public virtual bool HasCurrencyAmount(string id, double amount)
    {
        if (amount < 0)
        {
            TivraLog.LogException(new ArgumentException(
                $"Negative value of {amount} passed to CurrencyManager.HasCurrencyAmount. Amount must be a positive value."));
            return false;
        }
        // The balance may equal the amount: 10 held covers 10. An unknown id gives false, even for
        // an amount of 0.
        return GetCurrency(id) is { } currency && amount <= currency.Get();
    }
}
