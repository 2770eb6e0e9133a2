/*
 * Mirrors the controller's frames as a strip of views, and turns clicks into calls on the
 * controller or the editor. A new sequence rebuilds the view array; a frame change then marks and
 * scrolls to the view at that index, so the sequence event has to come before the frame event. A
 * click on a view only asks the controller for its index, and the highlight moves once the
 * controller reports the frame.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>The strip in which frames are picked, copied and deleted.</summary>
public class FramePanel : CanvasGroupContextReceiver
{
    private PlotPointEditor m_editor = null!;
    private PlotPointController m_controller = null!;
    private Button m_deleteButton = null!, m_copyButton = null!;
    private ScrollView m_strip = null!;
    private FrameView[] _views = [];

    protected override void Awake()
    {
        m_controller.onSequenceSet += HandleSequenceSet;
        m_controller.onFrameSet += HandleFrameSet;
        m_deleteButton.AddListener(HandleDeleteClick);
        m_copyButton.AddListener(() => m_editor.CopyFrame(m_controller.currentFrameIndex));
    }

    protected override void Toggle(bool active)
    {
        base.Toggle(active);
        Node.SetActive(_views.Length > 0);
    }

    protected virtual void HandleSequenceSet(IPlotPointSequenceData sequence)
    {
        _views = this.PopulateViewList<FrameView, IPlotPointFrameData>(m_controller.frames);
        // Assigned, not added, because views are reused between sequences and would otherwise
        // gather handlers.
        foreach (var view in _views) view.onFrameSelected = HandleFrameSelected;
        Node.SetActive(_views.Length > 0);
    }

    protected virtual void HandleFrameSet(int frameIndex)
    {
        foreach (var view in _views) view.SetSelected(view.index == frameIndex);
        m_strip.ScrollTo(_views[frameIndex].Node);
    }

    protected virtual void HandleFrameSelected(FrameView view) => m_controller.SetFrameIndex(view.index);

    protected virtual void HandleDeleteClick()
    {
        // The last frame stays: with a count of 1 the click does nothing.
        if (m_controller.frameCount > 1) m_editor.DeleteFrame(m_controller.currentFrameIndex);
    }
}
