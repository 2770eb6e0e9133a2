using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Shows a business with all it earns, and raises the level of its card. Arrows lead to the others in town.</summary>
public sealed class UpgradeGeneratorScreen : UpgradeBaseCollectorScreen
{
    private Button m_goToAllActivitiesButton = null!;
    private Button m_arrowLeft = null!;
    private Button m_arrowRight = null!;
    private GeneratorView m_generatorView = null!;
    private Canvas m_generatorContainerSortingGroup = null!;
    private GeneratorAttributes m_generatorAttributes = null!;
    private Label m_cardDescriptonText = null!;
    private Picture m_infoIcon = null!;
    private string m_navigationSound = "";

    [Inject] private IContent m_content = null!;
    [Inject] private GeneratorPanelManager m_generatorPanelManager = null!;

    /// <summary>Around the picture of the business. It sorts with the screen until somebody overrides that.</summary>
    public Canvas GeneratorContainerSortingGroup => m_generatorContainerSortingGroup;

    protected override void OnInit()
    {
        base.OnInit();
        m_goToAllActivitiesButton.AddListener(OnClickGoToAllActivitiesButton);
        m_arrowLeft.AddListener(() => GoToGenerator(-1));
        m_arrowRight.AddListener(() => GoToGenerator(1));
        m_infoIcon.Sprite = AssetService.GetCurrencySprite(CurrencyService.IdleCurrency!.currencyData);
    }

    protected override void ShowCard(IUpgradeableCurrency card)
    {
        base.ShowCard(card);
        var generator = m_content.currentStage!.FindEntityByUpgradeableCurrency(card);
        m_goToAllActivitiesButton.Node.SetActive(Controller.IsWorld);
        m_arrowLeft.Node.SetActive(generator is not null);
        m_arrowRight.Node.SetActive(generator is not null);
        m_cardDescriptonText.Text = I18N.GetCurrencyDescription(card.currencyData);
        m_generatorView.Init(generator, card);
        m_generatorAttributes.Show(generator);
    }

    protected override Node? FindPanel() => m_content.currentStage!.FindEntityByUpgradeableCurrency(Card) is { } generator
        ? m_generatorPanelManager.GeneratorPanels.GetValueOrDefault(generator.generatorData.id)?.Node : null;

    private void GoToGenerator(int step)
    {
        IGeneratorEntity[] generators = [.. m_content.currentStage!.generatorEntities.OfType<IGeneratorEntity>()];
        var place = Array.FindIndex(generators, g => g.GetUpgradeableCurrencyId() == Card.staticDataId) + step;
        var next = generators[(place + generators.Length) % generators.Length];
        AudioManager.PostEvent(m_navigationSound);
        ShowCard(CurrencyManager.GetCurrency<IUpgradeableCurrency>(next.GetUpgradeableCurrencyId()!)!);
    }

    private void OnClickGoToAllActivitiesButton()
    {
        AudioManager.PostEvent(m_navigationSound);
        MenuBottomHud.SetButtonSelected(MenuButtonTypes.GENERATORS);
        Hide();
    }
}
