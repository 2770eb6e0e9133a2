/*
 * Builds goals that are tied to one currency. The shared base adds the currency id to the reward
 * id and amount of GoalDataBuilder, and each concrete class passes them to the constructor of its
 * goal in Create. WithCurrencyId keeps the concrete type, but WithRewardId and WithAmount return
 * GoalDataBuilder, so call the setters of this family first.
 */
namespace Tivra.Tools.Test;

public abstract class CurrencyTypeGoalDataBuilder<TBuilder, T> : GoalDataBuilder<T>
    where TBuilder : CurrencyTypeGoalDataBuilder<TBuilder, T>
    where T : GoalData
{
    protected string _currencyId = "";

    public TBuilder WithCurrencyId(string currencyId) { _currencyId = currencyId; return (TBuilder)this; }
}

public class CollectCurrencyTypeGoalDataBuilder
    : CurrencyTypeGoalDataBuilder<CollectCurrencyTypeGoalDataBuilder, CollectCurrencyTypeGoalData>
{
    /// <summary>
    /// Reward id and currency id are neighbouring strings, so swapping them would still compile.
    /// The amount follows the currency id here, while generator goals take it before the generator
    /// id.
    /// </summary>
    protected override CollectCurrencyTypeGoalData Create() => new(_id, _rewardId, _currencyId, _amount);
}

public class DynamicCollectCurrencyTypeGoalDataBuilder
    : CurrencyTypeGoalDataBuilder<DynamicCollectCurrencyTypeGoalDataBuilder, DynamicCollectCurrencyTypeGoalData>
{
    protected override DynamicCollectCurrencyTypeGoalData Create() => new(_id, _rewardId, _currencyId, _amount);
}

public class SpendCurrencyTypeGoalDataBuilder
    : CurrencyTypeGoalDataBuilder<SpendCurrencyTypeGoalDataBuilder, SpendCurrencyTypeGoalData>
{
    protected override SpendCurrencyTypeGoalData Create() => new(_id, _rewardId, _currencyId, _amount);
}

public class GetUpgradesForCurrencyTypeGoalDataBuilder
    : CurrencyTypeGoalDataBuilder<GetUpgradesForCurrencyTypeGoalDataBuilder, GetUpgradesForCurrencyTypeGoalData>
{
    protected override GetUpgradesForCurrencyTypeGoalData Create() => new(_id, _rewardId, _currencyId, _amount);
}

public class CollectUpgradeableCurrencyTypeGoalDataBuilder
    : CurrencyTypeGoalDataBuilder<CollectUpgradeableCurrencyTypeGoalDataBuilder, CollectUpgradeableCurrencyTypeGoalData>
{
    private bool _any;

    /// <summary>
    /// Call it before WithAmount or WithRewardId, whose return type no longer offers it. Without it
    /// the flag is false.
    /// </summary>
    public CollectUpgradeableCurrencyTypeGoalDataBuilder WithAny(bool any) { _any = any; return this; }

    protected override CollectUpgradeableCurrencyTypeGoalData Create() => new(_id, _rewardId, _currencyId, _amount, _any);
}
