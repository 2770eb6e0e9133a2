/*
 * Checks the entity cache together with the loader that fills it. The constructor defines two
 * currencies and then subscribes to the added and removed events, so that _notices shows which
 * cache changes are announced and in what order. Each test compares what the cache returns with
 * that list.
 */
namespace Tivra.Tests;

public class EntityCacheTests
{
    private readonly DummyContext _root = new();
    private readonly IEntityCache _cache;
    private readonly ILoaderService _loader;
    /// <summary>
    /// "+gold" stands for an added entity and "-gold" for a removed one.
    /// </summary>
    private readonly List<string> _notices = [];

    public EntityCacheTests()
    {
        _cache = _root.Resolve<IEntityCache>();
        _loader = _root.Resolve<ILoaderService>();
        TivraLog.RegisterLogger(new RecordingLogger());
        _root.Resolve<IUserSavedData>().contentId = "main_game";
        _root.Resolve<IStaticDataManager>().AddDataCollection<ICurrencyData>([new CurrencyData("gold", ""), new CurrencyData("wood", "")]);
        _root.Resolve<IEventManager>().Subscribe<EntityAddedEvent>(e => _notices.Add($"+{e.entity.instanceId}"));
        _root.Resolve<IEventManager>().Subscribe<EntityRemovedEvent>(e => _notices.Add($"-{e.entity.instanceId}"));
    }

    [Fact]
    public void ADefinitionHasOneLivingEntityFoundByAllItsTypes()
    {
        var gold = _loader.LoadEntity<ICurrency, ICurrencyData>("gold")!;
        // Loading all reuses the gold entity that already lives and creates only wood, hence a
        // single "+gold" in the notices.
        var all = _loader.LoadAllEntitiesOfType<ICurrency, ICurrencyData>();

        Assert.Same(gold, all[0]);
        Assert.Equal(["+gold", "+wood"], _notices);
        Assert.Equal(all, _cache.GetEntities<object>());
        Assert.Equal([gold], _cache.GetEntitiesByDataId<IExchangeable>("gold"));
        Assert.Null(_cache.GetEntity<IStage>("gold"));
    }

    [Fact]
    public void ANewerEntityOfTheSameIdWinsWithoutANotice()
    {
        var older = _loader.LoadEntity<ICurrency, ICurrencyData>("gold")!;
        // Created from a definition directly, because the loader would hand back the cached entity
        // and never make a second one.
        var newer = new CurrencyData("gold", "").Create<ICurrency>(_root.dependencyContainer)!;

        // False means that the id was already held, not that the entity was refused: the next
        // lookup gives the newer one.
        Assert.False(_cache.AddEntity(newer));
        Assert.Same(newer, _cache.GetEntity<ICurrency>("gold"));
        Assert.Equal(1, _cache.size);
        // The older entity is no longer the one held, yet its removal succeeds, because entities
        // are matched by their id.
        Assert.True(_cache.RemoveEntity(older));
        Assert.Equal(["+gold", "-gold"], _notices);
    }

    [Fact]
    public void ClearingForgetsEverybodySilently()
    {
        var gold = _loader.LoadEntity<ICurrency, ICurrencyData>("gold")!;
        // Clear sends no removal notices, so a listener that tracks entities by events does not
        // learn of it.
        _cache.Clear();

        Assert.Empty(_cache.GetEntities<IEntityController>());
        Assert.False(_cache.RemoveEntity(gold));
        Assert.Equal(["+gold"], _notices);
    }

    [Fact]
    public void AMissingDefinitionGivesNoEntity() => Assert.Null(_loader.LoadEntity<ICurrency, ICurrencyData>("iron"));
}
