using System.Buffers;
using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Brannock.Engine;

/// <summary>Reads picture files: the game's own, and those that come from outside.</summary>
public static class PictureFile
{
    /// <summary>The whole picture as a sprite; null when it is none, or has a longer side.</summary>
    public static Sprite? ToSprite(string name, byte[] file, int longestSide)
    {
        try
        {
            // The header decides first: a small file can unpack to gigabytes
            if (ImageInfo.FromStream(new MemoryStream(file)) is not { Width: > 0, Height: > 0 } info) return null;
            if (Math.Max(info.Width, info.Height) > longestSide) return null;
            // Decoded once to see that it is whole
            var picture = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            return new() { Name = name, ReadFile = () => file, Width = picture.Width, Height = picture.Height };
        }
        catch (Exception e)
        {
            Log.Warning($"{name} is no picture: {e.Message}");
            return null;
        }
    }

    /// <summary>Writes RGBA with straight alpha, a row at each stride. Throws when the file is no picture of that size.</summary>
    public static void Decode(byte[] file, int width, int height, Span<uint> into, int stride)
    {
        if (IsRgbaPng(file, width, height) && TryInflate(file, width, height, into, stride)) return;
        var picture = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        if ((picture.Width, picture.Height) != (width, height)) throw new InvalidDataException($"The picture is not {width} x {height}");
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.Data.AsSpan());
        for (var y = 0; y < height; y++) pixels.Slice(y * width, width).CopyTo(into[(y * stride)..]);
    }

    /// <summary>Eight bits a channel, and not interlaced.</summary>
    private static bool IsRgbaPng(ReadOnlySpan<byte> file, int width, int height) =>
        file is [0x89, (byte)'P', (byte)'N', (byte)'G', ..] and { Length: > 28 } && file[24..29] is [8, 6, 0, 0, 0]
        && (BinaryPrimitives.ReadInt32BigEndian(file[16..]), BinaryPrimitives.ReadInt32BigEndian(file[20..])) == (width, height);

    /// <summary>The quick way, for rows without a filter, as the build writes them. False at the first row that has one.</summary>
    private static bool TryInflate(byte[] file, int width, int height, Span<uint> into, int stride)
    {
        var data = ArrayPool<byte>.Shared.Rent(file.Length);
        try
        {
            using var rows = new ZLibStream(new MemoryStream(data, 0, JoinData(file, data)), CompressionMode.Decompress);
            for (var y = 0; y < height; y++)
            {
                if (rows.ReadByte() != 0) return false;
                rows.ReadExactly(MemoryMarshal.AsBytes(into.Slice(y * stride, width)));
            }
            return true;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(data);
        }
    }

    /// <summary>After the signature, each chunk is its length, its name, its bytes and their checksum. Returns how long the data is.</summary>
    private static int JoinData(ReadOnlySpan<byte> file, Span<byte> into)
    {
        var total = 0;
        for (var chunk = file[8..]; chunk.Length >= 12;)
        {
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32BigEndian(chunk), chunk.Length - 12);
            if (chunk[4..].StartsWith("IDAT"u8))
            {
                chunk.Slice(8, length).CopyTo(into[total..]);
                total += length;
            }
            chunk = chunk[(12 + length)..];
        }
        return total;
    }
}
