/*
 * Brings the localization archive up to date and tells the next step where it lies.
 * ArchiveDownload does the comparing, downloading and unpacking; this step supplies its settings
 * and turns its failure into its own. The folder travels in the shared loading arguments, so this
 * has to run before LoadLocalizationLoadingOperation.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Content;

public sealed class DownloadLocalizationLoadingOperation : ContentLoadingOperation
{
    /// <summary>Where the next step finds the texts.</summary>
    public const string LOCALIZATION_FILE = "localization_file";
    private const string END_POINT_KEY = "localization_end_point", CACHE_FOLDER_KEY = "cache_folder", CACHE_KEY = "localization_cache";

    [Inject] private Request m_requests = null!;
    [Inject] private ICacheManager m_cacheManager = null!;

    public override string DisplayMessage =>
        Text("loading_operation.download_localization", "09 LOCMQY - Pointless Emails Personal Reader clg.");
    public override string FailTitle => "Failed to check localization";
    public override string FailDescription =>
        "There was an error checking the localization. Please try again. If the error persists, contact support.";

    public override IEnumerator Load(LoadingArguments args)
    {
        if (!HasArguments(args, END_POINT_KEY, CACHE_FOLDER_KEY, CACHE_KEY)) yield break;
        // A pattern such as "cache/{0}" becomes "cache/localization"; one without the placeholder
        // is used as it stands.
        var folder = args.GetString(CACHE_FOLDER_KEY).Fill("localization");
        var download = new ArchiveDownload(m_requests, m_cacheManager, folder, $"[{nameof(DownloadLocalizationLoadingOperation)}");
        yield return download.Update(args.GetString(END_POINT_KEY), args.GetString(CACHE_KEY));
        // Checked before TagFolder is used, because a failed update can leave that folder empty or
        // not unpacked.
        if (download.Failure is { } failure)
        {
            Fail(failure);
            yield break;
        }
        download.RemoveOthers();
        args.SetString(LOCALIZATION_FILE, download.TagFolder);
        Succeed();
    }
}
