using System.Numerics;

namespace Brannock.Ui;

public static class UIExtensions
{
    /// <summary>The vertical position, 1 at the top, that shows the target in the middle of the view as far as the ends allow.</summary>
    public static float ScrollToCenter(this ScrollView scrollView, Node target) => scrollView.PositionOf(target).Y;

    /// <summary>Scrolls from the top to where the target is in the middle. It replaces a glide that still runs.</summary>
    public static Tween GlideFromTop(this ScrollView scrollView, Node target, float seconds)
    {
        scrollView.Loop.Use<Tweens>().Kill(scrollView);
        scrollView.VerticalPosition = 1;
        var to = scrollView.ScrollToCenter(target);
        return Tween.Float(() => scrollView.VerticalPosition, value => scrollView.VerticalPosition = value, to, seconds).For(scrollView);
    }

    /// <summary>A way as a share of what the view hides along the axis, 0 = x, 1 = y. Where all is seen there is no way to go.</summary>
    public static float NormalizeScrollDistance(this ScrollView scrollView, int axis, float distance) =>
        scrollView.Hidden[axis] is > 0 and var hidden ? distance / hidden : 0;

    /// <summary>The upright box around the source in the target's own space.</summary>
    public static RectF TransformBoundsTo(this Node? source, Node target) =>
        source?.Rect is { } rect && Matrix3x2.Invert(target.WorldMatrix, out var toTarget)
            ? rect.Local.Transform(source.WorldMatrix * toTarget)
            : default;
}
