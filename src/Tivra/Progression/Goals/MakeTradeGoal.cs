/*
 * Adds one to the goal for each exchange event that the subclass accepts in IsEligible.
 */
namespace Tivra;

/// <summary>Counts eligible exchanges from all senders.</summary>
public abstract class MakeTradeGoal<TGoalData>(TGoalData goalData, GoalParameters parameters)
    : EventGoal<TGoalData, MakeExchangePlayerEvent>(goalData, parameters)
    where TGoalData : class, IGoalData
{
    protected abstract bool IsEligible(ITrade? trade);

    public override void Activate()
    {
        base.Activate();
        SubscribeEventListener(null);
    }

    /// <summary>
    /// Has to name the same null sender as Activate, so that the subscription made there is the one
    /// removed.
    /// </summary>
    protected override void CleanupSubscriptions() => UnsubscribeEventListener(null);

    protected override void OnEvent(MakeExchangePlayerEvent gameEvent)
    {
        if (IsEligible(gameEvent.trade))
        {
            ProgressGoal(1);
        }
    }
}
