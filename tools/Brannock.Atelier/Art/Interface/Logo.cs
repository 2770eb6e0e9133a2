/*
 * Builds the title picture and the window icons, both round Icons.Umbrella. Draw takes one merged
 * outline of the name from Word and paints it again and again, shifted and widened by Stroked,
 * from the shadow up to the bright rim. Icon draws in a box of 256 centred on the origin and
 * simplifies itself by the pixel size it is told. SaveIcons renders Icon at each size to a PNG,
 * reads the files back and packs their bytes into one ICO.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The town's name under its umbrella, and the icon of the window.</summary>
internal static class Logo
{
    /// <summary>960 x 460, the origin is its middle. The first letters get wet, the last ones don't.</summary>
    public static void Draw(Pen p)
    {
        using var word = Word();
        p.At(196, -74, 1, () =>
            p.Within(-260, -190, 520, 420, () => p.At(0, 0, 4.9f, () => p.Outlined(1.9f, () => Icons.Umbrella(p, Coral, White)))), 11);

        using (var low = Pen.Moved(word, 0, 22)) p.Soft(Stroked(low, 60), Fade(Ink, 0.4f), 10);
        using (var low = Pen.Moved(word, 0, 14)) p.Fill(Stroked(low, 58), Ink);
        // Widths are counted across the outline, so 58 adds 29 outside the letters and the later
        // 42 adds 21, which leaves a dark border of 8. The copies moved down give the letters
        // their thickness and must come before the unmoved ones.
        p.Fill(Stroked(word, 58), Ink);
        using (var low = Pen.Moved(word, 0, 8)) p.Fill(Stroked(low, 42), Shade(Navy, 0.45f));
        p.Fill(Stroked(word, 42), Light(Navy, 0.25f), Navy);
        using (var low = Pen.Moved(word, 0, 9)) p.Fill(low, Shade(Orange, 0.75f));
        p.Fill(word, Light(Sun, 0.65f), Mix(Sun, Orange, 0.35f));
        p.Clip(word, () =>
        {
            using var down = Pen.Moved(word, 3, 6);
            // The word minus a copy moved right and down leaves slivers along the upper left
            // edges, which catch the light.
            using var rim = word.Op(down, SKPathOp.Difference);
            p.Fill(rim, Fade(White, 0.85f));
        });
        foreach (var (x, y, s) in new[] { (-404, 128, 0.62f), (-300, 150, 0.42f), (-236, 140, 0.58f), (-92, 136, 0.44f) })
            p.At(x, y, s, () => p.Outlined(5, () =>
            {
                p.Form("M0-39C6-27 24-9 24 11C24 28 14 36 0 36S-24 28-24 11C-24-9-6-27 0-39z", Light(Sky, 0.35f), 5);
                p.Stroke("M-11 4q1-8 6-13", White, 6);
            }));
    }

    private static SKPath Word()
    {
        const string Name = "Brannock";
        const float Size = 214;
        using var all = new SKPathBuilder();
        // Adds 4 for the gap after each letter and starts at minus half the length, so the word is
        // centred on x = 0.
        float length = Pen.Width(Name, Size, "700Bold") + 4 * Name.Length, x = -length / 2;
        foreach (char c in Name)
        {
            float w = Pen.Width(c.ToString(), Size, "700Bold"), middle = x + w / 2, t = middle / (length / 2);
            using var letter = Pen.Letters(c.ToString(), Size);
            // The rightmost matrix acts first: the letter is centred on its own middle, turned,
            // then moved into place. As t runs from about -1 to 1 the word arches: t = 0 gives y =
            // 96 and no turn, t = 0.5 gives 104.5 and 3.5 degrees.
            var place = SKMatrix.Concat(SKMatrix.CreateTranslation(middle, 96 + t * t * 34),
                SKMatrix.Concat(SKMatrix.CreateRotationDegrees(t * 7), SKMatrix.CreateTranslation(-w / 2, 0)));
            all.AddPath(letter, in place, SKPathAddMode.Append);
            x += w + 4;
        }
        using var path = all.Detach();
        // The caller owns the result. The fallback is a copy because path is disposed on return.
        return path.Simplify() ?? Pen.Moved(path, 0, 0);
    }

    private static SKPath Stroked(SKPath path, float width)
    {
        using var paint = new SKPaint { IsStroke = true, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        // Turns the stroke into a shape that can be filled. If there is none, a copy stands in, so
        // the using does not dispose the caller's path.
        using var edge = paint.GetFillPath(path) ?? Pen.Moved(path, 0, 0);
        return Pen.Join(path, edge);
    }

    /// <summary>The window icon in a box of 256. Small sizes have a larger umbrella, thicker lines and nothing else.</summary>
    public static void Icon(Pen p, int size)
    {
        float inset = size < 48 ? 0 : 8, line = size < 48 ? 0 : 8;
        p.Fill(Pen.Round(-128 + inset, -128 + inset, 256 - inset * 2, 256 - inset * 2, 58), Ink);
        using var field = Pen.Round(-128 + inset + line, -128 + inset + line, 256 - (inset + line) * 2, 256 - (inset + line) * 2, 52);
        p.Fill(field, Light(Sky, 0.25f), Mix(Sky, Navy, 0.55f));
        p.Clip(field, () =>
        {
            // Leaves just this lambda: a small icon goes without rays and rain but still gets its
            // umbrella.
            if (size < 48) return;
            p.Rays(0, 20, 260, 14, Fade(White, 0.16f));
            foreach (var (x, y) in new[] { (-92, -84), (-40, -104), (70, -100), (98, -54), (-100, 22), (96, 40), (-70, 84), (74, 96) })
                p.Line(x, y, x - 9, y + 26, Fade(White, 0.75f), 8);
        });
        // Two limits apply: below 48 the umbrella is larger and yellow, and below 32 its outline
        // also grows from 4 to 7.
        p.At(0, size < 48 ? 6 : 8, size < 48 ? 2.85f : 2.6f,
            () => p.Outlined(size < 32 ? 7 : 4, () => Icons.Umbrella(p, size < 48 ? Sun : Coral, White)));
    }

    /// <summary>icon_16.png to icon_256.png, and all of them in one brannock.ico.</summary>
    public static void SaveIcons(string folder)
    {
        int[] sizes = [16, 24, 32, 48, 64, 128, 256];
        var files = sizes.Select(size =>
        {
            string path = Path.Combine(folder, $"icon_{size}.png");
            Atlas.Draw(path, size, size, p => p.At(size / 2f, size / 2f, size / 256f, () => Icon(p, size))).Dispose();
            // The PNG must be written before it is read here. ToArray renders each size once; a
            // lazy sequence would render again for each of the two loops below.
            return File.ReadAllBytes(path);
        }).ToArray();
        using var ico = new BinaryWriter(File.Create(Path.Combine(folder, "brannock.ico")));
        ico.Write((short)0); ico.Write((short)1); ico.Write((short)sizes.Length);
        // The images follow a header of 6 bytes and an entry of 16 bytes for each size, so with
        // seven sizes the first starts at 118.
        int at = 6 + 16 * sizes.Length;
        foreach (var (size, file) in sizes.Zip(files))
        {
            ico.Write((byte)size); ico.Write((byte)size); ico.Write((short)0); ico.Write((short)1); ico.Write((short)32); // 256 is stored as 0
            ico.Write(file.Length); ico.Write(at);
            at += file.Length;
        }
        // Same order as the entries, since their offsets were summed up in that order.
        foreach (var file in files) ico.Write(file);
    }
}
