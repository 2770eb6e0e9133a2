/*
 * Limits a spending goal to currencies picked by their tags. The definition holds the tag filter,
 * and a TagTargets made along with the goal looks up the tag definitions and tests each currency.
 */
namespace Tivra;

/// <summary>Spend an amount of the currencies with the given tags.</summary>
public class SpendCurrenciesWithTagsGoalData : TagsGoalData
{
    public SpendCurrenciesWithTagsGoalData() { }

    public SpendCurrenciesWithTagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData)
        : base(id, rewardId, targetAmount, tagConsumerData) { }

    /// <summary>
    /// The tag definitions are looked up right here, when TagTargets is constructed, and not again
    /// for each currency tested.
    /// </summary>
    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new SpendCurrenciesWithTagsGoal(this, parameters, new TagTargets(tagConsumerData, container));
}

public class SpendCurrenciesWithTagsGoal(
    SpendCurrenciesWithTagsGoalData goalData, GoalParameters parameters, TagTargets tagTargets)
    : SpendGoal<SpendCurrenciesWithTagsGoalData>(goalData, parameters)
{
    public virtual ITagData[] targetTagDatas => tagTargets.targetTagDatas;
    public virtual bool targetAllTags => tagTargets.targetAllTags;

    protected override bool IsEligible(ICurrency currency) => tagTargets.Include(currency);
}
