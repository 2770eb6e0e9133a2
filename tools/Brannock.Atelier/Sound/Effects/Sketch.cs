using Brannock.Atelier.Sound.Instruments;
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>The desk on which one take of an effect is put together.</summary>
internal sealed class Sketch(int seed)
{
    /// <summary>Loudness of an effect, in LUFS; each may ask for a little more or less.</summary>
    private const double Level = -18;

    private const double Longest = 5;

    private readonly Track _track = new(Audio.Frames(Longest));

    public Random Chance { get; } = new(seed);

    public static float[] Draw(Effect effect, int take)
    {
        var sketch = new Sketch(take + 1);
        effect.Draw(sketch, take);
        return sketch.Finish(Level + effect.Level, effect.Room, effect.Length);
    }

    /// <summary>Plays notes one after the other, or all at once with a step of 0.</summary>
    public void Play(Instrument instrument, string notes, double at = 0, double step = 0.07, double force = 0.65,
        double length = 0.25, double gain = 1)
    {
        foreach (var note in notes.Split(' '))
        {
            _track.Add(instrument.Play(new Stroke(Pitch.Parse(note), length, force), Chance), at, gain);
            at += step;
        }
    }

    public void Add(float[] sound, double at = 0, double gain = 1) => _track.Add(sound, at, gain);

    /// <summary>Air: a puff in one band.</summary>
    public void Puff(double hertz, Envelope envelope, double at = 0, double gain = 0.5, double q = 0.8) =>
        _track.Add(Noise.Puff(hertz, q, envelope, Chance), at, gain);

    /// <summary>Adds the room, damps the end, cuts the silence and sets the loudness.</summary>
    private float[] Finish(double level, double room, double length)
    {
        var dry = _track.Samples;
        var reverb = new Reverb(0.3 + 2.5 * room, 0.7, 0.5);
        var mix = new float[dry.Length];
        Filter soft = Filter.LowPass(9000), rumble = Filter.HighPass(70);
        for (var i = 0; i < dry.Length; i++)
        {
            var (left, right) = reverb.Next(dry[i]);
            mix[i] = (float)rumble.Next(soft.Next(dry[i] + room * (left + right)));
        }

        mix = Envelope.FadeOut(mix[..Audio.Frames(length)], Math.Min(0.25, 0.7 * length));
        var quiet = Audio.Peak(mix) * 0.0015;
        var end = Array.FindLastIndex(mix, sample => Math.Abs(sample) > quiet) + 1;
        var sound = Envelope.FadeOut(Envelope.FadeIn(mix[..Math.Min(mix.Length, end + 400)], 0.001), 0.02);
        Audio.Scale(sound, Audio.Gain(level - Loudness.OfEffect(sound)));
        Limiter.Run(Audio.Gain(-2), false, sound);
        return sound;
    }
}
