/*
 * Draws one sprite or a plain colour at its node, and tells whether a point hits it. Draw settles
 * colour, look and mirroring first, then picks one of three ways for a node with a rectangle: a
 * share, tiles or the whole. Shares and tiles work by pushing a mask, drawing whole sprites under
 * it and popping it again, so pushes and pops must stay paired. Around widens a place so that a
 * sprite's box, not its shadow, fills it.
 */
namespace Brannock.Engine;

/// <summary>Simple pictures fill their place; those whose sprite has a stretching middle keep their corners.</summary>
public enum PictureKind { Simple, Filled, Tiled }

/// <summary>
/// The order counts: DrawShare takes everything from Clockwise on as a turn and what stands before
/// it as a straight edge.
/// </summary>
public enum FillDirection { Right, Left, Up, Down, Clockwise, CounterClockwise }

/// <summary>
/// A sprite in the world or in an interface. With a layout rectangle it fills it, and without a sprite it is a plain
/// colour; without a rectangle it stands at its anchor in its own size, 100 pixels to a world unit.
/// </summary>
public class Picture : Graphic
{
    public const float PixelsPerUnit = 100;

    public Sprite? Sprite { get; set; }
    public PictureKind Kind { get; set; }
    public FillDirection Direction { get; set; }
    /// <summary>The share that is shown of a filled picture, 0 to 1.</summary>
    public float Amount { get; set; } = 1;
    public bool KeepAspect { get; set; }
    public Look Look { get; set; }
    public bool FlipX { get; set; }

    /// <summary>
    /// Does nothing without a sprite or without a layout rectangle.
    /// </summary>
    public void SetNativeSize()
    {
        if (Sprite is not null && Node.Rect is { } rect) rect.Size = Sprite.Size;
    }

    public override bool Contains(Vector2 world)
    {
        if (Node.Rect is not null) return base.Contains(world);
        if (Sprite is not { } sprite) return false;
        // Local units become sprite pixels, with y turned over because pixels count downwards from
        // the upper left. With a detail of 2 and the anchor at (50, 50), the local point (0.1,
        // 0.1) gives (70, 30). The test takes the sprite's full width and height, shadow and clear
        // pixels included.
        var at = Node.ToLocal(world) * sprite.Detail * PixelsPerUnit * new Vector2(FlipX ? -1 : 1, -1) + sprite.Anchor;
        return at.X >= 0 && at.Y >= 0 && at.X <= sprite.Width && at.Y <= sprite.Height;
    }

    protected internal override void Draw(IPainter painter)
    {
        var (color, look) = Looks.Of(Shown, Look);
        // The mirroring comes before the node's matrix and is shared with the masks, so a flipped
        // picture that fills to the right grows to the left on the screen.
        var matrix = FlipX ? Matrix3x2.CreateScale(-1, 1, Pivot) * Node.WorldMatrix : Node.WorldMatrix;
        if (Node.Rect is not { } rect)
        {
            if (Sprite is not null) painter.Sprite(Sprite, matrix, color, look);
            return;
        }
        var place = rect.Local;
        // A plain fill takes no look, so the grey is worked into its colour here.
        if (Sprite is null) painter.Fill(place, matrix, look == Look.Grey ? Looks.Grey(color) : color);
        else if (Kind == PictureKind.Filled && Amount < 1) DrawShare(painter, Sprite, place, matrix, color, look);
        else if (Kind == PictureKind.Tiled) DrawTiles(painter, Sprite, place, matrix, color, look);
        else DrawWhole(painter, Sprite, place, matrix, color, look);
    }

    private Vector2 Pivot => Node.Rect is { } rect ? rect.Local.Center : Vector2.Zero;

    private void DrawWhole(IPainter painter, Sprite sprite, RectF place, in Matrix3x2 matrix, Color color, Look look)
    {
        if (KeepAspect)
        {
            // The smaller ratio wins, so the sprite fits both ways: a size of 100 x 50 in a place
            // of 200 x 200 becomes 200 x 100, centred by the next line. A sprite with a stretching
            // middle is then scaled evenly too, as KeepAspect goes before Stretch.
            var size = sprite.Size * MathF.Min(place.Width / sprite.Size.X, place.Height / sprite.Size.Y);
            place = new(place.Center.X - size.X / 2, place.Center.Y - size.Y / 2, size.X, size.Y);
        }
        if (sprite.Stretch is { } middle && !KeepAspect) NineSlice.Draw(painter, sprite, middle, place, matrix, color, look);
        else painter.Sprite(sprite, new(0, 0, sprite.Width, sprite.Height), Around(sprite, place), matrix, color, look);
    }

    /// <summary>The place of the whole sprite, shadow included, when its box fills the given one.</summary>
    private static RectF Around(Sprite sprite, in RectF place)
    {
        if (sprite.Box is not { } box) return place;
        // A sprite of 120 x 120 with the box 10, 10, 110, 110 in a place of 200 x 200 at zero has
        // a scale of 2: it starts at -20 both ways and measures 240, which puts the box exactly on
        // the place.
        var scale = place.Size / new Vector2(box.Right - box.Left, box.Bottom - box.Top);
        return new(place.X - box.Left * scale.X, place.Top + (box.Top - sprite.Height) * scale.Y, sprite.Width * scale.X, sprite.Height * scale.Y);
    }

    private void DrawShare(IPainter painter, Sprite sprite, in RectF place, in Matrix3x2 matrix, Color color, Look look)
    {
        var share = Math.Clamp(Amount, 0, 1);
        if (share == 0) return;
        if (Direction >= FillDirection.Clockwise)
        {
            // Two convex pieces of at most half a turn each
            for (var (from, piece) = (0f, 0); piece < 2 && from < share; piece++, from += 0.5f)
            {
                // A share of 0.75 gives the pieces 0 to 0.5 and 0.5 to 0.75; up to 0.5 the loop
                // ends after one. The whole picture is drawn for each piece and the wedge cuts it.
                PushWedge(painter, place, matrix, from, MathF.Min(share, from + 0.5f));
                DrawWhole(painter, sprite, place, matrix, color, look);
                painter.PopMask();
            }
            return;
        }
        // Shadows reach over the place, so only the cutting edge is tight
        var far = place.Width + place.Height;
        painter.PushMask(Direction switch
        {
            FillDirection.Right => new RectF(place.X - far, place.Y - far, far + place.Width * share, 3 * far),
            FillDirection.Left => new RectF(place.Right - place.Width * share, place.Y - far, far + place.Width * share, 3 * far),
            FillDirection.Up => new RectF(place.X - far, place.Y - far, 3 * far, far + place.Height * share),
            _ => new RectF(place.X - far, place.Top - place.Height * share, 3 * far, far + place.Height * share),
        }, matrix);
        DrawWhole(painter, sprite, place, matrix, color, look);
        painter.PopMask();
    }

    /// <summary>
    /// Turns count from straight up, 0.25 being a quarter. The point halfway keeps a wedge of half
    /// a turn from collapsing into a line, and the reach of width plus height carries its straight
    /// edges past the corners of the place.
    /// </summary>
    private void PushWedge(IPainter painter, in RectF place, in Matrix3x2 matrix, float from, float to)
    {
        var (middle, reach) = (place.Center, place.Width + place.Height);
        Span<Vector2> wedge = [middle, On(from), On((from + to) / 2), On(to)];
        painter.PushMask(wedge, matrix);

        Vector2 On(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            return middle + reach * new Vector2(Direction == FillDirection.Clockwise ? sin : -sin, cos);
        }
    }

    private static void DrawTiles(IPainter painter, Sprite sprite, in RectF place, in Matrix3x2 matrix, Color color, Look look)
    {
        var size = sprite.Size;
        // Tiles start at the upper left and keep their size, so the last column and row may stick
        // out and are cut here. In a height of 250, tiles of 100 start at 150, 50 and -50, and
        // half of the last row is seen.
        painter.PushMask(place, matrix);
        for (var y = place.Top - size.Y; y > place.Y - size.Y; y -= size.Y)
            for (var x = place.X; x < place.Right; x += size.X)
                painter.Sprite(sprite, new(0, 0, sprite.Width, sprite.Height), Around(sprite, new(x, y, size.X, size.Y)), matrix, color, look);
        painter.PopMask();
    }
}
