namespace Tivra.Tools.PlotPoint;

/// <summary>Shows the id of the sequence, and uncovers the stage for the first one.</summary>
public class SequencePanel : CanvasGroupContextReceiver
{
    private PlotPointController m_controller = null!;
    private Label m_sequenceLabel = null!;
    private Node m_emptyStage = null!;

    protected override void Awake() => m_controller.onSequenceSet += HandleSequenceSet;

    protected virtual void HandleSequenceSet(IPlotPointSequenceData sequence)
    {
        m_sequenceLabel.Text = sequence.id;
        m_emptyStage.SetActive(false);
    }
}
