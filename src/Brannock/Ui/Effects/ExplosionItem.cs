/*
 * Moves one currency icon from a burst to its target, and makes the target jump on landing.
 * ExplosionManager reuses the icons, so each flight first clears the tweens of the node. The
 * landing is not tied to the flight: the manager calls DoPunchTween after its own wait of the same
 * length.
 */
using Brannock.Content;
using Tivra;

namespace Brannock.Ui;

/// <summary>One of the icons that fly.</summary>
public sealed class ExplosionItem : Component
{
    private const float PUNCH_TIME = 0.2f;
    private const float PUNCH_SCALE = 0.6f;
    private const int PUNCH_VIBRATO = 3;

    private Picture m_icon = null!;

    [Inject] private AssetService m_assetService = null!;

    public void SetIcon(ICurrencyData currencyData) => m_icon.Sprite = m_assetService.GetCurrencyIcon(currencyData);

    /// <summary>Out to a place nearby, then on a curve to where the target is by then.</summary>
    public void DoMoveTween(Vector2 from, float explosionTime, float moveTime, Node? to)
    {
        Loop.Use<Tweens>().Kill(Node);
        Node.WorldPosition = from;
        var angle = Random.Shared.NextSingle() * MathF.Tau;
        // The root spreads the icons evenly over a disc one WorldUnit in radius: a draw of 0.25
        // gives half the radius, and the inner half holds a quarter of the area.
        var scatter = from + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(Random.Shared.NextSingle()) * Cameras.WorldUnit;
        Tween.Move(Node, scatter, explosionTime).With(Ease.OutQuint);
        // Progress along each axis, from 0 to 1. Separately drawn eases bend the path: shares of
        // 0.5 and 0.2 towards a target 10 away on both axes give (5, 2).
        var share = Vector2.Zero;
        Tween.Float(() => share.X, value => share.X = value, 1, moveTime).With(DrawEase()).After(explosionTime).For(Node);
        Tween.Float(() => share.Y, value => share.Y = value, 1, moveTime).With(DrawEase()).After(explosionTime).For(Node).OnStep(() =>
        {
            // The target's middle is read at each step, so a moving target is still met; if it
            // dies, the icon stays where it is.
            if (to is { IsAlive: true }) Node.WorldPosition = scatter + (Middle(to) - scatter) * share;
        });
    }

    public static void DoPunchTween(Node? to, Action? finishedAnimationCallback, Action? finishedElementCallback)
    {
        // Of three icons landing together, the first starts the jump and the others find the
        // target busy, so they report only themselves.
        if (to is not { IsAlive: true } || to.Loop.Use<Tweens>().IsTweening(to))
        {
            finishedElementCallback?.Invoke();
            return;
        }
        Tween.PunchScale(to, new(PUNCH_SCALE), PUNCH_TIME, PUNCH_VIBRATO).OnComplete(() =>
        {
            finishedElementCallback?.Invoke();
            finishedAnimationCallback?.Invoke();
        });
    }

    private static Vector2 Middle(Node node) => node.Rect?.World.Center ?? node.WorldPosition;

    /// <summary>
    /// The upper bound is exclusive, so InOutSine itself is not drawn.
    /// </summary>
    private static Ease DrawEase() => (Ease)Random.Shared.Next((int)Ease.Linear, (int)Ease.InOutSine);
}
