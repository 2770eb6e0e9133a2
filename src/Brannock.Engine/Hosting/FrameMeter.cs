using System.Diagnostics;
using System.Globalization;

namespace Brannock.Engine;

/// <summary>What a frame costs: processor time on our side, draw calls, bytes allocated. Means over half a second.</summary>
public sealed class FrameMeter
{
    private const double Period = 0.5;

    private long _periodStart = Stopwatch.GetTimestamp(), _frameStart, _ticks, _bytesBefore, _bytes;
    private int _frames;

    public double Milliseconds { get; private set; }
    public double FramesPerSecond { get; private set; }
    public int DrawCalls { get; private set; }
    public long BytesPerFrame { get; private set; }

    public void Begin()
    {
        _frameStart = Stopwatch.GetTimestamp();
        _bytesBefore = GC.GetAllocatedBytesForCurrentThread();
    }

    public void End(int drawCalls)
    {
        var now = Stopwatch.GetTimestamp();
        _ticks += now - _frameStart;
        _bytes += GC.GetAllocatedBytesForCurrentThread() - _bytesBefore;
        _frames++;
        DrawCalls = drawCalls;
        var seconds = Stopwatch.GetElapsedTime(_periodStart, now).TotalSeconds;
        if (seconds < Period) return;
        Milliseconds = _ticks * 1000.0 / Stopwatch.Frequency / _frames;
        BytesPerFrame = _bytes / _frames;
        FramesPerSecond = _frames / seconds;
        (_periodStart, _ticks, _bytes, _frames) = (now, 0, 0, 0);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Milliseconds:0.00} ms, {DrawCalls} draw calls, {BytesPerFrame} bytes a frame, {FramesPerSecond:0} frames a second");
}
