namespace Brannock.Engine;

/// <summary>Cuts what lies below its node to its rectangle, or to a sprite's shape, for the eye and for the pointer.</summary>
public sealed class Mask : Component
{
    public Sprite? Shape { get; set; }

    /// <summary>The next mask upwards in the same canvas; known once the drawing order is worked out.</summary>
    public Mask? Outer { get; internal set; }

    /// <summary>A shape cuts the pointer by its rectangle.</summary>
    public bool Shows(Vector2 world) => Node.Rect?.Contains(world) != false && Outer?.Shows(world) != false;

    protected internal override void OnEnable() => ChangeDrawing();

    protected internal override void OnDisable() => ChangeDrawing();
}
