/*
 * Compares PictureFile.Decode, pixel by pixel, with what StbImageSharp makes of the same file. The
 * pictures come from the game's sprites, apart from one tiny PNG held here as text.
 */
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Brannock.Engine.Tests;

public sealed class PictureFileTests
{
    /// <summary>2 x 2, written by hand: the first row without a filter, the second as its difference from the first.</summary>
    private const string Filtered =
        "iVBORw0KGgoAAAANSUhEUgAAAAIAAAACCAYAAABytg0kAAAAEklEQVR4nGPg5OT8D8JMjFAAABskAj/CmV98AAAAAElFTkSuQmCC";

    public static TheoryData<string> Pictures => ["Sprites/UI/Kit/rays", "town/quay_0", "Sprites/General/logo", "filtered"];

    [Theory]
    [MemberData(nameof(Pictures))]
    public void Each_way_of_decoding_gives_the_pixels_of_the_file(string name)
    {
        var file = name == "filtered" ? Convert.FromBase64String(Filtered) : new Sprites().Find(name)!.ReadFile();
        var expected = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        // Rows three pixels longer than the picture show whether the decoder steps by the stride
        // and not by the width; the surplus is cut off again before comparing.
        var (width, stride) = (expected.Width, expected.Width + 3);
        var pixels = new uint[stride * expected.Height];

        PictureFile.Decode(file, width, expected.Height, pixels, stride);

        var rows = pixels.Chunk(stride).SelectMany(row => row[..width]).ToArray();
        Assert.True(MemoryMarshal.AsBytes(rows.AsSpan()).SequenceEqual(expected.Data));
    }

    /// <summary>
    /// The file is 2 x 2 but is announced as 1 x 2. The buffer has room for 2 x 2, so the refusal
    /// is about the size and not about a lack of space.
    /// </summary>
    [Fact]
    public void A_file_of_another_size_than_its_index_says_is_refused() =>
        Assert.Throws<InvalidDataException>(() => PictureFile.Decode(Convert.FromBase64String(Filtered), 1, 2, new uint[4], 2));
}
