/*
 * Ends stages by ascension and checks the gems paid, what is reset and which stage follows.
 * TwoStages builds a town whose first stage has two goals and a reward in three bands.
 * BeginAscension pays the reward and resets the stage, which stays current until AdvanceStage
 * moves on to the next; EndAscension is called directly where a test wants to choose the score.
 */
namespace Tivra.Tests.Progression;

public class AscensionTests
{
    private static Town TwoStages() => new Town()
        .Define<IGoalData>(new CollectCurrencyTypeGoalData("claimed", "", "gold", 10), new CollectCurrencyTypeGoalData("offered", "", "gold", 100))
        .Define<IRewardData>(new AscensionRewardData("end", [new(0, ["one_gem"]), new(10, ["ten_gems"]), new(100, ["ten_gems", "one_gem"])]))
        .Define(new ContentData(Town.CONTENT, ["first", "second"], [], []))
        .Define<StageData>(
            A.StageData().WithId("first").WithGeneratorEntityIds("forge", "mill").WithAscensionRewardId("end")
                .WithGoalDataSequence(1, new GoalDataSequence(["claimed", "offered"])),
            A.StageData().WithId("second").WithGeneratorEntityIds("farm"))
        .Open();

    /// <summary>
    /// Only the highest band reached is paid, and its threshold belongs to it: 9 gives one gem, 10
    /// gives ten. The top band gives 10 + 1 = 11, not the sum of all bands, and a score below 0
    /// reaches none.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(9, 1)]
    [InlineData(10, 10)]
    [InlineData(1e9, 11)]
    public void TheScorePicksTheBandOfRewards(double score, double gems)
    {
        var town = TwoStages();
        town.content.EndAscension(score);
        Assert.Equal(gems, town.Owned("gems"));
    }

    [Fact]
    public void AscendingTakesBackTheStageAndTheNextOneBegins()
    {
        var town = TwoStages();
        town.Buy("forge", 12);
        town.Generator("forge").Automate();
        town.Earn("gold", 10);
        town.stage.ClaimGoal(town.stage.activeGoals[0]!);
        town.Earn("gold", 60);
        // Held from before the ascension, as the test later looks at these same objects. Claiming
        // the first goal has brought up "offered", which now has progress to lose.
        var (stage, forge, offered) = (town.stage, town.Generator("forge"), town.stage.activeGoals[0]!);
        // Stays at -1 if the event never comes, so the check for 1 also proves that the handler
        // ran, and that the gem was paid by then.
        var gemsWhenReset = -1.0;
        town.events.Subscribe<AscensionCompletePlayerEvent>(complete =>
        {
            Assert.Same(stage, complete.previousStage);
            Assert.False(complete.previousStage.stageSavedData.hasStarted);
            gemsWhenReset = town.Owned("gems");
        });

        town.content.BeginAscension();

        Assert.Equal(1, gemsWhenReset);
        Assert.Equal((0, false), (forge.generatorEntitySavedData.generatorUnit, forge.IsAutomated()));
        Assert.Equal((0, 0), (offered.goalSavedData.progression, offered.goalSavedData.targetProgression));
        // The goals begin at the first again, though it had been claimed.
        Assert.Equal([0], stage.stageSavedData.activeGoalIndices);

        town.content.AdvanceStage();

        Assert.Equal("second", town.stage.staticDataId);
        Assert.True(town.stage.stageSavedData.hasStarted);
        Assert.Empty(town.Resolve<IEntityCache>().GetEntitiesByDataId<IGeneratorEntity>("forge"));
    }

    /// <summary>
    /// "none" finds no currency to pay and "unknown" is not defined. Both stand before "one_gem",
    /// so its payment shows that neither broke off the list, and the stage is reset all the same.
    /// </summary>
    [Fact]
    public void ARewardThatCannotBePaidDoesNotStopTheAscension()
    {
        var town = new Town()
            .Define<IRewardData>(
                new RandomTagsCurrencyRewardData("none", 1, 1, false, new TagConsumerData(true, ["metal"])),
                new AscensionRewardData("end", [new(0, ["none", "unknown", "one_gem"])]))
            .Define(new ContentData(Town.CONTENT, ["first"], [], []))
            .Define<StageData>(A.StageData().WithId("first").WithAscensionRewardId("end"))
            .Open();

        town.content.BeginAscension();

        Assert.Equal(1, town.Owned("gems"));
        Assert.False(town.stage.stageSavedData.hasStarted);
    }
}
