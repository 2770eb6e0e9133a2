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

        void Print(string text) => Console.WriteLine($"{(DateTime.UtcNow - begin).TotalMilliseconds,6:0} {text}");
    }
}
