/*
 * Checks how tiles that cover several cells are placed, removed and ordered from back to front on
 * an isometric grid. The constructor hangs a Tilemap below a node with an IsoGrid, and each test
 * fills it through Place. Cells and Ranks then read back the square from (0, 0) to (3, 3) in a
 * form that can be compared.
 */
using Brannock.Engine;
using Brannock.World;

namespace Brannock.Tests.World;

public sealed class TilemapSortTests : IDisposable
{
    private readonly Loop _loop = new();
    private readonly Tilemap _map;

    public TilemapSortTests()
    {
        var grid = new Node("grid");
        grid.Add<IsoGrid>();
        _map = grid.AddChild("map").Add<Tilemap>();
    }

    public void Dispose() => _loop.Dispose();

    /// <summary>Ranks count from the back; cells without a tile have that of the last one before them.</summary>
    [Fact]
    public void What_stands_behind_comes_first_whatever_its_size()
    {
        // The tile at (3, 3) is furthest back with rank 1, and (0, 0) comes last with 4. Mirroring
        // swaps width and height: the 2 by 1 tile at (1, 2) covers (1, 2) and (1, 3), both of rank
        // 2, while the unmirrored one covers (1, 1) and (2, 1).
        Place(0, 0, 1, 1);
        Place(3, 3, 1, 1);
        Place(1, 1, 2, 1);
        Place(1, 2, 2, 1, isMirrored: true);
        Assert.Equal(
            """
            3 2 1 1
            3 2 1 1
            3 3 3 1
            4 3 3 1
            """.ReplaceLineEndings("\n"), Ranks());
    }

    [Fact]
    public void A_tile_takes_the_place_of_whatever_it_touches()
    {
        Place(0, 0, 2, 2);
        // Touches the large tile only at (1, 1), yet all four cells of that tile are cleared.
        Place(1, 1, 2, 1);
        Assert.Equal([(1, 1), (2, 1)], Cells());
        // (2, 1) is not the cell the tile was placed at; any cell that it covers removes it whole.
        IsoTilemapUtility.RemoveTileAt(_map, new(2, 1));
        Assert.Empty(Cells());
        Assert.Throws<ArgumentException>(() => IsoTilemapUtility.RemoveTileAt(_map, new(0, 0)));
    }

    [Fact]
    public void A_later_thing_is_sorted_between_the_tiles_around_its_cell()
    {
        for (var y = -3; y < 0; y++) Place(-2, y, 1, 1);
        var sort = _map.Node.Add<TilemapSort>();
        Node back = new(), middle = new(), front = new();
        sort.Sort();

        // Given in mixed order, so the depths must follow from the cells and not from the order of
        // the calls. The thing furthest back gets the greatest depth, 10 more for each tile
        // between.
        sort.ApplyForSingleBuild([front], new(-2, -3));
        sort.ApplyForSingleBuild([back], new(-2, -1));
        sort.ApplyForSingleBuild([middle], new(-2, -2));

        Assert.Equal((10, 10), (back.Depth - middle.Depth, middle.Depth - front.Depth));
    }

    /// <summary>
    /// The expected x is height / (width + height): 1 / 4 for 3 by 1 and 3 / 4 for 1 by 3.
    /// </summary>
    [Theory, InlineData(2, 2, 0.5f), InlineData(3, 1, 0.25f), InlineData(1, 3, 0.75f)]
    public void The_pivot_is_the_bottom_corner_of_the_footprint(int width, int height, float x) =>
        Assert.Equal(new(x, 0), TilemapUtility.GetPivot(width, height, 448));

    private void Place(int x, int y, int width, int height, bool isMirrored = false) =>
        IsoTilemapUtility.SetIsoTileAt(_map, new(x, y), new IsoTile("", new(width, height)), new(isMirrored ? -1 : 1, 1));

    private IEnumerable<(int, int)> Cells() =>
        from x in Enumerable.Range(0, 4) from y in Enumerable.Range(0, 4) where _map.HasTile(new(x, y)) select (x, y);

    /// <summary>The highest row first, as the map lies.</summary>
    private string Ranks()
    {
        var sort = IsoTilemapUtility.GetSortValues(_map);
        // Row 0 of the text is y = 3. Sort values begin near -32768, so the sum makes them small
        // ranks: -32767 is written as 1.
        return string.Join('\n', Enumerable.Range(0, 4).Select(row => string.Join(' ', Enumerable.Range(0, 4).Select(x => sort.GetValue(new(x, 3 - row)) + 32768))));
    }
}
