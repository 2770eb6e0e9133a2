/*
 * Paints the overview sheets of the town: businesses by stage, ground, scenery, boats and
 * collectors, town maps, emblems and two moments of motion. OfTown lists them for Sheets.Draw,
 * which may paint several at once, each with a pen of its own. The small sheets place single
 * drawings on a grid worked out from a running number, column by remainder and row by division;
 * MapSheet and WideSheet leave the placing to a TownView.
 */
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The businesses in all their stages, and the ground they stand on.</summary>
internal static partial class Sheets
{
    /// <summary>
    /// The three sheets of businesses start at 0, 4 and 8 and take four each, so Business.All needs
    /// at least twelve entries; a thirteenth would not show up on them.
    /// </summary>
    private static (string, int, int, Action<Pen>)[] OfTown =>
    [
        ("businesses_1", 1560, 2240, p => Businesses(p, 0)), ("businesses_2", 1560, 2240, p => Businesses(p, 4)),
        ("businesses_3", 1560, 2240, p => Businesses(p, 8)),
        ("ground", 1680, 1700, GroundSheet), ("scenery", 1500, 1500, TownSheet), ("maps", 1800, 1500, MapSheet), ("wide", 1900, 1200, WideSheet),
        ("emblems", 1180, 420, EmblemSheet), ("motion", 2400, 1800, MotionSheet),
    ];

    private static void Businesses(Pen p, int first)
    {
        p.Fill(Pen.Round(0, 0, 1560, 2240, 0), Light(Grass, 0.15f), Grass);
        for (int k = 0; k < 4; k++)
            for (int s = 0; s < Business.Stages; s++)
                p.At(220 + s * 480, 400 + k * 550, 1.1f, () => Business.All[first + k].Draw(p, s));
        // The emblem stands to the right of its row. Stages are 480 apart from 220, so three of
        // them end at 1180 and leave 1500 free.
        for (int k = 0; k < 4; k++) p.At(1500, 90 + k * 550, 1.2f, () => p.Outlined(3, () => Business.All[first + k].Emblem(p)));
    }

    private static void GroundSheet(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1680, 1700, 0), Paper);
        int n = 0;
        // At most two variants of a ground are shown. n moves on with v, so they stand side by
        // side and a ground without variants leaves no gap.
        foreach (var (name, _, variants) in Ground.All)
            for (int v = 0; v < Math.Min(2, variants); v++, n++)
                p.At(210 + n % 4 * 415, 280 + n / 4 * 275, 1, () => Ground.Draw(p, name, v));
    }

    private static void TownSheet(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1500, 1500, 0), Light(Grass, 0.15f), Light(Paving, 0.2f));
        int n = 0;
        // Sorting keeps pieces of one size together. Those of size 3 take two places and stand 40
        // lower.
        foreach (var s in Scenery.All.OrderBy(s => s.Size))
        {
            p.At(70 + n % 11 * 135, 120 + n / 11 * 150 + (s.Size == 3 ? 40 : 0), 1, () => Scenery.Draw(p, s));
            n += s.Size == 3 ? 2 : 1;
        }
        // Painted after the scenery, so it covers whatever reaches below 730; the fifth row of
        // pieces already stands at 720.
        p.Fill(Pen.Round(0, 730, 1500, 200, 0), Sea);
        for (int k = 0; k < Harbour.Afloat.Length; k++) p.At(100 + k * 170, 840, 1, () => Harbour.DrawAfloat(p, Harbour.Afloat[k]));
        for (int k = 0; k < Harbour.Collectors.Length; k++)
            foreach (bool ready in new[] { true, false })
                p.At(200 + k * 350, ready ? 1130 : 1400, 1.2f, () => Harbour.Collectors[k].Draw(new Iso(p), ready));
    }

    /// <summary>The whole town, and what is left of it in chapters with eight, six and three businesses.</summary>
    private static void MapSheet(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1800, 1500, 0), Sea);
        var town = TownMap.Load("town");
        int[] sizes = [10, 8, 6, 3];
        for (int k = 0; k < 4; k++)
        {
            int n = sizes[k];
            var map = n == 10 ? town : town.Cut(n);
            // The strip of the sheet that belongs to this map. The clip below is 4 narrower on
            // either side, which leaves a gap of 8 in the colour of the sea between two maps.
            var window = new SkiaSharp.SKRect(k * 450, 0, k * 450 + 450, 1500);
            p.Clip(Pen.Round(k * 450 + 4, 0, 442, 1500, 0), () => p.At(k * 450 + 225, 1400, 0.228f, () =>
                new TownView(p, map, false, window).Draw(0, [.. Enumerable.Range(0, n).Select(b => new Tenant(Business.All[b].Word, b % 3))],
                    TownMap.Load("harbour"), false)));
        }
    }

    /// <summary>A landscape window, which shows what lies beside the streets.</summary>
    private static void WideSheet(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1900, 1200, 0), Sea);
        // Eight tenants on the uncut map. Their second value runs 2, 1, 0, 2, 1, 0, 2, 1, where
        // MapSheet counts upwards.
        p.At(950, 760, 0.48f, () =>
            new TownView(p, TownMap.Load("town"), false, new(0, 0, 1900, 1200)).Draw(0,
            [.. Business.All.Take(8).Select((b, k) => new Tenant(b.Word, 2 - k % 3))], TownMap.Load("harbour")));
    }

    private static void EmblemSheet(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1180, 420, 0), Paper);
        for (int k = 0; k < Business.All.Length; k++)
        {
            // The lambdas of a for loop share its one k; the copy ties each of them to its own
            // business.
            int n = k;
            p.At(100 + k % 6 * 196, 90 + k / 6 * 160, 2, () => p.Outlined(2.4f, () => Business.All[n].Emblem(p)));
            p.At(60 + k * 96, 370, 0.56f, () => p.Outlined(4, () => Business.All[n].Emblem(p)));
        }
    }

    /// <summary>A quarter through the motion of producing, and half through that of collecting.</summary>
    private static void MotionSheet(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 2400, 1800, 0), Light(Grass, 0.15f), Grass);
        for (int k = 0; k < Business.All.Length; k++)
            for (int m = 0; m < 2; m++)
            {
                bool collecting = m == 1;
                // Each business has two cells of 300 by 600, and the clip keeps a drawing out of
                // the next one. For k = 5 and m = 1 the cell starts at (900, 600) and the anchor
                // lies at (1050, 1060).
                using var cell = Pen.Round(k % 4 * 600 + m * 300, k / 4 * 600, 300, 600, 0);
                p.Clip(cell, () =>
                    p.At(k % 4 * 600 + m * 300 + 150, k / 4 * 600 + 460, 0.75f,
                    () => Business.All[k].Draw(p, 1 + k % 2, collecting ? 0.5f : 0.25f, collecting)));
            }
    }
}
