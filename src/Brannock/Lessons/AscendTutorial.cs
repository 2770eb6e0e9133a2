/*
 * Points the player to the ascend button and then to the confirming button of the boss fight
 * question. Steps loops until the deed is done and picks each step from the present state, so a
 * closed question leads back to the ascend button and a claimable prize turns the pointing into
 * waiting.
 */
using Brannock.Progression;
using Brannock.Story;
using Brannock.Ui;
using Tivra.PlotPoint;

namespace Brannock.Lessons;

public sealed class AscendTutorialData : TutorialData<AscendTutorial>;

/// <summary>Points the way to the first cloud, past no prize: what isn't claimed by then is lost.</summary>
public sealed class AscendTutorial : Tutorial
{
    private const string CLOUD_SCENE = "cloud_001";

    [Inject] private UIGoalPanel m_goalPanel = null!;
    [Inject] private IPlotPointController m_story = null!;

    public override bool IsLed => false;
    public override bool IsDue => Content.latestStage.CanAscend() && !IsPrizeWaiting;
    public override bool IsDeedDone => Chapter > 1 || m_story is { isPlaying: true, sequence.id: CLOUD_SCENE };

    private bool IsPrizeWaiting => m_goalPanel.ClaimableItem is not null;

    public override bool Uses(IUIScreen screen) => screen is BossFightConfirmationScreen;

    public override IEnumerable<TutorialStep> Steps()
    {
        var question = Screens.GetScreen<BossFightConfirmationScreen>();
        // The player may close the question
        while (!IsDeedDone)
        {
            // Both taps also end when a prize turns up, so the loop can switch to waiting at once.
            yield return IsPrizeWaiting ? TutorialStep.WaitUntil(() => !IsPrizeWaiting)
                : question.IsShown ? TutorialStep.Tap(() => question.DoItButton.Node, until: () => !question.IsShown || IsPrizeWaiting)
                : TutorialStep.Tap(() => m_goalPanel.AscendButton.Node, until: () => question.IsShown || IsPrizeWaiting);
        }
    }
}
