/*
 * Progress is the number of bought generators that share one definition id. The data class holds
 * that id and creates the goal, whose answers let GeneratorStateGoal do the watching and counting.
 */
namespace Tivra;

/// <summary>Buy generators of one definition.</summary>
public class BuyGeneratorTypeGoalData : GeneratorTypeGoalData
{
    public BuyGeneratorTypeGoalData() { }

    public BuyGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount, generatorId) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new BuyGeneratorTypeGoal(this, parameters);
}

public class BuyGeneratorTypeGoal(BuyGeneratorTypeGoalData goalData, GoalParameters parameters)
    : GeneratorStateGoal<BuyGeneratorTypeGoalData, BuyGeneratorPlayerEvent>(goalData, parameters)
{
    /// <summary>
    /// The id test also limits the availability check: an amount of 3 with two matching generators
    /// is reported as not enough, however many others exist.
    /// </summary>
    protected override bool IsEligible(IGeneratorEntity generatorEntity) => _goalData.Matches(generatorEntity);

    protected override bool IsReached(IGeneratorEntity generatorEntity) => generatorEntity.IsBought();

    protected override IGeneratorEntity GetGenerator(BuyGeneratorPlayerEvent gameEvent) => gameEvent.generatorEntity;
}
