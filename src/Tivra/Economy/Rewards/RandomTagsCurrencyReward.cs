/*
 * Picks one currency by tag and availability, then draws an amount of it from the range in the
 * reward data. CanClaim does more than answer: it refills _validCurrencies, from which
 * CalculateRewards then draws. The data class resolves the services and the target tags when it
 * creates the reward, so the tags are fixed from then on while the currencies are looked up
 * afresh.
 */
namespace Tivra;

/// <summary>An amount of one currency, drawn among those that carry the target tags.</summary>
public class RandomTagsCurrencyReward(
    string instanceId, RandomTagsCurrencyRewardData rewardData, IEntityCache entityCache, ITagService tagService, ITagData[] targetTagDatas)
    : EntityController(instanceId), IReward
{
    protected RandomTagsCurrencyRewardData _rewardData = rewardData;
    protected IEntityCache _entityCache = entityCache;
    protected ITagService _tagService = tagService;
    protected ITagData[] _targetTagDatas = targetTagDatas;
    protected readonly List<ICurrency> _validCurrencies = [];

    public override string staticDataId => _rewardData.id;
    public virtual ITagData[] targetTagDatas => _targetTagDatas;
    public virtual bool targetAllTags => _rewardData.tagConsumerData.targetAll;
    public virtual IRewardData rewardData => _rewardData;
    public virtual bool allowUnobtained => _rewardData.allowUnobtained;

    public virtual bool CanClaim()
    {
        // Refreshed on each call, because currencies may become available or obtained between two
        // calls.
        RefreshValidCurrencies();
        return _validCurrencies.Count > 0;
    }

    protected virtual void RefreshValidCurrencies()
    {
        _validCurrencies.Clear();
        _validCurrencies.AddRange(_entityCache.GetEntities<ICurrency>().Where(currency =>
            CanGrant(currency) && _tagService.ContainsTargetTags(currency.tagDatas, targetTagDatas, targetAllTags)));
    }

    /// <summary>
    /// Being unavailable rules a currency out even when unobtained ones are allowed.
    /// </summary>
    protected virtual bool CanGrant(ICurrency currency) => currency.available && (currency.obtained || allowUnobtained);

    public virtual CurrencyAmount[] CalculateRewards(int randomSeed)
    {
        // This call must come before the draw, as it also fills the list used below. It keeps an
        // empty list from reaching the index as well.
        if (!CanClaim())
        {
            throw new RewardException($"No valid reward found for reward:{_rewardData.id}");
        }
        var random = new Random(randomSeed);
        // Next excludes its upper bound, so three valid currencies give an index from 0 to 2. The
        // pick depends on the list as well as the seed: the same seed may name another currency
        // once more of them qualify.
        var currency = _validCurrencies[random.Next(_validCurrencies.Count)];
        // The amount uses the same Random after the pick. Swapping the two draws would change the
        // outcome of every seed.
        return [new(currency.currencyData.id, _rewardData.DrawAmount(random))];
    }
}

public class RandomTagsCurrencyRewardData(string id, double min, double max, bool allowUnobtained, TagConsumerData tagConsumerData)
    : RangeRewardData(id, min, max, nameof(RandomTagsCurrencyRewardData))
{
    protected bool _allowUnobtained = allowUnobtained;
    [Needed] protected TagConsumerData _tagConsumerData = tagConsumerData;

    /// <summary>Whether a currency that the player has never had may be drawn.</summary>
    public virtual bool allowUnobtained => _allowUnobtained;
    public virtual ITagConsumerData tagConsumerData => _tagConsumerData;

    /// <summary>
    /// The reward takes the id of its data as its instance id, and the result is null when T
    /// doesn't fit it.
    /// </summary>
    public override T? Create<T>(IDependencyContainer container) where T : class => new RandomTagsCurrencyReward(
        id,
        this,
        container.Resolve<IEntityCache>(),
        container.Resolve<ITagService>(),
        container.Resolve<IStaticDataManager>().GetDataForIds<ITagData>(tagConsumerData.targetTagIds)) as T;
}
