using System.Collections;
using Brannock.App;
using Brannock.Events;

namespace Brannock.Content;

/// <summary>Brings the game data of contents up to date and tells the service of live events where it lies.</summary>
/// <param name="kind">Main game and events clean up after themselves separately.</param>
public sealed class GameDataDownload(
    Request requests, ICacheManager cache, ICorvanePlayerEventsService events, IABGroupManager abGroups, LoadingArguments args, string kind, string source)
{
    public const string END_POINT_KEY = "game_data_end_point";
    public const string CACHE_FOLDER_KEY = "cache_folder";
    public const string CACHE_KEY = "game_data_cache";
    private const string AB_GROUP = "%content_ab_group%";

    private readonly ArchiveDownload m_archive = new(requests, cache, args.GetString(CACHE_FOLDER_KEY).Fill(kind), source) { NeedsSuccess = false };

    public string TagFolder => m_archive.TagFolder;
    public string? Failure { get; private set; }

    public IEnumerator Update(string contentId)
    {
        if (!SafeName.IsSafe(contentId))
        {
            Failure = $"\"{contentId}\" can't name a content";
            yield break;
        }
        var (endPoint, suffix) = (args.GetString(END_POINT_KEY), abGroups.GetABGroupFileSuffix());
        if (suffix.Length > 0)
        {
            using var probe = requests.Ask(HttpMethod.Head, new Uri(Address()));
            probe.Send();
            yield return probe;
            if (probe.StatusCode is >= 400 and < 500) suffix = "";
        }
        yield return m_archive.Update(Address(), args.GetString(CACHE_KEY).Fill(contentId));
        Failure = m_archive.Failure;
        if (Failure is null) SetDatas(contentId);

        string Address() => endPoint.Replace(AB_GROUP, suffix, StringComparison.Ordinal).Fill(contentId);
    }

    public void RemoveOthers() => m_archive.RemoveOthers();

    /// <summary>The content's own entry always names the present version; other files keep theirs while the file is there.</summary>
    private void SetDatas(string contentId)
    {
        var paths = events.ContentPath;
        foreach (var file in Directory.GetFiles(cache.MountFilePath(TagFolder)))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (!paths.TryGetValue(name, out var known) || !cache.Exists(known)) paths[name] = file;
        }
        paths[contentId] = $"{TagFolder}/{contentId}.json";
    }
}
