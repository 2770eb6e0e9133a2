/*
 * Stands in for a drawing painter where there is no window. Each drawing call passes through Note,
 * which counts it and, while Records is set, adds it to Frame and lets it through to an inner
 * Painter, whose batches give DrawCalls. Clear must come before each frame, or the figures of
 * several frames add up.
 */
namespace Brannock.Engine;

/// <summary>One thing that a frame drew. The box is upright, in units of the camera that showed it.</summary>
public readonly record struct Drawn(string What, RectF Box, Color Color);

/// <summary>
/// Paints nothing and, when asked, remembers what a frame would show, and in how many draw calls a window would do it.
/// </summary>
public sealed class RecordingPainter : IPainter
{
    private readonly Painter _painter = new(new NoTextures());

    /// <summary>
    /// Change it only between frames: switched on between a PushMask and its PopMask, the inner
    /// painter would get a pop without its push.
    /// </summary>
    public bool Records { get; set; }
    public List<Drawn> Frame { get; } = [];
    public int Count { get; private set; }
    public int DrawCalls => _painter.Batches.Count;

    public void Clear(Vector2 screen)
    {
        Frame.Clear();
        Count = 0;
        _painter.Clear(screen);
    }

    public void Use(Camera camera, float opacity)
    {
        if (Records) _painter.Use(camera, opacity);
    }

    public void Sprite(Sprite sprite, in RectF source, in RectF place, in Matrix3x2 matrix, Color color, Look look)
    {
        if (Note(sprite.Name, place, matrix, color)) _painter.Sprite(sprite, source, place, matrix, color, look);
    }

    public void Fill(in RectF place, in Matrix3x2 matrix, Color color)
    {
        if (Note("fill", place, matrix, color)) _painter.Fill(place, matrix, color);
    }

    public void Texture(RenderTexture texture, in RectF place, in Matrix3x2 matrix, Color color)
    {
        if (Note("texture", place, matrix, color)) _painter.Texture(texture, place, matrix, color);
    }

    public void Text(TextLayout text, in Matrix3x2 matrix, Color color)
    {
        if (Note(text.Spec.Text, new(0, 0, text.Size.X, text.Size.Y), matrix, color)) _painter.Text(text, matrix, color);
    }

    public void PushMask(in RectF place, in Matrix3x2 matrix)
    {
        if (Records) _painter.PushMask(place, matrix);
    }

    public void PushMask(ReadOnlySpan<Vector2> outline, in Matrix3x2 matrix)
    {
        if (Records) _painter.PushMask(outline, matrix);
    }

    public void PushShape(Graphic shape)
    {
        if (Records) _painter.PushShape(shape);
    }

    public void PopMask()
    {
        if (Records) _painter.PopMask();
    }

    /// <summary>
    /// The inner painter decides. On true the list and count are emptied too, so that what is drawn
    /// again isn't noted twice.
    /// </summary>
    public bool StartOver()
    {
        if (!_painter.StartOver()) return false;
        Frame.Clear();
        Count = 0;
        return true;
    }

    /// <summary>
    /// Counts even when not recording; the result tells the caller whether to pass the call on.
    /// </summary>
    private bool Note(string what, in RectF place, in Matrix3x2 matrix, Color color)
    {
        Count++;
        if (Records) Frame.Add(new(what, place.Transform(matrix), color));
        return Records;
    }
}
