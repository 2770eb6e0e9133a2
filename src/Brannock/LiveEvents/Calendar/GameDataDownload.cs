using System.Collections;
using Brannock.App;
using Brannock.Content;

namespace Brannock.LiveEvents;

/// <summary>Brings the game data of contents up to date and tells the service of live events where it lies.</summary>
/// <param name="kind">Main game and events clean up after themselves separately.</param>
public sealed class GameDataDownload(
    Request requests, ICacheManager cache, ICorvanePlayerEventsService events, IABGroupManager abGroups, LoadingArguments args, string kind,
    string source)
{
    public const string END_POINT_KEY = "game_data_end_point";
    public const string CACHE_KEY = "game_data_cache";
    public const string EVENT_KIND = "event_data";

    private readonly ArchiveDownload m_archive =
        new(requests, abGroups, cache, args.GetString(LoadingArguments.CACHE_FOLDER_KEY).Fill(kind), source) { NeedsSuccess = false };

    public string TagFolder => m_archive.TagFolder;
    public string? Failure { get; private set; }

    public IEnumerator Update(string contentId)
    {
        if (!SafeName.IsSafe(contentId))
        {
            Failure = $"\"{contentId}\" can't name a content";
            yield break;
        }
        yield return m_archive.Update(args.GetString(END_POINT_KEY).Fill(contentId), args.GetString(CACHE_KEY).Fill(contentId));
        Failure = m_archive.Failure;
        if (Failure is null) SetDatas(contentId);
        else if (events.ContentPath.TryGetValue(contentId, out var known)) m_archive.Keep(known[..Math.Max(known.LastIndexOf('/'), 0)]);
    }

    public void RemoveOthers() => m_archive.RemoveOthers();

    /// <summary>This content's entries name its present version; a name that another content has brought stays.</summary>
    private void SetDatas(string contentId)
    {
        var paths = events.ContentPath;
        if (paths.TryGetValue(contentId, out var earlier))
        {
            var earlierFolder = FolderOf(earlier);
            foreach (var (name, _) in paths.Where(entry => FolderOf(entry.Value) == earlierFolder).ToArray()) paths.Remove(name);
        }
        foreach (var file in Directory.GetFiles(cache.MountFilePath(TagFolder)))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (!paths.TryGetValue(name, out var known) || !cache.Exists(known)) paths[name] = file;
        }
        paths[contentId] = $"{TagFolder}/{contentId}.json";
    }

    /// <summary>Entries are names in the cache or full paths, and their files may be gone.</summary>
    private string? FolderOf(string entry) =>
        Path.GetDirectoryName(Path.GetFullPath(Path.IsPathRooted(entry) ? entry : cache.MountFilePath(entry)));
}
