/*
 * Points at the claim button of the goal panel's claimable item. The same lookup decides whether
 * the tutorial is due and supplies the target.
 */
using Brannock.Progression;
using Brannock.Story;

namespace Brannock.Lessons;

public sealed class ClaimGoalTutorialData : TutorialData<ClaimGoalTutorial>;

/// <summary>Points at the first goal that can be claimed.</summary>
public sealed class ClaimGoalTutorial : Tutorial
{
    [Inject] private UIGoalPanel m_goalPanel = null!;

    public override bool IsLed => false;
    public override bool IsDue => FindClaimButton() is not null;
    public override bool IsDeedDone => Chapter > 1 || m_goalPanel.CompletedGoals > 0;

    /// <summary>
    /// FindClaimButton is passed as a method, so the target can be looked up afresh.
    /// </summary>
    public override IEnumerable<TutorialStep> Steps() => [TutorialStep.Tap(FindClaimButton, until: () => IsDeedDone)];

    private Node? FindClaimButton() => m_goalPanel.ClaimableItem?.ClaimButton.Node;
}
