using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Still pictures of the neighbours: for lists, cards and the map.</summary>
internal sealed partial record Animal
{
    /// <summary>A round portrait of radius 100; ears and hat may rise above the frame.</summary>
    public void Portrait(Pen p, int costume = 0, string face = "neutral")
    {
        p.Soft(4, 8, 98, 98, Fade(Ink, 0.3f), 6);
        p.Outlined(3.5f, () => p.Ball(0, 0, 98, 98, Sun));
        using var disc = Pen.Oval(0, 0, 86, 86);
        p.Fill(disc, Light(Backdrop, 0.55f), Backdrop);
        p.Clip(disc, () => p.Rays(0, 10, 150, 12, Fade(White, 0.28f)));
        using var window = Pen.Join(disc, Pen.Round(-120, -170, 240, 172, 0));
        p.Clip(window, () => Bust(p, 124, 1.16f, costume, face));
    }

    /// <summary>The picture on a card, 252 x 274 around the origin: head and shoulders before their own weather.</summary>
    public void Card(Pen p, int costume = 0)
    {
        using var window = Pen.Round(-126, -137, 252, 274, 15);
        p.Fill(window, Light(Backdrop, 0.7f), Backdrop);
        p.Clip(window, () =>
        {
            p.Rays(0, 10, 230, 14, Fade(White, 0.34f));
            var r = new Random(Id.Length * 7 + costume);
            for (int k = 0; k < 13; k++) // it drizzles a bit
            {
                float x = r.Next(-120, 125), y = k * 21 - 134, s = 0.16f + r.NextSingle() * 0.14f;
                p.At(x, y, s, () => p.Fill("M0-32Q24-2 22 12A22 20 0 0 1-22 12Q-24-2 0-32z", Fade(White, 0.6f)), 14);
            }
            p.Soft(0, 140, 120, 34, Fade(Shade(Backdrop, 0.9f), 0.5f), 12);
            Bust(p, 172, 1.32f, costume, costume == 0 ? "neutral" : "happy");
        });
    }

    /// <summary>Everybody at the same height, small or large, with the feet at y.</summary>
    private void Bust(Pen p, float y, float scale, int costume, string face)
    {
        float fit = 1 / (Build.Size * Build.Head);
        p.At(0, y - 30 * scale * (1 - fit), scale * fit,
            () => Draw(p, Pose.Stand with { Face = face }, costume, false, Id is "henrietta" or "prisma"));
    }

    /// <summary>Who that is, is not yet known in town.</summary>
    public void Silhouette(Pen p, int costume = 0) => Unknown(p, () => Draw(p, Pose.Stand, costume, false), -108 * Build.Size);

    /// <summary>Anybody: a head and a coat.</summary>
    public static void Somebody(Pen p)
    {
        var mole = Find("lunetta");
        (mole with { Costumes = [mole.Costumes[0] with { Hat = null }] }).Silhouette(p);
    }

    /// <summary>Something under a dust sheet, on wheels if it will drive off one day.</summary>
    public static void Something(Pen p, bool wheels) => Unknown(p, () => p.Outlined(3, () =>
    {
        float up = wheels ? -16 : 0;
        if (wheels) foreach (int x in new[] { -58, 58 }) p.Ball(x, -18, 19, 19, Ink);
        p.Form(FormattableString.Invariant($"M{(wheels ? -104 : -62)} {up}C{(wheels ? -104 : -62)} -70 -46 -74 -38 -126Q-20 -152 6 -140Q44 -146 46 -104Q{(wheels ? 104 : 62)} -84 {(wheels ? 108 : 66)} {up}q-14 8-26 0t-26 0t-26 0t-26 0z"), Ink, 3);
    }), wheels ? -72 : -70);

    private static void Unknown(Pen p, Action draw, float y)
    {
        var c = Mix(Stone, Berry, 0.3f);
        float[] m = [0, 0, 0, 0, c.Red / 255f, 0, 0, 0, 0, c.Green / 255f, 0, 0, 0, 0, c.Blue / 255f, 0, 0, 0, 1, 0];
        using var dark = SKColorFilter.CreateColorMatrix(m);
        p.Seen(dark, draw);
        p.Text("?", 0, y, 84, White, weight: "700Bold");
    }
}
