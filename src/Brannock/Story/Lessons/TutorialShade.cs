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
    public void Show(RectF spot, Node? target)
    {
        var window = Loop.Use<Cameras>().Interface.Sight;
        m_blocker.Target = target;
        Place(m_spot, spot.Min, spot.Max);
        Place(m_sides[0], window.Min, new(spot.X, window.Top));
        Place(m_sides[1], new(spot.Right, window.Y), window.Max);
        Place(m_sides[2], new(spot.X, window.Y), new(spot.Right, spot.Y));
        Place(m_sides[3], new(spot.X, spot.Top), new(spot.Right, window.Top));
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

    public override bool Contains(Vector2 world)
    {
        if (Target is not { } target) return true;
        Hit = false;
        var below = Loop.Use<Pointers>().HitTest(Loop.Use<Cameras>().Interface.WorldToScreen(world))?.Node;
        Hit = true;
        return below != target && below?.IsBelow(target) != true;
    }

    protected override void Draw(IPainter painter) { }
}
