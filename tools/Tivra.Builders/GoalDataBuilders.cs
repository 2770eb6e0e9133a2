/*
 * Holds the base of the goal builders and the concrete ones that are not tied to one currency or
 * generator. The base keeps the reward id and the amount, and each Create passes them on with the
 * inherited id. WithRewardId and WithAmount return the base type, so setters of a concrete builder
 * have to come before them in a chain.
 */
namespace Tivra.Tools.Test;

public abstract class GoalDataBuilder<T> : StaticDataBuilder<T> where T : GoalData
{
    protected string _rewardId = "";
    /// <summary>
    /// One rather than zero, so a goal built with defaults still asks for something.
    /// </summary>
    protected int _amount = 1;

    public GoalDataBuilder<T> WithRewardId(string rewardId) { _rewardId = rewardId; return this; }

    public GoalDataBuilder<T> WithAmount(int amount) { _amount = amount; return this; }
}

public class AutomateGeneratorsGoalDataBuilder : GoalDataBuilder<AutomateGeneratorsGoalData>
{
    protected override AutomateGeneratorsGoalData Create() => new(_id, _rewardId, _amount);
}

public class GetGeneratorUnitsForAllGeneratorsGoalDataBuilder : GoalDataBuilder<GetGeneratorUnitsForAllGeneratorsGoalData>
{
    protected override GetGeneratorUnitsForAllGeneratorsGoalData Create() => new(_id, _rewardId, _amount);
}

public class GetTotalGeneratorUnitsGoalDataBuilder : GoalDataBuilder<GetTotalGeneratorUnitsGoalData>
{
    protected override GetTotalGeneratorUnitsGoalData Create() => new(_id, _rewardId, _amount);
}

public class HitGeneratorUnitTargetsGoalDataBuilder : GoalDataBuilder<HitGeneratorUnitTargetsGoalData>
{
    protected override HitGeneratorUnitTargetsGoalData Create() => new(_id, _rewardId, _amount);
}

public class MakeAnyTradeGoalDataBuilder : GoalDataBuilder<MakeAnyTradeGoalData>
{
    protected override MakeAnyTradeGoalData Create() => new(_id, _rewardId, _amount);
}

public class UpgradeAnyCurrencyGoalDataBuilder : GoalDataBuilder<UpgradeAnyCurrencyGoalData>
{
    protected override UpgradeAnyCurrencyGoalData Create() => new(_id, _rewardId, _amount);
}

public class GetGeneratorUnitsForGeneratorsGoalDataBuilder : GoalDataBuilder<GetGeneratorUnitsForGeneratorsGoalData>
{
    /// <summary>
    /// Counts generators, while the inherited _amount counts the units for each.
    /// WithGeneratorAmount(3).WithIndividualAmount(25) gives the constructor 25 and then 3.
    /// </summary>
    private int _generatorAmount = 1;

    public GetGeneratorUnitsForGeneratorsGoalDataBuilder WithGeneratorAmount(int generatorAmount) { _generatorAmount = generatorAmount; return this; }

    /// <summary>The units that each of the generators must reach.</summary>
    public GetGeneratorUnitsForGeneratorsGoalDataBuilder WithIndividualAmount(int amount) { _amount = amount; return this; }

    protected override GetGeneratorUnitsForGeneratorsGoalData Create() => new(_id, _rewardId, _amount, _generatorAmount);
}

public class CollectRewardTypeGoalDataBuilder : GoalDataBuilder<CollectRewardTypeGoalData>
{
    /// <summary>
    /// The reward to be collected, separate from _rewardId of the goal itself.
    /// WithTargetRewardId("a").WithRewardId("b") builds a goal with reward "b" and target "a".
    /// </summary>
    private string _targetRewardId = "";

    public CollectRewardTypeGoalDataBuilder WithTargetRewardId(string rewardId) { _targetRewardId = rewardId; return this; }

    protected override CollectRewardTypeGoalData Create() => new(_id, _rewardId, _amount, _targetRewardId);
}

public class MakeTradeTypeGoalDataBuilder : GoalDataBuilder<MakeTradeTypeGoalData>
{
    private string _tradeId = "";

    public MakeTradeTypeGoalDataBuilder WithTradeId(string tradeId) { _tradeId = tradeId; return this; }

    /// <summary>
    /// The trade id goes before the amount here, while the target reward id above goes after it.
    /// </summary>
    protected override MakeTradeTypeGoalData Create() => new(_id, _rewardId, _tradeId, _amount);
}
