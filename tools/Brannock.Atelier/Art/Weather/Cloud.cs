/*
 * Turns a cloud's data into pictures and poses them on a skeleton. Joints gives the resting
 * places, and Find gives the picture for a joint in a certain mood and brightness. Parts runs Find
 * over the moods to collect the separate sprites, while the Draw methods use it to paint a whole
 * cloud directly. The static Draw sets the sun once behind a chapter's clouds and tells them to
 * leave out their own.
 */
using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>A sulky cloud, built from round puffs, back ones first. About 700 pixels wide around the origin.</summary>
internal sealed partial record Cloud(string Id, string Name, SKColor Dull, SKColor Bright, (float X, float Y, float R)[] Puffs,
    Eyes Eyes, Mouth Mouth, float Hand,
    Action<Pen, SKColor>? Back = null, Action<Pen, SKColor>? Front = null, Action<Pen, SKColor>? Over = null)
{
    /// <summary>Looks the other way when cross.</summary>
    public bool Left { get; init; }

    /// <summary>How far its hands move; the clips are made for Humphrey.</summary>
    public float Reach => Hand / 264;

    /// <summary>The face before anybody has tickled it.</summary>
    public string Sulk { get; init; } = "sulky";

    /// <summary>
    /// How bright a cloud is during a clip, from 0 for Dull to 1 for Bright. Draw looks the clip up
    /// here when it gets no cheer of its own, and a clip that is missing then throws.
    /// </summary>
    private static readonly Dictionary<string, float> Cheer = new()
    {
        ["sulky"] = 0, ["ticklish"] = 0.35f, ["tickle"] = 0.4f,
        ["giggling"] = 0.75f, ["beaming"] = 1
    };

    /// <summary>
    /// The sun has no parent, so moving "all" leaves it where it is. Brows rest 1.75 eye radii
    /// above the eyes: for Humphrey at -10 - 39 * 1.75, about -78.
    /// </summary>
    public Joint[] Joints =>
    [
        new("sun", null, 0, -130), new("all", null, 0, 0), new("body", "all", 0, 0), new("brow_left", "body", -Eyes.Dx, Eyes.Y - Eyes.R * 1.75f, -6),
        new("brow_right", "body", Eyes.Dx, Eyes.Y - Eyes.R * 1.75f, 6),
        new("eyes", "body", 0, 0, 0, Left ? -1 : 1), new("mouth", "body", Mouth.X, Mouth.Y), new("front", "body", 0, 0),
        new("hand_left", "body", -Hand, 92), new("hand_right", "body", Hand, 92),
    ];

    /// <summary>Bodies and hands exist dull and bright; the game fades from one to the other while the cloud cheers up.</summary>
    public Part? Find(string joint, Moment m, float? cheer)
    {
        // The colour is blended freely, but the name knows just two tones: 0.4 is called "_dull"
        // and 0.75 "_bright". Names and colours match exactly at 0 and 1, the values that Parts
        // asks for.
        var c = Mix(Dull, Bright, cheer ?? 0);
        string own = "cloud_" + Id, tone = cheer switch { null => "_", < 0.5f => "_dull", _ => "_bright" };
        return joint switch
        {
            "sun" => new("cloud_sun", Sun, false),
            "body" => new(own + "_body" + tone, p => Body(p, c)),
            "hand_left" or "hand_right" => new(own + "_hand" + tone, p =>
            {
                p.Ball(0, 0, 50, 42, Light(c, 0.12f));
                p.Stroke("M-30-14q6-14 22-17", Fade(White, 0.7f), 6);
            }),
            "brow_left" or "brow_right" => new(own + "_brow", p => p.Stroke("M-34 5Q0-14 34 5", Shade(Dull, 0.95f), 16), false),
            "eyes" => new($"{own}_eyes_{m.Eyes}", p => Eyes.Draw(p, m.Eyes), false),
            "mouth" => new($"{own}_mouth_{m.Mouth}", p => Mouth.Draw(p, m.Mouth), false),
            "front" => Front == null ? null : new(own + "_front", p => Front(p, Bright)),
            _ => null,
        };
    }

    /// <summary>Every picture that some mood can ask for, once.</summary>
    public static IEnumerable<Part> Parts()
    {
        // Joints without a picture, such as "all", give null, and OfType drops them. Shared
        // pictures, such as the sun or the two hands, come up repeatedly and are kept once by
        // their sprite name.
        var moods = Clips.Clouds.Faces.Select(f => Clips.Clouds.At(new("sulky", 0, f))).ToList();
        return All.SelectMany(c =>
            moods.SelectMany(m => c.Joints.SelectMany(j => new[] { c.Find(j.Name, m, 0), c.Find(j.Name, m, 1) }))).OfType<Part>().DistinctBy(part =>
            part.Sprite);
    }

    public void Draw(Pen p, Pose pose, float? cheer = null, bool sun = true)
    {
        var m = Clips.Clouds.At(pose.Clip == "sulky" ? pose with { Face = Sulk } : pose);
        float bright = cheer ?? Cheer[pose.Clip];
        // A smaller cloud moves its hands less far sideways: for a twin, Reach is 150 / 264, so 30
        // pixels become about 17. The lambda reads from m and not from hands, or it would call
        // itself.
        var hands = m with { Joint = j => j.StartsWith("hand") ? m[j] with { X = m[j].X * Reach } : m[j] };
        new Skeleton(Joints).Draw(p, hands, 6, new(-560, -560, 560, 560), joint => sun || joint != "sun" ? Find(joint, m, bright) : null);
    }

    /// <summary>All that hangs over the town at the end of a chapter, before one sun.</summary>
    public static void Draw(Pen p, int chapter, Pose pose, float? cheer = null)
    {
        var sun = Clips.Clouds.At(pose)["sun"];
        // The 130 repeats the resting height of the "sun" joint; change both together. A sun
        // scaled down to almost nothing is skipped.
        if (sun.ScaleX > 0.01f) p.At(sun.X, sun.Y - 130, sun.ScaleX, () => Sun(p), sun.Angle);
        foreach (var (cloud, x, y) in Chapters[chapter]) p.At(x, y, 1, () => cloud.Draw(p, pose, cheer, false));
    }

    private void Body(Pen p, SKColor c)
    {
        Back?.Invoke(p, c);
        // The puffs are joined into one shape first, so that the outline runs round the whole
        // cloud and not round every puff.
        var all = new SKPath();
        foreach (var (x, y, r) in Puffs) all = Pen.Join(all, Pen.Oval(x, y, r, r * 0.94f));
        p.Form(all, c, 17);
        p.Clip(all, () =>
        {
            var b = all.Bounds;
            // The centre lies 10 below the cloud's edge, so the clip keeps just the upper part as
            // shade along the belly.
            p.Soft(b.MidX, b.Bottom + 10, b.Width * 0.46f, 74, Fade(Shade(c, 0.7f), 0.4f), 26);
            foreach (var (x, y, r) in Puffs.SkipLast(1))
            {
                p.Soft(x - r * 0.3f, y - r * 0.4f, r * 0.42f, r * 0.34f, Fade(White, 0.42f), r * 0.16f);
                // Humphrey's left puff (-262, 36, 92) starts its crease at about (-205, 45) and
                // bends outwards. The fog's right puff, at y 0, gets none. The invariant format
                // keeps decimal commas out of the path.
                if (MathF.Abs(x) > 200 && y > 0) // a crease where the puff dips behind its neighbours
                    p.Stroke(FormattableString.Invariant($"M{x + r * 0.62f * MathF.Sign(-x)} {y + r * 0.1f}q{r * 0.1f * MathF.Sign(-x)} {r * 0.34f} {r * 0.34f * MathF.Sign(x)} {r * 0.5f}"), Fade(Shade(c, 0.8f), 0.34f), 5.5f);
            }
        });
        foreach (var (x, y, r) in Puffs.Where(q => q.Y < 0))
            p.Stroke(FormattableString.Invariant($"M{x - r * 0.68f} {y - r * 0.3f}q{r * 0.12f} {-r * 0.28f} {r * 0.36f} {-r * 0.36f}"),
                Fade(White, 0.65f), r * 0.08f);
        Over?.Invoke(p, c);
        // Cheeks come after Over, so mist cannot cover them. They belong to the body picture and
        // do not move with the eyes.
        foreach (int s in new[] { -1, 1 })
            p.Soft((Eyes.Dx + Eyes.R * 1.5f) * s, Eyes.Y + Eyes.R * 1.5f, Eyes.R, Eyes.R * 0.64f, Fade(Coral, 0.4f), 8);
    }

    private static void Sun(Pen p)
    {
        p.Soft(0, 0, 300, 300, Fade(Glow, 0.8f), 60);
        // Sixteen rays at 22.5 degrees fill the circle. Long ones reach 277 from the centre and
        // short ones 259, halfway between the ends of the curve and its control point.
        for (int k = 0; k < 16; k++)
            p.At(0, 0, 1, () =>
                p.Outlined(5, () =>
                p.Form(k % 2 == 0 ? "M-22-232Q0-322 22-232Q0-224-22-232z" : "M-15-232Q0-286 15-232Q0-226-15-232z", Orange, 4)), k * 22.5f);
        p.Outlined(5, () => p.Ball(0, 0, 214, 214, Palette.Sun));
        p.Stroke("M-168-64Q-132-146-48-172", Fade(White, 0.85f), 16);
    }
}
