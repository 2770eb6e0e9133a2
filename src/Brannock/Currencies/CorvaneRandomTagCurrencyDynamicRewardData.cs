/*
 * Holds the settings of a random card reward: the range of the amount and the weights by which a
 * family is drawn. Create passes the record itself to a new reward, which reads both back when it
 * calculates.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Currencies;

/// <summary>One card of a family drawn by weight. The maximum stands one above the largest amount.</summary>
public class CorvaneRandomTagCurrencyDynamicRewardData() : StaticData(""), IRangeRewardData, IResourceData
{
    [Art] protected string _resource = "";
    [Above(0)] protected double _min;
    /// <summary>
    /// The draw is truncated, so a minimum of 2 and a maximum of 5 give 2, 3 or 4.
    /// </summary>
    [Above(0)] protected double _max;
    protected CorvaneRandomTagCurrencyDynamicRewardWeightsData _weights = new();

    public virtual string resource => _resource;
    public virtual double min => _min;
    public virtual double max => _max;
    public virtual CorvaneRandomTagCurrencyDynamicRewardWeightsData weights => _weights;

    public virtual T? Create<T>(IDependencyContainer container) where T : class =>
        new CorvaneRandomTagCurrencyDynamicReward(id, this, container) as T;
}

public class CorvaneRandomTagCurrencyDynamicRewardWeightsData
{
    protected double _generatorWeight;
    protected double _commonWeight;
    protected double _rareWeight;
    protected double _epicWeight;
    /// <summary>
    /// Flattens the preference for rare copies. With 2, cards counted at 1 and 5 weigh (5 - 1) / 10
    /// + 1 = 1.4 and 1; at 0 they weigh the same.
    /// </summary>
    protected double _divisorMultiplier;

    public double generatorWeight => _generatorWeight;
    public virtual double commonWeight => _commonWeight;
    public virtual double rareWeight => _rareWeight;
    public virtual double epicWeight => _epicWeight;
    public virtual double divisorMultiplier => _divisorMultiplier;

    public virtual Weighted[] table =>
    [
        new("tag_generator_card", generatorWeight), new("rarity_common", commonWeight), new("rarity_rare", rareWeight),
        new("rarity_epic", epicWeight),
    ];
}

/// <summary>Something that is drawn by weight: a family, or a card of it.</summary>
public sealed record Weighted(string id, double weight);
