using Brannock.Story;
using Tivra;

namespace Brannock.World;

/// <summary>
/// Moves the first generator below the speakers of the scene that talks about it. The celebration of its purchase has left it
/// in the middle of the window, where they stand.
/// </summary>
public sealed class FirstCoinSceneCamera(PPController story, IContent content, GeneratorPanelManager panels, Lazy<TamselCamera> camera)
    : IInitializable
{
    public const string SCENE_ID = "opening_001";
    /// <summary>World units that the camera stands above the button that adds units.</summary>
    private const float CAMERA_OFFSET = 8.5f;

    void IInitializable.Initialize() => story.onFrameSet += OnFrameSet;

    private void OnFrameSet(int index)
    {
        if (index > 0 || story.sequence?.id != SCENE_ID || story.IsReplay) return;
        var generatorId = content.latestStage.generatorEntities.FirstOrDefault()?.generatorData.id ?? "";
        if (panels.UIGeneratorPanels.TryGetValue(generatorId, out var panel))
            camera.Value.MoveToObject(panel.AddUnitsButton.Node, CAMERA_OFFSET, speed: 1);
    }
}
