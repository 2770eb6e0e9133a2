/*
 * Shows the outcome of a purchase on the screens that contain it. Show reads the name, level and
 * status from the node at the moment of the call and keeps no link to it, so it has to be called
 * again after a further upgrade.
 */
using Brannock.Currencies;
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>What both screens after a purchase show: the page's name and level, and its status as a colour and a running text.</summary>
public sealed class NodeFeedback : Component
{
    private const string NODE_UNLOCKED_TEXT_KEY = "screen.techtree.node_unlocked";
    private const string NODE_IN_PROGRESS_TEXT_KEY = "screen.techtree.node_upgraded";
    private const string NODE_COMPLETED_TEXT_KEY = "screen.techtree.node_completed";

    private Picture m_headerImage = null!;
    private Picture m_headerDetail = null!;
    private Label m_nodeName = null!;
    private Label m_levelText = null!;
    private SpecialOfferBackgroundText m_topMovingText = null!;
    private SpecialOfferBackgroundText m_bottomMovingText = null!;

    [Inject] private NodeItemInfo m_nodeItemInfo = null!;

    public void Show(INode node)
    {
        m_nodeName.Text = m_nodeItemInfo.GetNodeLocalizationByNodeType(node, isTitle: true);
        m_levelText.Text = $"{node.CurrentLevel}/{node.MaxLevel}";
        // One switch picks the text key and the colour together, so that the two can't disagree. A
        // status other than COMPLETED or IN_PROGRESS counts as unlocked.
        var (key, color) = node.GetNodeStatus() switch
        {
            NodeStatus.COMPLETED => (NODE_COMPLETED_TEXT_KEY, InGameColors.COMPLETED_COLOR),
            NodeStatus.IN_PROGRESS => (NODE_IN_PROGRESS_TEXT_KEY, InGameColors.INPROGRESS_COLOR),
            _ => (NODE_UNLOCKED_TEXT_KEY, InGameColors.UNLOCKED_COLOR),
        };
        m_headerImage.Color = m_headerDetail.Color = color;
        // Both texts get the key, not the translated text, and the same colour as the header.
        m_topMovingText.SetTextInfo(key, color);
        m_bottomMovingText.SetTextInfo(key, color);
    }
}
