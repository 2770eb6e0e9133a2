namespace Brannock.World;

public sealed partial class WorldManager
{
    /// <summary>
    /// Cuts the map down to the places that are needed, always a pair of them at a time: the rows from the last used pair
    /// up to the highest place go, and what lies above slides down.
    /// </summary>
    private void GenerateTopMap(int generators, TilemapData terrain, TilemapData main)
    {
        var keep = generators % 2 == 0 ? generators - 1 : generators;
        if (keep < m_generatorSlots.Length - 1)
        {
            var target = GetHorizontalCornerCell(Grid, terrain, CellOf(m_generatorSlots[keep]), -1);
            var source = GetHorizontalCornerCell(Grid, terrain, CellOf(m_generatorSlots[^1]), -1);
            var rows = new MapRows(Grid.CellSize, terrain.WorldBounds.Width);
            rows.Clear(target, Grid.CellToWorld(source).Y - Grid.CellToWorld(target).Y, terrain.Tilemap, main.Tilemap);
            rows.Move(
                source, target, Grid.CellToWorld(terrain.Tilemap.Bounds.Max).Y - Grid.CellToWorld(source).Y, terrain.Tilemap, main.Tilemap);
        }
        m_generatorSlots = FindSlots(main);
        foreach (var slot in m_generatorSlots.Skip(generators)) IsoTilemapUtility.RemoveTileAt(main.Tilemap, CellOf(slot));
        terrain.CompressBounds();
    }

    private Cell CellOf(GeneratorSlot slot) => Grid.WorldToCell(slot.Node.WorldPosition);

    /// <summary>The last cell with ground on the screen row through a cell, to the left (-1) or to the right (1).</summary>
    public static Cell GetHorizontalCornerCell(IsoGrid grid, TilemapData data, Cell from, int direction)
    {
        var x = grid.CellToWorld(from).X + grid.CellSize.X / 2 * direction;
        var distance = direction < 1 ? x - data.WorldBounds.X : data.WorldBounds.Right - x;
        for (var count = (int)MathF.Floor(distance / grid.CellSize.X); count > 0; count--)
        {
            var next = from + new Cell(direction, -direction);
            if (!data.Tilemap.HasTile(next)) break;
            from = next;
        }
        return from;
    }
}
