/*
 * Lets UpgradeGoal count the upgrades of currencies chosen by tags. The filter from the definition
 * becomes a TagTargets when the goal is made, and IsValid asks it about each currency at
 * activation.
 */
namespace Tivra;

/// <summary>Upgrade cards with the given tags a number of times.</summary>
public class UpgradeCurrenciesWithTagsGoalData : TagsGoalData
{
    public UpgradeCurrenciesWithTagsGoalData() { }

    public UpgradeCurrenciesWithTagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData)
        : base(id, rewardId, targetAmount, tagConsumerData) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new UpgradeCurrenciesWithTagsGoal(this, parameters, new TagTargets(tagConsumerData, container));
}

public class UpgradeCurrenciesWithTagsGoal(
    UpgradeCurrenciesWithTagsGoalData goalData, GoalParameters parameters, TagTargets tagTargets)
    : UpgradeGoal<UpgradeCurrenciesWithTagsGoalData>(goalData, parameters)
{
    public virtual ITagData[] targetTagDatas => tagTargets.targetTagDatas;
    public virtual bool targetAllTags => tagTargets.targetAllTags;

    /// <summary>
    /// Both conditions must hold. The level is tested first, so the tag service isn't asked about
    /// currencies that have no upgrade left.
    /// </summary>
    protected override bool IsValid(IUpgradeableCurrency upgradeableCurrency) =>
        !upgradeableCurrency.isMaxLevel && tagTargets.Include(upgradeableCurrency);
}
