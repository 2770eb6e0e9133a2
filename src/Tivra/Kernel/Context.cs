/*
 * Wires the framework's services together in four steps and undoes them in four. Bind creates the
 * services, puts them in the container, loads them and binds events; UnBind starts with the events
 * and ends by dropping the references. The protected fields are the shared state: CreateServices
 * passes them to constructors, the container hands them out by type, and loadedServices reads them
 * for loading and cleanup. A service added here needs its place in creation, binding, unbinding
 * and destruction, and in loadedServices if it has to load.
 */
namespace Tivra;

/// <summary>
/// Builds the framework and takes it down again. A derived root may create services of its own before it calls
/// the base: what is there already is kept.
/// </summary>
public partial class Context(IEngineEventListener engineEventListener, string dataFolder, string saveFolder = "") : IContext
{
    public const string SAVE_FOLDER_NAME = "_gamesave";

    protected readonly string _dataFolder = dataFolder;
    protected readonly string _saveFolder = saveFolder;
    protected IDependencyContainer? _container;
    /// <summary>
    /// Null until CreateServices and again after DestroyServices, in spite of the non-nullable
    /// type. The null is what lets ??= tell an empty field from a service that a derived root has
    /// supplied.
    /// </summary>
    protected IEventPools _eventPools = null!;
    protected ISerializer _serializer = null!;
    protected IEntityCache _entityCache = null!;
    protected IModifierCache _modifierCache = null!;
    protected IEngineEventListener _engineEventListener = engineEventListener;
    protected IPriorityLogger _logger = null!;
    protected IUserSavedData _userSavedData = null!;
    protected IProjectionCalculator _projectionCalculator = null!;
    protected IEventManager _eventManager = null!;
    protected IStaticDataManager _staticDataManager = null!;
    protected ISavedDataManager _savedDataManager = null!;
    protected ITimerService _timerService = null!;
    protected IModifierManager _modifierManager = null!;
    protected ICurrencyManager _currencyManager = null!;
    protected IEconomy _economy = null!;
    protected IRewardManager _rewardManager = null!;
    protected IEventContentService _eventContentService = null!;
    protected ILoaderService _loaderService = null!;
    protected ITagService _tagService = null!;
    protected ITradeService _tradeService = null!;
    protected IProjectionService _projectionService = null!;
    protected OfflineActivityTracker _offlineActivityTracker = null!;

    /// <summary>
    /// With the data folder "data" and the save folder "slot1" this gives data/_gamesave/slot1.
    /// Path.Combine drops what stands before a rooted part, so an absolute save folder replaces the
    /// whole path. The serializer receives the value in CreateServices, so an override has to be
    /// ready by then.
    /// </summary>
    public virtual string saveFolder => Path.Combine(_dataFolder, SAVE_FOLDER_NAME, _saveFolder);

    /// <summary>
    /// Created on first use, so constructors can receive it before anything is bound.
    /// DestroyServices leaves it in place, and a second Bind fills the same container again.
    /// </summary>
    public virtual IDependencyContainer dependencyContainer => _container ??= new DependencyContainer();

    public virtual void Bind()
    {
        CreateServices();
        BindServices();
        LoadServices();
        BindEvents();
    }

    /// <summary>
    /// Cleanup runs while fields and bindings are still there: loadedServices reads the fields, and
    /// destroying first would make it call Cleanup on null.
    /// </summary>
    public virtual void UnBind()
    {
        UnbindEvents();
        CleanupServices();
        UnbindServices();
        DestroyServices();
    }

    /// <summary>The container is still empty here: services look each other up when they load.</summary>
    protected virtual void CreateServices()
    {
        // The order follows the constructor arguments: a service comes after those it receives
        // directly, such as the event manager after its pools. Moving one up would hand over a
        // null that the compiler doesn't report, because the fields are declared non-nullable.
        _serializer ??= new JsonSerializer(saveFolder);
        _eventPools ??= new EventPools();
        _eventManager ??= new EventManager(_eventPools);
        _timerService ??= new TimerService(_engineEventListener);
        // Reads the save at once, so the serializer and the timer service have to exist by this
        // line.
        _userSavedData ??= CreateUserSavedData("user_saved_data");
        _savedDataManager ??= new SavedDataManager(dependencyContainer);
        _staticDataManager ??= new StaticDataManager(_eventManager);
        _entityCache ??= new EntityCache(_eventManager);
        _loaderService ??= new LoaderService(dependencyContainer);
        _modifierCache ??= new ModifierCache(_staticDataManager);
        _modifierManager ??= new ModifierManager(dependencyContainer);
        _tagService ??= new TagService(_entityCache, _staticDataManager);
        _currencyManager ??= new UpgradeableCurrencyManager(_eventManager, _loaderService, _tagService);
        _rewardManager ??= new RewardManager(_eventManager, _loaderService);
        _economy ??= new Economy(_currencyManager, _modifierManager);
        // The tracker is built on the concrete TimerService, so a timer service supplied by a
        // derived root has to derive from that class.
        _offlineActivityTracker ??= new OfflineActivityTracker(_eventManager, (_timerService as TimerService)!, _engineEventListener);
        _tradeService ??= new TradeService(_eventManager, _tagService);
        _projectionCalculator ??= new ProjectionCalculator();
        _projectionService ??= new ProjectionService(_economy, _entityCache, _projectionCalculator, _timerService);
        _eventContentService ??= new EventContentService(
            _eventManager, _entityCache, _loaderService, _projectionService, _timerService, _engineEventListener);
        _logger ??= new ExceptionLogger();
    }

    protected IUserSavedData CreateUserSavedData(string savedId)
    {
        var user = new UserSavedData(savedId, _serializer, _timerService);
        user.Load();
        return user;
    }

    protected virtual void BindServices()
    {
        // Bind takes its key from the declared type of the field, not from the object: the logger
        // is found as IPriorityLogger, not as ExceptionLogger. Changing a field's type changes the
        // key, and UnbindServices must follow.
        dependencyContainer.Bind(_engineEventListener);
        dependencyContainer.Bind(_eventPools);
        dependencyContainer.Bind(_entityCache);
        dependencyContainer.Bind(_modifierCache);
        dependencyContainer.Bind(_logger);
        dependencyContainer.Bind(_serializer);
        dependencyContainer.Bind(_userSavedData);
        dependencyContainer.Bind(_projectionCalculator);
        dependencyContainer.Bind(_eventManager);
        dependencyContainer.Bind(_staticDataManager);
        dependencyContainer.Bind(_loaderService);
        dependencyContainer.Bind(_timerService);
        dependencyContainer.Bind(_savedDataManager);
        dependencyContainer.Bind(_modifierManager);
        dependencyContainer.Bind(_currencyManager);
        dependencyContainer.Bind(_rewardManager);
        dependencyContainer.Bind(_eventContentService);
        dependencyContainer.Bind(_economy);
        dependencyContainer.Bind(_tagService);
        dependencyContainer.Bind(_tradeService);
        dependencyContainer.Bind(_projectionService);
        dependencyContainer.Bind(_offlineActivityTracker);
    }

    /// <summary>
    /// The order counts: in it the services hear the same event. Records are written before definitions and entities go.
    /// </summary>
    private IService[] loadedServices =>
    [
        _savedDataManager, _timerService, _eventManager, _staticDataManager, _modifierManager, _currencyManager, _economy,
        _rewardManager, _eventContentService, _loaderService, _tradeService, _tagService, _projectionService, _offlineActivityTracker,
    ];

    protected virtual void LoadServices()
    {
        // The list is built at this read, so it holds what is in the fields now, including
        // services from a derived root.
        foreach (var service in loadedServices)
        {
            service.Load();
        }
        // Comes last, so a service that throws while loading leaves this logger unregistered.
        TivraLog.RegisterLogger(_logger);
    }

    protected virtual void CleanupServices()
    {
        // Runs forward, as loading does. The event manager is third and clears its global
        // handlers, so a later service that unsubscribes from them finds no list, and the call
        // returns quietly.
        foreach (var service in loadedServices)
        {
            service.Cleanup();
        }
        TivraLog.Cleanup();
    }

    protected virtual void UnbindServices()
    {
        // Each type has to match the declared type of the field in BindServices. Removing an
        // unknown key does nothing, so a mismatch would silently leave the old service in the
        // container.
        dependencyContainer.UnBind<IEngineEventListener>();
        dependencyContainer.UnBind<IEventPools>();
        dependencyContainer.UnBind<IEntityCache>();
        dependencyContainer.UnBind<IModifierCache>();
        dependencyContainer.UnBind<IPriorityLogger>();
        dependencyContainer.UnBind<ISerializer>();
        dependencyContainer.UnBind<IUserSavedData>();
        dependencyContainer.UnBind<IProjectionCalculator>();
        dependencyContainer.UnBind<IEventManager>();
        dependencyContainer.UnBind<IStaticDataManager>();
        dependencyContainer.UnBind<ILoaderService>();
        dependencyContainer.UnBind<ITimerService>();
        dependencyContainer.UnBind<ISavedDataManager>();
        dependencyContainer.UnBind<IModifierManager>();
        dependencyContainer.UnBind<ICurrencyManager>();
        dependencyContainer.UnBind<IRewardManager>();
        dependencyContainer.UnBind<IEventContentService>();
        dependencyContainer.UnBind<IEconomy>();
        dependencyContainer.UnBind<ITagService>();
        dependencyContainer.UnBind<ITradeService>();
        dependencyContainer.UnBind<IProjectionService>();
        dependencyContainer.UnBind<OfflineActivityTracker>();
    }

    /// <summary>The frame bridge belongs to whoever runs the frames, and stays.</summary>
    protected virtual void DestroyServices()
    {
        // Empties the fields so that ??= builds new services at the next Bind; otherwise the
        // cleaned-up ones would be kept and loaded again.
        _eventPools = null!;
        _serializer = null!;
        _entityCache = null!;
        _modifierCache = null!;
        _logger = null!;
        _userSavedData = null!;
        _projectionCalculator = null!;
        _eventManager = null!;
        _staticDataManager = null!;
        _savedDataManager = null!;
        _timerService = null!;
        _modifierManager = null!;
        _currencyManager = null!;
        _economy = null!;
        _rewardManager = null!;
        _eventContentService = null!;
        _loaderService = null!;
        _tagService = null!;
        _tradeService = null!;
        _projectionService = null!;
        _offlineActivityTracker = null!;
    }
}
