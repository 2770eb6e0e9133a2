/*
 * Shows a plain text: Set places the node through the base class, writes the label, and sizes the
 * node to the data's dimensions.
 */
namespace Tivra.PlotPoint;

public class PlotPointTextActor : PlotPointBaseActor
{
    protected PlotPointTextActorData? _data;
    protected Label m_label = null!;

    public override IPlotPointActorData? data => _data;

    public override void Set(IPlotPointActorData newData)
    {
        base.Set(newData);
        _data = (PlotPointTextActorData)newData;
        SetName(_data.text);
        Write(m_label, _data);
        m_label.Size = _data.fontSize;
        Node.Rect!.Size = _data.dimensions;
    }

    /// <summary>
    /// Size, colour and alignment are rewritten by Set, but an empty font would not undo an earlier
    /// style.
    /// </summary>
    public override bool ShouldReuse(IPlotPointActorData newData) => newData is PlotPointTextActorData text && text.font == _data?.font;

    public override Vector2 GetDimensions() => _data?.dimensions ?? default;
}
