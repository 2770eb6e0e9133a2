using SkiaSharp;

namespace Brannock.Atelier.Art;

/// <summary>Where a part hangs, measured from the pivot of its parent, and how it rests there.</summary>
internal sealed record Joint(string Name, string? Parent, float X, float Y, float Angle = 0, float ScaleX = 1, float ScaleY = 1);

/// <summary>A picture that a joint can show. Parts of a face have no line of their own.</summary>
internal sealed record Part(string Sprite, Action<Pen> Recipe, bool Line = true)
{
    public void Draw(Pen p, float line)
    {
        if (Line) p.Outlined(line, () => Recipe(p));
        else Recipe(p);
    }
}

/// <summary>Joints from back to front. "all" is the figure itself; what does not hang from it, such as a puddle, stays when the figure jumps.</summary>
internal sealed class Skeleton(IEnumerable<Joint> joints)
{
    private readonly Dictionary<string, Joint> _joints = joints.ToDictionary(j => j.Name);

    /// <summary>Draws the figure at one moment; <paramref name="reach"/> is what the largest part needs around its pivot.</summary>
    public void Draw(Pen p, Moment m, float line, SKRect reach, Func<string, Part?> find)
    {
        foreach (var joint in _joints.Values.OrderBy(j => Over(j, m)))
        {
            var at = Place(joint, m);
            if (MathF.Abs(at.ScaleX * at.ScaleY - at.SkewX * at.SkewY) < 1e-4f || find(joint.Name) is not { } part) continue;
            p.On(at, () => { p.Canvas.ClipRect(reach); part.Draw(p, line); }); // a clip keeps the layers of outlines small
        }
    }

    /// <summary>A raised arm lies over the face, and what it holds with it.</summary>
    private bool Over(Joint j, Moment m) => m[j.Name].Over || (j.Parent != null && Over(_joints[j.Parent], m));

    private SKMatrix Place(Joint j, Moment m)
    {
        var k = m[j.Name];
        return (j.Parent == null ? SKMatrix.Identity : Place(_joints[j.Parent], m)).PreConcat(SKMatrix.CreateTranslation(j.X + k.X, j.Y + k.Y))
            .PreConcat(SKMatrix.CreateRotationDegrees(j.Angle + k.Angle)).PreConcat(SKMatrix.CreateScale(j.ScaleX * k.ScaleX, j.ScaleY * k.ScaleY));
    }
}
