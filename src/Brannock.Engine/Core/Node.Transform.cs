namespace Brannock.Engine;

public sealed partial class Node
{
    private Vector2 _position;
    private Vector2 _scale = Vector2.One;
    private float _angle, _depth;
    private Matrix3x2 _world;
    private bool _moved = true;
    private LayoutRect? _rect;

    /// <summary>The place in an interface: anchors, size, pivot. Null for a thing of the world.</summary>
    public LayoutRect? Rect
    {
        get => _rect;
        set
        {
            _rect = value;
            value?.Attach(this);
            MarkMoved();
        }
    }

    /// <summary>From the parent's origin, which for a layout rectangle is its pivot.</summary>
    public Vector2 Position
    {
        get => _rect?.LocalPosition ?? _position;
        set
        {
            if (_rect is not null) _rect.LocalPosition = value;
            else if (_position != value)
            {
                _position = value;
                MarkMoved();
            }
        }
    }

    /// <summary>Degrees, against the clock.</summary>
    public float Angle
    {
        get => _angle;
        set
        {
            if (_angle == value) return;
            _angle = value;
            MarkMoved();
        }
    }

    /// <summary>Negative mirrors.</summary>
    public Vector2 Scale
    {
        get => _scale;
        set
        {
            if (_scale == value) return;
            _scale = value;
            MarkMoved();
        }
    }

    /// <summary>Decides among equal layers and orders: the smaller depth lies in front.</summary>
    public float Depth
    {
        get => _depth;
        set
        {
            if (_depth == value) return;
            _depth = value;
            if (Scene is not null) Loop.Drawables.Invalidate();
        }
    }

    public Matrix3x2 LocalMatrix =>
        Matrix3x2.CreateScale(_scale)
        * (_angle == 0 ? Matrix3x2.Identity : Matrix3x2.CreateRotation(_angle * MathF.PI / 180))
        * Matrix3x2.CreateTranslation(Position);

    public Matrix3x2 WorldMatrix
    {
        get
        {
            if (!_moved) return _world;
            _world = Parent is null ? LocalMatrix : LocalMatrix * Parent.WorldMatrix;
            _moved = false;
            return _world;
        }
    }

    public Vector2 WorldPosition
    {
        get => WorldMatrix.Translation;
        set => Position = Parent is null ? value : Parent.ToLocal(value);
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, WorldMatrix);

    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(WorldMatrix, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    /// <summary>Counts up whenever this node or one above it moved: caches compare it.</summary>
    public int Moves { get; private set; }

    internal void MarkMoved()
    {
        Moves++;
        if (_moved) return;
        _moved = true;
        foreach (var child in _children) child.MarkMoved();
    }
}
