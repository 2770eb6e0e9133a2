/*
 * Hints at the max button in chapter 2, once a bought generator can take 10 units in one go.
 * Switching max upgrade on, or reaching a later chapter, makes it done.
 */
using Brannock.App;
using Brannock.Story;
using Brannock.World;

namespace Brannock.Lessons;

public sealed class MaxButtonTutorialData : TutorialData<MaxButtonTutorial>;

/// <summary>Shows the switch for buying many units at once, when it first pays.</summary>
public sealed class MaxButtonTutorial : Tutorial
{
    private const int CHAPTER = 2, UNITS = 10;

    [Inject] private GameRoots m_roots = null!;
    [Inject] private IPlayerSettingsManager m_playerSettings = null!;

    public override bool IsLed => false;
    public override bool ShowsOnce => true;
    public override bool IsDue => Chapter == CHAPTER && Generators.Any(static g => g.IsBought() && g.CanIncrementGeneratorUnit(UNITS));
    public override bool IsDeedDone => Chapter > CHAPTER || m_playerSettings.UseMaxUpgrade;

    public override IEnumerable<TutorialStep> Steps()
    {
        // Searched once when the steps begin; without such a button the hint has no target.
        var button = m_roots.Hud.GetInChildren<UIGeneratorUseMaxUpgradeButton>()?.MaxButton.Node;
        yield return TutorialStep.Hint(() => button, "lesson.max");
    }
}
