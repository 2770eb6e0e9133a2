namespace Brannock.World;

/// <summary>
/// Goes over a map row by row of the screen, from its left end. Every second row starts half a cell further left and is
/// one cell wider; the width carries on from one pass to the next.
/// </summary>
internal sealed class MapRows(Vector2 cellSize, float mapWidth)
{
    private int m_width = (int)MathF.Floor(mapWidth / cellSize.X);

    /// <summary>Empties the rows from a cell up to a height above it, both included.</summary>
    public void Clear(Cell from, float height, Tilemap terrain, Tilemap main)
    {
        var rows = CountRows(height) - 1;
        for (var row = 0; row < rows; row++)
        {
            for (var i = 0; i < m_width; i++)
            {
                var cell = from + new Cell(i, -i);
                if (terrain.Get(cell) is { } ground and not IsoLinkTile)
                {
                    if (ground is IsoTile) IsoTilemapUtility.RemoveTileAt(terrain, cell);
                    else terrain.Set(cell, null);
                }
                if (main.Get(cell) is IsoTile) IsoTilemapUtility.RemoveTileAt(main, cell);
            }
            from += Climb(row);
        }
    }

    /// <summary>Brings all rows above the source down to the target.</summary>
    public void Move(Cell source, Cell target, float height, Tilemap terrain, Tilemap main)
    {
        var rows = CountRows(height);
        for (var row = 0; row < rows; row++)
        {
            for (var i = 0; i < m_width; i++)
            {
                var along = new Cell(i, -i);
                MoveTile(terrain, source + along, target + along);
                MoveTile(main, source + along, target + along);
            }
            if (row == rows - 1) break;
            var up = Climb(row);
            (source, target) = (source + up, target + up);
        }
    }

    private static void MoveTile(Tilemap tilemap, Cell source, Cell target)
    {
        if (tilemap.Get(source) is not IsoTile tile) return;
        IsoTilemapUtility.SetTileAt(tilemap, target, tile, tilemap.ScaleAt(source));
        IsoTilemapUtility.RemoveTileAt(tilemap, source);
    }

    private int CountRows(float height) => (int)MathF.Floor((height + cellSize.Y) / (cellSize.Y / 2));

    private Cell Climb(int row)
    {
        var isEven = row % 2 == 0;
        m_width += isEven ? 1 : -1;
        return isEven ? new(0, 1) : new(1, 0);
    }
}
