/*
 * Stands for one page on the map and passes a click on to the screen. TechTreeScreen first
 * registers the buttons, then has each one draw its lines with CreateLines, and calls UpdateInfo
 * whenever the pages may look different. The id set on the button leads to the node, and the
 * screen holds which button is selected.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;

namespace Brannock.Progression;

/// <summary>The button of a page on the Almanac's map, with the lines to the pages that it needs.</summary>
public sealed class TechTreeResearchNode : Component
{
    private const string LOCKEDNODE_TEXT_KEY = "screen.techtree.node_state.locked";
    private const string LINE_LAYOUT = "parts/AlmanacLine";

    private static readonly Color s_lockedColor = new(168, 168, 168), s_openColor = new(190, 93, 231), s_completedColor = new(1, 193, 56);

    private string m_id = "";
    private Button m_button = null!;
    private NodeSeal m_seal = null!;
    private Node m_levelBack = null!;
    private Label m_levelText = null!;
    private Node m_notificationIcon = null!;
    private Node m_selectedFrame = null!;

    [Inject] private INodeManager m_nodeManager = null!;
    [Inject] private NodeItemInfo m_nodeItemInfo = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private IResources m_resources = null!;

    private readonly List<Picture> m_lines = [];
    private INode? m_treeNode;

    public string Id => m_id;
    /// <summary>Null when the data has no such page.</summary>
    public INode? TreeNode => m_treeNode ??= m_nodeManager.GetNode(m_id);
    public Button ButtonTarget => m_button;

    private TechTreeScreen Screen => Node.GetInParents<TechTreeScreen>()!;

    /// <summary>
    /// Selecting goes through the screen, which takes the frame from the button before and sets up
    /// the panel. A second click on the same button changes nothing.
    /// </summary>
    public void SelectNode()
    {
        m_selectedFrame.SetActive(true);
        Screen.SetLatestNode(m_id, this);
    }

    public void DeselectNode() => m_selectedFrame.SetActive(false);

    public void UpdateInfo()
    {
        if (TreeNode is not { } node) return;
        var status = node.GetNodeStatus();
        var isLocked = status == NodeStatus.LOCKED;
        m_seal.Show(node);
        m_notificationIcon.SetActive(m_nodeItemInfo.IsInviting(node));
        m_levelBack.SetActive(!isLocked || m_settings.Get(NodePictures.DISPLAY_LOCKED_NODES_ICON_FIREBASE_KEY, false));
        m_levelText.Text = isLocked ? m_i18N.Get(LOCKEDNODE_TEXT_KEY) : node.LevelText();
        RefreshLines(status);
    }

    /// <summary>Draws a line to each parent's button, behind all buttons.</summary>
    public void CreateLines()
    {
        // Run this once, after the screen has registered all buttons: GetNode finds only
        // registered ones, and a second run would add a second set of lines.
        foreach (var requirement in TreeNode?.nodeData.NodeParentsData ?? [])
        {
            if (Screen.GetNode(requirement.parent) is not { } parent) continue;
            var (from, to) = (parent.Node.Rect!.Position, Node.Rect!.Position);
            var line = Node.Parent!.AddChild(m_resources.CreateLayout(LINE_LAYOUT), 0);
            // The line is centred between the buttons, stretched to their distance and turned.
            // From (0, 0) to (30, 40) it sits at (15, 20), is 50 long and has an angle of about 53
            // degrees.
            line.Rect!.Position = (from + to) / 2;
            line.Rect.SizeDelta = line.Rect.SizeDelta with { X = Vector2.Distance(from, to) };
            line.Angle = float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X));
            m_lines.Add(line.Need<Picture>("Fill"));
        }
    }

    protected override void Awake() => m_button.AddListener(SelectNode);

    private void RefreshLines(NodeStatus status)
    {
        // The colour follows this page's status, not the parent's; unlocked and in progress share
        // one colour.
        var color = status switch { NodeStatus.LOCKED => s_lockedColor, NodeStatus.COMPLETED => s_completedColor, _ => s_openColor };
        foreach (var line in m_lines) line.Color = color;
    }
}
