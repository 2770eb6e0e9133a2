namespace Tivra;

public class MilestoneRewardPair(string milestoneId, string rewardId)
{
    [Names<IMilestoneData>] protected string _milestoneId = milestoneId;
    [Names<IRewardData>] protected string _rewardId = rewardId;

    public virtual string milestoneId => _milestoneId;
    public virtual string rewardId => _rewardId;
}

/// <summary>When a milestone of an event was reached, or will be if things go on as they do.</summary>
public class MilestoneCompletionInfo(string milestoneId)
{
    /// <summary>The completion time of one that was paid for.</summary>
    public const long BOUGHT = 0;

    public string milestoneId = milestoneId;
    public long completionTime = long.MaxValue;
    /// <summary>What it pays, written down when it is reached. Null before, and in older records.</summary>
    public CurrencyAmount[]? rewards;

    public bool isReached => rewards is not null;
}
