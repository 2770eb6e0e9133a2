/*
 * Turns balance changes of watched currencies into progress. Activation subscribes to the
 * currencies the subclass accepts, and every change event is passed on as a signed amount.
 */
namespace Tivra;

/// <summary>Counts every increase of the eligible currencies, whatever its source.</summary>
public abstract class CollectGoal<TGoalData>(TGoalData goalData, GoalParameters parameters)
    : EventGoal<TGoalData, CurrencyChangedEvent>(goalData, parameters)
    where TGoalData : class, IGoalData
{
    protected abstract bool IsEligible(ICurrency currency);

    public override void Activate()
    {
        base.Activate();
        foreach (var currency in _entityCache.GetEntities<ICurrency>().Where(IsEligible))
        {
            Watch(currency);
        }
        if (_targets.Count == 0)
        {
            ReportInvalidData("no eligible currency detected in this content.");
        }
    }

    /// <summary>
    /// Losses are negative and SendProgress drops them, so +10 followed by -4 leaves 10 counted.
    /// </summary>
    protected override void OnEvent(CurrencyChangedEvent gameEvent) => ProgressGoal(gameEvent.difference);
}

/// <summary>Counts every decrease of the eligible currencies.</summary>
public abstract class SpendGoal<TGoalData>(TGoalData goalData, GoalParameters parameters)
    : CollectGoal<TGoalData>(goalData, parameters)
    where TGoalData : class, IGoalData
{
    /// <summary>
    /// Flipping the sign swaps the roles: a change of -4 counts 4, while a gain turns negative and
    /// is dropped.
    /// </summary>
    protected override void OnEvent(CurrencyChangedEvent gameEvent) => ProgressGoal(-gameEvent.difference);
}
