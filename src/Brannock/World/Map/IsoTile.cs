namespace Brannock.World;

/// <summary>A tile of one or more cells. Its own cell is the front one; the footprint goes on to larger x and y.</summary>
public sealed class IsoTile(string name, Cell size) : Tile
{
    public Cell Size => size;
    public int CalculateArea => size.X * size.Y;
    public bool IsWalkable { get; init; }
    public bool ShouldPlaceNext { get; init; }

    /// <summary>What stands in the cell. A tile without it lies flat and is drawn by the map.</summary>
    public Func<Node>? Prefab { get; init; }

    public override Node? CreateObject(Tilemap map, Cell cell) => Prefab?.Invoke();

    /// <summary>Things are held by the middle of their footprint.</summary>
    public override void StartUp(Tilemap map, Cell cell, Node? made)
    {
        if (made is null) return;
        made.Name = name;
        made.Position = map.Grid.CellToLocal(cell) + map.Grid.CellToLocal(size) / 2;
    }
}

/// <summary>Holds one of the other cells of a larger tile.</summary>
public sealed class IsoLinkTile(Cell origin) : Tile
{
    /// <summary>The own cell of the tile to which it belongs.</summary>
    public Cell Origin { get; } = origin;
}
