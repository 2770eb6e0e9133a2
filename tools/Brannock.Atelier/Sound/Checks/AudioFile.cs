/*
 * Decodes finished sound files into float samples that the checks can measure, Ogg into two
 * channels and WAV into one.
 */
using Brannock.Atelier.Sound.Kit;
using NVorbis;

namespace Brannock.Atelier.Sound.Checks;

/// <summary>Reads files back as the game does.</summary>
internal static class AudioFile
{
    public static Stereo ReadOgg(string path)
    {
        using var reader = new VorbisReader(path);
        var samples = new float[reader.TotalSamples * 2];
        var read = 0;
        // A read may bring fewer samples than asked for, so this goes on until one brings none;
        // the count really read sets the length.
        while (reader.ReadSamples(samples, read, Math.Min(8192, samples.Length - read)) is > 0 and var count)
            read += count;
        var sound = new Stereo(read / 2);
        for (var i = 0; i < sound.Length; i++)
            (sound.Left[i], sound.Right[i]) = (samples[2 * i], samples[2 * i + 1]);
        return sound;
    }

    public static float[] ReadWav(string path)
    {
        var bytes = File.ReadAllBytes(path);
        // Counts on a header of 44 bytes and 16-bit samples: 1044 bytes give 500 values.
        var sound = new float[(bytes.Length - 44) / 2];
        for (var i = 0; i < sound.Length; i++)
            sound[i] = BitConverter.ToInt16(bytes, 44 + 2 * i) / 32767f;
        return sound;
    }
}
