namespace Tivra.Tools.PlotPoint;

/// <summary>Keeps a handle over every actor that the player shows.</summary>
public class ActorHandleManager : Component
{
    private PlotPointController m_controller = null!;

    protected override void Awake()
    {
        m_controller.onFrameSet += _ => RefreshHandles();
        RefreshHandles();
    }

    public virtual void RefreshHandles() =>
        this.PopulateViewList<ActorHandle, PlotPointBaseActor>([.. m_controller.Node.GetAllInChildren<PlotPointBaseActor>()]);
}
