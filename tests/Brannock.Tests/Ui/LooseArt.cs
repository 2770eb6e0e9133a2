/*
 * Answers asset requests from the program's own resources. Find turns a path into a sprite or a
 * layout template, and HasAsset and GetAsset both rest on it.
 */
using Brannock.Content;
using Brannock.Engine;

namespace Brannock.Tests.Ui;

/// <summary>The art as it lies in the program's folder, where no package is loaded.</summary>
internal sealed class LooseArt(IResources resources) : IAssetManager
{
    public bool HasAsset(string path) => Find(path) is not null;

    /// <summary>
    /// Null also when the asset exists but is not a T.
    /// </summary>
    public SharedAsset<T>? GetAsset<T>(string path) where T : class => Find(path) is T found ? new(new ControlBlock<T>(found)) : null;

    public SharedAsset<T>[] GetAllAssets<T>() where T : class => [];

    public void Reset() { }

    private object? Find(string path)
    {
        // Cuts off the extension, the dynamic folder and the separator after it, so the path has
        // to begin with that folder.
        var name = Path.ChangeExtension(path, null)[(AssetService.DYNAMIC_PATH.Length + 1)..];
        return path.EndsWith(".png", StringComparison.Ordinal) ? resources.FindSprite(name) : resources.HasLayout(name) ? new ObjectTemplate(name) : null;
    }
}
