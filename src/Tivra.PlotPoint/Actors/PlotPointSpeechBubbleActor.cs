/*
 * Shows a text in a resizable body with a tail and, where the node has one, a name plate. Set
 * stores the data before it mirrors tail and body, because Side reads the flip from there.
 */
namespace Tivra.PlotPoint;

/// <summary>It stands on the tip of its tail; a flipped one reaches to the other side.</summary>
public class PlotPointSpeechBubbleActor : PlotPointBaseActor
{
    protected PlotPointSpeechBubbleActorData? _data;
    protected Picture m_tail = null!;
    protected Picture m_body = null!;
    protected Label m_text = null!;
    protected Label? m_speaker;

    public override IPlotPointActorData? data => _data;

    public override void Set(IPlotPointActorData newData)
    {
        base.Set(newData);
        _data = (PlotPointSpeechBubbleActorData)newData;
        SetName(_data.text);
        Write(m_text, _data);
        m_body.Node.Rect!.Size = _data.dimensions;
        m_tail.Node.Scale = m_tail.Node.Scale with { X = Side(m_tail.Node.Scale.X) };
        m_body.Node.Position = m_body.Node.Position with { X = Side(m_body.Node.Position.X) };
        ShowSpeaker(_data.speaker);
    }

    /// <summary>
    /// Taking the absolute value first makes repeated calls harmless: 20 and -20 both become -20
    /// when flipped and 20 when not, so a reused bubble doesn't swing back and forth.
    /// </summary>
    private float Side(float length) => _data!.flip ? -MathF.Abs(length) : MathF.Abs(length);

    /// <summary>The plate is as wide as the name.</summary>
    protected virtual void ShowSpeaker(string speaker)
    {
        if (m_speaker is null)
        {
            return;
        }
        var plate = m_speaker.Node.Parent!;
        plate.SetActive(speaker.Length > 0);
        m_speaker.Text = speaker;
        // The text must be set before it is measured. The plate's height serves as the side
        // margin: a name 80 wide on a plate 24 high gives 104.
        plate.Rect!.Size = plate.Rect.Size with { X = m_speaker.PreferredSize().X + plate.Rect.Size.Y };
    }

    public override bool ShouldReuse(IPlotPointActorData newData) => newData is PlotPointSpeechBubbleActorData bubble && bubble.font == _data?.font;

    /// <summary>
    /// Half the body's height is added to the body's own position, not to that of the actor's node,
    /// which can lie elsewhere.
    /// </summary>
    public override Vector2 GetPosition() => m_body.Node.WorldPosition + new Vector2(0, GetDimensions().Y / 2);

    public override Vector2 GetDimensions() => m_body.Node.Rect!.Size;
}
