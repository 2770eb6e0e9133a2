/*
 * Turns a view's position into the length and place of a thumb, and a press or drag on the bar
 * back into a position. Awake finds the view and the thumb, Arrange reads the view and sets the
 * thumb, and Follow writes to the view through Value. No position is kept here, so a drag moves
 * the thumb only once Arrange runs again.
 */
namespace Brannock.Engine;

/// <summary>Shows with its child "Thumb" where a view stands, and moves it when dragged. Gone while everything fits.</summary>
public sealed class Scrollbar : Arranged, IPointerDown, IDrag
{
    private const float SmallestThumb = 60;

    private Node? _thumb;

    public ScrollView? View { get; set; }
    public bool Horizontal { get; set; }

    /// <summary>The position of the view, 0 to 1.</summary>
    [Runtime]
    public float Value
    {
        get => View is null ? 0 : Horizontal ? View.HorizontalPosition : View.VerticalPosition;
        set
        {
            if (View is null) return;
            if (Horizontal) View.HorizontalPosition = value;
            else View.VerticalPosition = value;
        }
    }

    public void OnPointerDown(PointerEvent e) => Follow(e);

    public void OnDrag(PointerEvent e) => Follow(e);

    protected internal override void Awake()
    {
        View ??= Node.GetInParents<ScrollView>();
        _thumb = Node.Find("Thumb");
        if (Get<Graphic>() is { } graphic) graphic.Hit = true;
    }

    protected internal override bool Arrange()
    {
        if (View is null || _thumb?.Rect is not { } thumb || Node.Rect is not { } rect) return false;
        var (size, hidden) = (rect.Size, Horizontal ? View.Hidden.X : View.Hidden.Y);
        if (Get<Graphic>() is { } graphic) graphic.Enabled = hidden > 0;
        _thumb.SetActive(hidden > 0);
        if (hidden <= 0) return false;
        var length = Horizontal ? size.X : size.Y;
        // A bar 400 long with 600 hidden gets a thumb of 400 * 400 / 1000 = 160, which at Value
        // 0.5 starts at (400 - 160) * 0.5 = 120.
        var part = MathF.Max(SmallestThumb, length * length / (length + hidden));
        var at = (length - part) * Math.Clamp(Value, 0, 1);
        thumb.At(Vector2.Zero, Horizontal ? new(at, 0) : new(0, at), Horizontal ? new(part, size.Y) : new(size.X, part));
        return false;
    }

    private void Follow(PointerEvent e)
    {
        if (Node.Rect is not { Local: var place } || _thumb?.Rect is not { } thumb) return;
        var (at, part) = (Node.ToLocal(e.World) - place.Min, thumb.Size);
        // Reverses Arrange; half the thumb is taken off so that its middle comes under the
        // pointer.
        Value = Math.Clamp(Horizontal ? (at.X - part.X / 2) / (place.Width - part.X) : (at.Y - part.Y / 2) / (place.Height - part.Y), 0, 1);
    }
}
