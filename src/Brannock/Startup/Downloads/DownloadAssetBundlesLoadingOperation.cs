using System.Collections;
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Startup;

public sealed class DownloadAssetBundlesLoadingOperation : PackageLoadingOperation
{
    private const string LOADING_OPERATION_NO_SPACE_DISK_KEY = "loading_operation.loading_operation.no_space_disk_available";
    private const string LOADING_OPERATION_NO_CONNECTION_KEY = "loading_operation.no_internet_connection";
    private const string LOADING_OPERATION_DOWNLOAD_FAILED_DESCRIPTION_KEY = "loading_operation.download_asset_bundles_failed.description";
    private const string LOADING_OPERATION_DONWLOAD_FAILED_TITLE_KEY = "loading_operation.download_asset_bundles_failed.title";

    [Inject] private SignalBus m_signalBus = null!;

    private IDownloadAssetBundleAsyncOperationGroup? m_downloadOperation;
    private bool m_isDownloadingFromStreamingAssets;

    public override float Progress => m_downloadOperation?.TotalProgress ?? 0;
    public override bool HasOwnBar => true;
    public override string AnalyticsSourceParam => m_downloadOperation is null ? "" : Megabytes(m_downloadOperation.TotalLength);

    public override string DisplayMessage
    {
        get
        {
            if (m_isDownloadingFromStreamingAssets)
                return Text("loading_operation.loading_asset_bundles_from_streaming_assets", "Loading assets...");
            if (m_downloadOperation is null) return "";
            var (done, total) = (Megabytes(m_downloadOperation.TotalDownloadedBytes), Megabytes(m_downloadOperation.TotalLength));
            return m_i18N.GetOrDefault(
                "loading_operation.download_asset_bundles", $"Downloading assets: {done}MB of {total}MB", done, total);
        }
    }

    public override string FailTitle => Text(LOADING_OPERATION_DONWLOAD_FAILED_TITLE_KEY, "Failed to download assets");

    public override string FailDescription => m_downloadOperation?.OperationException switch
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
        m_signalBus.Subscribe<OnLoadingScreenPopupShowSignal>(Stop);
        m_downloadOperation = m_assetBundleManager.DownloadAssetBundles(
            NamesOf(m_assetBundleManager.GetMissingAssetBundleNames, isMainOnly: m_isDownloadingFromStreamingAssets));
        while (!m_downloadOperation.IsDone) yield return null;
        if (m_downloadOperation.IsSuccess)
        {
            m_signalBus.Unsubscribe<OnLoadingScreenPopupShowSignal>(Stop);
            Succeed();
        }
        else Fail(m_downloadOperation.FailMessage);
    }

    /// <summary>Aborts the downloads when the loading screen's popup opens.</summary>
    private void Stop()
    {
        m_signalBus.Unsubscribe<OnLoadingScreenPopupShowSignal>(Stop);
        m_assetBundleManager.AbortDownloadsInProgress();
    }

    private static string Megabytes(long bytes) => ToMegabytes(bytes).ToString("0.00", CultureInfo.CurrentCulture);
}
