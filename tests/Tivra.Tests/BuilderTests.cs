/*
 * Checks what the data builders produce, alone and with a registry attached. The constructor
 * subscribes to StaticDataAddedEvent before a test builds anything, so _announced holds the
 * definitions in the order they were registered. The test runner makes a new instance for each
 * test, which gives each its own context and list.
 */
namespace Tivra.Tests;

public class BuilderTests
{
    private readonly DummyContext _context = new();
    /// <summary>
    /// One flat list: an event may carry several definitions, and they are appended in their order.
    /// </summary>
    private readonly List<IStaticData> _announced = [];

    private IStaticDataManager Registry => _context.Resolve<IStaticDataManager>();

    public BuilderTests() => _context.Resolve<IEventManager>().Subscribe<StaticDataAddedEvent>(added => _announced.AddRange(added.data));

    [Fact]
    public void AGeneratorBringsAllItsParts()
    {
        // Build is not called here; the assignment to a GeneratorEntityData already yields the
        // finished definition and registers its parts.
        GeneratorEntityData generator = A.GeneratorEntityData().WithStaticDataManager(Registry);

        // The order is part of the check: the parts come before the entity data that refers to
        // them by id.
        Assert.Equal(
            [nameof(GeneratorData), nameof(GeneratorData), nameof(GeneratorBalanceData), nameof(GeneratorUnitTargetData), nameof(GeneratorUnitTargetSequenceData), nameof(GeneratorEntityData)],
            _announced.Select(data => data.GetType().Name));
        Assert.True(Registry.HasData<IGeneratorData>(generator.generatorDataId));
        Assert.True(Registry.HasData<IGeneratorBalanceData>(generator.balanceDataId));
        Assert.True(Registry.HasData<IGeneratorUnitTargetSequenceData>(generator.unitTargetSequenceId));
    }

    /// <summary>
    /// Without a registry the rarity id stays empty, since a made-up rarity could not be looked up.
    /// With one, repeated builds keep the same ids, and the registry keeps the first currency.
    /// </summary>
    [Fact]
    public void ACurrencyGetsARarityWhereItCanBeRegistered()
    {
        Assert.Equal("", A.CurrencyData().Build().rarityId);

        var builder = A.CurrencyData();
        builder.WithStaticDataManager(Registry);
        var (first, second) = (builder.Build(), builder.Build());

        Assert.Equal(1, Registry.GetData<IRarityData>(first.rarityId)!.defaultExchangeValue);
        Assert.Equal((first.id, first.rarityId), (second.id, second.rarityId));
        Assert.Same(first, Registry.GetData<ICurrencyData>(first.id));
    }

    /// <summary>
    /// The collecting goal keeps the filter object of its first Build, so the later tag "b" has no
    /// effect on it. The upgrading goal makes its filter again and ends with "b" alone.
    /// </summary>
    [Fact]
    public void ATagGoalKeepsItsFirstFilterExceptForUpgrades()
    {
        var collect = A.CollectCurrenciesWithTagsGoalData().WithTags("a");
        Assert.Same(collect.Build().tagConsumerData, collect.WithTags("b").Build().tagConsumerData);

        var upgrade = An.UpgradeCurrenciesWithTagsGoalData().WithTags("a");
        upgrade.Build();
        Assert.Equal(["b"], upgrade.WithTags("b").Build().tagConsumerData.targetTagIds);
    }

    /// <summary>
    /// Cut to whole seconds, not rounded: 1500 becomes 1 second, or 1000, and 999 becomes 0.
    /// </summary>
    [Theory]
    [InlineData(1500, 1000)]
    [InlineData(999, 0)]
    public void DurationsInMillisecondsAreCutToSeconds(long given, long expected) =>
        Assert.Equal(expected, A.GeneratorBalanceData().WithDurationInMilliseconds(given).Build().baseDuration);
}
