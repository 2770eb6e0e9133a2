/*
 * Holds the generator definition id for goals tied to one kind of generator, and offers the id
 * comparison that those goals use as their filter.
 */
namespace Tivra;

/// <summary>Definition of a goal about the generators of one definition.</summary>
public abstract class GeneratorTypeGoalData : GoalData
{
    [Names<IGeneratorData>] protected string _generatorId = "";

    protected GeneratorTypeGoalData() { }

    protected GeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount) => _generatorId = generatorId;

    public virtual string generatorId => _generatorId;

    public bool Matches(IGeneratorEntity generatorEntity) => generatorEntity.generatorData.id == generatorId;
}
