namespace Brannock.Engine;

/// <summary>Something that is drawn, and that a pointer can hit.</summary>
public abstract class Graphic : Component
{
    /// <summary>Straight alpha; multiplied with the opacity of the groups above.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>What the control around it adds to the colour, such as a shade while it is pressed.</summary>
    [Runtime]
    public Color Tint { get; set; } = Color.White;

    protected Color Shown => Tint == Color.White ? Color : Color == Color.White ? Tint : new Color(Color.ToVector4() * Tint.ToVector4());

    /// <summary>Stops the pointer. A picture without it lets input through to what lies behind.</summary>
    public bool Hit { get; set; }

    [Runtime]
    public float Alpha
    {
        get => Color.A / 255f;
        set => Color = new Color(Color.R, Color.G, Color.B, (byte)Math.Clamp((int)MathF.Round(value * 255), 0, 255));
    }

    public virtual bool Contains(Vector2 world) => Node.Rect is { } rect && rect.Contains(world);

    protected internal abstract void Draw(IPainter painter);

    protected internal override void OnEnable() => ChangeDrawing();

    protected internal override void OnDisable() => ChangeDrawing();
}

public enum Look { Normal, Grey }
