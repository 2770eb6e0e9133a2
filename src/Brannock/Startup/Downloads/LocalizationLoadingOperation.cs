/*
 * Shares the download of the texts between the step that fetches them and the one that reads them.
 * Download updates the archive in its cache folder and, on success, leaves the unpacked folder's
 * name in the arguments, where the reading step finds it. It never calls Succeed: the derived step
 * checks IsDone and goes on from there.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;

namespace Brannock.Startup;

/// <summary>Base of the steps that download and read the archive of texts.</summary>
public abstract class LocalizationLoadingOperation : LoadingOperation
{
    /// <summary>Where the unpacked texts lie.</summary>
    protected const string LOCALIZATION_FILE = "localization_file";
    private const string END_POINT_KEY = "localization_end_point";
    private const string CACHE_KEY = "localization_cache";

    [Inject] private Request m_requests = null!;
    [Inject] private IABGroupManager m_abGroupManager = null!;
    [Inject] protected ICacheManager m_cacheManager = null!;

    /// <summary>Brings the archive up to date, or fails the step.</summary>
    protected IEnumerator Download(LoadingArguments args)
    {
        if (!HasArguments(args, END_POINT_KEY, LoadingArguments.CACHE_FOLDER_KEY, CACHE_KEY)) yield break;
        var folder = args.GetString(LoadingArguments.CACHE_FOLDER_KEY).Fill("localization");
        var download = new ArchiveDownload(
            m_requests, m_abGroupManager, m_cacheManager, folder, $"[{nameof(DownloadLocalizationLoadingOperation)}");
        yield return download.Update(args.GetString(END_POINT_KEY), args.GetString(CACHE_KEY));
        if (download.Failure is { } failure)
        {
            Fail(failure);
            yield break;
        }
        download.RemoveOthers();
        // Set only after a successful update, so a failed one leaves the earlier value as it was.
        args.SetString(LOCALIZATION_FILE, download.TagFolder);
    }
}
