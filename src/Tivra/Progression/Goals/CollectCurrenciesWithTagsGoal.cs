/*
 * Adds up the gains of the currencies that match a set of tags. The data class creates the goal
 * together with its TagTargets, and CollectGoal does the watching and counting.
 */
namespace Tivra;

/// <summary>Collect an amount of all currencies with the given tags together.</summary>
public class CollectCurrenciesWithTagsGoalData : TagsGoalData
{
    public CollectCurrenciesWithTagsGoalData() { }

    public CollectCurrenciesWithTagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData)
        : base(id, rewardId, targetAmount, tagConsumerData) { }

    /// <summary>
    /// TagTargets is built here because it needs the container, which the goal itself is not given.
    /// </summary>
    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectCurrenciesWithTagsGoal(this, parameters, new TagTargets(tagConsumerData, container));
}

public class CollectCurrenciesWithTagsGoal(
    CollectCurrenciesWithTagsGoalData goalData, GoalParameters parameters, TagTargets tagTargets)
    : CollectGoal<CollectCurrenciesWithTagsGoalData>(goalData, parameters)
{
    public virtual ITagData[] targetTagDatas => tagTargets.targetTagDatas;
    public virtual bool targetAllTags => tagTargets.targetAllTags;

    /// <summary>
    /// Asked during activation, so the match made then decides which currencies are watched.
    /// </summary>
    protected override bool IsEligible(ICurrency currency) => tagTargets.Include(currency);
}
