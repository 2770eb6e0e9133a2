using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>A drop that falls into a pot. The bubble it leaves gives the note, and rises a little as it closes.</summary>
public sealed class Raindrop() : Instrument("C5", "C8")
{
    public override float[] Play(Stroke stroke, Random chance)
    {
        var fade = 0.035 * Math.Pow(2, (84 - stroke.Pitch) / 24);
        var sound = new float[Audio.Frames(fade * 6)];
        var phase = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (double)i / Audio.Rate;
            phase += 2 * Math.PI * Pitch.Hertz(stroke.Pitch - 1.2 + Math.Min(3.5, time / fade * 1.2)) / Audio.Rate;
            sound[i] = (float)(0.7 * stroke.Force * Math.Sin(phase) * Math.Exp(-time / fade));
        }
        Ring.Knock(sound, 3500, 0.003, 0.12 * stroke.Force, chance);
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.002), fade);
    }
}
