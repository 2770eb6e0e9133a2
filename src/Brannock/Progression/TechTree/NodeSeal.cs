/*
 * Draws the seal of one page from its current status. Show sets each picture on every call, so the
 * same seal can be reused for another page or after a status change. NodePictures chooses the
 * sprites, and NodeItemInfo finds the cards.
 */
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;

namespace Brannock.Progression;

/// <summary>The round seal of a page: its colour by status, its icon, and the emblem of its business.</summary>
public sealed class NodeSeal : Component
{
    private Picture m_background = null!;
    private Picture m_nodeIcon = null!;
    private Picture m_currencyIcon = null!;
    private Picture m_emblem = null!;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private NodePictures m_pictures = null!;
    [Inject] private NodeItemInfo m_nodeItemInfo = null!;

    public void Show(INode node)
    {
        var isLocked = node.GetNodeStatus() == NodeStatus.LOCKED;
        m_background.Sprite = m_pictures.GetNodeBackgroundIcon(node);
        // Both pictures get the sprite, and the lines below leave just one of them active.
        m_nodeIcon.Sprite = m_currencyIcon.Sprite = m_pictures.GetNodeIcon(node);
        // A page without a reward card gives null here, which counts as no portrait.
        var showsPortrait = !isLocked && m_nodeItemInfo.GetRewardCard(node.nodeData)?.IsCharacter() == true;
        m_currencyIcon.Node.SetActive(showsPortrait);
        m_nodeIcon.Node.SetActive(!showsPortrait);
        // A locked page hides its emblem, whichever business it is about.
        var business = isLocked ? null : m_nodeItemInfo.GetGeneratorCard(node.nodeData);
        m_emblem.Node.SetActive(business is not null);
        if (business is not null) m_emblem.Sprite = m_assetService.GetCurrencyIcon(business.currencyData);
    }
}
