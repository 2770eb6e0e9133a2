using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>What both screens after a purchase show: the page's name and level, and its status as a colour and a running text.</summary>
public sealed class NodeFeedback : Component
{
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
        var (key, color) = node.GetNodeStatus() switch
        {
            NodeStatus.COMPLETED => ("screen.techtree.node_completed", InGameColors.COMPLETED_COLOR),
            NodeStatus.IN_PROGRESS => ("screen.techtree.node_upgraded", InGameColors.INPROGRESS_COLOR),
            _ => ("screen.techtree.node_unlocked", InGameColors.UNLOCKED_COLOR),
        };
        m_headerImage.Color = m_headerDetail.Color = color;
        m_topMovingText.SetTextInfo(key, color);
        m_bottomMovingText.SetTextInfo(key, color);
    }
}
