/*
 * Has the player tap the panel's buy button until a generator is bought.
 */
namespace Brannock.Story;

public sealed class BuyGeneratorTutorialData : TutorialData<BuyGeneratorTutorial>;

/// <summary>Leads to the purchase of the very first generator.</summary>
public sealed class BuyGeneratorTutorial : FirstGeneratorTutorial
{
    public override bool IsDue => Generator is { } generator && generator.CanBuy();
    /// <summary>
    /// From chapter 2 on it counts as done even with no generator bought.
    /// </summary>
    public override bool IsDeedDone => Chapter > 1 || Generators.Any(static g => g.IsBought());

    public override IEnumerable<TutorialStep> Steps()
    {
        // The lambda looks for the panel when it is called, and gives null without one.
        var button = TutorialStep.Tap(() => Panel?.BuyMultiColorButton.Node, until: () => IsDeedDone);
        yield return button with { Around = Panel?.UnlockActivityTransform };
    }
}
