namespace Brannock.Engine;

/// <summary>
/// A rectangle that hangs at its parent's: anchors are shares of the parent's size, <see cref="Position"/> leads from
/// the anchor to the pivot. With anchors apart the size follows the parent and <see cref="SizeDelta"/> adds to it.
/// </summary>
public sealed class LayoutRect
{
    private Node? _node;
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _position, _sizeDelta;

    public Vector2 AnchorMin { get => _anchorMin; set => Change(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => Change(ref _anchorMax, value); }
    public Vector2 Pivot { get => _pivot; set => Change(ref _pivot, value); }
    public Vector2 Position { get => _position; set => Change(ref _position, value); }
    public Vector2 SizeDelta { get => _sizeDelta; set => Change(ref _sizeDelta, value); }

    public Vector2 Size
    {
        get => _sizeDelta + ParentRect.Size * (_anchorMax - _anchorMin);
        set => SizeDelta = value - ParentRect.Size * (_anchorMax - _anchorMin);
    }

    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>In the node's own space, whose origin is the pivot.</summary>
    public RectF Local
    {
        get
        {
            var size = Size;
            return new(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>The upright box in the world.</summary>
    public RectF World => Local.Transform(_node!.WorldMatrix);

    public Vector2 LocalPosition
    {
        get => AnchorPoint + _position;
        set => Position = value - AnchorPoint;
    }

    public bool Contains(Vector2 world) => Local.Contains(_node!.ToLocal(world));

    public LayoutRect Fill()
    {
        (AnchorMin, AnchorMax, SizeDelta, Position) = (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
        return this;
    }

    /// <summary>Hangs the point of the parent at the same point of this rectangle.</summary>
    public LayoutRect At(Vector2 anchor, Vector2 position, Vector2 size)
    {
        (AnchorMin, AnchorMax, Pivot, Position, SizeDelta) = (anchor, anchor, anchor, position, size);
        return this;
    }

    public LayoutRect Clone() => new()
    {
        _anchorMin = _anchorMin, _anchorMax = _anchorMax, _pivot = _pivot, _position = _position, _sizeDelta = _sizeDelta,
    };

    internal void Attach(Node node) => _node = node;

    private RectF ParentRect => _node?.Parent?.Rect?.Local ?? default;

    private Vector2 AnchorPoint
    {
        get
        {
            var parent = ParentRect;
            return parent.Min + parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
        }
    }

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        _node?.MarkMoved();
    }
}
