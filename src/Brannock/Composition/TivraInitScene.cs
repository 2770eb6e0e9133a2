using Brannock.App;

namespace Brannock.Composition;

/// <summary>Holds the start object, which loads the content and goes on to the town.</summary>
public static class TivraInitScene
{
    public static SceneDefinition Make() => new(SceneNames.TIVRA_INIT, static scene => scene.Add(new Node("Start")).Add<StartObject>());
}
