/*
 * Lets a RandomPlayer play whole games from a seed, and checks that a seed repeats its steps,
 * without which a failing one could not be played again.
 */
using System.Globalization;

namespace Brannock.Tests.RandomPlay;

public sealed class RandomPlayTests(ITestOutputHelper output)
{
    private const int USUAL_STEPS = 120, MORE_STEPS = 600;

    /// <summary>BRANNOCK_SEEDS=100-399 plays those instead, and each for longer.</summary>
    private static string? AskedSeeds => Environment.GetEnvironmentVariable("BRANNOCK_SEEDS");

    public static TheoryData<int> Seeds()
    {
        // A single number serves as both ends, so "7" plays seed 7 alone. Both ends are included,
        // hence the + 1: "0-5" gives six seeds.
        int[] ends = [.. (AskedSeeds ?? "0-5").Split('-').Select(static end => int.Parse(end, CultureInfo.InvariantCulture))];
        return [.. Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)];
    }

    [Theory, MemberData(nameof(Seeds))]
    public void Random_play_logs_no_error_sticks_nowhere_and_neither_loses_nor_doubles_anything(int seed)
    {
        using var player = new RandomPlayer(seed);
        player.Play(AskedSeeds is null ? USUAL_STEPS : MORE_STEPS);
        output.WriteLine(player.Summary);
    }

    [Fact]
    public void A_seed_plays_the_same_game_again()
    {
        const int FRANTIC_ON_A_BAD_LINE = 3;
        Assert.Equal(Play(), Play());

        static IEnumerable<string> Play()
        {
            using var player = new RandomPlayer(FRANTIC_ON_A_BAD_LINE);
            player.Play(USUAL_STEPS);
            return player.Steps;
        }
    }
}
