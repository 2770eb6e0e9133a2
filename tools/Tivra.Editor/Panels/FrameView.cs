/*
 * Shows one frame as a numbered button and passes itself to onFrameSelected when clicked. Set
 * fills and shows the view, while Clear hides it and puts its index at -1, so that a later list
 * can use it again.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>A frame's button in the strip.</summary>
public class FrameView : Component, IDataView<IPlotPointFrameData>
{
    private PlotPointEditor m_editor = null!;
    private Graphic m_highlight = null!;
    private Label m_frameNumber = null!;

    public Action<FrameView>? onFrameSelected { get; set; }
    public int index { get; private set; }

    protected override void Awake() => Node.Need<Button>().AddListener(() => onFrameSelected?.Invoke(this));

    public virtual void Set(IPlotPointFrameData data, int index)
    {
        Node.SetActive(true);
        this.index = index;
        // The index counts from 0 and the label from 1, so index 0 reads as frame 1.
        m_frameNumber.Text = m_editor.PadFrameNumber(index + 1);
        Node.Name = $"Frame{m_frameNumber.Text}";
    }

    public virtual void Clear()
    {
        Node.SetActive(false);
        index = -1;
    }

    public virtual void SetSelected(bool selected) => m_highlight.Enabled = selected;
}
