namespace Tivra.Tools.Common;

/// <summary>The sample's definitions: two stages, an event, and what both share. Saves find their records by these ids.</summary>
public static partial class SampleContent
{
    public const string MAIN_GAME = "main_game", FAIR = "harvest_fair", COINS = "coins", GEMS = "gems", TRUNK = "supply_trunk";

    public static EntitiesDatabase Shared() => new Database(DefineShared);

    public static EntitiesDatabase MainGame() => new Database(DefineMainGame)
    {
        contentData = A.ContentData().WithStageIds("stage_1", "stage_2").WithCollectorEntityIds("gem_mine")
            .WithStartingCurrencyAmount(new CurrencyAmount(GEMS, 5)).Named(MAIN_GAME).Build(),
    };

    public static EntitiesDatabase Fair() => new Database(DefineFair)
    {
        contentData = A.EventContentData().WithId(FAIR).WithStageIds("fairground")
            .WithMilestoneIds([.. s_milestones.Select(milestone => milestone.Id)]).Build(),
    };

    /// <summary>Runs the builders on the registry of each start.</summary>
    private sealed class Database(Action<IStaticDataManager> define) : EntitiesDatabase
    {
        public override void Load(IStaticDataManager registry)
        {
            base.Load(registry);
            define(registry);
        }
    }

    private static T Define<T>(this IStaticDataManager registry, string id, StaticDataBuilder<T> builder) where T : class, IStaticData =>
        builder.Named(id).WithStaticDataManager(registry).Build();
}
