/*
 * Leads the player from the collector's panel to its upgrade screen and there to the unlock
 * button. It is due from chapter 3 on, as soon as that one collector can be bought, and done when
 * it is bought.
 */
using Brannock.App;
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Lessons;

public sealed class CollectorTutorialData : TutorialData<CollectorTutorial>;

/// <summary>Leads to the harbour, and to the purchase of the first collector.</summary>
public sealed class CollectorTutorial : Tutorial
{
    private const int FIRST_CHAPTER = 3;
    private const string COLLECTOR_ID = "collector_wishing_well", TEXT_KEY = "currency.collector.collector_card_wishing_well.description";

    [Inject] private GeneratorPanelManager m_panels = null!;

    public override bool IsDue => Chapter >= FIRST_CHAPTER && Collector is { } collector && collector.CanBuy();
    /// <summary>
    /// A collector missing from the content is neither due nor done.
    /// </summary>
    public override bool IsDeedDone => Collector is { } collector && collector.IsBought();

    private ICollectorEntity? Collector => Content.FindCollectorEntityById(COLLECTOR_ID);

    public override bool Uses(IUIScreen screen) => screen is UpgradeCollectorScreen;

    public override IEnumerable<TutorialStep> Steps()
    {
        // The panel is looked up once, by the collector's id; if there is none, the first step has
        // neither a target nor a surrounding node.
        var (panel, screen) = (m_panels.CollectorPanels.GetValueOrDefault(COLLECTOR_ID), Screens.GetScreen<UpgradeCollectorScreen>());
        yield return TutorialStep.Tap(() => panel?.ViewButton.Node, until: () => screen.IsShown, TEXT_KEY) with
        {
            Around = panel?.Node,
            IsHandAbove = true,
        };
        yield return TutorialStep.Tap(() => screen.UnlockButton.Node, until: () => IsDeedDone) with { Dims = false };
    }
}
