using System.Numerics;

namespace Brannock.Ui;

/// <summary>
/// A picture behind everything. It is as high as its place and keeps its shape; a wide window shows its side picture
/// left and right of it, mirrored, so that the edges meet. One without a side picture is repeated itself.
/// </summary>
public sealed class Backdrop : Picture
{
    private const string SIDE = "_side";
    /// <summary>A strip this narrow shows nothing twice, and is not worth loading a picture.</summary>
    private const float SLIVER = 30;

    [Inject] private IResources m_resources = null!;

    private (Sprite? Of, Sprite? Picture) m_side;
    private (Sprite? Sprite, long Since, long Until) m_shown;

    protected override void Draw(IPainter painter)
    {
        if (Sprite is not { } sprite || Node.Rect is not { } rect) return;
        var (place, source) = (rect.Local, new RectF(0, 0, sprite.Width, sprite.Height));
        var width = place.Height * sprite.Width / sprite.Height;
        var middle = new RectF(place.Center.X - width / 2, place.Y, width, place.Height);
        var reach = Loop.Use<Cameras>().Interface.Sight.Width / 2;
        var side = reach > width / 2 + SLIVER ? SideOf(sprite) : sprite;
        DrawCopy(0);
        if (side != sprite && IsFresh(sprite))
        {
            DrawEdge(0.5f, middle with { X = middle.X - reach, Width = reach });
            DrawEdge(sprite.Width - 0.5f, middle with { X = middle.Right, Width = reach });
            return;
        }
        for (var i = 1; i * width - width / 2 < reach; i++)
        {
            DrawCopy(i);
            DrawCopy(-i);
        }

        void DrawCopy(int turn)
        {
            var mirror = Matrix3x2.CreateScale(turn % 2 == 0 ? 1 : -1, 1, middle.Center) * Matrix3x2.CreateTranslation(turn * width, 0);
            painter.Sprite(turn == 0 ? sprite : side, source, middle, mirror * Node.WorldMatrix, Shown, Look);
        }

        void DrawEdge(float x, in RectF beside) =>
            painter.Sprite(sprite, source with { X = x, Width = 0 }, beside, Node.WorldMatrix, Shown, Look);
    }

    /// <summary>In its first frame only the colours of the edges run on: to load both pictures at once would take too long.</summary>
    private bool IsFresh(Sprite sprite)
    {
        var frame = Time.Frame;
        m_shown = (sprite, m_shown.Sprite == sprite && m_shown.Until >= frame - 1 ? m_shown.Since : frame, frame);
        return m_shown.Since == frame;
    }

    private Sprite SideOf(Sprite sprite)
    {
        if (m_side.Of != sprite) m_side = (sprite, m_resources.FindSprite(sprite.Name + SIDE));
        return m_side.Picture ?? sprite;
    }
}
