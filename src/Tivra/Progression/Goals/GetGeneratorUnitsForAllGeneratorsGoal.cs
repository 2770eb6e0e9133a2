/*
 * Requires the amount of units on each generator, so the target is the number of generators.
 * GeneratorsWithUnitsGoal does the scanning and counting against it.
 */
namespace Tivra;

/// <summary>Own an amount of units on every generator of the stage.</summary>
public class GetGeneratorUnitsForAllGeneratorsGoalData : GoalData
{
    public GetGeneratorUnitsForAllGeneratorsGoalData() { }

    public GetGeneratorUnitsForAllGeneratorsGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new GetGeneratorUnitsForAllGeneratorsGoal(this, parameters);
}

public class GetGeneratorUnitsForAllGeneratorsGoal(GetGeneratorUnitsForAllGeneratorsGoalData goalData, GoalParameters parameters)
    : GeneratorsWithUnitsGoal<GetGeneratorUnitsForAllGeneratorsGoalData>(goalData, parameters)
{
    /// <summary>
    /// 0 means not counted yet; an empty stage therefore leaves it open and the next read counts
    /// again.
    /// </summary>
    protected double _targetProgression;

    /// <summary>
    /// Kept after the first count above 0, so generators added later do not raise this goal's
    /// target.
    /// </summary>
    public override double targetProgression => _targetProgression == 0
        ? _targetProgression = _entityCache.GetEntities<IGeneratorEntity>().Length
        : _targetProgression;

    protected override void CheckGenerators(IGeneratorEntity[] generators)
    {
        if (generators.Length == 0)
        {
            ReportInvalidData("No generator in this stage");
        }
    }
}
