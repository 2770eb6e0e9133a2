using System.Diagnostics;
using Brannock.App;
using Brannock.Engine;

namespace Brannock.Desktop;

/// <summary>
/// Prints when each step of the start was done, in milliseconds since the process began, and how many of them the main thread
/// has worked.
/// </summary>
internal static class StartMeter
{
    private static readonly string[] s_steps = ["[Benchmark]: (", "[BrannockMain]"];

    public static void Attach(Loop loop)
    {
        var begin = Process.GetCurrentProcess().StartTime.ToUniversalTime();
        var firstPicture = 0.0;
        var rest = Log.Sink;
        Log.Sink = (level, text) =>
        {
            if (Array.Exists(s_steps, step => text.StartsWith(step, StringComparison.Ordinal))) Print(text);
            else rest(level, text);
        };
        loop.Scenes.Loaded += scene => Print($"scene {scene.Name}");
        loop.Scenes.Loaded += NoteFirstTown;
        loop.On(Phase.Input, NoteFirstPicture);

        // The first scene opens at the end of frame 1 and is on the screen when frame 3 begins
        void NoteFirstPicture()
        {
            if (loop.Time.Frame < 3) return;
            firstPicture = Passed();
            Print("first picture");
            loop.Post(() => loop.Off(Phase.Input, NoteFirstPicture));
        }

        void NoteFirstTown(Scene scene)
        {
            if (scene.Name != SceneNames.GAME) return;
            loop.Scenes.Loaded -= NoteFirstTown;
            Console.WriteLine(FormattableString.Invariant(
                $"The town is built after {Passed():0} ms, {Passed() / firstPicture:0.00} times as late as the first picture"));
        }

        double Passed() => (DateTime.UtcNow - begin).TotalMilliseconds;

        void Print(string text) => Console.WriteLine($"{Passed(),6:0} {ThreadClock.Milliseconds,6:0} {text}");
    }
}
