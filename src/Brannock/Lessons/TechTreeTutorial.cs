/*
 * Leads the player from an explaining page through the menu tab to the tech tree's first node and
 * its upgrade button. It waits for the automation lesson, the tab and an affordable node, and its
 * deed is done as soon as the node manager reports progress.
 */
using Brannock.Currencies;
using Brannock.Progression;
using Brannock.Story;
using Brannock.Ui;

namespace Brannock.Lessons;

public sealed class TechTreeTutorialData : TutorialData<TechTreeTutorial>;

/// <summary>Leads to the purchase of the tech tree's first node.</summary>
public sealed class TechTreeTutorial : Tutorial
{
    private const string FIRST_NODE_ID = "page_richer_puddle_course";

    [Inject] private INodeManager m_nodeManager = null!;

    /// <summary>
    /// The currency cost counts here, so the lesson holds back until the node can be paid for. An
    /// unknown node gives null, which also means not due.
    /// </summary>
    public override bool IsDue =>
        HasLearnt<AutomateTutorial>() && FindTab(MenuButtonTypes.TECH_TREE) is not null
        && m_nodeManager.GetNode(FIRST_NODE_ID)?.CanUpgrade(ignoreCurrencyRequirement: false) == true;

    public override bool IsDeedDone => m_nodeManager.HasProgress();

    public override bool Uses(IUIScreen screen) => screen is InformationScreen or TechTreeScreen;

    public override IEnumerable<TutorialStep> Steps()
    {
        var tree = Screens.GetScreen<TechTreeScreen>();
        yield return ShowPage("almanac", "screen.techtree.title", "screen.ascension_currency_info.description");
        yield return TutorialStep.Tap(() => FindTab(MenuButtonTypes.TECH_TREE), until: () => tree.IsShown);
        yield return TutorialStep.Tap(() => tree.GetNode(FIRST_NODE_ID)?.ButtonTarget.Node);
        yield return TutorialStep.Tap(() => tree.SelectedNode.UpgradeButton.Node, until: () => IsDeedDone) with { Dims = false };
    }
}
