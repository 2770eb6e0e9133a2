/*
 * Describes the player of a sequence. Initialize comes before SetSequence, which relies on the
 * data provider given there; SetFrameIndex then moves within the loaded frames. Permission and
 * state are separate: canPlay tells whether Play will be heeded, isPlaying whether it was.
 */
namespace Tivra.PlotPoint;

public delegate void OnSequenceSetDelegate(IPlotPointSequenceData sequence);
public delegate void OnFrameSetDelegate(int frameIndex);

public enum PlotPointControllerState
{
    Paused = 0,
    Playing = 1,
}

/// <summary>Plays one scene at a time.</summary>
public interface IPlotPointController
{
    event OnSequenceSetDelegate? onSequenceSet;
    event OnFrameSetDelegate? onFrameSet;
    IPlotPointSequenceData? sequence { get; }
    IPlotPointFrameData[] frames { get; }
    /// <summary>Those of each frame, in order.</summary>
    IPlotPointAction[][] actions { get; }
    int currentFrameIndex { get; }
    int currentActionIndex { get; }
    int frameCount { get; }
    bool isPaused { get; }
    bool canPlay { get; }
    bool isPlaying { get; }
    void Initialize(IEngineEventListener engineEventListener, IPlotPointDataProvider dataProvider, IEventManager eventManager);
    void Cleanup();
    /// <summary>
    /// Leaves the state as it is: a playing controller starts the given frame's actions at once, a
    /// paused one waits for Play.
    /// </summary>
    void SetSequence(IPlotPointSequenceData sequence, int frameIndex);
    void SetFrameIndex(int index);
    void Play();
    void Pause();
}
