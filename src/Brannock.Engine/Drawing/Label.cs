namespace Brannock.Engine;

public enum TextAlign { Left, Center, Right }

public enum TextPlace { Top, Middle, Bottom }

/// <summary>Text with tags: size (n, +n, n%), color, b, link; a tag may stay open.</summary>
public class Label : Graphic
{
    public string Text { get; set; } = "";
    /// <summary>Pixels of design size.</summary>
    public float Size { get; set; } = 42;
    /// <summary>With a largest size above zero the text takes the largest size that fits between the two.</summary>
    public float SmallestSize { get; set; }
    public float LargestSize { get; set; }
    public bool Wrap { get; set; }
    public TextAlign Align { get; set; } = TextAlign.Center;
    public TextPlace Place { get; set; } = TextPlace.Middle;
    /// <summary>A style by name: colour, weight and outline together.</summary>
    public string Style { get; set; } = "body";
    /// <summary>Texts written by players show their tags as plain characters.</summary>
    public bool Markup { get; set; } = true;
    /// <summary>Digits stand in equal cells, so that a running counter does not tremble.</summary>
    public bool EqualDigits { get; set; }
    /// <summary>The size that the text takes without being cut, at most as wide as given.</summary>
    public virtual Vector2 PreferredSize(float width = float.PositiveInfinity) => throw new NotImplementedException();
    /// <summary>The address of the link under a point of the world.</summary>
    public virtual string? LinkAt(Vector2 world) => throw new NotImplementedException();

    protected internal override void Draw(IPainter painter) => throw new NotImplementedException();
}
