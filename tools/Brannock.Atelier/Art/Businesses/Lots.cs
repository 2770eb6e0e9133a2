/*
 * Paints the ground under a business and the decorations around its edge. Slab lays a shadow, a
 * raised kerb and then the yard, taking the base colour from Ground and letting Pattern fill the
 * yard inside a clip. Lamps draws either the things at the back or those at the front, as its flag
 * says, so a house can be painted between two calls. Sizes start from H, but logs and patterns
 * have the full width of 180 built into their counts, so H can't change alone.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>What a business stands on. The kerb grows with it: logs, then stone, then gold and lanterns.</summary>
internal static class Lots
{
    private const float H = 90; // half a lot, a little less than three cells so that the verge shows

    public static void Slab(Plot a, Floor floor, SKColor accent)
    {
        var i = a.I;
        // Replaced before anything reads it, so that the base colour and the pattern both follow.
        if (a.Stage == 0 && floor is (Floor.Flags or Floor.Checks)) floor = Floor.Earth; // paving comes later
        var kerb = a.Stage switch { 0 => Light(Wood, 0.25f), 1 => Light(Stone, 0.35f), _ => Sun };
        using (var foot = Pen.Poly(Iso.At(-H - 4, -H - 4), Iso.At(H + 5, -H - 4), Iso.At(H + 5, H + 5), Iso.At(-H - 4, H + 5)))
            a.P.Soft(foot, Fade(Ink, 0.32f), 4);
        i.Box(-H, -H, 0, H * 2, H * 2, Plot.Kerb, kerb);
        if (a.Stage == 0) Logs(i, kerb);
        i.Flat(-H, -H, Plot.Kerb, q =>
        {
            const float W = H * 2;
            var c = Ground(floor);
            q.Fill(Pen.Round(7, 7, W - 14, W - 14, 12), Shade(c, 0.35f));
            // The darker rim runs from 7 to 173 and the yard from 9 to 172, so 2 of the rim shows
            // at the back and 1 at the front. The path has to live until the clip below is done.
            using var yard = Pen.Round(9, 9, W - 17, W - 17, 11);
            // Paved floors get a flat, darker ground, which shows as joints between the tiles.
            if (floor is Floor.Flags or Floor.Checks) q.Fill(yard, Shade(c, 0.3f)); else q.Fill(yard, Light(c, 0.14f), c);
            q.Clip(yard, () => Pattern(q, floor, c, W, accent, a.Stage));
        });
    }

    private static void Logs(Iso i, SKColor c)
    {
        // Twelve logs of 15 fill the side of 180. The light ones start at k = 0 here and at k = 1
        // on the other side.
        i.Left(-H, H, 0, q => { for (int k = 0; k < 12; k++) q.Form(Pen.Round(k * 15, -9, 15, 10, 4), k % 3 == 0 ? Light(c, 0.2f) : c, 1.4f); });
        i.Right(H, H, 0, q => { for (int k = 0; k < 12; k++) q.Form(Pen.Round(k * 15, -9, 15, 10, 4), k % 3 == 1 ? Light(c, 0.2f) : c, 1.4f); });
    }

    private static SKColor Ground(Floor floor) => floor switch
    {
        Floor.Lawn => Mix(Grass, Green, 0.25f),
        Floor.Sand => Mix(Sand, Orange, 0.12f),
        Floor.Water => Sea,
        Floor.Earth => Mix(Sand, Wood, 0.28f),
        Floor.Checks => Light(Stone, 0.2f),
        _ => Paving,
    };

    private static void Pattern(Pen q, Floor floor, SKColor c, float w, SKColor accent, int stage)
    {
        // The fixed seed gives a floor the same look on each drawing; a call to r added or moved
        // changes what comes after it in that floor.
        var r = new Random(9);
        switch (floor)
        {
            case Floor.Lawn:
                for (int k = 0; k < 6; k++) q.Fill(Pen.Round(0, k * 30, w, 15, 0), Fade(Light(c, 0.5f), 0.2f)); // as mown
                for (int k = 0; k < 22; k++) q.Stroke($"M{r.Next(170)} {r.Next(170)}l5 1m-1-5l3 4", Fade(Shade(c, 0.5f), 0.4f), 1.8f);
                break;
            case Floor.Sand:
                for (int k = 0; k < 60; k++) q.Dot(r.Next(180), r.Next(180), 1.2f + r.NextSingle(), Fade(Shade(c, 0.5f), 0.4f));
                break;
            case Floor.Earth:
                for (int k = 0; k < 14; k++) // grass holds on along the edges
                    foreach (bool side in new[] { true, false })
                    {
                        // depth stays within 14 of one edge or the one opposite, and side decides
                        // whether the clump lies along x or along y.
                        float along = k * 14 + r.Next(8), depth = r.Next(2) == 0 ? r.Next(14) : w - r.Next(14);
                        q.Fill(Pen.Oval(side ? along : depth, side ? depth : along, 13, 12), Mix(Grass, Green, 0.25f));
                    }
                for (int k = 0; k < 26; k++)
                    q.Fill(Pen.Oval(20 + r.Next(140), 20 + r.Next(140), 3 + r.Next(4), 2 + r.Next(3)),
                        Fade(k % 2 == 0 ? Light(c, 0.5f) : Shade(c, 0.4f), 0.6f));
                for (int k = 0; k < 8; k++) q.Stroke($"M{24 + r.Next(130)} {24 + r.Next(130)}l5 1m-1-5l3 4", Fade(Shade(Leaf, 0.2f), 0.8f), 2);
                break;
            case Floor.Water:
                q.Fill(Pen.Round(0, 0, w, 22, 0), Fade(Deep, 0.55f), Fade(Deep, 0));
                q.Fill(Pen.Round(0, 0, 22, w, 0), Fade(Deep, 0.55f), Fade(Deep, 0), true);
                for (int k = 0; k < 16; k++) q.Stroke($"M{r.Next(160)} {r.Next(170)}q6-5 12 0t12 0", Fade(Foam, 0.6f), 2.4f);
                break;
            default:
                // Checks make 6 by 6 tiles of 30, other floors here 10 by 10 of 18; both fill 180
                // exactly. Tiles are drawn 1 smaller all round, which leaves a joint of 2.
                float s = floor == Floor.Checks ? 30 : 18;
                for (int x = 0; x * s < w; x++)
                    for (int y = 0; y * s < w; y++)
                    {
                        var t = floor == Floor.Checks ? (x + y) % 2 == 0 ? White : Mix(accent, White, stage == 2 ? 0.15f : 0.45f)
                            : r.Next(5) switch { 0 => Light(c, 0.5f), 1 => Shade(c, 0.09f), _ => Light(c, 0.2f) };
                        q.Fill(Pen.Round(x * s + 1, y * s + 1, s - 2, s - 2, s / 5), t);
                    }
                break;
        }
    }

    /// <summary>Lanterns and flower tubs on the corners, with a string of pennants at the back.</summary>
    public static void Lamps(Plot a, bool behind, bool water)
    {
        var (i, p) = (a.I, a.P);
        if (behind)
        {
            p.Outlined(2, () => { foreach (var (x, y) in new[] { (-82f, 82f), (-82f, -82f), (82f, -82f) }) Props.LampPost(i, x, y); });
            Props.Bunting(i, Iso.At(-82, 82, 66), Iso.At(-82, -82, 66), 8);
            Props.Bunting(i, Iso.At(-82, -82, 66), Iso.At(82, -82, 66), 8);
            return;
        }
        if (!behind && water) return;
        // The tubs stand on either side of the nearest corner, the one that gets no lamp post.
        foreach (var (x, y) in new[] { (82f, 60f), (60f, 82f) })
        {
            Props.Contact(i, x, y, 9);
            p.Outlined(2, () => { i.Drum(x, y, 0, 8, 8, Coral, 9.5f); Props.Bush(i, x, y, 0.62f, Sun); });
        }
    }
}
