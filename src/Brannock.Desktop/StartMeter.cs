using System.Diagnostics;
using Brannock.Engine;

namespace Brannock.Desktop;

/// <summary>Prints when each step of the start was done, in milliseconds since the process began.</summary>
internal static class StartMeter
{
    private static readonly string[] s_steps = ["[Benchmark]: (", "[BrannockMain]"];

    public static void Attach(Loop loop)
    {
        var begin = Process.GetCurrentProcess().StartTime.ToUniversalTime();
        var rest = Log.Sink;
        Log.Sink = (level, text) =>
        {
            if (Array.Exists(s_steps, step => text.StartsWith(step, StringComparison.Ordinal))) Print(text);
            else rest(level, text);
        };
        loop.Scenes.Loaded += scene => Print($"scene {scene.Name}");
        loop.On(Phase.Input, NoteFirstPicture);

        // The first scene opens at the end of frame 1 and is on the screen when frame 3 begins
        void NoteFirstPicture()
        {
            if (loop.Time.Frame < 3) return;
            Print("first picture");
            loop.Post(() => loop.Off(Phase.Input, NoteFirstPicture));
        }

        void Print(string text) => Console.WriteLine($"{(DateTime.UtcNow - begin).TotalMilliseconds,6:0} {text}");
    }
}
