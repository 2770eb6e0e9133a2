/*
 * Builds the tweens that the rest of a program asks for, each from a getter, a setter and a target
 * value. Every one goes through Start, which hands it to the Tweens of the current loop, so it
 * runs without a further call. The base class drives it from there: Begin reads the start value
 * once the delay is over, then Show sets the value for each moment. The ready-made ones for nodes
 * and graphics also call For, which ties them to their object.
 */
namespace Brannock.Engine;

public abstract partial class Tween
{
    public static Tween Float(Func<float> get, Action<float> set, float to, float seconds) =>
        Start(new ValueTween<float>(get, set, to, seconds, static (a, b, t) => a + (b - a) * t));

    /// <summary>
    /// At 1 the target itself is given back, because a + (b - a) * t can miss it by a rounding
    /// error.
    /// </summary>
    public static Tween Number(Func<double> get, Action<double> set, double to, float seconds) =>
        Start(new ValueTween<double>(get, set, to, seconds, static (a, b, t) => t == 1 ? b : a + (b - a) * t));

    public static Tween Vector(Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds) =>
        Start(new ValueTween<Vector2>(get, set, to, seconds, static (a, b, t) => a + (b - a) * t));

    /// <summary>To a place in the world.</summary>
    public static Tween Move(Node node, Vector2 to, float seconds) =>
        Vector(() => node.WorldPosition, v => node.WorldPosition = v, to, seconds).For(node);

    public static Tween LocalMove(Node node, Vector2 to, float seconds) =>
        Vector(() => node.Position, v => node.Position = v, to, seconds).For(node);

    /// <summary>The way from the anchor, in an interface.</summary>
    public static Tween Anchored(Node node, Vector2 to, float seconds) =>
        Vector(() => node.Rect!.Position, v => node.Rect!.Position = v, to, seconds).For(node);

    /// <summary>
    /// A later For with a plain id replaces the Target, but the node stays the owner, so its end
    /// still ends the tween.
    /// </summary>
    public static Tween Scale(Node node, Vector2 to, float seconds) =>
        Vector(() => node.Scale, v => node.Scale = v, to, seconds).For(node);

    public static Tween Scale(Node node, float to, float seconds) => Scale(node, new Vector2(to), seconds);

    /// <summary>Degrees; more than 360 make full turns.</summary>
    public static Tween Rotate(Node node, float to, float seconds) =>
        Float(() => node.Angle, v => node.Angle = v, to, seconds).For(node);

    /// <summary>
    /// The Target is the group and not its node, so Tweens.Kill finds this by the group only.
    /// </summary>
    public static Tween Fade(CanvasGroup group, float to, float seconds) =>
        Float(() => group.Alpha, v => group.Alpha = v, to, seconds).For(group);

    public static Tween Fade(Graphic graphic, float to, float seconds) =>
        Float(() => graphic.Alpha, v => graphic.Alpha = v, to, seconds).For(graphic);

    public static Tween Tint(Graphic graphic, Color to, float seconds) =>
        Start(new ValueTween<Color>(() => graphic.Color, v => graphic.Color = v, to, seconds, static (a, b, t) => Color.Lerp(a, b, t))).For(graphic);

    /// <summary>Swings out by that much and back again, weaker each time; elasticity is the share of the way beyond the start.</summary>
    public static Tween PunchScale(Node node, Vector2 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Start(new PunchTween(() => node.Scale, v => node.Scale = v, by, seconds, vibrato, elasticity)).For(node);

    public static Tween PunchPosition(Node node, Vector2 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Start(new PunchTween(() => node.Position, v => node.Position = v, by, seconds, vibrato, elasticity)).For(node);

    /// <summary>A call after some seconds; <see cref="For"/> gives it an owner or an id to kill it by.</summary>
    public static Tween Call(float seconds, Action callback) => Start(new ValueTween<float>(static () => 0, static _ => { }, 0, 0, static (_, _, _) => 0)).After(seconds).OnComplete(callback);

    /// <summary>
    /// Sequences are listed like any tween; those with a Parent are dropped from the list and left
    /// to it.
    /// </summary>
    public static Sequence Sequence() => Start(new Sequence());

    /// <summary>
    /// Options chained onto the result still count, since the list is only advanced later. T keeps
    /// the exact type for the caller.
    /// </summary>
    private static T Start<T>(T tween) where T : Tween
    {
        Engine.Loop.Current.Use<Tweens>().Add(tween);
        return tween;
    }
}

internal sealed class ValueTween<T>(Func<T> get, Action<T> set, T to, float seconds, Func<T, T, float, T> mix) : Tween
{
    private T _from = default!;

    public override float Length => seconds;

    /// <summary>
    /// Runs once, so Rewind and Restart go back to this value and don't read a new one.
    /// </summary>
    protected override void Begin() => _from = get();

    /// <summary>
    /// Rounds push the share beyond 1 for incremental loops: from 10 to 15, a shaped share of 0.5
    /// in round 2 gives 10 + 5 * 2.5 = 22.5.
    /// </summary>
    protected override void Show(float share, int rounds) => set(mix(_from, to, Shape(share, Ease.OutQuad) + rounds));
}

internal sealed class PunchTween(Func<Vector2> get, Action<Vector2> set, Vector2 by, float seconds, int vibrato, float elasticity) : Tween
{
    /// <summary>
    /// Half waves over the whole length, at least one out and one back: 10 * 0.5 s gives 5, 10 *
    /// 0.1 s gives 1 and is raised to 2.
    /// </summary>
    private readonly int _swings = Math.Max(2, (int)(vibrato * seconds));
    private Vector2 _from;

    public override float Length => seconds;

    protected override void Begin() => _from = get();

    /// <summary>
    /// Rounds are left out, so an incremental punch doesn't wander off.
    /// </summary>
    protected override void Show(float share, int rounds)
    {
        var t = Shape(share, Ease.OutQuad);
        // Zero at both ends leaves exactly the start value. With 5 swings, elasticity 0.5 and t =
        // 0.3 the sine is -1, so the offset is by * 0.7 * -0.5.
        var wave = t is <= 0 or >= 1 ? 0 : MathF.Sin(t * _swings * MathF.PI);
        set(_from + by * (1 - t) * (wave < 0 ? wave * elasticity : wave));
    }
}
