using Microsoft.Xna.Framework.Input;

namespace Brannock.Engine;

/// <summary>
/// Shows a part of its child "Content", which is dragged or moved by the wheel and the up and down keys.
/// A drag across the own direction goes to the view around it.
/// Rows outside the window are not drawn.
/// </summary>
public class ScrollView : Arranged, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// <summary>What is left of the speed after a second.</summary>
    private const float Slowing = 0.135f;
    private const float PullBack = 14, SlowestSpeed = 8, WheelStep = 160;
    /// <summary>Badges and shadows reach over their row.</summary>
    private const float RowMargin = 80;

    private Node? _content;
    private ScrollView? _outer;
    private Vector2 _speed, _grip, _gripOffset, _lastOffset;
    private bool _dragging, _outerTakes, _outerGiven, _placed;
    private long _glidedIn;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public bool Inertia { get; set; } = true;
    /// <summary>May be pulled over its ends and glides back.</summary>
    public bool Elastic { get; set; } = true;
    /// <summary>Moves along while the outer view has the drag.</summary>
    public bool ScrollBoth { get; set; }

    public event Action<Vector2>? Moved;

    public Node Content
    {
        get => _content ??= Node.Find("Content") ?? throw new InvalidOperationException($"{Node.Path} has no \"Content\" to scroll");
        set => _content = value;
    }

    /// <summary>The view that takes drags across the own direction; at first the next one upwards.</summary>
    [Runtime]
    public ScrollView? Outer
    {
        get => _outerGiven ? _outer : _outer ??= Node.Parent?.GetInParents<ScrollView>();
        set => (_outer, _outerGiven) = (value, true);
    }

    /// <summary>1 is the top, 0 the bottom.</summary>
    [Runtime]
    public float VerticalPosition
    {
        get => Hidden.Y <= 0 ? 1 : 1 - Offset.Y / Hidden.Y;
        set
        {
            Settle();
            Jump(Offset with { Y = (1 - value) * Hidden.Y });
        }
    }

    /// <summary>0 is the left end, 1 the right one.</summary>
    [Runtime]
    public float HorizontalPosition
    {
        get => Hidden.X <= 0 ? 0 : Offset.X / Hidden.X;
        set
        {
            Settle();
            Jump(Offset with { X = value * Hidden.X });
        }
    }

    /// <summary>How much of the content does not fit into the window.</summary>
    public Vector2 Hidden => Vector2.Max(Vector2.Zero, ContentBox.Size - Window.Size);

    /// <summary>The positions that bring a node to the middle of the window, as far as the ends allow.</summary>
    public Vector2 PositionOf(Node node)
    {
        Loop.Use<LayoutPass>().Rebuild(Node);
        var inWindow = Content.Parent!.ToLocal(node.Rect?.World.Center ?? node.WorldPosition);
        var way = inWindow - Window.Center;
        var (target, hidden) = (Limit(Offset + new Vector2(way.X, -way.Y)), Hidden);
        return new(hidden.X <= 0 ? 0 : target.X / hidden.X, hidden.Y <= 0 ? 1 : 1 - target.Y / hidden.Y);
    }

    public void ScrollTo(Node node)
    {
        var position = PositionOf(node);
        if (Horizontal) HorizontalPosition = position.X;
        if (Vertical) VerticalPosition = position.Y;
    }

    public void OnPotentialDrag(PointerEvent e)
    {
        _speed = default;
        Outer?.OnPotentialDrag(e);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        var way = Vector2.Abs(e.Position - e.Pressed);
        _outerTakes = Outer is not null && ((!Horizontal && way.X > way.Y + 0.5f) || (!Vertical && way.Y > way.X + 0.5f));
        if (_outerTakes)
        {
            Outer!.OnBeginDrag(e);
            if (!ScrollBoth) return;
        }
        _dragging = true;
        (_grip, _gripOffset) = (Node.ToLocal(e.World), Offset);
    }

    public void OnDrag(PointerEvent e)
    {
        if (_outerTakes) Outer!.OnDrag(e);
        if (!_dragging) return;
        var way = Node.ToLocal(e.World) - _grip;
        Offset = Resist(_gripOffset + new Vector2(Horizontal ? -way.X : 0, Vertical ? way.Y : 0));
    }

    public void OnEndDrag(PointerEvent e) => LetGo();

    public void OnScroll(PointerEvent e)
    {
        var way = new Vector2(Horizontal ? e.Scroll.X - (Vertical ? 0 : e.Scroll.Y) : 0, Vertical ? -e.Scroll.Y : 0) * WheelStep;
        var target = Limit(Offset + way);
        if (target == Offset) Outer?.OnScroll(e);
        else Jump(target);
    }

    protected internal override void Update()
    {
        if (!Vertical) return;
        foreach (var key in Loop.Use<Pointers>().Frame.Pressed)
            if (key is Keys.Up or Keys.Down && TakesKeys()) Jump(Limit(Offset + new Vector2(0, key == Keys.Up ? -WheelStep : WheelStep)));
    }

    protected internal override bool Arrange()
    {
        if (Content.Rect is null) return false;
        if (!_placed) Jump(Limit(default));
        if (_dragging) Measure();
        else if (Loop.Time.Frame != _glidedIn) Glide();
        _glidedIn = Loop.Time.Frame;
        var offset = Offset;
        if (offset != _lastOffset) Moved?.Invoke(new(HorizontalPosition, VerticalPosition));
        _lastOffset = offset;
        Cull(Content, Content.Position, Window);
        return false;
    }

    protected internal override void Awake()
    {
        if (Get<Graphic>() is { } graphic) graphic.Hit = true;
        else Node.Add(new HitArea());
        var window = Content.Parent!;
        if (window.Get<Mask>() is null) window.Add(new Mask());
        // A list grows away from its start
        if (Content.Rect is { } rect) rect.Pivot = new(Horizontal ? 0 : rect.Pivot.X, Vertical ? 1 : rect.Pivot.Y);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        LetGo();
        _speed = default;
    }

    /// <summary>Nobody is typing, and nothing lies over the middle of the view.</summary>
    private bool TakesKeys()
    {
        var pointers = Loop.Use<Pointers>();
        if (_dragging || !pointers.Reaches(Node) || Loop.Use<Focus>().Current is not null) return false;
        return pointers.HitTest(Loop.Use<Cameras>().ScreenPoint(Node))?.Node is { } top && (top == Node || top.IsBelow(Node));
    }

    private void LetGo()
    {
        if (_outerTakes) Outer!.LetGo();
        _outerTakes = _dragging = false;
    }

    private RectF Window => Content.Parent!.Rect?.Local ?? default;

    /// <summary>In the window's space.</summary>
    private RectF ContentBox
    {
        get
        {
            var (box, scale, position) = (Content.Rect!.Local, Content.Scale, Content.Position);
            return new(position.X + box.X * scale.X, position.Y + box.Y * scale.Y, box.Width * scale.X, box.Height * scale.Y);
        }
    }

    /// <summary>How far the content has moved to the left and upwards from where it shows its upper left corner.</summary>
    private Vector2 Offset
    {
        get
        {
            var (window, box) = (Window, ContentBox);
            return new(window.X - box.X, box.Top - window.Top);
        }
        set
        {
            var way = value - Offset;
            if (way != default) Content.Position += new Vector2(Horizontal ? -way.X : 0, Vertical ? way.Y : 0);
        }
    }

    /// <summary>Before the first frame nothing has its size yet.</summary>
    private void Settle()
    {
        if (!_placed && IsRunning) Loop.Use<LayoutPass>().Rebuild(Node);
    }

    private void Jump(Vector2 offset)
    {
        _placed = true;
        _speed = default;
        Offset = offset;
        if (IsRunning) Cull(Content, Content.Position, Window);
    }

    private Vector2 Limit(Vector2 offset) => Vector2.Clamp(offset, Vector2.Zero, Hidden);

    private Vector2 Resist(Vector2 offset)
    {
        var inside = Limit(offset);
        if (!Elastic) return inside;
        var (over, size) = (offset - inside, Window.Size);
        return inside + new Vector2(Rubber(over.X, size.X), Rubber(over.Y, size.Y));

        static float Rubber(float way, float length) =>
            way == 0 || length <= 0 ? 0 : (1 - 1 / (MathF.Abs(way) * 0.55f / length + 1)) * length * MathF.Sign(way);
    }

    private void Measure()
    {
        var seconds = Loop.Time.RealDelta;
        if (seconds > 0 && Inertia) _speed = Vector2.Lerp(_speed, (Offset - _lastOffset) / seconds, MathF.Min(1, seconds * 10));
    }

    private void Glide()
    {
        var seconds = Loop.Time.RealDelta;
        var offset = Offset;
        var over = offset - Limit(offset);
        if (!Horizontal) over.X = 0;
        if (!Vertical) over.Y = 0;
        if (over != default)
        {
            _speed = default;
            Offset = Elastic && over.Length() > 0.5f ? offset - over * (1 - MathF.Exp(-PullBack * seconds)) : offset - over;
        }
        else if (_speed != default)
        {
            Offset = offset + _speed * seconds;
            _speed *= MathF.Pow(Slowing, seconds);
            if (_speed.Length() < SlowestSpeed) _speed = default;
        }
    }

    private static void Cull(Node parent, Vector2 place, in RectF window)
    {
        for (var i = 0; i < parent.Children.Count; i++)
        {
            var child = parent.Children[i];
            if (!child.ActiveSelf || child.Rect is not { } rect) continue;
            var (at, box) = (place + child.Position, rect.Local);
            var shown = new RectF(at.X + box.X - RowMargin, at.Y + box.Y - RowMargin, box.Width + 2 * RowMargin, box.Height + 2 * RowMargin).Overlaps(window);
            child.Culled = !shown;
            if (shown && child.Get<Stack>() is not null) Cull(child, at, window);
        }
    }
}
