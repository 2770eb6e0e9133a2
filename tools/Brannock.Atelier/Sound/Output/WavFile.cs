/*
 * Writes float samples as one complete WAV file, with the sizes worked out before the first sample
 * is written.
 */
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Output;

/// <summary>Mono, 16 bits: what the game can play without decoding.</summary>
internal static class WavFile
{
    public static void Write(string path, float[] samples)
    {
        using var writer = new BinaryWriter(File.Create(path));
        writer.Write("RIFF"u8);
        // Counts the bytes after this field: 36 of header and 2 per sample, so 100 samples give
        // 236.
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Audio.Rate);
        writer.Write(Audio.Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);

        // Dither: quiet tails end in silence, not in steps.
        var chance = new Random(1);
        // The clamp keeps the cast to short from wrapping, and the fixed seed repeats the same
        // noise.
        foreach (var sample in samples)
            writer.Write((short)Math.Clamp(Math.Round(sample * 32767 + chance.NextDouble() - chance.NextDouble()), -32767, 32767));
    }
}
