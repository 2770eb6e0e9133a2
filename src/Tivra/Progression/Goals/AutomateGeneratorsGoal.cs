/*
 * Progress is the number of generators that are automated. The data class creates the goal, and
 * the goal hands GeneratorStateGoal its eligibility test, its state test and the generator of each
 * event.
 */
namespace Tivra;

/// <summary>Automate a number of generators, whichever they are.</summary>
public class AutomateGeneratorsGoalData : GoalData
{
    public AutomateGeneratorsGoalData() { }

    public AutomateGeneratorsGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new AutomateGeneratorsGoal(this, parameters);
}

public class AutomateGeneratorsGoal(AutomateGeneratorsGoalData goalData, GoalParameters parameters)
    : GeneratorStateGoal<AutomateGeneratorsGoalData, AutomateGeneratorPlayerEvent>(goalData, parameters)
{
    protected override bool IsEligible(IGeneratorEntity generatorEntity) => true;

    /// <summary>
    /// Read at activation too: with two of five generators already automated, progress starts at 2
    /// and the other three are watched.
    /// </summary>
    protected override bool IsReached(IGeneratorEntity generatorEntity) => generatorEntity.generatorEntitySavedData.isAutomated;

    protected override IGeneratorEntity GetGenerator(AutomateGeneratorPlayerEvent gameEvent) => gameEvent.generatorEntity;
}
