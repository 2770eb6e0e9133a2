using Tivra.Fixtures;

namespace Tivra.Tests.Progression;

/// <summary>A small running content in memory: three free businesses, coins and gems, two cards and a reward.</summary>
internal class Town
{
    public const string CONTENT = "town";

    private readonly DummyContext _context;
    private IContent? _content;

    public Town(ISerializer? saves = null)
    {
        _context = new DummyContext(saves);
        log = new RecordingLogger();
        TivraLog.RegisterLogger(log);

        Define(new TagData("metal"), new TagData("card"));
        Define(new RarityData("common", 4));
        Define(new CurrencyData("coins", "common", tagIds: ["metal"]), new CurrencyData("gems", "common"));
        Define(Card("smith"), Card("miller"));
        Define(new CurrencyRewardData("ten_gems", "gems", 10, 10), new CurrencyRewardData("one_gem", "gems", 1, 1));
        foreach (var business in (string[])["forge", "mill", "farm"])
        {
            Define(new GeneratorUnitTargetData($"{business}_10", 10, ""), new GeneratorUnitTargetData($"{business}_25", 25, ""));
            Define(new GeneratorUnitTargetSequenceData($"{business}_targets", [$"{business}_10", $"{business}_25"]));
            Define<GeneratorData>(A.GeneratorData().WithId($"{business}_type"));
            var balance = A.GeneratorBalanceData()
                .WithCostToBuy("gems", 0).WithCostToAutomate("gems", 0).WithGeneratorUnitCost("gems", 0)
                .WithRampingCoefficient(1).WithPayout("coins", 10).WithDurationInSeconds(1)
                .WithStaticDataManager(definitions).Build();
            Define(new GeneratorEntityData(business, true, $"{business}_type", balance.id, $"{business}_targets"));
        }
    }

    public RecordingLogger log { get; }
    public IContent content => _content!;
    public IStage stage => content.currentStage!;
    public TestTimerService clock => Service<TestTimerService>();
    public ICurrencyManager currencies => Service<ICurrencyManager>();
    public IEventManager events => Service<IEventManager>();
    private IStaticDataManager definitions => Service<IStaticDataManager>();

    public IDependencyContainer container => _context.dependencyContainer;

    public T Service<T>() => _context.Resolve<T>();

    public Town Define<T>(params T[] data) where T : class, IStaticData
    {
        definitions.AddDataCollection(data);
        return this;
    }

    public Town Start(string contentId = CONTENT)
    {
        var set = events.Get<SetContentPlayerEvent>();
        set.Initialize(contentId);
        events.Dispatch(set);
        _content = Service<ILoaderService>().LoadEntity<IContent, IContentData>(contentId)!;
        _content.Initialize();
        BeginStage();
        events.Dispatch(events.Get<TivraInitializedEvent>());
        return this;
    }

    public void BeginStage() =>
        content.BeginStage(Service<ILoaderService>().LoadEntity<IStage, IStageData>(content.currentStageId!)!);

    /// <summary>Starts the usual content with one stage and no goals.</summary>
    public Town StartPlain() => Define(new ContentData(CONTENT, ["first"], [], []))
        .Define<StageData>(A.StageData().WithId("first").WithGeneratorEntityIds("forge", "mill", "farm"))
        .Start();

    public IGeneratorEntity Business(string id) => stage.GetGenerator(id)!;

    public IUpgradeableCurrency CardOf(string id) => currencies.GetCurrency<IUpgradeableCurrency>(id)!;

    public void Earn(string currencyId, double amount) => currencies.AddCurrencyAmount(currencyId, amount);

    public void Units(string business, int units)
    {
        Business(business).Buy();
        if (units > 1)
        {
            Business(business).IncrementGeneratorUnit(units - 1);
        }
    }

    public void Send<T>(Action<T> initialize, object? sender = null) where T : class, IEvent
    {
        var gameEvent = events.Get<T>();
        initialize(gameEvent);
        events.Dispatch(gameEvent, sender);
    }

    /// <summary>Counts how often an event is heard from now on.</summary>
    public Func<int> Count<T>() where T : class, IEvent
    {
        var count = 0;
        events.Subscribe<T>(_ => count++);
        return () => count;
    }

    private static UpgradeableCurrencyData Card(string id) => An.UpgradeableCurrencyData()
        .WithId(id).WithRarityId("common").WithTagIds("card")
        .WithUpgradeLevelDatas(Level(), Level(), Level()).Build();

    private static UpgradeLevelData Level() => new([new UpgradeRequirement("gems", 1)]);
}
