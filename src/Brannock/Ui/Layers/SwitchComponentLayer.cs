namespace Brannock.Ui;

/// <summary>Lifts things to another layer, such as that of hero moments, and puts them back. Switches nest.</summary>
public interface ISwitchComponentLayer
{
    void SwitchLayer(string layerName);
    void SwitchLayerInChildren(string layerName);
    void RevertLayer();
    void RevertLayerInChildren();
}

/// <summary>
/// Lifts its own node: a picture, a figure, sparks, a text or a canvas. All of them take their layer from a canvas, which
/// is there only as long as it is needed.
/// </summary>
public sealed class SwitchComponentLayer : Component, ISwitchComponentLayer
{
    private readonly Stack<(SortingLayer Layer, bool OverridesSorting)> m_previousLayers = new();

    private Canvas? m_canvas;

    private Canvas Canvas => m_canvas ??= Get<Canvas>() ?? Node.Add(new Canvas { OverrideSorting = false });

    public void SwitchLayer(string layerName)
    {
        m_previousLayers.Push((Canvas.Layer, Canvas.OverrideSorting));
        (Canvas.Layer, Canvas.OverrideSorting) = (SortingLayers.ByName(layerName), true);
    }

    public void RevertLayer()
    {
        if (m_previousLayers.TryPop(out var previous)) (Canvas.Layer, Canvas.OverrideSorting) = previous;
    }

    public void SwitchLayerInChildren(string layerName) => Node.SwitchLayers(layerName);

    public void RevertLayerInChildren() => Node.RevertLayers();
}

/// <summary>Switches all that lies below it, hidden things included.</summary>
public sealed class SwitchLayerRoot : Component, ISwitchComponentLayer
{
    public void SwitchLayer(string layerName) { }

    public void RevertLayer() { }

    public void SwitchLayerInChildren(string layerName) => Node.SwitchLayers(layerName);

    public void RevertLayerInChildren() => Node.RevertLayers();
}

internal static class LayerSwitches
{
    public static void SwitchLayers(this Node node, string layerName)
    {
        foreach (var switched in node.GetAllInChildren<ISwitchComponentLayer>(withInactive: true)) switched.SwitchLayer(layerName);
    }

    public static void RevertLayers(this Node node)
    {
        foreach (var switched in node.GetAllInChildren<ISwitchComponentLayer>(withInactive: true)) switched.RevertLayer();
    }
}
