using SkiaSharp;

namespace Brannock.Atelier.Art;

/// <summary>
/// A picture of the game: drawn around its anchor, trimmed when baked. <paramref name="Box"/> is the place that it fills in a
/// layout, without its shadow. <paramref name="Detail"/> is how many pixels make one unit, for what is also seen large.
/// </summary>
internal sealed record Sprite(string Name, Action<Pen> Draw, Slice? Slice = null, SKRect? Box = null, float Detail = 1)
{
    private const int Margin = 40;                                     // what a sprite may draw outside its box
    private static readonly SKRect Room = new(-800, -1100, 800, 500); // the most that one without a box may need

    public Baked Bake(float scale = 1)
    {
        scale *= Detail;
        var room = Box is { } box ? SKRect.Inflate(box, Margin, Margin) : Measure(Draw);
        using var surface = SKSurface.Create(new SKImageInfo((int)(room.Width * scale), (int)(room.Height * scale)));
        var pen = new Pen(surface.Canvas);
        int x = (int)(-room.Left * scale), y = (int)(-room.Top * scale);
        pen.At(x, y, scale, () => Draw(pen));
        var b = Ends(surface, 2);
        using var all = surface.Snapshot();
        if (b.Left == 0 || b.Top == 0 || b.Right == all.Width || b.Bottom == all.Height)
            Console.Error.WriteLine($"{Name} is cut off: give it a larger box");
        return new(this, all.Subset(b), new(x - b.Left, y - b.Top), scale);
    }

    /// <summary>Where a drawing ends, found on a small draft of it, with a little room to spare.</summary>
    public static SKRect Measure(Action<Pen> draw)
    {
        const float Draft = 0.125f;
        using var surface = SKSurface.Create(new SKImageInfo((int)(Room.Width * Draft), (int)(Room.Height * Draft)));
        var pen = new Pen(surface.Canvas);
        pen.At(-Room.Left * Draft, -Room.Top * Draft, Draft, () => draw(pen));
        var b = SKRectI.Inflate(Ends(surface, 0), 2, 2);
        return new(b.Left / Draft + Room.Left, b.Top / Draft + Room.Top, b.Right / Draft + Room.Left, b.Bottom / Draft + Room.Top);
    }

    /// <summary>The smallest rectangle around all that is less transparent than <paramref name="alpha"/>.</summary>
    private static SKRectI Ends(SKSurface surface, int alpha)
    {
        using var pixels = surface.PeekPixels();
        var data = pixels.GetPixelSpan();
        int left = pixels.Width, top = pixels.Height, right = 0, bottom = 0;
        for (int y = 0; y < pixels.Height; y++)
            for (int x = 0; x < pixels.Width; x++)
            {
                if (data[(y * pixels.Width + x) * 4 + 3] <= alpha) continue;
                left = Math.Min(left, x); right = Math.Max(right, x + 1);
                top = Math.Min(top, y); bottom = y + 1;
            }
        return new(left, top, right, bottom);
    }
}

/// <summary>For what stretches: the size it was drawn at and how far its corners reach in.</summary>
internal sealed record Slice(int Width, int Height, int X, int Y);

/// <summary>A sprite as the game gets it: pixels, where the anchor lies in them, and how many of them make one unit.</summary>
internal sealed record Baked(Sprite Sprite, SKImage Picture, SKPointI Anchor, float Detail)
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>The place that it fills, around the anchor.</summary>
    public SKRect Box =>
        Sprite.Box ?? new(-Anchor.X / Detail, -Anchor.Y / Detail, (Picture.Width - Anchor.X) / Detail, (Picture.Height - Anchor.Y) / Detail);

    /// <summary>Left, top, right and bottom of the box in pixels of the picture; negative where the picture is smaller.</summary>
    public int[]? BoxInPixels => Sprite.Box is { } b ? InPixels(b.Left, b.Top, b.Right, b.Bottom) : null;

    /// <summary>The same for the part that stretches.</summary>
    public int[]? Stretch => Sprite.Slice is { } s ? InPixels(s.X, s.Y, s.Width - s.X, s.Height - s.Y) : null;

    private int[] InPixels(float left, float top, float right, float bottom) =>
        [(int)(Anchor.X + left * Detail), (int)(Anchor.Y + top * Detail), (int)(Anchor.X + right * Detail), (int)(Anchor.Y + bottom * Detail)];

    /// <summary>With its anchor on (x, y).</summary>
    public void Draw(Pen p, float x, float y, bool mirrored = false, SKColorFilter? look = null)
    {
        using var paint = new SKPaint { ColorFilter = look };
        p.At(x, y, 1 / Detail, () => p.Canvas.DrawImage(Picture, -Anchor.X, -Anchor.Y, Smooth, paint), 0, mirrored);
    }

    /// <summary>Filling a place with its box; a 9-slice keeps its corners.</summary>
    public void Fill(Pen p, float x, float y, float w, float h)
    {
        if (Sprite.Slice is { } s)
        {
            var middle = Stretch!;
            p.Canvas.DrawImageNinePatch(Picture, new(middle[0], middle[1], middle[2], middle[3]),
                new(x - Anchor.X, y - Anchor.Y, x + w + Picture.Width - Anchor.X - s.Width,
                    y + h + Picture.Height - Anchor.Y - s.Height), SKFilterMode.Linear);
            return;
        }
        float kx = w / Box.Width, ky = h / Box.Height, left = x - (Anchor.X / Detail + Box.Left) * kx, top = y - (Anchor.Y / Detail + Box.Top) * ky;
        p.Canvas.DrawImage(Picture, new SKRect(left, top, left + Picture.Width / Detail * kx, top + Picture.Height / Detail * ky), Smooth);
    }
}
