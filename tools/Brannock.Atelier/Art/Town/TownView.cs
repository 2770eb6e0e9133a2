/*
 * Paints a town map in two passes. The ground goes first, straight onto the canvas from far to
 * near; then Add collects things, businesses, collectors and people in _things, each with a depth
 * and a closure, and Draw runs them sorted at the end. Seen drops what lies too far outside the
 * window and reads the canvas matrix for it, so the canvas must be moved and scaled before Draw.
 * As _things is filled but not emptied, a view serves for one Draw.
 */
using SkiaSharp;

namespace Brannock.Atelier.Art;

/// <summary>A business on one of the map's places; what nobody has bought yet is grey.</summary>
internal sealed record Tenant(string Business, int Stage, bool Grey = false);

/// <summary>A map with its businesses and people, from back to front, at 100 pixels a world unit.</summary>
internal sealed class TownView(Pen p, TownMap map, bool night, SKRect window)
{
    /// <summary>
    /// Each channel is a weighted sum plus an offset, and alpha stays: black becomes 0.2, 0.18,
    /// 0.27 and white 0.92, 0.86, 0.97, a pale grey with a touch of blue.
    /// </summary>
    private static readonly SKColorFilter Grey =
        SKColorFilter.CreateColorMatrix([0.22f, 0.42f, 0.08f, 0, 0.2f, 0.2f, 0.4f, 0.08f, 0, 0.18f, 0.2f, 0.4f, 0.1f, 0, 0.27f, 0, 0, 0, 1, 0]);
    private static readonly SKColorFilter Evening = SKColorFilter.CreateBlendMode(Night.Tint, SKBlendMode.Modulate);

    private readonly List<(float Depth, Action Draw)> _things = [];
    private readonly string _set = night ? "night/" : "town/";

    public void Draw(int firstPlace, IReadOnlyList<Tenant> tenants, TownMap? front = null, bool people = true)
    {
        foreach (var s in map.Ground.Concat(front?.Ground ?? []).OrderByDescending(s => s.X + s.Y))
        {
            var at = TownMap.Middle(s);
            // A piece is three cells, so 225 (3 * 75) leads down from its middle to its near
            // corner, where the sprite is placed.
            if (Seen(at, 350)) Sprites.Find($"{_set}{s.Name}_{Ground.Variant(s.Name, s.X / 3, s.Y / 3)}").Draw(p, at.X, at.Y + 225, s.Mirrored);
        }
        foreach (var s in map.Things.Concat(front?.Things ?? []))
            Add(TownMap.Middle(s), at => Sprites.Find(_set + s.Name).Draw(p, at.X, at.Y, s.Mirrored));
        for (int k = 0; k < tenants.Count; k++)
        {
            var (tenant, place) = (tenants[k], map.Places[firstPlace + k]);
            Add(TownMap.Middle(place), at =>
            {
                if (night) Sprites.Find("night/pool").Draw(p, at.X, at.Y);
                // Grey wins over Evening, so an unbought business keeps its grey at night.
                House(p, Business.Find(tenant.Business), tenant.Stage, at.X, at.Y, place.Mirrored, tenant.Grey ? Grey : night ? Evening : null);
            });
        }
        // The family's places are anchors too
        foreach (var (name, unit) in (front?.Anchors ?? []).Where(a => Harbour.Collectors.Any(c => c.Name == a.Name)))
            Add(new(unit.X * 100, -unit.Y * 100), at =>
                Sprites.Find("Sprites/Avatars/collector_" + name + (name == "letterbox" ? ".disabled" : "")).Draw(p, at.X, at.Y));
        if (people) People(firstPlace, tenants);
        // A smaller y is further away. OrderBy is stable, so equal depths keep the order in which
        // they were added.
        foreach (var (_, draw) in _things.OrderBy(t => t.Depth)) draw();
    }

    /// <summary>A business with its parts at rest.</summary>
    public static void House(Pen p, Business b, int stage, float x, float y, bool mirrored = false, SKColorFilter? look = null)
    {
        var parts = b.Parts(stage);
        // The offset changes sign with the mirroring: a part with positive X lies left of x in a
        // plain house and right of it in a mirrored one.
        void Part(MovingPart m) =>
            Sprites.Find($"{b.Sprite(stage)}_{m.Name}").Draw(p, x + m.X * Plot.Full * (mirrored ? 1 : -1), y + m.Y * Plot.Full, mirrored, look);
        foreach (var m in parts.Where(m => m.Behind)) Part(m);
        Sprites.Find(b.Sprite(stage)).Draw(p, x, y, mirrored, look);
        foreach (var m in parts.Where(m => !m.Behind)) Part(m);
    }

    private void Add(SKPoint at, Action<SKPoint> draw)
    {
        if (Seen(at, 500)) _things.Add((at.Y, () => draw(at)));
    }

    /// <summary>Whoever helps a business stands at its door; the others are out for the weather.</summary>
    private void People(int firstPlace, IReadOnlyList<Tenant> tenants)
    {
        // A copy, so that taking out the helpers leaves Animal.All as it is; whoever remains walks
        // the streets.
        var idle = Animal.All.ToList();
        for (int k = 0; k < tenants.Count; k++)
        {
            if (tenants[k].Grey || idle.Find(a => a.Helps == tenants[k].Business) is not { } helper) continue;
            idle.Remove(helper);
            var (place, pose) = (map.Places[firstPlace + k], k % 2 == 0 ? Pose.Wave : Pose.Talk);
            var middle = TownMap.Middle(place);
            Somebody(helper, pose, new(middle.X + (place.Mirrored ? -165 : 165), middle.Y + 88), place.Mirrored);
        }
        Pose[] poses = [new("walk", 0.1f), Pose.Talk, new("walk", 0.35f), Pose.Think];
        foreach (var s in map.Ground.Where(s => s.X == s.Y && s.Name == "street"))
        {
            int n = s.X / 3;
            // The sum of TownMap.Middle with fractions of a cell. A plain street at 3, 3 gives 5.3
            // and 4.8, about 56 to the right of its middle and 82.5 above; a mirrored one goes as
            // far to the left.
            float x = s.X + 1.5f + (s.Mirrored ? 0.3f : 0.8f), y = s.Y + 1.5f + (s.Mirrored ? 0.8f : 0.3f);
            Somebody(idle[n % idle.Count], poses[n % poses.Length], new((x - y) * 112.5f, -(x + y) * 75), n % 3 == 0);
        }
    }

    private void Somebody(Animal who, Pose pose, SKPoint place, bool mirrored) =>
        Add(place, at => p.At(at.X, at.Y, 0.62f, () => p.Within(-130, -270, 260, 310, () =>
    {
        if (night) p.Seen(Evening, () => who.Draw(p, pose)); else who.Draw(p, pose);
    }), 0, mirrored));

    private bool Seen(SKPoint at, float margin)
    {
        var on = p.Canvas.TotalMatrix.MapPoint(at);
        // The margin is in map pixels and follows the canvas: 500 at a scale of 0.5 is 250 in the
        // window.
        float m = margin * p.Canvas.TotalMatrix.ScaleX;
        return on.X > window.Left - m && on.X < window.Right + m && on.Y > window.Top - m && on.Y < window.Bottom + m;
    }
}
