/*
 * Defines the static data of live events: their settings, milestone rewards and leaderboard
 * rewards. The parameterless constructors give the bases blank values, and the protected fields
 * hold the data that the properties expose.
 */
using Tivra;

namespace Brannock.Events;

/// <summary>
/// The setter allows the duration to be changed after the settings object has been made.
/// </summary>
public class CorvaneEventSettingsData() : EventSettingsData("", "", "", [], 0)
{
    public virtual void SetEventDurationInSeconds(float seconds) => _eventDurationInSeconds = seconds;
}

/// <summary>What a milestone of an event pays.</summary>
public class EventCurrencyRewardData() : CurrencyRewardData("", "", 0, 0)
{
    /// <summary>
    /// The reward is a fixed sum: max alone counts, and min plays no part.
    /// </summary>
    public virtual double amount => max;
}

/// <summary>What the places of a leaderboard down to <see cref="position"/> get.</summary>
public interface ILeaderboardRewardsData : IStaticData
{
    string contentId { get; }
    string resource { get; }
    int position { get; }
    string[] rewardIds { get; }
}

public class LeaderboardRewardsData() : StaticData(""), ILeaderboardRewardsData
{
    /// <summary>
    /// Rewards belong to one content unless this is set otherwise.
    /// </summary>
    protected bool _isContentSpecific = true;
    protected string _contentId = "";
    protected string _resource = "";
    protected int _position;
    protected string[] _rewardIds = [];

    public override bool isContentSpecific => _isContentSpecific;
    public virtual string contentId => _contentId;
    public virtual string resource => _resource;
    public virtual int position => _position;
    public virtual string[] rewardIds => _rewardIds;
}
