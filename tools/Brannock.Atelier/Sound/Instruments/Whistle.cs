/*
 * Mixes a nearly pure tone with noise filtered around the same pitch, sample by sample, and lets
 * one envelope shape both.
 */
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>Somebody who whistles while waiting for the ferry: air first, then the note, sliding into place.</summary>
public sealed class Whistle() : Instrument("C5", "E7")
{
    public override float[] Play(Stroke stroke, Random chance)
    {
        var envelope = new Envelope(0.045, Math.Max(0.02, stroke.Seconds - 0.05), 0.08);
        var sound = new float[Audio.Frames(envelope.Length)];
        // A slurred note starts from the one before, but at most 5 semitones away: from 69 to 76
        // it starts at 71. Without a slur it scoops up from 0.7 below.
        var from = stroke.From is { } last ? Math.Clamp(last - stroke.Pitch, -5, 5) : -0.7;
        var air = Filter.Band(stroke.Hertz, 7);
        var phase = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (double)i / Audio.Rate;
            var slide = from * Math.Exp(-time / 0.018);
            // The sway begins after 0.22 s and is full at 0.47 s.
            var sway = 0.16 * Math.Clamp((time - 0.22) * 4, 0, 1) * Math.Sin(2 * Math.PI * 5.3 * time);
            phase += 2 * Math.PI * Pitch.Hertz(stroke.Pitch + slide + sway) / Audio.Rate;
            var tone = Math.Sin(phase) + 0.05 * Math.Sin(2 * phase) + 0.015 * Math.Sin(3 * phase);
            sound[i] = (float)(stroke.Force * (0.4 * tone + 0.22 * air.Next(2 * chance.NextDouble() - 1)));
        }
        return envelope.Shape(sound);
    }
}
