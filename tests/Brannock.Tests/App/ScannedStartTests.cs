using System.Diagnostics;

namespace Brannock.Tests.App;

/// <summary>A virus scanner looks at each new file, and nobody else may touch it meanwhile.</summary>
public sealed class ScannedStartTests : IDisposable
{
    /// <summary>The game waits for almost three seconds, and a busy machine lets go late.</summary>
    private static readonly TimeSpan s_scan = TimeSpan.FromSeconds(0.8);

    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-scan-").FullName;
    private readonly Dictionary<string, (FileStream File, long Since)?> _seen = [];

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task A_first_start_leads_straight_to_the_town()
    {
        using var game = Process.Start(new ProcessStartInfo(
            Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Brannock.Player.exe" : "Brannock.Player"), [_folder, "start"])
        {
            // Not where its runtimeconfig.json lies, or a published one takes itself for the dotnet command
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, WorkingDirectory = Path.GetTempPath(),
        })!;
        _ = game.StandardError.ReadToEndAsync();
        var news = ReadNews(game.StandardOutput);
        while (!news.IsCompleted)
        {
            Scan();
            await Task.Delay(5);
        }
        foreach (var scanned in _seen.Values) scanned?.File.Dispose();
        game.StandardInput.Close();
        await game.WaitForExitAsync();
        Assert.True((await news).Split('\n')[^1].StartsWith("town ", StringComparison.Ordinal), await news);
        Assert.True(_seen.Count > 50, $"Only {_seen.Count} files were seen");
    }

    /// <summary>Up to the first box or popup, or else the town.</summary>
    private static async Task<string> ReadNews(TextReader game)
    {
        var lines = new List<string>();
        do lines.Add(await game.ReadLineAsync() ?? "box that nobody has seen");
        while (lines[^1].Split(' ')[0] is not ("town" or "popup" or "box"));
        return string.Join('\n', lines);
    }

    private string[] Find()
    {
        try
        {
            return Directory.GetFiles(_folder, "*", SearchOption.AllDirectories);
        }
        catch (DirectoryNotFoundException)
        {
            // The game has just moved one
            return [];
        }
    }

    private void Scan()
    {
        foreach (var (path, scanned) in _seen)
        {
            if (scanned is not var (file, since) || Stopwatch.GetElapsedTime(since) < s_scan) continue;
            file.Dispose();
            _seen[path] = null;
        }
        foreach (var path in Find())
        {
            try
            {
                // An empty one is only about to be written
                if (!_seen.ContainsKey(path) && new FileInfo(path).Length > 0) _seen[path] = (new(path, FileMode.Open, FileAccess.Read, FileShare.None), Stopwatch.GetTimestamp());
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The game still writes it, or has moved it
            }
        }
    }
}
