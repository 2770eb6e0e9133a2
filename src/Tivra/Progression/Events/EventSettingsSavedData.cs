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
    public virtual bool isComplete => _timeCompletedInMilliseconds > 0;
    public virtual bool areRewardsClaimed => _areRewardsClaimed;

    public virtual void CompleteMilestone(string milestoneId, long timestampInMilliseconds)
    {
        if (Array.Find(_milestoneCompletionInfo, info => info.milestoneId == milestoneId) is not { } info)
        {
            return;
        }
        info.completionTime = timestampInMilliseconds;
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

    protected override bool Deserialize(out ISavedData loaded) => Read<EventSettingsSavedData>(out loaded, stored =>
    {
        _milestoneCompletionInfo = stored._milestoneCompletionInfo;
        _areRewardsClaimed = stored._areRewardsClaimed;
        _timeStartedInMilliseconds = stored._timeStartedInMilliseconds;
        _timeCompletedInMilliseconds = stored._timeCompletedInMilliseconds;
    });

    public override void Reset()
    {
        _milestoneCompletionInfo = [.. _milestoneCompletionInfo.Select(info => new MilestoneCompletionInfo(info.milestoneId))];
        _timeStartedInMilliseconds = 0;
        _timeCompletedInMilliseconds = 0;
        _areRewardsClaimed = false;
        Save();
    }
}
