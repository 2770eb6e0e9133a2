/*
 * Builds goals that are tied to one generator. The base adds the generator id to the id, reward id
 * and amount it inherits, and each concrete class only picks the goal type to construct. Call
 * WithGeneratorId before WithRewardId or WithAmount, since those return GoalDataBuilder, which has
 * no generator setter.
 */
namespace Tivra.Tools.Test;

public abstract class GeneratorTypeGoalDataBuilder<TBuilder, T> : GoalDataBuilder<T>
    where TBuilder : GeneratorTypeGoalDataBuilder<TBuilder, T>
    where T : GoalData
{
    /// <summary>
    /// Empty unless set, and Build does not check it.
    /// </summary>
    protected string _generatorId = "";

    public TBuilder WithGeneratorId(string generatorId) { _generatorId = generatorId; return (TBuilder)this; }
}

public class AutomateGeneratorTypeGoalDataBuilder
    : GeneratorTypeGoalDataBuilder<AutomateGeneratorTypeGoalDataBuilder, AutomateGeneratorTypeGoalData>
{
    /// <summary>
    /// The generator id comes last, after the amount, unlike the currency goals, where the amount
    /// follows the currency id.
    /// </summary>
    protected override AutomateGeneratorTypeGoalData Create() => new(_id, _rewardId, _amount, _generatorId);
}

public class BuyGeneratorTypeGoalDataBuilder
    : GeneratorTypeGoalDataBuilder<BuyGeneratorTypeGoalDataBuilder, BuyGeneratorTypeGoalData>
{
    protected override BuyGeneratorTypeGoalData Create() => new(_id, _rewardId, _amount, _generatorId);
}

public class CollectFromGeneratorTypeGoalDataBuilder
    : GeneratorTypeGoalDataBuilder<CollectFromGeneratorTypeGoalDataBuilder, CollectFromGeneratorTypeGoalData>
{
    protected override CollectFromGeneratorTypeGoalData Create() => new(_id, _rewardId, _amount, _generatorId);
}

public class GetGeneratorUnitsForGeneratorTypeGoalDataBuilder
    : GeneratorTypeGoalDataBuilder<GetGeneratorUnitsForGeneratorTypeGoalDataBuilder, GetGeneratorUnitsForGeneratorTypeGoalData>
{
    protected override GetGeneratorUnitsForGeneratorTypeGoalData Create() => new(_id, _rewardId, _amount, _generatorId);
}
