/*
 * Checks for each set in Drawn.Sets that its index and its PNG pages fit together: places lie
 * within their page and apart from each other, and the pages on disk are exactly those that the
 * index names.
 */
namespace Brannock.Atelier.Tests;

public class PagesTests
{
    public static TheoryData<string> Sets => [.. Drawn.Sets];

    [Theory, MemberData(nameof(Sets))]
    public void Each_sprite_has_a_place_of_its_own_on_a_page_that_exists(string set)
    {
        foreach (var page in Drawn.Indexes[set].Values.GroupBy(e => e.Page))
        {
            var (width, height) = Drawn.Size($"{set}_{page.Key}.png");
            var places = page.Select(e => (e.X, e.Y, e.W, e.H)).Distinct().ToList(); // equal pictures share one
            // A place may reach the edge but not pass it: X 54 with W 10 still fits a page 64
            // wide.
            Assert.All(places, p => Assert.True(p.W > 0 && p.H > 0 && p.X + p.W <= width && p.Y + p.H <= height, $"{p} leaves page {page.Key}"));
            // Starting b behind a tests each pair once and no place against itself. The strict
            // comparisons let neighbours touch: a place at X 0 with W 10 and one at X 10 don't
            // overlap.
            for (int a = 0; a < places.Count; a++)
                for (int b = a + 1; b < places.Count; b++)
                    Assert.False(places[a].X < places[b].X + places[b].W && places[b].X < places[a].X + places[a].W
                        && places[a].Y < places[b].Y + places[b].H && places[b].Y < places[a].Y + places[a].H,
                        $"{places[a]} and {places[b]} lie on each other, page {page.Key}");
        }
    }

    [Theory, MemberData(nameof(Sets))]
    public void No_page_is_left_over(string set)
    {
        var files = Directory.GetFiles(Drawn.Folder, set + "_*.png").Select(Path.GetFileNameWithoutExtension);
        // Both sides are sorted because the order of files on disk means nothing here; missing and
        // surplus pages fail alike.
        Assert.Equal(Drawn.Indexes[set].Values.Select(e => $"{set}_{e.Page}").Distinct().Order(), files.Order());
    }
}
