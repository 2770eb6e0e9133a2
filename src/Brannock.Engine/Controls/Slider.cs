namespace Brannock.Engine;

/// <summary>
/// A value between two bounds, shown by the child "Fill" and, if there is one, "Knob". A bar that only shows something
/// is a slider that is not interactable.
/// </summary>
public class Slider : Control, IPointerDown, IDrag, IPotentialDrag
{
    private float _value, _min, _max = 1;
    private Node? _fill, _knob;

    public float Min { get => _min; set => Bound(ref _min, value); }
    public float Max { get => _max; set => Bound(ref _max, value); }
    public bool WholeNumbers { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            var old = _value;
            SetWithoutNotice(value);
            if (_value != old) Changed?.Invoke(_value);
        }
    }

    /// <summary>The value's place between the bounds, 0 to 1.</summary>
    [Runtime]
    public float Share
    {
        get => _max > _min ? (_value - _min) / (_max - _min) : 0;
        set => Value = _min + value * (_max - _min);
    }

    public Node? Fill { get => _fill ??= Node.Find("Fill"); set => _fill = value; }
    public Node? Knob { get => _knob ??= Node.Find("Knob"); set => _knob = value; }

    public event Action<float>? Changed;

    public void SetWithoutNotice(float value)
    {
        value = Math.Clamp(value, _min, MathF.Max(_min, _max));
        _value = WholeNumbers ? MathF.Round(value) : value;
        if (IsRunning) Refresh();
    }

    public override void Refresh()
    {
        if (Get<Graphic>() is { } graphic) graphic.Hit = Interactable;
        if (Node.Rect is not { } rect) return;
        var size = rect.Size;
        if (Fill is { Rect: { } fill } node)
        {
            if (node.Get<Picture>() is { Kind: PictureKind.Filled } picture) picture.Amount = Share;
            else
            {
                // Round ends need a length of at least the height
                node.SetActive(Share > 0);
                fill.At(new(0, 0.5f), Vector2.Zero, new(MathF.Max(size.Y, size.X * Share), size.Y));
            }
        }
        if (Knob?.Rect is { } knob) (knob.AnchorMin, knob.AnchorMax, knob.Position) = (new(Share, 0.5f), new(Share, 0.5f), Vector2.Zero);
    }

    public void OnPointerDown(PointerEvent e) => Follow(e);

    public void OnPotentialDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e) => Follow(e);

    /// <summary>A mere bar lets taps through to the card or button that it stands on.</summary>
    protected internal override void Awake()
    {
        if (Interactable) base.Awake();
    }

    private void Follow(PointerEvent e)
    {
        if (!IsInteractable || Node.Rect is not { } rect) return;
        var place = rect.Local;
        Share = Math.Clamp((Node.ToLocal(e.World).X - place.X) / place.Width, 0, 1);
    }

    private void Bound(ref float field, float value)
    {
        field = value;
        if (IsRunning) SetWithoutNotice(_value);
    }
}
