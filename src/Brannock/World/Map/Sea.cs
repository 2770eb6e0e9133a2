/*
 * Fills the view beside the town with water, in pieces as large as those of the ground. Awake
 * collects the sprites and the grid. Draw then finds the rows and columns in sight and paints them
 * on both sides.
 */
using System.Numerics;

namespace Brannock.World;

/// <summary>The water at both sides of the map, as far as a wide window reaches. It takes the drags that scroll the town.</summary>
public sealed class Sea : Graphic
{
    /// <summary>The first column of pieces that no map has.</summary>
    private const int FIRST_COLUMN = 6;

    private readonly List<Sprite> m_water = [];
    private IsoGrid? m_grid;

    [Inject] private IResources m_resources = null!;

    public string SpriteSet { get; set; } = "town";

    public override bool Contains(Vector2 world) => true;

    protected override void Awake()
    {
        m_grid = Node.GetInParents<IsoGrid>();
        while (m_resources.FindSprite($"{SpriteSet}/water_{m_water.Count}") is { } sprite) m_water.Add(sprite);
    }

    protected override void Draw(IPainter painter)
    {
        // Without sprites, Spot.Variant would divide by zero.
        if (m_water.Count == 0 || m_grid is null) return;
        var sight = Loop.Use<Cameras>().World.Sight;
        var piece = m_grid.CellSize * TownMap.Piece / 2;
        // A piece is two rows high and held by its bottom corner, so those starting below the view
        // still reach into it.
        var (lowest, highest) = ((int)MathF.Floor(sight.Y / piece.Y) - 2, (int)MathF.Floor(sight.Top / piece.Y));
        var last = (int)MathF.Ceiling(sight.Width / 2 / piece.X);
        for (var row = highest; row >= lowest; row--)
            for (var column = FIRST_COLUMN; column <= last; column++)
            {
                // Only even sums give whole cells: row 2, column 6 becomes piece (4, -2), cell
                // (12, -6). The mirrored column has the same parity.
                if ((row + column) % 2 != 0) continue;
                DrawPiece(painter, column, row);
                DrawPiece(painter, -column, row);
            }
    }

    private void DrawPiece(IPainter painter, int column, int row)
    {
        var spot = new Spot("water", new Cell((row + column) / 2, (row - column) / 2) * TownMap.Piece, TownMap.Piece, Mirrored: false);
        painter.Sprite(
            m_water[spot.Variant(m_water.Count)], Matrix3x2.CreateTranslation(m_grid!.CellToWorld(spot.Cell)), Color, Look.Normal);
    }
}
