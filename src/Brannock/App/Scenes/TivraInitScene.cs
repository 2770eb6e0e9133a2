using Brannock.Ui;

namespace Brannock.App;

/// <summary>Holds the start object, which loads the content and goes on to the town.</summary>
public static class TivraInitScene
{
    public static SceneDefinition Make() => new(GameProgram.TIVRA_INIT_SCENE, static scene => scene.Add(new Node("Start")).Add<StartObject>());
}

/// <summary>Opens the town; there is no content to load yet.</summary>
public sealed class StartObject : Component
{
    [Inject] private LoadingScreen m_loadingScreen = null!;

    protected override void Start() => m_loadingScreen.ProcessAsyncOperationAndHideScreen(SceneLoad.Start(GameProgram.GAME_SCENE), null);
}
