namespace Brannock.Engine;

/// <summary>A grid of diamonds. The place of a cell is the lowest corner of its diamond.</summary>
public sealed class IsoGrid : Component
{
    public static readonly Vector2 UsualCellSize = new(2.25f, 1.5f);

    public Vector2 CellSize { get; set; } = UsualCellSize;

    public Vector2 CellToLocal(Cell cell) => new Vector2(cell.X - cell.Y, cell.X + cell.Y) * CellSize / 2;

    public Vector2 CellToWorld(Cell cell) => Node.ToWorld(CellToLocal(cell));

    /// <summary>The cell whose diamond holds the point.</summary>
    public Cell WorldToCell(Vector2 world)
    {
        var (x, y) = (Node.ToLocal(world) / CellSize) is var p ? (p.X, p.Y) : default;
        return new((int)MathF.Floor(y + x), (int)MathF.Floor(y - x));
    }
}
