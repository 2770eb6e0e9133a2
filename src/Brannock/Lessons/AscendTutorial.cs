using Brannock.Progression;
using Brannock.Story;
using Brannock.Ui;
using Tivra.PlotPoint;

namespace Brannock.Lessons;

public sealed class AscendTutorialData : TutorialData<AscendTutorial>;

/// <summary>Points the way to the first cloud: the ascend button, then the one that confirms.</summary>
public sealed class AscendTutorial : Tutorial
{
    private const string CLOUD_SCENE = "cloud_001";

    [Inject] private UIGoalPanel m_goalPanel = null!;
    [Inject] private IPlotPointController m_story = null!;

    public override bool IsLed => false;
    public override bool IsDue => Content.latestStage.CanAscend();
    public override bool IsDeedDone => Chapter > 1 || m_story is { isPlaying: true, sequence.id: CLOUD_SCENE };

    public override bool Uses(IUIScreen screen) => screen is BossFightConfirmationScreen;

    public override IEnumerable<TutorialStep> Steps()
    {
        var question = Screens.GetScreen<BossFightConfirmationScreen>();
        // The player may close the question
        while (!IsDeedDone)
        {
            yield return TutorialStep.Tap(() => m_goalPanel.AscendButton.Node, until: () => question.IsShown);
            yield return TutorialStep.Tap(() => question.DoItButton.Node, until: () => !question.IsShown);
        }
    }
}
