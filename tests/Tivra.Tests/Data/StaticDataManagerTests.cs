/*
 * Checks how the registry files definitions by type and id, and what it reports when one is
 * missing. Each test adds definitions through the interface, reads them back and compares the
 * logged warnings where they matter. The logger is registered in the constructor, ahead of the
 * lookups.
 */
namespace Tivra.Tests;

public class StaticDataManagerTests
{
    private readonly DummyContext _root = new();
    private readonly IStaticDataManager _registry;
    private readonly RecordingLogger _log = new();

    public StaticDataManagerTests()
    {
        _registry = _root.Resolve<IStaticDataManager>();
        TivraLog.RegisterLogger(_log);
    }

    /// <summary>
    /// The type argument of AddData is the key, not the object's class. Added as IStageData, the
    /// stage is also found as IEntityData, but not as StageData.
    /// </summary>
    [Fact]
    public void ADefinitionIsFoundUnderTheTypeItWasAddedAsAndItsInterfaces()
    {
        var stage = new StageData("s1", 0, "", [], [], 0, "");
        _registry.AddData<IStageData>(stage);

        Assert.Same(stage, _registry.GetData<IStageData>("s1"));
        Assert.Same(stage, _registry.GetData<IEntityData>("s1"));
        Assert.False(_registry.HasData<StageData>("s1"));
        // Has to stand before the next lookup: HasData stays silent about a missing type, while
        // GetData logs a warning.
        Assert.Empty(_log.warnings);
        Assert.Null(_registry.GetData<StageData>("s1"));
        Assert.Equal(["No data of requested type <b>Tivra.StageData</b> found in Entity Database."], _log.warnings);
    }

    [Fact]
    public void UnderEachKeyTheFirstOfEqualIdsStays()
    {
        // Counts events and not stored definitions: three add calls give 3, although the second
        // tag is not kept.
        var announced = 0;
        _root.Resolve<IEventManager>().Subscribe<StaticDataAddedEvent>(_ => announced++);
        TagData first = new("same"), second = new("same");
        var rarity = new RarityData("same");
        _registry.AddData<ITagData>(first);
        _registry.AddData<ITagData>(second);
        _registry.AddDataCollection<IRarityData>([rarity]);

        Assert.Same(first, _registry.GetData<ITagData>("same"));
        // The same id under another type is no duplicate, so the tag and the rarity live side by
        // side.
        Assert.Same(rarity, _registry.GetData<IRarityData>("same"));
        Assert.Equal(3, announced);
    }

    [Fact]
    public void MissingDefinitionsAreReportedAndLeftOut()
    {
        _registry.AddDataCollection<ITagData>([new TagData("a"), new TagData("b")]);

        // The result follows the order of the ids asked for, not the order of adding, and the
        // unknown "x" is skipped and logged.
        Assert.Equal(["b", "a"], _registry.GetDataForIds<ITagData>(["b", "x", "a"]).Select(tag => tag.id));
        // A predicate without a match gives an empty result instead of null, and it too logs a
        // warning.
        Assert.Empty(_registry.GetData<ITagData>(tag => tag.id == "y"));
        Assert.Equal(
            [
                "No data of requested type <b>Tivra.ITagData</b> with with Id <b>x</b> found in Entity Database.",
                "No data of requested type <b>Tivra.ITagData</b> matching predicate found in Entity Database.",
            ], _log.warnings);
    }
}
