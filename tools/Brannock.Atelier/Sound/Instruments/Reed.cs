/*
 * Plays a reed note by reading one precomputed turn of the wave over and over. Play builds the
 * table for the note's pitch and force, lets Blow add one or two reeds from it, then dulls the sum
 * with a filter that follows the envelope. The envelope shapes the result last, so the breath
 * noise fades with the note.
 */
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>Free reeds: the accordion has two that disagree a little, the melodica one and a human breath.</summary>
public sealed class Reed : Instrument
{
    private const int Size = 2048;

    private readonly double _quarrel, _vibrato, _rise;

    private Reed(string lowest, string highest, double quarrel, double vibrato, double rise) : base(lowest, highest) =>
        (_quarrel, _vibrato, _rise) = (quarrel, vibrato, rise);

    public static Reed Accordion() => new("F2", "C6", 0.055, 0, 0.07);

    public static Reed Melodica() => new("F3", "C6", 0, 0.11, 0.035);

    public override float[] Play(Stroke stroke, Random chance)
    {
        // The hold never drops below 0.02 s, so even a very short note gets its full rise and
        // fall: an accordion asked for 0.05 s plays 0.07 + 0.02 + 0.09 = 0.18 s.
        var envelope = new Envelope(_rise, Math.Max(0.02, stroke.Seconds - _rise), 0.09);
        var sound = new float[Audio.Frames(envelope.Length)];
        var wave = Wave(stroke.Hertz, stroke.Force);

        Blow(sound, wave, stroke.Pitch - _quarrel, chance.NextDouble(), 1);
        // The two reeds stand 0.11 semitone apart, which near 440 Hz beats almost three times a
        // second. The second is weaker, so the beating never reaches silence.
        if (_quarrel > 0)
            Blow(sound, wave, stroke.Pitch + _quarrel, chance.NextDouble(), 0.55);

        // A reed that gets little air is dull: it opens with the bellows.
        var air = Filter.Band(2200, 0.8);
        var dull = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (double)i / Audio.Rate;
            var bellows = 0.8 + 0.2 * Math.Sin(Math.PI * time / envelope.Length);
            var open = (0.12 + 0.75 * envelope.At(time)) * bellows;
            // A one-pole low pass. At full envelope open is at most 0.87, so dull moves towards
            // the input without overshooting.
            dull += open * (sound[i] - dull);
            sound[i] = (float)(dull * bellows + 0.006 * air.Next(2 * chance.NextDouble() - 1));
        }
        return envelope.Shape(sound);
    }

    private void Blow(float[] into, float[] wave, double pitch, double phase, double gain)
    {
        for (var i = 0; i < into.Length; i++)
        {
            var time = (double)i / Audio.Rate;
            // Vibrato waits 0.25 s and is full a third of a second later, so short notes stay
            // straight.
            var sway = _vibrato * Math.Clamp((time - 0.25) * 3, 0, 1) * Math.Sin(2 * Math.PI * 5.1 * time);
            phase += Pitch.Hertz(pitch + sway - 0.25 * Math.Exp(-time / 0.03)) / Audio.Rate;
            // Keeping phase below 1 keeps at + 1 inside the table.
            phase -= Math.Floor(phase);
            var place = phase * Size;
            var at = (int)place;
            into[i] += (float)(gain * (wave[at] + (wave[at + 1] - wave[at]) * (place - at)));
        }
    }

    /// <summary>One turn of the reed, with no overtone above 5 kHz: it sits in a wooden box.</summary>
    private static float[] Wave(double hertz, double force)
    {
        // One extra sample repeats the first, so Blow can interpolate past the last step without
        // wrapping.
        var wave = new float[Size + 1];
        // At 440 Hz this stops after 11 overtones, since the twelfth would be 5280 Hz.
        for (var overtone = 1; overtone <= 24 && overtone * hertz < 5000; overtone++)
        {
            var high = overtone * hertz / 1700;
            var gain = 0.16 * Math.Pow(overtone, -0.75) / (1 + high * high * (1.6 - force)) * (overtone % 2 == 0 ? 0.75 : 1);
            for (var i = 0; i <= Size; i++)
                wave[i] += (float)(gain * Math.Sin(2 * Math.PI * overtone * i / Size + overtone * 0.7));
        }
        return wave;
    }
}
