/*
 * Paints controls and page backgrounds onto the Pen it is given and keeps no state between calls.
 * Paint order carries the look: a shadow, then a dark shape, then a smaller coloured one whose
 * inset leaves the dark showing as an outline, then the highlights. Bars, fields and pages start
 * at their top left corner, while the knob, tick box, rays, stopwatch, pointer and seal are built
 * round the origin, so a caller places them with At, as Toggle does with Knob. Raised surfaces
 * such as the scroll thumb go through Face, which lights them evenly from left to right.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Switches, sliders and fields.</summary>
internal static partial class Interface
{
    /// <summary>A switch with its knob, 150 x 76.</summary>
    public static void Toggle(Pen p, bool on)
    {
        var c = on ? Green : Muted;
        p.Fill(Pen.Round(0, 0, 150, 76, 38), Ink);
        p.Fill(Pen.Round(5, 5, 140, 66, 33), Shade(c, 0.45f), Light(c, 0.1f));
        // The two places mirror each other in the width of 150: 38 from the left, or 150 - 38 =
        // 112. The mark below goes on the half that the knob leaves free, the tick on the left and
        // the cross on the right.
        p.At(on ? 112 : 38, 37, 1, () => Knob(p));
        if (on) p.Stroke("M28 38l10 11l20-21", White, 9);
        else p.Stroke("M96 27l20 20M116 27l-20 20", Fade(White, 0.85f), 8);
    }

    /// <summary>
    /// Its middle is the origin and its outline has a radius of 35, so at x = 38 in a switch it
    /// spans 3 to 73.
    /// </summary>
    public static void Knob(Pen p)
    {
        p.Soft(1, 5, 33, 33, Fade(Ink, 0.4f), 4);
        p.Dot(0, 0, 35, Ink);
        p.Form(Pen.Oval(0, 0, 30, 30), White, 5);
    }

    public static void ScrollBar(Pen p, float w, float h, bool thumb)
    {
        // The thumb is inset by 3 and its radius shrinks by 3 as well, which keeps the outline
        // even round the ends: a width of 24 gives radii of 12 and 9. The width has to be more
        // than 6, or nothing is left of the inner shape.
        if (thumb) { p.Fill(Pen.Round(0, 0, w, h, w / 2), Ink); Face(p, Pen.Round(3, 3, w - 6, h - 6, w / 2 - 3), Sun, 3); }
        else p.Fill(Pen.Round(0, 0, w, h, w / 2), Shade(PaperDark, 0.5f));
    }

    /// <summary>A drop-down or a text field: bright while it is chosen or has the focus.</summary>
    public static void Field(Pen p, float w, float h, bool active)
    {
        p.Fill(Pen.Round(0, 0, w, h, 22), active ? Ink : Shade(Wood, 0.75f));
        p.Fill(Pen.Round(4, 4, w - 8, h - 8, 18), active ? Mix(White, Sky, 0.12f) : White, active ? Mix(White, Sky, 0.32f) : Paper);
        // A thin dark strip under the top edge makes the field look sunk into the page.
        p.Fill(Pen.Round(8, 5, w - 16, 5, 2), Fade(Shade(Wood, 0.8f), 0.25f));
    }

    /// <summary>A box that goals are ticked in.</summary>
    public static void Check(Pen p, bool done)
    {
        p.Dot(0, 0, 30, Ink);
        // The radius of 25 on a dot of 30 leaves an outline of 5. An open box is filled with dark
        // tones, so it stays readable without a mark.
        p.Fill(Pen.Oval(0, 0, 25, 25), done ? Light(Green, 0.3f) : Mix(Ink, Navy, 0.35f), done ? Green : Mix(Ink, Navy, 0.6f));
        if (done) p.Stroke("M-11 1l8 8l15-16", White, 8);
    }

    /// <summary>Light behind a prize; the game turns it.</summary>
    public static void Rays(Pen p)
    {
        p.Soft(0, 0, 150, 150, Fade(Glow, 0.85f), 50);
        p.Rays(0, 0, 318, 14, Fade(Glow, 0.75f));
    }

    /// <summary>How long the cloud may be tickled; radius 104. The game fills the dial.</summary>
    public static void Stopwatch(Pen p)
    {
        p.Soft(4, 12, 104, 104, Fade(Ink, 0.45f), 10);
        p.Outlined(6, () =>
        {
            p.Form(Pen.Round(-20, -128, 40, 34, 9), Sun, 4);
            p.Form("M66-92l18-16l18 19l-17 17z", Sun, 3);
            p.Ball(0, 0, 104, 104, Sun);
        });
        // The dark dot is 5 wider than the dial on it, which draws the dial's rim.
        p.Dot(0, 0, 84, Ink);
        p.Fill(Pen.Oval(0, 0, 79, 79), White, Paper);
    }

    /// <summary>Tilly shows where to tap; the tip of her finger is the origin.</summary>
    public static void Pointer(Pen p) => p.At(0, 0, 1, () => p.Outlined(4.5f, () =>
    {
        // Painted from back to front: each shape covers part of those before it, so the order
        // matters. The turn by -24 degrees is about the origin and leaves the fingertip where it
        // points.
        p.Form(Pen.Round(-30, 122, 78, 62, 16), Sun, 7);
        p.At(-20, 92, 1, () => p.Form(Pen.Round(-12, -40, 24, 52, 12), White, 4), -38);
        p.Form(Pen.Round(-26, 62, 70, 72, 26), White, 6);
        p.Form(Pen.Round(-13, 1, 27, 92, 13.5f), White, 5);
        // Counts down so that the folded finger farthest right comes first and its neighbour
        // overlaps it. They lie at x = 33, 21 and 9 and are 19 wide, so each pair shares 7.
        for (int k = 2; k >= 0; k--) p.Form(Pen.Round(9 + k * 12, 58 + k * 4, 19, 38 - k * 3, 9.5f), White, 3.5f);
        p.Form(Pen.Round(-35, 118, 88, 24, 11), Light(Sun, 0.35f), 4);
        p.Ball(9, 162, 7, 7, Coral);
    }), -24);

    /// <summary>A white frame with a soft round hole: a lesson's shade around its target.</summary>
    public static void Spotlight(Pen p, float w, float h) =>
        p.Within(0, 0, w, h, () => p.Soft(Pen.Join(Pen.Round(-60, -60, w + 120, h + 120, 0), Pen.Round(16, 16, w - 32, h - 32, 44), SKPathOp.Difference), SKColors.White, 5));

    // ---- the Almanac ---------------------------------------------------------------------------------------------

    public static readonly (string Name, SKColor Colour)[] Pages = [("locked", Muted), ("unlocked", Sky), ("in_progress", Sun), ("complete", Green)];

    /// <summary>A page's round seal, 150 across.</summary>
    public static void Node(Pen p, SKColor c)
    {
        p.Soft(2, 9, 70, 68, Fade(Ink, 0.35f), 6);
        p.Outlined(4.5f, () => p.Form(Pen.Star(0, 0, 74, 66, 16), Shade(c, 0.16f), 5));
        p.Fill(Pen.Oval(0, 0, 56, 56), Shade(c, 0.7f));
        // Moved down by 2 inside the dark oval, the white face leaves a gap of 5 at the top and 1
        // at the bottom, so it looks recessed.
        p.Fill(Pen.Oval(0, 2, 54, 53), White, Light(c, 0.55f));
    }

    /// <summary>The strip over the text of the chosen page.</summary>
    public static void NodeHeader(Pen p, float w, float h, SKColor c)
    {
        p.Fill(Pen.Round(0, 0, w, h, 26), Ink);
        Face(p, Pen.Round(4, 4, w - 8, h - 8, 22), c, 4);
        // The gloss grows with the height, while its side margins stay at 10.
        p.Fill(Pen.Round(10, 9, w - 20, h * 0.34f, 14), Fade(White, 0.32f), Fade(White, 0.06f));
    }

    // ---- the edges of the screen ---------------------------------------------------------------------------------

    /// <summary>The awning over the town, 1080 x 130: the counters hang in its shade.</summary>
    public static void Awning(Pen p)
    {
        const float Step = 1080 / 12f;
        // The shadows get a pass of their own. In a single loop the shadow of each flap would fall
        // on the finished flap to its left.
        for (int k = 0; k < 12; k++)
        {
            // Each flap is 90 wide and starts 20 above the picture, which hides its top outline;
            // the arc closes it with a round lower end.
            using var flap = Pen.Svg(FormattableString.Invariant($"M{k * Step} -20h{Step}V118a{Step / 2} 26 0 0 1-{Step} 0z"));
            using (var low = Pen.Moved(flap, 0, 8)) p.Soft(low, Fade(Ink, 0.4f), 6);
        }
        for (int k = 0; k < 12; k++)
        {
            using var flap = Pen.Svg(FormattableString.Invariant($"M{k * Step} -20h{Step}V118a{Step / 2} 26 0 0 1-{Step} 0z"));
            // An even number of flaps begins dark and ends light, so the stripes carry on if two
            // awnings meet.
            var c = k % 2 == 0 ? Mix(Navy, Ink, 0.12f) : Light(Navy, 0.14f);
            p.Fill(flap, Shade(c, 0.3f), c);
            p.Stroke(flap, Ink, 4);
        }
        p.Fill(Pen.Round(0, 0, 1080, 16, 0), Fade(Ink, 0.4f), Fade(Ink, 0));
    }

    /// <summary>The shelf that the tabs stand on, 1080 x 150. A wide window joins several, so its wood laps over.</summary>
    public static void Shelf(Pen p)
    {
        const float Lap = 2, Length = 1080 + 2 * Lap;
        // The shadow's shape runs 40 past both ends, so its blur does not fade out at 0 and 1080,
        // where the next shelf joins.
        p.Within(0, -40, 1080, 80, () => p.Soft(Pen.Round(-40, 4, 1160, 60, 0), Fade(Ink, 0.5f), 9));
        p.Fill(Pen.Round(-Lap, 0, Length, 152, 0), Ink);
        p.Fill(Pen.Round(-Lap, 5, Length, 147, 0), Light(Navy, 0.06f), Mix(Navy, Ink, 0.4f));
        p.Fill(Pen.Round(-Lap, 6, Length, 4, 0), Fade(White, 0.3f));
    }

    /// <summary>An open page of the Almanac, 1080 x 1640, with old notes about the weather.</summary>
    public static void AlmanacPage(Pen p)
    {
        p.Fill(Pen.Round(0, 0, 1080, 1640, 0), Light(Paper, 0.3f), PaperDark);
        for (int y = 70; y < 1640; y += 70) p.Line(0, y, 1080, y, Fade(Sky, 0.22f), 3);
        p.Line(70, 0, 70, 1640, Fade(Coral, 0.3f), 4);
        var note = Fade(Shade(Wood, 0.5f), 0.3f);
        p.At(900, 250, 2.4f, () =>
            p.Stroke("M-24 28C-42 28-42 6-27 4C-29-15-6-22 3-8C12-17 28-8 25 6C41 6 40 28 24 28zM-14 38l-4 10M2 38l-4 10M18 38l-4 10", note, 3));
        p.At(180, 880, 2.2f, () => p.Stroke("M-38 7C-37-18-22-33 0-33S37-18 38 7Q26-3 14 7Q0-4-14 7Q-26-3-38 7zM0 2V27q0 8 8 8t8-7", note, 3));
        p.At(550, 620, 1.9f, () =>
        {
            p.Stroke(Pen.Oval(0, 0, 18, 18), note, 3);
            // Eight short rays, 0.785 radians or about 45 degrees apart, run from radius 26 to 36
            // round the circle of 18.
            for (int k = 0; k < 8; k++)
                p.Stroke(FormattableString.Invariant($"M{MathF.Cos(k * 0.785f) * 26} {MathF.Sin(k * 0.785f) * 26}L{MathF.Cos(k * 0.785f) * 36} {MathF.Sin(k * 0.785f) * 36}"), note, 3);
        });
    }

    /// <summary>Where a business is shown by itself, 900 x 484.</summary>
    public static void Meadow(Pen p)
    {
        // One path is both the background and the clip. The hills reach 460 to either side of the
        // middle, 10 more than the window, so their ends are cut off.
        using var window = Pen.Round(0, 0, 900, 484, 18);
        p.Fill(window, Light(Sky, 0.45f), Light(Glass, 0.75f));
        p.Clip(window, () => p.At(450, 484, 1, () =>
        {
            p.Fill("M-460-150Q-200-240 60-170T460-180V10H-460z", Light(Pine, 0.4f));
            p.Fill("M-460-70Q-160-190 120-110T460-120V10H-460z", Light(Grass, 0.25f), Grass);
        }));
    }

    /// <summary>The boards behind a tab's page, 1080 x 1640.</summary>
    public static void BoardPage(Pen p)
    {
        var wood = Mix(Wood, PaperDark, 0.34f);
        p.Fill(Pen.Round(0, 0, 1080, 1640, 0), wood);
        // The fixed seed gives the same grain on each run. One more call to Next, or another order
        // of calls, changes the grain after it.
        var r = new Random(21);
        // Thirteen boards of 128 make 1664, so the last one runs past the bottom edge and leaves
        // no gap.
        for (int k = 0; k < 13; k++)
        {
            float y = k * 128;
            p.Fill(Pen.Round(0, y, 1080, 128, 0), k % 2 == 0 ? Light(wood, 0.14f) : wood, Shade(wood, 0.07f));
            for (int g = 0; g < 5; g++)
            {
                float x = r.Next(1000), w = 80 + r.Next(220), dy = 20 + r.Next(90);
                // Half the width can end in .5, and path text reads a comma as a separator, so the
                // numbers are written with a point whatever the culture.
                p.Stroke(FormattableString.Invariant($"M{x} {y + dy}q{w / 2} {r.Next(-9, 10)} {w} 0"), Fade(Shade(wood, 0.5f), 0.3f), 4);
            }
            p.Line(0, y, 1080, y, Fade(Shade(wood, 0.9f), 0.75f), 5);
            p.Line(0, y + 4, 1080, y + 4, Fade(White, 0.3f), 3);
            foreach (float x in new[] { 16f, 1064 })
            {
                p.Dot(x, y + 66, 6, Fade(Shade(wood, 1), 0.7f));
                p.Dot(x - 1, y + 64, 2.5f, Fade(White, 0.6f));
            }
        }
        p.Fill(Pen.Round(0, 0, 1080, 70, 0), Fade(Ink, 0.45f), Fade(Ink, 0));
    }

    /// <summary>Where the jars of weather are kept, 1080 x 1640: three shelves whose boards lie at 560, 1010 and 1460.</summary>
    public static void PantryPage(Pen p)
    {
        var wall = Mix(Teal, PaperDark, 0.55f);
        p.Fill(Pen.Round(0, 0, 1080, 1640, 0), Light(wall, 0.2f), Shade(wall, 0.18f));
        for (int x = 0; x < 1080; x += 90)
        {
            p.Line(x, 0, x, 1640, Fade(Shade(wall, 0.8f), 0.5f), 4);
            p.Line(x + 4, 0, x + 4, 1640, Fade(White, 0.25f), 3);
        }
        foreach (int y in new[] { 560, 1010, 1460 })
        {
            p.Soft(540, y + 66, 520, 40, Fade(Ink, 0.4f), 20);
            // The brackets come before the board, which reaches down to y + 40 and hides their
            // tops at y + 30. Both stand 130 from their side of the wall.
            foreach (int x in new[] { 130, 920 })
                p.Outlined(4, () => p.Form(FormattableString.Invariant($"M{x} {y + 30}h30v86q0 12-12 12h-6q-12 0-12-12z"), DarkWood, 5));
            p.Outlined(5, () => Face(p, Pen.Round(34, y, 1012, 40, 10), Mix(Wood, Orange, 0.2f), 6));
            // a paper edge, cut by somebody with patience
            using var lace = new SKPathBuilder();
            lace.AddRect(new SKRect(44, y + 14, 1036, y + 44));
            // Circles of radius 29 at steps of 62 leave gaps of 4 between the scallops. The dots
            // below use the same start, step and end and must change with them.
            for (int x = 75; x < 1036; x += 62) lace.AddCircle(x, y + 44, 29);
            using var edge = lace.Detach();
            // Merges the strip and the circles into one outline; if that yields null, the unmerged
            // path is used.
            using var paper = edge.Simplify() ?? edge;
            p.Fill(paper, White, Light(Pink, 0.5f));
            for (int x = 75; x < 1036; x += 62) p.Dot(x, y + 52, 7, Fade(Coral, 0.75f));
        }
        p.Fill(Pen.Round(0, 0, 1080, 70, 0), Fade(Ink, 0.45f), Fade(Ink, 0));
    }
}
