namespace Brannock.Engine;

/// <summary>X counts to the upper right, Y to the upper left: the larger their sum, the further back.</summary>
public readonly record struct Cell(int X, int Y)
{
    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y);
    public static Cell operator -(Cell a, Cell b) => new(a.X - b.X, a.Y - b.Y);
    public static Cell operator *(Cell a, int times) => new(a.X * times, a.Y * times);
}

/// <summary>Cells from Min up to, but without, Max.</summary>
public readonly record struct CellBox(Cell Min, Cell Max)
{
    public Cell Size => Max - Min;

    public bool Contains(Cell cell) => cell.X >= Min.X && cell.Y >= Min.Y && cell.X < Max.X && cell.Y < Max.Y;

    public CellBox With(Cell cell) => Size is { X: > 0, Y: > 0 }
        ? new(new(Math.Min(Min.X, cell.X), Math.Min(Min.Y, cell.Y)), new(Math.Max(Max.X, cell.X + 1), Math.Max(Max.Y, cell.Y + 1)))
        : new(cell, cell + new Cell(1, 1));
}
