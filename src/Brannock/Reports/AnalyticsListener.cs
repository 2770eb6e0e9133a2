using Tivra;

namespace Brannock.Reports;

/// <summary>Listens to both buses until the town's scope ends. They see to it that a failing report never breaks what it is about.</summary>
public abstract class AnalyticsListener(IEventManager eventManager, SignalBus signalBus) : IDisposable
{
    private readonly Subscriptions m_subscriptions = new();

    public void Dispose()
    {
        m_subscriptions.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void OnEvent<T>(Tivra.EventHandler<T> report) where T : class, IEvent => m_subscriptions.Add(eventManager.Listen(report));

    protected void OnSignal<T>(Action<T> report) => m_subscriptions.Add(signalBus.Listen(report));

    /// <summary>Null for a goal without a reward.</summary>
    protected static IRewardData? RewardOf(IGoal goal, IRewardManager rewardManager) =>
        string.IsNullOrEmpty(goal.goalData.rewardId) ? null : rewardManager.GetReward(goal.goalData.rewardId)?.rewardData;
}
