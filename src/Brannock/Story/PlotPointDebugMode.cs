namespace Brannock.Story;

/// <summary>Counts the scenes that a tester has started and that have not ended. They tickle no cloud and end no chapter.</summary>
public sealed class PlotPointDebugMode
{
    private int m_plotPointDebugModeCount;

    public bool IsPlotPointDebugMode => m_plotPointDebugModeCount > 0;

    /// <summary>True before such a scene is queued; the story gives false whenever a scene ends.</summary>
    public void SetPlotPointDebugMode(bool state) => m_plotPointDebugModeCount = Math.Max(0, m_plotPointDebugModeCount + (state ? 1 : -1));
}
