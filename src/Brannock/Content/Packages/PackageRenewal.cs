using Brannock.App;

namespace Brannock.Content;

/// <summary>
/// Makes the next pass through the loading scene fetch and load the packages anew. They are dropped only when that scene is
/// there: the town still asks for art while the loading screen fades in.
/// </summary>
public sealed class PackageRenewal(Loop loop, IAssetBundleManager assetBundleManager, IAssetManager assetManager)
{
    public void Request()
    {
        loop.Scenes.Loaded -= OnSceneLoaded;
        loop.Scenes.Loaded += OnSceneLoaded;
    }

    private void OnSceneLoaded(Scene scene)
    {
        if (scene.Name != SceneNames.LOADING) return;
        loop.Scenes.Loaded -= OnSceneLoaded;
        assetBundleManager.Reset();
        assetManager.Reset();
    }
}
