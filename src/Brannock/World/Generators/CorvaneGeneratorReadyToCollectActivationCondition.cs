/*
 * Waits for a particular business to become collectable and then reports the condition as met. The
 * initialization event hands over the entity, which is kept so that later state changes can be
 * checked against it. Start and Cleanup bracket the subscriptions, and the data class creates a
 * condition for its stored id.
 */
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.World;

/// <summary>Starts a story when a business has something to collect. It must wait before the business starts, or it never learns of it.</summary>
public class CorvaneGeneratorReadyToCollectActivationCondition(string generatorId) : BasePlotPointActivationCondition
{
    protected IGeneratorEntity? _generatorEntity;

    public override void Start(IEventManager eventManager, IStage stage)
    {
        // The subscriptions below rely on the inherited _eventManager, which is not assigned here,
        // so the base goes first.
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

    protected virtual void OnGeneratorStateChangedEvent(GeneratorStateChangedEvent gameEvent)
    {
        // Any business may raise this event, so the kept entity is asked itself; while it is null
        // the comparison with true fails.
        if (gameEvent.currentState == GeneratorStateType.WaitToCollect && _generatorEntity?.CanCollect() == true) FireConditionMet();
    }

    protected virtual void OnGeneratorInitialized(GeneratorInitializedEvent gameEvent)
    {
        // Other businesses initialize through the same event and must not replace the entity.
        if (gameEvent.generatorEntity.generatorData.id != generatorId) return;
        _eventManager.Unsubscribe<GeneratorInitializedEvent>(OnGeneratorInitialized);
        _generatorEntity = gameEvent.generatorEntity;
        // A business may start with a payout waiting, in which case no change to WaitToCollect
        // need follow.
        if (_generatorEntity.CanCollect()) FireConditionMet();
    }
}

public class CorvaneGeneratorReadyToCollectActivationConditionData(string id = "", string generatorId = "") : BasePlotPointActivationConditionData(id)
{
    protected string _generatorId = generatorId;

    public override IPlotPointActivationCondition CreateCondition() => new CorvaneGeneratorReadyToCollectActivationCondition(_generatorId);
}
