/*
 * Computes a collect target from production rates. The rate is the sum over automated eligible
 * generators, or failing that the average over bought ones, and is multiplied by the duration. The
 * stored target takes over as soon as it is above 0.
 */
namespace Tivra;

/// <summary>
/// Asks for what the producers make in a given time, so that the target grows with the player. It is computed at the
/// first activation and fixed from then on.
/// </summary>
public abstract class DynamicCollectGoal<TGoalData>(TGoalData goalData, GoalParameters parameters)
    : CollectGoal<TGoalData>(goalData, parameters), IDynamicGoal
    where TGoalData : class, IDynamicGoalData
{
    public virtual IDynamicGoalData dynamicGoalData => _goalData;

    /// <summary>
    /// While no target is stored, each read computes it anew and may log again.
    /// </summary>
    public override double targetProgression =>
        _goalSavedData.targetProgression > 0 ? _goalSavedData.targetProgression : GenerateDynamicTargetProgression();

    protected abstract bool IsEligible(IGeneratorEntity generatorEntity);

    public virtual double GenerateDynamicTargetProgression()
    {
        var eligible = _entityCache.GetEntities<IGeneratorEntity>().Where(IsEligible).ToArray();
        var rate = eligible.Where(generator => generator.IsAutomated()).Sum(generator => generator.payoutCurrencyPerMillisecond);
        // The negated form also sends a NaN rate to the fallback.
        if (!(rate > 0))
        {
            rate = AverageBoughtRate(eligible);
        }
        // Both factors are in milliseconds: 0.5 per millisecond over 60000 gives 30000.
        return rate * _goalData.duration;
    }

    private double AverageBoughtRate(IGeneratorEntity[] eligible)
    {
        TivraLog.LogWarning("No automated generator that produce the targeted currencies was found. "
            + "Using the average payout from the purchased generators that produce the target currencies as fallback.");
        // DefaultIfEmpty supplies a 0 where Average would throw on an empty sequence. Bought rates
        // of 2 and 4 give 3, not 6.
        var rate = eligible.Where(generator => generator.IsBought())
            .Select(generator => generator.payoutCurrencyPerMillisecond)
            .DefaultIfEmpty()
            .Average();
        if (!(rate > 0))
        {
            ReportInvalidData("No purchased generator that produces the targeted currencies was found in this stage.");
        }
        return rate;
    }
}
