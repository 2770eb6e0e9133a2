/*
 * Builds reward data through chained With calls, which overwrite settings and return the same
 * builder. Rewards hand their fields to a constructor in Create, while the gacha parts, which have
 * no id, do so in the public Build. Gacha data nests: items go into slots and slots into the
 * reward, and an item points at its reward by id only.
 */
namespace Tivra.Tools.Test;

public class CurrencyRewardDataBuilder : StaticDataBuilder<CurrencyRewardData>
{
    private string _currencyId = "";
    private double _min;
    private double _max;

    public CurrencyRewardDataBuilder WithId(string id) { _id = id; return this; }

    public CurrencyRewardDataBuilder WithCurrencyId(string currencyId) { _currencyId = currencyId; return this; }

    /// <summary>
    /// The bounds are passed on in the order given: (2, 5) arrives as min 2 and max 5. Without this
    /// call both are 0.
    /// </summary>
    public CurrencyRewardDataBuilder WithMinMax(double min, double max) { (_min, _max) = (min, max); return this; }

    protected override CurrencyRewardData Create() => new(_id, _currencyId, _min, _max);
}

/// <summary>A ready tag filter wins over the tags and the flag given singly.</summary>
public class RandomTagsCurrencyRewardDataBuilder : StaticDataBuilder<RandomTagsCurrencyRewardData>
{
    private double _min;
    private double _max;
    private bool _allowUnobtained;
    private bool _targetAll;
    private string[] _tagIds = [];
    private TagConsumerData? _tagConsumerData;

    public RandomTagsCurrencyRewardDataBuilder WithId(string id) { _id = id; return this; }

    public RandomTagsCurrencyRewardDataBuilder WithTagIds(params string[] tagIds) { _tagIds = tagIds; return this; }

    public RandomTagsCurrencyRewardDataBuilder WithMinMax(double min, double max) { (_min, _max) = (min, max); return this; }

    public RandomTagsCurrencyRewardDataBuilder WithAllowUnobtained(bool allowUnobtained) { _allowUnobtained = allowUnobtained; return this; }

    public RandomTagsCurrencyRewardDataBuilder WithTargetAll(bool targetAll) { _targetAll = targetAll; return this; }

    public RandomTagsCurrencyRewardDataBuilder WithTagConsumerData(TagConsumerData tagConsumerData) { _tagConsumerData = tagConsumerData; return this; }

    protected override RandomTagsCurrencyRewardData Create()
    {
        // The first run stores its filter in the field, so later runs reuse that object. With tags
        // "a" at the first run and "b" set before the second, both rewards get the filter for "a".
        _tagConsumerData ??= A.TagConsumerData().WithTargetsAll(_targetAll).WithTargetTagIds(_tagIds);
        return new(_id, _min, _max, _allowUnobtained, _tagConsumerData);
    }
}

public class GachaRewardDataBuilder : StaticDataBuilder<GachaRewardData>
{
    private GachaSlot[] _gachaSlots = [];

    public GachaRewardDataBuilder WithId(string id) { _id = id; return this; }

    /// <summary>
    /// Replaces all slots instead of adding to them: after two calls with one slot each, only the
    /// second slot is left.
    /// </summary>
    public GachaRewardDataBuilder WithGachaSlot(params GachaSlot[] gachaSlots) { _gachaSlots = gachaSlots; return this; }

    protected override GachaRewardData Create() => new(_id, _gachaSlots);
}

public class GachaSlotBuilder : DataBuilder<GachaSlot>
{
    private GachaItem[] _gachaItems = [];

    public GachaSlotBuilder WithGachaItems(params GachaItem[] gachaItems) { _gachaItems = gachaItems; return this; }

    public override GachaSlot Build() => new(_gachaItems);
}

public class GachaItemBuilder : DataBuilder<GachaItem>
{
    private string _rewardId = "";
    private int _weight;

    public GachaItemBuilder WithRewardId(string rewardId) { _rewardId = rewardId; return this; }

    public GachaItemBuilder WithWeight(int weight) { _weight = weight; return this; }

    public override GachaItem Build() => new(_rewardId, _weight);
}
