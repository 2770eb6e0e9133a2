using System.Collections;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Startup;

/// <summary>
/// A step that brings the packages of art up to date. The very first start takes the main group from the program's own
/// files, later ones all groups from the content host.
/// </summary>
public abstract class PackageLoadingOperation : LoadingOperation
{
    protected const string USE_STREAMING_ASSETS = "use_streaming_assets";

    [Inject] protected IAssetBundleManager m_assetBundleManager = null!;
    [Inject] protected AssetBundleSettings m_assetBundleSettings = null!;
    [Inject] private SignalBus m_signalBus = null!;

    protected IDownloadAssetBundleAsyncOperationGroup? DownloadOperation { get; private set; }

    /// <summary>Fails the step when one of them can't be had. A popup over the loading screen ends it: its next try begins anew.</summary>
    protected IEnumerator Download(string[] names)
    {
        m_signalBus.Subscribe<OnLoadingScreenPopupShowSignal>(Stop);
        DownloadOperation = m_assetBundleManager.DownloadAssetBundles(names);
        while (!DownloadOperation.IsDone) yield return null;
        if (DownloadOperation.IsSuccess) m_signalBus.Unsubscribe<OnLoadingScreenPopupShowSignal>(Stop);
        else Fail(DownloadOperation.FailMessage);
    }

    /// <summary>The main group comes first. A package that fits two groups is named once.</summary>
    protected string[] NamesOf(Func<string, string[]> namesOfGroup, bool isMainOnly)
    {
        var main = m_assetBundleSettings.MainBundle;
        var others = isMainOnly
            ? []
            : m_assetBundleSettings.GetAvailableBundles(AssetBundleSettings.PLATFORM).Where(group => group != main);
        return [.. others.Prepend(main).SelectMany(namesOfGroup).Distinct()];
    }

    protected static float ToMegabytes(long bytes) => (float)bytes / 1024 / 1024;

    private void Stop()
    {
        m_signalBus.Unsubscribe<OnLoadingScreenPopupShowSignal>(Stop);
        m_assetBundleManager.AbortDownloadsInProgress();
    }
}
