using Tivra;

namespace Brannock.Tests.World;

/// <summary>How long the chapters last for somebody who plays without a break and without boosts.</summary>
public sealed class PacingTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_first_two_chapters_last_as_long_as_they_should(int deck)
    {
        var game = new PacingGame(deck);
        var player = new GreedyPlayer(game);
        var late = new List<string>();

        Reach("first business", () => game.businesses[0].IsBought(), 0, 0.1);
        Reach("second business", () => game.businesses[1].IsBought(), 1.5, 2.5);
        Reach("chapter 1 done", () => game.stage.CanAscend(), 4.5, 6.5);
        game.Advance(score: 115);
        player.BeginChapter();
        Reach("first automated", () => Automated() >= 1, 0, 1.1);
        Reach("three automated", () => Automated() >= 3, 4, 6);
        Reach("chapter 2 done", () => game.stage.CanAscend(), 37, 55);

        Assert.Empty(late);

        int Automated() => game.businesses.Count(static b => b.IsAutomated());

        void Reach(string moment, Func<bool> condition, double from, double to)
        {
            player.PlayUntil(condition, 120);
            var line = $"{moment,-17}{player.Minutes,5:0.0} min of {from:0.0} to {to:0.0} | {player.Describe()}";
            output.WriteLine(line);
            if (player.Minutes < from || player.Minutes > to) late.Add(line);
        }
    }

    /// <summary>The hours until the last business has 25 regulars. Cards and the Almanac together are taken for one factor.</summary>
    [Theory]
    [InlineData(3, 2.5, 3.8)]
    [InlineData(4, 5, 4.1)]
    [InlineData(5, 12, 5.6)]
    [InlineData(6, 40, 7.6)]
    public void Later_chapters_keep_to_their_frame(int chapter, double factor, double hours)
    {
        var game = new PacingGame(deck: 1);
        while (game.content.currentStageIndex < chapter - 1) game.content.AdvanceStage();
        game.RaisePayouts(factor);
        var player = new GreedyPlayer(game) { FollowsGoals = false };

        player.PlayUntil(() => game.businesses[^1].generatorEntitySavedData.generatorUnit >= 25, limit: 24 * 60);

        output.WriteLine($"chapter {chapter}: {player.Minutes / 60:0.0} of {hours} h | {player.Describe()}");
        Assert.InRange(player.Minutes / 60, hours / 1.5, hours * 1.5);
    }

    [Fact]
    public void Every_goal_of_the_six_chapters_can_be_finished()
    {
        var game = new PacingGame(deck: null);
        var player = new GreedyPlayer(game) { Stamina = 60 };
        var claimed = 0;
        game.Resolve<IEventManager>().Subscribe<ClaimGoalPlayerEvent>(_ => claimed++);
        while (true)
        {
            player.BeginChapter();
            player.PlayUntil(() => game.stage.CanAscend(), limit: 365 * 24 * 60);
            var enough = player.Minutes / 60;
            player.PlayUntil(() => game.stage.activeGoals.All(static goal => goal is null), limit: 365 * 24 * 60);
            output.WriteLine($"{game.stage.staticDataId}: enough goals after {enough:0.0} h, all after {player.Minutes / 60:0.0} h");
            if (game.content.nextStageId is null) break;
            game.Advance(score: 115);
        }

        output.WriteLine($"{game.almanac.Nodes.Values.Sum(static page => page.CurrentLevel)} levels of pages, {player.Errands.Trades} trades");
        Assert.Equal(76, claimed);
    }

    /// <summary>It lasts eight hours, and nobody watches all of them.</summary>
    [Fact]
    public void The_regatta_leaves_time_for_a_nap()
    {
        var game = new PacingGame(deck: 1, "event_001.lantern_regatta");
        var regatta = (IEventContent)game.content;
        var player = new GreedyPlayer(game);
        for (; regatta.nextStageId is not null; game.Advance(score: 115)) player.PlayUntil(() => game.stage.CanAscend(), limit: 60);
        player.PlayUntil(() => regatta.eventContentSavedData.milestoneIndex == regatta.milestones.Length, limit: 6 * 60);
        output.WriteLine($"all prizes of the regatta: {player.Minutes / 60:0.0} h | {player.Describe()}");
    }
}
