namespace Brannock.World;

public enum TilemapType
{
    /// <summary>The ground.</summary>
    TERRAIN = 0,
    /// <summary>Things and the places of businesses.</summary>
    MAIN = 1,
}

/// <summary>One of the tilemaps of a map, and the part of the world that it covers.</summary>
public sealed class TilemapData
{
    private readonly IsoGrid m_grid;

    public TilemapData(TilemapType uniqueId, IsoGrid grid, Tilemap tilemap)
    {
        (UniqueID, m_grid, Tilemap, Sort) = (uniqueId, grid, tilemap, tilemap.Get<TilemapSort>());
        CompressBounds();
    }

    public TilemapType UniqueID { get; }
    public Tilemap Tilemap { get; }
    public TilemapSort? Sort { get; }
    public RectF WorldBounds { get; private set; }

    /// <summary>From the left corner of the map to its right corner.</summary>
    public RectF CompressBounds()
    {
        var (min, max) = (Tilemap.CompressBounds().Min, Tilemap.Bounds.Max);
        var (left, right) = (min, new Cell(max.X - 1, max.Y));
        for (var y = min.Y; y < max.Y; y++)
        {
            if (y > left.Y && Tilemap.HasTile(new(min.X, y))) left = new(min.X, y);
            if (y < right.Y && Tilemap.HasTile(new(max.X - 1, y))) right = new(max.X - 1, y);
        }
        var from = m_grid.CellToWorld(left) - new Vector2(m_grid.CellSize.X / 2, 0);
        var to = m_grid.CellToWorld(right) + new Vector2(m_grid.CellSize.X / 2, m_grid.CellSize.Y);
        return WorldBounds = new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }
}
