using System.Diagnostics;
using System.Globalization;

namespace Brannock.Engine;

/// <summary>What a frame costs: processor time on our side and in the driver, draw calls, bytes. Means over half a second.</summary>
public sealed class FrameMeter
{
    private const double Period = 0.5;

    private long _periodStart = Stopwatch.GetTimestamp(), _bytesBefore, _bytes;
    private double _frameStart, _handedOver, _ours, _drivers;
    private int _frames;

    /// <summary>Raised after each drawn frame, with its own figures.</summary>
    public event Action<FrameCost>? Measured;

    public FrameCost Mean { get; private set; }
    public double FramesPerSecond { get; private set; }

    public void Begin() => (_frameStart, _bytesBefore) = (ThreadClock.Milliseconds, GC.GetAllocatedBytesForCurrentThread());

    /// <summary>The batches are ready; what follows is the work of the graphics library and its driver.</summary>
    public void HandOver() => _handedOver = ThreadClock.Milliseconds;

    public void End(int drawCalls)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread() - _bytesBefore;
        var frame = new FrameCost(_handedOver - _frameStart, ThreadClock.Milliseconds - _handedOver, drawCalls, bytes);
        Measured?.Invoke(frame);
        (_ours, _drivers, _bytes, _frames) = (_ours + frame.Milliseconds, _drivers + frame.DriverMilliseconds, _bytes + bytes, _frames + 1);
        var seconds = Stopwatch.GetElapsedTime(_periodStart).TotalSeconds;
        if (seconds < Period) return;
        Mean = new(_ours / _frames, _drivers / _frames, drawCalls, _bytes / _frames);
        FramesPerSecond = _frames / seconds;
        (_periodStart, _ours, _drivers, _bytes, _frames) = (Stopwatch.GetTimestamp(), 0, 0, 0, 0);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Mean.Milliseconds:0.00} + {Mean.DriverMilliseconds:0.00} ms, {Mean.DrawCalls} calls, {Mean.Bytes} bytes, {FramesPerSecond:0} fps");
}

public readonly record struct FrameCost(double Milliseconds, double DriverMilliseconds, int DrawCalls, long Bytes);
