/*
 * Keeps a lookup of rewards that is filled by events. Load subscribes; setting content then asks
 * the loader for all rewards, and whichever entity is announced by EntityAddedEvent and is a
 * reward gets registered. Clearing content empties the lookup, and Cleanup also drops the
 * subscriptions.
 */
namespace Tivra;

public class RewardManager(IEventManager eventManager, ILoaderService loaderService) : IRewardManager
{
    protected readonly Dictionary<string, IReward> _rewardLookup = [];
    protected readonly IEventManager _eventManager = eventManager;
    protected readonly ILoaderService _loaderService = loaderService;

    public virtual void Load(Action<IService>? callback = null)
    {
        _eventManager.Subscribe<SetContentPlayerEvent>(OnSetContent);
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Subscribe<EntityAddedEvent>(OnEntityAdded);
        callback?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        _rewardLookup.Clear();
        _eventManager.Unsubscribe<SetContentPlayerEvent>(OnSetContent);
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Unsubscribe<EntityAddedEvent>(OnEntityAdded);
    }

    protected virtual void OnSetContent(SetContentPlayerEvent playerEvent) =>
        _loaderService.LoadAllEntitiesOfType<IReward, IRewardData>();

    protected virtual void OnClearContent(ClearContentPlayerEvent playerEvent) => _rewardLookup.Clear();

    /// <summary>
    /// The event announces entities of other kinds too, so they are filtered out here.
    /// </summary>
    protected virtual void OnEntityAdded(EntityAddedEvent gameEvent)
    {
        if (gameEvent.entity is IReward reward)
        {
            RegisterReward(reward);
        }
    }

    /// <summary>
    /// The key is the id of the reward's data, not an instance id. A second reward with the same
    /// data id replaces the first.
    /// </summary>
    public virtual void RegisterReward(IReward reward) => _rewardLookup[reward.rewardData.id] = reward;

    public virtual void RegisterRewards(IReward[] rewards) => Array.ForEach(rewards, RegisterReward);

    /// <summary>
    /// An unknown id is logged and not thrown, so callers have to handle null.
    /// </summary>
    public virtual IReward? GetReward(string id)
    {
        if (_rewardLookup.TryGetValue(id, out var reward))
        {
            return reward;
        }
        TivraLog.LogException(new RewardNotFoundException($"Reward id: {id} not found"));
        return null;
    }
}
