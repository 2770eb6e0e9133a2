/*
 * Carries the state, progress and completion callback that the steps of a frame have in common. A
 * data object creates its action through Create, which initializes it; Execute then starts it, and
 * Complete, Skip or Reset ends it. Timed actions listen to the engine's OnUpdate while they run
 * and complete themselves when their seconds are used up. An action can be executed again after it
 * ends.
 */
namespace Tivra.PlotPoint;

public abstract class BasePlotPointAction : IPlotPointAction
{
    protected PlotPointActionState _state;
    protected float _progress;
    protected IEngineEventListener? _engineEventListener;
    protected Action<IPlotPointAction>? _onComplete;

    public virtual PlotPointActionState state => _state;
    public abstract IPlotPointActionData? data { get; }
    public abstract string name { get; }

    /// <summary>
    /// Only a running action reports _progress. One skipped halfway reports 1 and one that was
    /// reset reports 0, whatever the field still holds.
    /// </summary>
    public virtual float progress => _state switch
    {
        PlotPointActionState.Pending => 0,
        PlotPointActionState.Complete => 1,
        _ => _progress,
    };

    public abstract void Initialize(IPlotPointController controller, IEngineEventListener? engineEventListener, IPlotPointActionData actionData);

    public abstract void Execute(Action<IPlotPointAction>? onComplete);

    /// <summary>
    /// Drops the callback without calling it, so whoever waits for this step hears nothing.
    /// </summary>
    public virtual void Reset()
    {
        _state = PlotPointActionState.Pending;
        RemoveFromUpdateManager();
        _onComplete = null;
    }

    public virtual void Skip() => Complete(false);

    protected virtual void DoUpdate(float deltaTime, float unscaledDeltaTime) { }

    protected virtual void Complete(bool dispatch)
    {
        _state = PlotPointActionState.Complete;
        RemoveFromUpdateManager();
        // Taken out of the field before the call: a callback that executes this action again sets
        // a new one, which must not be wiped afterwards.
        var onComplete = _onComplete;
        _onComplete = null;
        if (dispatch)
        {
            onComplete?.Invoke(this);
        }
    }

    protected virtual void AddToUpdateManager()
    {
        if (_engineEventListener is not null)
        {
            _engineEventListener.OnUpdate += DoUpdate;
        }
    }

    /// <summary>
    /// Harmless when DoUpdate is not subscribed, so Complete and Reset need not know whether the
    /// action was running.
    /// </summary>
    protected virtual void RemoveFromUpdateManager()
    {
        if (_engineEventListener is not null)
        {
            _engineEventListener.OnUpdate -= DoUpdate;
        }
    }
}

/// <summary>A step that takes its time.</summary>
public abstract class TimedPlotPointAction : BasePlotPointAction
{
    protected float _secondsRemaining;

    protected abstract float duration { get; }

    /// <summary>
    /// Finishes in a later update even when duration is 0. Without a listener no update comes, and
    /// the action stays Processing until it is skipped or reset.
    /// </summary>
    public override void Execute(Action<IPlotPointAction>? onComplete)
    {
        _onComplete = onComplete;
        _secondsRemaining = duration;
        _progress = 0;
        _state = PlotPointActionState.Processing;
        // Started again while it runs, it must not count each frame twice
        RemoveFromUpdateManager();
        AddToUpdateManager();
    }

    protected override void DoUpdate(float deltaTime, float unscaledDeltaTime)
    {
        // An update already being sent out can still reach a handler that was removed during it.
        if (_state != PlotPointActionState.Processing)
        {
            return;
        }
        _secondsRemaining -= deltaTime;
        // With a duration of 2, an update of 0.5 leaves 1.5 and gives 0.25. An overshoot to -0.1
        // would give 1.05 and is held at 1. The zero case avoids 0 / 0, which Clamp would pass on
        // as NaN.
        _progress = duration == 0 ? 1 : Math.Clamp(1 - _secondsRemaining / duration, 0, 1);
        // Runs before Complete, so that a subclass also gets the last step, with _progress at 1.
        OnProgress();
        if (_secondsRemaining <= 0)
        {
            Complete(true);
        }
    }

    protected virtual void OnProgress() { }
}

public abstract class BasePlotPointActionData(string id) : StaticData(id), IPlotPointActionData
{
    public abstract IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener);

    /// <summary>
    /// Passes this data object to Initialize. The actions cast it with "as", so T has to be the
    /// action that belongs to this data type.
    /// </summary>
    protected T Create<T>(IPlotPointController controller, IEngineEventListener? engineEventListener) where T : IPlotPointAction, new()
    {
        var action = new T();
        action.Initialize(controller, engineEventListener, this);
        return action;
    }
}
