using SkiaSharp;
using static Brannock.Atelier.Art.Palette;

namespace Brannock.Atelier.Art;

internal enum Floor { Lawn, Earth, Flags, Sand, Water, Checks }

/// <summary>
/// A trade of the town: its sign, its colour, what its lot is paved with and how its house is drawn. Everything is drawn with
/// the front to the lower left; the town mirrors what stands on its right.
/// </summary>
internal sealed partial record Business(string Word, string Name, SKColor Colour, Floor Floor, Action<Pen> Emblem, Action<Plot> House)
{
    public static readonly Business[] All =
    [
        new("puddle_course", "Puddle Jumping Course", Sky, Floor.Lawn, Emblems.Splash, PuddleCourse),
        new("kettle_cart", "Singing Kettle Cart", Coral, Floor.Flags, Emblems.Kettle, KettleCart),
        new("umbrella_clinic", "Umbrella Clinic", Teal, Floor.Lawn, Emblems.Umbrella, UmbrellaClinic),
        new("duck_ferry", "Duck Ferry", Sun, Floor.Water, Emblems.Duck, DuckFerry),
        new("sock_dryer", "Great Sock Dryer", Orange, Floor.Lawn, Emblems.Sock, SockDryer),
        new("rainbow_kiosk", "Rainbows by the Slice", Pink, Floor.Flags, Emblems.Slice, RainbowKiosk),
        new("snail_derby", "Snail Derby", Green, Floor.Sand, Emblems.Snail, SnailDerby),
        new("cloud_laundry", "Cloud Laundry", Sky, Floor.Flags, Emblems.Cloud, CloudLaundry),
        new("balloon_post", "Balloon Post", Navy, Floor.Lawn, Emblems.AirMail, BalloonPost),
        new("thunder_theatre", "Thunder Theatre", Berry, Floor.Flags, Emblems.Moustache, ThunderTheatre),
        new("moon_bakery", "Moonlight Bakery", Navy, Floor.Flags, Emblems.Moon, MoonBakery),
        new("lighthouse_disco", "Lighthouse Disco", Coral, Floor.Checks, Emblems.MirrorBall, LighthouseDisco),
    ];

    /// <summary>Stands wherever a business has no picture of its own.</summary>
    public static readonly Business Unknown = new("placeholder", "Building Site", Sun, Floor.Earth, Icons.Hammer, BuildingSite);

    public const int Stages = 3;

    public static Business Find(string word) => All.First(b => b.Word == word);

    /// <summary>The sprite of a stage: its name carries the card level from which it is shown.</summary>
    public string Sprite(int stage) => $"generator_{Word}_{stage * 3}";

    /// <summary>What moves at this stage, found by drawing the house nowhere.</summary>
    public IReadOnlyList<MovingPart> Parts(int stage)
    {
        using var nowhere = new SKNoDrawCanvas(1, 1);
        var plot = new Plot(new Pen(nowhere), stage);
        House(plot);
        return plot.Parts;
    }

    /// <summary>The whole business around the middle of its lot, at rest or a share of the way through its parts' motion.</summary>
    public void Draw(Pen p, int stage, float share = 0, bool collecting = false)
    {
        var parts = Parts(stage);
        void Draw(MovingPart m)
        {
            var (x, y, angle, scale) = (collecting ? m.Collect : m.Produce).At(share);
            p.At(m.X + x, m.Y + y, scale, () => m.Draw(p), angle);
        }
        foreach (var m in parts.Where(m => m.Behind)) Draw(m);
        DrawStill(p, stage);
        foreach (var m in parts.Where(m => !m.Behind)) Draw(m);
    }

    /// <summary>The lot and the house without what moves.</summary>
    public void DrawStill(Pen p, int stage)
    {
        var plot = new Plot(p, stage);
        Lots.Slab(plot, Floor, Colour);
        p.Canvas.Save();
        p.Canvas.Translate(0, -Plot.Kerb);
        if (stage == 2) Lots.Lamps(plot, true, Floor == Floor.Water);
        House(plot);
        if (stage == 2) Lots.Lamps(plot, false, Floor == Floor.Water);
        p.Canvas.Restore();
    }
}
