using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Instruments;

/// <summary>Small throats: neighbours who mumble, clouds that giggle, gulls far off. Buzz through the two hollows of a mouth.</summary>
public static class Voice
{
    /// <summary>The two resonances that make a vowel, in hertz, for somebody knee-high.</summary>
    public readonly record struct Vowel(double Throat, double Lips)
    {
        public static readonly Vowel Ah = new(1050, 1700);
        public static readonly Vowel Eh = new(700, 2500);
        public static readonly Vowel Ee = new(420, 3100);
        public static readonly Vowel Oh = new(620, 1150);
        public static readonly Vowel Oo = new(420, 950);
    }

    /// <param name="melody">Pitch over the time of the syllable, from 0 to 1.</param>
    /// <param name="breath">0 is a clear voice, 1 a whisper.</param>
    public static float[] Say(Vowel vowel, Func<double, double> melody, Envelope envelope, double breath, Random chance)
    {
        var sound = new float[Audio.Frames(envelope.Length)];
        Filter throat = Filter.Band(vowel.Throat, 5), lips = Filter.Band(vowel.Lips, 8), chest = Filter.LowPass(900);
        var phase = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var hertz = Pitch.Hertz(melody((double)i / sound.Length));
            phase += hertz / Audio.Rate;
            phase -= Math.Floor(phase);
            var buzz = Buzz(phase, hertz) + breath * (2 * chance.NextDouble() - 1);
            sound[i] = (float)(throat.Next(buzz) + 0.5 * lips.Next(buzz) + 0.3 * chest.Next(buzz));
        }
        return envelope.Shape(sound);
    }

    /// <summary>A saw with rounded teeth, so that high voices do not scratch.</summary>
    private static double Buzz(double phase, double hertz)
    {
        var sum = 0.0;
        for (var overtone = 1; overtone <= 10 && overtone * hertz < 6500; overtone++)
            sum += Math.Sin(2 * Math.PI * overtone * phase) / overtone;
        return 0.6 * sum;
    }
}
