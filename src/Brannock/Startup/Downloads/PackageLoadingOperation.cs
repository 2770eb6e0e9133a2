using Brannock.App;
using Brannock.Content;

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
}
