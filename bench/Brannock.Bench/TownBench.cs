using System.Collections;
using System.Diagnostics;
using Brannock.Engine;
using Tivra;

namespace Brannock.Bench;

/// <summary>What a frame of the fullest town costs, and whether it still costs that after a long time.</summary>
internal static class TownBench
{
    private const int FRAMES = 600;

    /// <param name="isShort">Only shows that the figures can still be made.</param>
    public static void Run(bool isShort)
    {
        var (collections, hours) = isShort ? (20, 0.02f) : (1000, 10);
        MeasureWithoutWindow(collections, hours);
        ShowInWindow(isShort ? 60 : 5 * FRAMES);
    }

    private static void MeasureWithoutWindow(int collections, float hours)
    {
        using var town = new FullTown();
        Console.WriteLine("| Town of 12, without a window | ms a frame: median | worst | draw calls | bytes a frame: median | mean | tweens | routines | nodes | MB kept |");
        Console.WriteLine("| --- | --- | --- | --- | --- | --- | --- | --- | --- | --- |");
        using var host = new HeadlessHost(town.Loop);
        host.RunUntil(() => town.IsThere);
        town.ShowDialog();
        host.Run(10);
        Measure("all produce, a dialog is open", host);
        town.Automate();
        host.Run(10);
        Measure("all but one automated", host);
        var collected = 0;
        town.Get<IEventManager>().Subscribe<CollectFromGeneratorPlayerEvent>(_ => collected++);
        host.RunUntil(() => collected >= collections, limit: float.MaxValue);
        Measure($"{collections} collections later", host);
        host.Step = 0.25f;
        host.Run(hours * 3600);
        host.Step = 1 / 60f;
        host.Run(10);
        Measure($"{hours} hours later", host);
    }

    private static void Measure(string what, HeadlessHost host)
    {
        host.Painter.Records = true;
        host.Run(0.5f);
        var (times, bytes) = (new double[FRAMES], new long[FRAMES]);
        for (var i = 0; i < FRAMES; i++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            host.Frame();
            (times[i], bytes[i]) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        var (calls, loop) = (host.Painter.DrawCalls, host.Loop);
        host.Painter.Records = false;
        Console.WriteLine(FormattableString.Invariant(
            $"| {what} | {Median(times):0.00} | {times.Max():0.00} | {calls} | {Median(bytes)} | {bytes.Average():0} | {loop.Use<Tweens>().Count} | {loop.Routines.Count} | {Count(loop.Scenes.Current!.Root)} | {GC.GetTotalMemory(true) / 1e6:0.0} |"));
    }

    private static void ShowInWindow(int frames)
    {
        using var town = new FullTown();
        try
        {
            using var host = new WindowHost(town.Loop, unseen: true) { Step = 1 / 60f };
            host.Loop.Routines.Run(Play());
            host.Run();

            IEnumerator Play()
            {
                yield return Wait.Until(() => town.IsThere);
                town.ShowDialog();
                for (var i = 0; i < frames; i++) yield return null;
                Console.WriteLine($"The same in a window: {host.Meter}");
                host.State.RequestQuit();
            }
        }
        catch (NoDisplayException e)
        {
            Console.WriteLine($"No figures of a window: {e.Message}");
        }
    }

    private static int Count(Node node) => 1 + node.Children.Sum(Count);

    private static T Median<T>(T[] values) => values.Order().ElementAt(values.Length / 2);
}
