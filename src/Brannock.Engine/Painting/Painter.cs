/*
 * Draws a frame through a fixed order of calls. Clear opens it, and Use picks the camera, which
 * sets the view matrix, the sheets and the batches that the drawing calls share, so it must come
 * before them. Sprite, Fill, Texture and Text work out a place and a tint in window pixels and
 * hand them to Add, which cuts the quad to the current clip and writes its vertices. StartOver
 * ends the frame: it has the sheets filled, or drops everything so that the frame is drawn again.
 */
using Microsoft.Xna.Framework.Graphics;

namespace Brannock.Engine;

/// <summary>
/// Turns what a frame shows into a few batches of textured quads, in pixels of the window with y down. It needs no
/// graphics device, so a test counts the same draw calls as the window makes.
/// </summary>
public sealed class Painter : IPainter
{
    // Apart, since the one lies wholly in front of the other
    private readonly Sheets _world, _interface;
    /// <summary>
    /// A stack whose entries are kept for reuse: entry 0 is the whole window, _clip points to the
    /// one in force, and Push overwrites whatever lies above it.
    /// </summary>
    private readonly List<Clip> _clips = [new()];
    private int _clip;
    private Camera? _camera;
    private Batches? _offscreen;
    private Sheets _sheets = null!;
    private Matrix3x2 _view;
    private Vector2 _screen;
    private float _opacity = 1;
    private bool _isWorldOver;

    public Painter(ITextures textures)
    {
        var copier = new Copier(textures);
        // All of the largest town has room, so that scrolling through it doesn't fill the sheet anew
        (_world, _interface) = (new(textures, copier, 5120), new(textures, copier, 3584));
    }

    public Batches Batches { get; } = new();
    public OffscreenPasses Passes { get; } = new();

    private Batches Into => _offscreen ?? Batches;

    /// <param name="isCovered">Something hides the whole window, so nobody feels how long the frame takes.</param>
    public void Clear(Vector2 screen, bool isCovered = false)
    {
        // Tidy must run before StartAfresh, since it moves on the frame number. StartAfresh notes
        // that number, and only in the same frame may further sheets be added.
        _world.Tidy(isCovered);
        _interface.Tidy(isCovered);
        if (_isWorldOver) _world.StartAfresh();
        // Behind the loading screen nobody feels how long it takes
        if (_isWorldOver && _interface.IsCrowded) _interface.StartAfresh();
        (_screen, _isWorldOver) = (screen, false);
        Rewind();
    }

    /// <summary>
    /// Call it once the frame is drawn. True means that some slots were void and the batches are
    /// gone, so the caller must draw the same frame again; this time the renewed sheets may grow.
    /// </summary>
    public bool StartOver()
    {
        if (!_world.IsFull && !_interface.IsFull)
        {
            _world.Fill();
            _interface.Fill();
            return false;
        }
        // A sheet that still had room keeps its slots, and its waiting pixels are copied after the
        // redraw.
        if (_world.IsFull) _world.StartAfresh();
        if (_interface.IsFull) _interface.StartAfresh();
        Rewind();
        return true;
    }

    /// <summary>For a change of scene: the next one has another world, but mostly the same interface.</summary>
    public void ForgetWorld() => _isWorldOver = true;

    public void Use(Camera camera, float opacity)
    {
        _opacity = opacity;
        // The opacity above is taken even when the camera stays the same.
        if (camera == _camera) return;
        _camera = camera;
        _offscreen = camera.Target is { } target ? Passes.BatchesOf(target) : null;
        _sheets = camera.IsInterface ? _interface : _world;
        var (sight, scale) = (camera.Sight, camera.Screen.Y / (2 * camera.HalfHeight));
        // Puts the upper left corner of the sight at 0, 0 and turns y down. With a screen 1000
        // high and a half height of 5 the scale is 100, so a point one unit below the top lands at
        // y = 100.
        _view = new(scale, 0, 0, -scale, -sight.X * scale, sight.Top * scale);
    }

    public void Sprite(Sprite sprite, in RectF source, in RectF place, in Matrix3x2 matrix, Color color, Look look)
    {
        var view = matrix * _view;
        var box = place.Transform(view);
        if (!box.Overlaps(_clips[_clip].Box))
        {
            _sheets.Foresee(sprite, look);
            return;
        }
        var slot = _sheets.Sprite(sprite, look);
        Add(slot, source with { X = source.X + slot.X, Y = source.Y + slot.Y }, place, view, box, Tint(color));
    }

    public void Fill(in RectF place, in Matrix3x2 matrix, Color color)
    {
        var view = matrix * _view;
        var box = place.Transform(view);
        if (!box.Overlaps(_clips[_clip].Box)) return;
        // One white pixel is stretched over the place, so the colour comes from the tint alone.
        var white = _sheets.White;
        Add(white, new(white.X, white.Y, white.Width, white.Height), place, view, box, Tint(color));
    }

    public void Texture(RenderTexture texture, in RectF place, in Matrix3x2 matrix, Color color)
    {
        var view = matrix * _view;
        // With a unit of one, the source from 0 to 1 takes in the whole texture whatever its size.
        var whole = new Slot(Passes.SheetOf(texture), 0, 0, 1, 1, Vector2.One);
        Add(whole, new(0, 0, 1, 1), place, view, place.Transform(view), Tint(color));
    }

    public void Text(TextLayout text, in Matrix3x2 matrix, Color color)
    {
        var view = matrix * _view;
        var edge = text.Spec.Size / 2;
        if (!new RectF(-edge, -edge, text.Size.X + 2 * edge, text.Size.Y + 2 * edge).Transform(view).Overlaps(_clips[_clip].Box)) return;
        // Pixels per unit of text, also when turned or mirrored: 30 across and -30 up give the
        // root of 900, which is 30.
        var scale = MathF.Sqrt(MathF.Abs(view.GetDeterminant()));
        if (scale * text.Spec.Size < 1) return;
        if (text.Placed is not { } placed || !placed.Serves(scale, _sheets)) text.Placed = placed = PlacedText.Make(text, scale, _sheets);
        // Only upright text at the very scale it was rasterised for is moved to whole pixels,
        // which keeps it sharp. Otherwise the glyphs go back to text units first: made at scale 20
        // and seen at 30, an x of 40 becomes 2, then 60.
        var exact = view is { M12: 0, M21: 0, M11: > 0 } && MathF.Abs(view.M11 + view.M22) < 0.001f && placed.Scale == scale;
        view = exact
            ? Matrix3x2.CreateTranslation(MathF.Round(view.M31), MathF.Round(view.M32))
            : Matrix3x2.CreateScale(1 / placed.Scale, -1 / placed.Scale) * view;
        var (fill, ink) = (Tint(color), Tint(TextStyle.Ink with { A = color.A }));
        foreach (ref readonly var glyph in placed.Glyphs.AsSpan())
        {
            var slot = glyph.Slot;
            // Y runs down here, and a quad's upper edge is its top: hand it over upside down
            var place = new RectF(glyph.X, glyph.Y + slot.Height, slot.Width, -slot.Height);
            var box = new RectF(glyph.X, glyph.Y, slot.Width, slot.Height).Transform(view);
            if (!box.Overlaps(_clips[_clip].Box)) continue;
            var tint = glyph.IsOutline ? ink : glyph.Color is { } own ? Tint(own with { A = (byte)(own.A * color.A / 255) }) : fill;
            Add(slot, new(slot.X, slot.Y, slot.Width, slot.Height), place, view, box, tint);
        }
    }

    public void PushMask(in RectF place, in Matrix3x2 matrix)
    {
        Span<Vector2> outline = [place.Min, new(place.Right, place.Y), place.Max, new(place.X, place.Top)];
        PushMask(outline, matrix);
    }

    public void PushMask(ReadOnlySpan<Vector2> outline, in Matrix3x2 matrix)
    {
        var view = matrix * _view;
        Span<Vector2> seen = stackalloc Vector2[outline.Length];
        for (var i = 0; i < outline.Length; i++) seen[i] = Vector2.Transform(outline[i], view);
        Push(null).Narrow(seen);
    }

    /// <summary>
    /// The shape is cut at the outer level before its own clip is pushed; what follows is painted
    /// at the new level. Each push needs its own PopMask.
    /// </summary>
    public void PushShape(Graphic shape)
    {
        DrawShape(shape, Stencil.Cut, _clips[_clip].Level);
        Into.Begin(Stencil.Paint, Push(shape).Level);
    }

    /// <summary>
    /// The index drops first, so the shape is mended under the same outer clip under which it was
    /// cut.
    /// </summary>
    public void PopMask()
    {
        var clip = _clips[_clip--];
        if (clip.Shape is not { } shape) return;
        DrawShape(shape, Stencil.Mend, clip.Level);
        Into.Begin(Stencil.Paint, _clips[_clip].Level);
    }

    /// <summary>
    /// Forgetting the camera makes the next Use fetch its batches anew, as the passes are emptied
    /// here. _screen must be set before.
    /// </summary>
    private void Rewind()
    {
        Batches.Clear();
        Passes.Clear();
        (_camera, _clip) = (null, 0);
        _clips[0].Reset(new(0, 0, _screen.X, _screen.Y));
    }

    /// <summary>
    /// The shape ignores the opacity of its surroundings, which is put back afterwards.
    /// </summary>
    private void DrawShape(Graphic shape, Stencil stencil, int level)
    {
        Into.Begin(stencil, level);
        var opacity = _opacity;
        _opacity = 1;
        shape.Draw(this);
        _opacity = opacity;
    }

    private Clip Push(Graphic? shape)
    {
        if (++_clip == _clips.Count) _clips.Add(new());
        _clips[_clip].CopyFrom(_clips[_clip - 1], shape);
        return _clips[_clip];
    }

    /// <summary>
    /// White at opacity 0.5 gets alpha 128 and, premultiplied, 128 in each channel. Opaque colours
    /// would not change, so they skip that step.
    /// </summary>
    private Color Tint(Color color)
    {
        color.A = (byte)(color.A * _opacity + 0.5f);
        return color.A == 255 ? color : new Color(SpritePixels.Premultiply(color.PackedValue));
    }

    private void Add(in Slot slot, in RectF source, in RectF place, in Matrix3x2 view, in RectF box, Color color)
    {
        var (from, to) = (source.Min * slot.Unit, source.Max * slot.Unit);
        Span<Corner> corners = stackalloc Corner[Clip.MostCorners];
        corners[0] = new(Vector2.Transform(new(place.X, place.Top), view), from);
        corners[1] = new(Vector2.Transform(place.Max, view), new(to.X, from.Y));
        corners[2] = new(Vector2.Transform(new(place.Right, place.Y), view), to);
        corners[3] = new(Vector2.Transform(place.Min, view), new(from.X, to.Y));
        var clip = _clips[_clip];
        // Cutting works in place and may add corners or leave fewer than three, when nothing is to
        // be seen.
        var count = clip.Encloses(box) ? 4 : clip.Cut(corners, 4);
        if (count < 3) return;
        // A polygon is a fan of quads; the last one may fold into a triangle
        var quads = (count - 1) / 2;
        var into = Into.Add(slot.Sheet, quads * 4, Cells.Of(box.Intersect(clip.Box), _screen));
        for (var i = 0; i < quads; i++)
        {
            into[4 * i] = Vertex(corners[0], color);
            // Five corners give the quads 0 1 2 3 and 0 3 4 4; three give 0 1 2 2.
            for (var k = 1; k < 4; k++) into[4 * i + k] = Vertex(corners[Math.Min(2 * i + k, count - 1)], color);
        }
    }

    private static VertexPositionColorTexture Vertex(in Corner corner, Color color) =>
        new(new(corner.Place.X, corner.Place.Y, 0), color, new(corner.Sheet.X, corner.Sheet.Y));
}
