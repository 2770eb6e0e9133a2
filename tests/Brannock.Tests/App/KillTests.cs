/*
 * Kills the player program at random moments and checks that the next start on the same folder
 * finds a state that the program had shortly before. The program tells its state in lines on
 * standard output; the tests remember them and compare the next life's first lines with them.
 * Lines written before a kill stay in the pipe and are read after it, so they count as reached.
 * Each player has a folder and a seeded Random of its own, and at most two players run at a time,
 * which keeps the machine's load from stretching the time limits.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;

namespace Brannock.Tests.App;

public sealed class KillTests : IDisposable
{
    /// <summary>
    /// The purses must add up to this at each start. A save that held only one side of a step would
    /// miss it.
    /// </summary>
    private const double TOTAL = 1_000_000;
    /// <summary>Steps that the player makes in two seconds: half a second between two saves, and the rest for a busy machine.</summary>
    private const int MOST_LOST = 20;

    private static readonly ParallelOptions s_twoAtATime = new() { MaxDegreeOfParallelism = 2 };

    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-kills-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task Killed_at_any_moment_the_game_goes_on_where_it_stood()
    {
        await Parallel.ForEachAsync(Enumerable.Range(0, 4), s_twoAtATime, async (player, cancel) =>
        {
            var (random, reached) = (new Random(player), 0.0);
            // By default 12 / 4 = 3 lives for each of the four players, and never fewer than one.
            // The first life has nothing to be compared with.
            for (var kill = 0; kill < Math.Max(1, Kills(12) / 4); kill++)
            {
                using var game = Start($"{player}");
                var start = await game.StandardOutput.ReadLineAsync(cancel);
                Assert.Equal("start", start?.Split(' ')[0]);
                var purses = Array.ConvertAll(start!.Split(' ')[1..], text => double.Parse(text, CultureInfo.InvariantCulture));
                Assert.Equal(TOTAL, purses.Sum());
                // The upper bound is one above the last step heard, because a step may be saved
                // before its line is out. After step 100, anything from 80 to 101 passes.
                if (kill > 0) Assert.InRange(purses[0], reached - MOST_LOST, reached + 1);

                await Task.Delay(random.Next(1500), cancel);
                game.Kill();
                // Begins with what this life started from, in case it was killed before it told a
                // step; the lines left in the pipe then raise it.
                reached = purses[0];
                while (await game.StandardOutput.ReadLineAsync(cancel) is { } line)
                    if (double.TryParse(line, CultureInfo.InvariantCulture, out var step)) reached = step;
            }
        });
    }

    [Fact]
    public async Task Killed_in_the_ascension_the_player_has_the_old_chapter_whole_or_the_new_one_and_its_reward()
    {
        var (inOld, inNew, halfWritten) = (0, 0, 0);
        await Parallel.ForEachAsync(Enumerable.Range(0, Math.Max(1, Kills(4) / 4)), s_twoAtATime, async (player, cancel) =>
        {
            var (random, before, after) = (new Random(player), "", "");
            // Five starts but four kills that count: the fifth start only checks what the fourth
            // kill left, then leaves the loop.
            for (var kill = 0; kill <= 4; kill++)
            {
                using var game = Start($"{player}", "ascend");
                try
                {
                    var found = await Read(game, "start", cancel);
                    if (kill > 0)
                    {
                        Assert.Contains(found, (string[])[before, after]);
                        Interlocked.Increment(ref found == before ? ref inOld : ref inNew);
                    }
                    if (kill == 4) break;
                    (before, after) = (await Read(game, "before", cancel), await Read(game, "after", cancel));
                    // Makes sure that the two states can be told apart, in the part before the
                    // colon and in the third field between commas. If they were alike, finding one
                    // of them would prove little.
                    Assert.NotEqual(before.Split(':')[0], after.Split(':')[0]);
                    Assert.NotEqual(before.Split(',')[2], after.Split(',')[2]);
                    // One kill right after the ascension, three while its flush is being written
                    if (kill > 0) await Read(game, "flush", cancel);
                    // Squaring the random number favours short waits within the 30 milliseconds:
                    // 0.5 gives 7.5, 0.1 only 0.3. The loop yields instead of using a delay, whose
                    // timer is too coarse for such fractions.
                    var (start, wait) = (Stopwatch.GetTimestamp(), 30 * Math.Pow(random.NextDouble(), 2));
                    while (Stopwatch.GetElapsedTime(start).TotalMilliseconds < wait) Thread.Yield();
                }
                finally
                {
                    // Runs after a failed check and after the break as well, so no program is left
                    // behind. The wait makes sure that the old process is gone before the next one
                    // opens the folder.
                    game.Kill();
                    await game.WaitForExitAsync(CancellationToken.None);
                }
                // A journal still lying here means that the kill came before the flush was
                // finished. It is counted for the message and not asserted.
                var journal = Path.Combine(_folder, $"{player}", "_gamesave", "_gamesave", "latestFlush.json");
                if (File.Exists(journal)) Interlocked.Increment(ref halfWritten);
            }
        });
        TestContext.Current.SendDiagnosticMessage($"Kills: {inOld} in the old chapter, {inNew} in the new one, {halfWritten} half written");
    }

    /// <summary>What a step takes, what it gives and the mark that it is done reach the disk together.</summary>
    [Theory]
    [InlineData("spend", 600), InlineData("sail", 2000)]
    public async Task Killed_among_purchases_prizes_and_trips_the_player_has_each_step_whole_or_not_at_all(string errands, int longestWait)
    {
        var outcomes = new ConcurrentDictionary<string, int>();
        await Parallel.ForEachAsync(Enumerable.Range(0, 2), s_twoAtATime, async (player, cancel) =>
        {
            // Keeps the lines of each place across the lives of one player, while seen begins
            // empty in each life.
            var (random, told) = (new Random(player), new Dictionary<string, Told>());
            // By default 4 / 2 = 2, and the bound is included: three starts, of which the last two
            // can be compared with earlier ones.
            for (var kill = 0; kill <= Math.Max(1, Kills(4) / 2); kill++)
            {
                using var game = Start($"{player}", errands);
                var seen = new HashSet<string>();
                try
                {
                    // The empty word matches any line, so this waits for 1 to 14 lines before the
                    // random delay begins.
                    for (var left = random.Next(1, 15); left > 0; left--) Hear(await Read(game, "", cancel));
                    await Task.Delay(random.Next(longestWait), cancel);
                }
                finally
                {
                    game.Kill();
                    await game.WaitForExitAsync(CancellationToken.None);
                }
                while (await game.StandardOutput.ReadLineAsync(cancel) is { } line) Hear(line);
                // A place that this life has not reached is as it was left
                foreach (var place in seen) told.GetValueOrDefault(place)?.End();

                void Hear(string line)
                {
                    var place = line.Split(' ')[0];
                    // Only the first line about a place in a life shows what was loaded; later
                    // ones are new steps.
                    var isFirst = seen.Add(place);
                    if (!told.TryGetValue(place, out var known)) told[place] = known = new();
                    else if (isFirst) outcomes.AddOrUpdate($"{place}, {known.Find(line)}", 1, static (_, count) => count + 1);
                    // Must come after Find, which would otherwise find the line just added and
                    // pass every time.
                    known.Add(line);
                    // The next regatta begins with other lanterns
                    if (line.StartsWith("home 0 joined", StringComparison.Ordinal)) told.Remove("away");
                }
            }
        });
        TestContext.Current.SendDiagnosticMessage($"Found after kills: {string.Join("; ", outcomes)}");
    }

    /// <summary>How many a test makes; BRANNOCK_KILLS asks for more.</summary>
    private static int Kills(int usual) =>
        int.TryParse(Environment.GetEnvironmentVariable("BRANNOCK_KILLS"), CultureInfo.InvariantCulture, out var kills) ? kills : usual;

    private Process Start(string player, params string[] arguments)
    {
        var program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Brannock.Player.exe" : "Brannock.Player");
        string[] line = [Path.Combine(_folder, player), .. arguments];
        // Started where its runtimeconfig.json lies, a published one takes itself for the dotnet command
        return Process.Start(new ProcessStartInfo(program, line) { RedirectStandardOutput = true, WorkingDirectory = _folder })!;
    }

    /// <summary>The rest of the next line that begins with this word.</summary>
    private static async Task<string> Read(Process game, string step, CancellationToken cancel)
    {
        // The two minutes hold for each line and not for the whole wait. A timeout throws, and so
        // does an output that ends before the word has come.
        while (await game.StandardOutput.ReadLineAsync(cancel).AsTask().WaitAsync(TimeSpan.FromMinutes(2), cancel) is { } line)
            if (line.StartsWith(step, StringComparison.Ordinal)) return line[step.Length..];
        throw new InvalidOperationException($"The game ended before \"{step}\"");
    }

    /// <summary>What the player had in one place, step by step.</summary>
    private sealed class Told
    {
        /// <summary>Half a second between two saves, and the rest for a busy machine.</summary>
        private static readonly TimeSpan s_mostLost = TimeSpan.FromSeconds(2);

        /// <summary>
        /// The time is when the test heard the line, which can be later than when the program wrote
        /// it.
        /// </summary>
        private readonly List<(string Line, long Time)> _steps = [];
        private long _end;

        public void Add(string line) => _steps.Add((line, Stopwatch.GetTimestamp()));

        public void End() => _end = Stopwatch.GetTimestamp();

        /// <summary>Fails unless the next start has found the last step, or one that was the last a moment before the end.</summary>
        public string Find(string line)
        {
            // The same line can occur more than once; the latest one counts, which gives the state
            // its youngest possible age.
            var step = _steps.FindLastIndex(told => told.Line == line);
            Assert.True(step >= 0, $"{line}\nis none of\n{string.Join('\n', _steps.TakeLast(5).Select(static told => told.Line))}");
            if (step == _steps.Count - 1) return "the last step";
            // A state is out of date from the moment the next one was heard, so its age is
            // measured from there to the end. If the next step came 1.5 seconds before the end,
            // the find passes; at 2.5 seconds it fails.
            Assert.True(Stopwatch.GetElapsedTime(_steps[step + 1].Time, _end) < s_mostLost, $"{line}\nis older than\n{string.Join('\n', _steps.TakeLast(5).Select(static told => told.Line))}");
            return "one before it";
        }
    }
}
