namespace Tivra;

/// <summary>Definition of a goal that names its currencies by tags.</summary>
public abstract class TagsGoalData : GoalData
{
    [Needed] protected TagConsumerData _tagConsumerData = new(false, []);

    protected TagsGoalData() { }

    protected TagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData)
        : base(id, rewardId, targetAmount) => _tagConsumerData = tagConsumerData;

    public virtual ITagConsumerData tagConsumerData => _tagConsumerData;
}

/// <summary>The tags that a goal aims at, with their definitions looked up.</summary>
public class TagTargets(ITagConsumerData filter, IDependencyContainer container)
{
    private readonly ITagService _tagService = container.Resolve<ITagService>();

    public ITagData[] targetTagDatas { get; } =
        container.Resolve<IStaticDataManager>().GetDataForIds<ITagData>(filter.targetTagIds);

    public bool targetAllTags => filter.targetAll;

    public bool Include(ITaggedEntity entity) =>
        _tagService.ContainsTargetTags(entity.tagDatas, targetTagDatas, targetAllTags);
}
