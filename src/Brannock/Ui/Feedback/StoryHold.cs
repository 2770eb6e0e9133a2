using Brannock.App;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Ui;

/// <summary>
/// Keeps queued stories from starting while a reward is shown. However many hold them, they are released once: when every
/// condition is met and the feedback queue is idle. A story that plays already goes on.
/// </summary>
public sealed class StoryHold(IEventManager eventManager, FeedbackManager feedbackManager, IPlotPointController plotPointController)
    : ITickable
{
    private readonly List<Func<bool>> m_conditions = [];

    /// <param name="isOver">Asked once a frame.</param>
    public void HoldUntil(Func<bool> isOver)
    {
        var canBlock = plotPointController is { canPlay: true, isPlaying: false };
        // A block that somebody else has set is theirs to lift
        if (canBlock || m_conditions.Count > 0) m_conditions.Add(isOver);
        if (canBlock) eventManager.SetStoryPlayback(false);
    }

    /// <summary>Holds them until the feedback queue is idle.</summary>
    public void Hold() => HoldUntil(static () => true);

    /// <summary>Lets stories play: at once, or with the release of a hold that is on.</summary>
    public void AllowPlayback()
    {
        if (m_conditions.Count == 0) eventManager.SetStoryPlayback(true);
    }

    void ITickable.Tick()
    {
        if (m_conditions.Count == 0 || feedbackManager.IsPlaying || !m_conditions.TrueForAll(static isOver => isOver())) return;
        m_conditions.Clear();
        if (!plotPointController.canPlay) eventManager.SetStoryPlayback(true);
    }
}
