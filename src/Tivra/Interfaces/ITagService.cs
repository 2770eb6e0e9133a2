namespace Tivra;

public interface ITagData : IStaticData;

/// <summary>A rarity is a tag as well.</summary>
public interface IRarityData : ITagData
{
    double defaultExchangeValue { get; }
}

public interface ITaggedEntity : IEntityController
{
    ITagData[] tagDatas { get; }
}

public interface ITaggedEntityData : IEntityData
{
    string[] tagIds { get; }
}

public interface ITagConsumerData
{
    string[] targetTagIds { get; }
    /// <summary>True when a target must carry all of the tags; otherwise one is enough.</summary>
    bool targetAll { get; }
}

/// <summary>In every test, <c>tags</c> are the tags an entity carries.</summary>
public interface ITagService : IService
{
    ITagData? GetTag(string id);
    ITagData[] GetTags(string[] ids);
    bool ContainsTargetTags(ITagData[] tags, ITagData[] tagsToCheckFor, bool requireAll);
    bool ContainsTargetTags(ITagData[] tags, string[] tagIdsToCheckFor, bool requireAll);
    bool ContainsTag(ITagData[] tags, ITagData tagToCheckFor);
    bool ContainsTag(ITagData[] tags, string tagIdToCheckFor);
    bool ContainsAllTags(ITagData[] tags, ITagData[] tagsToCheckFor);
    bool ContainsAllTags(ITagData[] tags, string[] tagIdsToCheckFor);
    bool ContainsAnyTags(ITagData[] tags, ITagData[] tagsToCheckFor);
    bool ContainsAnyTags(ITagData[] tags, string[] tagIdsToCheckFor);
    T[] GetTaggedEntitiesWithTag<T>(ITagData tagToCheckFor) where T : class, ITaggedEntity;
    T[] GetTaggedEntitiesWithTag<T>(string tagId) where T : class, ITaggedEntity;
    T[] GetTaggedEntitiesWithTags<T>(ITagData[] tags, bool requireAll) where T : class, ITaggedEntity;
    /// <summary>Null when none of the ids names a tag.</summary>
    T[]? GetTaggedEntitiesWithTags<T>(string[] tagIds, bool requireAll) where T : class, ITaggedEntity;
    T[] GetTaggedEntitiesWithAllTags<T>(ITagData[] tags) where T : class, ITaggedEntity;
    /// <summary>Null when none of the ids names a tag.</summary>
    T[]? GetTaggedEntitiesWithAllTags<T>(string[] tagIds) where T : class, ITaggedEntity;
    T[] GetTaggedEntitiesWithAnyTags<T>(ITagData[] tags) where T : class, ITaggedEntity;
    /// <summary>Null when none of the ids names a tag.</summary>
    T[]? GetTaggedEntitiesWithAnyTags<T>(string[] tagIds) where T : class, ITaggedEntity;
}
