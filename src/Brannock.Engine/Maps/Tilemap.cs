/*
 * Holds tiles by cell and paints those that have a sprite but no object of their own. Set changes
 * the tiles, and makes and destroys their objects, while _drawn is only a sorted extract of
 * _tiles. Set marks that extract as stale, and the next Draw has Sort rebuild it before painting
 * what overlaps the camera's sight.
 */
namespace Brannock.Engine;

/// <summary>Tiles on the grid above it. Those without an object are drawn by the map itself, back to front, as far as they are in sight.</summary>
public sealed class Tilemap : Graphic
{
    private readonly Dictionary<Cell, Entry> _tiles = [];
    private readonly List<(Cell Cell, Entry Entry)> _drawn = [];
    private IsoGrid? _grid;
    private bool _changed;

    /// <summary>
    /// Looked up among the parents at first use and kept from then on.
    /// </summary>
    public IsoGrid Grid => _grid ??= Node.GetInParents<IsoGrid>() ?? throw new InvalidOperationException($"{Node.Path} is on no grid");

    /// <summary>Grows with the tiles that are set.</summary>
    [Runtime]
    public CellBox Bounds { get; set; }

    public int Count => _tiles.Count;

    public bool HasTile(Cell cell) => _tiles.ContainsKey(cell);

    public Tile? Get(Cell cell) => _tiles.GetValueOrDefault(cell)?.Tile;

    public Node? ObjectAt(Cell cell) => _tiles.GetValueOrDefault(cell)?.Made;

    /// <summary>A negative x mirrors what stands in the cell.</summary>
    public Vector2 ScaleAt(Cell cell) => _tiles.GetValueOrDefault(cell)?.Scale ?? Vector2.One;

    /// <summary>Null clears the cell.</summary>
    public void Set(Cell cell, Tile? tile, Vector2? scale = null)
    {
        // The old object goes first, even when the cell is only cleared. Bounds stay as they are
        // until CompressBounds.
        if (_tiles.Remove(cell, out var old)) old.Made?.Destroy();
        _changed = true;
        if (tile is null) return;
        var entry = new Entry(tile) { Scale = scale ?? Vector2.One };
        // The entry is stored before the tile's own code runs, so CreateObject and StartUp already
        // find the tile through Get.
        _tiles.Add(cell, entry);
        Bounds = Bounds.With(cell);
        if (tile.CreateObject(this, cell) is { } made)
        {
            entry.Made = made;
            made.Position = Grid.CellToLocal(cell);
            made.Scale = entry.Scale;
            Node.AddChild(made);
        }
        tile.StartUp(this, cell, entry.Made);
    }

    /// <summary>Shrinks the bounds to the cells that hold tiles.</summary>
    public CellBox CompressBounds()
    {
        // An empty box takes the first cell as its whole extent. Cells (2,3) and (5,1) give Min
        // (2,1) and Max (6,4); without tiles the default box remains.
        Bounds = _tiles.Keys.Aggregate(default(CellBox), static (box, cell) => box.With(cell));
        return Bounds;
    }

    protected internal override void Draw(IPainter painter)
    {
        // Sorting waits until here, so many calls of Set cost one sort.
        if (_changed) Sort();
        var sight = Loop.Use<Cameras>().For(Node.Layer()).Sight;
        var (color, look) = Looks.Of(Shown, Look.Normal);
        foreach (var (cell, entry) in _drawn)
        {
            var sprite = entry.Tile.Sprite!;
            var matrix = Matrix3x2.CreateScale(entry.Scale) * Matrix3x2.CreateTranslation(Grid.CellToLocal(cell)) * Node.WorldMatrix;
            // The longer side of the sprite times the mean scale. Mirroring makes the determinant
            // negative, hence Abs: a scale of (-2,2) gives -4, and so a factor of 2.
            var reach = MathF.Max(sprite.Width, sprite.Height) / (sprite.Detail * Picture.PixelsPerUnit) * MathF.Sqrt(MathF.Abs(matrix.GetDeterminant()));
            var at = matrix.Translation;
            if (new RectF(at.X - reach, at.Y - reach, 2 * reach, 2 * reach).Overlaps(sight)) painter.Sprite(sprite, matrix, color, look);
        }
    }

    private void Sort()
    {
        _changed = false;
        _drawn.Clear();
        foreach (var (cell, entry) in _tiles)
            if (entry.Tile.Sprite is not null && entry.Made is null) _drawn.Add((cell, entry));
        // Descending by X + Y, then by X, as larger sums lie further back and must be painted
        // first: (2,0), (1,1), then (1,0).
        _drawn.Sort(static (a, b) => (b.Cell.X + b.Cell.Y, b.Cell.X).CompareTo((a.Cell.X + a.Cell.Y, a.Cell.X)));
    }

    /// <summary>
    /// A class, so that Made can still be filled in after the entry is stored.
    /// </summary>
    private sealed class Entry(Tile tile)
    {
        public Tile Tile => tile;
        public Vector2 Scale;
        public Node? Made;
    }
}
