/*
 * Pauses a tenth of a second, then starts the scene that leads into the game.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Startup;

/// <summary>The last step of the start: loads the scene that starts the content.</summary>
public sealed class LoadGameSceneLoadingOperation : LoadingOperation
{
    private const float PAUSE = 0.1f;

    public override string DisplayMessage => Text("loading_operation.load_game_scene", "Loading game");
    public override string FailTitle => Text("loading_operation.load_game_scene_failed.title", "Failed to load game");
    public override string FailDescription => Text("loading_operation.load_game_scene_failed.description",
        "There was an error loading the game. Please try again. If the error persists, contact the support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        yield return Wait.Seconds(PAUSE);
        // The step doesn't wait for the scene: success is reported as soon as the load has been
        // started. Code that needs the scene itself can't rely on this step being done.
        SceneLoad.Start(SceneNames.TIVRA_INIT);
        Succeed();
    }
}
