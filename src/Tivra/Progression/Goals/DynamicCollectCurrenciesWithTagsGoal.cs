/*
 * Combines tag matching with a target measured in production time. The tags select currency ids,
 * and that one set decides both which generators set the target and which currencies are watched
 * for gains. DynamicCollectGoal does the computing and CollectGoal the counting.
 */
namespace Tivra;

/// <summary>Collect what the producers of all currencies with the given tags make in a number of seconds.</summary>
public class DynamicCollectCurrenciesWithTagsGoalData : CollectCurrenciesWithTagsGoalData, IDynamicGoalData
{
    public DynamicCollectCurrenciesWithTagsGoalData() { }

    public DynamicCollectCurrenciesWithTagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData)
        : base(id, rewardId, targetAmount, tagConsumerData) { }

    /// <summary>
    /// The amount is read as seconds here: 60 gives 60000 milliseconds.
    /// </summary>
    public virtual long duration => TimerUtil.SecondsToMilliseconds((float)amount);

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new DynamicCollectCurrenciesWithTagsGoal(this, parameters, new TagTargets(tagConsumerData, container));
}

public class DynamicCollectCurrenciesWithTagsGoal(
    DynamicCollectCurrenciesWithTagsGoalData goalData, GoalParameters parameters, TagTargets tagTargets)
    : DynamicCollectGoal<DynamicCollectCurrenciesWithTagsGoalData>(goalData, parameters)
{
    /// <summary>
    /// Null until first needed; afterwards it answers both eligibility tests without matching the
    /// tags again.
    /// </summary>
    protected HashSet<string>? _validCurrencyIds;

    public virtual ITagData[] targetTagDatas => tagTargets.targetTagDatas;
    public virtual bool targetAllTags => tagTargets.targetAllTags;

    public override double GenerateDynamicTargetProgression()
    {
        // Must come before the base call, which filters the generators through this set; a stale
        // set would give a target for the wrong producers.
        _validCurrencyIds = FindValidCurrencyIds();
        return base.GenerateDynamicTargetProgression();
    }

    /// <summary>
    /// A generator has no say through its own tags: what counts is the currency it pays out.
    /// </summary>
    protected override bool IsEligible(IGeneratorEntity generatorEntity) =>
        IsValid(generatorEntity.generatorBalanceData.payoutCurrencyId);

    protected override bool IsEligible(ICurrency currency) => IsValid(currency.staticDataId);

    // A goal resumed with a stored target never generated one, so the ids may still be missing.
    private bool IsValid(string currencyId) => (_validCurrencyIds ??= FindValidCurrencyIds()).Contains(currencyId);

    private HashSet<string> FindValidCurrencyIds() =>
        [.. _entityCache.GetEntities<ICurrency>().Where(tagTargets.Include).Select(currency => currency.staticDataId)];
}
