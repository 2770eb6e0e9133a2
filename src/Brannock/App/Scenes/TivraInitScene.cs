namespace Brannock.App;

/// <summary>Holds the start object, which loads the content and goes on to the town.</summary>
public static class TivraInitScene
{
    public static SceneDefinition Make() => new(GameProgram.TIVRA_INIT_SCENE, static scene => scene.Add(new Node("Start")).Add<StartObject>());
}
