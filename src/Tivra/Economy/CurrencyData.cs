/*
 * Describes a currency and builds its run-time parts. CreateSavedData makes a record that starts
 * with the default availability, while Create has Fill gather the dependencies from the container
 * and hands them to a new Currency. Fill is generic, so a subclass can pass its own parameter type
 * and keep the common wiring.
 */
namespace Tivra;

public class CurrencyData(string id, string? rarityId, bool isContentSpecific = true, bool defaultAvailable = false, double exchangeValue = 0, string[]? tagIds = null)
    : StaticData(id), ICurrencyData
{
    [Names<IRarityData>] protected string _rarityId = rarityId ?? "";
    [Names<ITagData>, Optional] protected string[] _tagIds = tagIds ?? [];
    protected bool _isContentSpecific = isContentSpecific;
    /// <summary>
    /// Left at zero, the default, it makes Currency.GetExchangeValue turn to the rarity.
    /// </summary>
    protected double _customExchangeValue = exchangeValue;
    protected bool _defaultAvailable = defaultAvailable;

    public virtual string rarityId => _rarityId;
    public virtual string[] tagIds => _tagIds;
    public override bool isContentSpecific => _isContentSpecific;
    public virtual double customExchangeValue => _customExchangeValue;
    public virtual bool defaultAvailable => _defaultAvailable;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new CurrencySavedData(savedId, container, defaultAvailable);

    /// <summary>
    /// The cast yields null when Currency is not a T, but the currency has been built by then.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class =>
        new Currency(Fill(new CurrencyParameters(), container)) as T;

    protected TParameters Fill<TParameters>(TParameters parameters, IDependencyContainer container) where TParameters : CurrencyParameters
    {
        var definitions = container.Resolve<IStaticDataManager>();
        // The static id serves both as instance id and as the key of the saved data below.
        parameters.instanceId = id;
        parameters.currencyData = this;
        parameters.currencySavedData = container.Resolve<ISavedDataManager>().GetSavedData<ICurrencySavedData, ICurrencyData>(id, this)!;
        parameters.tagDatas = definitions.GetDataForIds<ITagData>(tagIds);
        parameters.rarityData = definitions.GetData<IRarityData>(rarityId);
        parameters.eventManager = container.Resolve<IEventManager>();
        return parameters;
    }
}
