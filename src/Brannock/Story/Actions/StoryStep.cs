using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>An action of the game's own story screen. Its <c>[Inject]</c> members are filled when its scene is set.</summary>
public abstract class StoryStep : BasePlotPointAction
{
    private IPlotPointActionData? m_data;

    public override IPlotPointActionData? data => m_data;

    /// <summary>Null on another story screen, such as the editor's.</summary>
    protected PPController? Story { get; private set; }

    public override void Initialize(
        IPlotPointController controller, IEngineEventListener? engineEventListener, IPlotPointActionData actionData)
    {
        (Story, m_data, _state) = (controller as PPController, actionData, PlotPointActionState.Pending);
        if (Story?.Node.Scene?.Scope is { } scope) Injector.Inject(this, scope);
    }

    public override void Execute(Action<IPlotPointAction>? onComplete)
    {
        (_onComplete, _state) = (onComplete, PlotPointActionState.Processing);
        if (Story is null || !TryStart(Story)) Complete(true);
    }

    /// <summary>False where there is nothing to wait for: the story goes on at once.</summary>
    protected abstract bool TryStart(PPController story);

    /// <summary>Lets the story go on, unless it has left this step meanwhile.</summary>
    protected void Finish()
    {
        if (_state == PlotPointActionState.Processing) Complete(true);
    }
}
