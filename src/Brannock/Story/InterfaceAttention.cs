using Brannock.Ui;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>
/// Knows whether something wants the player to itself, such as a screen, a lesson or a story: the town keeps still meanwhile.
/// </summary>
public sealed class InterfaceAttention(
    ScreenManager screenManager, ITutorialManager tutorialManager, FeedbackManager feedbackManager,
    IPlotPointManager? plotPointManager = null, IPlotPointController? plotPointController = null)
{
    public bool IsTaken =>
        screenManager.AnyScreenShown || tutorialManager.ActiveTutorials.Count > 0 || plotPointManager is { hasQueuedSequences: true }
        || plotPointController is { isPlaying: true } || feedbackManager.IsPlaying;
}
