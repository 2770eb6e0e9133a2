/*
 * Opens the game in a real window and runs a script of steps in it, one part of a frame sequence
 * after another. Play scrolls through the town, then visits the gallery pages, and takes the
 * slowest frame of each part from a SlowestFrame that listens to the loop. Taking a figure also
 * resets it, so the order of waits and takes decides which frames belong to which row. All
 * printing waits until the last page has been shown.
 */
using System.Collections;
using System.Diagnostics;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Bench;

/// <summary>
/// One window shows the largest town, then every page of the gallery, and so every screen: the memory of the process, and the slowest
/// frame in which something is shown for the first time.
/// </summary>
internal sealed class ScreensBench(BenchGame game)
{
    private const float SECONDS_A_PAGE = 1.5f;
    private const int SLOWEST_PAGES = 3, SCROLL_FRAMES = 120;
    /// <summary>Milliseconds of work that nobody feels in a single frame.</summary>
    private const double LIMIT = 33;

    public static void Run(bool isShort, int width, int height)
    {
        using var game = new BenchGame(FullTown.Page, isHeadless: false);
        // A short run visits only the first page.
        game.PlayInWindow(host => new ScreensBench(game).Play(host, [.. GamePages.All.Take(isShort ? 1 : int.MaxValue)]), width, height);
    }

    private IEnumerable Play(WindowHost host, GamePage[] pages)
    {
        host.DrawsEvery = 30;
        // Leaves out frames that the loading screen hides completely, as nobody sees them stutter.
        var (frames, openings) = (new SlowestFrame(game.Loop, () => Cover >= 1), new List<(string Page, FrameLength Frame)>());
        // The opposite choice: it counts only frames in which the loading screen is partly
        // transparent, while it fades in or out.
        var fades = new SlowestFrame(game.Loop, () => Cover is 0 or >= 1);
        yield return Wait.Seconds(SECONDS_A_PAGE);
        // The result is dropped on purpose, so that what happened while the town settled is not
        // charged to the scroll.
        frames.Take();
        foreach (var step in Scroll(game.Get<TamselCamera>())) yield return step;
        var (scroll, first) = (frames.Take(), Environment.WorkingSet);
        foreach (var page in pages)
        {
            // The page is first opened without its Show step, and the take after it drops the
            // frames of loading. Show then runs by itself, so the figure covers only what it
            // opens.
            yield return Open(page with { Show = null });
            frames.Take();
            page.Show?.Invoke(game.Services);
            yield return Wait.Seconds(SECONDS_A_PAGE);
            // A page without Show opens nothing and gets no row; the take for the next page
            // discards its frames.
            if (page.Show is not null) openings.Add((page.Name, frames.Take()));
        }

        var window = host.Cameras.Screen;
        Console.WriteLine($"| Slowest frame, {window.X} x {window.Y} | ms worked | of them drawing | ms passed |");
        Console.WriteLine("| --- | --- | --- | --- |");
        Print("first scroll through the town of 12", scroll);
        // Covers the whole run, as this is its only take.
        var fade = fades.Take();
        Print("loading screen that comes or goes", fade);
        openings.Sort(static (a, b) => b.Frame.Worked.CompareTo(a.Frame.Worked));
        // Sorted from slowest to fastest, so the middle entry is the median. A short run may have
        // no entry, and reading one would then throw.
        if (openings.Count > 0) Print($"median of {openings.Count} pages that open something", openings[openings.Count / 2].Frame);
        foreach (var (page, frame) in openings.Take(SLOWEST_PAGES)) Print(page, frame);
        string[] late = [.. openings.Where(static o => o.Frame.Worked > LIMIT).Select(static o => o.Page)];
        Console.WriteLine($"Over the limit of {LIMIT} ms: {(scroll.Worked > LIMIT ? "the scroll, " : "")}"
            + $"{(fade.Worked > LIMIT ? "the loading screen, " : "")}{late.Length} pages {string.Join(", ", late)}");
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"Memory of the process in MB: {first / 1_000_000} in the town of 12, {process.WorkingSet64 / 1_000_000} "
            + $"after {pages.Length} pages, {process.PeakWorkingSet64 / 1_000_000} at its peak");
    }

    /// <summary>How much the loading screen hides: 1 is all.</summary>
    private float Cover => game.Get<LoadingScreen>().Node is { ActiveSelf: true } screen ? screen.Need<CanvasGroup>().Alpha : 0;

    private IEnumerator Open(GamePage page)
    {
        game.Get<GameGallery>().Open(page);
        yield return Wait.Until(() => game.IsThere);
        yield return null;
    }

    /// <summary>From where it stands to the one end of the town, and on to the other.</summary>
    private static IEnumerable Scroll(TamselCamera camera)
    {
        // Clamping the extreme floats yields the two ends of the camera's range without knowing
        // them. Each leg starts where the camera stands, so the second crosses the whole town.
        foreach (var end in (float[])[camera.Clamp(float.MaxValue), camera.Clamp(float.MinValue)])
            for (var (frame, start) = (1, camera.Height); frame <= SCROLL_FRAMES; frame++)
            {
                // Counting from 1 to 120 makes the last step exactly 1, so each leg ends right on
                // its limit.
                camera.Height = float.Lerp(start, end, frame / (float)SCROLL_FRAMES);
                yield return null;
            }
    }

    /// <summary>
    /// The three figures are separate maxima and may come from different frames, so they need not
    /// add up.
    /// </summary>
    private static void Print(string what, FrameLength frame) =>
        Console.WriteLine(FormattableString.Invariant($"| {what} | {frame.Worked:0} | {frame.Drawing:0} | {frame.Passed:0} |"));
}
