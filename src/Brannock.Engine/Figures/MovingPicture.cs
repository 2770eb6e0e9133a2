/*
 * Draws a picture with extra moving parts behind and in front of it, as listed for its sprite's
 * name in a shared JSON file. While enabled it is registered with Animations; Animate moves the
 * clock of each part, and Draw turns those clocks into positions. Dress runs first in Collect,
 * Animate and Draw, so that a changed sprite gets its own parts before they are used. The
 * _collecting flag decides whether the parts follow their Collect or their Produce motion.
 */
using Newtonsoft.Json;

namespace Brannock.Engine;

/// <summary>
/// A picture with parts that move by themselves, such as a business with its sails: some go on while it produces, all of
/// them greet a collection. The parts belong to the sprite.
/// </summary>
public sealed class MovingPicture : Picture, IAnimated
{
    /// <summary>
    /// Read once for all pictures and empty if the file is missing. With PublicationOnly a failed
    /// read is not remembered, so the next use tries again.
    /// </summary>
    private static readonly Lazy<Dictionary<string, PartData[]>> s_book = new(static () =>
        ContentFiles.FindText("art/motions.json") is { } text ? JsonConvert.DeserializeObject<Dictionary<string, PartData[]>>(text)! : [],
        LazyThreadSafetyMode.PublicationOnly);

    /// <summary>
    /// The sprite for which _parts was made; Dress compares it with the current one.
    /// </summary>
    private Sprite? _dressed;
    private Part[] _parts = [];
    private bool _collecting;

    [Inject(Optional = true)] private readonly IResources? _resources = null;

    /// <summary>A round that has begun goes on to its end.</summary>
    public bool Producing { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>Plays the motion of a collection once.</summary>
    public void Collect()
    {
        // Has to come before the flag is set, because dressing for a new sprite clears it.
        Dress();
        _collecting = true;
        foreach (var part in _parts) part.Time = 0;
    }

    void IAnimated.Animate(FrameTime time)
    {
        Dress();
        var collecting = false;
        foreach (var part in _parts)
        {
            var motion = _collecting ? part.Data.Collect : part.Data.Produce;
            // A time of 0 means at rest. A part in mid-round is not skipped, even when production
            // has stopped.
            if (!_collecting && !Producing && part.Time == 0) continue;
            part.Time += time.Delta * Speed;
            // With a round of 2 seconds, a time of 2.2 becomes 0.2 while producing, which keeps
            // the rhythm, and 0 once production has stopped. In a collection it is held at 2,
            // where the part waits for slower ones.
            if (part.Time >= motion.Seconds) part.Time = !_collecting && Producing ? part.Time % motion.Seconds : _collecting ? motion.Seconds : 0;
            collecting |= _collecting && part.Time < motion.Seconds;
        }
        // The collection ends when its longest motion is done; then all parts return to rest
        // together.
        if (!_collecting || collecting) return;
        _collecting = false;
        foreach (var part in _parts) part.Time = 0;
    }

    protected internal override void Draw(IPainter painter)
    {
        Dress();
        var (color, look) = Looks.Of(Shown, Look);
        DrawParts(painter, behind: true, color, look);
        base.Draw(painter);
        DrawParts(painter, behind: false, color, look);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Loop.Use<Animations>().Add(this);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Loop.Use<Animations>().Remove(this);
    }

    private void Dress()
    {
        if (_dressed == Sprite) return;
        // A new sprite drops a running collection, and its parts start at rest.
        _dressed = Sprite;
        _collecting = false;
        _parts = Sprite is not null && s_book.Value.TryGetValue(Sprite.Name, out var parts)
            ? [.. parts.Select(p => new Part(p, _resources?.FindSprite(p.Sprite)))]
            : [];
    }

    private void DrawParts(IPainter painter, bool behind, Color color, Look look)
    {
        if (_parts.Length == 0) return;
        var place = AnchorMatrix;
        foreach (var part in _parts)
        {
            // A part whose sprite was not found is left out, but its clock still runs.
            if (part.Data.Behind != behind || part.Sprite is null) continue;
            var motion = _collecting ? part.Data.Collect : part.Data.Produce;
            var (shift, angle, scale) = motion.At(part.Time / motion.Seconds);
            // The authored Y points down and is negated, while the shift already points up: Y 40
            // with a hop of 5 lands at -35 pixels. The angle is negated because it is meant with
            // the clock.
            painter.Sprite(part.Sprite, Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(-angle * MathF.PI / 180)
                * Matrix3x2.CreateTranslation((new Vector2(part.Data.X, -part.Data.Y) + shift) / PixelsPerUnit) * place, color, look);
        }
    }

    /// <summary>From world units around the sprite's anchor to where the picture shows them.</summary>
    private Matrix3x2 AnchorMatrix
    {
        get
        {
            var flip = Matrix3x2.CreateScale(FlipX ? -1 : 1, 1);
            // Without a rectangle the picture stands in the world, and its anchor is the node's
            // own origin.
            if (Node.Rect is not { Local: var place } || Sprite is not { } sprite) return flip * Node.WorldMatrix;
            var box = sprite.Box ?? new Edges(0, 0, sprite.Width, sprite.Height);
            // The smaller ratio keeps the proportions: a 100 by 100 sprite in a place of 200 by
            // 100 gets 1, not 2.
            var scale = MathF.Min(place.Width / sprite.Size.X, place.Height / sprite.Size.Y);
            // Leads from the middle of the box to the anchor, with y turned up. For a box from 0
            // to 80 both ways and an anchor at (40, 80) it is (0, -40) before scaling.
            var fromMiddle = new Vector2(sprite.Anchor.X - (box.Left + box.Right) / 2, (box.Top + box.Bottom) / 2 - sprite.Anchor.Y) * scale / sprite.Detail;
            // The flip follows the offset, so an anchor off the middle is mirrored too.
            return Matrix3x2.CreateScale(PixelsPerUnit * scale) * Matrix3x2.CreateTranslation(fromMiddle) * flip
                * Matrix3x2.CreateTranslation(place.Center) * Node.WorldMatrix;
        }
    }

    /// <summary>
    /// The data is shared through s_book by all pictures with the same sprite, the time belongs to
    /// this one.
    /// </summary>
    private sealed class Part(PartData data, Sprite? sprite)
    {
        public PartData Data => data;
        public Sprite? Sprite => sprite;
        public float Time { get; set; }
    }

    /// <param name="X">Its pivot, in pixels from the middle of the lot.</param>
    private sealed record PartData(string Sprite, float X, float Y, bool Behind, PartMotion Produce, PartMotion Collect);
}
