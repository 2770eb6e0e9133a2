/*
 * Plays many starts of the player program, each in a lane folder with its own copy of the program,
 * while one file is held. The first Play fills the Kept folder and tells the Pearls to expect;
 * only then can Cases list the files, because it reads the cache in Kept. The lanes then take
 * cases from one queue: Try lays out the data, and Play holds the file and talks with the program
 * line by line over its standard input and output. Failures are gathered and asserted at the end,
 * so one bad case doesn't hide the others.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Brannock.Engine;

namespace Brannock.Tests.App;

/// <summary>
/// Another program holds one of the game's files while it starts. Each start ends in the town, or in a popup whose Retry leads
/// there. Before there is a popup, a box of the system's own asks the same.
/// </summary>
public sealed class HeldStartTests : IDisposable
{
    private enum Hold
    {
        /// <summary>
        /// Moment and TenSeconds run from just before the program starts, for two and ten seconds.
        /// UntilRetry lasts until the first popup or box is reported.
        /// </summary>
        Moment, TenSeconds, UntilRetry,
        /// <summary>The game once ran as another user, and this one may not read what it has left.</summary>
        Closed,
    }

    /// <summary>
    /// The prefix also tells where a file lies: those under cache/ belong to the player's data
    /// folder, the others to the lane's copy of the program.
    /// </summary>
    private const string CACHE = "cache/", CONTENT = "content/", RECORDS = "server/";
    private const int GIFT = 318;
    /// <summary>The player's program gives up earlier.</summary>
    private static readonly TimeSpan s_longest = TimeSpan.FromMinutes(6);
    /// <summary>For the first window, for a step, for the art and for the town.</summary>
    private static readonly string[] s_usual =
        ["content/settings/UIScreenDatabase.json", "content/layouts/scenes/splash.xml", "content/server/dev/localization.zip", "cache/asset_bundles/main_town", "cache/game_data"];

    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-holds-").FullName;
    private readonly ConcurrentDictionary<string, int> _outcomes = [];
    private readonly ConcurrentBag<string> _failures = [];
    /// <summary>
    /// The Pearls as the program told them in the very first town, before the gift was added.
    /// </summary>
    private string _pearls = "";

    private string Kept => Path.Combine(_folder, "kept");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task A_start_with_a_held_file_ends_in_the_town_or_in_a_popup_whose_retry_works()
    {
        // Most of the time they wait
        string[] lanes = [.. Enumerable.Range(0, Holds is null ? 2 : 5).Select(lane => Path.Combine(_folder, $"{lane}"))];
        // Each lane needs its own copy, since a file held in a shared one would disturb the starts
        // in the other lanes.
        Array.ForEach(lanes, CopyProgram);
        _pearls = await Play(lanes[0], Kept, null, Hold.Moment, $"{GIFT}");
        var cases = new ConcurrentQueue<(string File, Hold Hold)>(Cases(lanes[0]));
        await Task.WhenAll(lanes.Select(async lane =>
        {
            while (cases.TryDequeue(out var next)) await Try(lane, next.File, next.Hold);
        }));
        TestContext.Current.SendDiagnosticMessage($"Starts: {string.Join(", ", _outcomes.Select(static o => $"{o.Value} {o.Key}"))}");
        Assert.Empty(_failures);
    }

    /// <summary>BRANNOCK_HOLDS asks for so many files, each held in all ways.</summary>
    private static int? Holds =>
        int.TryParse(Environment.GetEnvironmentVariable("BRANNOCK_HOLDS"), CultureInfo.InvariantCulture, out var holds) ? holds : null;

    private IEnumerable<(string, Hold)> Cases(string lane)
    {
        string[] all =
        [
            .. FilesIn(lane).Where(static file => file.StartsWith(CONTENT, StringComparison.Ordinal) || file.StartsWith(RECORDS, StringComparison.Ordinal)),
            .. FilesIn(Path.Combine(Kept, "cache")).Select(static file => CACHE + file),
        ];
        // Without the variable, the five usual files are held until the retry, and the two in the
        // cache are also closed on Linux: seven starts there, five elsewhere. Each entry of
        // s_usual is only a beginning, and First throws if no file matches it.
        if (Holds is not { } count)
        {
            var usual = Array.ConvertAll(s_usual, start => all.First(file => file.StartsWith(start, StringComparison.Ordinal)));
            return usual.Select(static file => (file, Hold.UntilRetry)).Concat(usual.Where(CanBeClosed).Select(static file => (file, Hold.Closed)));
        }
        // The count is also the seed, so the same number picks the same files from an equal list.
        // A count of 3 gives 9 to 12 cases on Linux, depending on how many of the files lie in the
        // cache.
        new Random(count).Shuffle(all);
        return
            from file in all.Take(count)
            from hold in Enum.GetValues<Hold>()
            where hold != Hold.Closed || CanBeClosed(file)
            select (file, hold);
    }

    /// <summary>
    /// Nothing gives a closed file its rights back. That does no harm in the cache, which is copied
    /// anew for each case and deleted after it, but a closed file of the lane's program would spoil
    /// the cases that follow.
    /// </summary>
    private static bool CanBeClosed(string file) => OperatingSystem.IsLinux() && file.StartsWith(CACHE, StringComparison.Ordinal);

    private async Task Try(string lane, string file, Hold hold)
    {
        var data = Path.Combine(lane, "data");
        var isKept = file.StartsWith(CACHE, StringComparison.Ordinal);
        // For the other files the data folder is left out, so the program begins with a new
        // player.
        if (isKept) Copy(Kept, data, static _ => true);
        try
        {
            var pearls = await Play(lane, data, Path.Combine(isKept ? data : lane, file), hold, "");
            // Kept was saved after the gift. If the first town showed 100 Pearls, a start from
            // Kept must show 100 + 318 = 418, and a new player 100.
            var expected = isKept ? $"{int.Parse(_pearls, CultureInfo.InvariantCulture) + GIFT}" : _pearls;
            if (pearls != expected) _failures.Add($"{file}, {hold}: {pearls} Pearls instead of {expected}");
        }
        catch (Exception e)
        {
            _failures.Add($"{file}, {hold}: {e.Message}");
        }
        Directory.Delete(data, recursive: true);
    }

    /// <summary>Answers the Pearls that the player finds in the town.</summary>
    private async Task<string> Play(string lane, string data, string? file, Hold hold, string gift)
    {
        // FileShare.None keeps the file from others until held is disposed: by the timer, by the
        // first popup or box, or at the end of this method. Disposing it more than once is
        // harmless.
        using var held = file is null || hold == Hold.Closed ? null : new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None);
        string[] line = [Path.Combine(lane, OperatingSystem.IsWindows() ? "Brannock.Player.exe" : "Brannock.Player"), data, "start"];
        if (hold == Hold.Closed && OperatingSystem.IsLinux())
        {
            File.SetUnixFileMode(file!, UnixFileMode.None);
            // Root may read everything, unless it gives that up
            const string power = "-dac_override,-dac_read_search";
            if (Environment.IsPrivilegedProcess) line = ["setpriv", $"--inh-caps={power}", $"--bounding-set={power}", .. line];
        }
        var (outcome, told) = ("straight to the town", new List<string>());
        using var release = new Timer(_ => held?.Dispose(), null,
            hold switch { Hold.Moment => 2_000, Hold.TenSeconds => 10_000, _ => Timeout.Infinite }, Timeout.Infinite);
        using var game = Process.Start(new ProcessStartInfo(line[0], line[1..])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, WorkingDirectory = _folder,
        })!;
        // Killing the program closes its output, so the loop below ends and the exception reports
        // what had been told.
        using var end = new Timer(_ => game.Kill(), null, s_longest, Timeout.InfiniteTimeSpan);
        // Read alongside the output; otherwise a full error pipe could block the program while
        // this side waits for its next line.
        var errors = game.StandardError.ReadToEndAsync();
        while (await game.StandardOutput.ReadLineAsync() is { } news)
        {
            told.Add(news);
            if (news.StartsWith("town ", StringComparison.Ordinal))
            {
                // The program waits for this line in the town. It is empty in all plays but the
                // first.
                await game.StandardInput.WriteLineAsync(gift);
                await game.WaitForExitAsync();
                if (file is not null) _outcomes.AddOrUpdate(outcome, 1, static (_, count) => count + 1);
                return news["town ".Length..];
            }
            // A later popup or box replaces the earlier one, so the outcome names the last before
            // the town.
            if (news.StartsWith("popup ", StringComparison.Ordinal)) outcome = $"through \"{news["popup ".Length..]}\"";
            else if (news.StartsWith("box ", StringComparison.Ordinal)) outcome = "through a box";
            else continue;
            // The file must be free before the answer is sent, or the retry would meet it still
            // held.
            if (hold == Hold.UntilRetry) held?.Dispose();
            await game.StandardInput.WriteLineAsync();
        }
        // Reached only if the output ended without a town. The last 20 lines and the errors go
        // into the message, which Try records as a failure.
        await game.WaitForExitAsync();
        throw new InvalidOperationException(string.Join('\n', [.. told.TakeLast(20), await errors]));
    }

    private static void CopyProgram(string lane)
    {
        // Takes the files at the top of the build folder and those under server/; other subfolders
        // stay behind.
        Copy(AppContext.BaseDirectory, lane, static file => !file.Contains('/') || file.StartsWith(RECORDS, StringComparison.Ordinal));
        // A game without a window opens neither the pictures of a set nor the sounds
        foreach (var root in ContentFiles.Roots)
            Copy(root, Path.Combine(lane, "content"), static file =>
                !(file.EndsWith(".png", StringComparison.Ordinal) && file.Count('/') == 1) && !file.StartsWith("sounds/effects", StringComparison.Ordinal));
    }

    private static void Copy(string from, string to, Func<string, bool> isWanted)
    {
        foreach (var file in FilesIn(from).Where(isWanted))
        {
            var copy = Path.Combine(to, file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(Path.Combine(from, file), copy, overwrite: true);
        }
    }

    /// <summary>
    /// Forward slashes let the prefixes match on every system, and the ordinal order gives First
    /// and the seeded shuffle a fixed list to work on.
    /// </summary>
    private static IEnumerable<string> FilesIn(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')).Order(StringComparer.Ordinal);
}
