using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>One note as a player is asked for it.</summary>
/// <param name="Seconds">How long it is held; struck things ring on as they like.</param>
/// <param name="Force">0 to 1. More force is brighter, not only louder.</param>
/// <param name="From">The note before, when it is slurred to this one.</param>
public readonly record struct Stroke(double Pitch, double Seconds, double Force, double? From = null)
{
    public double Hertz => Kit.Pitch.Hertz(Pitch);
}

/// <param name="lowest">The range in which the instrument sounds like itself.</param>
public abstract class Instrument(string lowest, string highest)
{
    public int Lowest { get; } = Pitch.Parse(lowest);
    public int Highest { get; } = Pitch.Parse(highest);

    public abstract float[] Play(Stroke stroke, Random chance);
}
