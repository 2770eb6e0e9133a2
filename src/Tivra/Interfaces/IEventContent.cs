/*
 * Contracts for content that is played through milestones, and for the service that finds its
 * timed event settings by content id. The definition lists milestone ids, the live content exposes
 * the milestones made from definitions, and the saved record keeps only a count.
 */
namespace Tivra;

public interface IEventContent : IContent
{
    IEventContentData eventContentData { get; }
    IEventContentSavedData eventContentSavedData { get; }
    IMilestone[] milestones { get; }
    IMilestone? activeMilestone { get; }
}

public interface IEventContentData : IContentData
{
    string[] milestoneDataIds { get; }
}

public interface IEventContentSavedData : IContentSavedData
{
    /// <summary>How many are reached.</summary>
    int milestoneIndex { get; set; }
    /// <summary>
    /// Takes no milestone id, because the record counts the milestones reached and does not list
    /// them.
    /// </summary>
    void CompleteMilestone();
}

public interface IEventContentService : IService
{
    void RegisterEventSettings(IEventSettings[] eventSettings);
    void RegisterEventSettings(IEventSettings eventSettings);
    IEventSettings[] GetAllEventSettings();
    IEventSettings? GetEventSettings(string eventContentId);
    bool CanClaimRewards(string eventContentId);
    void ClaimRewards(string eventContentId);
}
