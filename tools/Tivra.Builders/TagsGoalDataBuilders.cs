/*
 * Builds goals that carry a tag filter. The lowest class gathers the tags and can make a filter
 * from them, and the class derived from it keeps one filter between builds. The collect and spend
 * goals use the kept filter, the upgrade goal a fresh one.
 */
namespace Tivra.Tools.Test;

public abstract class TagsGoalDataBuilder<TBuilder, T> : GoalDataBuilder<T>
    where TBuilder : TagsGoalDataBuilder<TBuilder, T>
    where T : TagsGoalData
{
    private string[] _tagIds = [];
    private bool _targetAll;

    /// <summary>
    /// The cast lets a chain go on with the concrete builder's own methods. It holds only while a
    /// concrete class names itself as TBuilder; otherwise it throws InvalidCastException.
    /// </summary>
    public TBuilder WithTags(params string[] tagIds) { _tagIds = tagIds; return (TBuilder)this; }

    public TBuilder WithTargetAll(bool targetAll) { _targetAll = targetAll; return (TBuilder)this; }

    protected TagConsumerData CreateFilter() => A.TagConsumerData().WithTargetsAll(_targetAll).WithTargetTagIds(_tagIds);
}

/// <summary>Keeps the filter of its first build, or the one it was given, for all later builds.</summary>
public abstract class KeptTagsGoalDataBuilder<TBuilder, T> : TagsGoalDataBuilder<TBuilder, T>
    where TBuilder : KeptTagsGoalDataBuilder<TBuilder, T>
    where T : TagsGoalData
{
    private TagConsumerData? _tagConsumerData;

    public TBuilder WithTagConsumerData(TagConsumerData filter) { _tagConsumerData = filter; return (TBuilder)this; }

    /// <summary>
    /// With "a" set at the first read and "b" set later, the filter for "a" stays until
    /// WithTagConsumerData replaces it.
    /// </summary>
    protected TagConsumerData KeptFilter => _tagConsumerData ??= CreateFilter();
}

public class CollectCurrenciesWithTagsGoalDataBuilder
    : KeptTagsGoalDataBuilder<CollectCurrenciesWithTagsGoalDataBuilder, CollectCurrenciesWithTagsGoalData>
{
    protected override CollectCurrenciesWithTagsGoalData Create() => new(_id, _rewardId, _amount, KeptFilter);
}

public class DynamicCollectCurrenciesWithTagsGoalDataBuilder
    : KeptTagsGoalDataBuilder<DynamicCollectCurrenciesWithTagsGoalDataBuilder, DynamicCollectCurrenciesWithTagsGoalData>
{
    protected override DynamicCollectCurrenciesWithTagsGoalData Create() => new(_id, _rewardId, _amount, KeptFilter);
}

public class SpendCurrenciesWithTagsGoalDataBuilder
    : KeptTagsGoalDataBuilder<SpendCurrenciesWithTagsGoalDataBuilder, SpendCurrenciesWithTagsGoalData>
{
    protected override SpendCurrenciesWithTagsGoalData Create() => new(_id, _rewardId, _amount, KeptFilter);
}

public class UpgradeCurrenciesWithTagsGoalDataBuilder
    : TagsGoalDataBuilder<UpgradeCurrenciesWithTagsGoalDataBuilder, UpgradeCurrenciesWithTagsGoalData>
{
    /// <summary>
    /// The filter is made anew here, so tags changed between two builds reach the second goal.
    /// </summary>
    protected override UpgradeCurrenciesWithTagsGoalData Create() => new(_id, _rewardId, _amount, CreateFilter());
}
