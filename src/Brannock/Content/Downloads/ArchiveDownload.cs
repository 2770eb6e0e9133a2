using System.Collections;
using Brannock.App;

namespace Brannock.Content;

/// <summary>
/// Keeps archives of one kind unpacked, each in a folder named by its entity tag: where the folder of the host's present
/// tag exists, nothing is downloaded.
/// </summary>
/// <param name="kindFolder">Holds the folders of all archives of the kind.</param>
/// <param name="source">Begins the texts of the log.</param>
public sealed class ArchiveDownload(
    Request requests, IABGroupManager groups, ICacheManager cache, string kindFolder, string source)
{
    private readonly List<string> m_current = [];

    /// <summary>The host says whether there is such a file: any answer but success ends the check, not only "not found".</summary>
    public bool NeedsSuccess { get; init; } = true;

    /// <summary>Called on another thread while the archive is unpacked.</summary>
    public Action<float>? Unpacking { get; init; }

    /// <summary>The folder of the last archive; only worth something without a failure.</summary>
    public string TagFolder { get; private set; } = "";
    public string? Failure { get; private set; }
    public bool HasDownloaded { get; private set; }

    /// <param name="address">Each try asks anew whether the player's group has an archive of its own.</param>
    /// <param name="archive">Its name in the log.</param>
    public IEnumerator Update(string address, string archive)
    {
        (TagFolder, Failure) = ("", null);
        yield return requests.FindArchive(address, groups, found => address = found);
        var uri = new Uri(address);
        using var head = requests.Ask(HttpMethod.Head, uri);
        head.Send();
        yield return head;
        if (!TakeTag(head, "OnHeadRequestFinished", NeedsSuccess)) yield break;
        var isCurrent = cache.DirectoryExists(TagFolder);
        Log.Info($"{source}.OnHeadRequestFinished]: Need to download: {!isCurrent}. Path: {TagFolder}");
        if (!isCurrent)
        {
            using var get = requests.Ask(HttpMethod.Get, uri);
            get.Send();
            yield return get;
            if (!TakeTag(get, "OnGetRequestFinished", true)) yield break;
            var unpacking = cache.ExtractZipToAsync($"{kindFolder}/{archive}", get.Data!, TagFolder, Unpacking, overwrite: true);
            while (!unpacking.IsCompleted) yield return null;
            if (unpacking.Exception?.InnerException is { } error)
            {
                Log.Error($"{source}.OnGetRequestFinished]: Error downloading to path: {TagFolder}", error);
                Failure = error.Message;
                yield break;
            }
            HasDownloaded = true;
        }
        m_current.Add(TagFolder);
    }

    /// <summary>Spares a folder that is still in use although its archive could not be checked.</summary>
    public void Keep(string tagFolder) => m_current.Add(tagFolder);

    /// <summary>After a download the folders of earlier versions go.</summary>
    public void RemoveOthers()
    {
        if (HasDownloaded) cache.DeleteDatasAndDirectory(m_current, kindFolder);
    }

    private bool TakeTag(AltHttpRequest request, string step, bool needsSuccess)
    {
        if (request.StatusCode == 0) Failure = request.FailMessage;
        else if (request.StatusCode is >= 400 and < 500 || (needsSuccess && !request.IsSuccess))
            Failure = $"{source}.{step}]: Download failed, file:{request.Uri} Message:{request.Reason}";
        else if (SafeName.OfTag(request.GetHeader("ETag")) is { } tag) TagFolder = $"{kindFolder}/{tag}";
        else Failure = $"{source}.{step}]: The request StatusCode is '{request.StatusCode}' but the ETag is empty.";
        return Failure is null;
    }
}
