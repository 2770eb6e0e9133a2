/*
 * Times three costs of the economy code on test games and prints them: catching up after a month
 * away, frames of a town with many businesses, and counting the units that a fortune can buy. Each
 * benchmark builds its game first and keeps that outside the timed span. The samples go into an
 * array that Median sorts into a copy, so the first sample can still be printed on its own.
 */
using System.Diagnostics;
using Tivra;
using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Brannock.Bench;

/// <summary>A month away, a busy town, and the count of affordable units.</summary>
internal static class EconomyBench
{
    private const int BUSINESSES = 100;
    private const int BOOSTS = 10;
    /// <summary>
    /// In milliseconds, and a long because 30 days come to 2,592,000,000, more than an int can
    /// hold.
    /// </summary>
    private const long HOUR = 3_600_000;

    public static void Run()
    {
        MonthAway();
        BusyTown();
        AffordableUnits();
    }

    private static void MonthAway()
    {
        var folder = Directory.CreateTempSubdirectory("economy-bench").FullName;
        var milliseconds = new double[20];
        var earned = new double[2];
        for (var run = 0; run < milliseconds.Length; run++)
        {
            // Each run has a new game and a folder of its own, so none finds the saves of an
            // earlier one.
            var game = Town(new JsonSerializer(Path.Combine(folder, $"{run}")));
            game.Pause(true);
            game.deviceTime += 30 * 24 * HOUR;
            var start = Stopwatch.GetTimestamp();
            // Only the return is timed; the clock was moved while the game was paused, so the
            // whole month is caught up in this call.
            game.Pause(false);
            milliseconds[run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Overwritten by each run, so the comparison below uses the last one.
            earned[0] = game.gold;
        }
        // The same 30 days in single absences, without saves and untimed. The ratio below shows
        // how far one long absence strays from them: 1.02 times the gold prints as 2.0e-2.
        var daily = Town(null);
        for (var day = 0; day < 30; day++)
        {
            daily.Leave(24 * HOUR);
        }
        earned[1] = daily.gold;
        Directory.Delete(folder, recursive: true);

        Console.WriteLine($"30 days away, {BUSINESSES} automated businesses, {BOOSTS} ended boosts, in ms: the first time {milliseconds[0]:0.0}, later {Median(milliseconds):0.0}");
        Console.WriteLine($"  30 single days earn {earned[1] / earned[0] - 1:0.0e+0} more");
    }

    private static TestGame Town(ISerializer? saves)
    {
        var game = new TestGame(saves);
        for (var i = 0; i < BUSINESSES; i++)
        {
            // Payouts run from 1 to 100 and durations from 0.1 to 9801.1 seconds, so one absence
            // covers businesses that finish very often and others that seldom do.
            game.AddGenerator($"business {i}", payout: i + 1, seconds: 0.1f + i * i, ladder: [1, 10], modifiers: For($"business {i}", TIMES_PAYOUT, 2, 3));
        }
        for (var i = 1; i <= BOOSTS; i++)
        {
            // The boosts last 1 to 10 hours, so they end one after another early in the month, and
            // the earnings have to be worked out across each of those changes.
            game.AddBoost($"boost {i}", i * HOUR, i * HOUR, ForAll(TIMES_PAYOUT, 2), ForAll(TIMES_SPEED, 1.5));
        }
        game.Start();
        for (var i = 0; i < BUSINESSES; i++)
        {
            game.Generator($"business {i}").Buy();
            game.Generator($"business {i}").Automate();
        }
        for (var i = 1; i <= BOOSTS; i++)
        {
            game.Boost($"boost {i}").Activate();
        }
        return game;
    }

    private static void BusyTown()
    {
        var root = new DummyContext();
        new AutoCollectStressTest { speed = 1, speedRange = 0 }.Start(root);
        var clock = root.Resolve<TestTimerService>();
        Frames(clock, 1000, $"A frame in which {BUSINESSES} businesses collect before 100 listeners");
        // Goes on with the same clock. All 250 steps of 1, warm-up included, add up to only a
        // quarter of a single step of the measurement before.
        Frames(clock, 1, $"A frame in which {BUSINESSES} businesses go on");
    }

    private static void Frames(TestTimerService clock, long frame, string what)
    {
        var milliseconds = new double[200];
        for (var i = 0; i < 50; i++)
        {
            clock.IncrementTime(frame);
        }
        // Holds the thread's counter before the loop and the difference after it. The array and
        // the warm-up come earlier, so they are not counted.
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < milliseconds.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            clock.IncrementTime(frame);
            milliseconds[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Console.WriteLine($"{what}, in ms: median {Median(milliseconds):0.000}, worst {milliseconds.Max():0.000}, {allocated / milliseconds.Length} bytes allocated");
    }

    private static void AffordableUnits()
    {
        var game = new TestGame();
        game.AddGenerator("inn", unitCost: 10, growth: 1.05);
        game.AddBoost("sale", HOUR, HOUR, ForAll(TIMES_COST, 0.9));
        game.Start().Generator("inn").Buy();
        game.Boost("sale").Activate();
        // Near the top of what a double can hold, about 1.8e308, so that the count becomes large.
        // The sale is active by now, so its cost modifier takes part.
        game.gold = 1e300;
        var milliseconds = new double[200];
        var units = 0;
        for (var i = 0; i < milliseconds.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            units = game.economy.GetMaxAffordableUnits(game.Generator("inn"), true, -1);
            milliseconds[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Console.WriteLine($"Counting {units} affordable units, in ms: the first time {milliseconds[0]:0.00}, later {Median(milliseconds):0.00}");
    }

    /// <summary>
    /// The upper middle for an even count: of 20 values, the eleventh smallest. The first, slow
    /// sample is among them but hardly moves it.
    /// </summary>
    private static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);
}
