/*
 * Checks for each set that the PNG file of each index entry has the size that the entry states,
 * and that the set's files on disk are exactly those that its entries name.
 */
namespace Brannock.Atelier.Tests;

public class SpriteFileTests
{
    public static TheoryData<string> Sets => [.. Drawn.Sets];

    [Theory, MemberData(nameof(Sets))]
    public void Each_sprite_has_a_file_of_its_size(string set) =>
        Assert.All(Drawn.Indexes[set].Values, e => Assert.Equal((e.W, e.H), Drawn.Size($"{set}_{e.File}.png")));

    [Theory, MemberData(nameof(Sets))]
    public void No_file_is_left_over(string set)
    {
        var files = Directory.GetFiles(Drawn.Folder, set + "_*.png").Select(Path.GetFileNameWithoutExtension);
        Assert.Equal(Drawn.Indexes[set].Values.Select(e => $"{set}_{e.File}").Distinct().Order(), files.Order());
    }
}
