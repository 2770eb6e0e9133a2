/*
 * Reward events carry their reward as the pooled event's entity, and the granted one also holds
 * currency amounts until it returns to the pool.
 */
namespace Tivra;

public abstract class RewardEvent(params Type[] typesToDispatchAs) : EntityEvent(typesToDispatchAs)
{
    public IReward reward
    {
        get => EntityAs<IReward>();
        set => entity = value;
    }
}

public class RewardGrantedEvent() : RewardEvent(typeof(RewardGrantedEvent))
{
    public CurrencyAmount[] currencyRewarded { get; set; } = [];

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        currencyRewarded = [];
    }
}
