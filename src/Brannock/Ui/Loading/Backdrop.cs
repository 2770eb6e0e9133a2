using System.Numerics;

namespace Brannock.Ui;

/// <summary>
/// A picture behind everything. It is as high as its place and keeps its shape; a wide window shows it again at both
/// sides, mirrored, so that the edges meet.
/// </summary>
public sealed class Backdrop : Picture
{
    protected override void Draw(IPainter painter)
    {
        if (Sprite is not { } sprite || Node.Rect is not { } rect) return;
        var (place, source) = (rect.Local, new RectF(0, 0, sprite.Width, sprite.Height));
        var width = place.Height * sprite.Width / sprite.Height;
        var middle = new RectF(place.Center.X - width / 2, place.Y, width, place.Height);
        var reach = Loop.Use<Cameras>().Interface.Sight.Width / 2;
        for (var i = 0; i * width - width / 2 < reach; i++)
        {
            DrawCopy(i);
            if (i > 0) DrawCopy(-i);
        }

        void DrawCopy(int turn)
        {
            var mirror = Matrix3x2.CreateScale(turn % 2 == 0 ? 1 : -1, 1, middle.Center) * Matrix3x2.CreateTranslation(turn * width, 0);
            painter.Sprite(sprite, source, middle, mirror * Node.WorldMatrix, Shown, Look);
        }
    }
}
