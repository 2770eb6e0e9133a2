namespace Brannock.Engine;

/// <summary>Back to front.</summary>
public enum SortingLayer
{
    World,
    WorldForeground,
    WorldUi,
    Overlay,
    HeroMoment,
    Default,
    Highlight,
    PlotPoint,
    Popup,
    Tutorial,
}

public static class SortingLayers
{
    private static readonly string[] s_names =
    [
        "World", "WorldSpace/Foreground", "WorldSpace/UI", "Overlay", "HeroMoment", "ScreenSpace/Default",
        "ScreenSpace/Highlight", "ScreenSpace/PlotPoint", "ScreenSpace/Popup", "ScreenSpace/Tutorial",
    ];

    public static string Name(this SortingLayer layer) => s_names[(int)layer];

    public static SortingLayer ByName(string name) =>
        Array.IndexOf(s_names, name) is >= 0 and var index
            ? (SortingLayer)index
            : throw new ArgumentException($"There is no layer \"{name}\"", nameof(name));

    /// <summary>The layer that shows the node: its canvas's, else the world's or, with a rectangle, the interface's.</summary>
    public static SortingLayer Layer(this Node node)
    {
        for (var at = node; at is not null; at = at.Parent)
            if (at.Get<Canvas>() is { OverrideSorting: true } canvas) return canvas.Layer;
        return node.Rect is null ? SortingLayer.World : SortingLayer.Default;
    }

    /// <summary>Drawn by the world's camera, not by the interface's.</summary>
    public static bool IsWorld(this SortingLayer layer) => layer <= SortingLayer.HeroMoment;
}
