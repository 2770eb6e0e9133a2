/*
 * Draws the animals' heads and tails as vector shapes around a shared origin at the neck, in
 * colours that Fur mixes from the palette. Each head paints from back to front and suggests depth
 * by sliding its layers sideways by different multiples of t: the skull rests, ears set behind it
 * move against the turn, muzzle and nose move with it. Both, Nose, Blush, Whiskers and Spectacles
 * are shared pieces, and Uncle, Grandmother and Child build on Badger. All refers to these methods
 * and holds the numbers for eyes and mouth, so a head and its entry there have to change together.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>Furs and feathers: a class of their own, so that they are set before any neighbour asks for them.</summary>
internal static class Fur
{
    /// <summary>
    /// C# gives static fields no order between the files of a partial type, so as members of Animal
    /// these could still be unset while All is being built. A type of its own is initialised before
    /// its fields are first read.
    /// </summary>
    public static readonly SKColor Otter = Mix(Wood, DarkWood, 0.45f), Hedgehog = Mix(DarkWood, Ink, 0.18f), HedgehogSkin = Mix(Plaster, Wood, 0.12f),
        Frog = Mix(Green, Leaf, 0.25f),
        Cat = Mix(Stone, Sky, 0.28f), Owl = Mix(DarkWood, Berry, 0.32f), Tortoise = Mix(Mint, Sand, 0.5f), Fox = Mix(Orange, Coral, 0.35f),
        Mole = Mix(Ink, Navy, 0.4f),
        Uncle = Mix(Stone, Ink, 0.42f), Grandmother = Mix(Stone, White, 0.5f), Child = Mix(Stone, Ink, 0.26f);
}

/// <summary>
/// Heads, drawn up from the neck: crown at about -92, cheeks at ±54. The second argument is how far the face has slid over
/// the skull: 0 from the front, positive when the head turns to the right.
/// </summary>
internal sealed partial record Animal
{
    /// <summary>
    /// Skull of Otter, Owl, Mole and Badger: from the left cheek over the crown and back through 0,
    /// 0, where the chin meets the neck.
    /// </summary>
    private const string Round = "M-55-42C-55-77-31-93 0-93S55-77 55-42C55-12 31 0 0 0S-55-12-55-42z";

    private static void Both(Pen p, Action half)
    {
        // The half is drawn for positive x, then once more mirrored about x = 0. It runs twice, so
        // it should do nothing but draw. Slide a pair with At outside this call: a shift inside
        // the half would be mirrored too and push the sides apart.
        half();
        p.At(0, 0, 1, half, flip: true);
    }

    /// <summary>
    /// Scaling happens around y, so the tip lies 8 * s below it: for the otter -35 + 8.8 = -26.2.
    /// </summary>
    private static void Nose(Pen p, float y, SKColor c, float s = 1) => p.At(0, y, s, () =>
    {
        p.Form("M-11-5q11-7 22 0q1 9-11 13q-12-4-11-13z", c, 2.5f);
        p.Stroke("M-5-5q3-2 6-2", Fade(White, 0.9f), 3);
    });

    /// <summary>On a turned head the far cheek is out of sight.</summary>
    private static void Blush(Pen p, float x, float y, float t)
    {
        // Only the sign of t counts here; the slide itself comes from the caller's At. With x =
        // 41, t = 0 gives cheeks at -41 and 41, t = 10 only the one at -41. A negative t keeps
        // both.
        foreach (int s in t > 0 ? [-1] : new[] { -1, 1 }) p.Soft(x * s, y, 9, 6, Fade(Coral, 0.42f), 2.5f);
    }

    /// <summary>
    /// Path text needs a dot as decimal sign; under a culture that writes a comma, one number would
    /// be read as two.
    /// </summary>
    private static void Whiskers(Pen p, float y) =>
        Both(p, () => p.Stroke(FormattableString.Invariant($"M31 {y}q8-1 15-4M31 {y + 6}q7 1 13 0"), Fade(Ink, 0.6f), 2));

    private static void Otter(Pen p, float t)
    {
        // With t = 10 the ears go to -4 and the mask to 10 while the skull stays. Ears come first,
        // so that the skull covers their inner edge.
        p.At(-t * 0.4f, 0, 1, () => Both(p, () => { p.Ball(45, -77, 14, 13, Fur.Otter); p.Ball(45, -76, 7.5f, 7, Pink); }));
        p.Form(Round, Fur.Otter, 6);
        p.At(t, 0, 1, () =>
        {
            p.Form("M-47-27C-44-44-18-43 0-36C18-43 44-44 47-27C47-8 26-3 0-3S-47-8-47-27z", Plaster, 4);
            Blush(p, 41, -30, t);
            Nose(p, -35, Ink, 1.1f);
            Whiskers(p, -24);
        });
    }

    private static void OtterTail(Pen p) => p.Form("M0 22C34 28 62 22 74-6Q80-18 70-20C54-20 46-4 20-8z", Shade(Fur.Otter, 0.12f), 5);

    private static void Hedgehog(Pen p, float t)
    {
        // The outer spines reach 84 around y = -58, that is down to 26. This rectangle ends at
        // -160 + 148 = -12 and cuts off what would hang over the body.
        using var above = Pen.Round(-120, -160, 240, 148, 0);
        p.Clip(above, () => p.At(-t * 0.7f, -58, 1, () =>
        {
            p.Form(Pen.Star(0, 0, 84, 62, 21), Fur.Hedgehog, 5);
            // The 21 points stand about 17.1 degrees apart, so a turn of 8.5 brings the lighter
            // spines up between the dark ones.
            p.At(0, 0, 1, () => p.Form(Pen.Star(0, 2, 70, 52, 21), Light(Fur.Hedgehog, 0.2f), 4), 8.5f);
        }));
        // These ears sit in front of the spines, so they are drawn after them and move with the
        // turn.
        p.At(t * 0.3f, 0, 1, () => Both(p, () => { p.Ball(42, -70, 12, 12, Mix(Plaster, Wood, 0.35f)); p.Ball(42, -69, 6.5f, 6.5f, Pink); }));
        p.At(t * 0.8f, 0, 1, () =>
        {
            p.Form("M0-72C12-88 48-84 49-46C50-14 28 0 0 0S-50-14-49-46C-48-84-12-88 0-72z", Fur.HedgehogSkin, 5);
            if (t > 0) p.Form("M-4-42Q20-46 30-30Q26-12 0-12Q-18-22-4-42z", Light(Fur.HedgehogSkin, 0.4f), 2);
            Blush(p, 36, -24, t);
        });
        // Kept outside the face's At, because nested shifts add up. With t = 10 the face moves 8
        // and the nose 12.5, so the nose seems to stand out.
        p.At(t * 1.25f, 0, 1, () => Nose(p, -28, Ink, 1.05f));
    }

    private static void Frog(Pen p, float t)
    {
        // All sets the eyes at 27, -82, on top of these bumps, so move both together.
        p.At(t * 0.5f, 0, 1, () => Both(p, () => p.Ball(27, -80, 22, 21, Fur.Frog)));
        p.Form("M-63-37C-63-66-36-79 0-79S63-66 63-37C63-10 34 0 0 0S-63-10-63-37z", Fur.Frog, 6);
        // The same outline again, now as a clip for the pale throat, which is drawn wider than the
        // head. Change both strings together, or the throat leaves the outline.
        using var skull = Pen.Svg("M-63-37C-63-66-36-79 0-79S63-66 63-37C63-10 34 0 0 0S-63-10-63-37z");
        p.Clip(skull, () => p.Fill("M-70-27Q-40-12 0-12T80-27V6H-70z", Mix(Fur.Frog, Sand, 0.62f)));
        p.At(t, 0, 1, () =>
        {
            p.Dot(-5, -47, 2.2f, Shade(Fur.Frog, 0.8f));
            p.Dot(5, -47, 2.2f, Shade(Fur.Frog, 0.8f));
            Blush(p, 45, -38, t);
        });
        // The spots belong to the skull, so they take no share of t.
        foreach (var (x, y, r) in new[] { (-48, -58, 4f), (-40, -66, 2.6f), (47, -60, 3.4f) }) p.Dot(x, y, r, Fade(Shade(Fur.Frog, 0.6f), 0.5f));
    }

    private static void Goose(Pen p, float t)
    {
        // The neck goes first: its top at -40 reaches 12 under the head's lower edge at -28, so no
        // gap shows.
        p.Form("M-18 12Q-20-20-18-40h36Q20-20 18 12Q0 20-18 12z", White, 4);
        p.Form("M-41-64C-41-92-24-108 0-108S41-92 41-64S24-28 0-28S-41-36-41-64z", White, 6);
        p.At(t, 0, 1, () => Blush(p, 33, -52, t));
        p.At(t * 1.3f, 0, 1, () =>
        {
            p.Form("M-21-52Q-16-63 0-64T21-52Q27-40 20-34Q0-24-20-34Q-27-40-21-52z", Orange, 4);
            p.Dot(-6, -56, 1.8f, Shade(Orange, 0.8f));
            p.Dot(6, -56, 1.8f, Shade(Orange, 0.8f));
        });
    }

    private static void GooseTail(Pen p) => p.Form("M20 6Q44 10 62-12Q56-18 46-18Q52-24 50-30Q36-30 24-18z", White, 4);

    private static void Cat(Pen p, float t)
    {
        p.At(-t * 0.3f, 0, 1, () => Both(p, () =>
        {
            p.Form("M10-84Q30-108 50-114Q58-88 52-60z", Fur.Cat, 4);
            p.Fill("M26-86Q36-98 46-102Q49-86 45-72z", Pink);
        }));
        using var skull = Pen.Svg("M-60-34C-56-78-31-92 0-92S56-78 60-34C50-8 28 0 0 0S-50-8-60-34z");
        p.Form(skull, Fur.Cat, 6);
        // The stripes start beyond the skull, at y = -94 and x = 62, and the clip trims them to
        // its edge. They slide less than the muzzle, being markings on the skull.
        p.Clip(skull, () => p.At(t * 0.7f, 0, 1, () =>
            p.Fill("M-7-94q7-2 14 0l-4 25q-3 4-6 0zM-26-90l8-3l3 18q-2 4-5 0zM26-90l-8-3l-3 18q2 4 5 0zM-62-46l21 4q3 3-1 5l-21-1zM62-46l-21 4q-3 3 1 5l21-1z", Shade(Fur.Cat, 0.5f))));
        p.At(t, 0, 1, () =>
        {
            p.Form("M0-32C8-40 34-36 34-18S14-2 0-2S-34-4-34-18S-8-40 0-32z", White, 3);
            Blush(p, 43, -26, t);
            Nose(p, -31, Coral, 0.85f);
            Whiskers(p, -20);
        });
    }

    private static void CatTail(Pen p)
    {
        p.Stroke("M10 10C60 22 76-10 62-40S64-78 78-72", Shade(Fur.Cat, 0.12f), 17);
        p.Stroke("M16 5C56 14 68-10 56-40S58-78 72-78", Light(Fur.Cat, 0.25f), 4);
        // The white tip ends where the tail does: 66 + 12 = 78 and -68 - 4 = -72. A new curve for
        // the tail needs a new tip.
        p.Stroke("M66-68q4-7 12-4", White, 16);
    }

    private static void Owl(Pen p, float t)
    {
        p.At(-t * 0.3f, 0, 1, () => Both(p, () => p.Form("M14-86Q34-96 58-108Q60-80 48-62z", Shade(Fur.Owl, 0.15f), 4)));
        using var skull = Pen.Svg(Round);
        p.Form(skull, Fur.Owl, 6);
        // The face is 50 wide to each side and the skull 55, so a slide of more than about 5 would
        // carry it over the edge without the clip. The beak stays outside the clip and is not cut.
        p.Clip(skull, () => p.At(t, 0, 1, () =>
        {
            p.Form("M0-78C16-86 50-80 50-48C50-22 20-14 0-24C-20-14-50-22-50-48C-50-80-16-86 0-78z", Plaster, 4);
            p.Stroke("M-38-30q6 7 14 8M38-30q-6 7-14 8", Fade(Wood, 0.5f), 3);
        }));
        p.At(t * 1.2f, 0, 1, () => p.Form("M-15-34Q0-46 15-34Q14-20 0-10Q-14-20-15-34z", Orange, 4));
    }

    private static void Tortoise(Pen p, float t)
    {
        // Neck before head, so that the head hides its upper end and the folds at 2 and 9 show
        // below the chin.
        p.Form("M-22 14Q-24-10-22-24h44Q24-10 22 14Q0 20-22 14z", Shade(Fur.Tortoise, 0.1f), 3);
        p.Stroke("M-17 2q17 7 34 0M-17 9q17 7 34 0", Fade(Shade(Fur.Tortoise, 0.8f), 0.5f), 2.4f);
        p.Form("M-56-38C-58-74-32-92 0-92S58-74 56-38C52-12 30-3 0-3S-52-12-56-38z", Fur.Tortoise, 6);
        p.At(t, 0, 1, () =>
        {
            p.Form("M-40-26C-36-44-16-42 0-42S36-44 40-26C38-10 22-6 0-6S-38-10-40-26z", Light(Fur.Tortoise, 0.55f), 3);
            p.Dot(-6, -33, 2.2f, Shade(Fur.Tortoise, 0.9f));
            p.Dot(6, -33, 2.2f, Shade(Fur.Tortoise, 0.9f));
            Blush(p, 43, -30, t);
        });
    }

    /// <summary>The shell, seen past the shoulders, with a racing stripe.</summary>
    private static void Shell(Pen p) => p.At(0, 2, 1.2f, () =>
    {
        // The scale of 1.2 carries the rim from 60 to 72, past the head's 56, so it shows on both
        // sides.
        var c = Mix(DarkWood, Orange, 0.3f);
        p.Form("M-60-18C-62-58-34-80 0-80S62-58 60-18C58 12 34 20 0 20S-58 12-60-18z", c, 7);
        p.Stroke("M-56-38l16 8v20l-18 8M56-38l-16 8v20l18 8M-36-68l8 16M36-68l-8 16", Fade(Shade(c, 0.8f), 0.7f), 4);
        p.Stroke("M-55-12C-57-50-32-73 0-73S57-50 55-12", Fade(Light(c, 0.6f), 0.5f), 3);
    });

    private static void Fox(Pen p, float t)
    {
        p.At(-t * 0.3f, 0, 1, () => Both(p, () =>
        {
            p.Form("M12-84Q26-114 49-122Q60-90 50-58z", Fur.Fox, 4);
            p.Fill("M26-86Q34-102 46-109Q51-88 45-70z", Mix(Ink, Fur.Fox, 0.15f));
        }));
        using var skull = Pen.Svg("M-66-30C-54-40-54-93 0-93S54-40 66-30C54-10 26 0 0 0S-54-10-66-30z");
        p.Form(skull, Fur.Fox, 6);
        // The white reaches 76 and the skull 66, so the cheeks still fill the outline after a
        // slide: with t = 10 the left end is at -76 + 8 = -68.
        p.Clip(skull, () =>
            p.At(t * 0.8f, 0, 1, () => p.Form("M-76-29C-40-38-20-38-10-32Q0-36 10-32C20-38 40-38 76-29C50-8 26 4 0 4S-50-8-76-29z", White, 4)));
        p.At(t * 1.2f, 0, 1, () =>
        {
            if (t > 0) p.Form("M-20-28Q0-40 20-28Q24-6 2-3Q-20-6-20-28z", White, 2);
            Blush(p, 36, -24, t);
            Nose(p, -30, Ink);
        });
    }

    private static void FoxTail(Pen p)
    {
        p.Form("M6 14C44 34 82 8 84-38Q84-66 68-76Q62-44 44-38C28-30 16-22 6 14z", Fur.Fox, 6);
        // The tip repeats the tail's outer curve through 84, -66 to 68, -76; keep the two in step.
        p.Form("M84-40Q84-66 68-76Q64-56 53-45Q60-46 66-39Q74-46 84-40z", White, 4);
    }

    private static void Mole(Pen p, float t)
    {
        p.Form(Round, Fur.Mole, 6);
        p.At(t, 0, 1, () =>
        {
            p.Form("M-40-24C-40-40-20-44 0-44S40-40 40-24S22-2 0-2S-40-8-40-24z", Mix(Fur.Mole, Pink, 0.42f), 3);
            // 19, -53 are also the eye numbers in Lunetta's entry in All, so the lenses sit around
            // the eyes. Grandmother does the same with 23, -48.
            Spectacles(p, 19, -53, 18, Sun);
            Blush(p, 38, -26, t);
        });
        p.At(t * 1.4f, 0, 1, () => { p.Ball(0, -31, 15, 12, Pink); p.Stroke("M-7-36q4-3 8-3", Fade(White, 0.95f), 3.4f); });
    }

    private static void Spectacles(Pen p, float dx, float y, float r, SKColor c, float glass = 0.9f)
    {
        // The bridge spans the gap between the lenses: with dx = 23 and r = 19 that is from -4 to
        // 4.
        p.Line(-4, y - 2, 4, y - 2, c, 4);
        foreach (int s in new[] { -1, 1 })
        {
            p.Fill(Pen.Oval(dx * s, y, r, r), Fade(Foam, glass));
            p.Stroke(Pen.Oval(dx * s, y, r, r), c, 4.5f);
        }
    }

    // ---- the Brannocks: three badgers ------------------------------------------------------------------------------

    private static void Badger(Pen p, float t, SKColor fur, SKColor dark)
    {
        p.At(-t * 0.3f, 0, 1, () => Both(p, () => { p.Ball(42, -80, 14, 13, dark); p.Ball(42, -79, 7, 6.5f, White); }));
        using var skull = Pen.Svg(Round);
        p.Form(skull, fur, 6);
        p.Clip(skull, () => p.At(t, 0, 1, () =>
        {
            p.Form("M0-100C40-100 46-70 48-44C50-12 24 4 0 4S-50-12-48-44C-46-70-40-100 0-100z", White, 4);
            // Both runs inside the At, so the mirror line moves with the face. The stripes begin
            // about 9 from it and leave a white blaze some 18 wide.
            Both(p, () => p.Fill("M9-100H42C42-80 42-56 36-40C30-26 18-18 11-24C8-50 8-70 9-100z", dark));
        }));
        p.At(t * 1.2f, 0, 1, () =>
        {
            p.Form("M-20-20Q-17-38 0-38T20-20Q18-2 0-2T-20-20z", White, 3);
            Nose(p, -31, Ink, 1.15f);
        });
        p.At(t, 0, 1, () => Blush(p, 36, -19, t));
    }

    /// <summary>Barnaby: a moustache that arrives before he does.</summary>
    private static void Uncle(Pen p, float t)
    {
        // The moustache lies on the muzzle, so the badger comes first; both slide by 1.2 * t and
        // stay together.
        Badger(p, t, Fur.Uncle, Mix(Ink, Fur.Uncle, 0.12f));
        p.At(t * 1.2f, 0, 1, () =>
            Both(p, () => p.Form("M0-25C10-31 24-28 32-20C38-14 46-15 50-21C52-8 40-1 28-3C16-4 6-10 0-14z", Light(Wood, 0.1f), 3.5f)));
    }

    /// <summary>Odette: silver, with a bun that holds her pencils.</summary>
    private static void Grandmother(Pen p, float t)
    {
        // Pencils, then bun, then head: the bun hides the pencils' middles, so they look stuck
        // through it, and the skull hides the bun's foot.
        p.At(-t * 0.5f, 0, 1, () =>
        {
            p.Stroke("M-34-128L30-100", Sun, 6);
            p.Stroke("M34-130L-26-102", Coral, 6);
            p.Ball(0, -106, 28, 24, Fur.Grandmother);
            p.Stroke("M-18-108q4-14 20-12M-12-100q8-12 24-6M14-118q6 4 6 12", Fade(Shade(Fur.Grandmother, 0.8f), 0.45f), 2.6f);
        });
        Badger(p, t, Fur.Grandmother, Mix(Fur.Uncle, Stone, 0.25f));
        p.At(t, 0, 1, () => Spectacles(p, 23, -48, 19, Berry, 0.3f));
    }

    private static void Child(Pen p, float t) => Badger(p, t, Fur.Child, Mix(Ink, Fur.Child, 0.18f));
}
