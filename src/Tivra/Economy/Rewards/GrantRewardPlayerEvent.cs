namespace Tivra;

/// <summary>Base of every player event that grants rewards. One seed decides a whole grant.</summary>
public abstract class GrantRewardPlayerEvent(
    IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager, params Type[] typesToDispatchAs)
    : PlayerStateEvent(typesToDispatchAs)
{
    protected IRewardManager _rewardManager = rewardManager;
    protected ICurrencyManager _currencyManager = currencyManager;
    protected IEventManager _eventManager = eventManager;
    protected CurrencyAmount[] _rewardResults = [];
    protected int _randomSeed;

    /// <summary>Every amount of the last grant, in order.</summary>
    public virtual CurrencyAmount[] rewardResults => _rewardResults;
    public virtual int randomSeed => _randomSeed;

    /// <summary>A seed for a grant that may fall out afresh each time.</summary>
    protected static int NewSeed() => RandomSeed.next();

    protected virtual void GrantRewards(string?[] rewardIds, int randomSeed)
    {
        (_randomSeed, _rewardResults) = (randomSeed, []);
        var random = new Random(randomSeed);
        foreach (var rewardId in rewardIds)
        {
            if (!string.IsNullOrEmpty(rewardId) && _rewardManager.GetReward(rewardId) is { } reward
                && CalculateReward(reward, random) is { Length: > 0 } amounts)
            {
                Grant(reward, amounts);
            }
        }
    }

    protected void Grant(IReward? reward, CurrencyAmount[] amounts)
    {
        _rewardResults = [.. _rewardResults, .. amounts];
        foreach (var amount in amounts)
        {
            _currencyManager.AddCurrencyAmount(amount.currencyId, amount.currencyAmount);
        }
        if (reward is null)
        {
            return;
        }
        var granted = _eventManager.Get<RewardGrantedEvent>();
        granted.reward = reward;
        granted.currencyRewarded = amounts;
        _eventManager.Dispatch(granted, reward);
    }

    /// <summary>A reward that can't be claimed draws nothing, so the seeds of the later ones stay the same.</summary>
    protected virtual CurrencyAmount[]? CalculateReward(IReward? reward, Random random)
    {
        if (reward is null)
        {
            return null;
        }
        if (reward.CanClaim())
        {
            return reward.CalculateRewards(random.Next());
        }
        TivraLog.LogException(new InvalidRewardClaimException(reward,
            $"Cannot claim Reward: <b>{reward.rewardData.id}</b>. Is the Reward Currency available?"));
        return null;
    }

    public override void OnReturnToPool()
    {
        _rewardResults = [];
        _randomSeed = 0;
    }
}
