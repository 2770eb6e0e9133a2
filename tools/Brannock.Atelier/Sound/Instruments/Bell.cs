/*
 * Adds four fading partials into one buffer, with no use of chance, then rounds off both ends so
 * that neither clicks.
 */
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>A felt-covered bell, more glow than ding. For sunshine and for things that are done.</summary>
public sealed class Bell() : Instrument("C4", "C7")
{
    public override float[] Play(Stroke stroke, Random chance)
    {
        // 2.6 s at pitch 72, halved for every 20 semitones up: pitch 92 rings 1.3 s.
        var ring = 2.6 * Math.Pow(2, (72 - stroke.Pitch) / 20);
        var sound = new float[Audio.Frames(ring)];

        Ring.Add(sound, stroke.Hertz, ring, 0.6 * stroke.Force);
        Ring.Add(sound, stroke.Hertz * 2, ring * 0.5, 0.14 * stroke.Force);
        // Force squared: at half force this partial drops to a quarter, the fundamental only to
        // half.
        Ring.Add(sound, stroke.Hertz * 2.997, ring * 0.28, 0.07 * stroke.Force * stroke.Force);
        Ring.Add(sound, stroke.Hertz * 5.42, ring * 0.06, 0.05 * stroke.Force * stroke.Force);
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.004), 0.05);
    }
}
