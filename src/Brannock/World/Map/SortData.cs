/*
 * Keeps one rank per cell in a flat array, which GetSortValues fills and TilemapSort turns into
 * depths.
 */
namespace Brannock.World;

/// <summary>The rank of every cell from back to front.</summary>
public interface ISortData
{
    bool IsSet(Cell cell);
    void SetValue(Cell cell, int value);
    int GetValue(Cell cell);
}

public sealed class SortData : ISortData
{
    /// <summary>
    /// Ranks count up from -32768, so zero may be a real one.
    /// </summary>
    private const int UNSET = int.MinValue;

    private readonly CellBox m_bounds;
    private readonly int[] m_values;

    public SortData(CellBox bounds)
    {
        m_bounds = bounds;
        m_values = new int[bounds.Size.X * bounds.Size.Y];
        Array.Fill(m_values, UNSET);
    }

    public bool IsSet(Cell cell) => GetValue(cell) != UNSET;

    public void SetValue(Cell cell, int value) => m_values[IndexOf(cell)] = value;

    public int GetValue(Cell cell) => m_values[IndexOf(cell)];

    /// <summary>
    /// With Min (-2, 3) and four rows, cell (-1, 5) gets 1 * 4 + 5 - 3 = 6.
    /// </summary>
    private int IndexOf(Cell cell) => (cell.X - m_bounds.Min.X) * m_bounds.Size.Y + cell.Y - m_bounds.Min.Y;
}
