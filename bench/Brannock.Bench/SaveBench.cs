/*
 * Measures two spans of the same flush: how long the call that starts it holds the caller, and how
 * long until the writing is finished. Each round first changes every record, so that all 50 are
 * dirty, then flushes and waits for the writer. The two sets of samples are printed separately as
 * median, 95th percentile and worst.
 */
using System.Diagnostics;
using Tivra;

namespace Brannock.Bench;

/// <summary>One flush of 50 changed records, as it holds up the frame that runs it.</summary>
internal static class SaveBench
{
    private const int RECORDS = 50;
    private const int FLUSHES = 100;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("save-bench").FullName;
        var serializer = new JsonSerializer(folder);
        var container = new DependencyContainer();
        // The records are given this container, so both services are bound before any record is
        // made.
        container.Bind<ISerializer>(serializer);
        container.Bind<ITimerService>(new TimerService());
        GeneratorEntitySavedData[] records =
            [.. Enumerable.Range(0, RECORDS).Select(number => new GeneratorEntitySavedData($"main_game_generator{number}", container))];

        var milliseconds = new double[FLUSHES];
        var untilStored = new double[FLUSHES];
        // The 20 rounds below zero warm up the code and are not recorded.
        for (var flush = -20; flush < FLUSHES; flush++)
        {
            foreach (var record in records)
            {
                record.IncrementGeneratorUnit(1);
            }
            var start = Stopwatch.GetTimestamp();
            serializer.SerializeDirty();
            var held = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Waiting here also keeps a flush from overlapping the next one, and leaves no write
            // pending when the folder is deleted.
            serializer.FinishWriting();
            if (flush >= 0)
            {
                milliseconds[flush] = held;
                untilStored[flush] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
        }
        Directory.Delete(folder, recursive: true);

        Print("holds up the frame for", milliseconds);
        Print("is on the disk after", untilStored);
    }

    private static void Print(string what, double[] milliseconds)
    {
        // Sorts the caller's array in place, after which the percentiles are plain positions: 50,
        // 95 and the last of 100.
        Array.Sort(milliseconds);
        Console.WriteLine(
            $"A flush of {RECORDS} records {what}, in ms: median {milliseconds[FLUSHES / 2]:0.00}, 95 % {milliseconds[FLUSHES * 95 / 100]:0.00}, worst {milliseconds[^1]:0.00}");
    }
}
