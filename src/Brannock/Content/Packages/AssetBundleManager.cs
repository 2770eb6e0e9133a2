/*
 * Follows the downloadable packages from the server's manifest to the opened file. Init starts the
 * reading of sizes and manifest, and Tick takes over the outcome; until then questions about
 * packages throw. DownloadAssetBundle only queues an operation, which Tick begins when a slot is
 * free and forgets when it has ended. LoadAssetBundle opens a package from the cache in the
 * background; Tick then moves it from the loading table to the loaded one, tells the resources and
 * fires the signal. Calls and Tick change the same tables, so they belong on one thread.
 */
namespace Brannock.Content;

public sealed class AssetBundleManager(
    SignalBus signalBus, ICacheManager cacheManager, Request requests, IResources resources, StreamingAssets streamingAssets)
    : IAssetBundleManager, ITickable
{
    /// <summary>The package that describes the others, and the folder of all.</summary>
    public const string MANIFEST = "asset_bundles";

    private const string LENGTHS = "lengths";
    private const uint DOWNLOAD_TRIES = 10;
    private const string ALREADY_INITIALIZED_EX_MSG = "Asset bundle module was asked to initialize, but is already initialized";
    private const string ALREADY_INITIALIZING_EX_MSG = "Asset bundle module was asked to initialize, but is already initializing.";
    private const string NOT_INITIALIZED_EX_MSG = "Asset bundle module is not initialized yet.";
    private const string ASSET_BUNDLE_DOES_NOT_EXISTS_EX_MSG = "Asset bundle does not exist.";
    private const string ASSET_BUNDLE_ALREADY_LOADED_EX_MSG = "Asked to load asset bundle, but it is already loaded.";
    private const string ASSET_BUNDLE_ALREADY_LOADING_EX_MSG = "Asked to load asset bundle, but it is already loading.";
    private const string ASSET_BUNDLE_NOT_LOADED_EX_MSG = "Trying to access a asset bundle that is not loaded yet.";
    private const string ASSET_BUNDLE_NOT_IN_DISK_EX_MSG = "Asked to load asset bundle, but it is not in the disk.";
    private const string ASSET_BUNDLE_ALREADY_DOWNLOADING_EX_MSG = "Asked to downlaod asset bundle, but it is already in download.";

    private readonly Dictionary<string, LoadedAssetBundle> m_loadedAssetBundles = [];
    private readonly Dictionary<string, LoadAssetBundleAsyncOperation> m_loadingAssetBundles = [];
    /// <summary>
    /// Holds queued and running downloads alike and is what refuses a second request for a package;
    /// m_downloadsInProgress has just the running ones.
    /// </summary>
    private readonly Dictionary<string, DownloadAssetBundleAsyncOperation> m_downloadingAssetBundles = [];
    private readonly List<DownloadAssetBundleAsyncOperation> m_downloadsInProgress = [];
    private readonly Queue<DownloadAssetBundleAsyncOperation> m_downloadQueue = [];
    /// <summary>
    /// From the name callers use to the suffix of the chosen variant, dot included, or an empty
    /// string. Ordered, so names are listed as the manifest has them.
    /// </summary>
    private readonly OrderedDictionary<string, string> m_assetBundleVariant = [];
    private InitAssetBundleManagerAsyncOperation? m_initOperation;
    private AssetBundleLoadOptions m_loadOptions;
    private Dictionary<string, long> m_assetBundleLengths = [];
    private AssetBundleManifest m_manifest = new();
    private bool m_isInternetAvailable, m_isInitializing, m_isInitialized;

    public bool IsInitialized() => m_isInitialized;

    public bool IsInitializing() => m_isInitializing;

    public bool IsInternetAvailable() => m_isInternetAvailable;

    /// <summary>
    /// The returned operation can be done before IsInitialized turns true, since the next Tick
    /// takes over the manifest. After a failed init both flags are false and Init may be called
    /// again.
    /// </summary>
    public IAsyncOperation Init(AssetBundleLoadOptions loadOptions)
    {
        if (m_isInitialized) throw new InvalidOperationException(ALREADY_INITIALIZED_EX_MSG);
        if (m_isInitializing) throw new InvalidOperationException(ALREADY_INITIALIZING_EX_MSG);
        m_isInitializing = true;
        m_loadOptions = loadOptions;
        m_initOperation = new InitAssetBundleManagerAsyncOperation(requests, cacheManager,
            new Uri(loadOptions.BaseUri, LENGTHS), new Uri(loadOptions.BaseUri, MANIFEST), $"{MANIFEST}/{MANIFEST}", DOWNLOAD_TRIES);
        Begin(m_initOperation);
        return m_initOperation;
    }

    public long GetAssetBundleSize(string name)
    {
        CheckExists(name);
        if (!m_assetBundleLengths.ContainsKey(name)) Log.Error($"There's no asset with name {name}.");
        return m_assetBundleLengths[name];
    }

    /// <summary>
    /// The path carries the hash from the manifest, so an older version in the cache does not
    /// count.
    /// </summary>
    public bool IsAssetBundleInDisk(string name)
    {
        CheckExists(name);
        return cacheManager.Exists(FileOf(name));
    }

    public bool IsAssetBundleAtHand(string name)
    {
        CheckExists(name);
        return streamingAssets.Holds(FullNameOf(name), m_manifest.Packages[FullNameOf(name)]);
    }

    public void RemoveOldAssetBundlesFromDisk() => CheckInitialized();

    public bool DoesAssetBundleExists(string name)
    {
        CheckInitialized();
        // The order matters: FullNameOf throws for a name that is not in the table. The second
        // test turns down a package that the manifest has only in variants nobody asked for.
        return m_assetBundleVariant.ContainsKey(name) && m_manifest.Packages.ContainsKey(FullNameOf(name));
    }

    public string[] GetAssetBundleNames() => GetAssetBundleNames("");

    public string[] GetAssetBundleNames(string group)
    {
        CheckInitialized();
        return [.. m_assetBundleVariant.Keys.Where(n => n.StartsWith(group, StringComparison.Ordinal))];
    }

    public string[] GetMissingAssetBundleNames() => GetMissingAssetBundleNames("");

    public string[] GetMissingAssetBundleNames(string group) => [.. GetAssetBundleNames(group).Where(n => !IsAssetBundleInDisk(n))];

    public bool IsAssetBundleLoaded(string name)
    {
        CheckExists(name);
        return m_loadedAssetBundles.ContainsKey(name);
    }

    public bool IsAssetBundleLoading(string name)
    {
        CheckExists(name);
        return m_loadingAssetBundles.ContainsKey(name);
    }

    public ILoadedAssetBundle GetAssetBundle(string name) =>
        IsAssetBundleLoaded(name) ? m_loadedAssetBundles[name] : throw new InvalidOperationException(ASSET_BUNDLE_NOT_LOADED_EX_MSG);

    /// <summary>
    /// GetAssetBundle works once a later Tick has taken the result. The file must be in the cache
    /// already, for nothing is downloaded from here.
    /// </summary>
    public ILoadAssetBundleAsyncOperation LoadAssetBundle(string name)
    {
        if (IsAssetBundleLoaded(name)) throw new InvalidOperationException(ASSET_BUNDLE_ALREADY_LOADED_EX_MSG);
        if (IsAssetBundleLoading(name)) throw new InvalidOperationException(ASSET_BUNDLE_ALREADY_LOADING_EX_MSG);
        if (!IsAssetBundleInDisk(name)) throw new InvalidOperationException(ASSET_BUNDLE_NOT_IN_DISK_EX_MSG);
        var operation = new LoadAssetBundleAsyncOperation(cacheManager, name, FileOf(name));
        m_loadingAssetBundles.Add(name, operation);
        Begin(operation);
        return operation;
    }

    public ILoadAssetBundleAsyncOperationGroup LoadAssetBundles(string[] names)
    {
        CheckInitialized();
        // The list is built at once, so the loads are under way on return. A package that is still
        // loading is not left out and makes LoadAssetBundle throw.
        return new LoadAssetBundleAsyncOperationGroup([.. names.Where(n => !IsAssetBundleLoaded(n)).Select(LoadAssetBundle)]);
    }

    public void UnloadAssetBundle(string name)
    {
        if (!IsAssetBundleLoaded(name)) throw new InvalidOperationException(ASSET_BUNDLE_NOT_LOADED_EX_MSG);
        m_loadedAssetBundles.Remove(name);
        // The resources get the shorter list before the signal, so listeners meet a state without
        // the package.
        UsePackages();
        signalBus.Fire(new OnAssetBundleWasUnloadedSignal(name));
    }

    public bool IsAssetBundleDownloading(string name)
    {
        CheckExists(name);
        return m_downloadingAssetBundles.ContainsKey(name);
    }

    public IDownloadAssetBundleAsyncOperation DownloadAssetBundle(string name)
    {
        if (IsAssetBundleDownloading(name)) throw new ArgumentException(ASSET_BUNDLE_ALREADY_DOWNLOADING_EX_MSG, nameof(name));
        var fullName = FullNameOf(name);
        // The program's own copy is taken when its hash is the one the manifest asks for,
        // otherwise the server's; both pass the same hash check and end in the same cache file. A
        // size missing from the list counts as 0.
        var operation = new DownloadAssetBundleAsyncOperation(requests, cacheManager, name,
            IsAssetBundleAtHand(name)
                ? EngineRequest.AddressOf($"{streamingAssets.Folder}/{fullName}")
                : new Uri(m_loadOptions.BaseUri, fullName),
            FileOf(name), m_assetBundleLengths.GetValueOrDefault(fullName), m_manifest.Packages[fullName]);
        m_downloadQueue.Enqueue(operation);
        m_downloadingAssetBundles.Add(name, operation);
        return operation;
    }

    public IDownloadAssetBundleAsyncOperationGroup DownloadAssetBundles(string[] names)
    {
        CheckInitialized();
        return new DownloadAssetBundleAsyncOperationGroup([.. names.Select(DownloadAssetBundle)]);
    }

    /// <summary>
    /// Loads and an init that have begun run on, but with the tables empty and m_initOperation
    /// null, Tick does not take their results.
    /// </summary>
    public void Reset()
    {
        AbortDownloadsInProgress();
        m_loadedAssetBundles.Clear();
        m_loadingAssetBundles.Clear();
        m_assetBundleLengths = [];
        m_assetBundleVariant.Clear();
        (m_manifest, m_initOperation, m_loadOptions) = (new(), null, default);
        m_isInternetAvailable = m_isInitializing = m_isInitialized = false;
    }

    public void AbortDownloadsInProgress()
    {
        // Only running requests need to be stopped; queued ones have none yet. The name table must
        // be emptied with the lists, or these packages would be refused as already in download.
        foreach (var download in m_downloadsInProgress) download.Abort();
        m_downloadsInProgress.Clear();
        m_downloadingAssetBundles.Clear();
        m_downloadQueue.Clear();
    }

    public void Tick()
    {
        if (m_isInitialized)
        {
            // Goes first, so that slots freed by ended downloads are filled in the same tick.
            EndDownloads();
            BeginDownloads();
            TakeLoaded();
        }
        else if (m_initOperation is { IsDone: true } operation) FinishInit(operation);
    }

    private void EndDownloads()
    {
        foreach (var download in m_downloadsInProgress)
            if (download.IsDone) m_downloadingAssetBundles.Remove(download.AssetBundleName);
        m_downloadsInProgress.RemoveAll(static d => d.IsDone);
    }

    private void BeginDownloads()
    {
        // The slot is checked before the dequeue, since an operation taken out without a slot
        // would be lost. With a limit of 3, one running and five queued, two begin now and three
        // wait; a limit of 0 starts none.
        while (m_downloadsInProgress.Count < m_loadOptions.MaxSimultaneousDownloads && m_downloadQueue.TryDequeue(out var next))
        {
            m_downloadsInProgress.Add(next);
            Begin(next);
        }
    }

    private void TakeLoaded()
    {
        // Without this the resources would get a new list of packages on every tick.
        if (m_loadingAssetBundles.Count == 0) return;
        // An array, because the first loop empties the table of these operations and the second
        // needs them again, while listeners may already be adding new loads.
        var ended = m_loadingAssetBundles.Values.Where(static o => o.IsDone).ToArray();
        foreach (var operation in ended)
        {
            m_loadingAssetBundles.Remove(operation.Name);
            // A failed load has no package; it just leaves the loading table and can be asked for
            // again.
            if (operation.AssetBundle is { } package) m_loadedAssetBundles.Add(operation.Name, new LoadedAssetBundle(package, resources));
        }
        UsePackages();
        // Signals come last, when table and resources are up to date, so a listener can call
        // GetAssetBundle at once.
        foreach (var operation in ended)
            if (operation.IsSuccess) signalBus.Fire(new OnAssetBundleWasLoadedSignal(operation.Name));
    }

    private void FinishInit(InitAssetBundleManagerAsyncOperation operation)
    {
        m_isInitializing = false;
        m_initOperation = null;
        // Without a manifest nothing is taken over and m_isInitialized stays false.
        if (operation.ManifestAssetBundle?.Manifest is not { } manifest) return;
        (m_manifest, m_assetBundleLengths, m_isInternetAvailable) = (manifest, operation.AssetBundleLengths, operation.IsInternetAvailable);
        // What precedes the first dot is the name, so 'town.hd' and 'town.sd' share one entry.
        // With the options 'sd', 'hd' it gets '.sd', the first the manifest holds; a package
        // without variants gets an empty suffix.
        foreach (var name in manifest.Packages.Keys.Select(static n => n.Split('.')[0]))
            m_assetBundleVariant.TryAdd(
                name, m_loadOptions.Variants.Select(static v => "." + v).FirstOrDefault(v => manifest.WithVariant.Contains(name + v), ""));
        m_isInitialized = true;
    }

    /// <summary>Pictures that came with the program are not read a second time from a package.</summary>
    private void UsePackages() =>
        resources.UsePackages([.. m_loadedAssetBundles.Where(p => !IsAssetBundleAtHand(p.Key)).Select(static p => p.Value.Package)]);

    /// <summary>
    /// Throws for a name that is not in the table, so callers test the name first.
    /// </summary>
    private string FullNameOf(string name) => name + m_assetBundleVariant[name];

    /// <summary>
    /// One folder for each full name and one file for each hash, so a new version leaves the file
    /// of the old one alone.
    /// </summary>
    private string FileOf(string name) => $"{MANIFEST}/{FullNameOf(name)}/{m_manifest.Packages[FullNameOf(name)]}";

    private void CheckInitialized()
    {
        if (!m_isInitialized) throw new InvalidOperationException(NOT_INITIALIZED_EX_MSG);
    }

    private void CheckExists(string name)
    {
        if (!DoesAssetBundleExists(name)) throw new ArgumentException(ASSET_BUNDLE_DOES_NOT_EXISTS_EX_MSG, nameof(name));
    }

    /// <summary>
    /// The loop's routines drive the operation; its outcome is read from its properties, not from
    /// here.
    /// </summary>
    private static void Begin(IAsyncOperationHandler handler) => Loop.Current.Routines.Run(handler.Begin());
}
