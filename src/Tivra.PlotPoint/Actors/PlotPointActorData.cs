/*
 * Describes what an actor shows: its place and layer, and for writing also the size, font and
 * colour. Each concrete class holds a prototype node, set by PlotPointController.Initialize;
 * CreateActor clones that node under the parent, then calls Set on the clone with this same
 * record. Creating an actor therefore needs a prototype that was set earlier on the same thread.
 */
namespace Tivra.PlotPoint;

public abstract class PlotPointBaseActorData : IPlotPointActorData
{
    protected Vector2 _position;
    protected Vector2 _scale = Vector2.One;
    protected Vector3 _rotation;
    protected PlotPointLayer _layer;
    /// <summary>
    /// May be negative. The layer resolver adds it to ten times the layer, so Midground with -2
    /// lands 8 above the screen's own order.
    /// </summary>
    [AtLeast(int.MinValue)] protected int _layerOffset;

    public virtual Vector3 position => new(_position, 0);
    public virtual Vector3 scale => new(_scale, 0);
    /// <summary>Degrees; on a flat screen only the last one shows.</summary>
    public virtual Vector3 rotation => _rotation;
    public virtual PlotPointLayer layer => _layer;
    public int layerOffset => _layerOffset;

    public abstract IPlotPointActor CreateActor(Node parent);

    /// <summary>
    /// A shallow copy. The fields declared in this family are values and strings, so moving the
    /// clone leaves the source where it was; a subclass that adds a list or array would share it
    /// with its clone unless it overrides this.
    /// </summary>
    public virtual IPlotPointActorData Clone() => (IPlotPointActorData)MemberwiseClone();

    public virtual void SetLayerValues(PlotPointLayer newLayer, int newLayerOffset) => (_layer, _layerOffset) = (newLayer, newLayerOffset);

    public virtual void SetPosition(Vector2 newPosition) => _position = newPosition;

    /// <summary>
    /// Throws InvalidOperationException while the prototype is null. The clone is filled before it
    /// is returned, so callers need not call Set themselves.
    /// </summary>
    protected IPlotPointActor CreateActor(Node? prototype, Node parent)
    {
        var actor = (prototype ?? throw new InvalidOperationException($"No screen shows a {GetType().Name} yet")).CloneInto(parent).Need<IPlotPointActor>();
        actor.Set(this);
        return actor;
    }
}

public class PlotPointImageActorData : PlotPointBaseActorData
{
    /// <summary>
    /// Each thread has its own slot: a prototype set on one thread is still null on another.
    /// </summary>
    [ThreadStatic] private static Node? s_prototype;

    [Art] protected string _sprite = "";

    /// <summary>What all of them are made from.</summary>
    public static Node? prototype { set => s_prototype = value; }

    public virtual string sprite => _sprite;

    public override IPlotPointActor CreateActor(Node parent) => CreateActor(s_prototype, parent);
}

/// <summary>Something to read. Its font is one of the game's text styles; without a name the template's stays.</summary>
public abstract class PlotPointWritingActorData : PlotPointBaseActorData
{
    protected Vector2 _dimensions;
    [Needed] protected string _text = "Text";
    [Optional] protected string _font = "";
    protected PlotPointFontStyle _fontStyle;
    [Reads(Markup.ColorPattern, "#3FC3D3"), Optional] protected string _fontColor = "";
    protected PlotPointTextAnchor _alignment = PlotPointTextAnchor.MiddleCenter;

    public virtual Vector2 dimensions => _dimensions;
    public virtual string text => _text;
    public virtual string font => _font;
    public virtual PlotPointFontStyle fontStyle => _fontStyle;
    /// <summary>
    /// White is used whenever ParseColor gives null.
    /// </summary>
    public virtual Color fontColor => Markup.ParseColor(_fontColor) ?? Color.White;
    public virtual PlotPointTextAnchor alignment => _alignment;
}

public class PlotPointTextActorData : PlotPointWritingActorData
{
    [ThreadStatic] private static Node? s_prototype;

    protected int _fontSize = 14;

    /// <summary>
    /// The single argument fills both components, so a new text measures 100 by 100.
    /// </summary>
    public PlotPointTextActorData() => (_dimensions, _fontColor) = (new(100), "#FFFFFF");

    public static Node? prototype { set => s_prototype = value; }

    public virtual int fontSize => _fontSize;

    public override IPlotPointActor CreateActor(Node parent) => CreateActor(s_prototype, parent);
}

public class PlotPointSpeechBubbleActorData : PlotPointWritingActorData
{
    [ThreadStatic] private static Node? s_prototype;

    [Optional] protected string _speaker = "";
    protected bool _flip;

    public PlotPointSpeechBubbleActorData() => (_dimensions, _fontColor) = (new(200, 150), "#000000");

    public static Node? prototype { set => s_prototype = value; }

    /// <summary>The name over the bubble; empty for none.</summary>
    public virtual string speaker => _speaker;
    public virtual bool flip => _flip;

    public override IPlotPointActor CreateActor(Node parent) => CreateActor(s_prototype, parent);
}
