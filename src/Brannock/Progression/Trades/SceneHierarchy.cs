namespace Brannock.Progression;

/// <summary>Where a feature's button lives: at the harbour, or as a balloon in the HUD.</summary>
public enum SceneHierarchy
{
    None = 0,
    World = 1,
    Canvas = 2,
}
