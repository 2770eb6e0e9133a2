/*
 * Adds up the cycles collected from generators of one definition. Activation watches the matching
 * generators, and each later event adds its count; they stay watched until the goal can be claimed
 * or is cleaned up.
 */
namespace Tivra;

/// <summary>Collect cycles from generators of one definition.</summary>
public class CollectFromGeneratorTypeGoalData : GeneratorTypeGoalData
{
    public CollectFromGeneratorTypeGoalData() { }

    public CollectFromGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount, generatorId) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectFromGeneratorTypeGoal(this, parameters);
}

public class CollectFromGeneratorTypeGoal(CollectFromGeneratorTypeGoalData goalData, GoalParameters parameters)
    : GeneratorGoal<CollectFromGeneratorTypeGoalData, CollectFromGeneratorPlayerEvent>(goalData, parameters)
{
    public override void Activate()
    {
        base.Activate();
        foreach (var generator in FindEligible())
        {
            Watch(generator);
        }
        // The amount counts cycles, not generators, so a single match is enough and just an empty
        // set is reported.
        if (_targets.Count == 0)
        {
            ReportNotEnough(0);
        }
    }

    protected override bool IsEligible(IGeneratorEntity generatorEntity) => _goalData.Matches(generatorEntity);

    /// <summary>
    /// One event may carry several cycles: a count of 5 adds 5.
    /// </summary>
    protected override void OnEvent(CollectFromGeneratorPlayerEvent gameEvent) => ProgressGoal(gameEvent.count);
}
