using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <param name="IsWorld">Opened in town, not from the list of businesses.</param>
public sealed record UpgradeBaseCollectorScreenController(IUpgradeableCurrency UpgradeableCurrency, bool IsWorld) : IScreenController;

/// <summary>Shows a business with all it earns, and raises the level of its card. Arrows lead to the others in town.</summary>
public sealed class UpgradeGeneratorScreen : UIScreen<UpgradeBaseCollectorScreenController>
{
    private const string FREE_KEY = "store.cost_free";
    private const string MISSING_KEY = "floating_text.still_missing";
    private const string MAX_LEVEL_KEY = "floating_text.max_level";
    private const string NOT_OBTAINED_KEY = "screen.upgrade_generator_item.later_this_episode";
    private const string BONUS_LINE = "parts/BonusLine";

    private MultiColorButton m_upgradeButton = null!;
    private Button m_goToAllActivitiesButton = null!;
    private Button m_arrowLeft = null!;
    private Button m_arrowRight = null!;
    private GeneratorView m_generatorView = null!;
    private GeneratorAttributes m_generatorAttributes = null!;
    private CopiesBar m_progressionBar = null!;
    private Label m_cardNameText = null!;
    private Label m_cardDescriptonText = null!;
    private Label m_levelText = null!;
    private Label m_priceText = null!;
    private Label m_noUpgradeText = null!;
    private Picture m_priceIcon = null!;
    private Picture m_infoIcon = null!;
    private Node m_bonusContainer = null!;
    private string m_upgradeSound = "";
    private string m_navigationSound = "";

    [Inject] private IContent m_content = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private MenuBottomHUD m_menuBottomHud = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private GeneratorPanelManager m_generatorPanelManager = null!;
    [Inject] private TamselCamera m_camera = null!;

    private IUpgradeableCurrency m_upgradeableCurrency = null!;
    private bool m_isFree;

    public MultiColorButton UpgradeButton => m_upgradeButton;

    private IGeneratorEntity[] Generators => [.. m_content.currentStage!.generatorEntities.OfType<IGeneratorEntity>()];

    private IUpgradeRequirement[] Requirements => m_upgradeableCurrency.GetLevelUpgradeData(m_upgradeableCurrency.level)?.upgradeRequirements ?? [];

    /// <summary>The next upgrade takes no Buttons.</summary>
    public void SetFree()
    {
        m_isFree = true;
        if (IsShown) RefreshData();
    }

    protected override void OnInit()
    {
        m_upgradeButton.SetListener(UpgradeCard);
        m_goToAllActivitiesButton.AddListener(OnClickGoToAllActivitiesButton);
        m_arrowLeft.AddListener(() => GoToGenerator(-1));
        m_arrowRight.AddListener(() => GoToGenerator(1));
        m_priceIcon.Sprite = m_assetService.GetCurrencySprite(m_currencyService.SoftCurrency!.currencyData);
        m_infoIcon.Sprite = m_assetService.GetCurrencySprite(m_currencyService.IdleCurrency!.currencyData);
    }

    protected override void OnBeforeShow() => OnRefresh();

    protected override void OnRefresh()
    {
        m_upgradeableCurrency = Controller.UpgradeableCurrency;
        RefreshData();
    }

    protected override void OnBeforeHide() => m_generatorAttributes.StopCountdown();

    private void RefreshData()
    {
        var card = m_upgradeableCurrency;
        var generator = m_content.currentStage!.FindEntityByUpgradeableCurrency(card);
        m_goToAllActivitiesButton.Node.SetActive(Controller.IsWorld);
        m_arrowLeft.Node.SetActive(generator is not null);
        m_arrowRight.Node.SetActive(generator is not null);
        m_cardNameText.Text = m_i18N.GetCurrencyName(card.currencyData);
        m_cardDescriptonText.Text = m_i18N.GetCurrencyDescription(card.currencyData);
        m_levelText.Text = $"{m_i18N.Get("word.level")} {card.ToDisplayableLevel()}";
        m_generatorView.Init(generator, card);
        m_generatorAttributes.Show(generator);
        m_progressionBar.Show(card, m_isFree);
        ShowBonuses(card);
        ShowUpgradeButton(card);
    }

    private void ShowBonuses(IUpgradeableCurrency card)
    {
        foreach (var old in m_bonusContainer.Children) old.Destroy();
        foreach (var bonus in card.modifierDataCollection.modifierDatas)
            m_instantiator.CreateLayout<GeneratorBonusItem>(BONUS_LINE, m_bonusContainer).SetGeneratorInfo(bonus, card.modifierDataIndex);
    }

    private void ShowUpgradeButton(IUpgradeableCurrency card)
    {
        var hasUpgrade = card.obtained && !card.isMaxLevel;
        m_upgradeButton.Node.SetActive(hasUpgrade);
        m_noUpgradeText.Text = hasUpgrade ? "" : m_i18N.Get(card.obtained ? MAX_LEVEL_KEY : NOT_OBTAINED_KEY);
        m_priceText.Text = m_isFree ? m_i18N.Get(FREE_KEY)
            : card.GetCurrencyRequirementForUpgrade(m_currencyService.SoftCurrency!).ToDisplayableStringCeil(skipThousands: true);
        if (FindMissing() is null) m_upgradeButton.SetBase();
        else m_upgradeButton.SetDisabled(ShowMissingItem);
    }

    private IUpgradeRequirement? FindMissing() => Array.Find(Requirements, r =>
        !(m_isFree && r.requirementId == m_currencyService.SoftCurrency!.staticDataId) && !r.CanUpgrade(m_currencyManager.GetCurrencyAmount(r.requirementId)));

    private void ShowMissingItem()
    {
        if (FindMissing() is not { } missing) return;
        m_floatingText.Create(new FloatingData(m_i18N.Get(MISSING_KEY), missing.requirementId,
            missing.requiredAmount - m_currencyManager.GetCurrencyAmount(missing.requirementId), isToExplode: false));
        m_audioManager.PlayLockedSound();
    }

    private void UpgradeCard()
    {
        if (m_isFree) m_currencyService.SoftCurrency!.Add(Math.Max(0, m_upgradeableCurrency.GetCurrencyRequirementForUpgrade(m_currencyService.SoftCurrency)));
        m_isFree = false;
        m_upgradeableCurrency.Upgrade();
        SignalBus.Fire(new UpgradeElementEvent());
        m_audioManager.PostEvent(m_upgradeSound);
        Hide();
        m_menuBottomHud.SetButtonSelected(MenuButtonTypes.HOME);
        if (m_content.currentStage!.FindEntityByUpgradeableCurrency(m_upgradeableCurrency) is { } generator
            && m_generatorPanelManager.GeneratorPanels.GetValueOrDefault(generator.generatorData.id) is { } panel)
            m_camera.MoveToObject(panel.Node, offset: 0, speed: 1);
    }

    private void GoToGenerator(int step)
    {
        var generators = Generators;
        var place = Array.FindIndex(generators, g => g.GetUpgradeableCurrencyId() == m_upgradeableCurrency.staticDataId) + step;
        var next = generators[(place + generators.Length) % generators.Length];
        m_upgradeableCurrency = m_currencyManager.GetCurrency<IUpgradeableCurrency>(next.GetUpgradeableCurrencyId()!)!;
        m_audioManager.PostEvent(m_navigationSound);
        RefreshData();
    }

    private void OnClickGoToAllActivitiesButton()
    {
        m_audioManager.PostEvent(m_navigationSound);
        m_menuBottomHud.SetButtonSelected(MenuButtonTypes.GENERATORS);
        Hide();
    }
}
