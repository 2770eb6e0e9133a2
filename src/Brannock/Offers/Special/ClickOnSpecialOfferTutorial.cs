/*
 * Points the player at the top button of the HUD's offer column, and is due only while that first
 * button is active in the tree.
 */
using Brannock.Story;

namespace Brannock.Offers;

public sealed class ClickOnSpecialOfferTutorialData : TutorialData<ClickOnSpecialOfferTutorial>;

/// <summary>Shows the first offer's button in the HUD.</summary>
public sealed class ClickOnSpecialOfferTutorial : Tutorial
{
    [Inject] private SpecialOfferInstantiator m_column = null!;

    public override bool ShowsOnce => true;
    public override bool IsDue => TopButton is not null;

    private UISpecialOfferButton? TopButton => m_column.SpecialOfferButtons is [{ Node.ActiveInTree: true } top, ..] ? top : null;

    public override IEnumerable<TutorialStep> Steps()
    {
        TopButton?.AnimateSpecialOfferButton();
        // The node is looked up through the delegate, so the target turns null once the top button
        // goes inactive.
        yield return TutorialStep.Look(() => TopButton?.Node, "lesson.offer") with { LetsTapThrough = true };
    }
}
