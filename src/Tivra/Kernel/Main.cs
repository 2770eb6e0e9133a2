/*
 * Runs a game from start to end on top of a context. Start binds the context, greets a new user
 * and calls StartGame, which clears a running content, loads the data of the chosen one, sets it
 * up and begins its stage. StartGame can be called again with another id to switch, and OnDestroy
 * takes the context down. The services are looked up in the container at each use, so they are
 * there only between Init and Terminate.
 */
namespace Tivra;

/// <summary>Starts a content, and switches to another one. Every step may be replaced; their order stays.</summary>
public class Main(IContext context, EntitiesDatabase[] entitiesDatabases, EntitiesDatabase? globalEntitiesDatabase = null)
{
    protected EntitiesDatabase[] _entitiesDatabases = entitiesDatabases;
    protected EntitiesDatabase? _globalEntitiesDatabase = globalEntitiesDatabase;
    protected IContent? _content;
    protected IContext _context = context;
    protected string _contentId = "";
    protected string _defaultContentId = "";

    public string[] contentIds => [.. _entitiesDatabases.Select(database => database.contentData?.id ?? "")];

    /// <summary>
    /// Start reads this after Init and SetUser, so an override can consult the saved data.
    /// </summary>
    protected virtual string ContentToLoad => _defaultContentId;
    protected IContext context => _context;
    protected IDependencyContainer dependencyContainer => _context.dependencyContainer;
    protected IEventManager eventManager => dependencyContainer.Resolve<IEventManager>();
    protected ILoaderService loaderService => dependencyContainer.Resolve<ILoaderService>();
    protected IUserSavedData userSavedData => dependencyContainer.Resolve<IUserSavedData>();

    public virtual void Start()
    {
        Init();
        SetUser();
        StartGame(ContentToLoad);
    }

    public virtual void OnDestroy() => Terminate();

    protected virtual void Init()
    {
        _context.Bind();
        // The key is Main even for a derived class, because the type is inferred from this
        // declaration.
        dependencyContainer.Bind(this);
    }

    protected virtual void Terminate() => _context.UnBind();

    protected virtual void SetUser()
    {
        if (userSavedData.isNew)
        {
            // The event sets isNew to false before its handlers hear it.
            eventManager.Dispatch(eventManager.Get<NewUserPlayerEvent>());
        }
    }

    public virtual void StartGame(string contentId)
    {
        // Set before the old content is cleared: during the cleanup _contentId already names the
        // new one, while _content is still the old.
        _contentId = contentId;
        if (_content is not null)
        {
            CleanupUI();
            ClearContent();
        }
        LoadData();
        InitializeUI();
        SetupContent();
        LoadContent();
        LoadStage();
        // Must come after the stage has begun, because the offline tracker answers this event by
        // moving the clock to the present.
        eventManager.Dispatch(eventManager.Get<TivraInitializedEvent>());
    }

    public virtual void CleanupUI() { }

    protected virtual void InitializeUI() { }

    protected virtual void ClearContent()
    {
        // Goes first, so that an advance sent while the content is being cleared can't load
        // another stage.
        eventManager.Unsubscribe<AdvanceStagePlayerEvent>(OnAdvanceStage);
        eventManager.Dispatch(eventManager.Get<PreClearContentEvent>());
        eventManager.Dispatch(eventManager.Get<ClearContentPlayerEvent>());
        _content?.Cleanup(dependencyContainer.Resolve<IEntityCache>());
    }

    protected virtual void LoadData()
    {
        var registry = dependencyContainer.Resolve<IStaticDataManager>();
        _globalEntitiesDatabase?.Load(registry);
        // The first database with the id is loaded, after the global one. An unknown id passes
        // silently here and shows up in LoadContent, which throws when no such content can be
        // loaded.
        _entitiesDatabases.FirstOrDefault(database => database.contentData?.id == _contentId)?.Load(registry);
    }

    protected virtual void SetupContent()
    {
        var setContent = eventManager.Get<SetContentPlayerEvent>();
        setContent.Initialize(_contentId);
        eventManager.Dispatch(setContent);
    }

    protected virtual void LoadContent()
    {
        _content = loaderService.LoadEntity<IContent, IContentData>(_contentId)
            ?? throw new DataNotFoundException($"There is no content \"{_contentId}\" to start.");
        // Replaces the binding of the previous content, and is done before Initialize so that the
        // content can already be looked up there.
        dependencyContainer.Bind(_content);
        _content.Initialize();
        eventManager.Subscribe<AdvanceStagePlayerEvent>(OnAdvanceStage);
    }

    /// <summary>
    /// Serves both the first start and each later advance. It reads the current stage id from the
    /// content every time, so that id has to be up to date before the call.
    /// </summary>
    protected virtual void LoadStage()
    {
        var stageId = _content!.currentStageId ?? "";
        _content.BeginStage(loaderService.LoadEntity<IStage, IStageData>(stageId)
            ?? throw new DataNotFoundException($"The content \"{_contentId}\" has no stage \"{stageId}\" to begin."));
    }

    protected virtual void OnAdvanceStage(AdvanceStagePlayerEvent playerEvent) => LoadStage();

    protected virtual void OnAscensionComplete(AscensionCompletePlayerEvent playerEvent) { }
}
