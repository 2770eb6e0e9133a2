using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>The row of one business: what it earns, how far its card is, or when it opens.</summary>
public sealed class UpgradeableBaseCollectorItem : Component
{
    private const string LATER_THIS_EPISODE_FEEDBACK_KEY = "screen.upgrade_generator_item.later_this_episode";
    private const string LOCKED_FEEDBACK_KEY = "screen.upgrade_generator_item.opening_soon";
    private const string NOT_IN_STAGE_KEY = "not_available_in_season";
    private const string UNLOCK_AT_STAGE_KEY = "unlock_at_season";
    private const string NOTHING = "-";

    public sealed class Factory : Factory<Node, UpgradeableBaseCollectorItem>
    {
        protected override string Layout => "parts/GeneratorRow";
    }

    private Button m_button = null!;
    private Picture m_background = null!;
    private Picture m_generatorImage = null!;
    private Label m_nameText = null!;
    private Node m_detailsContainer = null!;
    private Picture m_payoutIcon = null!;
    private Label m_payoutText = null!;
    private Label m_durationText = null!;
    private CopiesBar m_copiesBar = null!;
    private Picture m_levelBubble = null!;
    private Label m_levelBubbleText = null!;
    private Sprite? m_levelSprite = null;
    private Sprite? m_levelUpSprite = null;
    private Button m_upgradeButton = null!;
    private Label m_upgradeButtonValueText = null!;
    private Picture m_upgradeButtonValueIcon = null!;
    private Button m_detailsButton = null!;
    private Label m_stateText = null!;
    private Node m_automatedBox = null!;
    private Button m_notAutomatedBox = null!;
    private string m_soundEvent = "";

    // Codes for grey
    private readonly Color m_obtainedColor = Color.White, m_notObtainedColor = new(255, 70, 255);

    [Inject] private AssetService m_assetService = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private CurrencyService m_currencyService = null!;

    private CorvaneUpgradeableCurrencyData m_upgradeableCurrencyData = null!;
    private IGeneratorEntity? m_generator;

    public IUpgradeableCurrency UpgradeableCurrency { get; private set; } = null!;
    public Button TutorialButton => m_upgradeButton;

    private bool IsLocked => m_generator is null
        && Array.IndexOf(((ContentData)m_content.contentData).stageIds, m_upgradeableCurrencyData.availableAt) > m_content.currentStageIndex;

    /// <param name="generator">None for a business that doesn't stand in this stage.</param>
    public void Setup(IUpgradeableCurrency card, IGeneratorEntity? generator)
    {
        (UpgradeableCurrency, m_upgradeableCurrencyData, m_generator) = (card, (CorvaneUpgradeableCurrencyData)card.currencyData, generator);
        m_button.AddListener(OnUpgradeButtonClick);
        m_upgradeButton.AddListener(OnUpgradeButtonClick);
        m_detailsButton.AddListener(OnUpgradeButtonClick);
        m_notAutomatedBox.AddListener(OnNotAutomatedButtonClick);
        m_eventManager.Subscribe<UpgradeCurrencyPlayerEvent>(OnUpgradeCurrency, card);
        m_nameText.Text = m_i18N.GetCurrencyName(card.currencyData);
        m_generatorImage.Sprite = m_assetService.GetCurrencySprite(card.currencyData);
        m_payoutIcon.Sprite = m_assetService.GetCurrencySprite(m_currencyService.IdleCurrency!.currencyData);
        m_upgradeButtonValueIcon.Sprite = m_assetService.GetCurrencySprite(m_currencyService.SoftCurrency!.currencyData);
    }

    public void OnUpdate()
    {
        var (card, isObtained, isLocked) = (UpgradeableCurrency, UpgradeableCurrency.obtained, IsLocked);
        m_background.Sprite = m_assetService.GetItemContainerBackground(isObtained ? "default" : "locked");
        m_generatorImage.Color = isObtained ? m_obtainedColor : m_notObtainedColor;
        m_detailsContainer.SetActive(!isLocked);
        m_payoutText.Text = m_generator?.PayoutWhenOpen().ToDisplayableString() ?? NOTHING;
        m_durationText.Text = m_generator is null ? NOTHING : ((double)m_generator.duration).ToDisplayableDateTime();
        m_stateText.Node.SetActive(!isObtained);
        m_stateText.Text = isLocked ? m_i18N.Get(UNLOCK_AT_STAGE_KEY, m_i18N.Get($"stage.{m_upgradeableCurrencyData.availableAt}.name"))
            : m_i18N.Get(m_generator is null ? NOT_IN_STAGE_KEY : LATER_THIS_EPISODE_FEEDBACK_KEY);
        ShowLevel(card, isObtained && card.CanUpgrade());
        var isBought = m_generator?.IsBought() == true;
        m_automatedBox.SetActive(isBought && m_generator!.IsAutomated());
        m_notAutomatedBox.Node.SetActive(isBought && !m_generator!.IsAutomated() && !(m_content.IsMainGame() && m_content.currentStageIndex <= 0));
    }

    protected override void OnDestroy() => m_eventManager.Unsubscribe<UpgradeCurrencyPlayerEvent>(OnUpgradeCurrency, UpgradeableCurrency);

    private void ShowLevel(IUpgradeableCurrency card, bool canUpgrade)
    {
        m_copiesBar.Node.SetActive(card.obtained);
        m_copiesBar.Show(card);
        m_levelBubble.Node.SetActive(card.obtained);
        m_levelBubble.Sprite = canUpgrade ? m_levelUpSprite : m_levelSprite;
        m_levelBubbleText.Text = $"{m_i18N.Get("word.level")} {card.ToDisplayableLevel()}";
        m_upgradeButton.Node.SetActive(canUpgrade);
        m_detailsButton.Node.SetActive(!canUpgrade);
        m_upgradeButtonValueText.Text = card.GetCurrencyRequirementForUpgrade(m_currencyService.SoftCurrency!).ToDisplayableStringCeil(skipThousands: true);
    }

    private void OnUpgradeCurrency(UpgradeCurrencyPlayerEvent upgrade) => OnUpdate();

    private void OnUpgradeButtonClick()
    {
        if (UpgradeableCurrency.obtained)
        {
            m_screenManager.GetScreen<UpgradeGeneratorScreen>().Show(new(UpgradeableCurrency, IsWorld: false));
            m_audioManager.PostEvent(m_soundEvent);
            return;
        }
        m_floatingText.Create(new FloatingData(m_i18N.Get(m_generator is not null ? LATER_THIS_EPISODE_FEEDBACK_KEY : IsLocked ? LOCKED_FEEDBACK_KEY : NOT_IN_STAGE_KEY)));
        m_audioManager.PlayLockedSound();
    }

    private void OnNotAutomatedButtonClick() => m_screenManager.GetScreen<UIAutomateGeneratorScreen>()
        .Show(m_instantiator.Create<AutomateGeneratorScreenController>(m_generator!), onAfterHideCallback: OnUpdate);
}
