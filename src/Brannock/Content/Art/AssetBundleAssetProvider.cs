/*
 * Finds assets by virtual path across the loaded packages. Signals drive the index: a loaded
 * package adds its paths and atlas tags, an unloaded one takes them out again. Lookups read only
 * the index and fetch the asset from its package by the real path. Initialize must run before the
 * first package loads, or that package stays unknown here.
 */
using System.Text.RegularExpressions;

namespace Brannock.Content;

/// <summary>
/// Keeps an index of all packages as they are loaded. Folders between two marks, such as "$set1$", only sort the files:
/// a virtual path goes without them.
/// </summary>
public sealed partial class AssetBundleAssetProvider(IAssetBundleManager assetBundleManager, SignalBus signalBus)
    : IAssetProvider, IInitializable, IDisposable
{
    private const string ATLAS = ".spriteatlas";

    /// <summary>
    /// Keeps the packages in load order, which is also the order of the results of LoadAllAssets.
    /// </summary>
    private readonly OrderedDictionary<string, string[]> m_assetBundleToPaths = [];
    /// <summary>
    /// The key is the virtual path in any case; the value keeps the real path, since the package
    /// knows the asset only by that.
    /// </summary>
    private readonly Dictionary<string, (string AssetBundle, string RealPath)> m_pathToAssetBundle = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, string> m_atlasTagToPath = new(StringComparer.OrdinalIgnoreCase);

    public void Initialize()
    {
        signalBus.Subscribe<OnAssetBundleWasLoadedSignal>(OnAssetBundleWasLoaded);
        signalBus.Subscribe<OnAssetBundleWasUnloadedSignal>(OnAssetBundleWasUnloaded);
    }

    public void Dispose()
    {
        signalBus.Unsubscribe<OnAssetBundleWasLoadedSignal>(OnAssetBundleWasLoaded);
        signalBus.Unsubscribe<OnAssetBundleWasUnloadedSignal>(OnAssetBundleWasUnloaded);
    }

    public bool HasAtlas(string tag) => m_atlasTagToPath.ContainsKey(tag);

    public string? GetAtlasPath(string tag) => m_atlasTagToPath.GetValueOrDefault(tag);

    public bool HasAsset(string path) => m_pathToAssetBundle.ContainsKey(path);

    /// <summary>
    /// The path is looked up as given, without NormalizePath, so one that still holds marks is not
    /// found and gives null.
    /// </summary>
    public T? LoadAsset<T>(string path) where T : class =>
        m_pathToAssetBundle.TryGetValue(path, out var asset)
            ? assetBundleManager.GetAssetBundle(asset.AssetBundle).LoadAsset<T>(asset.RealPath)
            : null;

    public T[] LoadAllAssets<T>() where T : class =>
        [.. m_assetBundleToPaths.Keys.SelectMany(name => assetBundleManager.GetAssetBundle(name).LoadAllAssets<T>())];

    /// <summary>
    /// Clears the index but keeps the subscriptions, so packages loaded later are indexed again.
    /// </summary>
    public void Reset()
    {
        m_assetBundleToPaths.Clear();
        m_pathToAssetBundle.Clear();
        m_atlasTagToPath.Clear();
    }

    /// <summary>
    /// Lowers the case, then cuts the marked folders: "Art/$set1$/Coin.png" becomes "art/coin.png".
    /// The match is greedy, so "a/$x$/b/$y$/c.png" becomes "a/c.png".
    /// </summary>
    public static string NormalizePath(string path) => Markers().Replace(path.ToLowerInvariant(), "");

    [GeneratedRegex(@"(#.*#\/)|(\$.*\$\/)|(&.*&\/)")]
    private static partial Regex Markers();

    private void OnAssetBundleWasLoaded(OnAssetBundleWasLoadedSignal signal)
    {
        var paths = assetBundleManager.GetAssetBundle(signal.AssetBundleName).GetAllAssetsPath();
        // Add throws on a duplicate: a package may not be announced twice without an unload or
        // Reset between.
        m_assetBundleToPaths.Add(signal.AssetBundleName, paths);
        foreach (var realPath in paths)
        {
            var path = NormalizePath(realPath);
            if (path.EndsWith(ATLAS, StringComparison.Ordinal)) m_atlasTagToPath.Add(Path.GetFileNameWithoutExtension(path), path);
            // Virtual paths must be unique over all loaded packages, even when the real ones
            // differ only in their marked folders; a second one throws here.
            m_pathToAssetBundle.Add(path, (signal.AssetBundleName, realPath));
        }
    }

    private void OnAssetBundleWasUnloaded(OnAssetBundleWasUnloadedSignal signal)
    {
        // A package that is not in the index, for example after Reset, is passed over.
        if (!m_assetBundleToPaths.Remove(signal.AssetBundleName, out var paths)) return;
        foreach (var path in paths.Select(NormalizePath))
        {
            m_pathToAssetBundle.Remove(path);
            if (path.EndsWith(ATLAS, StringComparison.Ordinal)) m_atlasTagToPath.Remove(Path.GetFileNameWithoutExtension(path));
        }
    }
}
