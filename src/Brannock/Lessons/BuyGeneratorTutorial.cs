using Brannock.Story;

namespace Brannock.Lessons;

public sealed class BuyGeneratorTutorialData : TutorialData<BuyGeneratorTutorial>;

/// <summary>Leads to the purchase of the very first generator.</summary>
public sealed class BuyGeneratorTutorial : FirstGeneratorTutorial
{
    /// <summary>Keeps the generator low on the screen, where the prologue has shown it.</summary>
    private const float CAMERA_OFFSET = 8;

    public override bool IsDue => Generator is { } generator && generator.CanBuy();
    public override bool IsDeedDone => Chapter > 1 || Generators.Any(static g => g.IsBought());

    public override IEnumerable<TutorialStep> Steps()
    {
        var button = TutorialStep.Tap(() => Panel?.BuyMultiColorButton.Node, until: () => IsDeedDone);
        yield return button with { Around = Panel?.UnlockActivityTransform, CameraOffset = CAMERA_OFFSET };
    }
}
