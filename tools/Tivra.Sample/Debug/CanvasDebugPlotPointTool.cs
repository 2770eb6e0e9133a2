/*
 * Refills its list with the provider's sequence ids whenever a stage is initialized, and hands the
 * chosen sequence to the player.
 */
namespace Tivra.Tools.Common.Debug;

/// <summary>Plays any sequence of the current stage, whatever its condition.</summary>
public class CanvasDebugPlotPointTool : CanvasDebugTool
{
    private DropDown m_dropdown = null!;
    private PlotPointController m_player = null!;

    public override void Initialize(IDependencyContainer dependencyContainer, bool active)
    {
        base.Initialize(dependencyContainer, active);
        Listen<StageInitializedEvent>(OnStageInitialized);
    }

    protected virtual void OnStageInitialized(StageInitializedEvent gameEvent)
    {
        var ids = Array.ConvertAll(Resolve<IPlotPointDataProvider>().GetAllData<IPlotPointSequenceData>(), sequence => sequence!.id);
        // An empty list shows "N/A" as its only option. The button is then disabled, so that this
        // text is not looked up as an id.
        m_dropdown.Offer(ids.DefaultIfEmpty("N/A"));
        m_toolButton.Interactable = ids.Length > 0;
    }

    protected override void HandleButtonClick()
    {
        if (m_dropdown.Chosen() is not { Length: > 0 } id) return;
        // The sequence is set at frame index 0 before Play, so each click starts from the
        // beginning.
        m_player.SetSequence(Resolve<IPlotPointDataProvider>().GetData<IPlotPointSequenceData>(id)!, 0);
        m_player.Play();
        EngineLog.message($"Debug: Playing Plot Point Sequence {id}");
    }
}
