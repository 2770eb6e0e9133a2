/*
 * Keeps a node's resting look apart from what clips add, so that offsets do not pile up from one
 * moment to the next. FindRest has to run before Apply, which writes the rest combined with the
 * sums that Add has gathered since Clear. What Apply wrote last is remembered in _shown, and
 * FindRest compares the node with it to notice a foreign change.
 */
namespace Brannock.Engine;

/// <summary>
/// A node that clips move. It remembers where the node rests, so that clips only add to it; a node that somebody else
/// moved in the meantime rests there.
/// </summary>
internal sealed class ClipTarget(Node node)
{
    private Look _rest, _shown;
    private bool _known;

    public Node Node => node;

    // What the current moment adds to the rest.
    public Vector2 Shift;
    public float Angle;
    public Vector2 Scale = Vector2.One;
    public float Alpha = 1;
    public bool Fades;

    /// <summary>
    /// Each property is judged alone. With rest X 10 and shift 5 Apply shows 15; if 15 is read
    /// back, the rest stays 10, but a node found at 40 now rests at 40.
    /// </summary>
    public void FindRest()
    {
        var now = Read();
        _rest = new(_known && now.Position == _shown.Position ? _rest.Position : now.Position,
            _known && now.Angle == _shown.Angle ? _rest.Angle : now.Angle,
            _known && now.Scale == _shown.Scale ? _rest.Scale : now.Scale,
            _known && now.Alpha == _shown.Alpha ? _rest.Alpha : now.Alpha);
        _shown = now;
        _known = true;
    }

    public void Clear() => (Shift, Angle, Scale, Alpha) = (default, 0, Vector2.One, 1);

    public void Add(ClipChannel channel, float value)
    {
        switch (channel)
        {
            case ClipChannel.X: Shift.X += value; break;
            case ClipChannel.Y: Shift.Y += value; break;
            case ClipChannel.Angle: Angle += value; break;
            // Scale and alpha are factors that start at 1, so two values of 0.5 show a quarter of
            // the rest.
            case ClipChannel.Scale: Scale *= value; break;
            case ClipChannel.Wide: Scale.X *= value; break;
            case ClipChannel.Tall: Scale.Y *= value; break;
            case ClipChannel.Alpha: Alpha *= value; break;
        }
    }

    public void Apply()
    {
        _shown = new(_rest.Position + Shift, _rest.Angle + Angle, _rest.Scale * Scale, _rest.Alpha * Alpha);
        if (node.Rect is { } rect) rect.Position = _shown.Position;
        else node.Position = _shown.Position;
        node.Angle = _shown.Angle;
        node.Scale = _shown.Scale;
        if (Fades) node.GetOrAdd<CanvasGroup>().Alpha = _shown.Alpha;
    }

    private Look Read() => new(node.Rect?.Position ?? node.Position, node.Angle, node.Scale, node.Get<CanvasGroup>()?.Alpha ?? 1);

    private record struct Look(Vector2 Position, float Angle, Vector2 Scale, float Alpha);
}
