namespace Tivra;

/// <summary>Buy generators of one definition.</summary>
public class BuyGeneratorTypeGoalData : GoalData
{
    protected string _generatorId = "";

    public BuyGeneratorTypeGoalData() { }

    public BuyGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount) => _generatorId = generatorId;

    public virtual string generatorId => _generatorId;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new BuyGeneratorTypeGoal(this, parameters);
}

public class BuyGeneratorTypeGoal(BuyGeneratorTypeGoalData goalData, GoalParameters parameters)
    : GeneratorStateGoal<BuyGeneratorTypeGoalData, BuyGeneratorPlayerEvent>(goalData, parameters)
{
    protected override bool IsEligible(IGeneratorEntity generatorEntity) =>
        generatorEntity.generatorData.id == _goalData.generatorId;

    protected override bool IsReached(IGeneratorEntity generatorEntity) => generatorEntity.IsBought();

    protected override IGeneratorEntity GetGenerator(BuyGeneratorPlayerEvent gameEvent) => gameEvent.generatorEntity!;
}
