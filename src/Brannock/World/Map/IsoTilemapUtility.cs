namespace Brannock.World;

/// <summary>Places, moves and removes tiles of several cells as one piece, and finds out which of them stand in front.</summary>
public static class IsoTilemapUtility
{
    private const int FIRST_RANK = -32768;

    /// <summary>
    /// Walks the columns of cells from the back. A tile gets its rank when the walk reaches its own cell, after all that
    /// stands behind it in every column that it covers.
    /// </summary>
    public static ISortData GetSortValues(Tilemap tilemap)
    {
        var bounds = tilemap.Bounds;
        var (columns, rows) = (bounds.Size.X, bounds.Size.Y);
        var sort = new SortData(bounds);
        var cells = GetCells(tilemap);
        var resume = new int[columns];
        var rank = FIRST_RANK;
        for (var i = 0; i < columns; i++)
            for (var j = resume[i]; j < rows; j++)
            {
                var cell = cells[i, j];
                if (sort.IsSet(cell))
                {
                    Log.Warning($"GetSortValues not linear. Position visited again = ({cell.X}, {cell.Y}, 0)");
                    continue;
                }
                switch (tilemap.Get(cell))
                {
                    case IsoTile tile:
                        var size = GetSize(cell, tilemap, tile);
                        rank++;
                        foreach (var covered in Footprint(cell, size)) sort.SetValue(covered, rank);
                        for (var u = 0; u < size.X; u++) resume[i - u] = Math.Max(resume[i - u], j + 1);
                        i -= size.X - 1;
                        break;
                    case IsoLinkTile link when link.Origin.X != cell.X:
                        if (++i == columns) return sort;
                        j = resume[i] - 1;
                        break;
                    case IsoLinkTile:
                        break;
                    default:
                        if (tilemap.ObjectAt(cell) is { } made) Log.Warning($"Tile must be IsoTile: {made.Name}");
                        sort.SetValue(cell, rank);
                        break;
                }
            }
        return sort;
    }

    /// <summary>All cells within the map's bounds, counted from the back corner: [0, 0] has the largest x and y.</summary>
    public static Cell[,] GetCells(Tilemap tilemap)
    {
        var bounds = tilemap.Bounds;
        var cells = new Cell[bounds.Size.X, bounds.Size.Y];
        foreach (var step in Footprint(default, bounds.Size)) cells[step.X, step.Y] = bounds.Max - new Cell(1, 1) - step;
        return cells;
    }

    /// <summary>Mirrored tiles have their sides swapped.</summary>
    public static Cell GetSize(Cell cell, Tilemap tilemap, IsoTile isoTile) =>
        tilemap.ScaleAt(cell).X < 0 ? new(isoTile.Size.Y, isoTile.Size.X) : isoTile.Size;

    public static Cell GetSize(Vector2 world, Tilemap tilemap, IsoTile isoTile) =>
        GetSize(tilemap.Grid.WorldToCell(world), tilemap, isoTile);

    /// <summary>Also from any of the tile's other cells.</summary>
    public static Tile? GetTileAt(Tilemap tilemap, Cell cell) =>
        tilemap.Get(cell) is IsoLinkTile link ? tilemap.Get(link.Origin) : tilemap.Get(cell);

    public static void SetTileAt(Tilemap tilemap, Cell cell, Tile? tile, Vector2 scale)
    {
        if (tilemap.HasTile(cell)) RemoveTileAt(tilemap, cell);
        if (tile is IsoTile isoTile) SetIsoTileAt(tilemap, cell, isoTile, scale);
        else tilemap.Set(cell, tile);
    }

    /// <summary>Whatever stood on one of the cells goes as a whole.</summary>
    public static void SetIsoTileAt(Tilemap tilemap, Cell cell, IsoTile isoTile, Vector2 scale)
    {
        if (tilemap.HasTile(cell)) RemoveTileAt(tilemap, cell);
        foreach (var covered in Footprint(cell, SizeFor(isoTile, scale)))
            if (covered == cell) tilemap.Set(cell, isoTile, scale);
            else SetTileAt(tilemap, covered, new IsoLinkTile(cell), scale);
    }

    public static void RemoveTileAt(Tilemap tilemap, Cell cell)
    {
        if (!tilemap.HasTile(cell)) throw new ArgumentException(null, nameof(cell));
        RemoveIsoTileAt(tilemap, tilemap.Get(cell) is IsoLinkTile link ? link.Origin : cell);
    }

    public static void RemoveIsoTileAt(Tilemap tilemap, Cell cell)
    {
        var size = tilemap.Get(cell) is IsoTile isoTile ? SizeFor(isoTile, tilemap.ScaleAt(cell)) : new(1, 1);
        foreach (var covered in Footprint(cell, size)) tilemap.Set(covered, null);
    }

    private static Cell SizeFor(IsoTile isoTile, Vector2 scale) =>
        (int)scale.X != (int)scale.Y ? new(isoTile.Size.Y, isoTile.Size.X) : isoTile.Size;

    private static IEnumerable<Cell> Footprint(Cell cell, Cell size)
    {
        for (var u = 0; u < size.X; u++)
            for (var v = 0; v < size.Y; v++) yield return cell + new Cell(u, v);
    }
}
