/*
 * Checks the arithmetic of the isometric grid and the objects that tiles bring along. A cell (x,
 * y) starts at ((x - y) * 1.125, (x + y) * 0.75) from the grid's position. That point is the
 * lowest corner of a diamond 2.25 wide and 1.5 high.
 */
using System.Numerics;

namespace Brannock.Engine.Tests;

public sealed class MapTests
{
    private sealed class House : Tile
    {
        public override Node CreateObject(Tilemap map, Cell cell) => new($"House {cell.X} {cell.Y}");
    }

    [Fact]
    public void Cells_and_points_find_each_other_on_a_moved_grid()
    {
        using var loop = new Loop();
        var grid = new Node("grid") { Position = new(3, -7) }.Add<IsoGrid>();
        Assert.Equal(new Vector2(3 + 2.25f, -7), grid.CellToWorld(new(1, -1)));
        // The offsets lie just inside the four corners of the diamond, and the negative cells
        // would show up a rounding towards zero.
        for (var x = -5; x < 5; x++)
            for (var y = -5; y < 5; y++)
                foreach (var off in new Vector2[] { new(0, 0.05f), new(1.05f, 0.75f), new(-1.05f, 0.75f), new(0, 1.45f) })
                    Assert.Equal(new Cell(x, y), grid.WorldToCell(grid.CellToWorld(new(x, y)) + off));
    }

    [Fact]
    public void A_tile_brings_its_object_and_takes_it_away()
    {
        using var stage = new Stage();
        var grid = stage.Root.AddChild("grid");
        grid.Add<IsoGrid>();
        var map = grid.AddChild("map").Add<Tilemap>();
        map.Set(new(2, 1), new House(), new(-1, 1));
        map.Set(new(-1, 4), new Tile());
        // Min is inclusive and Max exclusive: the tiles lie at (2, 1) and (-1, 4), so Max is (2 +
        // 1, 4 + 1).
        Assert.Equal((new Cell(-1, 1), new Cell(3, 5)), (map.Bounds.Min, map.Bounds.Max));
        var house = map.ObjectAt(new(2, 1))!;
        Assert.Equal((new Vector2(1.125f, 2.25f), -1), (house.Position, house.Scale.X));
        map.Set(new(2, 1), null);
        stage.Host.Frame();
        Assert.Equal((false, false), (house.IsAlive, map.HasTile(new(2, 1))));
        Assert.Equal(new Cell(1, 1), map.CompressBounds().Size);
    }
}
