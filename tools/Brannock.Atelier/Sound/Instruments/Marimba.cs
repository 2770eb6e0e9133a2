using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>Rosewood bars and wool mallets. Carries most tunes of the town.</summary>
public sealed class Marimba() : Instrument("C3", "C7")
{
    public override float[] Play(Stroke stroke, Random chance)
    {
        var ring = 1.5 * Math.Pow(2, (60 - stroke.Pitch) / 16);
        var sound = new float[Audio.Frames(ring)];
        var hard = stroke.Force * stroke.Force;

        Ring.Add(sound, stroke.Hertz, ring, 0.8 * stroke.Force);
        Ring.Add(sound, stroke.Hertz * 3.98, ring * 0.24, 0.32 * hard);
        Ring.Add(sound, stroke.Hertz * 9.7, ring * 0.06, 0.08 * hard * stroke.Force);
        Ring.Knock(sound, 900 + 1500 * stroke.Force, 0.012, 0.25 * hard, chance);

        // Wood is not quite straight: loud bars buzz a little.
        for (var i = 0; i < sound.Length; i++)
            sound[i] = (float)(Math.Tanh(1.4 * sound[i] + 0.08) - Math.Tanh(0.08)) / 1.4f;
        Filter.HighPass(60).Run(sound);
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.0015), 0.03);
    }
}
