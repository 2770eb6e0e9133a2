/*
 * Waits half a second once LoadLoadingScene is called, then starts loading the loading scene.
 */
using System.Collections;

namespace Brannock.App;

public sealed class SplashSceneLoader : Component
{
    private const float PAUSE = 0.5f;

    public void LoadLoadingScene() => Run(Load());

    private static IEnumerator Load()
    {
        yield return Wait.Seconds(PAUSE);
        SceneLoad.Start(SceneNames.LOADING);
    }
}
