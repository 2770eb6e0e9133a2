/*
 * Paints the pieces of ground from a table of names, drawing actions and variant counts. Draw
 * looks up a name and hands its action an Iso and a Random with a fixed seed, so a piece comes out
 * the same each time. Streets and squares put turf down first, then kerb, cobbles and wet within
 * the outline that Way builds; water lies lower and gets a wall or a slope of sand on its land
 * sides. The random calls of a piece share one sequence, so adding or moving one changes what is
 * drawn after it.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Sides of a piece of ground as seen on the screen.</summary>
[Flags]
internal enum Side { None = 0, UpperLeft = 1, UpperRight = 2, LowerRight = 4, LowerLeft = 8, All = 15 }

/// <summary>
/// The ground comes in pieces of 3 x 3 cells, as large as a lot, so that streets are drawn in one go and nothing has to be
/// pieced together from edges. Every piece ends in the same grass, or in a street of the same width, wherever it meets another.
/// The origin is the front corner.
/// </summary>
internal static class Ground
{
    /// <summary>
    /// Near and Far lie equally far from the middle, so the mouth of a street fits its neighbour
    /// even when a piece is mirrored. Several literals below fill 192 units, such as 12 blocks of
    /// 16 or 8 waves of 24, and must be checked if the size of a cell changes.
    /// </summary>
    private const float W = Plot.Cell * 3, Near = 46, Far = W - Near; // a piece, and the two kerbs of a street
    private const float Quay = 20;                                     // how far the water lies below the land

    /// <summary>
    /// The variant count limits both the sprites that are made and the numbers that Variant
    /// returns. Names must be unique, as lookups take the first match.
    /// </summary>
    public static readonly (string Name, Action<Iso, Random> Draw, int Variants)[] All =
    [
        ("meadow", (i, r) => Meadow(i, r), 4),
        ("woods", (i, r) => Meadow(i, r, true), 2),
        ("street", (i, r) => Street(i, r, Side.UpperRight | Side.LowerLeft), 3),
        ("bend", (i, r) => Street(i, r, Side.UpperRight | Side.LowerRight), 2),
        ("fork", (i, r) => Street(i, r, Side.UpperRight | Side.LowerRight | Side.LowerLeft), 1),
        ("square", (i, r) => Square(i, r, Side.UpperRight | Side.LowerRight), 2),
        ("close", (i, r) => Square(i, r, Side.UpperRight), 1),
        ("quayside", (i, r) => Quayside(i, r), 3),
        ("beach", (i, r) => Beach(i, r), 2),
        ("water", (i, r) => Water(i, r, Side.None, false), 3),
        ("quay", (i, r) => Water(i, r, Side.UpperLeft | Side.UpperRight, false), 1),
        ("quay_left", (i, r) => Water(i, r, Side.UpperLeft, false), 1),
        ("shore_left", (i, r) => Water(i, r, Side.UpperLeft, true), 1),
    ];

    public static void Draw(Pen p, string name, int variant)
    {
        // An unknown name throws here.
        var (_, draw, _) = All.First(g => g.Name == name);
        // Drawing starts at the back corner, so the piece is moved up by its full height to bring
        // the front corner to the origin. The seed is made inside the action, so a repeated run
        // starts the same sequence again: variant 2 of "street" has 2 * 31 + 6 = 68.
        p.At(0, -2 * W * Iso.Tilt, 1, () => draw(new Iso(p), new Random(variant * 31 + name.Length)));
    }

    private static SKPath Whole() => Pen.Round(-1, -1, W + 2, W + 2, 0); // a little more than its place, against gaps

    /// <summary>Which of the variants lies there; neighbours differ, along the streets too.</summary>
    public static int Variant(string name, int column, int row)
    {
        // One column further adds 7 + row to k, one row further adds 3 + column, so the pattern
        // shifts from line to line.
        int n = All.First(g => g.Name == name).Variants, k = column * 7 + row * 3 + column * row;
        // The remainder keeps the sign of k, so n is added for cells left of or above zero: k = -7
        // with n = 4 gives -3, then 1.
        return (k % n + n) % n;
    }

    private static void Meadow(Iso i, Random r, bool woods = false) => i.Flat(0, 0, 0, p => Turf(p, r, woods));

    private static void Turf(Pen p, Random r, bool woods = false)
    {
        using var all = Whole();
        p.Fill(all, Grass);
        for (int k = 0; k < 12; k++)
        {
            // The centre keeps its radius away from the edges, so a spot with rx = 35 lies between
            // 35 and W - 35 and the rim stays plain grass to match the next piece.
            float rx = 14 + r.Next(22), ry = 10 + r.Next(18), x = rx + r.NextSingle() * (W - rx * 2), y = ry + r.NextSingle() * (W - ry * 2);
            p.Soft(x, y, rx, ry, Fade(k % 2 == 0 ? Light(Grass, 0.35f) : Shade(Grass, 0.22f), woods ? 0.4f : 0.3f), 6);
        }
        if (woods) p.Soft(W / 2, W / 2, W * 0.34f, W * 0.34f, Fade(Palette.Pine, 0.28f), 16);
        // Starting points run from 6 to 181 and a tuft reaches 7 to the right and 4 up, so none is
        // cut off at the edge of the piece.
        for (int k = 0; k < 26; k++) p.Stroke($"M{6 + r.Next(176)} {6 + r.Next(176)}l5 1m-1-5l3 4", Fade(Shade(Grass, 0.55f), 0.45f), 1.8f);
        SKColor[] petals = [White, Sun, Pink, Light(Sky, 0.4f)];
        for (int k = 0; k < 3; k++)
        {
            // Each of the three clusters has one colour; its flowers lie at most 9 from the centre
            // and so stay on the piece.
            float x = 20 + r.Next(150), y = 20 + r.Next(150);
            var c = petals[r.Next(4)];
            for (int f = 0; f < 5; f++)
            {
                float fx = x + r.Next(18) - 9, fy = y + r.Next(18) - 9;
                p.Dot(fx, fy, 2.8f, c);
                p.Dot(fx, fy, 1.1f, Orange);
            }
        }
    }

    // ---- streets -------------------------------------------------------------------------------------------------

    /// <summary>The way between the kerbs, out over the sides that are open.</summary>
    private static SKPath Way(Side open, float near = Near)
    {
        // The arms run 40 past the piece, further than the corner radius of 26, so their rounded
        // ends and the kerb across them fall outside and the caller's clip removes them.
        float far = W - near, over = 40;
        var way = Pen.Round(near, near, far - near, far - near, 26);
        // Joining gives a new path, so the old one is released only after it has been read.
        void Add(float x, float y, float w, float h) { using var arm = Pen.Round(x, y, w, h, 0); using var old = way; way = Pen.Join(old, arm); }
        // Upper right is the edge y = 0, lower left y = W, upper left x = 0 and lower right x = W.
        // The arms use Near and Far, not the parameter, so that a square with a wider middle still
        // opens at the width of a street.
        if (open.HasFlag(Side.UpperRight)) Add(Near, -over, Far - Near, W / 2 + over);
        if (open.HasFlag(Side.LowerLeft)) Add(Near, W / 2, Far - Near, W / 2 + over);
        if (open.HasFlag(Side.UpperLeft)) Add(-over, Near, W / 2 + over, Far - Near);
        if (open.HasFlag(Side.LowerRight)) Add(W / 2, Near, W / 2 + over, Far - Near);
        using var round = SKPathEffect.CreateCorner(26);
        using var paint = new SKPaint { PathEffect = round };
        using (way) return paint.GetFillPath(way) ?? way;
    }

    private static void Street(Iso i, Random r, Side open) => i.Flat(0, 0, 0, p =>
    {
        Turf(p, r);
        using var all = Whole();
        using var way = Way(open);
        // Only a piece open on exactly these two sides gets flags and turned cobbles; a fork has
        // both sides too but does not count.
        bool straight = open == (Side.UpperRight | Side.LowerLeft);
        p.Clip(all, () =>
        {
            // The flags come before the kerb, which covers their inner ends: the last one reaches
            // x = 41.5, while the kerb starts at 46 - 7.5 = 38.5.
            if (straight) Path(p, r);
            Kerb(p, way);
            p.Clip(way, () => Cobbles(p, r, straight));
            Wet(p, way, r);
        });
    });

    /// <summary>Flags across the verge: the front of a business always lies to the upper left of a street, or mirrored.</summary>
    private static void Path(Pen p, Random r)
    {
        for (int x = 0; x < 3; x++)
            for (int y = 0; y < 2; y++)
            {
                using var flag = Pen.Round(-2 + x * 15, W / 2 - 20 + y * 20 + r.Next(3), 13.5f, 18, 5);
                p.Stroke(flag, Fade(Shade(Grass, 0.8f), 0.4f), 4);
                p.Fill(flag, r.Next(3) == 0 ? Light(Paving, 0.6f) : Light(Paving, 0.3f));
            }
    }

    /// <summary>
    /// Strokes lie half inside the outline, so the fill must come last to cover the inner half and
    /// leave 7.5 of kerb outside. The light stroke is narrower and moved up and left, which leaves
    /// a dark rim at the lower right.
    /// </summary>
    private static void Kerb(Pen p, SKPath way)
    {
        p.Stroke(way, Fade(Shade(Grass, 0.9f), 0.3f), 22);
        p.Stroke(way, Shade(Stone, 0.4f), 15);
        using var up = Pen.Moved(way, -1.6f, -1.6f);
        p.Stroke(up, Light(Stone, 0.35f), 12);
        p.Fill(way, Shade(Paving, 0.34f));
    }

    /// <summary>
    /// Covers the whole piece, so the caller must clip it to the way. The gaps of 1.8 let the dark
    /// fill of the kerb show as joints, and every other row is shifted by half a stone. With across
    /// the axes are swapped, so the long side of 13 lies along y, the way a straight street runs.
    /// </summary>
    private static void Cobbles(Pen p, Random r, bool across)
    {
        const float S = 14.8f, H = 11.4f;
        int row = 0;
        for (float y = -4; y < W + 4; y += H, row++)
            for (float x = -S - row % 2 * S / 2; x < W + 4; x += S)
            {
                var t = r.Next(8) switch
                {
                    0 => Light(Paving, 0.6f),
                    1 => Mix(Paving, Stone, 0.5f),
                    2 => Mix(Paving, Pink, 0.16f),
                    3 => Shade(Paving, 0.08f),
                    _ => Light(Paving, 0.2f)
                };
                using var stone = across ? Pen.Round(y + 0.9f, x + 0.9f, H - 1.8f, S - 1.8f, 4)
                    : Pen.Round(x + 0.9f, y + 0.9f, S - 1.8f, H - 1.8f, 4);
                p.Fill(stone, t);
            }
    }

    /// <summary>It has rained. It always has.</summary>
    private static void Wet(Pen p, SKPath way, Random r) => p.Clip(way, () =>
    {
        var b = way.Bounds;
        // Taking the moved way from the way itself leaves a strip of 5 along its upper and left
        // edges, as a shadow of the kerb.
        using (var inner = Pen.Moved(way, 5, 5))
        using (var edge = way.Op(inner, SKPathOp.Difference))
            if (edge != null) p.Fill(edge, Fade(Shade(Ink, 0.1f), 0.16f));
        // The bounds include the arms outside the piece, so some puddles may be cut away and fewer
        // than five show.
        for (int k = 0; k < 5; k++)
            p.Soft(b.Left + r.NextSingle() * b.Width, b.Top + r.NextSingle() * b.Height, 18 + r.Next(18), 7 + r.Next(8),
                Fade(Light(Sky, 0.9f), 0.4f), 4);
    });

    /// <summary>A place to meet at the corner of a street, with room for something in the middle.</summary>
    private static void Square(Iso i, Random r, Side open) => i.Flat(0, 0, 0, p =>
    {
        Turf(p, r);
        using var all = Whole();
        using var way = Way(open, 16);
        p.Clip(all, () =>
        {
            Kerb(p, way);
            p.Clip(way, () =>
            {
                Cobbles(p, r, false);
                using var disc = Pen.Oval(W / 2, W / 2, 72, 72);
                p.Fill(disc, Shade(Paving, 0.42f));
                // rings of setts around the middle
                for (int ring = 0; ring < 6; ring++)
                {
                    // The count grows with the radius, from 7 stones in the first ring to 33 in
                    // the last. Rings 1 and 4 get 12 and 28; these are even, so their two
                    // alternating colours also meet properly where the ring closes. The last ring
                    // ends at 62.5 + 9.3 = 71.8, just inside the disc of 72.
                    float r0 = 10 + ring * 10.5f, n = MathF.Round(r0 * 0.5f) + 2;
                    for (int k = 0; k < n; k++)
                    {
                        float a0 = k * MathF.Tau / n + 0.03f, a1 = (k + 1) * MathF.Tau / n - 0.03f, r1 = r0 + 9.3f;
                        var c = ring % 3 == 1 ? k % 2 == 0 ? Mix(Coral, Paving, 0.45f) : Light(Paving, 0.5f) : r.Next(3) == 0
                            ? Light(Paving, 0.5f) : Light(Paving, 0.2f);
                        p.Fill(Pen.Poly(Ray(a0, r0), Ray(a1, r0), Ray(a1, r1), Ray(a0, r1)), c);
                    }
                }
            });
            Wet(p, way, r);
        });

        static SKPoint Ray(float a, float r) => new(W / 2 + MathF.Cos(a) * r, W / 2 + MathF.Sin(a) * r);
    });

    // ---- the harbour ---------------------------------------------------------------------------------------------

    private static void Quayside(Iso i, Random r) => i.Flat(0, 0, 0, p =>
    {
        using var all = Whole();
        // This darker ground shows through as joints, 1.6 wide between the slabs.
        p.Fill(all, Shade(Paving, 0.26f));
        const float S = W / 8;
        for (int x = 0; x < 8; x++)
            for (int y = 0; y < 8; y++)
            {
                var t = r.Next(7) switch
                {
                    0 => Light(Paving, 0.5f),
                    1 => Mix(Paving, Stone, 0.4f),
                    2 => Shade(Paving, 0.06f),
                    _ => Light(Paving, 0.2f)
                };
                p.Fill(Pen.Round(x * S + 0.8f, y * S + 0.8f, S - 1.6f, S - 1.6f, 4), t);
            }
        for (int k = 0; k < 4; k++) p.Soft(24 + r.Next(144), 24 + r.Next(144), 20, 10, Fade(Light(Sky, 0.9f), 0.45f), 4);
    });

    private static void Beach(Iso i, Random r) => i.Flat(0, 0, 0, p =>
    {
        using var all = Whole();
        p.Fill(all, Sand);
        for (int k = 0; k < 9; k++)
            p.Soft(24 + r.Next(144), 24 + r.Next(144), 20, 11, Fade(k % 2 == 0 ? Light(Sand, 0.6f) : Shade(Sand, 0.2f), 0.5f), 5);
        for (int k = 0; k < 50; k++) p.Dot(r.Next(192), r.Next(192), 1.4f, Fade(Shade(Sand, 0.5f), 0.45f));
        for (int k = 0; k < 3; k++) p.Fill(Pen.Star(20 + r.Next(150), 20 + r.Next(150), 6, 3), Fade(Coral, 0.8f));
    });

    private static void Water(Iso i, Random r, Side land, bool beach)
    {
        // The surface is drawn first and lower by Quay, so that the wall or the sand can cover its
        // edge.
        i.Flat(0, 0, -Quay, p =>
        {
            using var all = Whole();
            p.Fill(all, Sea);
            for (int k = 0; k < 6; k++) p.Soft(30 + r.Next(130), 30 + r.Next(130), 26, 13, Fade(k % 2 == 0 ? Deep : Light(Sea, 0.4f), 0.3f), 7);
            p.Clip(all, () =>
            {
                // Only the two upper sides are looked at here and below; land on a lower side
                // would draw nothing.
                foreach (var side in new[] { Side.UpperLeft, Side.UpperRight })
                {
                    if (!land.HasFlag(side)) continue;
                    bool left = side == Side.UpperLeft;
                    SKPath Band(float w) => left ? Pen.Round(-2, -2, w, W + 4, 0) : Pen.Round(-2, -2, W + 4, w, 0);
                    if (beach)
                    {
                        p.Fill(Band(64), Fade(Light(Sea, 0.7f), 0.9f), Fade(Light(Sea, 0.6f), 0), left);
                        Surf(p, left, 42, Fade(Foam, 0.55f), 4);
                    }
                    else p.Fill(Band(40), Fade(Deep, 0.75f), Fade(Deep, 0), left);
                }
            });
            for (int k = 0; k < 9; k++) p.Stroke($"M{18 + r.Next(130)} {18 + r.Next(150)}q6-5 12 0t12 0", Fade(Foam, 0.65f), 2.6f);
        });
        if (beach)
        {
            // the sand slopes down into the sea
            if (land.HasFlag(Side.UpperRight)) Slope(false);
            if (land.HasFlag(Side.UpperLeft)) Slope(true);
            return;
        }
        if (land.HasFlag(Side.UpperRight)) i.Left(0, 0, 0, Wall);
        if (land.HasFlag(Side.UpperLeft)) i.Right(0, W, 0, Wall);

        void Slope(bool left) => i.Flat(0, 0, 0, p =>
        {
            using var edge = new SKPathBuilder();
            for (int k = 0; k <= 12; k++)
            {
                // The sine repeats every 6 steps, so the waterline starts and ends at a reach of
                // 26 (k = 1 gives 30.3) and joins the next piece without a step.
                float t = k / 12f * (W + 2) - 1, reach = 26 + MathF.Sin(k * MathF.PI / 3) * 5;
                var at = left ? new SKPoint(reach, t) : new SKPoint(t, reach);
                if (k == 0) edge.MoveTo(at); else edge.LineTo(at);
            }
            // The snapshot is taken while the line is still open, so foam follows only the
            // waterline. Sand is filled afterwards and hides the inner half of the foam.
            using var foam = edge.Snapshot();
            p.Stroke(foam, Fade(Foam, 0.95f), 9);
            edge.LineTo(left ? -1 : W + 1, left ? W + 1 : -1);
            edge.LineTo(-1, -1);
            edge.Close();
            using var sand = edge.Detach();
            p.Fill(sand, Sand, Shade(Sand, 0.16f), left);
        });

        static void Surf(Pen p, bool left, float at, SKColor c, float width) =>
            p.At(0, 0, 1, () =>
                p.Stroke(left ? $"M{at} 0q9 12 0 24t0 24t0 24t0 24t0 24t0 24t0 24t0 24"
                : $"M0 {at}q12 9 24 0t24 0t24 0t24 0t24 0t24 0t24 0t24 0", c, width));

        static void Wall(Pen p)
        {
            p.Fill(Pen.Round(-1, 0, W + 2, Quay, 0), Light(Stone, 0.15f), Shade(Stone, 0.35f));
            for (int k = 0; k < 12; k++)
                p.Form(Pen.Round(k * 16 + 0.5f, 3 + k % 2, 15, 12, 3.5f), Mix(Stone, Plaster, k % 3 == 0 ? 0.6f : 0.35f), 1.4f);
            for (int k = 0; k < 3; k++)
            {
                float x = 20 + k * 64;
                p.Form(Pen.Round(x, 0, 22, 14, 9), Shade(Ink, 0.1f), 2);
                p.Fill(Pen.Oval(x + 11, 7, 5, 3), Shade(Stone, 0.6f));
            }
            // The coping comes after stones and fenders to cover the tops of the fenders, and the
            // foam runs along the foot at Quay, where the water begins.
            p.Form(Pen.Round(-1, -4, W + 2, 8, 1), Light(Paving, 0.3f), 1.6f);
            p.Stroke($"M0 {Quay}q8-6 16 0t16 0t16 0t16 0t16 0t16 0t16 0t16 0t16 0t16 0t16 0t16 0", Foam, 4.5f);
        }
    }
}
