/*
 * Lists the cast as data: All is built once, and each entry ties an id and a name to colours, a
 * head, perhaps a tail or shell, the numbers for eyes and mouth, and the costumes. Clothes, hats
 * and held things are passed as recipes that take a pen, so nothing is painted until a figure is
 * drawn. Portraits and cards pick a costume by its index, and some code picks a neighbour by id,
 * so neither can be changed freely. Cup and Moon are emblems that two of the costumes use.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Clothes;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The neighbours of Brannock and all that they own to wear. The first costume is the one for every day.</summary>
internal sealed partial record Animal
{
    /// <summary>
    /// Static fields are set in the order of the text within a file, so these must stay above All.
    /// Below it, All would read Lilac and Frost while they still had the default value, which for
    /// SKColor is transparent.
    /// </summary>
    private static readonly SKColor Lilac = Mix(Berry, White, 0.35f), Frost = Mix(Berry, White, 0.76f), Tweed = Mix(Wood, Sand, 0.4f);

    /// <summary>
    /// Ids matter beyond lookup: Somebody asks Find for "lunetta", and Bust treats "henrietta" and
    /// "prisma" differently. Card seeds its drizzle with Id.Length * 7 + costume, so "splash" in
    /// its second costume gives 6 * 7 + 1 = 43, and an id of another length moves the drops. Add a
    /// costume at the end of its list, or the indexes of the others shift. Build.Size and
    /// Build.Head must not be 0, because Bust divides by their product.
    /// </summary>
    public static readonly Animal[] All =
    [
        new("splash", "Coach Splash", "puddle_course", Sky, Fur.Otter, Otter, OtterTail, new(21, -50, 14, Wood, Shade(Fur.Otter, 0.6f)), new(0, -21),
        [
            new("standard", Coral, Coral, Navy, Sun, p =>
            {
                // The first recipe patterns the cloth, here with sides and hem; the second adds
                // what is worn on it, here collar and whistle.
                Sides(p, White);
                Hem(p, White);
            }, p => { Collar(p, Coral); Whistle(p); }, Hats.Sweatband),
            new("diver", Mix(Sun, Wood, 0.5f), Mix(Sun, Wood, 0.5f), Mix(Sun, Wood, 0.5f), DarkWood, p => Hem(p, DarkWood),
                p => Harness(p), Hats.Diver),
        ]),
        new("bramble", "Auntie Bramble", "kettle_cart", Mint, Fur.HedgehogSkin, Hedgehog, null,
            new(20, -44, 13.5f, DarkWood, Shade(Fur.Hedgehog, 0.4f)), new(0, -14),
        [
            new("standard", Pink, Pink, Berry, Teal, p => Apron(p, White), p => { Collar(p, White); Cup(p); }, p => Hats.Cosy(p, Teal)),
            new("pyjamas", Light(Sky, 0.3f), Light(Sky, 0.3f), Light(Sky, 0.3f), Pink, p => Upright(p, White, 7, 18), p =>
            {
                Collar(p, White);
                Buttons(p, Sun, 0);
            }, Hats.Nightcap),
        ]),
        new("ribb", "Doctor Ribb", "umbrella_clinic", Coral, Fur.Frog, Frog, null, new(27, -82, 14.5f, Sun, Shade(Fur.Frog, 0.75f)),
            new(0, -30, Lips.Wide, 1.3f),
            [new("standard", White, White, Sky, Navy, p => Open(p, White, Sky), Stethoscope, Hats.Umbrella)]),
        new("waddlesworth", "Captain Waddlesworth", "duck_ferry", Teal, White, Goose, GooseTail,
            new(18, -70, 12, Sky, Shade(Stone, 0.5f)), new(0, -42, Lips.Bill),
            [new("standard", Navy, Navy, White, Orange, p => Hem(p, Sun), Medals,
                p => p.At(0, -31, 0.86f, () => Hats.Cap(p, White, () => Hats.Duck(p), Navy)))]),
        new("gale", "Postmistress Gale", "balloon_post", Sun, White, Cat, CatTail, new(22, -47, 14.5f, Sun, Shade(Fur.Cat, 0.7f)), new(0, -17),
            [new("standard", Sky, Sky, Navy, Navy, p => Hem(p, Sun), p => { Buttons(p, Sun); Satchel(p); Neckerchief(p, Coral); }, Hats.Post)]),
        new("sockwell", "Professor Sockwell", "sock_dryer", Green, Orange, Owl, null, new(22, -49, 18, Sun, Shade(Fur.Owl, 0.7f)),
            new(0, -25, Lips.Bill, 0.8f),
        [
            new("standard", Teal, Teal, Teal, Orange, p => Open(p, Teal, White), Socks, Hats.Scholar),
            new("carnival", Sun, Coral, Sky, Orange, p => { Upright(p, Coral, 9, 38); Upright(p, Sky, 9, 19); }, Ruff, Hats.Jester),
        ]),
        new("henrietta", "Hasty Henrietta", "snail_derby", Pink, Fur.Tortoise, Tortoise, Shell, new(21, -53, 13, Teal, Shade(Fur.Tortoise, 0.8f)),
            new(0, -21, Lips.Wide, 0.9f),
            [new("standard", Orange, Orange, Orange, White, p => Sides(p, White), p => { Collar(p, Coral); Number(p, "1"); }, Hats.Racing)]),
        new("prisma", "Lady Prisma", "rainbow_kiosk", Lilac, Shade(Ink, 0.1f), Fox, FoxTail,
            new(22, -49, 14, Green, Shade(Fur.Fox, 0.7f)), new(0, -15),
        [
            new("standard", Frost, Frost, Frost, Berry, Sash, Pearls, Hats.Brim),
            new("detective", Tweed, Tweed, Navy, DarkWood, null, p => Belt(p, Tweed), Hats.Detective),
        ]),
        new("lunetta", "Baker Lunetta", "moon_bakery", Navy, Pink, Mole, null, new(19, -53, 10, Ink, Shade(Ink, 0.3f)), new(0, -13),
            [new("standard", White, White, Navy, Sky, p => Apron(p, Navy), p => { Neckerchief(p, Sun); Moon(p); }, Hats.Baker)]),
        new("barnaby_e1", "Uncle Barnaby", null, Orange, Fur.Uncle, Uncle, null, new(23, -49, 12.5f, Teal, Mix(Ink, Fur.Uncle, 0.12f), true),
            new(0, -9, Lips.Muzzle, 0.8f),
        [
            new("standard", White, White, Navy, DarkWood, p => Waistcoat(p, Teal), Watch, Hats.Flat),
            new("swimmer", Sky, Fur.Uncle, Sky, Fur.Uncle, p => Hoops(p, White, 8, 17), Ring, Hats.Bather),
        ]) { Build = new(1.08f, 1.22f, 1) },
        new("odette_e2", "Grandma Odette", null, Berry, Fur.Grandmother, Grandmother, null,
            new(23, -48, 12, Sky, Shade(Fur.Grandmother, 0.7f)), new(0, -15),
            [new("standard", Berry, Berry, Berry, Navy, p => Hem(p, Pink), p => Shawl(p, Pink))]) { Build = new(0.94f, 1.04f, 1) },
        new("tilly_e3", "Tilly", null, Green, Fur.Child, Child, null, new(22, -47, 14.5f, Sky, Fur.Child, true), new(0, -17, Lips.Muzzle, 0.84f),
        [
            new("standard", Sun, Sun, Sky, Coral, p => Hem(p, White), Toggles, Hats.Hood),
            new("captain", Navy, Navy, White, Coral, p => Hem(p, Sun), Medals, Hats.Admiral),
        ]) { Build = new(0.76f, 0.94f, 1.14f) },
    ];

    private static void Cup(Pen p)
    {
        // The handle starts at x = 14 and ends at 12, both within the bowl, which is painted next
        // and hides the joints.
        p.Stroke("M14-22q13-2 11 6t-13 7", Teal, 4);
        p.Form("M-16-26h32q0 22-10 23h-12q-10-1-10-23z", Teal, 3);
        p.Stroke("M-5-32q-4-4 0-8M6-32q-4-4 0-8", Fade(Teal, 0.7f), 3);
    }

    private static void Moon(Pen p)
    {
        // Two arcs between the same points, 5, -24 and 14, -4, make the crescent: the long way
        // round with radius 14, the short way back with 13. The points are 21.9 apart and must
        // stay closer than 26, the smaller diameter, or the arcs are scaled up and the shape is
        // lost.
        p.Fill("M5-24a14 14 0 1 0 9 20a13 13 0 0 1-9-20z", Sun);
        p.Fill(Pen.Star(12, -18, 6, 2.600f), White);
    }
}
