/*
 * Sets up a load scenario: it registers generated static data, loads the entities from it, begins
 * a stage, buys and automates its generators, and subscribes listeners to their collections. The
 * counts and speeds are read by Start, so set them before calling it.
 */
namespace Tivra.Fixtures;

/// <summary>Many free, automated generators and many listeners to every collection: the framework under load.</summary>
public class AutoCollectStressTest
{
    private IGeneratorEntity[] _generatorsEntity = [];

    public int numberOfGenerators { get; set; } = 100;
    public int numberOfListeners { get; set; } = 100;

    /// <summary>The length of a cycle in seconds, give or take <see cref="speedRange"/>.</summary>
    public long speed { get; set; } = 1000;
    public long speedRange { get; set; } = 500;

    /// <summary>The root must be bound.</summary>
    public void Start(IContext context)
    {
        // The registry, loader and event manager all come from this one container, so the loader
        // can find the data registered below.
        var container = context.dependencyContainer;
        var registry = container.Resolve<IStaticDataManager>();
        CurrencyData currency = A.CurrencyData().WithStaticDataManager(registry);
        var random = new Random(DateTime.UtcNow.Millisecond);
        // Generators are registered first because the stage refers to them by id, as the content
        // then does to the stage.
        string[] generatorIds = [.. Enumerable.Range(0, numberOfGenerators).Select(_ => CreateGenerator(registry, currency.id, Duration(random)))];
        StageData stageData = A.StageData().WithGeneratorEntityIds(generatorIds).WithStaticDataManager(registry);
        ContentData contentData = A.ContentData().WithStageIds(stageData.id).WithStaticDataManager(registry);

        var loader = container.Resolve<ILoaderService>();
        loader.LoadEntity<ICurrency, ICurrencyData>(currency.id);
        var content = loader.LoadEntity<IContent, IContentData>(contentData.id)!;
        var stage = loader.LoadEntity<IStage, IStageData>(stageData.id)!;
        content.BeginStage(stage);
        _generatorsEntity = [.. stage.generatorEntities.OfType<IGeneratorEntity>()];
        foreach (var generator in _generatorsEntity)
        {
            // Buying and automating have a cost of zero, so no currency has to be granted first.
            generator.Buy();
            generator.Automate();
        }

        var eventManager = container.Resolve<IEventManager>();
        for (var i = 0; i < numberOfListeners; i++)
        {
            eventManager.Subscribe<CollectFromGeneratorPlayerEvent>(OnCollect);
        }
    }

    /// <summary>
    /// With the defaults this gives 1500 - 2 * (0 to 499), so 502 to 1500 seconds. A zero range is
    /// handled apart because the remainder would divide by zero, and Max keeps the result at one
    /// second or more when the range exceeds the speed.
    /// </summary>
    private long Duration(Random random) =>
        Math.Max(1, speedRange == 0 ? speed : speed + speedRange - 2 * (random.Next() % speedRange));

    private static string CreateGenerator(IStaticDataManager registry, string currencyId, long seconds)
    {
        GeneratorBalanceData balance = A.GeneratorBalanceData()
            .WithDummyRandomValues(currencyId)
            .WithDurationInSeconds(seconds)
            .WithCostToAutomate(currencyId, 0)
            .WithCostToBuy(currencyId, 0)
            .WithStaticDataManager(registry);
        return A.GeneratorEntityData().WithGeneratorBalanceData(balance).WithStaticDataManager(registry).Build().id;
    }

    /// <summary>
    /// Empty, so the handler itself adds next to no work to the delivery.
    /// </summary>
    private void OnCollect(CollectFromGeneratorPlayerEvent gameEvent) { }
}
