namespace Brannock.Engine;

public sealed class FrameTime
{
    /// <summary>The longest step a frame may make: after a pause things go on, they don't leap.</summary>
    public const float LongestStep = 0.5f;

    /// <summary>Seconds since the last frame, scaled.</summary>
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }
    public float Scale { get; set; } = 1;
    /// <summary>Scaled seconds since the start.</summary>
    public double Now { get; private set; }
    public double RealNow { get; private set; }
    public long Frame { get; private set; }

    internal void Advance(float seconds)
    {
        RealDelta = seconds;
        Delta = MathF.Min(seconds, LongestStep) * Scale;
        Now += Delta;
        RealNow += seconds;
        Frame++;
    }
}
