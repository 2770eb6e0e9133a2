namespace Brannock.Engine;

/// <summary>What a cell of a map holds: a sprite that the map draws, or an object that stands there.</summary>
public class Tile
{
    /// <summary>Held at the lowest corner of the cell.</summary>
    public Sprite? Sprite { get; init; }

    /// <summary>Made when the tile is set, as a child of the map; it goes with the tile.</summary>
    public virtual Node? CreateObject(Tilemap map, Cell cell) => null;

    /// <summary>Runs when the tile's object stands at its place.</summary>
    public virtual void StartUp(Tilemap map, Cell cell, Node? made) { }
}
