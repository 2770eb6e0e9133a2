namespace Tivra;

/// <summary>Collect cycles from generators of one definition.</summary>
public class CollectFromGeneratorTypeGoalData : GoalData
{
    protected string _generatorId = "";

    public CollectFromGeneratorTypeGoalData() { }

    public CollectFromGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount) => _generatorId = generatorId;

    public virtual string generatorId => _generatorId;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectFromGeneratorTypeGoal(this, parameters);
}

public class CollectFromGeneratorTypeGoal(CollectFromGeneratorTypeGoalData goalData, GoalParameters parameters)
    : EventGoal<CollectFromGeneratorTypeGoalData, CollectFromGeneratorPlayerEvent>(goalData, parameters)
{
    public override void Activate()
    {
        base.Activate();
        foreach (var generator in _entityCache.GetEntities<IGeneratorEntity>())
        {
            if (generator.generatorData.id == _goalData.generatorId)
            {
                Watch(generator);
            }
        }
        if (_targets.Count == 0)
        {
            ReportInvalidData(GeneratorGoalMessages.NotEnough(0, _goalData.amount));
        }
    }

    protected override void OnEvent(CollectFromGeneratorPlayerEvent gameEvent) => ProgressGoal(gameEvent.count);
}
