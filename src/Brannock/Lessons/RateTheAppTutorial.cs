using Brannock.Accounts;
using Brannock.Story;
using Brannock.Ui;

namespace Brannock.Lessons;

public sealed class RateTheAppTutorialData : TutorialData<RateTheAppTutorial>;

/// <summary>Asks once for a review, when the player has come a long way.</summary>
public sealed class RateTheAppTutorial : Tutorial
{
    private const int CHAPTER = 5, GOALS = 3;

    [Inject] private AppReviewManager m_appReviewManager = null!;

    public override bool IsLed => false;
    public override bool ShowsOnce => true;
    public override bool IsDue => Chapter == CHAPTER && Content.latestStage.stageSavedData.GetNumberOfCompletedGoals() >= GOALS;
    public override bool IsDeedDone => Chapter > CHAPTER;

    public override bool Uses(IUIScreen screen) => screen is RateTheAppScreen;

    public override IEnumerable<TutorialStep> Steps()
    {
        if (!m_appReviewManager.ShouldAskForReview()) yield break;
        bool? hasAsked = null;
        m_appReviewManager.AskReviewInApp(result => hasAsked = result);
        // An answer that is there at once is not waited for: a screen opened in that frame would break the tutorial off
        if (hasAsked is null) yield return TutorialStep.WaitUntil(() => hasAsked is not null);
        if (hasAsked == false) Screens.GetScreen<RateTheAppScreen>().Show();
    }
}
