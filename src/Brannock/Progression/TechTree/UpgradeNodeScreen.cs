/*
 * Presents the result of an upgrade to a node without a generator, reading the node from the panel
 * that its controller carries.
 */
using Brannock.Currencies;
using Brannock.Ui;

namespace Brannock.Progression;

public sealed record UpgradeNodeScreenController(TechTreeSelectedNode SelectedNode) : IScreenController;

/// <summary>Shows the new state of a page that was just bought.</summary>
public sealed class UpgradeNodeScreen : UIScreen<UpgradeNodeScreenController>
{
    private const string UNLOCKED_TEXT = "UNLOCKED", IN_PROGRESS_TEXT = "IN PROGRESS", COMPLETED_TEXT = "COMPLETED";

    private NodeFeedback m_panel = null!;
    private NodeSeal m_seal = null!;
    private Label m_statusText = null!;

    protected override void OnBeforeShow()
    {
        var node = Controller.SelectedNode.SelectedNode;
        // The panel is switched both ways, so a showing without a node does not leave the previous
        // page visible, and the next one with a node brings it back.
        m_panel.Node.SetActive(node is not null);
        if (node is null) return;
        m_panel.Show(node);
        m_seal.Show(node);
        // Read after the purchase. Any status other than COMPLETED and IN_PROGRESS is labelled as
        // unlocked.
        m_statusText.Text = node.GetNodeStatus() switch
        {
            NodeStatus.COMPLETED => COMPLETED_TEXT,
            NodeStatus.IN_PROGRESS => IN_PROGRESS_TEXT,
            _ => UNLOCKED_TEXT,
        };
    }
}
