/*
 * Fires a plot point condition once one given business can be collected from. Start subscribes to
 * two events: the initialization event supplies the entity with the wanted id, and state changes
 * are then tested against that entity. The data class below carries the id and creates the
 * condition.
 */
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.World;

/// <summary>The business has something to collect. It must be armed before the business starts.</summary>
public class CorvaneGeneratorReadyToCollectActivationCondition(string generatorId) : BasePlotPointActivationCondition
{
    /// <summary>
    /// Null until the matching initialization event arrives; state changes before that fire
    /// nothing.
    /// </summary>
    protected IGeneratorEntity? _generatorEntity;

    public override void Start(IEventManager eventManager, IStage stage)
    {
        // Runs first because this class uses the inherited _eventManager without setting it.
        base.Start(eventManager, stage);
        _eventManager.Subscribe<GeneratorStateChangedEvent>(OnGeneratorStateChangedEvent);
        _eventManager.Subscribe<GeneratorInitializedEvent>(OnGeneratorInitialized);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        _eventManager.Unsubscribe<GeneratorStateChangedEvent>(OnGeneratorStateChangedEvent);
        _eventManager.Unsubscribe<GeneratorInitializedEvent>(OnGeneratorInitialized);
    }

    protected virtual void OnGeneratorStateChangedEvent(GeneratorStateChangedEvent changed)
    {
        // The event is not matched by id; the remembered entity's own CanCollect decides.
        if (changed.currentState == GeneratorStateType.WaitToCollect && _generatorEntity?.CanCollect() == true) FireConditionMet();
    }

    protected virtual void OnGeneratorInitialized(GeneratorInitializedEvent initialized)
    {
        if (initialized.generatorEntity.generatorData.id != generatorId) return;
        // One match is enough, so later initializations are no longer heard.
        _eventManager.Unsubscribe<GeneratorInitializedEvent>(OnGeneratorInitialized);
        _generatorEntity = initialized.generatorEntity;
        // Covers a business that is already collectable when it initializes, without waiting for a
        // state change.
        if (_generatorEntity.CanCollect()) FireConditionMet();
    }
}

public class CorvaneGeneratorReadyToCollectActivationConditionData(string id, string generatorId) : BasePlotPointActivationConditionData(id)
{
    [Names<IGeneratorData>] protected string _generatorId = generatorId;

    public CorvaneGeneratorReadyToCollectActivationConditionData() : this("", "") { }

    public CorvaneGeneratorReadyToCollectActivationConditionData(CorvaneGeneratorReadyToCollectActivationConditionData other)
        : this(other.id, other._generatorId) { }

    public override IPlotPointActivationCondition CreateCondition() => new CorvaneGeneratorReadyToCollectActivationCondition(_generatorId);
}
