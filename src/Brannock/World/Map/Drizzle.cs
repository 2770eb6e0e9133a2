using System.Numerics;

namespace Brannock.World;

/// <summary>Draws the rain over whatever part of the town is in sight.</summary>
public sealed class Drizzle : Graphic
{
    /// <summary>Drops over a square unit of the world, and how far they fall to the left.</summary>
    private const float DENSITY = 0.2f, SLANT = 0.3f;
    private const float LENGTH = 0.57f, WIDTH = 0.04f, SPEED = 9;

    private readonly List<Drop> m_drops = [];
    private readonly Random m_random = new(12);

    protected override void Draw(IPainter painter)
    {
        var sight = Loop.Use<Cameras>().World.Sight;
        var count = (int)(DENSITY * sight.Width * sight.Height);
        while (m_drops.Count < count) m_drops.Add(MakeDrop());
        var height = sight.Height + 2 * LENGTH;
        for (var i = 0; i < count; i++)
        {
            var drop = m_drops[i];
            var fallen = (float)((drop.Start * height + Time.Now * SPEED * drop.Size) % height);
            var x = sight.X + drop.X * (sight.Width + SLANT * height) - SLANT * fallen;
            var matrix = new Matrix3x2(1, 0, SLANT, 1, x, sight.Top + LENGTH - fallen);
            painter.Fill(new(0, 0, WIDTH * (0.5f + drop.Size), LENGTH * drop.Size), matrix, drop.Color);
        }
    }

    private Drop MakeDrop() =>
        new(m_random.NextSingle(), m_random.NextSingle(), 0.5f + 0.8f * m_random.NextSingle(),
            Color.White with { A = (byte)m_random.Next(36, 80) });

    private readonly record struct Drop(float X, float Start, float Size, Color Color);
}
