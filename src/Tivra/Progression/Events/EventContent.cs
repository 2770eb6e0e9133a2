/*
 * Runs the milestones of a timed event, with one active at a time. The constructor sorts them into
 * reached and open ones, and the start of a stage activates the one at the saved milestoneIndex.
 * Progress events of that milestone lead to CompleteActiveMilestone, which announces the
 * completion and then calls UpdateActiveMilestone to move on. The index is not raised in these
 * methods: it has to be raised by the time the dispatch returns. Leaving the stage, clearing the
 * content or the end of the event deactivates the milestone.
 */
namespace Tivra;

/// <summary>A content that walks its milestones one by one and carries the surplus of one to the next.</summary>
public class EventContent : Content, IEventContent
{
    protected readonly IEventContentData _eventContentData;
    protected readonly IEventContentSavedData _eventContentSavedData;
    protected readonly IMilestone[] _milestones;
    protected readonly IEventSettings _eventSettings;
    protected IMilestone? _activeMilestone;

    /// <summary>
    /// The settings may be null in the parameters but not here. They are assigned before TakeUp,
    /// which reads them.
    /// </summary>
    public EventContent(EventContentParameters parameters) : base(parameters)
    {
        _eventContentData = parameters.eventContentData;
        _eventContentSavedData = parameters.eventContentSavedData;
        _eventSettings = parameters.eventSettings ?? throw new DataNotFoundException(
            $"IEventSettings associated with IEventContent id {_eventContentData.id} cannot be found.");
        _milestones = TakeUp(parameters.milestones);
    }

    public virtual IEventContentData eventContentData => _eventContentData;
    public virtual IEventContentSavedData eventContentSavedData => _eventContentSavedData;
    /// <summary>The reached ones stand first, wherever a new version of the event has put others.</summary>
    public virtual IMilestone[] milestones => _milestones;
    public virtual IMilestone? activeMilestone => _activeMilestone;

    public override void Initialize()
    {
        base.Initialize();
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnContentCleared);
    }

    public override void BeginStage(IStage stage)
    {
        // Subscribed before the base call, so that a StageInitializedEvent sent during it is not
        // missed.
        _eventManager.Subscribe<StageInitializedEvent>(OnStageBegan);
        _eventManager.Subscribe<EventEndedEvent>(OnEventEnded);
        base.BeginStage(stage);
    }

    public override void EndStage()
    {
        _eventManager.Unsubscribe<StageInitializedEvent>(OnStageBegan);
        _eventManager.Unsubscribe<EventEndedEvent>(OnEventEnded);
        CleanupActiveMilestone();
        base.EndStage();
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        base.Cleanup(entityCache);
        CleanupActiveMilestone();
    }

    private IMilestone[] TakeUp(IMilestone[] milestones)
    {
        var known = _eventSettings.eventSettingsSavedData.milestoneCompletionInfo;
        // Entered only while no entry is marked reached. Setting the first milestoneIndex entries
        // again with their own times lets the settings decide whether they are reached and store
        // their rewards.
        if (!Array.Exists(known, info => info.isReached))
        {
            // Older records only count them; they are the first in the order of that time
            var reached = known.Take(_eventContentSavedData.milestoneIndex);
            foreach (var info in reached.Where(info => _eventSettings.CanCompleteMilestone(info.milestoneId)))
            {
                _eventSettings.SetMilestoneCompletionTime(info.milestoneId, info.completionTime);
            }
        }
        // ToLookup keeps the given order within both groups. With A, B, C, D of which A and C are
        // reached, the row becomes A, C, B, D and the index 2, so B comes next.
        var byState = milestones.ToLookup(
            milestone => _eventSettings.GetMilestoneCompletionInfo(milestone.staticDataId) is { isReached: true });
        _eventContentSavedData.milestoneIndex = byState[true].Count();
        return [.. byState[true], .. byState[false]];
    }

    protected virtual void OnContentCleared(ClearContentPlayerEvent playerEvent)
    {
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnContentCleared);
        CleanupActiveMilestone();
    }

    protected virtual void OnStageBegan(StageInitializedEvent stageEvent) => UpdateActiveMilestone(0);

    protected virtual void OnEventEnded(EventEndedEvent gameEvent)
    {
        if (gameEvent.eventContentId == staticDataId)
            CleanupActiveMilestone();
    }

    protected virtual void OnMilestoneProgress(MilestoneProgressEvent progressEvent)
    {
        // Progress of a milestone that is not the active one, or that is below its target, changes
        // nothing; meeting the target exactly is enough.
        if (progressEvent.milestone != _activeMilestone || progressEvent.currentProgression < progressEvent.targetProgression)
            return;
        var milestoneId = _activeMilestone!.milestoneData.id;
        if (_eventSettings.CanCompleteMilestone(milestoneId))
            CompleteActiveMilestone();
        else
            TivraLog.LogException(new MilestoneException(_activeMilestone, $"Could not complete Milestone {milestoneId}"));
    }

    protected virtual void CompleteActiveMilestone()
    {
        var milestone = _activeMilestone!;
        var surplus = milestone.milestoneSavedData.progress - milestone.targetProgression;
        var index = Array.IndexOf(_milestones, milestone);
        var completed = _eventManager.Get<MilestoneCompletedPlayerEvent>();
        completed.Initialize(this, _eventSettings, milestone, index, surplus);
        _eventManager.Dispatch(completed);

        // The surplus passes on only if the next milestone counts the same currency: 130 of 100
        // then leaves 30. After the last milestone the bounds check gives false and 0 is passed.
        var sameCurrency = index + 1 < _milestones.Length
            && _milestones[index + 1].milestoneData.currencyId == milestone.milestoneData.currencyId;
        UpdateActiveMilestone(sameCurrency ? surplus : 0);
    }

    protected virtual void UpdateActiveMilestone(double initialProgress)
    {
        var index = _eventContentSavedData.milestoneIndex;
        var next = index < _milestones.Length ? _milestones[index] : null;
        // If the index was not raised, the active milestone stays as it is and is not activated
        // again with other progress.
        if (next is not null && next == _activeMilestone)
            return;
        CleanupActiveMilestone();
        if (next is null)
            return;
        _activeMilestone = next;
        // The field and the subscription are in place before Activate, so progress reported during
        // activation is already checked against the target.
        _eventManager.Subscribe<MilestoneProgressEvent>(OnMilestoneProgress, next);
        next.Activate(initialProgress);
    }

    /// <summary>
    /// Setting the field to null makes a further call do nothing, so the several ways of ending can
    /// follow one another.
    /// </summary>
    protected virtual void CleanupActiveMilestone()
    {
        if (_activeMilestone is not { } milestone)
            return;
        _eventManager.Unsubscribe<MilestoneProgressEvent>(OnMilestoneProgress, milestone);
        milestone.Deactivate();
        _activeMilestone = null;
    }
}

public class EventContentParameters : ContentParameters
{
    public required IEventContentData eventContentData { get; set; }
    public required IEventContentSavedData eventContentSavedData { get; set; }
    public required IEventSettings? eventSettings { get; set; }
    public required IMilestone[] milestones { get; set; }
}
