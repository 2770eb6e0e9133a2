/*
 * Runs one stage with two goal slots and checks the order of claiming, moving on and becoming
 * ready to ascend. The constructor registers a log, defines the data, subscribes to the notices
 * and only then loads and initializes the stage. Each notice also records which goals were on
 * offer at that moment, so the expected lists fix when a slot moves on. Failures are read from the
 * log, because a refused claim is reported there and not thrown.
 */
namespace Tivra.Tests;

public class StageTests
{
    private readonly DummyContext _root = new();
    private readonly IStage _stage;
    private readonly RecordingLogger _log = new();
    private readonly List<string> _notices = [];

    /// <summary>Two slots: one with two goals, one with a single goal.</summary>
    public StageTests()
    {
        TivraLog.RegisterLogger(_log);
        var definitions = _root.Resolve<IStaticDataManager>();
        definitions.AddDataCollection<ICurrencyData>([new CurrencyData("gold", "")]);
        definitions.AddDataCollection<IGoalData>([.. new[] { "a1", "a2", "b1" }.Select(id => new CollectCurrencyTypeGoalData(id, "", "gold", 10))]);
        definitions.AddData<IStageData>(new StageData("s1", 3, "gold", ["missing"], [new(["a1", "a2"]), new(["b1"])], 2, ""));
        var bus = _root.Resolve<IEventManager>();
        _root.SetContent("main_game");
        bus.Subscribe<ClaimGoalPlayerEvent>(e => _notices.Add($"claim {e.goal.instanceId}, on offer {Offered()}"));
        bus.Subscribe<AscensionAvailableEvent>(_ => _notices.Add($"may ascend, on offer {Offered()}"));
        _stage = _root.Resolve<ILoaderService>().LoadEntity<IStage, IStageData>("s1")!;
        _stage.Initialize();
    }

    /// <summary>
    /// A slot whose goals are all claimed shows as "-", as in "a2 -".
    /// </summary>
    private string Offered() => string.Join(" ", _stage.activeGoals.Select(goal => goal?.instanceId ?? "-"));

    [Fact]
    public void ClaimedGoalsGiveWayToTheNextOfTheirSlot()
    {
        // The stage's definition grants this starting amount.
        Assert.Equal(3, _root.Resolve<ICurrencyManager>().GetCurrencyAmount("gold"));
        _root.Resolve<ICurrencyManager>().AddCurrencyAmount("gold", 50);

        _stage.ClaimGoal(_stage.GetActiveGoal(0)!);
        Assert.False(_stage.CanAscend());
        _stage.ClaimGoal(_stage.GetActiveGoal(1)!);
        Assert.True(_stage.CanAscend());
        _root.Resolve<ICurrencyManager>().AddCurrencyAmount("gold", 50);
        // Asked for as "a1", but that slot has moved on by now, and the notice below shows that a2
        // is claimed.
        _stage.ClaimGoal(_stage.GetGoal("a1")!);

        // A claim is announced before its slot moves on, so b1 is still on offer in its own
        // notice. The ascension notice comes after the move, and only once: the second claim meets
        // the required two, and the third doesn't repeat it.
        Assert.Equal(
            [
                "claim a1, on offer a1 b1", "claim b1, on offer a2 b1", "may ascend, on offer a2 -", "claim a2, on offer a2 -",
            ], _notices);
        // The indices count claimed goals per slot: 2 and 1 point just past the ends of the two
        // sequences.
        Assert.Equal([2, 1], _stage.stageSavedData.activeGoalIndices);
    }

    [Fact]
    public void AGoalIsClaimedOnceAlsoWhenAViewFails()
    {
        _root.Resolve<ICurrencyManager>().AddCurrencyAmount("gold", 50);
        // The exception of this listener is logged and must not undo the claim or leave the goal
        // open for a second one.
        _root.Resolve<IEventManager>().Listen<ClaimGoalPlayerEvent>(static _ => throw new InvalidOperationException("The view broke"));
        _log.exceptions.Clear();

        var goal = _stage.GetActiveGoal(0)!;
        _stage.ClaimGoal(goal);
        _stage.ClaimGoal(goal);

        Assert.Equal(["claim a1, on offer a1 b1"], _notices);
        Assert.Equal(["The view broke", "Invalid attempt to claim IGoal on Stage Id: s1"], _log.exceptions.Select(static e => e.Message));
    }

    [Fact]
    public void AGoalThatIsNotReachedCannotBeClaimed()
    {
        _log.exceptions.Clear();
        // Only the 3 starting gold are there, while the goal asks for 10.
        _stage.ClaimGoal(_stage.GetActiveGoal(0)!);

        Assert.Equal("Invalid attempt to claim IGoal on Stage Id: s1", Assert.Single(_log.exceptions).Message);
        Assert.Equal("a1 b1", Offered());
        // The slots are 0 and 1; an index beyond them gives null instead of throwing.
        Assert.Null(_stage.GetActiveGoal(2));
    }

    /// <summary>
    /// With two slots, a stored [1] is filled up to [1, 0], [1, 2, 3] is cut to [1, 2], and a
    /// record without the field starts at [0, 0].
    /// </summary>
    [Theory]
    [InlineData("""{"_activeGoalIndices":[1]}""", new[] { 1, 0 })]
    [InlineData("""{"_activeGoalIndices":[1,2,3]}""", new[] { 1, 2 })]
    [InlineData("{}", new[] { 0, 0 })]
    public void TheDefinitionSaysHowManySlotsARecordHas(string stored, int[] expected)
    {
        _root.Resolve<ISerializer>().Serialize("stage", StoredJson.Read<StageSavedData>(stored));
        var record = new StageSavedData("stage", _root.dependencyContainer, numGoalSlots: 2);
        record.Load();

        Assert.Equal(expected, record.activeGoalIndices);
    }
}
