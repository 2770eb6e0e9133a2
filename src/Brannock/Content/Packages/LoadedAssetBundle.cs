/*
 * Gives access to the assets of one opened package by their paths. The package's listing turns a
 * path into a name; by that name the resources find a sprite, or a template is made that only
 * carries the name on.
 */
namespace Brannock.Content;

public interface ILoadedAssetBundle
{
    bool HasAsset(string path);
    string[] GetAllAssetsPath();
    /// <summary>Null when what lies there is of another type.</summary>
    T? LoadAsset<T>(string path) where T : class;
    T[] LoadAllAssets<T>() where T : class;
}

/// <summary>Names the layout of a template; the caller creates the nodes from it.</summary>
public sealed class ObjectTemplate(string layout)
{
    public string Layout { get; } = layout;
}

public sealed class LoadedAssetBundle(AssetPackage package, IResources resources) : ILoadedAssetBundle
{
    private const string ASSET_NOT_EXISTS_EX_MSG = "The requested asset does not exists in the asset bundle.";

    /// <summary>
    /// One template for each name, so loading the same asset twice gives the same object.
    /// </summary>
    private readonly Dictionary<string, ObjectTemplate> m_templates = [];

    public AssetPackage Package => package;

    public bool HasAsset(string path) => package.Listing.ContainsKey(path.ToLowerInvariant());

    public string[] GetAllAssetsPath() => [.. package.Listing.Keys];

    /// <summary>
    /// 'Art/Tree.PNG' is looked up as 'art/tree.png'. A path that is not listed throws; an
    /// extension other than these two, or a T that does not fit, gives null.
    /// </summary>
    public T? LoadAsset<T>(string path) where T : class
    {
        if (!package.Listing.TryGetValue(path.ToLowerInvariant(), out var name))
            throw new ArgumentException(ASSET_NOT_EXISTS_EX_MSG, nameof(path));
        return Path.GetExtension(path).ToLowerInvariant() switch
        {
            ".png" => resources.FindSprite(name) as T,
            ".prefab" => Template(name) as T,
            _ => null,
        };
    }

    public T[] LoadAllAssets<T>() where T : class => [.. package.Listing.Keys.Select(LoadAsset<T>).OfType<T>()];

    private ObjectTemplate Template(string name)
    {
        if (!m_templates.TryGetValue(name, out var template)) m_templates.Add(name, template = new ObjectTemplate(name));
        return template;
    }
}
