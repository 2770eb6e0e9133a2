/*
 * Explains automation on a page, then leads through the generator's panel and the automation
 * screen with the price lifted. SetFree switches the gift on at both places after the page, and
 * OnStopped switches it off again.
 */
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Lessons;

public sealed class AutomateTutorialData : TutorialData<AutomateTutorial>;

/// <summary>Automates the first generator of chapter 2 as a gift. That is the chapter's first goal, so it comes without a pause.</summary>
public sealed class AutomateTutorial : FirstGeneratorTutorial
{
    private const int CHAPTER = 2;

    public override bool WaitsForPause => false;
    public override bool IsDue => Chapter == CHAPTER && Generator is { } generator && generator.IsBought();
    /// <summary>
    /// Any automated generator counts, not just the first one the steps point at.
    /// </summary>
    public override bool IsDeedDone => Chapter > CHAPTER || Generators.Any(static g => g.IsAutomated());

    private UIAutomateGeneratorScreen Screen => Screens.GetScreen<UIAutomateGeneratorScreen>();

    public override bool Uses(IUIScreen screen) => screen is InformationScreen or UIAutomateGeneratorScreen;

    public override IEnumerable<TutorialStep> Steps()
    {
        yield return ShowPage("automation", "goal.automategeneratortypegoaldata.title", "screen.automate.description");
        // Set before either tap is offered, so that panel and screen agree that it is free.
        SetFree(true);
        yield return TutorialStep.Tap(() => Panel?.GeneratorAutomate.AutomateButton.Node, until: () => Screen.IsShown);
        yield return TutorialStep.Tap(() => Screen.AutomateButton.Node, until: () => IsDeedDone) with { Dims = false };
    }

    public override void OnStopped() => SetFree(false);

    private void SetFree(bool isFree)
    {
        // The screen is always set, the panel only if the first generator has one.
        Screen.SetFree(isFree);
        Panel?.GeneratorAutomate.SetFree(isFree);
    }
}
