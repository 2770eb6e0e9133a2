/*
 * Sizes the node's rectangle from its label during the layout pass, and measures again only when
 * the text, its size or a fixed width has changed.
 */
namespace Brannock.Engine;

/// <summary>Makes its label's rectangle as large as the text, at least as large as given.</summary>
public sealed class FitText : Arranged
{
    private (string Text, float Size, float Width) _measured;

    public bool FitWidth { get; set; } = true;
    public bool FitHeight { get; set; } = true;
    public Vector2 Padding { get; set; }
    public Vector2 MinSize { get; set; }
    /// <summary>Beyond it the text has to shrink.</summary>
    public float MaxWidth { get; set; } = float.PositiveInfinity;

    protected internal override bool Arrange()
    {
        if (Node.Rect is not { } rect || Get<Label>() is not { } label) return false;
        var old = rect.Size;
        // A fitted width is this method's own result, so it counts as 0 here; otherwise each
        // resize would cause another measurement.
        var key = (label.Text, label.Size, FitWidth ? 0 : old.X);
        if (_measured == key) return false;
        _measured = key;
        var padding = Padding with { X = MathF.Max(Padding.X, label.OutlineRoom) };
        var text = label.PreferredSize(FitWidth ? float.PositiveInfinity : old.X - padding.X) + padding;
        // Rounded up so that the text still fits: 100.2 becomes 101. MaxWidth caps that, but a
        // larger MinSize wins over it.
        var size = Vector2.Max(MinSize, new(FitWidth ? MathF.Min(MathF.Ceiling(text.X), MaxWidth) : old.X, FitHeight ? MathF.Ceiling(text.Y) : old.Y));
        if (size == old) return false;
        rect.Size = size;
        return true;
    }
}
