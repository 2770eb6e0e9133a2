/*
 * Subscribes with a null target, meaning any sender, on activation and drops that same
 * subscription in cleanup, so that a subclass only has to supply OnEvent.
 */
using Tivra;

namespace Brannock.Progression;

/// <summary>Counts one kind of event, whoever sends it.</summary>
public abstract class GlobalEventGoal<TGoalData, TEvent>(TGoalData goalData, GoalParameters parameters)
    : EventGoal<TGoalData, TEvent>(goalData, parameters)
    where TGoalData : class, IGoalData
    where TEvent : class, IEvent
{
    public override void Activate()
    {
        base.Activate();
        SubscribeEventListener(null);
    }

    protected override void CleanupSubscriptions()
    {
        base.CleanupSubscriptions();
        UnsubscribeEventListener(null);
    }
}
