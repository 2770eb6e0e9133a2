using System.Runtime.InteropServices;
using StbImageSharp;

namespace Brannock.Engine;

/// <summary>
/// The pixels of a picture file, RGBA with straight alpha. They lie outside the managed heap, so that their megabytes go
/// back to the system with <see cref="Dispose"/>, whenever the collector runs.
/// </summary>
internal sealed unsafe class DecodedPicture : IDisposable
{
    private const int Channels = 4;

    private byte* _pixels;

    /// <summary>Throws when the file is no picture.</summary>
    public DecodedPicture(byte[] file)
    {
        int width, height, channelsInFile;
        using var stream = new MemoryStream(file);
        _pixels = StbImage.stbi__load_and_postprocess_8bit(new(stream), &width, &height, &channelsInFile, Channels);
        if (_pixels is null) throw new InvalidDataException(StbImage.stbi__g_failure_reason);
        (Width, Height) = (width, height);
    }

    public int Width { get; }
    public int Height { get; }

    public ReadOnlySpan<byte> Row(int x, int y, int length)
    {
        ObjectDisposedException.ThrowIf(_pixels is null, this);
        return new ReadOnlySpan<byte>(_pixels, Width * Height * Channels).Slice((y * Width + x) * Channels, length * Channels);
    }

    public void Dispose()
    {
        Marshal.FreeHGlobal((nint)_pixels);
        _pixels = null;
    }
}
