using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

/// <summary>How a figure differs from the common frame: all of it, the width of its trunk, its head.</summary>
internal sealed record Build(float Size = 1, float Girth = 1, float Head = 1);

/// <summary>Clothes. The pattern is cut to the coat's outline; ornaments and the hat may stick out of it.</summary>
internal sealed record Costume(string Id, SKColor Coat, SKColor Sleeve, SKColor Trousers, SKColor Boots, Action<Pen>? Pattern = null,
    Action<Pen>? Ornament = null, Action<Pen>? Hat = null);

/// <summary>A neighbour, and the business that he or she helps first. Feet at the origin, about 200 pixels tall without hat and ears.</summary>
internal sealed partial record Animal(string Id, string Name, string? Helps, SKColor Backdrop, SKColor Paw, Action<Pen,
    float> Head, Action<Pen>? Tail,
    Eyes Eyes, Mouth Mouth, Costume[] Costumes)
{
    /// <summary>How far the face moves over the head when the figure turns to walk.</summary>
    private const float Turn = 12;
    private static readonly SKRect Reach = new(-130, -220, 130, 130);
    public const string Trunk = "M-26-63Q0-74 26-63C42-42 48-18 45 0Q40 10 0 10T-45 0C-48-18-42-42-26-63z";

    public Build Build { get; init; } = new();

    public static Animal Find(string id) => All.First(a => a.Id == id);

    /// <summary>Seen from the front or turned to the right. Left and right are the viewer's.</summary>
    public Joint[] Joints(bool turned)
    {
        float s = Build.Size, g = Build.Girth, h = Build.Head;
        Joint[] face(float t) =>
        [
            new("eyes", "head", t * 0.9f, 0, 0, t > 0 ? 0.94f : 1), new("mouth", "head", Mouth.X + t * 1.1f, Mouth.Y),
            new("brow_left", "head", t - Eyes.Dx, Eyes.Y - Eyes.R - 7, -12), new("brow_right", "head", t * 0.8f + Eyes.Dx, Eyes.Y - Eyes.R - 7, 12),
            new("hat", "head", t * 0.25f, 0),
        ];
        Joint[] trunk = turned
            ?
            [
                new("tail", "body", -8 * g, -10, 0, -1), new("arm_right", "body", 17 * g, -52, -16), new("item_right", "arm_right", 0, 46),
                new("leg_right", "all", 4, -30), new("leg_left", "all", -2, -30),
                new("body", "all", 0, -30), new("head", "body", 5, -60, 0, h, h), .. face(Turn), new("arm_left", "body", -14 * g, -52, 12),
                new("item_left", "arm_left", 0, 46),
            ]
            :
            [
                new("tail", "body", 0, -10), new("leg_left", "all", -18, -30, 0, -1), new("leg_right", "all", 18, -30), new("body", "all", 0, -30),
                new("arm_left", "body", -30 * g, -54, 27),
                new("item_left", "arm_left", 0, 46), new("arm_right", "body", 30 * g, -54, -27), new("item_right", "arm_right", 0, 46),
                new("head", "body", 0, -60, 0, h, h), .. face(0),
            ];
        return [new("puddle", null, 0, 0, 0, s, s), new("all", null, 0, 0, 0, s, s), .. trunk, new("mark", null, 66 * s, -222 * s, 0, s, s),
            new("splash", null, 0, 0, 0, s, s)];
    }

    /// <summary>What a joint shows in these clothes at this moment; nothing for an empty hand or a bare head.</summary>
    public Part? Find(string joint, Costume c, Moment m)
    {
        string own = "char_" + Id, dressed = $"{own}_{c.Id}", turned = m.Turned ? "_turned" : "";
        float t = m.Turned ? Turn : 0;
        return joint switch
        {
            "tail" => Tail == null ? null : new(own + "_tail", Tail),
            "leg_left" or "leg_right" => new(dressed + "_leg", p => Leg(p, c)),
            "arm_left" or "arm_right" => new(dressed + "_arm", p => Arm(p, c)),
            "body" => new(dressed + "_body" + turned, p => Body(p, c, t)),
            "head" => new(own + "_head" + turned, p => Head(p, t)),
            "eyes" => new($"{own}_eyes_{m.Eyes}", p => Eyes.Draw(p, m.Eyes), false),
            "mouth" => new($"{own}_mouth_{m.Mouth}", p => Mouth.Draw(p, m.Mouth), false),
            "brow_left" or "brow_right" => new(own + "_brow", Eyes.Brow, false),
            "hat" => c.Hat == null ? null : new(dressed + "_hat", c.Hat),
            "item_left" or "item_right" => m.Held == "" ? null : new("item_" + m.Held, p => Marks.Items[m.Held](p)),
            "mark" => m.Mark == "" ? null : new("mark_" + m.Mark, p => Marks.All[m.Mark](p)),
            "puddle" => new("effect_puddle", Marks.Puddle, false),
            "splash" => new("effect_splash", Marks.Splash, false),
            _ => null,
        };
    }

    public void Draw(Pen p, Pose pose, int costume = 0, bool shadow = true, bool tail = true)
    {
        var now = pose.Now;
        float near = Build.Size * now["all"].ScaleX * (1 + now["all"].Y / 150); // high up the shadow is small
        if (shadow && near > 0.02f) p.Soft(8, 0, 54 * near, 13 * near, Fade(Ink, 0.3f), 4);
        new Skeleton(Joints(now.Turned)).Draw(p, now, 3, Reach, joint => tail || joint != "tail" ? Find(joint, Costumes[costume], now) : null);
    }

    private void Body(Pen p, Costume c, float turn) => p.On(SKMatrix.CreateScale(Build.Girth, 1), () =>
    {
        using var trunk = Pen.Svg(Trunk);
        p.Form(trunk, c.Coat, 5);
        if (c.Pattern != null) p.Clip(trunk, () => p.At(turn, 0, 1, () => c.Pattern(p)));
        if (c.Ornament != null) p.At(turn * 0.8f, 0, 1, () => c.Ornament(p));
    });

    private void Arm(Pen p, Costume c)
    {
        p.Ball(0, 45, 12, 12, Paw);
        p.Form("M-10-3Q0-13 10-3L13.5 33Q0 43-13.5 33z", c.Sleeve, 3);
        p.Stroke("M-12 32Q0 40 12 32", Light(c.Sleeve, 0.5f), 4);
    }

    private static void Leg(Pen p, Costume c)
    {
        p.Form("M-13-8h26v27q-13 6-26 0z", c.Trousers, 3);
        p.Form("M-13 12h25q1 5 2 7q7 2 7 9q0 4-6 4h-24q-6 0-5-6z", c.Boots, 3.5f);
        p.Stroke("M-11 13h21", Light(c.Boots, 0.5f), 3.5f);
    }
}
