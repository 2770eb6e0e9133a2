/*
 * Holds the map's buttons by page id and keeps the panel in step with the selected one. OnInit
 * registers the buttons and draws the lines; OnBeforeShow listens for changes, selects a page
 * again and refreshes everything. A click reaches SetLatestNode through the button's SelectNode,
 * so m_latestNode, the frame and the panel change together.
 */
using System.Collections;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>The Weather Almanac: a map of pages, and below it the panel of the selected one.</summary>
public sealed class TechTreeScreen : UIScreen<IScreenController>, IMenuScreen
{
    private ScrollView m_scroll = null!;
    private TechTreeSelectedNode m_selectedNode = null!;
    private TechTreeResearchNode m_rootNode = null!;
    private float m_focusTweenDuration = 0.5f;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private IHomeMenu m_menuBottomHUD = null!;
    [Inject] private CurrencyService m_currencyService = null!;

    private readonly Dictionary<string, TechTreeResearchNode> m_nodes = [];
    private TechTreeResearchNode? m_latestNode;

    public ScrollView ScrollRect => m_scroll;
    public TechTreeResearchNode RootNode => m_rootNode;
    public TechTreeSelectedNode SelectedNode => m_selectedNode;

    public TechTreeResearchNode? GetNode(string id)
    {
        if (m_nodes.TryGetValue(id, out var button)) return button;
        Log.Warning($"[TechTreeScreen] Node with id {id} not found");
        return null;
    }

    public void SetLatestNode(string id, TechTreeResearchNode button)
    {
        // Stops a repeated click from setting up the panel again.
        if (m_latestNode?.Id == id) return;
        m_latestNode?.DeselectNode();
        m_latestNode = button;
        m_selectedNode.Setup(id);
    }

    /// <summary>Scrolls from the top until the button is in the middle.</summary>
    public void FocusOnNode(TechTreeResearchNode button) =>
        m_scroll.GlideFromTop(button.Node, m_focusTweenDuration).With(Ease.InOutSine);

    public void UpdateRemainingNodes()
    {
        foreach (var button in m_nodes.Values) button.UpdateInfo();
        m_selectedNode.UpdateInfo();
    }

    protected override void OnInit()
    {
        foreach (var button in Node.GetAllInChildren<TechTreeResearchNode>(withInactive: true))
        {
            // A button without a page in the data is hidden and stays out of the dictionary, so
            // refreshes and lines skip it.
            if (button.TreeNode is null) button.Node.SetActive(false);
            else m_nodes[button.Id] = button;
        }
        // Needs its own loop, since a line can lead to a button that the first loop reaches later.
        foreach (var button in m_nodes.Values) button.CreateLines();
    }

    protected override void OnBeforeShow()
    {
        // A first copy of a card is celebrated in the town
        WhileShown(m_eventManager.Listen<CurrencyObtainedEvent>(_ => m_menuBottomHUD.SelectHome()));
        WhileShown(m_eventManager.Listen<CurrencyChangedEvent>(_ => UpdateRemainingNodes(), m_currencyService.AscensionCurrency));
        var selected = m_latestNode ?? m_rootNode;
        // Cleared so that SetLatestNode doesn't return early for the same page, and the panel is
        // set up again on each showing. The choice itself is kept in the local variable; the root
        // is used when there is none.
        m_latestNode = null;
        selected.SelectNode();
        UpdateRemainingNodes();
    }

    protected override void OnEnable()
    {
        // Without a selected page there is nothing to scroll to.
        if (m_latestNode is { } selected) Run(FocusWhenLaidOut(selected));
    }

    private IEnumerator FocusWhenLaidOut(TechTreeResearchNode selected)
    {
        // Waits for the end of the frame, so that the scroll works with the positions after
        // layout.
        yield return Wait.EndOfFrame;
        FocusOnNode(selected);
    }
}
