/*
 * Defines a producer by the ids of its data and balance, and gathers what a live one needs. A
 * subclass's Create looks up the definitions and the saved data and passes them to Fill with a
 * fresh parameters object. The entity's constructor then takes its fields from that object, so
 * Fill has to run before the entity is built.
 */
namespace Tivra;

/// <summary>Ties a producer's data to its numbers and makes the live producer.</summary>
public abstract class BaseCollectorEntityData(string id, bool isContentSpecific) : StaticData(id), IBaseCollectorEntityData
{
    protected bool _isContentSpecific = isContentSpecific;

    protected BaseCollectorEntityData() : this(NewId(), true) { }

    public override bool isContentSpecific => _isContentSpecific;
    public abstract string baseCollectorDataId { get; }
    public abstract string balanceDataId { get; }

    /// <summary>
    /// The result may be null, as in CollectorEntityData when a definition is missing or the entity
    /// is not a T, so callers have to check it.
    /// </summary>
    public abstract T? Create<T>(IDependencyContainer container) where T : class;
    public abstract ISavedData CreateSavedData(string savedId, IDependencyContainer container);

    /// <summary>Fills in what every kind of producer needs besides its data and its balance.</summary>
    protected TParameters Fill<TParameters>(
        TParameters parameters, IBaseCollectorData data, IBaseCollectorBalanceData balance,
        IBaseCollectorEntitySavedData savedData, IDependencyContainer container)
        where TParameters : BaseCollectorEntityParameters
    {
        parameters.instanceId = id;
        parameters.baseCollectorEntityData = this;
        parameters.baseCollectorData = data;
        parameters.baseCollectorBalanceData = balance;
        parameters.baseCollectorEntitySavedData = savedData;
        // Characters are loaded when the producer is made, from the ids in its data. The data must
        // not be null here, which the caller checks beforehand.
        parameters.characters = container.Resolve<ILoaderService>()
            .LoadAllEntities<ICharacter, ICharacterData>(data.associatedCharacterIds);
        parameters.currencyManager = container.Resolve<ICurrencyManager>();
        parameters.economy = container.Resolve<IEconomy>();
        parameters.eventManager = container.Resolve<IEventManager>();
        parameters.timerService = container.Resolve<ITimerService>();
        return parameters;
    }
}

/// <summary>
/// Carries the constructor arguments of an entity. The null! defaults only quiet the compiler: a
/// property that is not set is null at run time, and Fill sets all of those declared here.
/// </summary>
public class BaseCollectorEntityParameters
{
    public string instanceId { get; set; } = "";
    public IBaseCollectorEntityData baseCollectorEntityData { get; set; } = null!;
    public IBaseCollectorEntitySavedData baseCollectorEntitySavedData { get; set; } = null!;
    public IBaseCollectorBalanceData baseCollectorBalanceData { get; set; } = null!;
    public IBaseCollectorData baseCollectorData { get; set; } = null!;
    public ICharacter[] characters { get; set; } = [];
    public ICurrencyManager currencyManager { get; set; } = null!;
    public IEconomy economy { get; set; } = null!;
    public IEventManager eventManager { get; set; } = null!;
    public ITimerService timerService { get; set; } = null!;
}
