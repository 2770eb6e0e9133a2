namespace Brannock.Engine;

/// <summary>The root of an interface: the middle column of the window, 1080 units wide and as high as the window.</summary>
public sealed class MiddleColumn : Component, IArranged
{
    public bool Arrange() => WindowSized.Fit(Node, Loop.Use<Cameras>().Interface.Sight with { X = -Cameras.DesignWidth / 2, Width = Cameras.DesignWidth });

    protected internal override void OnEnable()
    {
        Loop.Use<LayoutPass>().Add(this);
        Arrange();
    }

    protected internal override void OnDisable() => Loop.Use<LayoutPass>().Remove(this);
}

/// <summary>Covers the whole window, wherever in the column its node stands.</summary>
public sealed class WholeWindow : Component, IArranged
{
    public bool Arrange() => WindowSized.Fit(Node, Loop.Use<Cameras>().Interface.Sight);

    protected internal override void OnEnable()
    {
        Loop.Use<LayoutPass>().Add(this);
        Arrange();
    }

    protected internal override void OnDisable() => Loop.Use<LayoutPass>().Remove(this);
}

internal static class WindowSized
{
    public static bool Fit(Node node, in RectF place)
    {
        var rect = node.Rect ??= new();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0.5f), new(0.5f), new(0.5f));
        var moved = rect.SizeDelta != place.Size || Vector2.DistanceSquared(node.WorldPosition, place.Center) > 0.01f;
        if (!moved) return false;
        rect.SizeDelta = place.Size;
        node.WorldPosition = place.Center;
        return true;
    }
}
