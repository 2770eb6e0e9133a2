/*
 * Requires the amount of units on a chosen number of generators. The data class carries both
 * numbers, and GeneratorsWithUnitsGoal counts the generators that qualify.
 */
namespace Tivra;

/// <summary>Own an amount of units on a number of generators.</summary>
public class GetGeneratorUnitsForGeneratorsGoalData : GoalData
{
    [Above(0)] protected int _generatorAmount;

    public GetGeneratorUnitsForGeneratorsGoalData() { }

    public GetGeneratorUnitsForGeneratorsGoalData(string id, string rewardId, int targetAmount, int generatorAmount)
        : base(id, rewardId, targetAmount)
    {
        // Values below 1 are logged, yet construction goes on and stores them.
        if (targetAmount < 1 || generatorAmount < 1)
        {
            TivraLog.LogException(new InvalidGoalDataException(this, "Invalid target amount for GetGeneratorUnitsForGeneratorsGoal"));
        }
        _generatorAmount = generatorAmount;
    }

    public virtual int generatorAmount => _generatorAmount;

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new GetGeneratorUnitsForGeneratorsGoal(this, parameters);
}

public class GetGeneratorUnitsForGeneratorsGoal(GetGeneratorUnitsForGeneratorsGoalData goalData, GoalParameters parameters)
    : GeneratorsWithUnitsGoal<GetGeneratorUnitsForGeneratorsGoalData>(goalData, parameters)
{
    /// <summary>
    /// The amount is the units per generator, so the target has to come from the other number:
    /// amount 25 with generatorAmount 3 means three generators with 25 units each, and progress
    /// runs to 3.
    /// </summary>
    public override double targetProgression => _goalData.generatorAmount;

    protected override void CheckGenerators(IGeneratorEntity[] generators)
    {
        // Counts all generators, whether or not they have units.
        if (generators.Length < _goalData.generatorAmount)
        {
            ReportInvalidData("The generatorAmount from the goal data must be less or equal to the number of generators.");
        }
    }
}
