namespace Brannock.Content;

/// <summary>Finds what the loaded packages hold by its virtual path, whatever its case.</summary>
public interface IAssetProvider
{
    bool HasAtlas(string tag);
    string? GetAtlasPath(string tag);
    bool HasAsset(string path);
    T? LoadAsset<T>(string path) where T : class;
    T[] LoadAllAssets<T>() where T : class;
    void Reset();
}
