namespace Brannock.Story;

/// <summary>Darkens the window around a bright spot, and takes every tap but those that reach the target.</summary>
public sealed class TutorialShade : Component
{
    /// <summary>Left of the spot, right of it, below and above.</summary>
    private List<Node> m_sides = null!;
    private Node m_spot = null!;
    private TutorialBlocker m_blocker = null!;

    /// <param name="spot">In the interface's space; empty for a shade without one.</param>
    /// <param name="target">What may be tapped.</param>
    /// <param name="around">May be tapped as well.</param>
    public void Show(RectF spot, Node? target, Node? around)
    {
        var camera = Loop.Use<Cameras>().Interface;
        // Between two pixels the spot's picture would leave a bright seam
        var (window, min, max) = (camera.Sight, OnPixel(spot.Min), OnPixel(spot.Max));
        (m_blocker.Target, m_blocker.Around) = (target, around);
        Place(m_spot, min, max);
        Place(m_sides[0], window.Min, new(min.X, window.Top));
        Place(m_sides[1], new(max.X, window.Y), window.Max);
        Place(m_sides[2], new(min.X, window.Y), new(max.X, min.Y));
        Place(m_sides[3], new(min.X, max.Y), new(max.X, window.Top));

        Vector2 OnPixel(Vector2 point) => camera.ScreenToWorld(Vector2.Round(camera.WorldToScreen(point)));
    }

    private static void Place(Node part, Vector2 min, Vector2 max)
    {
        part.SetActive(max.X > min.X && max.Y > min.Y);
        part.Rect!.Size = max - min;
        part.WorldPosition = (min + max) / 2;
    }
}

/// <summary>Is hit everywhere but where a tap would reach the target.</summary>
public sealed class TutorialBlocker : Graphic
{
    public TutorialBlocker() => Hit = true;

    internal Node? Target { get; set; }
    internal Node? Around { get; set; }

    public override bool Contains(Vector2 world)
    {
        if (Target is not { } target) return true;
        Hit = false;
        var below = Loop.Use<Pointers>().HitTest(Loop.Use<Cameras>().Interface.WorldToScreen(world))?.Node;
        Hit = true;
        return !IsPartOf(target) && !IsPartOf(Around);

        bool IsPartOf(Node? whole) => whole is not null && (below == whole || below?.IsBelow(whole) == true);
    }

    protected override void Draw(IPainter painter) { }
}
