using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

public enum DrumKind
{
    /// <summary>A soft heel on a barrel.</summary>
    Barrel,

    /// <summary>Brushes tapped on the skin.</summary>
    Tap,

    /// <summary>Brushes drawn round the skin.</summary>
    Swish,

    /// <summary>Rice in a tin.</summary>
    Shaker,
}

/// <summary>Drums for a town where the neighbours have just put the baby to bed. The pitch is not used.</summary>
public sealed class Drum(DrumKind kind) : Instrument("C1", "C8")
{
    public override float[] Play(Stroke stroke, Random chance)
    {
        var force = stroke.Force;
        switch (kind)
        {
            case DrumKind.Barrel:
                return Barrel(force, chance);
            case DrumKind.Tap:
                var tap = Noise.Puff(2300, 0.5, new Envelope(0.002, 0.004, 0.11), chance);
                Ring.Add(tap, 190, 0.12, 0.25);
                Audio.Scale(tap, force);
                return Envelope.FadeOut(tap, 0.01);
            case DrumKind.Swish:
                var swish = Noise.Puff(3600 + 500 * chance.NextDouble(), 0.7, new Envelope(stroke.Seconds * 0.55, 0, stroke.Seconds * 0.45), chance);
                Audio.Scale(swish, 0.5 * force);
                return swish;
            default:
                var shake = Noise.Puff(6200, 1.1, new Envelope(0.018, 0.004, 0.045), chance);
                Audio.Scale(shake, 0.6 * force);
                return shake;
        }
    }

    private static float[] Barrel(double force, Random chance)
    {
        var sound = new float[Audio.Frames(0.3)];
        var phase = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (double)i / Audio.Rate;
            phase += 2 * Math.PI * (62 + 70 * Math.Exp(-time / 0.018)) / Audio.Rate;
            sound[i] = (float)(force * 0.9 * Math.Sin(phase) * Math.Exp(-time / 0.055));
        }
        Ring.Knock(sound, 500, 0.015, 0.3 * force, chance);
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.002), 0.05);
    }
}
