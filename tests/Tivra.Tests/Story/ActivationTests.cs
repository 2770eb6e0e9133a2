/*
 * Checks for each kind of activation condition that its scene is queued at the right moment,
 * neither just before nor a second time. A case pairs a condition with two actions on a StoryTown:
 * one that stops short of the moment and one that brings it about. The theory looks cases up by
 * name, delivers the condition, opens the town and runs both actions in turn. Stage start has a
 * test of its own, since its moment passes while the town opens.
 */
using Tivra.Fixtures;
using Tivra.PlotPoint;
using Tivra.Tests.Progression;

namespace Tivra.Tests.Story;

public class ActivationTests
{
    private const string MOMENT = StoryTown.MOMENT;

    /// <summary>What comes close to the moment, and the moment itself.</summary>
    private sealed record Case(IPlotPointActivationConditionData Condition, Action<Town> Close, Action<Town> Moment);

    /// <summary>
    /// Has to stay above _moments: static fields are initialized in textual order, and the cases
    /// would otherwise capture null.
    /// </summary>
    private static readonly string _castle = TestGame.DataId("castle");

    /// <summary>
    /// Amounts stop one short of a limit. The goal needs 10 gems, for example, so 9 come first and
    /// queue nothing, then 1 more makes it ready.
    /// </summary>
    private static readonly Dictionary<string, Case> _moments = new()
    {
        ["goal ready"] = new(new GoalReadyToClaimActivationConditionData(MOMENT, "goal"), town => town.Earn("gems", 9), town => town.Earn("gems", 1)),
        ["goal claimed"] = new(new GoalClaimedActivationConditionData(MOMENT, "goal"), town => town.Earn("gems", 10), ClaimGoal),
        ["second goal claimed"] = new(new NumGoalsClaimedActivationConditionData(MOMENT, 2), ReachAndClaimGoal, ReachAndClaimGoal),
        ["cloud reached"] = new(new AscensionAvailableActivationConditionData(MOMENT), town => town.Earn("gems", 10), ClaimGoal),
        ["stage left"] = new(new AscensionActivationConditionData(MOMENT), ReachAndClaimGoal, town => town.content.EndAscension(0)),
        ["business bought"] = new(new BuyGeneratorActivationConditionData(MOMENT, _castle), town => town.Buy("forge"), BuyCastle),
        ["business automated"] = new(new AutomateGeneratorActivationConditionData(MOMENT, _castle),
            town => { town.Automate("forge"); BuyCastle(town); }, town => { town.Earn("gold", 50); town.Generator("castle").Automate(); }),
        ["business affordable"] = new(new GeneratorAvailableActivationConditionData(MOMENT, _castle), town => town.Earn("gold", 99), town => town.Earn("gold", 1)),
        ["automation affordable"] = new(new AutomationAvailableActivationConditionData(MOMENT, _castle),
            town => { BuyCastle(town); town.Earn("gold", 49); }, town => town.Earn("gold", 1)),
        ["card found"] = new(new CurrencyObtainedActivationConditionData(MOMENT, "smith"), town => town.Earn("miller", 1), town => town.Earn("smith", 1)),
        ["milestone"] = new(new MilestoneCompletedActivationConditionData(MOMENT, "milestone"), town => town.Earn("gems", 49), town => town.Earn("gems", 1)),
    };

    public static TheoryData<string> Moments => [.. _moments.Keys];

    /// <summary>
    /// Claims whatever goal the first slot offers, which must have been reached before.
    /// </summary>
    private static void ClaimGoal(Town town) => town.stage.ClaimGoal(town.stage.activeGoals[0]!);

    /// <summary>
    /// Works twice in a row, because the slot moves on from "goal" to "next goal" after the first
    /// claim.
    /// </summary>
    private static void ReachAndClaimGoal(Town town)
    {
        town.Earn("gems", 10);
        ClaimGoal(town);
    }

    /// <summary>
    /// Earns exactly the castle's price, so no gold is left over to make its automation affordable
    /// early.
    /// </summary>
    private static void BuyCastle(Town town)
    {
        town.Earn("gold", 100);
        town.Buy("castle");
    }

    [Theory, MemberData(nameof(Moments))]
    public void ASceneIsQueuedAtItsMomentAndOnlyOnce(string name)
    {
        var (condition, close, moment) = _moments[name];
        var story = new StoryTown().Deliver(condition, StoryTown.SCENE).Open();

        close(story.town);
        Assert.False(story.manager.hasQueuedSequences);
        moment(story.town);
        Assert.Equal([StoryTown.SCENE], story.PlayAll());

        // Much more gold makes affordability conditions true again, which must not queue the scene
        // anew.
        story.town.Earn("gold", 1000);
        Assert.False(story.manager.hasQueuedSequences);
    }

    [Fact]
    public void AStageThatBeginsForTheFirstTimeIsAMomentToo()
    {
        var story = new StoryTown().Deliver(new StageInitializedActivationConditionData(MOMENT), StoryTown.SCENE).Open();
        Assert.Equal([StoryTown.SCENE], story.PlayAll());
        // The second town continues from the first, so its stage isn't beginning for the first
        // time and nothing is queued.
        Assert.Empty(new StoryTown(story).Deliver(new StageInitializedActivationConditionData(MOMENT), StoryTown.SCENE).Open().PlayAll());
    }
}
