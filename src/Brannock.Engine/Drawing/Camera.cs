namespace Brannock.Engine;

/// <summary>Looks at the world, or at the interface, from straight above. View points run from (0, 0) lower left to (1, 1).</summary>
public sealed class Camera : Component
{
    private RenderTexture? _target;

    /// <summary>Half of the height that is seen, in units.</summary>
    public float HalfHeight { get; set; } = 12.5f;
    public bool IsInterface { get; set; }
    /// <summary>What the world's camera shows behind everything: the sea.</summary>
    public Color Background { get; set; } = new(0x3F, 0xC3, 0xD3);
    /// <summary>Pixels of the window.</summary>
    public Vector2 Screen { get; set; } = new(1080, 1920);

    /// <summary>With a target the camera draws what lies below its node there instead of into the window. Its aspect stays.</summary>
    [Runtime]
    public RenderTexture? Target
    {
        get => _target;
        set
        {
            if (_target is null != value is null) ChangeDrawing();
            _target = value;
        }
    }

    public float Aspect => Screen.X / Screen.Y;
    public Vector2 Center => Node.WorldPosition;
    public RectF Sight => new(Center.X - HalfHeight * Aspect, Center.Y - HalfHeight, 2 * HalfHeight * Aspect, 2 * HalfHeight);

    public Vector2 ViewToWorld(Vector2 view) => Sight.Min + view * Sight.Size;

    public Vector2 WorldToView(Vector2 world) => (world - Sight.Min) / Sight.Size;

    /// <summary>Screen points are pixels of the window with y up.</summary>
    public Vector2 ScreenToWorld(Vector2 screen) => ViewToWorld(screen / Screen);

    public Vector2 WorldToScreen(Vector2 world) => WorldToView(world) * Screen;
}
