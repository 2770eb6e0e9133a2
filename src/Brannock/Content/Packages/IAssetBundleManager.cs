namespace Brannock.Content;

/// <param name="BaseUri">Ends with a slash; sizes, manifest and packages lie below it.</param>
/// <param name="Variants">In order of preference.</param>
public readonly record struct AssetBundleLoadOptions(Uri BaseUri, uint MaxSimultaneousDownloads, string[] Variants);

/// <summary>
/// The downloadable packages of art. Callers name a package without its variant. Before <see cref="Init"/> has ended,
/// questions about packages throw.
/// </summary>
public interface IAssetBundleManager
{
    bool IsInitialized();
    bool IsInitializing();
    IAsyncOperation Init(AssetBundleLoadOptions loadOptions);
    bool IsInternetAvailable();
    long GetAssetBundleSize(string name);
    bool IsAssetBundleInDisk(string name);
    /// <summary>This very version came with the program: it is copied, not downloaded.</summary>
    bool IsAssetBundleAtHand(string name);
    /// <summary>Earlier versions stay: the host may go back to one of them.</summary>
    void RemoveOldAssetBundlesFromDisk();
    bool DoesAssetBundleExists(string name);
    string[] GetAssetBundleNames();
    /// <summary>Those that begin with the group's name.</summary>
    string[] GetAssetBundleNames(string group);
    string[] GetMissingAssetBundleNames();
    string[] GetMissingAssetBundleNames(string group);
    bool IsAssetBundleLoaded(string name);
    bool IsAssetBundleLoading(string name);
    ILoadedAssetBundle GetAssetBundle(string name);
    ILoadAssetBundleAsyncOperation LoadAssetBundle(string name);
    /// <summary>Leaves out what is loaded.</summary>
    ILoadAssetBundleAsyncOperationGroup LoadAssetBundles(string[] names);
    void UnloadAssetBundle(string name);
    bool IsAssetBundleDownloading(string name);
    IDownloadAssetBundleAsyncOperation DownloadAssetBundle(string name);
    IDownloadAssetBundleAsyncOperationGroup DownloadAssetBundles(string[] names);
    /// <summary>Back to the state before <see cref="Init"/>; nothing stays loaded.</summary>
    void Reset();
    void AbortDownloadsInProgress();
}

public readonly record struct OnAssetBundleWasLoadedSignal(string AssetBundleName);

public readonly record struct OnAssetBundleWasUnloadedSignal(string AssetBundleName);
