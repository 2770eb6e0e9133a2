/*
 * Downloads the missing asset bundles and tells how far that has come. Load notes where they come
 * from, passes their names to the inherited Download and waits for it. Meanwhile the properties
 * for the bar, the message and the failure text read DownloadOperation afresh each time, and have
 * a value ready for when it is still null.
 */
using System.Collections;
using System.Globalization;
using Brannock.App;

namespace Brannock.Startup;

public sealed class DownloadAssetBundlesLoadingOperation : PackageLoadingOperation
{
    private const string LOADING_OPERATION_NO_SPACE_DISK_KEY = "loading_operation.loading_operation.no_space_disk_available";
    private const string LOADING_OPERATION_NO_CONNECTION_KEY = "loading_operation.no_internet_connection";
    private const string LOADING_OPERATION_DOWNLOAD_FAILED_DESCRIPTION_KEY = "loading_operation.download_asset_bundles_failed.description";
    private const string LOADING_OPERATION_DONWLOAD_FAILED_TITLE_KEY = "loading_operation.download_asset_bundles_failed.title";

    /// <summary>
    /// Set at the start of Load, before the download, because DisplayMessage chooses its text by
    /// it.
    /// </summary>
    private bool m_isDownloadingFromStreamingAssets;

    /// <summary>
    /// Stays 0 until there is an operation to ask.
    /// </summary>
    public override float Progress => DownloadOperation?.TotalProgress ?? 0;
    public override bool HasOwnBar => true;
    public override string AnalyticsSourceParam => DownloadOperation is null ? "" : Megabytes(DownloadOperation.TotalLength);

    public override string DisplayMessage
    {
        get
        {
            // Tested first, since this text needs no byte counts and can be shown before there is
            // an operation.
            if (m_isDownloadingFromStreamingAssets)
                return Text("loading_operation.loading_asset_bundles_from_streaming_assets", "Loading assets...");
            if (DownloadOperation is null) return "";
            var (done, total) = (Megabytes(DownloadOperation.TotalDownloadedBytes), Megabytes(DownloadOperation.TotalLength));
            // The amounts are passed twice: already set into the English fallback, and as
            // arguments for a translated text.
            return m_i18N.GetOrDefault(
                "loading_operation.download_asset_bundles", $"Downloading assets: {done}MB of {total}MB", done, total);
        }
    }

    public override string FailTitle => Text(LOADING_OPERATION_DONWLOAD_FAILED_TITLE_KEY, "Failed to download assets");

    /// <summary>
    /// The type of the exception picks the text: an IOException is put down to disk space, an
    /// HttpRequestException to the connection. Anything else, also no exception or no operation,
    /// gets the general text.
    /// </summary>
    public override string FailDescription => DownloadOperation?.OperationException switch
    {
        IOException => Text(LOADING_OPERATION_NO_SPACE_DISK_KEY,
            "There was an error downloading the assets. Please make sure you have enough free disk space and try again. "
            + "If the error persists, contact the support."),
        HttpRequestException => Text(LOADING_OPERATION_NO_CONNECTION_KEY,
            "There was an connection error. Please verify your internet connection or try again. If the error persists, "
            + "contact the support."),
        _ => Text(LOADING_OPERATION_DOWNLOAD_FAILED_DESCRIPTION_KEY,
            "There was an error downloading the assets. Please try again. If the error persists, contact the support."),
    };

    public override IEnumerator Load(LoadingArguments args)
    {
        m_isDownloadingFromStreamingAssets = args.GetBool(USE_STREAMING_ASSETS);
        // With streaming assets only the main bundles are asked for. Yielding the download holds
        // back the next line until it has ended.
        yield return Download(NamesOf(m_assetBundleManager.GetMissingAssetBundleNames, isMainOnly: m_isDownloadingFromStreamingAssets));
        // The step may already have ended by now, and success must not be told on top of that.
        if (!IsDone) Succeed();
    }

    /// <summary>
    /// Two decimals in the player's culture, used for the message and for analytics alike.
    /// </summary>
    private static string Megabytes(long bytes) => ToMegabytes(bytes).ToString("0.00", CultureInfo.CurrentCulture);
}
