/*
 * Paints the gull in one of three wing positions, with its parcel below. Draw works from back to
 * front: parcel, far wing, legs and body, cap, eye, near wing. The wing number also sets the
 * height of the body and the swing of the parcel, so the three pictures played in turn look like
 * one movement. The switches here treat a number other than 0 or 1 as wings down.
 */
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The express service: a gull that carries a parcel under an umbrella. The umbrella keeps the parcel dry; nobody asked about the gull.</summary>
internal static class Gull
{
    private static readonly SkiaSharp.SKColor Wing = Mix(Stone, Sky, 0.22f);

    /// <summary>Flies to the right. Wings: 0 up, 1 level, 2 down.</summary>
    public static void Draw(Pen p, int wings)
    {
        // Y grows downwards, so the body sinks by 8 while the wings are up and rises by 10 when
        // they are down. That puts it at -88, -96 or -106.
        float lift = wings switch { 0 => 8, 1 => 0, _ => -10 };
        // The parcel keeps its place and just turns, by 3.2, 0 or -4 degrees, so it seems to lag
        // behind the bird.
        Parcel(p, lift * 0.4f);
        p.At(0, -96 + lift, 1, () =>
        {
            p.Outlined(3.5f, () => FarWing(p, wings));
            p.Outlined(3.5f, () =>
            {
                // The legs start inside the belly, which is drawn over them and hides their upper
                // ends.
                p.Stroke("M-4 26L0 48M14 26L8 48", Orange, 7);
                p.Form("M-62-4L-104-16Q-100-2-92 2Q-102 8-100 18Q-78 20-56 14z", White, 4);
                p.Form("M-74 6C-50-28 0-36 34-30C56-26 62-2 46 14C26 36-44 36-74 6z", White, 7);
                p.Form("M16-20C10-62 36-82 60-78C88-74 94-44 78-28C66-14 38-6 16-20z", White, 6);
                p.Form("M82-58Q108-60 118-46Q120-36 112-34Q98-40 80-38z", Orange, 4);
                p.Stroke("M84-47q14-1 26 3", Shade(Orange, 0.7f), 3);
            });
            // The cap comes before the eye, so its peak cannot cover it.
            Cap(p);
            p.Fill(Pen.Oval(66, -52, 11.5f, 13), Ink);
            p.Fill(Pen.Oval(66, -52, 9, 10.6f), White);
            p.Dot(69, -51, 6.4f, Ink);
            p.Dot(66.5f, -54, 2.5f, White);
            p.Soft(62, -34, 8, 5, Fade(Coral, 0.5f), 2.5f);
            p.Outlined(3.5f, () => NearWing(p, wings));
        });
    }

    private static void Cap(Pen p) => p.At(50, -74, 1, () => p.Outlined(3.5f, () =>
    {
        // Crown, peak and band are fitted to each other in these coordinates; the tilt of 8
        // degrees is applied to the three together.
        p.Form("M-24 4C-28-20-10-28 6-26C24-24 30-8 26 8Q2-4-24 4z", Sky, 4);
        p.Form("M20 2Q38-2 46 10Q34 16 18 12z", Shade(Sky, 0.5f), 2.5f);
        p.Fill("M-24 4Q2-4 26 8L25 13Q2 2-25 9z", Sun);
    }), 8);

    private static void NearWing(Pen p, int wings)
    {
        // The three outlines begin and end at the same shoulder point, (28, -14), so the wing
        // stays fixed to the body from one picture to the next.
        string shape = wings switch
        {
            0 => "M28-14C22-70-16-118-86-132Q-74-112-82-106Q-62-94-66-84Q-48-74-50-62Q-34-28-30-6Q2 8 28-14z",
            1 => "M28-14C-2-44-66-54-124-30Q-108-20-110-10Q-88-10-86 0Q-64-2-58 8Q-34 12-18 12Q16 10 28-14z",
            _ => "M28-14C0-18-40-6-54 22C-68 50-66 78-52 96Q-42 84-34 84Q-30 68-20 68Q-12 50-2 46Q26 18 28-14z",
        };
        p.Form(shape, Wing, 7);
        p.Stroke(wings switch
        {
            0 => "M-62-102Q-24-72-8-24M-50-74Q-26-52-18-20",
            1 => "M-86-18Q-40-22-6-8M-60-2Q-36-8-14-2",
            _ => "M-46 70Q-38 28 0 4M-22 58Q-14 32 6 10"
        }, Fade(Shade(Wing, 0.8f), 0.45f), 4);
        // The dark tip follows the outline above point for point: with wings up, both pass through
        // (-86, -132) and (-82, -106). If a wing's shape changes, its tip has to change too.
        p.Fill(wings switch
        {
            0 => "M-86-132Q-74-112-82-106L-70-101Q-56-114-60-122z",
            1 => "M-124-30Q-108-20-110-10L-98-9Q-92-28-102-36z",
            _ => "M-52 96Q-42 84-34 84L-31 76Q-52 66-61 76z"
        }, Mix(Ink, Navy, 0.25f));
    }

    /// <summary>
    /// Darker than the near wing and with a thinner outline, which sets it behind the body.
    /// </summary>
    private static void FarWing(Pen p, int wings) => p.Form(wings switch
    {
        0 => "M0-22C4-74-6-116-36-150Q0-146 24-106Q38-66 30-20z",
        1 => "M0-20C10-52 34-72 70-84Q52-46 36-16z",
        _ => "M0-4C4 20 24 44 48 54Q50 20 36-8z",
    }, Shade(Wing, 0.22f), 5);

    private static void Parcel(Pen p, float swing) => p.At(4, -52, 1, () =>
    {
        p.Outlined(3.5f, () =>
        {
            // The pole starts at y 30, under the canopy that is drawn later, and its hook ends
            // just above the parcel at 122.
            p.Stroke("M0 30V96Q0 112-13 112T-26 100", DarkWood, 7);
            p.Form("M-58 122h64v52h-64z", Mix(Wood, Sand, 0.35f), 5);
            p.Fill("M-34 122h15v52h-15z", Coral);
            p.Fill("M-58 141h64v12h-64z", Coral);
            p.Form("M-26 122C-50 104-52 126-26 122C-2 104 0 126-26 122z", Coral, 3);
        });
        p.Outlined(3.5f, () =>
        {
            p.Stroke("M0-6V8", DarkWood, 7);
            using var canopy =
                Pen.Svg("M-92 62C-88 22-44 2 0 2S88 22 92 62Q74 50 58 62Q42 48 29 62Q14 48 0 62Q-14 48-29 62Q-42 48-58 62Q-74 50-92 62z");
            p.Form(canopy, Sun, 7);
            // The panels reach down to y 66, past the scalloped hem, and the clip trims them to
            // it.
            p.Clip(canopy, () => { p.Fill("M0 2Q-46 22-58 66L-29 62Q-20 22 0 2zM0 2Q46 22 58 66L29 62Q20 22 0 2z", Berry); });
            p.Stroke("M-72 40Q-54 18-24 11", Fade(White, 0.7f), 5);
        });
    }, swing);
}
