namespace Brannock.Content;

/// <summary>The packages that came with the program, as they were when it started. What is in them it also has as files.</summary>
public sealed class StreamingAssets
{
    private readonly AssetBundleManifest? m_manifest;

    public StreamingAssets(AssetBundleSettings settings)
    {
        var folder = $"{settings.BundlePath}/{AssetBundleSettings.PLATFORM}/{AssetBundleManager.MANIFEST}";
        if (ContentFiles.Find($"{folder}/{AssetBundleManager.MANIFEST}") is not { } file) return;
        Folder = Path.GetDirectoryName(file)!;
        m_manifest = new AssetPackage(file).Manifest;
    }

    /// <summary>Null when the program was built without packages.</summary>
    public string? Folder { get; }

    public bool Holds(string fullName, string hash) => m_manifest?.Packages.GetValueOrDefault(fullName) == hash;
}
