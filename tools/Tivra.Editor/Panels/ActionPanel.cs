namespace Tivra.Tools.PlotPoint;

/// <summary>Lists the actions of the current frame. While it has any, no context hides it.</summary>
public class ActionPanel : ContextReceiver
{
    private PlotPointController m_controller = null!;
    private ActionView[] _views = [];

    protected override void Awake() => m_controller.onFrameSet += HandleFrameSet;

    protected override void Toggle(bool active) => Node.SetActive(_views.Length > 0);

    protected virtual void HandleFrameSet(int frameIndex)
    {
        _views = this.PopulateViewList<ActionView, IPlotPointAction>(m_controller.actions[frameIndex]);
        Node.SetActive(_views.Length > 0);
    }
}

/// <summary>An action's name, and its progress once it has begun.</summary>
public class ActionView : Component, IDataView<IPlotPointAction>
{
    private IPlotPointAction? _action;
    private Label m_actionName = null!;
    private Slider m_progressBar = null!;

    protected override void Update()
    {
        if (_action is null) return;
        m_progressBar.Share = _action.progress;
        m_progressBar.Node.SetActive(_action.state != PlotPointActionState.Pending);
    }

    public virtual void Set(IPlotPointAction data, int index)
    {
        Node.SetActive(true);
        _action = data;
        m_actionName.Text = data.name;
    }

    public virtual void Clear() => Node.SetActive(false);
}
