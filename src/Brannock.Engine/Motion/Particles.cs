namespace Brannock.Engine;

/// <summary>
/// Sprites that fly from their node, or from the joint of a figure: a burst, or a stream while it plays. Lengths are
/// pixels of design size, angles degrees against the clock from the right; pairs are the smallest and the largest value.
/// </summary>
public sealed class Particles : Graphic, IAnimated
{
    private Piece[] _pieces = new Piece[16];
    private int _count;
    private float _due, _time;
    private Figure? _figure;
    private string _joint = "";

    public Sprite? Sprite { get; set; }
    /// <summary>How many fly at once when it starts.</summary>
    public int Burst { get; set; } = 12;
    /// <summary>How many follow in a second.</summary>
    public float Rate { get; set; }
    /// <summary>Seconds in which further ones start; 0 goes on until it is stopped.</summary>
    public float Duration { get; set; }
    public Vector2 Life { get; set; } = new(0.5f, 1);
    public Vector2 Speed { get; set; } = new(150, 400);
    public Vector2 Direction { get; set; } = new(0, 360);
    public float Gravity { get; set; } = 600;
    /// <summary>At the start and at the end of a life.</summary>
    public Vector2 Size { get; set; } = new(1, 0.4f);
    public Vector2 Spin { get; set; } = new(-180, 180);
    /// <summary>The share of a life in which it fades away.</summary>
    public float Fade { get; set; } = 0.4f;
    /// <summary>They start anywhere in a circle around the origin.</summary>
    public float Radius { get; set; }
    public bool PlayWhenShown { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>Something still flies.</summary>
    public bool IsVisible => _count > 0;

    public void Play()
    {
        (IsPlaying, _time, _due) = (Rate > 0, 0, 0);
        for (var i = 0; i < Burst; i++) Emit();
    }

    /// <summary>What flies goes on.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear()
    {
        Stop();
        _count = 0;
    }

    /// <summary>From now on they come from that joint.</summary>
    public void Follow(Figure? figure, string joint = "") => (_figure, _joint) = (figure, joint);

    void IAnimated.Animate(FrameTime time)
    {
        if (IsPlaying)
        {
            _time += time.Delta;
            if (Duration > 0 && _time > Duration) Stop();
            for (_due += time.Delta * Rate; _due >= 1; _due--) Emit();
        }
        for (var i = 0; i < _count; i++)
        {
            ref var piece = ref _pieces[i];
            piece.Age += time.Delta;
            piece.Velocity.Y -= Gravity * time.Delta;
            piece.Place += piece.Velocity * time.Delta;
            piece.Angle += piece.Spin * time.Delta;
            if (piece.Age >= piece.Life) _pieces[i--] = _pieces[--_count];
        }
    }

    protected internal override void Draw(IPainter painter)
    {
        if (Sprite is null || _count == 0) return;
        var (color, look) = Looks.Of(Shown, Look.Normal);
        var place = Matrix3x2.CreateScale(Unit) * Node.WorldMatrix;
        for (var i = 0; i < _count; i++)
        {
            ref var piece = ref _pieces[i];
            var share = piece.Age / piece.Life;
            var alpha = Fade <= 0 ? 1 : Math.Clamp((1 - share) / Fade, 0, 1);
            painter.Sprite(Sprite, Matrix3x2.CreateScale(Picture.PixelsPerUnit * float.Lerp(Size.X, Size.Y, share))
                * Matrix3x2.CreateRotation(piece.Angle * MathF.PI / 180) * Matrix3x2.CreateTranslation(piece.Place) * place,
                new Color(color.R, color.G, color.B, (byte)(color.A * alpha)), look);
        }
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Loop.Use<Animations>().Add(this);
        if (PlayWhenShown) Play();
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Loop.Use<Animations>().Remove(this);
        Clear();
    }

    /// <summary>Pixels of design size in the units of the node.</summary>
    private float Unit => Node.Rect is null ? 1 / Picture.PixelsPerUnit : 1;

    private void Emit()
    {
        if (_count == _pieces.Length) Array.Resize(ref _pieces, _count * 2);
        var origin = _figure?.Tip(_joint) is { } tip ? Node.ToLocal(tip) / Unit : Vector2.Zero;
        _pieces[_count++] = new()
        {
            Place = origin + Heading(Random.Shared.NextSingle() * 360) * Radius * MathF.Sqrt(Random.Shared.NextSingle()),
            Velocity = Heading(Between(Direction)) * Between(Speed), Life = MathF.Max(0.01f, Between(Life)), Spin = Between(Spin),
        };
    }

    private static Vector2 Heading(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos, sin);
    }

    private static float Between(Vector2 range) => float.Lerp(range.X, range.Y, Random.Shared.NextSingle());

    private struct Piece
    {
        public Vector2 Place, Velocity;
        public float Angle, Spin, Age, Life;
    }
}
