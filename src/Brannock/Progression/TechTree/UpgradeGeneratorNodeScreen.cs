/*
 * Presents the result of an upgrade to a node that belongs to a generator. The controller carries
 * the panel, from which OnBeforeShow takes the selected node to fill in the bonuses and the
 * generator's picture and name. With no node selected it fills in nothing, and OnAfterShow closes
 * the screen again.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Progression;

public sealed record UpgradeGeneratorNodeScreenController(TechTreeSelectedNode SelectedNode) : IScreenController;

/// <summary>Shows the business that a bought page improves, with its bonus before and after.</summary>
public sealed class UpgradeGeneratorNodeScreen : UIScreen<UpgradeGeneratorNodeScreenController>
{
    private NodeFeedback m_panel = null!;
    private GeneratorView m_generatorView = null!;
    private Picture m_generatorIcon = null!;
    private Label m_generatorNameText = null!;
    private Label m_bonusOld = null!;
    private Label m_bonusNew = null!;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private NodeItemInfo m_nodeItemInfo = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    protected override void OnBeforeShow()
    {
        if (Controller.SelectedNode.SelectedNode is not { } node) return;
        m_panel.Show(node);
        // The level has already been raised when this screen opens. A purchase that led from level
        // 2 to 3 therefore compares CurrentLevel - 1 = 2 with CurrentLevel = 3.
        m_bonusOld.Text = node.BonusText(node.CurrentLevel - 1);
        m_bonusNew.Text = node.BonusText(node.CurrentLevel);
        // Without a card the panel and bonuses are still shown; only the generator's view, icon
        // and name are not updated.
        if (m_nodeItemInfo.GetGeneratorCard(node.nodeData) is { } card) ShowGenerator(card);
        else Log.Error("Generator Currency is Null");
    }

    protected override void OnAfterShow()
    {
        // The same test as in OnBeforeShow, which can only skip the filling. The closing is done
        // here, once the screen is up.
        if (Controller.SelectedNode.SelectedNode is not null) return;
        Log.Error("Upgrade Generator Node Screen does not have a selected node");
        Hide();
    }

    private void ShowGenerator(IUpgradeableCurrency card)
    {
        m_generatorView.Init(m_content.latestStage.FindEntityByUpgradeableCurrency(card), card);
        // In colour also before the business is bought in this chapter
        foreach (var picture in m_generatorView.Renderers) picture.Look = Look.Normal;
        m_generatorIcon.Sprite = m_assetService.GetCurrencyIcon(card.currencyData);
        m_generatorNameText.Text = m_i18N.GetCurrencyName(card.currencyData).ToUpper(CultureInfo.CurrentCulture);
    }
}
