namespace Brannock.Engine;

public enum TextAlign { Left, Center, Right }

public enum TextPlace { Top, Middle, Bottom }

/// <summary>Text with tags: size (n, +n, n%), color, b, i, link; a tag may stay open.</summary>
public class Label : Graphic
{
    private TextLayout? _layout;
    private (TextSpec Spec, Vector2 Room, float Smallest) _fitted;
    private TextStyle _style = TextStyle.Body;

    public Label() => Color = _style.Color;

    public string Text { get; set; } = "";
    /// <summary>Pixels of design size.</summary>
    public float Size { get; set; } = 42;
    /// <summary>With a largest size above zero the text takes the largest size that fits between the two.</summary>
    public float SmallestSize { get; set; }
    public float LargestSize { get; set; }
    public bool Wrap { get; set; }
    public TextAlign Align { get; set; } = TextAlign.Center;
    public TextPlace Place { get; set; } = TextPlace.Middle;
    /// <summary>Texts written by players show their tags as plain characters.</summary>
    public bool Markup { get; set; } = true;
    /// <summary>Digits stand in equal cells, so that a running counter does not tremble.</summary>
    public bool EqualDigits { get; set; }

    /// <summary>A style by name: weight and outline, and the colour until another one is set.</summary>
    public string Style
    {
        get => _style.Name;
        set
        {
            _style = TextStyle.Find(value);
            Color = _style.Color;
        }
    }

    /// <summary>How much wider than its text the label must be to keep its largest size: the outline on both sides.</summary>
    internal float OutlineRoom => 2 * _style.Outline * LargestSize;

    /// <summary>The text as it stands in its place.</summary>
    public TextLayout Layout
    {
        get
        {
            var room = Node.Rect?.Size ?? new(float.PositiveInfinity);
            var spec = Spec(LargestSize > 0 ? LargestSize : Size, room.X);
            if (_layout is not null && _fitted == (spec, room, SmallestSize)) return _layout;
            _fitted = (spec, room, SmallestSize);
            return _layout = LargestSize > 0 ? Fit(spec, room) : new(spec);
        }
    }

    /// <summary>The size that the text takes without being cut, at most as wide as given.</summary>
    public virtual Vector2 PreferredSize(float width = float.PositiveInfinity)
    {
        var spec = Spec(LargestSize > 0 ? LargestSize : Size, width);
        return _layout?.Spec == spec ? _layout.Size : new TextLayout(spec).Size;
    }

    /// <summary>The address of the link under a point of the world.</summary>
    public virtual string? LinkAt(Vector2 world) => Layout.LinkAt(Node.ToLocal(world) - Corner(Layout.Size));

    protected internal override void Draw(IPainter painter)
    {
        if (Text.Length == 0) return;
        var (color, look) = Looks.Of(Shown, Look.Normal);
        var layout = Layout;
        painter.Text(layout, Matrix3x2.CreateTranslation(Corner(layout.Size)) * Node.WorldMatrix, look == Look.Grey ? Looks.Grey(_style.Color) : color);
    }

    private TextSpec Spec(float size, float width) =>
        new(Text, size, _style.Bold, _style.Outline, Wrap ? width : float.PositiveInfinity, Align, Markup, EqualDigits);

    private TextLayout Fit(TextSpec spec, Vector2 room)
    {
        var best = new TextLayout(spec);
        if (Fits(best)) return best;
        var (low, high) = (MathF.Min(SmallestSize, spec.Size), spec.Size);
        best = new(spec with { Size = low });
        while (high - low > 0.5f)
        {
            var middle = (low + high) / 2;
            var tried = new TextLayout(spec with { Size = middle });
            if (Fits(tried)) (low, best) = (middle, tried);
            else high = middle;
        }
        return best;

        // A single line may be a little taller than its place: only its letters must fit
        bool Fits(TextLayout text) =>
            text.Size.X + 2 * spec.Outline * text.Spec.Size <= room.X && (text.LineCount == 1 ? text.Size.Y * 0.7f : text.Size.Y) <= room.Y;
    }

    /// <summary>Of the text, in the node's own space.</summary>
    private Vector2 Corner(Vector2 size)
    {
        var place = Node.Rect?.Local ?? default;
        return new(
            Align switch { TextAlign.Left => place.X, TextAlign.Right => place.Right - size.X, _ => place.Center.X - size.X / 2 },
            Place switch { TextPlace.Top => place.Top - size.Y, TextPlace.Bottom => place.Y, _ => place.Center.Y - size.Y / 2 });
    }
}
