using Tivra;

namespace Brannock.LiveEvents;

/// <summary>What the places of a leaderboard down to <see cref="position"/> get.</summary>
public interface ILeaderboardRewardsData : IEntityData
{
    string contentId { get; }
    /// <summary>The name of the tier's block on the leaderboard screen.</summary>
    string resource { get; }
    int position { get; }
    string[] rewardIds { get; }
}

public class LeaderboardRewardsData() : StaticData(""), ILeaderboardRewardsData
{
    protected bool _isContentSpecific = true;
    [Names<IEventContentData>] protected string _contentId = "";
    [Art] protected string _resource = "";
    [Above(0)] protected int _position;
    [Names<CurrencyRewardData>] protected string[] _rewardIds = [];

    public override bool isContentSpecific => _isContentSpecific;
    public virtual string contentId => _contentId;
    public virtual string resource => _resource;
    public virtual int position => _position;
    public virtual string[] rewardIds => _rewardIds;

    public virtual T? Create<T>(IDependencyContainer container) where T : class => new LeaderboardRewards(this) as T;
}

/// <summary>One tier of a leaderboard's prizes.</summary>
public sealed class LeaderboardRewards(ILeaderboardRewardsData data) : EntityController(data.id)
{
    public ILeaderboardRewardsData LeaderboardRewardsData => data;
    public override string staticDataId => data.id;
}
