/*
 * Records how far the player has come in a timed event: its start and end, the completed
 * milestones with their rewards, and whether these were claimed. Each change made through a public
 * method is saved at once. On loading, the stored milestones are merged with those the constructor
 * took from the current definition.
 */
namespace Tivra;

public class EventSettingsSavedData : BaseSavedData, IEventSettingsSavedData
{
    protected MilestoneCompletionInfo[] _milestoneCompletionInfo = [];
    protected bool _areRewardsClaimed;
    protected long _timeStartedInMilliseconds;
    protected long _timeCompletedInMilliseconds;

    public EventSettingsSavedData() { }

    public EventSettingsSavedData(string[]? milestoneIds, string savedId, IDependencyContainer container) : base(savedId, container)
    {
        // Without ids the list stays empty, and CompleteMilestone finds nothing to complete unless
        // loading brings in stored entries.
        if (milestoneIds is null)
        {
            TivraLog.LogWarning("<b>EventRewardMapSavedData</b> milestoneIds data array is null");
            return;
        }
        _milestoneCompletionInfo = [.. milestoneIds.Select(milestoneId => new MilestoneCompletionInfo(milestoneId))];
    }

    public virtual MilestoneCompletionInfo[] milestoneCompletionInfo => _milestoneCompletionInfo;
    public virtual long timeStartedInMilliseconds => _timeStartedInMilliseconds;
    public virtual long timeCompletedInMilliseconds => _timeCompletedInMilliseconds;
    /// <summary>
    /// Derived from the end time, so there is no separate flag to keep in step; zero means still
    /// open.
    /// </summary>
    public virtual bool isComplete => _timeCompletedInMilliseconds > 0;
    public virtual bool areRewardsClaimed => _areRewardsClaimed;

    public virtual void CompleteMilestone(string milestoneId, long timestampInMilliseconds, CurrencyAmount[]? rewards = null)
    {
        // An unknown id is ignored without saving.
        if (Array.Find(_milestoneCompletionInfo, info => info.milestoneId == milestoneId) is not { } info)
        {
            return;
        }
        info.completionTime = timestampInMilliseconds;
        // A repeated call overwrites the completion time but keeps the rewards that were recorded
        // first.
        info.rewards ??= rewards;
        Save();
    }

    public virtual void StartEvent(long eventStartTimeInMilliseconds)
    {
        _timeStartedInMilliseconds = eventStartTimeInMilliseconds;
        Save();
    }

    public virtual void EndEvent(long eventEndTimeInMilliseconds)
    {
        _timeCompletedInMilliseconds = eventEndTimeInMilliseconds;
        Save();
    }

    public virtual void SetRewardsClaimed()
    {
        _areRewardsClaimed = true;
        Save();
    }

    /// <summary>A milestone that the event did not have when this was stored stands behind the others.</summary>
    protected override bool Deserialize(out ISavedData loaded) => Read<EventSettingsSavedData>(out loaded, stored =>
    {
        var known = stored._milestoneCompletionInfo;
        // Stored [a, b] and defined [b, c] give [a, b, c]: b keeps its stored state, and a stays
        // although it is no longer defined.
        _milestoneCompletionInfo =
            [.. known, .. _milestoneCompletionInfo.ExceptBy(known.Select(info => info.milestoneId), info => info.milestoneId)];
        _areRewardsClaimed = stored._areRewardsClaimed;
        _timeStartedInMilliseconds = stored._timeStartedInMilliseconds;
        _timeCompletedInMilliseconds = stored._timeCompletedInMilliseconds;
    });

    public override void Reset()
    {
        // Entries are rebuilt from their ids alone, so completion data is dropped while
        // CompleteMilestone can still find each milestone.
        _milestoneCompletionInfo = [.. _milestoneCompletionInfo.Select(info => new MilestoneCompletionInfo(info.milestoneId))];
        _timeStartedInMilliseconds = 0;
        _timeCompletedInMilliseconds = 0;
        _areRewardsClaimed = false;
        Save();
    }
}
