namespace Brannock.Engine;

/// <summary>Keeps its node's rectangle at a part of the window.</summary>
public abstract class WindowSized : Arranged
{
    protected abstract RectF Place(in RectF window);

    protected internal override bool Arrange()
    {
        var place = Place(Loop.Use<Cameras>().Interface.Sight);
        var rect = Node.Rect ??= new();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0.5f), new(0.5f), new(0.5f));
        if (rect.SizeDelta == place.Size && Vector2.DistanceSquared(Node.WorldPosition, place.Center) < 0.01f) return false;
        rect.SizeDelta = place.Size;
        Node.WorldPosition = place.Center;
        return true;
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Arrange();
    }
}

/// <summary>The root of an interface: the middle column, 1080 units wide and as high as the window.</summary>
public sealed class MiddleColumn : WindowSized
{
    protected override RectF Place(in RectF window) => window with { X = -Cameras.DesignWidth / 2, Width = Cameras.DesignWidth };
}

/// <summary>Covers the whole window, wherever in the column its node stands.</summary>
public sealed class WholeWindow : WindowSized
{
    protected override RectF Place(in RectF window) => window;
}
