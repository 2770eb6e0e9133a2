/*
 * Lets a GreedyPlayer play whole games on a PacingGame and compares the time taken with the
 * intended length. The pattern repeats: PlayUntil a condition holds, Advance the game, then
 * BeginChapter, so that the player starts on the new chapter and its Minutes count from zero
 * again. Each simulated player has a game of its own, which is why many can run in parallel. Since
 * chance decides much, most checks look at an average, a middle value or a share of the players,
 * and the output shows the measured times for tuning.
 */
using Tivra;

namespace Brannock.Tests.World;

/// <summary>How long the chapters last for somebody who uses no boost and spends no Pearl.</summary>
public sealed class PacingTests(ITestOutputHelper output)
{
    /// <summary>
    /// In minutes, as PlayUntil counts: 525,600. As a limit it is far beyond any chapter, yet it
    /// still ends a game that gets nowhere.
    /// </summary>
    private const double YEAR = 365 * 24 * 60;

    /// <summary>Postcards fall by chance, so the average of forty players counts.</summary>
    [Fact]
    public void The_first_two_chapters_last_as_long_as_they_should()
    {
        (string Moment, double From, double To)[] windows =
        [
            ("first business", 0, 0.1), ("second business", 1.5, 2.5), ("chapter 1 done", 4.5, 6.5),
            ("first automated", 0, 1.2), ("three automated", 4, 6), ("chapter 2 done", 37, 55),
        ];
        // The inner ToArray matters: it plays the game to its end inside the parallel worker.
        // Without it the lazy sequence would be played later, on one thread, and again for each
        // window.
        var players = Enumerable.Range(1, 40).AsParallel().Select(static deck => MinutesOfMoments(deck).ToArray()).ToArray();
        Assert.All(windows, (window, place) =>
        {
            // The place ties a window to a yield below, so both must keep the same order and
            // number.
            var minutes = players.Average(player => player[place]);
            output.WriteLine($"{window.Moment,-17}{minutes,5:0.0} min of {window.From:0.0} to {window.To:0.0}");
            Assert.InRange(minutes, window.From, window.To);
        });

        static IEnumerable<double> MinutesOfMoments(int deck)
        {
            var game = new PacingGame(deck);
            var player = new GreedyPlayer(game);
            yield return Reach(() => game.businesses[0].IsBought());
            yield return Reach(() => game.businesses[1].IsBought());
            yield return Reach(() => game.stage.CanAscend());
            game.Advance(score: 115);
            // From here Minutes belong to chapter 2, so its three windows count from the start of
            // that chapter.
            player.BeginChapter();
            yield return Reach(() => Automated() >= 1);
            yield return Reach(() => Automated() >= 3);
            yield return Reach(() => game.stage.CanAscend());

            int Automated() => game.businesses.Count(static b => b.IsAutomated());

            // Gives the minute of the chapter at which the condition came true, not the time since
            // the previous moment.
            double Reach(Func<bool> condition)
            {
                player.PlayUntil(condition, limit: 120);
                return player.Minutes;
            }
        }
    }

    /// <summary>
    /// The hours of play until the last business has 25 regulars, with the cards and pages that the way there brought. These
    /// fall by chance, so the middle one of seven players counts.
    /// </summary>
    [Fact]
    public void Later_chapters_keep_to_their_frame()
    {
        var players = Enumerable.Range(1, 7).AsParallel().Select(HoursOfChapters).ToArray();
        // Hours for chapters 3 to 6, as place 0 is chapter 3.
        foreach (var (place, hours) in ((double[])[3.8, 4.1, 5.6, 7.6]).Index())
        {
            double[] played = [.. players.Select(player => player[place]).Order()];
            output.WriteLine($"chapter {place + 3}: {string.Join(' ', played.Select(static h => $"{h:0.0}"))} of {hours} h");
            // With seven players this is index 3, the fourth in order. For chapter 3 and its 3.8
            // hours the range is about 2.5 to 5.7.
            Assert.InRange(played[players.Length / 2], hours / 1.5, hours * 1.5);
        }

        static double[] HoursOfChapters(int deck)
        {
            var game = new PacingGame(deck);
            var player = new GreedyPlayer(game);
            // Gets chapter 1 out of the way. The first round of the loop then finishes chapter 2,
            // so measuring begins with chapter 3.
            FinishChapter();
            var hours = new double[4];
            for (var chapter = 0; chapter < hours.Length; chapter++)
            {
                FinishChapter();
                // The measured stretch is played without pause, while FinishChapter lets the
                // player only look in.
                player.OnlyLooksIn = false;
                player.PlayUntil(() => game.businesses[^1].generatorEntitySavedData.generatorUnit >= 25, limit: 24 * 60);
                hours[chapter] = player.Minutes / 60;
            }
            return hours;

            void FinishChapter()
            {
                player.OnlyLooksIn = true;
                player.PlayUntil(() => game.stage.CanAscend(), YEAR);
                game.Advance(score: 115);
                player.BeginChapter();
            }
        }
    }

    /// <summary>
    /// The chapter announces the stall and asks for a swap. Somebody whose postcards are all needed for another goal finds one later.
    /// Four of five find one. Chance has its say in each game, so there are enough players that it can't make them a minority.
    /// </summary>
    [Fact]
    public void Most_who_follow_the_goals_find_a_first_swap_in_the_third_chapter()
    {
        const int PLAYERS = 60;
        var found = Enumerable.Range(1, PLAYERS).AsParallel().Count(FindsSwap);
        output.WriteLine($"{found} of {PLAYERS} players have seen a swap");
        // More than half is asked for: at least 31 of 60.
        Assert.InRange(found, (PLAYERS / 2) + 1, PLAYERS);

        static bool FindsSwap(int deck)
        {
            var game = new PacingGame(deck);
            var player = new GreedyPlayer(game) { OnlyLooksIn = true };
            // The index counts from zero, so the loop ends on reaching index 2, the third chapter.
            while (game.content.currentStageIndex + 1 < 3)
            {
                player.PlayUntil(() => game.stage.CanAscend(), YEAR);
                game.Advance(score: 115);
                player.BeginChapter();
            }
            // Stops at the first offer, or when the chapter could be left without one. The return
            // value tells which of the two it was.
            player.PlayUntil(() => player.Errands.HasSeenOffer || game.stage.CanAscend(), YEAR);
            return player.Errands.HasSeenOffer;
        }
    }

    /// <summary>Baskets, postcards and trades fall as in the game, so the middle one of five players counts.</summary>
    [Fact]
    public void Who_takes_only_what_is_free_sees_the_ending_within_a_few_days()
    {
        // No deck here, so every run draws differently. Sorted, index 2 is the middle of the five.
        double[] days = [.. Enumerable.Range(0, 5).Select(static _ => DaysToTheEnding()).Order()];

        output.WriteLine($"the ending after {string.Join(", ", days.Select(static d => $"{d:0.0}"))} days");
        Assert.InRange(days[2], 2, 6.5);

        static double DaysToTheEnding()
        {
            var game = new PacingGame(deck: null);
            var player = new GreedyPlayer(game) { OnlyLooksIn = true };
            while (true)
            {
                player.BeginChapter();
                player.PlayUntil(() => game.stage.CanAscend(), YEAR);
                // Asked before Advance, because the last chapter has no next one. Days runs on
                // over all chapters, unlike Minutes.
                if (game.content.nextStageId is null) return player.Days;
                game.Advance(score: 115);
            }
        }
    }

    [Fact]
    public void Every_goal_of_every_chapter_can_be_finished()
    {
        var game = new PacingGame(deck: null);
        var player = new GreedyPlayer(game) { OnlyLooksIn = true };
        var (goals, claimed) = (0, 0);
        game.Resolve<IEventManager>().Subscribe<ClaimGoalPlayerEvent>(_ => claimed++);
        while (true)
        {
            player.BeginChapter();
            // Counted from the data at the start of each chapter, over all slots, independent of
            // what the player then claims.
            goals += game.stage.stageData.goalDataSequences.Sum(static slot => slot.goalIds.Length);
            player.PlayUntil(() => game.stage.CanAscend(), YEAR);
            // Read before playing on, since Minutes continues to grow while the remaining goals
            // are finished.
            var enough = player.Minutes / 60;
            // A slot without a goal is null, so the chapter is exhausted when every slot is.
            player.PlayUntil(() => game.stage.activeGoals.All(static goal => goal is null), YEAR);
            output.WriteLine($"{game.stage.staticDataId}: enough goals after {enough:0.0} h, all after {player.Minutes / 60:0.0} h");
            if (game.content.nextStageId is null) break;
            game.Advance(score: 115);
        }

        var pages = game.almanac.Nodes.Values.Sum(static page => page.CurrentLevel);
        output.WriteLine($"{pages} levels of pages, {player.Errands.Trades} trades, {player.Errands.Postcards.Bought} postcards");
        Assert.Equal(goals, claimed);
    }

    /// <summary>It lasts eight hours, and nobody watches all of them.</summary>
    [Fact]
    public void The_regatta_leaves_time_for_a_nap()
    {
        var game = new PacingGame(deck: 1, "event_001.lantern_regatta");
        var regatta = (IEventContent)game.content;
        var player = new GreedyPlayer(game);
        // Advance is the step of the loop, so it runs after each stage but the last. BeginChapter
        // is left out, so Minutes adds up over the whole regatta.
        for (; regatta.nextStageId is not null; game.Advance(score: 115)) player.PlayUntil(() => game.stage.CanAscend(), limit: 60);
        // In the last stage only the prizes count: the index has passed every milestone when it
        // equals their number. The limit of six hours stays below the eight that the regatta
        // lasts.
        player.PlayUntil(() => regatta.eventContentSavedData.milestoneIndex == regatta.milestones.Length, limit: 6 * 60);
        output.WriteLine($"all prizes of the regatta: {player.Minutes / 60:0.0} h | {player.Describe()}");
    }
}
