/*
 * Lays fading partials and a short knock into one buffer whose length follows the pitch, then
 * smooths both ends.
 */
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>Steel teeth on a wooden lid. For nights, stories and Pearls.</summary>
public sealed class MusicBox() : Instrument("C5", "C8")
{
    public override float[] Play(Stroke stroke, Random chance)
    {
        var ring = 2.4 * Math.Pow(2, (72 - stroke.Pitch) / 18);
        var sound = new float[Audio.Frames(ring)];

        Ring.Add(sound, stroke.Hertz, ring, 0.6 * stroke.Force);
        // A twin a hair sharp makes the note shimmer: at 1000 Hz the two beat 1.2 times a second.
        Ring.Add(sound, stroke.Hertz * 1.0012, ring * 0.8, 0.12 * stroke.Force);
        Ring.Add(sound, stroke.Hertz * 2.002, ring * 0.35, 0.07 * stroke.Force);
        Ring.Add(sound, stroke.Hertz * 6.27, 0.09, 0.07 * stroke.Force * stroke.Force);
        // The lid keeps its own 410 Hz, whatever tooth is plucked.
        Ring.Add(sound, 410, 0.07, 0.06 * stroke.Force);
        Ring.Knock(sound, 2600, 0.005, 0.08 * stroke.Force, chance);
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.001), 0.05);
    }
}
