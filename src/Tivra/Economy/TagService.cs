/*
 * Answers two kinds of question: whether a set of tags contains others, and which cached entities
 * carry given tags. Overloads that take several ids resolve them through GetTags and then share
 * the code for tag data. The entity queries go through GetEntitiesMatched with a test of their
 * own, so each one scans the cached tagged entities instead of using an index.
 */
namespace Tivra;

/// <summary>Tags match by id. Nothing to test for matches nothing, and ids that no tag has are passed over.</summary>
public class TagService(IEntityCache entityCache, IStaticDataManager dataManager) : ITagService
{
    protected readonly IEntityCache _entityCache = entityCache;
    protected readonly IStaticDataManager _staticDataManager = dataManager;

    public virtual void Load(Action<IService>? callback = null) => callback?.Invoke(this);

    public virtual void Cleanup() { }

    /// <summary>
    /// A missing tag is logged and comes back as null, not as an exception.
    /// </summary>
    public virtual ITagData? GetTag(string id)
    {
        var tag = _staticDataManager.GetData<ITagData>(id);
        if (tag is null)
        {
            TivraLog.LogException(new TagNotFoundException($"Tag id: {id} not found"));
        }
        return tag;
    }

    public virtual ITagData[] GetTags(string[] ids) => _staticDataManager.GetDataForIds<ITagData>(ids);

    /// <summary>
    /// The null tests come first, so an entity without a tag array simply does not match.
    /// </summary>
    public virtual bool ContainsTag(ITagData[] tags, ITagData tagToCheckFor) =>
        tags is not null && tagToCheckFor is not null && tags.Any(tag => tag.id == tagToCheckFor.id);

    /// <summary>
    /// Compares ids directly without looking up the tag, so an unknown id is not logged and just
    /// gives false.
    /// </summary>
    public virtual bool ContainsTag(ITagData[] tags, string tagIdToCheckFor) =>
        tags is not null && !string.IsNullOrEmpty(tagIdToCheckFor) && tags.Any(tag => tag.id == tagIdToCheckFor);

    /// <summary>
    /// The length test is needed because All is true for an empty array, which would make an empty
    /// request match everything. Tags a and b asked for a and c give false, since c is missing.
    /// </summary>
    public virtual bool ContainsAllTags(ITagData[] tags, ITagData[] tagsToCheckFor) =>
        tagsToCheckFor.Length > 0 && tagsToCheckFor.All(tag => ContainsTag(tags, tag));

    /// <summary>
    /// Only the tags that GetTags returns are required. If a and x resolve to a alone, having a is
    /// enough; if nothing resolves, the answer is false.
    /// </summary>
    public virtual bool ContainsAllTags(ITagData[] tags, string[] tagIdsToCheckFor) => ContainsAllTags(tags, GetTags(tagIdsToCheckFor));

    /// <summary>
    /// Needs no length test, as Any is already false for an empty array.
    /// </summary>
    public virtual bool ContainsAnyTags(ITagData[] tags, ITagData[] tagsToCheckFor) => tagsToCheckFor.Any(tag => ContainsTag(tags, tag));

    public virtual bool ContainsAnyTags(ITagData[] tags, string[] tagIdsToCheckFor) => ContainsAnyTags(tags, GetTags(tagIdsToCheckFor));

    public virtual bool ContainsTargetTags(ITagData[] tags, ITagData[] tagsToCheckFor, bool requireAll) =>
        requireAll ? ContainsAllTags(tags, tagsToCheckFor) : ContainsAnyTags(tags, tagsToCheckFor);

    public virtual bool ContainsTargetTags(ITagData[] tags, string[] tagIdsToCheckFor, bool requireAll) =>
        requireAll ? ContainsAllTags(tags, tagIdsToCheckFor) : ContainsAnyTags(tags, tagIdsToCheckFor);

    public virtual T[] GetTaggedEntitiesWithTag<T>(ITagData tagToCheckFor) where T : class, ITaggedEntity =>
        GetEntitiesMatched<T>(entity => ContainsTag(entity.tagDatas, tagToCheckFor));

    public virtual T[] GetTaggedEntitiesWithTag<T>(string tagId) where T : class, ITaggedEntity =>
        GetEntitiesMatched<T>(entity => ContainsTag(entity.tagDatas, tagId));

    public virtual T[] GetTaggedEntitiesWithAllTags<T>(ITagData[] tags) where T : class, ITaggedEntity =>
        GetEntitiesMatched<T>(entity => ContainsAllTags(entity.tagDatas, tags));

    /// <summary>
    /// Null means that no id resolved to a tag. An empty array means that the tags exist but no
    /// entity of this type carries them all.
    /// </summary>
    public virtual T[]? GetTaggedEntitiesWithAllTags<T>(string[] tagIds) where T : class, ITaggedEntity =>
        GetTags(tagIds) is { Length: > 0 } tags ? GetTaggedEntitiesWithAllTags<T>(tags) : null;

    public virtual T[] GetTaggedEntitiesWithAnyTags<T>(ITagData[] tags) where T : class, ITaggedEntity =>
        GetEntitiesMatched<T>(entity => ContainsAnyTags(entity.tagDatas, tags));

    public virtual T[]? GetTaggedEntitiesWithAnyTags<T>(string[] tagIds) where T : class, ITaggedEntity =>
        GetTags(tagIds) is { Length: > 0 } tags ? GetTaggedEntitiesWithAnyTags<T>(tags) : null;

    public virtual T[] GetTaggedEntitiesWithTags<T>(ITagData[] tags, bool requireAll) where T : class, ITaggedEntity =>
        requireAll ? GetTaggedEntitiesWithAllTags<T>(tags) : GetTaggedEntitiesWithAnyTags<T>(tags);

    /// <summary>
    /// Can answer null, unlike the overload that takes tag data.
    /// </summary>
    public virtual T[]? GetTaggedEntitiesWithTags<T>(string[] tagIds, bool requireAll) where T : class, ITaggedEntity =>
        requireAll ? GetTaggedEntitiesWithAllTags<T>(tagIds) : GetTaggedEntitiesWithAnyTags<T>(tagIds);

    /// <summary>
    /// Entities that are not T are skipped, and the result is a new array that later cache changes
    /// do not touch.
    /// </summary>
    protected virtual T[] GetEntitiesMatched<T>(Predicate<T> predicate) where T : class, ITaggedEntity =>
        [.. _entityCache.GetEntities<ITaggedEntity>().OfType<T>().Where(entity => predicate(entity))];
}
