using System.Diagnostics;
using Brannock.Engine;

namespace Brannock.Bench;

/// <summary>Keeps the longest of a loop's frames that somebody sees, from the input to the finished batches.</summary>
internal sealed class SlowestFrame
{
    private double _began, _laidOut;
    private long _beganAt;
    private FrameLength _slowest;

    public SlowestFrame(Loop loop, Func<bool> isCovered)
    {
        loop.On(Phase.Input, () => (_began, _beganAt) = (ThreadClock.Milliseconds, Stopwatch.GetTimestamp()));
        loop.On(Phase.Layout, () => _laidOut = ThreadClock.Milliseconds);
        loop.On(Phase.Draw, () =>
        {
            if (!isCovered()) End();
        });
    }

    /// <summary>The longest of each figure since the last call.</summary>
    public FrameLength Take()
    {
        var slowest = _slowest;
        _slowest = default;
        return slowest;
    }

    private void End()
    {
        var now = ThreadClock.Milliseconds;
        _slowest = new(Math.Max(_slowest.Worked, now - _began), Math.Max(_slowest.Drawing, now - _laidOut),
            Math.Max(_slowest.Passed, Stopwatch.GetElapsedTime(_beganAt).TotalMilliseconds));
    }
}

/// <summary>Milliseconds that the main thread has worked, those of them spent on drawing, and those that the clock showed.</summary>
internal readonly record struct FrameLength(double Worked, double Drawing, double Passed);
