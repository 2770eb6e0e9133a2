namespace Tivra.Tools;

/// <summary>The framework's story screen for stories that are still being written.</summary>
public sealed class StoryPlayer : PlotPointController
{
    /// <summary>A last frame that asks for the next one stays where it is.</summary>
    public override void SetFrameIndex(int index)
    {
        if (!isPlaying || index != frameCount) base.SetFrameIndex(index);
    }
}
