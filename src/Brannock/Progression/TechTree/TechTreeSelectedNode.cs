/*
 * Fills one panel for the page that is selected and buys its next level. Setup stores the node and
 * DeactiveSelectedNode clears it; both then go through UpdateInfo, which hides the panel or fills
 * it with either the requirements or the offer. Awake ties the button to Buy, which upgrades the
 * node, plays the effects, tells the TechTreeScreen above it and may open a feedback screen. That
 * screen reads SelectedNode back from this panel, so the selection has to last until the screen is
 * filled.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Progression;

/// <summary>The panel of the selected page: what it gives and costs, or what it needs first. Its button buys the next level.</summary>
public sealed class TechTreeSelectedNode : Component
{
    private const string REQUIRES_TEXT_KEY = "screen.techtree.requires_text";
    private const string CURRENTBONUS_TEXT_KEY = "screen.techtree.currentbonus_text";
    private const string NOT_ENOUGH_KEY = "floating_text.not_enough_ascension_currency";
    private const string LOCKED_NODES_DESCRIPTION_KEY = "tech_tree_locked_nodes_description";
    private const string REQUIREMENT_LAYOUT = "parts/AlmanacRequirement";
    private const string BUY_SOUND = "Play_node_buy";

    private Picture m_header = null!;
    private Label m_nameText = null!;
    private Label m_levelText = null!;
    private NodeSeal m_seal = null!;
    private Node m_unlockedContainer = null!;
    private Label m_descriptionText = null!;
    private Node m_awayBadge = null!;
    private UIGeneratorAvailableText m_availableText = null!;
    private Label m_currentBonusText = null!;
    private Node m_bonusUpgrade = null!;
    private Label m_bonusOld = null!;
    private Label m_bonusNew = null!;
    private MultiColorButton m_upgradeButton = null!;
    private Label m_priceText = null!;
    private Node m_lockedContainer = null!;
    private Node m_requirementContainer = null!;

    [Inject] private INodeManager m_nodeManager = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private NodePictures m_pictures = null!;
    [Inject] private NodeItemInfo m_nodeItemInfo = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private AudioManager m_audioManager = null!;

    /// <summary>
    /// Rows are made on demand and kept for later pages, so the list only grows. Its order is the
    /// order of the lines on screen.
    /// </summary>
    private readonly List<NodeRequirementItem> m_requirements = [];

    /// <summary>
    /// Null means that nothing is selected and the panel is hidden.
    /// </summary>
    public INode? SelectedNode { get; private set; }
    public Button UpgradeButton => m_upgradeButton.Button;

    public void Setup(string id)
    {
        SelectedNode = m_nodeManager.GetNode(id);
        UpdateInfo();
    }

    public void DeactiveSelectedNode()
    {
        SelectedNode = null;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        Node.SetActive(SelectedNode is not null);
        if (SelectedNode is not { } node) return;
        var status = node.GetNodeStatus();
        // A locked page shows its offer instead of its requirements when the setting is on. The
        // button stays hidden even then, because its visibility depends on the status and not on
        // this flag.
        var showsRequirements = status == NodeStatus.LOCKED && !m_settings.Get(LOCKED_NODES_DESCRIPTION_KEY, false);
        m_seal.Show(node);
        m_header.Sprite = m_pictures.GetSelectedNodeBackground(status);
        m_levelText.Text = node.LevelText("lv");
        m_levelText.Node.SetActive(status != NodeStatus.LOCKED);
        m_upgradeButton.Node.SetActive(status is NodeStatus.IN_PROGRESS or NodeStatus.UNLOCKED);
        m_lockedContainer.SetActive(showsRequirements);
        m_unlockedContainer.SetActive(!showsRequirements);
        if (showsRequirements) ShowRequirements(node);
        else ShowOffer(node);
    }

    protected override void Awake() => m_upgradeButton.SetListener(Buy);

    private void ShowRequirements(INode node)
    {
        m_nameText.Text = m_i18N.Get(REQUIRES_TEXT_KEY);
        var lines = m_nodeItemInfo.GetNodeRequirementTexts(node);
        // After a page with three requirements, a page with one finds three rows: none is added,
        // rows 1 and 2 are hidden, and Zip stops after row 0.
        while (m_requirements.Count < lines.Count)
            m_requirements.Add(m_instantiator.CreateLayout<NodeRequirementItem>(REQUIREMENT_LAYOUT, m_requirementContainer));
        foreach (var (i, row) in m_requirements.Index()) row.Node.SetActive(i < lines.Count);
        foreach (var (row, (text, isMet)) in m_requirements.Zip(lines)) row.UpdateInfo(text, isMet);
    }

    private void ShowOffer(INode node)
    {
        (_, m_nameText.Text, m_descriptionText.Text) = m_nodeItemInfo.GetNodeInfoDataByNodeType(node);
        ShowWhereBusinessIs(node.nodeData);
        // A gift has no bonus to compare, so both bonus displays stay hidden, whatever its level.
        var isGift = node is CurrencyRewardNode;
        m_bonusUpgrade.SetActive(!isGift && !node.IsMaxLevel);
        m_currentBonusText.Node.SetActive(!isGift && node.IsMaxLevel);
        // At the top level there is no next level to describe, so the method leaves before it asks
        // for the bonus and price of one.
        if (node.IsMaxLevel)
        {
            m_currentBonusText.Text = m_i18N.Get(CURRENTBONUS_TEXT_KEY, NodeTexts.Percentage(node.GetCurrentBonus()));
            return;
        }
        // Read before the purchase: at level 2 the pair shows levels 2 and 3. The feedback screen
        // opens after it and counts one level back instead.
        m_bonusOld.Text = node.BonusText(node.CurrentLevel);
        m_bonusNew.Text = node.BonusText(node.CurrentLevel + 1);
        m_priceText.Text = node.PriceText();
        // The disabled button still gets Buy as its callback, so that a tap on it can answer with
        // the floating text about the missing currency.
        if (node.CanUpgrade(false)) m_upgradeButton.SetBase();
        else m_upgradeButton.SetDisabled(Buy);
    }

    private void ShowWhereBusinessIs(INodeData data)
    {
        var isAway = m_nodeItemInfo.IsAway(data);
        m_awayBadge.SetActive(isAway);
        // The card is taken as present without a check, which relies on IsAway being true only for
        // a page that has a generator card.
        if (isAway) m_availableText.Show(m_nodeItemInfo.GetGeneratorCard(data)!.staticDataId);
    }

    /// <summary>
    /// Checks again whether the upgrade is possible, since the disabled button leads here too.
    /// Without that check, such a tap would go on to the upgrade.
    /// </summary>
    private void Buy()
    {
        if (SelectedNode is not { } node) return;
        if (!node.CanUpgrade(false))
        {
            m_floatingText.Create(new FloatingData(m_i18N.Get(NOT_ENOUGH_KEY)));
            return;
        }
        // The card's obtained flag has to be read before Upgrade, which may hand out the card.
        // Read afterwards, a new character could pass for one already owned and get the ordinary
        // feedback on top.
        var card = m_nodeItemInfo.GetRewardCard(node.nodeData);
        // A new neighbour has a celebration of their own
        var bringsNeighbour = card is { obtained: false } && card.IsCharacter();
        var origin = m_upgradeButton.Node.Rect!.World.Center;
        node.Upgrade();
        m_audioManager.PostEvent(BUY_SOUND);
        // By now the level has risen, so GetCurrentBonus gives the amount of the level just
        // bought.
        if (card is not null)
            m_explosionService.DoCurrencyExplosion(card.staticDataId, origin, node.GetCurrentBonus(), fromWorldPosition: false);
        Node.GetInParents<TechTreeScreen>()!.UpdateRemainingNodes();
        if (!bringsNeighbour && !m_preferences.GetBool(NodePreferences.SKIP_NODE_FEEDBACK_KEY)) ShowFeedback(node);
    }

    /// <summary>
    /// Chooses the screen by the kind of data and passes this panel along, not the node. The screen
    /// looks up SelectedNode itself when it is about to show.
    /// </summary>
    private void ShowFeedback(INode node)
    {
        if (node.nodeData is IGeneratorNodeData) m_screenManager.GetScreen<UpgradeGeneratorNodeScreen>().Show(new(this));
        else m_screenManager.GetScreen<UpgradeNodeScreen>().Show(new(this));
    }
}
