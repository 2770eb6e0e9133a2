namespace Brannock.Content;

/// <summary>The packages that came with the program, as they were when it started. What is in them it also has as files.</summary>
public sealed class StreamingAssets
{
    private readonly AssetBundleManifest? m_manifest;

    public StreamingAssets(AssetBundleSettings settings)
    {
        var folder = $"{settings.BundlePath}/{AssetBundleSettings.PLATFORM}/{AssetBundleManager.MANIFEST}";
        if (ContentFiles.Read($"{folder}/{AssetBundleManager.MANIFEST}", static file => new AssetPackage(file)) is not { } package) return;
        Folder = Path.GetDirectoryName(ContentFiles.Need($"{folder}/{AssetBundleManager.MANIFEST}"))!;
        m_manifest = package.Manifest;
    }

    /// <summary>Null when the program was built without packages.</summary>
    public string? Folder { get; }

    public bool Holds(string fullName, string hash) => m_manifest?.Packages.GetValueOrDefault(fullName) == hash;
}
