/*
 * Plays a full town in a real window through one routine and prints a table row for each of two
 * states, then the processor time used while minimised. Each yield hands control back to the
 * window, and the meter reports frame costs in between. The steps must keep their order, as each
 * goes on from the state that the last one left.
 */
using System.Collections;
using System.Diagnostics;
using Brannock.Engine;

namespace Brannock.Bench;

/// <summary>What a frame of the fullest town costs in the real window, and what the program costs while it is minimised.</summary>
internal static class TownBench
{
    /// <param name="isShort">Only shows that the figures can still be made.</param>
    public static void Run(bool isShort)
    {
        using var game = new BenchGame(FullTown.Page, isHeadless: false);
        game.PlayInWindow(host => Play(game, host, isShort));
    }

    private static IEnumerable Play(BenchGame game, WindowHost host, bool isShort)
    {
        var (warmUp, frames, minimisedSeconds) = isShort ? (0, 20, 1) : (1800, 600, 20);
        Console.WriteLine("| Town of 12 with offers, balloons, gull and a dialog | ms a frame: median | 95 % | ms in the driver "
            + "| draw calls | bytes a frame: median | mean | frames that allocate |");
        Console.WriteLine("| --- | --- | --- | --- | --- | --- | --- | --- |");
        host.DrawsEvery = 30;
        foreach (var step in game.SendGullAndShowDialog()) yield return step;
        for (var i = 0; i < warmUp; i++) yield return null;
        host.DrawsEvery = 1;
        foreach (var step in Measure("all wait to be collected from", host.Meter, frames)) yield return step;
        game.Automate();
        for (var i = 0; i < frames; i++) yield return null;
        foreach (var step in Measure("all but one automated", host.Meter, frames)) yield return step;
        foreach (var step in Minimise(host, minimisedSeconds)) yield return step;
    }

    private static IEnumerable Measure(string what, FrameMeter meter, int count)
    {
        var frames = new List<FrameCost>(count + 1);
        meter.Measured += frames.Add;
        while (frames.Count < count) yield return null;
        // Both method groups name the same list, so the delegates are equal and this removes the
        // handler. Otherwise the list would go on growing.
        meter.Measured -= frames.Add;
        FormattableString row = $"""
            | {what} | {Rank(f => f.Milliseconds, 50):0.00} | {Rank(f => f.Milliseconds, 95):0.00}
            | {Rank(f => f.DriverMilliseconds, 50):0.00} | {frames.Max(f => f.DrawCalls)} | {Rank(f => f.Bytes, 50)}
            | {frames.Average(f => f.Bytes):0} | {frames.Count(f => f.Bytes > 0)} of {count} |
            """;
        // The line breaks of the literal become spaces, because a table row must stay on one line.
        Console.WriteLine(FormattableString.Invariant(row).ReplaceLineEndings(" "));

        // Counts places from zero in ascending order: of 600 frames, 95 % reads place 570; of 20
        // it reads place 19, the last.
        double Rank(Func<FrameCost, double> figure, int percent) => frames.Select(figure).Order().ElementAt(count * percent / 100);
    }

    private static IEnumerable Minimise(WindowHost host, int seconds)
    {
        (host.ActsMinimised, host.Step) = (true, null);
        // The pause writes the save first
        for (var frame = 0; frame < 4; frame++) yield return null;
        var (clock, used) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
        while (clock.Elapsed.TotalSeconds < seconds) yield return null;
        // Processor time over clock time: 0.5 s used in 20 s gives 0.025, printed as 2.5 %.
        // Several busy threads can exceed 100 %.
        var share = (Environment.CpuUsage.TotalTime - used) / clock.Elapsed;
        Console.WriteLine(FormattableString.Invariant($"Minimised for {seconds} s, all threads: {100 * share:0.0} % of a core"));
    }
}
