/*
 * Follows goals from their offer on a stage to the claim, across restarts, and down to the single
 * saved record. The stage tests earn gold in a Town, claim through the stage and read the active
 * goals, the saved indices and the logged exceptions. A restart is a new Town built from an
 * earlier one, which hands over its saves. The last tests leave the stage out and work on a loaded
 * goal, a bare record and a probe that opens up the progress methods.
 */
namespace Tivra.Tests.Progression;

public class GoalTests
{
    private static CollectCurrencyTypeGoalData Collect(string id, double amount, string rewardId = "") => new(id, rewardId, "gold", amount);

    /// <summary>
    /// Slot 0 offers a1 and then a2, slot 1 only b1. The goals all count gold, so one gain moves
    /// both slots at once.
    /// </summary>
    private static Town TwoSlots() => new Town()
        .Define<IGoalData>(Collect("a1", 10, "ten_gems"), Collect("a2", 20), Collect("b1", 50))
        .Define(new ContentData(Town.CONTENT, ["first"], [], []))
        .Define<StageData>(A.StageData().WithId("first")
            .WithGoalDataSequence(2, new GoalDataSequence(["a1", "a2"]), new GoalDataSequence(["b1"])))
        .Open();

    [Fact]
    public void AClaimPaysAndOffersTheNextGoalUntilTheStageCanEnd()
    {
        var town = TwoSlots();
        var available = town.Count<AscensionAvailableEvent>();
        town.Earn("gold", 50);
        // Both goals are kept here because a claim replaces or empties the slot. The 50 gold reach
        // a1 (10) and b1 (50) together.
        var (first, other) = (town.stage.activeGoals[0]!, town.stage.activeGoals[1]!);

        town.stage.ClaimGoal(first);

        Assert.Equal(10, town.Owned("gems"));
        Assert.Equal([1, 0], town.stage.stageSavedData.activeGoalIndices);
        Assert.Equal("a2", town.stage.activeGoals[0]!.instanceId);
        // The gold earned earlier does not count for a2, which starts at 0 of 20, and the claimed
        // goal's record is wiped.
        Assert.Equal((0, 20), (town.stage.activeGoals[0]!.currentProgression, town.stage.activeGoals[0]!.goalSavedData.targetProgression));
        Assert.Equal((0, 0), (first.goalSavedData.progression, first.goalSavedData.targetProgression));
        Assert.Equal(0, available());

        town.stage.ClaimGoal(other);
        Assert.Null(town.stage.activeGoals[1]);
        // The second claim makes the ascension available while a2 is still on offer. The third
        // claim must not announce it again.
        Assert.Equal(1, available());

        town.Earn("gold", 20);
        town.stage.ClaimGoal(town.stage.activeGoals[0]!);
        Assert.Equal(1, available());
        Assert.True(town.stage.CanAscend());
    }

    /// <summary>The first of three goals is claimed, the second is reached.</summary>
    [Theory]
    [InlineData("a1 a2 a3", "a2 a3")]
    [InlineData("a2 a3", "a2 a3")]
    [InlineData("new a1 a2 a3", "a2 new a3")]
    [InlineData("a3 a2 a1", "a2 a3")]
    [InlineData("a1 a3", "a3")]
    public void WhateverANewVersionDoesToTheGoalsEachIsClaimedOnceAndTheReachedOneFirst(string changed, string offered)
    {
        var town = Row("a1 a2 a3");
        // The first round reaches a1. The second claims it and reaches a2, so the save holds one
        // claimed goal and one that waits for its claim.
        for (var goal = 0; goal < 2; goal++)
        {
            if (goal > 0) town.stage.ClaimGoal(town.stage.activeGoals[0]!);
            town.Earn("gold", 10);
        }

        town = Row(changed, town);
        Assert.Equal(offered.StartsWith("a2", StringComparison.Ordinal), town.stage.activeGoals[0]!.canClaim);
        var claimed = new List<string>();
        // An empty slot ends the loop. The 10 gold reach the goal on offer, and for a2, reached
        // before the restart, they change nothing.
        while (town.stage.activeGoals[0] is { } goal)
        {
            town.Earn("gold", 10);
            town.stage.ClaimGoal(goal);
            claimed.Add(goal.instanceId);
        }

        // The added 1 is a1, claimed before the restart. It must not be offered again where it is
        // still listed, and stays in the count where a version drops it.
        Assert.Equal((offered, 1 + claimed.Count), (string.Join(' ', claimed), town.stage.stageSavedData.GetNumberOfCompletedGoals()));

        static Town Row(string goals, Town? earlier = null) => new Town(earlier)
            .Define<IGoalData>([.. goals.Split(' ').Select(static id => Collect(id, 10))])
            .Define(new ContentData(Town.CONTENT, ["first"], [], []))
            .Define<StageData>(A.StageData().WithId("first").WithGoalDataSequence(2, new GoalDataSequence(goals.Split(' '))))
            .Open();
    }

    [Fact]
    public void OnlyAReachedGoalOnOfferIsClaimed()
    {
        var town = TwoSlots();
        var goal = town.stage.activeGoals[0]!;
        var claims = town.Count<ClaimGoalPlayerEvent>();

        // The first claim comes too early and the third after the goal has left its slot. Both log
        // an exception, and only the second sends the event.
        town.stage.ClaimGoal(goal);
        town.Earn("gold", 10);
        town.stage.ClaimGoal(goal);
        town.stage.ClaimGoal(goal);

        Assert.Equal(1, claims());
        Assert.Equal(2, town.log.exceptions.OfType<GoalNotFoundException>().Count());
    }

    [Fact]
    public void AReachedGoalStopsCountingAndKeepsItsTarget()
    {
        var town = TwoSlots();
        var goal = town.stage.activeGoals[0]!;

        town.Earn("gold", 12);
        // The 12 passed the target of 10 and are kept whole, but these 5 come after it was reached
        // and are dropped. The share is capped at 1.
        town.Earn("gold", 5);

        Assert.Equal(12, goal.currentProgression);
        Assert.Equal(1f, goal.normalizedProgress);
    }

    [Fact]
    public void TheTargetIsFixedAtTheFirstActivation()
    {
        Town Play(Town? earlier, params string[] automated)
        {
            var town = new Town(earlier).Define<IGoalData>(new DynamicCollectCurrencyTypeGoalData("g", "", "gold", 60)).OpenPlain();
            town.Automate(automated);
            town.Load<IGoal, IGoalData>("g").Activate();
            return town;
        }

        var first = Play(null, "forge");
        var second = Play(first, "mill");

        Assert.Equal(600, first.Load<IGoal, IGoalData>("g").targetProgression, 6);
        // The forge alone gives 10 gold a second for 60 seconds, so 600. A target worked out
        // afresh with forge and mill both automated would be 1200, so 600 shows that the saved one
        // is used.
        Assert.Equal(600, second.Load<IGoal, IGoalData>("g").targetProgression, 6);
    }

    [Theory]
    [InlineData(0, 0, 1f, true)]
    [InlineData(5, 10, 0.5f, false)]
    [InlineData(15, 10, 1f, true)]
    public void ARecordTellsHowFarItIs(double progress, double target, float normalized, bool canClaim)
    {
        // A target of 0 counts as reached, with a share of 1 instead of a division by zero.
        // Progress beyond the target, 15 of 10, is capped at 1 too.
        var record = new GoalSavedData("g", new DummyContext().dependencyContainer);
        record.SetProgression(progress);
        record.SetTargetProgression(target);

        Assert.Equal((normalized, canClaim), (record.normalizedProgress, record.canClaim));
    }

    [Fact]
    public void ProgressNeverFallsAndSetProgressIsHeardAsProgress()
    {
        var town = new Town().OpenPlain();
        var goal = new ProbeGoal(Collect("probe", 10), new GoalParameters(
            "probe", new GoalSavedData("probe", town.dependencyContainer), town.events, town.Resolve<IEntityCache>()));
        var heard = new List<double>();
        town.events.Subscribe<ProgressGoalPlayerEvent>(progressed => heard.Add(progressed.progress), goal);

        goal.Activate();
        // Set(7) raises the goal from 0 to 7. Set(0) and Add(-3) would lower it, so they change
        // nothing and send no event. Add(2) is heard as the 2 added, not as the new total of 9.
        goal.Set(7);
        goal.Set(0);
        goal.Add(-3);
        goal.Add(2);

        Assert.Equal([7, 2], heard);
        Assert.Equal(9, goal.currentProgression);
    }

    private sealed class ProbeGoal(CollectCurrencyTypeGoalData data, GoalParameters parameters) : CollectCurrencyTypeGoal(data, parameters)
    {
        public void Add(double progress) => ProgressGoal(progress);
        public void Set(double progress) => SetProgressGoal(progress);
    }
}
