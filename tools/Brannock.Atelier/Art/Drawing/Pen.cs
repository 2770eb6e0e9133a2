using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>A canvas with the house style built in: forms lit from the upper left, one outline rule, one typeface.</summary>
internal sealed class Pen(SKCanvas canvas)
{
    public SKCanvas Canvas { get; } = canvas;

    /// <summary>How far the surface being drawn on is in shade; every colour is darkened by it.</summary>
    public float Tone { get; set; }

    private static readonly System.Collections.Concurrent.ConcurrentDictionary<string, SKTypeface> Faces = [];

    private SKColor T(SKColor c) => Tone == 0 ? c : Shade(c, Tone);

    // ---- paths -------------------------------------------------------------------------------------------------

    public static SKPath Svg(string data) => SKPath.ParseSvgPathData(data);

    public static SKPath Poly(params SKPoint[] points)
    {
        using var b = new SKPathBuilder();
        b.AddPoly(points, true);
        return b.Detach();
    }

    public static SKPath Oval(float cx, float cy, float rx, float ry)
    {
        using var b = new SKPathBuilder();
        b.AddOval(new SKRect(cx - rx, cy - ry, cx + rx, cy + ry), SKPathDirection.Clockwise);
        return b.Detach();
    }

    public static SKPath Round(float x, float y, float w, float h, float r)
    {
        using var b = new SKPathBuilder();
        b.AddRoundRect(new SKRect(x, y, x + w, y + h), r, r, SKPathDirection.Clockwise);
        return b.Detach();
    }

    /// <summary>A share of a disc, clockwise from the top.</summary>
    public static SKPath Sector(float cx, float cy, float r, float share)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(cx, cy);
        b.ArcTo(new SKRect(cx - r, cy - r, cx + r, cy + r), -90, 359.9f * share, false);
        b.Close();
        return b.Detach();
    }

    public static SKPath Star(float cx, float cy, float outer, float inner, int points = 5)
    {
        var p = new SKPoint[points * 2];
        for (int i = 0; i < p.Length; i++)
        {
            float a = -MathF.PI / 2 + i * MathF.PI / points, r = i % 2 == 0 ? outer : inner;
            p[i] = new(cx + MathF.Cos(a) * r, cy + MathF.Sin(a) * r);
        }
        return Poly(p);
    }

    public static SKPath Join(SKPath a, SKPath b, SKPathOp op = SKPathOp.Union) => a.Op(b, op) ?? a;

    public static SKPath Moved(SKPath p, float dx, float dy)
    {
        var m = SKMatrix.CreateTranslation(dx, dy);
        var copy = new SKPath();
        p.Transform(in m, copy);
        return copy;
    }

    // ---- paint -------------------------------------------------------------------------------------------------

    public void Fill(SKPath path, SKColor c)
    {
        using var paint = new SKPaint { Color = T(c), IsAntialias = true };
        Canvas.DrawPath(path, paint);
    }

    /// <summary>Fills with a gradient from the top (or the left) of the path to its other end.</summary>
    public void Fill(SKPath path, SKColor from, SKColor to, bool across = false)
    {
        var b = path.Bounds;
        using var shader = SKShader.CreateLinearGradient(new(b.Left, b.Top),
            across ? new(b.Right, b.Top) : new(b.Left, b.Bottom), [T(from), T(to)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        Canvas.DrawPath(path, paint);
    }

    public void Stroke(SKPath path, SKColor c, float width)
    {
        using var paint = Line(c, width);
        Canvas.DrawPath(path, paint);
    }

    public void Stroke(string svg, SKColor c, float width)
    {
        using var p = Svg(svg);
        Stroke(p, c, width);
    }

    public void Line(float x0, float y0, float x1, float y1, SKColor c, float width)
    {
        using var paint = Line(c, width);
        Canvas.DrawLine(x0, y0, x1, y1, paint);
    }

    private SKPaint Line(SKColor c, float width) => new()
    {
        Color = T(c), IsAntialias = true, IsStroke = true, StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>
    /// The house style of every solid thing: a soft gradient, a crescent of shade at the lower right and a thin rim of
    /// light at the upper left. <paramref name="depth"/> is how thick the form looks.
    /// </summary>
    public void Form(SKPath path, SKColor c, float depth = 0)
    {
        var b = path.Bounds;
        float k = depth > 0 ? depth : Math.Clamp(Math.Min(b.Width, b.Height) * 0.1f, 1f, 8f);
        using var shader = SKShader.CreateLinearGradient(new(b.Left, b.Top), new(b.Right, b.Bottom),
            [T(Light(c, 0.16f)), T(c), T(Shade(c, 0.12f))], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        Canvas.DrawPath(path, paint);
        using var up = Moved(path, -k, -k);
        using var shade = path.Op(up, SKPathOp.Difference);
        if (shade != null) Fill(shade, Fade(Shade(c, 0.75f), 0.55f));
        using var down = Moved(path, k * 0.5f, k * 0.5f);
        using var rim = path.Op(down, SKPathOp.Difference);
        if (rim != null) Fill(rim, Fade(Light(c, 0.8f), 0.7f));
    }

    public void Form(string svg, SKColor c, float depth = 0)
    {
        using var p = Svg(svg);
        Form(p, c, depth);
    }

    public void Fill(string svg, SKColor from, SKColor to)
    {
        using var p = Svg(svg);
        Fill(p, from, to);
    }

    public void Fill(string svg, SKColor c)
    {
        using var p = Svg(svg);
        Fill(p, c);
    }

    public void Ball(float cx, float cy, float rx, float ry, SKColor c) => Form(Oval(cx, cy, rx, ry), c);

    public void Dot(float cx, float cy, float r, SKColor c) => Fill(Oval(cx, cy, r, r), c);

    /// <summary>A blurred oval: contact shadows below things, glows around lamps.</summary>
    public void Soft(float cx, float cy, float rx, float ry, SKColor c, float blur)
    {
        using var mask = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { Color = c, IsAntialias = true, MaskFilter = mask };
        Canvas.DrawOval(cx, cy, rx, ry, paint);
    }

    public void Soft(SKPath path, SKColor c, float blur)
    {
        using var mask = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { Color = c, IsAntialias = true, MaskFilter = mask };
        Canvas.DrawPath(path, paint);
    }

    /// <summary>Rays of light that fade out towards <paramref name="radius"/>.</summary>
    public void Rays(float cx, float cy, float radius, int count, SKColor c, float degrees = 0)
    {
        using var b = new SKPathBuilder();
        for (int k = 0; k < count; k++)
        {
            float a = (degrees + k * 360f / count) * MathF.PI / 180, half = MathF.PI / count * 0.5f;
            b.MoveTo(cx, cy);
            b.LineTo(cx + MathF.Cos(a - half) * radius, cy + MathF.Sin(a - half) * radius);
            b.LineTo(cx + MathF.Cos(a + half) * radius, cy + MathF.Sin(a + half) * radius);
            b.Close();
        }
        using var path = b.Detach();
        using var shader = SKShader.CreateRadialGradient(new(cx, cy), radius, [c, c, c.WithAlpha(0)], [0, 0.35f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        Canvas.DrawPath(path, paint);
    }

    // ---- state -------------------------------------------------------------------------------------------------

    public void Clip(SKPath path, Action draw)
    {
        Canvas.Save();
        Canvas.ClipPath(path, SKClipOperation.Intersect, true);
        draw();
        Canvas.Restore();
    }

    /// <summary>Draws within a rectangle only. Layers such as outlines take memory and time by the size of what is open.</summary>
    public void Within(float x, float y, float w, float h, Action draw)
    {
        Canvas.Save();
        Canvas.ClipRect(new SKRect(x, y, x + w, y + h));
        draw();
        Canvas.Restore();
    }

    public void At(float x, float y, float scale, Action draw, float degrees = 0, bool flip = false)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.RotateDegrees(degrees);
        Canvas.Scale(flip ? -scale : scale, scale);
        draw();
        Canvas.Restore();
    }

    public void On(SKMatrix plane, Action draw)
    {
        Canvas.Save();
        Canvas.Concat(in plane);
        draw();
        Canvas.Restore();
    }

    /// <summary>
    /// For a backdrop's side picture, which is shown mirrored: draws what reaches over the left and the right edge of the
    /// middle picture, and fades it out half-way.
    /// </summary>
    public void AtSides(float width, Action draw)
    {
        SKColor whole = SKColors.Black, gone = SKColors.Transparent;
        foreach (float edge in new[] { 0, width })
        {
            using var shader = SKShader.CreateLinearGradient(new(edge, 0), new(width / 2, 0), [whole, whole, gone], SKShaderTileMode.Clamp);
            using var fade = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
            Canvas.SaveLayer();
            At(2 * edge, 0, 1, draw, flip: true);
            Canvas.DrawPaint(fade);
            Canvas.Restore();
        }
    }

    /// <summary>Everything drawn inside is seen through a colour filter.</summary>
    public void Seen(SKColorFilter through, Action draw)
    {
        using var paint = new SKPaint { ColorFilter = through };
        Canvas.SaveLayer(paint);
        draw();
        Canvas.Restore();
    }

    /// <summary>
    /// The one outline rule: whatever is drawn inside gets a line around its silhouette. The blurred alpha is pushed
    /// through a steep ramp, which is a dilation with round corners.
    /// </summary>
    public void Outlined(float width, Action draw, SKColor? colour = null)
    {
        var c = colour ?? Ink;
        float px = MathF.Abs(Canvas.TotalMatrix.ScaleX) + MathF.Abs(Canvas.TotalMatrix.SkewY);
        float sigma = width * 0.75f, ramp = Math.Max(5.6f, 6.1f * sigma * px); // below 5.5 the whole layer would turn to ink
        float[] m = [0, 0, 0, 0, c.Red / 255f, 0, 0, 0, 0, c.Green / 255f, 0, 0, 0, 0, c.Blue / 255f, 0, 0, 0, ramp, 0.5f - 0.091f * ramp];
        using var colours = SKColorFilter.CreateColorMatrix(m);
        using var blur = SKImageFilter.CreateBlur(sigma, sigma);
        using var line = SKImageFilter.CreateColorFilter(colours, blur);
        using var both = SKImageFilter.CreateMerge(line, null!);
        using var paint = new SKPaint { ImageFilter = both };
        Canvas.SaveLayer(paint);
        draw();
        Canvas.Restore();
    }

    // ---- text --------------------------------------------------------------------------------------------------

    private static SKTypeface Face(string weight) =>
        Faces.GetOrAdd(weight, w => SKTypeface.FromFile(Repository.Asset($"fonts/Fredoka_{w}.ttf")));

    public static float Width(string text, float size, string weight = "600SemiBold")
    {
        using var font = new SKFont(Face(weight), size);
        return font.MeasureText(text);
    }

    /// <summary>Letters as a shape, the baseline at 0.</summary>
    public static SKPath Letters(string text, float size, string weight = "700Bold")
    {
        using var font = new SKFont(Face(weight), size);
        return font.GetTextPath(text, new SKPoint(0, 0));
    }

    /// <summary>Text centred on y; <paramref name="line"/> draws an ink outline and a small drop, for text on colour.</summary>
    public void Text(string text, float x, float y, float size, SKColor c, float line = 0,
        SKTextAlign align = SKTextAlign.Center, string weight = "600SemiBold", SKColor? lineColour = null)
    {
        using var font = new SKFont(Face(weight), size) { Edging = SKFontEdging.Antialias, Subpixel = true };
        float baseline = y + size * 0.35f;
        if (line > 0)
        {
            using var stroke = Line(lineColour ?? Ink, line * 2);
            Canvas.DrawText(text, x, baseline + line * 0.8f, align, font, stroke);
            Canvas.DrawText(text, x, baseline, align, font, stroke);
        }
        using var fill = new SKPaint { Color = T(c), IsAntialias = true };
        Canvas.DrawText(text, x, baseline, align, font, fill);
    }
}
