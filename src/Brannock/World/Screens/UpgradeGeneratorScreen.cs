/*
 * Fills the page of one business from its card and steps through the businesses of the latest
 * stage. ShowCard does the drawing, and runs again when an arrow is clicked or the character bonus
 * screen closes. It looks the entity up from the card each time, and goes on with null when the
 * business doesn't stand in that stage.
 */
using Brannock.App;
using Tivra;

namespace Brannock.World;

/// <summary>Shows a business with all it earns, and raises the level of its card. Arrows lead to the others in town.</summary>
public sealed class UpgradeGeneratorScreen : UpgradeBaseCollectorScreen
{
    private Button m_generatorInfoDetailsButton = null!;
    private Button m_arrowLeft = null!;
    private Button m_arrowRight = null!;
    private GeneratorView m_generatorView = null!;
    private Canvas m_generatorContainerSortingGroup = null!;
    private GeneratorAttributes m_generatorAttributes = null!;
    private Label m_cardDescriptonText = null!;
    private Picture m_infoIcon = null!;

    [Inject] private IContent m_content = null!;

    /// <summary>Around the picture of the business. It sorts with the screen until somebody overrides that.</summary>
    public Canvas GeneratorContainerSortingGroup => m_generatorContainerSortingGroup;

    protected override void OnInit()
    {
        base.OnInit();
        m_generatorInfoDetailsButton.AddListener(OnClickCharactersButton);
        m_arrowLeft.AddListener(() => GoToGenerator(-1));
        m_arrowRight.AddListener(() => GoToGenerator(1));
        m_infoIcon.Sprite = AssetService.GetCurrencySprite(CurrencyService.IdleCurrency!.currencyData);
    }

    protected override void ShowCard(IUpgradeableCurrency card)
    {
        base.ShowCard(card);
        var generator = m_content.latestStage.FindEntityByUpgradeableCurrency(card);
        // GoToGenerator counts from the card's place among the stage's businesses, so the arrows
        // are hidden when it has none there.
        m_arrowLeft.Node.SetActive(generator is not null);
        m_arrowRight.Node.SetActive(generator is not null);
        m_cardDescriptonText.Text = I18N.GetCurrencyDescription(card.currencyData);
        m_generatorView.Init(generator, card);
        m_generatorAttributes.Show(generator);
    }

    protected override void OnUpgraded()
    {
        // A business in town needs nothing more here; one that isn't there gets a screen of its
        // own to show what the upgrade did.
        var isInTown = m_content.latestStage.FindEntityByUpgradeableCurrency(Card) is not null;
        if (!isInTown) ScreenManager.GetScreen<UpgradingCurrencyScreen>().Show(new(Card));
    }

    private void GoToGenerator(int step)
    {
        IGeneratorEntity[] generators = [.. m_content.latestStage.generatorEntities.OfType<IGeneratorEntity>()];
        var place = Array.FindIndex(generators, g => g.GetUpgradeableCurrencyId() == Card.staticDataId) + step;
        // Adding the length first keeps the index from going negative, as % keeps the sign in C#.
        // With five businesses, a step back from 0 gives (-1 + 5) % 5 = 4, and a step on from 4
        // gives (5 + 5) % 5 = 0.
        var next = generators[(place + generators.Length) % generators.Length];
        AudioManager.PostEvent(m_navigationSound);
        ShowCard(CurrencyManager.GetCurrency<IUpgradeableCurrency>(next.GetUpgradeableCurrencyId()!)!);
    }

    private void OnClickCharactersButton()
    {
        AudioManager.PostEvent(m_navigationSound);
        ScreenManager.GetScreen<GeneratorCharacterBonusScreen>().Show(new(Card), onAfterHideCallback: () => ShowCard(Card));
    }
}
