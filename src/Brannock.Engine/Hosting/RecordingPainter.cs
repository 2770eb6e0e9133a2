namespace Brannock.Engine;

/// <summary>One thing that a frame drew. The box is upright, in units of the camera that showed it.</summary>
public readonly record struct Drawn(string What, RectF Box, Color Color);

/// <summary>Paints nothing and, when asked, remembers what a frame would show.</summary>
public sealed class RecordingPainter : IPainter
{
    public bool Records { get; set; }
    public List<Drawn> Frame { get; } = [];
    public int Count { get; private set; }

    public void Clear()
    {
        Frame.Clear();
        Count = 0;
    }

    public void Sprite(Sprite sprite, in RectF source, in RectF place, in Matrix3x2 matrix, Color color, Look look) =>
        Note(sprite.Name, place, matrix, color);

    public void Fill(in RectF place, in Matrix3x2 matrix, Color color) => Note("fill", place, matrix, color);

    public void Text(TextLayout text, in Matrix3x2 matrix, Color color) =>
        Note("text", new(0, 0, text.Size.X, text.Size.Y), matrix, color);

    public void PushMask(in RectF place, in Matrix3x2 matrix, Sprite? shape) => Note("mask", place, matrix, default);

    public void PopMask() { }

    private void Note(string what, in RectF place, in Matrix3x2 matrix, Color color)
    {
        Count++;
        if (Records) Frame.Add(new(what, place.Transform(matrix), color));
    }
}
