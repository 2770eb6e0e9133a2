/*
 * Lays out contact sheets for looking over animals, clouds, marks and effects. OfCast lists each
 * sheet's name, its size and the method that paints it. Those methods first cover the sheet with
 * Backdrop, then walk through the lists of the cast and turn a running index into a grid place,
 * with the remainder as column and the quotient as row. Animals and clips added to those lists
 * appear without a change here, but the sheet sizes are fixed.
 */
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The cast side by side, and each clip as a strip of film.</summary>
internal static partial class Sheets
{
    /// <summary>
    /// Each size is repeated in the Backdrop call of its method, so the two must change together.
    /// The array is built anew on each access.
    /// </summary>
    private static (string, int, int, Action<Pen>)[] OfCast =>
    [
        ("cast", 2000, 1500, Neighbours), ("close", 2000, 2100, Close), ("faces", 2000, 3000, Expressions), ("pictures", 2000, 1900, Portraits),
        ("clips", 2400, 3620, Film),
        ("clouds", 2500, 2520, Clouds), ("marks", 1600, 1500, Small),
    ];

    private static void Backdrop(Pen p, int w, int h) => p.Fill(Pen.Round(0, 0, w, h, 0), Light(Sky, 0.75f), Light(Sky, 0.4f));

    private static void Neighbours(Pen p)
    {
        Backdrop(p, 2000, 1500);
        var all = Animal.All;
        // Six to a row: animal 7 lands at x = 502, y = 720. Every third one waves, the others
        // stand.
        for (int n = 0; n < all.Length; n++)
            p.At(170 + n % 6 * 332, 330 + n / 6 * 390, 1.35f, () => all[n].Draw(p, n % 3 == 2 ? Pose.Wave : Pose.Stand));
        int k = 0;
        // Animals with more than one costume appear again in costume 1; k counts just these, so
        // the row has no gaps.
        foreach (var a in all.Where(a => a.Costumes.Length > 1)) p.At(150 + k++ * 200, 1060, 1.1f, () => a.Draw(p, Pose.Stand, 1));
        for (int n = 0; n < all.Length; n++) p.At(90 + n * 165, 1280, 0.8f, () => all[n].Draw(p, new("walk", 0.08f)));
        for (int n = 0; n < all.Length; n++) p.At(90 + n * 165, 1440, 0.44f, () => all[n].Draw(p, Pose.Cheer));
    }

    /// <summary>As large as in a story, where every flaw shows.</summary>
    private static void Close(Pen p)
    {
        Backdrop(p, 2000, 2100);
        int k = 0;
        foreach (var a in Animal.All)
            for (int c = 0; c < a.Costumes.Length; c++, k++)
                p.At(170 + k % 6 * 332, 620 + k / 6 * 690, 2.1f, () => a.Draw(p, Pose.Stand, c));
    }

    private static void Expressions(Pen p)
    {
        Backdrop(p, 2000, 3000);
        int row = 0;
        foreach (var a in Animal.All)
        {
            int column = 0;
            foreach (var face in Clips.Cast.Faces)
                p.At(150 + column++ * 282, 230 + row * 246, 0.86f / a.Build.Size, () => a.Draw(p, Pose.Of(face), 0, false));
            row++;
        }
    }

    private static void Portraits(Pen p)
    {
        Backdrop(p, 2000, 1900);
        int k = 0;
        foreach (var a in Animal.All)
            for (int c = 0; c < a.Costumes.Length; c++, k++)
            {
                // Nine to a row, and the same column serves all four bands: portrait, card, figure
                // and silhouette. The portraits have room for two rows; a third would start at
                // 650, inside the band of cards at 620.
                int x = 150 + k % 9 * 212, y = k / 9;
                p.At(x, 170 + y * 240, 0.85f, () => a.Portrait(p, c));
                p.At(x, 620 + y * 260, 0.78f, () => a.Card(p, c));
                p.At(x, 1200 + y * 200, 0.7f, () => a.Draw(p, Pose.Stand, c));
                p.At(x, 1620 + y * 200, 0.7f, () => a.Silhouette(p, c));
            }
        p.At(1960, 1200, 0.4f, () => Animal.Somebody(p));
        p.At(1960, 1400, 0.4f, () => Animal.Something(p, false));
        p.At(1950, 1620, 0.4f, () => Animal.Something(p, true));
    }

    private static void Film(Pen p)
    {
        Backdrop(p, 2400, 3620);
        int row = 0;
        foreach (var clip in Clips.Cast.Names)
        {
            const int frames = 12;
            for (int f = 0; f < frames; f++)
            {
                // Each clip gets the next animal, starting over when there are more clips than
                // animals.
                var a = Animal.All[row % Animal.All.Length];
                // Dividing by frames - 1 makes the strip run from 0 to the clip's full length,
                // both ends included.
                p.At(120 + f * 196, 280 + row * 300, 0.9f, () => a.Draw(p, new(clip, Clips.Cast.Length(clip) * f / (frames - 1))));
            }
            p.Text(clip, 20, 40 + row * 300, 34, White, 4, SkiaSharp.SKTextAlign.Left);
            row++;
        }
    }

    private static void Clouds(Pen p)
    {
        Backdrop(p, 2500, 2520);
        int row = 0;
        for (int chapter = 0; chapter < 6; chapter++, row++)
        {
            int column = 0;
            foreach (var mood in Clips.Clouds.Names)
            {
                p.Canvas.Save();
                // Keeps a cloud inside its cell of 500 x 420; six rows of these fill the height of
                // 2520. A clip can just shrink, so without the Restore below the next cell would
                // come out empty. The column is raised in the At call, after this line has used
                // it.
                p.Canvas.ClipRect(new(column * 500, row * 420, column * 500 + 500, row * 420 + 420));
                p.At(250 + column++ * 500, 256 + row * 420, 0.5f, () => Cloud.Draw(p, chapter, new(mood, 0.08f)));
                p.Canvas.Restore();
            }
        }
    }

    private static void Small(Pen p)
    {
        Backdrop(p, 1600, 1500);
        int k = 0;
        foreach (var draw in Marks.All.Values) p.At(80 + k++ * 110, 80, 1.3f, () => p.Outlined(3, () => draw(p)));
        // k carries on from the loop above, so the coin takes the place after the last mark.
        p.At(80 + k++ * 110, 80, 1.3f, () => p.Outlined(3, () => Marks.Items["coin"](p)));
        p.At(1140, 110, 1, () => Marks.Puddle(p));
        p.At(1380, 160, 1, () => Marks.Splash(p));
        k = 0;
        foreach (var draw in Effects.All.Values) p.At(70 + k++ * 132, 390, 1, () => draw(p));
        for (int w = 0; w < 3; w++) p.At(200 + w * 330, 760, 1.1f, () => Gull.Draw(p, w));
        p.At(1280, 560, 0.44f, () => Gull.Draw(p, 0));
        k = 0;
        foreach (var name in new[] { "speech", "speech_shout" })
        {
            p.At(50 + k % 2 * 560, 1000 + k / 2 * 250, 1, () =>
            {
                Sprites.Find("Sprites/UI/Kit/" + name).Fill(p, 0, 0, 480, 160);
                // The tails start at 159, one pixel inside the bubble's height of 160, so no seam
                // shows. The second is mirrored.
                p.At(160, 159, 1, () => Bubbles.Tail(p, White));
                p.At(360, 159, 1, () => Bubbles.Tail(p, White), flip: true);
                p.Text(name, 240, 78, 50, Ink);
            });
            k++;
        }
    }
}
