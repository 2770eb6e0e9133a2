/*
 * Follows the highest unit count among generators of one definition. Activation finds the leader
 * and sends its count; later events replace the leader when another overtakes it. Progress is
 * therefore a total of one generator, never a sum.
 */
namespace Tivra;

/// <summary>Own an amount of units on the best generator of one definition.</summary>
public class GetGeneratorUnitsForGeneratorTypeGoalData : GeneratorTypeGoalData
{
    public GetGeneratorUnitsForGeneratorTypeGoalData() { }

    public GetGeneratorUnitsForGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount, generatorId) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new GetGeneratorUnitsForGeneratorTypeGoal(this, parameters);
}

public class GetGeneratorUnitsForGeneratorTypeGoal(GetGeneratorUnitsForGeneratorTypeGoalData goalData, GoalParameters parameters)
    : GeneratorUnitGoal<GetGeneratorUnitsForGeneratorTypeGoalData>(goalData, parameters)
{
    protected IGeneratorEntity? _mostUnitsGenerator;

    public override void Activate()
    {
        base.Activate();
        var generators = _entityCache.GetEntities<IGeneratorEntity>();
        if (generators.Length == 0)
        {
            ReportInvalidData("No IGeneratorEntity can be found in the stage.");
        }
        // Stops at the first generator that has the amount, so later ones may be neither compared
        // nor watched.
        _mostUnitsGenerator = WatchFurthest(generators.Where(_goalData.Matches), UnitsOf);
        if (_mostUnitsGenerator is null)
        {
            ReportInvalidData($"No Generator with id {_goalData.generatorId} in the Stage");
        }
        else
        {
            SetProgressGoal(UnitsOf(_mostUnitsGenerator));
        }
    }

    protected override void OnUnitsAdded(IGeneratorEntity generatorEntity, int units)
    {
        // With the leader at 7, another generator reaching 7 is ignored and one reaching 8 takes
        // over. The leader cannot be null here, because events come from watched generators and
        // watching any yields a leader.
        if (generatorEntity != _mostUnitsGenerator && UnitsOf(generatorEntity) <= UnitsOf(_mostUnitsGenerator!))
        {
            return;
        }
        _mostUnitsGenerator = generatorEntity;
        SetProgressGoal(UnitsOf(generatorEntity));
    }
}
