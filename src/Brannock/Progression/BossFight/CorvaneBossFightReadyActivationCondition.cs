/*
 * Meets a story condition once the stage with the given id can ascend. Start subscribes to two
 * events: StageInitializedEvent picks the stage to watch and tests it at once, and
 * AscendButtonDispatchEvent tests it again later. Cleanup drops both subscriptions and clears the
 * fired flag.
 */
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>Enough goals of the stage are done: now, or already when it is set up.</summary>
public class CorvaneBossFightReadyActivationCondition(string stageId) : BasePlotPointActivationCondition
{
    protected IStage? _watchedStage;
    protected bool _isFire;

    public override void Start(IEventManager eventManager, IStage stage)
    {
        base.Start(eventManager, stage);
        _eventManager.Subscribe<AscendButtonDispatchEvent>(OnAscendButtonEvent);
        _eventManager.Subscribe<StageInitializedEvent>(OnStageInitializedEvent);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        _eventManager.Unsubscribe<AscendButtonDispatchEvent>(OnAscendButtonEvent);
        _eventManager.Unsubscribe<StageInitializedEvent>(OnStageInitializedEvent);
        _isFire = false;
    }

    protected virtual void OnAscendButtonEvent(AscendButtonDispatchEvent gameEvent)
    {
        // Before the right stage has been initialized there is nothing to watch, and the button
        // event passes without effect. After firing, further button events are ignored until
        // Cleanup.
        if (!_isFire && _watchedStage?.CanAscend() == true) Fire();
    }

    protected virtual void OnStageInitializedEvent(StageInitializedEvent initialized)
    {
        if (initialized.stage.staticDataId != stageId) return;
        _watchedStage = initialized.stage;
        if (_watchedStage.CanAscend()) Fire();
    }

    private void Fire()
    {
        // Set before the listeners hear of it, so a button event raised in answer does not fire
        // again.
        _isFire = true;
        FireConditionMet();
    }
}

public class CorvaneBossFightReadyActivationConditionData(string id = "", string stageId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<IStageData>] protected string _stageId = stageId;

    public override IPlotPointActivationCondition CreateCondition() => new CorvaneBossFightReadyActivationCondition(_stageId);
}
