using Brannock.Files;

namespace Brannock.Content;

/// <summary>The packages that came with the program, as they were when it started. What is in them it also has as files.</summary>
public sealed class StreamingAssets
{
    private readonly AssetBundleManifest? m_manifest;

    public StreamingAssets(AssetBundleSettings settings)
    {
        var file = $"{settings.BundlePath}/{AssetBundleSettings.PLATFORM}/{AssetBundleManager.MANIFEST}/{AssetBundleManager.MANIFEST}";
        if (ContentFiles.Read(file, static path => new AssetPackage(path, Patience.Long)) is not { } package) return;
        Folder = Path.GetDirectoryName(ContentFiles.Need(file))!;
        m_manifest = package.Manifest;
    }

    /// <summary>Null when the program was built without packages.</summary>
    public string? Folder { get; }

    public bool Holds(string fullName, string hash) => m_manifest?.Packages.GetValueOrDefault(fullName) == hash;
}
