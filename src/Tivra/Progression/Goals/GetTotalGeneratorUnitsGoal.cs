/*
 * Tracks the units of all generators together. Activation watches every generator and sends the
 * current sum, and from then on each gain is added on top.
 */
namespace Tivra;

/// <summary>Own an amount of units on all generators together.</summary>
public class GetTotalGeneratorUnitsGoalData : GoalData
{
    public GetTotalGeneratorUnitsGoalData() { }

    public GetTotalGeneratorUnitsGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new GetTotalGeneratorUnitsGoal(this, parameters);
}

public class GetTotalGeneratorUnitsGoal(GetTotalGeneratorUnitsGoalData goalData, GoalParameters parameters)
    : GeneratorUnitGoal<GetTotalGeneratorUnitsGoalData>(goalData, parameters)
{
    public override void Activate()
    {
        base.Activate();
        var generators = _entityCache.GetEntities<IGeneratorEntity>();
        if (generators.Length == 0)
        {
            ReportInvalidData("no generator in this stage");
        }
        foreach (var generator in generators)
        {
            Watch(generator);
        }
        // Sent after the watching, so that a sum that completes the goal also drops the new
        // subscriptions.
        SetProgressGoal(generators.Sum(UnitsOf));
    }

    /// <summary>
    /// Sends the gain, not the total: after a start of 4 + 6 = 10, an event with 5 units sends 5.
    /// </summary>
    protected override void OnUnitsAdded(IGeneratorEntity generatorEntity, int units) => ProgressGoal(units);
}
