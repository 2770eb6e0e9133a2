using System.Collections;
using System.Diagnostics;
using Brannock.App;
using Brannock.Debug;
using Brannock.Engine;

namespace Brannock.Bench;

/// <summary>The memory of the process while one window shows every page of the gallery in turn, and so every screen and chapter.</summary>
internal static class ScreensBench
{
    private const float SECONDS_A_PAGE = 1.5f;

    public static void Run(bool isShort)
    {
        GamePage[] pages = [.. isShort ? [] : GamePages.All, FullTown.Page];
        using var game = new BenchGame(new("First town", "stage_001"), isHeadless: false);
        game.PlayInWindow(host => Play(game, host, pages, restSeconds: isShort ? 0 : 5));
    }

    private static IEnumerable Play(BenchGame game, WindowHost host, GamePage[] pages, int restSeconds)
    {
        host.DrawsEvery = 30;
        if (restSeconds == 0) Console.WriteLine("Without a rest, so the decoded pages still count:");
        foreach (var step in Rest("in the first town", restSeconds)) yield return step;
        foreach (var page in pages)
        {
            game.Get<GameGallery>().Open(page);
            yield return Wait.Until(() => game.IsThere);
            yield return Wait.Seconds(SECONDS_A_PAGE);
        }
        foreach (var step in Rest($"in the town of 12, after {pages.Length - 1} pages of the gallery", restSeconds)) yield return step;
        using var process = Process.GetCurrentProcess();
        Print("at its peak, with the decoded pages of towns that load", process.PeakWorkingSet64);
    }

    /// <summary>Decoded pages are freed by the real clock.</summary>
    private static IEnumerable Rest(string when, int seconds)
    {
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < seconds;) yield return null;
        Print(when, Environment.WorkingSet);
    }

    private static void Print(string when, long bytes) => Console.WriteLine($"Memory of the process {when}: {bytes / 1_000_000} MB");
}
