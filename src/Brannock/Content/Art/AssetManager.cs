/*
 * Hands out assets wrapped as SharedAsset. The provider finds the raw object, and MountSharedAsset
 * ties it to one control block per object, so that all wrappers of the same asset share it.
 */
namespace Brannock.Content;

/// <summary>Sprites and templates by their virtual path.</summary>
public interface IAssetManager
{
    bool HasAsset(string path);
    /// <summary>Null when no loaded package has it; nothing is logged.</summary>
    SharedAsset<T>? GetAsset<T>(string path) where T : class;
    SharedAsset<T>[] GetAllAssets<T>() where T : class;
    void Reset();
}

public sealed class AssetManager(IAssetProvider assetProvider) : IAssetManager
{
    /// <summary>
    /// Compares by reference: two assets that count as equal still get a block each.
    /// </summary>
    private readonly Dictionary<object, IControlBlock> m_controlBlocks = new(ReferenceEqualityComparer.Instance);

    public bool HasAsset(string path) => assetProvider.HasAsset(path);

    public SharedAsset<T>? GetAsset<T>(string path) where T : class =>
        assetProvider.LoadAsset<T>(path) is { } asset ? MountSharedAsset(asset) : null;

    public SharedAsset<T>[] GetAllAssets<T>() where T : class => [.. assetProvider.LoadAllAssets<T>().Select(MountSharedAsset)];

    /// <summary>
    /// Wrappers handed out before keep their old block; the same asset asked for later gets a new
    /// one.
    /// </summary>
    public void Reset()
    {
        assetProvider.Reset();
        m_controlBlocks.Clear();
    }

    private SharedAsset<T> MountSharedAsset<T>(T asset) where T : class
    {
        if (!m_controlBlocks.TryGetValue(asset, out var block)) m_controlBlocks.Add(asset, block = new ControlBlock<T>(asset));
        // The block keeps the type of the first request, so the same object must be asked for as
        // the same T each time; otherwise the cast throws.
        return new SharedAsset<T>((ControlBlock<T>)block);
    }
}
