using Brannock.Atelier.Sound.Instruments;
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Notation;

/// <summary>Lets the players play, sets their balance by measured loudness, and puts them into a room.</summary>
public static class Studio
{
    /// <summary>Music stays about 12 dB under the effects.</summary>
    public const double MusicLevel = -30;

    public static Stereo Record(Tune tune)
    {
        var length = Audio.Frames(tune.Time(tune.Length) + tune.Tail);
        var parts = tune.Parts().ToList();
        var tracks = new float[parts.Count][];
        Parallel.For(0, parts.Count, i => tracks[i] = Perform(tune, parts[i], length, i));

        var mix = new Stereo(length);
        var room = new float[length];
        for (var part = 0; part < parts.Count; part++)
        {
            var player = parts[part].Key;
            var gain = Audio.Gain(-24 + player.Level - Loudness.OfPiece(tracks[part]));
            var angle = (player.Place + 1) * Math.PI / 4;
            var (right, left) = Math.SinCos(angle);
            for (var i = 0; i < length; i++)
            {
                var sample = tracks[part][i] * gain;
                mix.Left[i] += (float)(sample * left);
                mix.Right[i] += (float)(sample * right);
                room[i] += (float)(sample * player.Room);
            }
        }

        AddRoom(mix, room, tune);
        Master(mix, MusicLevel + tune.Level, tune.Loops);
        return mix;
    }

    /// <summary>Brings a finished sound to its loudness, with its peaks in bounds.</summary>
    public static void Master(Stereo sound, double level, bool loops)
    {
        sound.Scale(Audio.Gain(level - Loudness.OfPiece(sound.Left, sound.Right)));
        Limiter.Run(Audio.Gain(-3), loops, sound.Left, sound.Right);
        if (loops)
            return;
        Envelope.FadeOut(sound.Left, 0.25);
        Envelope.FadeOut(sound.Right, 0.25);
    }

    private static float[] Perform(Tune tune, IGrouping<Player, Note> part, int length, int seed)
    {
        var chance = new Random(1000 + seed);
        var track = new Track(length, tune.Loops);
        var notes = part.OrderBy(note => note.At).ThenBy(note => note.Late).ToList();
        for (var i = 0; i < notes.Count; i++)
        {
            // People are a few milliseconds early or late, lean on the first beat, and grow towards the end of a verse.
            var note = notes[i];
            var human = 0.004 * (chance.NextDouble() + chance.NextDouble() - 1);
            var lean = note.At % tune.Bar == 0 ? 1.06 : note.At % tune.Beat == 0 ? 1 : 0.92;
            var verse = 0.92 + 0.14 * Math.Sin(0.75 * Math.PI * (note.At / (8 * tune.Bar) % 1));
            var force = Math.Min(1, note.Force * lean * verse * (0.94 + 0.12 * chance.NextDouble()));
            var stroke = new Stroke(note.Pitch, Seconds(tune, note.At, note.At + note.Length), force, note.Slurred
                && i > 0 ? notes[i - 1].Pitch : null);

            var sound = part.Key.Instrument.Play(stroke, chance);
            var ring = Audio.Frames(Seconds(tune, note.At, Damped(tune, notes, i)) + 0.07);
            if (ring < sound.Length)
                sound = Envelope.FadeOut(sound[..ring], 0.07);
            track.Add(sound, Math.Max(0, tune.Time(note.At) + note.Late + human));
        }
        return track.Samples;
    }

    /// <summary>A good player lays a finger on a bar that rings on when its neighbour is struck or the chord has moved away.</summary>
    private static double Damped(Tune tune, List<Note> notes, int index)
    {
        var note = notes[index];
        var foreign = tune.Unwelcome(note.At, (int)note.Pitch);
        var neighbour = notes.Skip(index + 1).FirstOrDefault(next => next.At > note.At && Math.Abs(next.Pitch - note.Pitch) == 1);
        return neighbour.Length > 0 ? Math.Min(foreign, neighbour.At) : foreign;
    }

    private static double Seconds(Tune tune, double from, double to) => tune.Time(to) - tune.Time(from);

    /// <summary>A loop goes through the room twice, so that it starts with the echo of its own end.</summary>
    private static void AddRoom(Stereo mix, float[] send, Tune tune)
    {
        var reverb = new Reverb(tune.Room, 0.8 + 0.3 * tune.Room);
        var low = Filter.HighPass(180);
        if (tune.Loops)
        {
            foreach (var sample in send.AsSpan(send.Length / 2))
                reverb.Next(low.Next(sample));
        }
        for (var i = 0; i < send.Length; i++)
        {
            var (left, right) = reverb.Next(low.Next(send[i]));
            mix.Left[i] += left;
            mix.Right[i] += right;
        }
    }
}
