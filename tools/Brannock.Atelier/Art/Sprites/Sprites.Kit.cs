/*
 * Lists the pictures of the interface as sprites, each a name with a drawing that runs only when
 * the sprite is baked or drawn. Kit joins the groups of small sprites, while Pictures gives the
 * large ones apart. The helpers Icon, Wide, Fixed and Centred decide where the anchor lies, which
 * box is filled and whether the sprite stretches; the overview sheets choose by the same box and
 * slice. A name may come only once, since Atlas.Pack throws on the second.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Icons;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>The interface. Names are the paths under which the game looks for its pictures, below its folder of dynamic assets.</summary>
internal static partial class Sprites
{
    private const string Ui = "Sprites/UI/";

    /// <summary>An icon with its outline, <paramref name="size"/> pixels across. Large pictures have a relatively finer line.</summary>
    private static Sprite Icon(string name, float size, Action<Pen> draw, float line = 0) =>
        new(name, p => p.At(0, 0, size / 84, () => p.Outlined(line > 0 ? line : 4 * MathF.Sqrt(Math.Min(1, 100 / size)), () => draw(p))),
            Box: new(-size / 2, -size / 2, size / 2, size / 2));

    /// <summary>
    /// Looks the drawing up at once, so a wrong icon name shows when the list is built, not when it
    /// is drawn. The line follows from the size: 4 up to 100 pixels, 2.5 at 256 and 2 at 400.
    /// </summary>
    private static Sprite Icon(string name, float size, string icon) => Icon(name, size, All[icon]);

    /// <summary>Drawn at one size, stretched to any other.</summary>
    private static Sprite Wide(string name, int w, int h, int x, int y, Action<Pen, float, float> draw) =>
        new(name, p => draw(p, w, h), new(w, h, x, y), new(0, 0, w, h));

    /// <summary>
    /// The anchor is the upper left corner, so the drawing has to go right and down from (0, 0).
    /// </summary>
    private static Sprite Fixed(string name, float w, float h, Action<Pen> draw) => new(name, draw, Box: new(0, 0, w, h));

    /// <summary>
    /// The anchor is the middle, and radius is half a side: 35 gives a box of 70 by 70. Unlike
    /// Icon, this neither scales the drawing nor adds an outline.
    /// </summary>
    private static Sprite Centred(string name, float radius, Action<Pen> draw) => new(name, draw, Box: new(-radius, -radius, radius, radius));

    /// <summary>
    /// Runs through all the groups and makes a new list on each call, so callers that need it more
    /// than once should keep it.
    /// </summary>
    public static IEnumerable<Sprite> Kit() =>
        [.. Stretching(), .. Speech(), .. Money(), .. Hud(), .. Goods(), .. Cards(), .. Signs(), .. Pages(),
        .. Lessons.All.Select(l => Fixed("Sprites/Tutorial/" + l.Name, 600, 400, l.Draw))];

    private static IEnumerable<Sprite> Stretching()
    {
        // With 34 at each corner, a button of 110 by 96 keeps a middle of 42 by 28 that stretches.
        // When changing the size, keep twice the corner below it, or no middle is left.
        foreach (var (name, c) in new[] { ("green", Green), ("purple", Berry), ("blue", Sky), ("yellow", Sun), ("red", Coral), ("grey", Muted) })
        {
            yield return Wide($"{Ui}Buttons/button_{name}", 110, 96, 34, 34, (p, w, h) => Interface.Button(p, w, h, c, name != "grey"));
            // The same size and corners as the button at rest, so that swapping the two moves
            // nothing in a layout.
            yield return Wide($"{Ui}Buttons/button_{name}_pressed", 110, 96, 34, 34, (p, w, h) => Interface.Button(p, w, h, c, name != "grey", true));
            // Only green, purple, blue and yellow go on to get a bar.
            if (name is "red" or "grey") continue;
            yield return Wide($"{Ui}Kit/bar_{name}", 90, 46, 23, 21, (p, w, h) => Interface.BarFill(p, w, h, c));
        }
        // The ends of a ribbon reach in by 130, which leaves 220 of its 480 to stretch.
        foreach (var (name, c) in new[] { ("default", Coral), ("blue", Sky), ("purple", Berry), ("gold", Sun), ("green", Green), ("white", White) })
            yield return Wide($"{Ui}Titles/title_{name}", 480, 116, 130, 52, (p, w, h) => Interface.Ribbon(p, w, h, c));
        foreach (var (name, c) in new[] { ("red", Coral), ("green", Green), ("blue", Sky), ("white", White) })
            yield return Wide($"{Ui}Kit/badge_{name}", 60, 48, 25, 22, (p, w, h) => Interface.BadgeBack(p, w, h, c));
        yield return Wide($"{Ui}Backgrounds/background_default", 120, 120, 40, 40, (p, w, h) => Interface.Row(p, w, h));
        yield return Wide($"{Ui}Backgrounds/background_locked", 120, 120, 40, 40, (p, w, h) => Interface.Row(p, w, h, true));
        yield return Wide($"{Ui}Bases/base_popup", 140, 140, 50, 50, Interface.Panel);
        yield return Wide($"{Ui}Bases/base_well", 90, 90, 30, 30, Interface.Well);
        yield return Wide($"{Ui}Bases/base_counter", 110, 84, 42, 40, Interface.Dark);
        // Measures and corners equal those of the coloured bars above, so a bar and its back
        // stretch alike.
        yield return Wide($"{Ui}Kit/bar_back", 90, 46, 23, 21, Interface.BarBack);
        yield return Wide($"{Ui}Kit/tab_selected", 100, 100, 34, 34, (p, w, h) => Interface.Tab(p, w, h, true));
        // Only 2 of the 20 pixels across lie between the corners, so this is meant to grow in
        // height, where 56 of 80 stretch.
        yield return Wide($"{Ui}Kit/scrollbar", 20, 80, 9, 12, (p, w, h) => Interface.ScrollBar(p, w, h, false));
        yield return Wide($"{Ui}Kit/scrollbar_thumb", 20, 80, 9, 12, (p, w, h) => Interface.ScrollBar(p, w, h, true));
        yield return Wide($"{Ui}Kit/text_field", 90, 80, 30, 30, (p, w, h) => Interface.Field(p, w, h, false));
        // The same drawing as text_field under a second name. Atlas.Pack compares pixels and lets
        // both names point to one file.
        yield return Wide($"{Ui}Dropdown/dropdown_background", 90, 80, 30, 30, (p, w, h) => Interface.Field(p, w, h, false));
        yield return Wide($"{Ui}Dropdown/dropdown_background_selected", 90, 80, 30, 30, (p, w, h) => Interface.Field(p, w, h, true));
        yield return Icon($"{Ui}Dropdown/dropdown_arrow", 44, p => p.Form("M-30-14h60q7 2 2 9L6 25q-6 6-12 0L-32-5q-5-7 2-9z", Navy, 4));
        yield return Fixed($"{Ui}Kit/toggle_on", 150, 76, p => Interface.Toggle(p, true));
        yield return Fixed($"{Ui}Kit/toggle_off", 150, 76, p => Interface.Toggle(p, false));
        yield return Centred($"{Ui}Kit/slider_knob", 35, Interface.Knob);
        yield return Centred($"{Ui}Kit/rays", 320, Interface.Rays);
        yield return Centred($"{Ui}Kit/stopwatch", 110, Interface.Stopwatch);
        yield return Centred($"{Ui}Kit/glow", 100, p => p.Soft(0, 0, 56, 56, Glow, 20));
        yield return Centred($"{Ui}Kit/dot_on", 14, p => { p.Dot(0, 0, 14, Ink); p.Ball(0, 0, 10, 10, Sun); });
        // Drawn with a radius of 12 in a box of 14, the box of dot_on, so a row of dots keeps its
        // spacing when one of them changes.
        yield return Centred($"{Ui}Kit/dot_off", 14, p => { p.Dot(0, 0, 12, Fade(Ink, 0.6f)); p.Dot(0, 0, 8, Light(Muted, 0.4f)); });
        yield return Wide($"{Ui}Kit/spotlight", 144, 144, 66, 66, Interface.Spotlight);
        // Has no box, so Bake finds its ends on a small draft, and its place in a layout is simply
        // its trimmed picture.
        yield return new($"{Ui}Kit/pointer", Interface.Pointer);
        // sunk moves the sign down along with the pressed button: the cross goes from 40 to 46,
        // the i from 32 to 38.
        foreach (bool pressed in new[] { false, true })
        {
            (string end, int sunk) = pressed ? ("_pressed", 6) : ("", 0);
            yield return Fixed($"{Ui}Buttons/button_close{end}", 96, 92, p =>
            {
                Interface.Button(p, 96, 92, Coral, true, pressed);
                Glyph(p, 48, 40 + sunk, 1.05f, "M-15-15L15 15M15-15L-15 15", 11);
            });
            yield return Fixed($"{Ui}Buttons/button_info{end}", 76, 74, p =>
            {
                Interface.Button(p, 76, 74, Sky, true, pressed);
                Glyph(p, 38, 32 + sunk, 0.8f, "M0-18v0.1M0-3V19", 11);
            });
        }
        yield return Fixed($"{Ui}Buttons/button_plus", 64, 62, p =>
        {
            Interface.Button(p, 64, 62, Green, true);
            Glyph(p, 32, 26, 0.8f, "M-15 0H15M0-15V15", 11);
        });
        yield return Fixed($"{Ui}Buttons/button_settings", 88, 84, p =>
        {
            Interface.Button(p, 88, 84, Sky, true);
            Icons.Draw(p, "gear", 44, 38, 60);
        });
    }

    /// <summary>A sign of lines on a coloured button: white with an edge of ink.</summary>
    private static void Glyph(Pen p, float x, float y, float size, string svg, float width) => p.At(x, y, size, () =>
    {
        // Ink goes first and 8 wider, so that 4 of it stay visible on either side of the white. In
        // the other order it would hide the white.
        p.Stroke(svg, Ink, width + 8);
        p.Stroke(svg, White, width);
    });

    /// <summary>Bubbles, and the tail that hangs from the lower edge.</summary>
    private static IEnumerable<Sprite> Speech()
    {
        yield return Wide($"{Ui}Kit/speech", 160, 160, 58, 58, (p, w, h) => Bubbles.Body(p, w, h, White));
        yield return Wide($"{Ui}Kit/speech_shout", 160, 160, 58, 58, (p, w, h) => Bubbles.Body(p, w, h, Mix(Sun, White, 0.6f)));
        // The anchor is the middle of the upper edge, so the tail hangs from the point where it is
        // placed. It is white like the plain bubble, to run into it without a seam.
        yield return new($"{Ui}Kit/speech_tail", p => Bubbles.Tail(p, White), Box: new(-32, 0, 32, 64));
        yield return Wide($"{Ui}Kit/speech_name", 120, 68, 30, 30, (p, w, h) => Bubbles.Name(p, w, h, Teal));
    }

    private static IEnumerable<Sprite> Money()
    {
        const string C = "Sprites/Currencies/";
        // The 3.3 given here replaces the 2.5 that would follow from a size of 256, for a stronger
        // outline on the currencies.
        yield return Icon(C + "idle_currency", 256, All["coin"], 3.3f);
        yield return Icon(C + "soft_currency", 256, All["button"], 3.3f);
        yield return Icon(C + "hard_currency", 256, All["pearl"], 3.3f);
        yield return Icon(C + "ascension_currency", 256, All["sunbeam"], 3.3f);
        yield return Icon(C + "regatta_idle_currency", 256, Lantern, 3.3f);
        yield return Icon(C + "regatta_soft_currency", 256, PaperBoat, 3.3f);
    }

    /// <summary>What is packed, sold, saved and kept.</summary>
    private static IEnumerable<Sprite> Goods()
    {
        const string C = "Sprites/Currencies/", G = "Sprites/Gachas/";
        (string, Picnic, SKColor)[] baskets =
            [("gacha_small", Picnic.Small, Coral), ("gacha_gold", Picnic.Gold, Sun), ("gacha_epic", Picnic.Grand, Berry),
                ("gacha_timed", Picnic.Timed, Teal), ("gacha_piggy_bank", Picnic.Boot, Sky)];
        // Each kind comes small for lists and large with its lid apart. Basket and lid have the
        // same size and anchor, so one can be laid over the other at the same point.
        foreach (var (name, kind, c) in baskets)
        {
            yield return Icon(C + name, 160, p => Basket(p, kind));
            yield return Icon(G + name, 400, p => Basket(p, kind));
            yield return Icon(G + name + "_lid", 400, p => BasketLid(p, kind));
            // As large as a card and named with _bg, by which the sheet of cards finds it outside
            // the folder of cards.
            yield return Fixed(G + name + "_bg", 300, 420, p => Interface.StoreFrame(p, c, true));
        }
        // One icon at one size under two names, which end up sharing a file when packed.
        foreach (var (name, icon) in new[] { ("time_skip_hour", "skip_1"), ("time_skip_afternoon", "skip_2"), ("time_skip_day", "skip_3") })
        {
            yield return Icon(C + name, 160, icon);
            yield return Icon($"{Ui}Store/{name}_icon", 160, icon);
        }
        for (int k = 1; k <= 3; k++)
        {
            // The drawings run after the loop, when k is already 4; the copy keeps 1, 2 or 3 for
            // each.
            int level = k;
            yield return Icon($"{Ui}Store/piggy_bank_{k}", 320, p => Boot(p, level));
            yield return Icon($"{Ui}Store/store_pack_soft_{k}", 256, p => Heap(p, CoatButton, level));
            yield return Icon($"{Ui}Store/store_pack_hard_{k}", 256, p => Heap(p, Pearl, level));
            yield return Icon($"{Ui}Store/store_pack_soft_{k}_event_001.lantern_regatta", 256, p => Heap(p, Folded, level));
        }
        yield return Icon($"{Ui}Store/store_pack_idle_1", 256, "coins");
        yield return Icon($"{Ui}Store/store_pack_ascension_1", 256, p => Heap(p, Sunbeam, 1));
        yield return Icon("Sprites/CurrencyIcons/generator_fallback", 96, "shop");
        // The two zeros are part of the text, not a number format: a tenth chapter would be named
        // stage_0010.
        for (int k = 1; k <= 6; k++)
        {
            int chapter = k;
            yield return Icon($"Sprites/Mementos/stage_00{k}", 256, p => Jar(p, chapter));
            yield return Icon($"Sprites/Mementos/stage_00{k}_locked", 256, p => Jar(p, chapter, true));
        }
    }

    private static IEnumerable<Sprite> Cards()
    {
        // Goes through the enum itself, so a new rarity gets a frame and a goal icon without a
        // change here, as long as the drawings know it.
        foreach (var r in Enum.GetValues<Rarity>())
        {
            string id = r.ToString().ToLowerInvariant();
            yield return Fixed($"{Ui}Cards/card_frame_rarity_{id}", 300, 420, p => Interface.CardFrame(p, r));
            if (r != Rarity.Null) yield return Icon($"{Ui}Icons/icon_goal_card_{id}", 96, p => GoalCard(p, r));
        }
        // Rarity.Null is skipped in the loop and drawn here, so its goal icon is called generic
        // instead of null.
        yield return Icon($"{Ui}Icons/icon_goal_card_generic", 96, p => GoalCard(p, Rarity.Null));
        yield return Fixed($"{Ui}Cards/card_frame_not_found", 300, 420, Interface.CardNotFound);
        foreach (var (name, icon) in new[] { ("locked", "lock"), ("locked_event", "calendar"), ("locked_costume", "hanger") })
            yield return Fixed($"{Ui}Cards/card_frame_{name}", 300, 420, p => Interface.CardLocked(p, icon));
        yield return Fixed($"{Ui}Cards/card_back", 300, 420, Interface.CardBack);
        yield return Fixed($"{Ui}Cards/card_name", 300, 62, Interface.CardName);
        // Only card_pack passes true to StoreFrame, as the frames of the baskets do; the four
        // currencies pass false.
        foreach (var (name, c) in new[] { ("card_pack", Coral), ("idle_currency", Sun), ("soft_currency", Teal),
            ("hard_currency", Mix(Sky, Berry, 0.35f)), ("ascension_currency", Navy) })
            yield return Fixed($"{Ui}Cards/store_frame_{name}", 300, 420, p => Interface.StoreFrame(p, c, name == "card_pack"));
        foreach (var (name, c, icon) in new[] { ("new", Coral, "star"), ("upgrade", White, "arrow_up"), ("default", Light(Sky, 0.6f), "hanger") })
            yield return Centred($"{Ui}Cards/costume_icon_{name}", 40, p => Interface.CostumeMark(p, c, icon));
    }

    private static IEnumerable<Sprite> Hud()
    {
        // B ends in the beginning of a file name, not in a folder: "boost" becomes
        // bottom_hud_boost inside BottomHUD. The two message icons further down start with H and
        // so lie one folder higher.
        const string H = Ui + "NewHUD/", B = H + "BottomHUD/bottom_hud_", W = Ui + "WorldUI/";
        foreach (var (name, icon) in new[] { ("boost", "sunny"), ("characters", "card"), ("generators", "shop"), ("home", "town"),
            ("tech_tree", "almanac"), ("store", "basket_small"), ("piggy_bank", "boot_3") })
            yield return Icon(B + name, 128, icon);
        yield return Fixed(H + "top_strip", 1080, 130, Interface.Awning);
        yield return Fixed(H + "bottom_strip", 1080, 150, Interface.Shelf);
        yield return Icon(H + "bottom_hud_message", 110, "mail");
        yield return Icon(H + "bottom_hud_message_gift", 110, "gift");
        foreach (var (name, icon, c) in new[] { ("waiting", "clock_blue", Light(Sky, 0.6f)), ("running", "boat", Light(Sky, 0.1f)),
            ("over", "crown", Light(Berry, 0.5f)), ("back", "town", Light(Green, 0.3f)) })
            yield return Centred($"{H}event_balloon_{name}", 64, p =>
            {
                // From back to front: shadow, white disc, coloured disc, icon. The discs of 62 and
                // 52 leave a white rim of 10. The shadow reaches down to 67 or more, past the box
                // of 64, which is fine because Bake adds a margin of 40 around the box.
                p.Soft(2, 7, 60, 60, Fade(Ink, 0.35f), 6);
                p.Outlined(4, () => { p.Ball(0, 0, 62, 62, White); p.Ball(0, 0, 52, 52, c); });
                Icons.Draw(p, icon, 0, 0, 82);
            });
        // Row draws from its upper left corner, so it is moved by half of 128 to lie around the
        // anchor.
        yield return Centred(H + "offer_frame", 64, p => { p.At(-64, -64, 1, () => Interface.Row(p, 128, 128)); });
        yield return Icon(H + "arrow_up", 100, "arrow_up");
        yield return Icon(H + "arrow_down", 100, "arrow_down");
        yield return Icon(W + "world_unit_targer_icon", 96, "target");
        yield return Icon(W + "world_automate_icon", 96, "automate");
        // 46 units of the drawing become the 75 of the box. The two fills below use the same scale
        // and box, so they lie exactly over the ring.
        yield return Centred(W + "ring", 75, p => p.At(0, 0, 75 / 46f, () => Interface.Ring(p)));
        yield return Centred(W + "ring_fill", 75, p => p.At(0, 0, 75 / 46f, () => Interface.RingFill(p, 1, Green)));
        yield return Centred(W + "ring_fill_automated", 75, p => p.At(0, 0, 75 / 46f, () => Interface.RingFill(p, 1, Sun)));
        // The box lies above the anchor, from -136 to 0, so the balloon stands with its foot on
        // the point where it is placed.
        yield return new($"{W}balloon_empty", p => p.At(0, 0, 1.2f, () => Interface.Bubble(p, "", White)), Box: new(-68, -136, 68, 0));
        yield return Centred(W + "check_on", 30, p => Interface.Check(p, true));
        yield return Centred(W + "check_off", 30, p => Interface.Check(p, false));
        foreach (var (name, icon) in new[] { ("offer_picnic", "basket_grand"), ("offer_pearls", "pearl"), ("offer_family", "people"),
            ("offer_endless", "gift") })
            yield return Icon("Sprites/SpecialOfferIcons/" + name, 112, icon);
    }

    private static IEnumerable<Sprite> Signs()
    {
        const string I = Ui + "Icons/";
        (string Name, string Icon)[] plain =
        [
            ("icon_clock_blue", "clock_blue"), ("generator_speed", "bolt"), ("generator_payout", "coins"), ("generator_unit_cost", "tag"),
            ("collector_payout", "well"), ("ascension", "feather"),
            ("icon_timed_gacha", "basket_timed"), ("icon_piggy_bank", "boot_3"), ("icon_play", "play"), ("icon_lock", "lock"),
            ("icon_tick", "tick"),
            ("icon_cross", "cross"), ("icon_star", "star"),
            ("icon_arrow_left", "arrow_left"), ("icon_arrow_right", "arrow_right"), ("icon_level_up", "arrow_up"), ("icon_music", "music"),
            ("icon_sound", "speaker"),
            ("icon_notifications", "bell"), ("icon_inbox", "mail"),
            ("icon_help", "question"), ("icon_reset", "bin"), ("icon_friends", "people"),
            ("icon_alert", "alert"), ("icon_event", "boat"), ("icon_chat", "chat"),
            ("icon_ticket", "ticket"), ("icon_build", "hammer"), ("icon_crown", "crown"),
            ("icon_heart", "heart"),
            ("icon_flag", "flag"), ("icon_cloud", "cloud"), ("icon_device", "device"),
        ];
        // 96 is below 100, so these signs get the full line of 4.
        foreach (var (name, icon) in plain) yield return Icon(I + name, 96, icon);
        for (int k = 1; k <= 3; k++) { int rank = k; yield return Icon($"{I}icon_rank_{k}", 96, p => Medal(p, rank)); }
        yield return Icon(I + "icon_trade", 96, Trade);
        yield return Icon(I + "collector_speed", 96, p => Marked(p, Well, Bolt, 0.56f));
        yield return Icon("Sprites/General/sunny_spell", 400, "sunny");
        yield return Icon("Sprites/General/sunshine_club", 400, Club);
        yield return Icon(I + "icon_goal_upgrade_generator", 96, p => Marked(p, Shop, Up));
        yield return Icon(I + "icon_goal_upgrade_character", 96, p => Marked(p, Postcards, Up));
        // The three states of saving have one size and one drawing, Saved; only the colour and the
        // sign on it differ, so they can replace each other in place.
        yield return Icon(I + "icon_save_requesting", 72, p => Saved(p, White, Turning));
        yield return Icon(I + "icon_save_failed", 72, p => Saved(p, Light(Stone, 0.2f), Cross));
        yield return Icon(I + "icon_save_succeeded", 72, p => Saved(p, White, Tick));
        yield return Icon(Ui + "BonusVideoAd/bonus_video_ad_icon", 128, "video");
        yield return Icon(Ui + "Loading/loading_wheel.standard", 128, "wheel");
        // The same word ends the file name and tells Spark what to draw, so the two cannot be
        // renamed apart.
        foreach (var (name, c) in new[] { ("star", Sun), ("drop", Sky), ("leaf", Leaf), ("confetti", Coral) })
            yield return Centred("Sprites/General/spark_" + name, 24, p => Spark(p, name, c));
        // Plain white without an outline, unlike the icons around it. The path reaches 37 units
        // from the middle, which the scale of 1.2 turns into 44.4, inside the radius of 48.
        yield return Centred("push_notification_icon_1", 48, p =>
            p.At(0, 0, 1.2f, () =>
            p.Fill("M-4-36h8v5C24-29 35-15 36 6Q29-3 20-2Q12-2 4 4V25Q4 37-6 37Q-15 37-16 28h8q1 3 3 0V4Q-12-2-20-2Q-29-3-36 6C-35-15-24-29-4-31z",
            SKColors.White)));
        yield return Icon("push_notification_icon_2", 192, "umbrella");
        // Effects come without a box and are measured on the draft, so each has to fit between
        // -800 and 800 across and between -1100 and 500 down from its anchor.
        foreach (var (name, draw) in Effects.All) yield return new("effect_" + name, draw);
    }

    private static IEnumerable<Sprite> Pages()
    {
        const string T = Ui + "TechTree/", N = T + "NodeIcons/";
        // Each page gives a round node and a header in its colour. The header keeps corners of 40,
        // so 40 by 30 of its 120 by 110 stretch.
        foreach (var (name, c) in Interface.Pages)
        {
            yield return Centred($"{T}techtree_node_{name}", 75, p => Interface.Node(p, c));
            yield return Wide($"{T}techtree_header_{name}", 120, 110, 40, 40, (p, w, h) => Interface.NodeHeader(p, w, h, c));
        }
        (string Name, Action<Pen> Draw)[] nodes =
        [
            ("lockednode", p => Padlock(p, false)), ("fallback_node", Almanac), ("ascensionrewardsnode", p => Marked(p, Sunbeam, Up)),
            ("ascensiontimernode", p => Marked(p, Feather, Clock, 0.56f)),
            ("collectorpayoutnode", p => Marked(p, Well, Up)), ("gachaadrewardsboostnode", p => Marked(p, q => Basket(q, Picnic.Small), Play)),
            ("generatorcostnode", Tag),
            ("generatorpayoutnode", p => Marked(p, Coins, Up)),
            ("generatorspeednode", Bolt), ("generatorupgradenode", p => Marked(p, Shop, Up)), ("tagnode", Postcards),
            ("timeskipbonusnode", p => Skip(p, 2)),
            ("videoadmultipliernode", p => Marked(p, Video, Up)),
        ];
        // The table holds only the middle of the name: "tagnode" becomes NodeIcons/tagnode_icon.
        foreach (var (name, draw) in nodes) yield return Icon($"{N}{name}_icon", 96, draw);
    }

    /// <summary>Whole screens and other large pictures; each becomes a file of its own.</summary>
    private static IEnumerable<Sprite> Pictures()
    {
        const string L = Ui + "InGameLoading/";
        // The side view differs by its ending and by the flag passed to the drawing; its size
        // stays 1080 by 1920.
        foreach (var (end, isSide) in new[] { ("", false), ("_side", true) })
        {
            // The name of the weather becomes the file name. Giggle is added by hand, as on the
            // sheet of harbours.
            foreach (var w in Waterfront.All.Append(Waterfront.Giggle)) yield return Backdrop(L + w.Name + end, p => Waterfront.Draw(p, w, isSide));
            yield return Backdrop("PlotPoints/Backgrounds/terrace" + end, p => Terrace.Draw(p, isSide));
        }
        // Atlas.SaveEach reads the box without asking whether there is one, so a picture added to
        // this list should be made by Fixed or Backdrop.
        yield return Fixed(Ui + "Backgrounds/background_page", 1080, 1640, p => p.Within(0, 0, 1080, 1640, () => Interface.BoardPage(p)));
        yield return Fixed(Ui + "Backgrounds/background_almanac", 1080, 1640, p => p.Within(0, 0, 1080, 1640, () => Interface.AlmanacPage(p)));
        yield return Fixed(Ui + "Backgrounds/background_pantry", 1080, 1640, p => p.Within(0, 0, 1080, 1640, () => Interface.PantryPage(p)));
        yield return Fixed(Ui + "Backgrounds/background_meadow", 900, 484, Interface.Meadow);
        // The signpost is drawn around its own middle, hence the move to (320, 150), half of 640
        // by 300. The logo below is moved likewise, but sits 22 under the middle of its height.
        yield return Fixed(L + "in_game_loading_label", 640, 300, p => p.At(320, 150, 1, () => Waterfront.Signpost(p)));
        yield return Fixed("Sprites/General/logo", 1060, 500, p => p.At(530, 272, 1, () => Logo.Draw(p)));
        yield return Fixed(Ui + "ScreenPrompt/notifications", 800, 420, Waterfront.Mailbox);
        yield return Backdrop("PlotPoints/Backgrounds/puddle_lane", Lane.Draw);
        yield return Backdrop("PlotPoints/Backgrounds/puddle_lane_side", Lane.DrawSide);
        yield return Backdrop("PlotPoints/Backgrounds/rooftops", Rooftops.Draw);

        // Static, so it cannot take in anything from the loop by accident; what a backdrop needs
        // comes through its parameters.
        static Sprite Backdrop(string name, Action<Pen> draw) => Fixed(name, 1080, 1920, p => p.Within(0, 0, 1080, 1920, () => draw(p)));
    }
}
