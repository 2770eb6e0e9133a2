/*
 * Gives activation conditions their common life: Start stores the event manager and the stage, a
 * subclass subscribes, and a hit raises onConditionMet. EventActivationCondition does this for a
 * single event type, with IsMet as the filter. The data class is the lasting record, and
 * CreateCondition makes the running condition from it.
 */
namespace Tivra.PlotPoint;

public abstract class BasePlotPointActivationCondition : IPlotPointActivationCondition
{
    protected IEventManager _eventManager = null!;
    protected IStage _stage = null!;

    public event OnActivationConditionMet? onConditionMet;

    protected virtual void FireConditionMet() => onConditionMet?.Invoke();

    public virtual void Start(IEventManager eventManager, IStage stage)
    {
        _eventManager = eventManager;
        _stage = stage;
    }

    /// <summary>
    /// Drops the handlers, so a hit that still comes in afterwards reaches nobody.
    /// </summary>
    public virtual void Cleanup() => onConditionMet = null;
}

public abstract class BasePlotPointActivationConditionData(string id) : StaticData(id), IPlotPointActivationConditionData
{
    public abstract IPlotPointActivationCondition CreateCondition();
}

/// <summary>Waits for one event that passes a test; when it is about the stage itself, only for that of the armed stage.</summary>
public abstract class EventActivationCondition<TEvent>(bool ofArmedStage = false) : BasePlotPointActivationCondition
    where TEvent : class, IEvent
{
    /// <summary>
    /// By default the arrival of the event is enough; a subclass overrides this to compare ids or
    /// counts.
    /// </summary>
    protected virtual bool IsMet(TEvent gameEvent) => true;

    public override void Start(IEventManager eventManager, IStage stage)
    {
        base.Start(eventManager, stage);
        _eventManager.Subscribe<TEvent>(OnEvent, ofArmedStage ? stage : null);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        // Passes the same second argument as Subscribe did, taken from the stage that Start
        // stored.
        _eventManager.Unsubscribe<TEvent>(OnEvent, ofArmedStage ? _stage : null);
    }

    private void OnEvent(TEvent gameEvent)
    {
        if (IsMet(gameEvent))
        {
            FireConditionMet();
        }
    }
}
