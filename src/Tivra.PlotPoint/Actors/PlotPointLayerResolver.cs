/*
 * Computes a canvas order as root + layer * 10 + offset: a screen at 100 with Foreground and -3
 * gives 117. The root is the order of the enclosing controller's canvas, or 0 if there is none.
 * Offsets of ten or more reach into the next layer.
 */
namespace Tivra.PlotPoint;

/// <summary>Gives an actor its place in the drawing order of the story screen: ten orders to a layer.</summary>
public class PlotPointLayerResolver : Component
{
    public const int LAYER_SIZE = 10;

    protected PlotPointLayer _layer;
    protected int _layerOffset;
    protected Canvas? _canvas;
    protected int _root;

    public virtual PlotPointLayer layer => _layer;
    public virtual int layerOffset => _layerOffset;

    /// <summary>
    /// May run before Awake: the values are then merely stored, and Awake applies them once it has
    /// the canvas.
    /// </summary>
    public virtual void Set(PlotPointLayer newLayer, int newLayerOffset)
    {
        (_layer, _layerOffset) = (newLayer, newLayerOffset);
        Resolve();
    }

    protected override void Awake()
    {
        _canvas = Node.Need<Canvas>();
        _canvas.OverrideSorting = true;
        if (Node.GetInParents<PlotPointController>()?.Get<Canvas>() is { } screen)
        {
            _root = screen.Order;
            _canvas.Layer = screen.Layer;
        }
        Resolve();
    }

    protected virtual void Resolve()
    {
        if (_canvas is not null)
        {
            _canvas.Order = (short)(_root + (int)_layer * LAYER_SIZE + _layerOffset);
        }
    }
}
