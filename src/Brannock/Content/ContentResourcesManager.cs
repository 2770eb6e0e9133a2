/*
 * Finds the presentation of a content by its id. The manager loads the entities once when it is
 * built, and each lookup scans that array, falling back to the main game's entry.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Content;

public interface IContentResources : IEntityController
{
    IContentResourcesData ContentResourcesData { get; }
}

public class ContentResources(string instanceId, IContentResourcesData data) : EntityController(instanceId), IContentResources
{
    public IContentResourcesData ContentResourcesData { get; } = data;
    public override string staticDataId => ContentResourcesData.id;
}

public interface IContentResourcesManager
{
    /// <summary>The main game's for a content without its own; null when there is neither.</summary>
    IContentResources? GetContentResources(string contentId);
}

/// <summary>Made anew for each content that is loaded.</summary>
public sealed class ContentResourcesManager(ILoaderService loaderService) : IContentResourcesManager
{
    public IContentResources[] ContentsResources { get; } = loaderService.LoadAllEntitiesOfType<IContentResources, IContentResourcesData>();

    /// <summary>
    /// The first match for the content wins, but the fallback takes the last match for the main
    /// game, so the array's order matters.
    /// </summary>
    public IContentResources? GetContentResources(string contentId) =>
        Array.Find(ContentsResources, c => IsOf(c, contentId))
            ?? Array.FindLast(ContentsResources, c => IsOf(c, ContentIdentity.MAIN_GAME_CONTENT_ID));

    /// <summary>
    /// The authored id must contain the requested one, not the reverse: asking for "derby" finds
    /// "event.derby", while asking for "event.derby" doesn't find "derby".
    /// </summary>
    private static bool IsOf(IContentResources resources, string contentId) =>
        resources.ContentResourcesData.contentId.Contains(contentId, StringComparison.Ordinal);
}
