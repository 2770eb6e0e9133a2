/*
 * Records the harbour as one stereo loop of 96 seconds. Record makes a fresh Harbour, lets each
 * kind of weather add its sounds to three shared tracks, and mixes them last. The left and right
 * tracks hold what is near, and the far track is sent through a reverb. All parts draw from one
 * random stream with a fixed seed, so a change in the order of the calls, or in how many draws a
 * part makes, alters the parts that come after it.
 */
using Brannock.Atelier.Sound.Instruments;
using Brannock.Atelier.Sound.Kit;
using static Brannock.Atelier.Sound.Effects.Props;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>The weather, as always: drizzle, a lazy tide, ropes, and gulls who live on the other side.</summary>
internal sealed class Harbour
{
    public const string Name = "harbour";

    /// <summary>
    /// Wave divides by this length, so slow swells still close when it changes. The fixed times of
    /// ropes and gulls do not move with it.
    /// </summary>
    private const double Seconds = 96;
    private const double Level = -37;

    private readonly Random _chance = new(7);
    private readonly Track _left = new(Audio.Frames(Seconds), loop: true);
    private readonly Track _right = new(Audio.Frames(Seconds), loop: true);
    private readonly Track _far = new(Audio.Frames(Seconds), loop: true);

    private Harbour()
    {
    }

    public static Stereo Record()
    {
        var harbour = new Harbour();
        harbour.Drizzle();
        harbour.Tide();
        harbour.Gutter();
        harbour.Ropes();
        harbour.Gulls();
        return harbour.Mix();
    }

    private void Drizzle()
    {
        foreach (var side in (Track[])[_left, _right])
        {
            // Each side gets its own noise. The same noise on both would sound as if it came from
            // the middle.
            var rain = Around(Noise.Pink(Seconds, _chance), Filter.HighPass(700), Filter.LowPass(5200), Filter.LowPass(7000));
            // The level swells between 0.047 and 0.103, with waves of 96/5 = 19.2 s and 96/13 =
            // about 7.4 s. Both end where they began, so the seam has no step.
            for (var i = 0; i < rain.Length; i++)
                rain[i] *= (float)(0.075 + 0.018 * Wave(i, 5) + 0.01 * Wave(i, 13));
            side.Add(rain, 0);
        }

        // Single drops on slate and tin, near enough to be counted.
        for (var i = 0; i < 90 * Seconds; i++)
        {
            var drop = new float[Audio.Frames(0.012)];
            // Multiplying two random numbers favours low pitches: the range is 1500 to 5300 Hz,
            // the average 2450. The third power keeps half the drops below 0.025 in strength, so
            // that few stand out.
            Ring.Add(drop, 1500 + 3800 * _chance.NextDouble() * _chance.NextDouble(), 0.006 + 0.008 * _chance.NextDouble(),
                0.2 * Math.Pow(_chance.NextDouble(), 3));
            Place(Envelope.FadeIn(drop, 0.0006), Seconds * _chance.NextDouble(), _chance.NextDouble());
        }
    }

    private void Tide()
    {
        foreach (var side in (Track[])[_left, _right])
        {
            var water = Around(Noise.Pink(Seconds, _chance), Filter.LowPass(450), Filter.LowPass(700), Filter.HighPass(130));
            for (var i = 0; i < water.Length; i++)
                water[i] *= (float)(0.075 + 0.03 * Wave(i, 15) * Wave(i, 4) + 0.02 * Wave(i, 23));
            side.Add(water, 0);
        }

        // It laps at the steps: a few slow bubbles, never twice the same.
        for (var time = 2.0; time < Seconds - 3; time += 2.5 + 5 * _chance.NextDouble())
        {
            // One place for the whole group, so its bubbles rise from the same spot.
            var place = _chance.NextDouble();
            // The upper bound is left out, so there are one to four bubbles.
            for (var i = _chance.Next(1, 5); i > 0; i--)
            {
                var bubble = Drop.Play(new Stroke(58 + 16 * _chance.NextDouble(), 0.2, 0.03 + 0.04 * _chance.NextDouble()), _chance);
                Place(Filter.LowPass(800).Run(bubble), time + 0.9 * _chance.NextDouble(), place);
            }
        }
    }

    /// <summary>The gutter drips in tune with everything else in town.</summary>
    private void Gutter()
    {
        // C6 is listed twice and so comes up about one time in three.
        string[] notes = ["C6", "A5", "F6", "D6", "G5", "C6"];
        for (var time = 1.5; time < Seconds - 1; time += 1.8 + 3.5 * _chance.NextDouble())
        {
            var drop = Drop.Play(new Stroke(Pitch.Parse(notes[_chance.Next(notes.Length)]), 0.2, 0.07 + 0.05 * _chance.NextDouble()), _chance);
            Place(drop, time, 0.75);
            // The same drop goes to the far track too, so the near sound has an echo in the
            // distance.
            _far.Add(drop, time, 0.6);
        }
    }

    private void Ropes()
    {
        foreach (var time in (double[])[9, 27.5, 31, 52, 70, 88])
        {
            var rope = new float[Audio.Frames(1.3)];
            // Filters remember what went before, so each rope gets new ones.
            Filter wood = Filter.Band(340, 9), hemp = Filter.Band(760, 7);
            var next = 0.0;
            for (var i = 0; i < rope.Length; i++)
            {
                // It sticks and slips, faster in the middle of the pull.
                var pull = Math.Sin(Math.PI * i / rope.Length);
                var slip = 0.0;
                if (i >= next)
                {
                    // A slip is a kick one sample long, between 0.5 and 1.5. The next comes after
                    // about 1/14 s at the ends of the pull and 1/46 s in the middle, give or take
                    // a fifth.
                    slip = 0.5 + _chance.NextDouble();
                    next = i + Audio.Rate / (14 + 32 * pull) * (0.8 + 0.4 * _chance.NextDouble());
                }
                // The filters run on every sample, also when slip is 0, because their ringing
                // after a kick is the creak. The pull brings it in from silence and out again.
                rope[i] = (float)(pull * (wood.Next(slip) + 0.6 * hemp.Next(slip)));
            }
            Place(rope, time, 0.2, 1.1);
            _far.Add(rope, time, 0.5);
        }
    }

    private void Gulls()
    {
        foreach (var (time, cries, pitch) in ((double, int, double)[])[(16, 3, 84), (39, 2, 86), (44.5, 4, 83), (63, 2, 85), (81, 3, 84)])
        {
            for (var cry = 0; cry < cries; cry++)
            {
                var top = pitch + _chance.NextDouble();
                // The cry first rises, to about 1.9 above top when part is 0.31, then falls, and
                // is 5 below at 1.
                var gull = Voice.Say(Voice.Vowel.Eh, part => top + 3.5 * Math.Sin(Math.PI * Math.Min(1, part * 1.6)) - 5 * part,
                    new Envelope(0.05, 0.08 + 0.05 * _chance.NextDouble(), 0.22), 0.05, _chance);
                // Each cry is fainter: 0.16, 0.135, 0.11, 0.085. An eighth would go below zero and
                // flip the wave.
                _far.Add(Filter.LowPass(2300).Run(gull), time + 0.52 * cry + 0.06 * _chance.NextDouble(), 0.16 - 0.025 * cry);
            }
        }
    }

    private Stereo Mix()
    {
        var mix = new Stereo(_left.Samples.Length);
        var sky = new Reverb(2.8, 2, 0.5);
        // Plays the second half of the far track into the reverb and drops the result, so the
        // echoes of the loop's end are already there at its first frame.
        foreach (var sample in _far.Samples.AsSpan(mix.Length / 2))
            sky.Next(sample);
        for (var i = 0; i < mix.Length; i++)
        {
            var (left, right) = sky.Next(_far.Samples[i]);
            mix.Left[i] = _left.Samples[i] + left * 0.7f;
            mix.Right[i] = _right.Samples[i] + right * 0.7f;
        }
        Notation.Studio.Master(mix, Level, loops: true);
        return mix;
    }

    private void Place(float[] sound, double time, double place, double gain = 1)
    {
        // Place runs from 0 at the left to 1 at the right. Sine and cosine keep the power even on
        // the way: 0.5 gives 0.71 on both sides, 0.75 gives 0.38 left and 0.92 right.
        var (right, left) = Math.SinCos(place * Math.PI / 2);
        _left.Add(sound, time, gain * left);
        _right.Add(sound, time, gain * right);
    }

    /// <summary>Runs filters round a loop: the second time they know how it ends.</summary>
    private static float[] Around(float[] loop, params Filter[] filters)
    {
        foreach (var filter in filters)
        {
            // Feeds the last second through first, so the filter starts in the state it will have
            // at the end and the seam does not click. The loop must last at least one second.
            foreach (var sample in loop.AsSpan(loop.Length - Audio.Rate))
                filter.Next(sample);
            // Changes the array in place, so the next filter warms up on sound that this one has
            // already shaped.
            filter.Run(loop);
        }
        return loop;
    }

    /// <summary>A slow wave that fits the loop a whole number of times.</summary>
    private static double Wave(int frame, int times) => Math.Sin(2 * Math.PI * times * frame / (Seconds * Audio.Rate) + times);
}
