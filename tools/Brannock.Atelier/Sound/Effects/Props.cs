/*
 * Holds the instruments that the effects share and builds the small noises that no instrument
 * makes. The effect classes import it statically, so its members are used there by bare name. Each
 * method returns a new array of samples at the common rate, starting at time 0, and the caller
 * decides when and how loudly it is laid down. Methods that take a Random use up draws from the
 * caller's stream, so calling them in another order changes the sound.
 */
using Brannock.Atelier.Sound.Instruments;
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>The box under the foley artist's table.</summary>
internal static class Props
{
    /// <summary>
    /// One instance serves every effect, and each of these fields has to be set up before a sketch
    /// can play it.
    /// </summary>
    public static readonly Marimba Marimba = new();
    public static readonly MusicBox MusicBox = new();
    public static readonly Bell Bell = new();
    public static readonly Whistle Whistle = new();
    public static readonly WoodBlock Wood = new();
    public static readonly Raindrop Drop = new();
    public static readonly PluckedString Ukulele = PluckedString.Ukulele();
    public static readonly PluckedString Pizzicato = PluckedString.Pizzicato();
    public static readonly Reed Melodica = Reed.Melodica();
    public static readonly Reed Accordion = Reed.Accordion();
    public static readonly Drum Barrel = new(DrumKind.Barrel);

    /// <summary>A coin that was in somebody's pocket: warm, not sharp.</summary>
    public static float[] Coin(string note, double force = 0.6)
    {
        // The note name gives the lowest tone. The others are at 2.01, 3.27 and 4.93 times that
        // pitch, and such uneven steps sound like metal, not like a string.
        var hertz = Pitch.Hertz(Pitch.Parse(note));
        var sound = new float[Audio.Frames(0.4)];
        Ring.Add(sound, hertz, 0.35, 0.3 * force);
        Ring.Add(sound, hertz * 2.01, 0.28, 0.26 * force);
        Ring.Add(sound, hertz * 3.27, 0.16, 0.12 * force);
        // The top tone grows with the square of the force: at half the force it has a quarter of
        // its strength while the others have half. Soft coins are therefore duller, not just
        // quieter.
        Ring.Add(sound, hertz * 4.93, 0.07, 0.08 * force * force);
        // The short fade in takes away the click of a sudden start, and the fade out brings what
        // still rings to zero at the end of the array.
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.0012), 0.05);
    }

    /// <summary>An empty jam jar.</summary>
    public static float[] Jar(string note, double force = 0.6)
    {
        var hertz = Pitch.Hertz(Pitch.Parse(note));
        var sound = new float[Audio.Frames(0.6)];
        Ring.Add(sound, hertz, 0.5, 0.5 * force);
        // Wider gaps than the coin's and a longer ring make it glass.
        Ring.Add(sound, hertz * 2.32, 0.28, 0.2 * force);
        Ring.Add(sound, hertz * 4.25, 0.1, 0.08 * force);
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.0012), 0.08);
    }

    /// <summary>A postcard that is flicked with a finger.</summary>
    public static float[] Card(Random chance, double force = 0.6)
    {
        var track = new Track(Audio.Frames(0.16));
        track.Add(Noise.Puff(2600, 0.7, new Envelope(0.012, 0.004, 0.03), chance), 0, force);
        // The card springs back. The first puff lasts 0.046 s, so this one, at 0.05, is heard
        // apart from it and a little louder.
        track.Add(Noise.Puff(1500, 0.8, new Envelope(0.004, 0.004, 0.05), chance), 0.05, force * 1.3);
        return track.Samples;
    }

    /// <summary>A page of the Almanac, which is a heavy book.</summary>
    public static float[] Page(Random chance)
    {
        var track = new Track(Audio.Frames(0.4));
        track.Add(Noise.Puff(1900, 0.6, new Envelope(0.09, 0.02, 0.09), chance), 0, 0.6);
        // The page lands just as the first puff, 0.2 s long, has died away. Effects that add notes
        // to a page count on this moment.
        track.Add(Noise.Puff(900, 0.8, new Envelope(0.01, 0.01, 0.09), chance), 0.2, 0.8);
        return track.Samples;
    }

    /// <summary>Cloth that is pulled over a head.</summary>
    public static float[] Cloth(Random chance, double seconds = 0.25) =>
        Noise.Puff(1100, 0.5, new Envelope(seconds * 0.4, 0, seconds * 0.6), chance);

    /// <summary>Wicker: a handful of dry little creaks.</summary>
    public static float[] Wicker(Random chance, double seconds, int creaks)
    {
        // The extra 0.1 s leaves room for the last creak, which lasts 0.05 s. With no creaks the
        // result is silence.
        var track = new Track(Audio.Frames(seconds + 0.1));
        for (var i = 0; i < creaks; i++)
        {
            var creak = new float[Audio.Frames(0.05)];
            Ring.Add(creak, 500 + 700 * chance.NextDouble(), 0.035, 0.3 + 0.3 * chance.NextDouble());
            Ring.Knock(creak, 2200, 0.012, 0.25, chance);
            // Each creak has its own slot and starts in the first 0.6 of it, so they are uneven
            // but stay in order. With 8 in 0.25 s a slot is 0.031 s, and the first starts before
            // 0.019.
            track.Add(Envelope.FadeIn(creak, 0.001), seconds * (i + 0.6 * chance.NextDouble()) / creaks);
        }
        return track.Samples;
    }

    /// <summary>A rubber boot in a puddle.</summary>
    public static float[] Splash(Random chance, double force = 0.5)
    {
        var track = new Track(Audio.Frames(0.3));
        track.Add(Noise.Puff(700, 0.7, new Envelope(0.006, 0.01, 0.07), chance), 0, force);
        track.Add(Noise.Puff(2400, 0.6, new Envelope(0.015, 0.01, 0.09), chance), 0.012, force * 0.35);
        // Three droplets jump up between 0.03 and 0.12 s, after both puffs have begun.
        for (var i = 0; i < 3; i++)
            track.Add(Drop.Play(new Stroke(80 + 14 * chance.NextDouble(), 0.1, 0.25 * force), chance), 0.03 + 0.09 * chance.NextDouble());
        return track.Samples;
    }

    /// <summary>A cork, or anything else that was in too tight.</summary>
    public static float[] Pop(double hertz, double force = 0.7)
    {
        var sound = new float[Audio.Frames(0.12)];
        var phase = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (double)i / Audio.Rate;
            // The pitch climbs to 1.9 times its start in 0.03 s and stays there: 300 Hz ends at
            // 570. The phase is summed sample by sample because the pitch moves, and working it
            // out from the time alone would bend the slide.
            phase += 2 * Math.PI * hertz * (1 + 0.9 * Math.Min(1, time / 0.03)) / Audio.Rate;
            sound[i] = (float)(force * Math.Sin(phase) * Math.Exp(-time / 0.016));
        }
        return Envelope.FadeOut(Envelope.FadeIn(sound, 0.002), 0.02);
    }
}
