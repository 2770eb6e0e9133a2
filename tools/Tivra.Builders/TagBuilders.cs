/*
 * Builds tags, rarities and the filter that holds target tags. Tag and rarity take their id from
 * the inherited _id, while the filter has none and overrides Build directly.
 */
namespace Tivra.Tools.Test;

public class RarityDataBuilder : StaticDataBuilder<RarityData>
{
    /// <summary>
    /// Starts at 1 rather than at the 0 of an unset double.
    /// </summary>
    private double _defaultExchangeValue = 1;

    public RarityDataBuilder WithDefaultExchangeValue(double value) { _defaultExchangeValue = value; return this; }

    protected override RarityData Create() => new(_id, _defaultExchangeValue);
}

public class TagDataBuilder : StaticDataBuilder<TagData>
{
    protected override TagData Create() => new(_id);
}

public class TagConsumerDataBuilder : DataBuilder<TagConsumerData>
{
    private bool _targetsAll;
    private string[] _targetTagIds = [];

    public TagConsumerDataBuilder WithTargetsAll(bool targetsAll) { _targetsAll = targetsAll; return this; }

    public TagConsumerDataBuilder WithTargetTagIds(params string[] tagIds) { _targetTagIds = tagIds; return this; }

    public override TagConsumerData Build() => new(_targetsAll, _targetTagIds);
}
