using System.Collections;
using Brannock.App;

namespace Brannock.Content;

public sealed class DownloadLocalizationLoadingOperation(Request requests, ICacheManager cacheManager) : ContentLoadingOperation
{
    /// <summary>Where the next step finds the texts.</summary>
    public const string LOCALIZATION_FILE = "localization_file";
    private const string END_POINT_KEY = "localization_end_point", CACHE_FOLDER_KEY = "cache_folder", CACHE_KEY = "localization_cache";

    public override string DisplayMessage =>
        Text("loading_operation.download_localization", "09 LOCMQY - Pointless Emails Personal Reader clg.");
    public override string FailTitle => "Failed to check localization";
    public override string FailDescription =>
        "There was an error checking the localization. Please try again. If the error persists, contact support.";

    public override IEnumerator Load(LoadingArguments args)
    {
        if (!HasArguments(args, END_POINT_KEY, CACHE_FOLDER_KEY, CACHE_KEY)) yield break;
        var folder = args.GetString(CACHE_FOLDER_KEY).Fill("localization");
        var download = new ArchiveDownload(requests, cacheManager, folder, $"[{nameof(DownloadLocalizationLoadingOperation)}");
        yield return download.Update(args.GetString(END_POINT_KEY), $"{folder}/{args.GetString(CACHE_KEY)}");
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
