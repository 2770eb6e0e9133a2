/*
 * Sums three quickly fading partials and a knock; the upper two are no whole multiples of the
 * note, which makes it wood and not a string.
 */
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>Any small hollow wood: blocks, lids, a shutter that somebody should see to.</summary>
public sealed class WoodBlock() : Instrument("C4", "C7")
{
    public override float[] Play(Stroke stroke, Random chance)
    {
        var ring = 0.11 * Math.Pow(2, (72 - stroke.Pitch) / 24);
        // The buffer is a fifth longer than the ring, so the closing fade falls on the tail.
        var sound = new float[Audio.Frames(ring * 1.2)];

        Ring.Add(sound, stroke.Hertz, ring, 0.7 * stroke.Force);
        Ring.Add(sound, stroke.Hertz * 1.52, ring * 0.7, 0.25 * stroke.Force);
        Ring.Add(sound, stroke.Hertz * 2.61, ring * 0.35, 0.16 * stroke.Force * stroke.Force);
        Ring.Knock(sound, 1800, 0.004, 0.2 * stroke.Force, chance);
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.001), 0.01);
    }
}
