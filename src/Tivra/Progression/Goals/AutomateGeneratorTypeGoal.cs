/*
 * Pairs a goal definition with the goal that watches generators matching it. CreateGoal links the
 * two, and the goal's overrides tell GeneratorStateGoal which generator an event concerns, whether
 * it matches and whether it is automated.
 */
namespace Tivra;

/// <summary>Automate generators of one definition.</summary>
public class AutomateGeneratorTypeGoalData : GeneratorTypeGoalData
{
    public AutomateGeneratorTypeGoalData() { }

    public AutomateGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount, generatorId) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new AutomateGeneratorTypeGoal(this, parameters);
}

public class AutomateGeneratorTypeGoal(AutomateGeneratorTypeGoalData goalData, GoalParameters parameters)
    : GeneratorStateGoal<AutomateGeneratorTypeGoalData, AutomateGeneratorPlayerEvent>(goalData, parameters)
{
    protected override bool IsEligible(IGeneratorEntity generatorEntity) => _goalData.Matches(generatorEntity);

    /// <summary>
    /// Reads the saved state and not the event, so a generator automated earlier passes too.
    /// </summary>
    protected override bool IsReached(IGeneratorEntity generatorEntity) => generatorEntity.generatorEntitySavedData.isAutomated;

    protected override IGeneratorEntity GetGenerator(AutomateGeneratorPlayerEvent gameEvent) => gameEvent.generatorEntity;
}
