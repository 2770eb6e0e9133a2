namespace Brannock.Engine;

/// <summary>
/// Cuts what lies below its node for the eye and for the pointer: to the node's rectangle or, when shaped, to what the
/// node's own picture or text covers.
/// </summary>
public sealed class Mask : Component
{
    private bool _shaped, _showGraphic = true;

    public bool Shaped { get => _shaped; set => Change(ref _shaped, value); }

    /// <summary>Whether the graphic that gives the shape is also seen itself.</summary>
    public bool ShowGraphic { get => _showGraphic; set => Change(ref _showGraphic, value); }

    /// <summary>The next mask upwards in the same canvas; known once the drawing order is worked out.</summary>
    public Mask? Outer { get; internal set; }

    internal int Level => Outer is null ? 1 : Outer.Level + 1;

    /// <summary>A shape cuts the pointer by its rectangle.</summary>
    public bool Shows(Vector2 world) => Node.Rect?.Contains(world) != false && Outer?.Shows(world) != false;

    protected internal override void OnEnable() => ChangeDrawing();

    protected internal override void OnDisable() => ChangeDrawing();

    internal void Push(IPainter painter)
    {
        if (_shaped && Get<Graphic>() is { } shape) painter.PushShape(shape);
        else painter.PushMask(Node.Rect?.Local ?? default, Node.WorldMatrix);
    }

    private void Change(ref bool field, bool value)
    {
        if (field == value) return;
        field = value;
        ChangeDrawing();
    }
}
