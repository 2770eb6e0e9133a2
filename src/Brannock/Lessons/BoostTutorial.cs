/*
 * Gives a single hint at the boost tab, once at least three generators are automated and the tab
 * can be found. It counts as done as soon as any loaded boost is active.
 */
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.Lessons;

public sealed class BoostTutorialData : TutorialData<BoostTutorial>;

/// <summary>Shows the boost's tab once there is enough automated income to double.</summary>
public sealed class BoostTutorial : Tutorial
{
    private const int AUTOMATED = 3;

    [Inject] private ILoaderService m_loaderService = null!;

    public override bool IsLed => false;
    public override bool ShowsOnce => true;
    public override bool IsDue => Generators.Count(static g => g.IsAutomated()) >= AUTOMATED && FindTab(MenuButtonTypes.ADS) is not null;
    public override bool IsDeedDone => m_loaderService.LoadAllEntitiesOfType<IBoost, IBoostData>().Any(static b => b.isActive);

    public override IEnumerable<TutorialStep> Steps() => [TutorialStep.Hint(() => FindTab(MenuButtonTypes.ADS), "screen.watch_ad.before")];
}
