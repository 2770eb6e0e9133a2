/*
 * Draws one row for a card and the producer behind it, which may be a business, a collector or
 * null. Setup stores both, wires the buttons and fills what stays the same; it has to run first,
 * because the other methods read those fields. It doesn't call OnUpdate, which draws all that can
 * change and runs again after an upgrade of this card and when the automation screen closes.
 * Whether the row is drawn as a collector or as a business hangs on Collector, and whether it
 * offers a purchase or an upgrade on CollectorForSale.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>The row of one business or gatherer: what it earns, how far its card is, or when it opens.</summary>
public sealed class UpgradeableBaseCollectorItem : Component
{
    private const string LATER_THIS_EPISODE_FEEDBACK_KEY = "screen.upgrade_generator_item.later_this_episode";
    private const string LOCKED_FEEDBACK_KEY = "screen.upgrade_generator_item.opening_soon";
    private const string UNLOCK_TEXT_KEY = "button.unlock";
    private const string UPGRADE_TEXT_KEY = "button.upgrade";
    private const string NOTHING = "-";

    public sealed class Factory : Factory<Node, UpgradeableBaseCollectorItem>
    {
        protected override string Layout => "parts/GeneratorRow";
    }

    private Button m_button = null!;
    private Picture m_background = null!;
    private Canvas m_sortingGroup = null!;
    private Picture m_generatorImage = null!;
    private GeneratorView m_generatorView = null!;
    private Node m_lockedIcon = null!;
    private Label m_nameText = null!;
    private Node m_detailsContainer = null!;
    private Picture m_payoutIcon = null!;
    private Label m_payoutText = null!;
    private Label m_durationtText = null!;
    private CopiesBar m_copiesBar = null!;
    private Picture m_levelBubble = null!;
    private Label m_levelBubbleText = null!;
    private Sprite? m_levelSprite = null;
    private Sprite? m_levelUpSprite = null;
    private MultiColorButton m_upgradeButton = null!;
    private Label m_upgradeButtonText = null!;
    private Label m_upgradeButtonValueText = null!;
    private Picture m_upgradeButtonValueIcon = null!;
    private Button m_detailsButton = null!;
    private Node m_stateText = null!;
    private UIGeneratorAvailableText m_availableText = null!;
    private Node m_automatedBox = null!;
    private Button m_notAutomatedBox = null!;
    private string m_soundEvent = "";

    private readonly Color m_obtainedColor = Color.White, m_notObtainedColor = InGameColors.GREYED_OUT;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private CollectorPictures m_pictures = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private CardUpgrades m_cardUpgrades = null!;
    [Inject] private GeneratorStages m_generatorStages = null!;
    [Inject] private IModifierManager m_modifierManager = null!;

    private CorvaneUpgradeableCurrencyData m_upgradeableCurrencyData = null!;
    private IBaseCollectorEntity? m_baseCollectorEntity;

    public IUpgradeableCurrency UpgradeableCurrency { get; private set; } = null!;
    public Button TutorialButton => m_upgradeButton.Button;
    /// <summary>Around the picture. It sorts with the list until somebody overrides that.</summary>
    public Canvas CardContainerSortingGroup => m_sortingGroup;

    /// <summary>
    /// Null for a business and also when there is no producer at all, so a null here means that the
    /// row is drawn as a business.
    /// </summary>
    private ICollectorEntity? Collector => m_baseCollectorEntity as ICollectorEntity;

    /// <summary>
    /// Worked out at each read, so it turns null once the collector is bought, and the next
    /// OnUpdate then shows its level and upgrade price in place of the savings and the lock.
    /// </summary>
    private ICollectorEntity? CollectorForSale => Collector is { } collector && !collector.IsBought() ? collector : null;

    /// <summary>
    /// Only asked for a business whose card isn't obtained. The order matters: a producer in this
    /// stage wins, then a coming stage that has the business, and the last key is for when neither
    /// is found.
    /// </summary>
    private string WhyNotObtainedKey => m_baseCollectorEntity is not null ? LATER_THIS_EPISODE_FEEDBACK_KEY
        : m_generatorStages.FindComingStage(UpgradeableCurrency.staticDataId) is not null ? LOCKED_FEEDBACK_KEY
        : UIGeneratorAvailableText.NOT_IN_STAGE_KEY;

    /// <param name="producer">None for a business that doesn't stand in this stage.</param>
    public void Setup(IUpgradeableCurrency card, IBaseCollectorEntity? producer)
    {
        (UpgradeableCurrency, m_upgradeableCurrencyData, m_baseCollectorEntity) =
            (card, (CorvaneUpgradeableCurrencyData)card.currencyData, producer);
        // All three buttons share a handler that only opens a screen, so no click on them spends
        // anything in the row itself.
        m_button.AddListener(OnUpgradeButtonClick);
        m_upgradeButton.AddListener(OnUpgradeButtonClick);
        m_detailsButton.AddListener(OnUpgradeButtonClick);
        m_notAutomatedBox.AddListener(OnNotAutomatedButtonClick);
        // Passing the card limits the listening to upgrades of this row's card, and UntilDestroyed
        // ties it to the life of the row.
        UntilDestroyed(m_eventManager.Listen<UpgradeCurrencyPlayerEvent>(OnUpgradeCurrency, card));
        m_nameText.Text = m_i18N.GetCurrencyName(card.currencyData);
        // A collector is drawn by this picture and anything else by m_generatorView, so the
        // picture is hidden for a business.
        m_generatorImage.Node.SetActive(Collector is not null);
        if (Collector is null) m_generatorView.Init(producer as IGeneratorEntity, card);
        else m_generatorImage.Sprite = m_assetService.GetUnlockedAvatar(m_upgradeableCurrencyData.resource);
        // A collector has a payout icon of its own, while a business is shown with the idle
        // currency.
        m_payoutIcon.Sprite = Collector is { } collector ? m_pictures.GetCollectorPayoutIcon(collector)
            : m_assetService.GetCurrencySprite(m_currencyService.IdleCurrency!.currencyData);
    }

    /// <summary>
    /// Reads the card and the producer afresh and keeps nothing from the last call, so it can
    /// follow any change to either. Whoever calls Setup has to call this as well for the row to be
    /// complete.
    /// </summary>
    public void OnUpdate()
    {
        var (producer, isObtained) = (m_baseCollectorEntity, UpgradeableCurrency.obtained);
        m_background.Sprite = m_assetService.GetItemContainerBackground(isObtained ? "default" : "locked");
        m_generatorImage.Color = isObtained ? m_obtainedColor : m_notObtainedColor;
        if (Collector is null) m_generatorView.UpdateRenderer(checkState: true);
        ShowDetails(producer);
        // Stands for a business that is in this stage but whose card isn't obtained. Without a
        // producer m_availableText speaks instead, and a collector for sale has the lock.
        m_stateText.SetActive(!isObtained && producer is IGeneratorEntity);
        ShowLevel();
        ShowButton();
        // Null unless the producer is a business that has been bought. A null compares unequal to
        // both true and false below, so both automation boxes are then hidden.
        var generator = producer is IGeneratorEntity bought && bought.IsBought() ? bought : null;
        m_automatedBox.SetActive(generator?.IsAutomated() == true);
        // The box that leads to automation also waits for the stage that brings automation in;
        // until then a bought business without it shows neither box.
        m_notAutomatedBox.Node.SetActive(generator?.IsAutomated() == false && m_content.IsUnlockedFrom(GeneratorAutomate.FIRST_STAGE));
    }

    /// <summary>What it pays and how often, or else where it is.</summary>
    private void ShowDetails(IBaseCollectorEntity? producer)
    {
        m_detailsContainer.SetActive(producer is not null);
        m_availableText.Node.SetActive(producer is null);
        if (producer is null)
        {
            m_availableText.Show(UpgradeableCurrency.staticDataId);
            return;
        }
        // A collector that isn't bought yet pays nothing, so it gets a dash, though its duration
        // is still shown.
        m_payoutText.Text = CollectorForSale is null ? producer.PayoutWhenOpen(m_modifierManager).ToDisplayableString() : NOTHING;
        m_durationtText.Text = producer.DisplayableDuration();
    }

    private void ShowLevel()
    {
        var card = UpgradeableCurrency;
        // One bar serves two ends: money saved towards the price of a collector for sale, or else
        // the copies of the card. A business has no bar until its card is obtained, but a
        // collector has one even before that.
        m_copiesBar.Node.SetActive(card.obtained || Collector is not null);
        if (CollectorForSale is { } collector)
        {
            var currencyId = collector.baseCollectorBalanceData.buyCurrencyId;
            m_copiesBar.ShowSavings(
                m_assetService.GetCurrencySprite(currencyId), m_currencyManager.GetCurrencyAmount(currencyId), collector.costToBuy);
        }
        else m_copiesBar.Show(card);
        m_lockedIcon.SetActive(CollectorForSale is not null);
        // The lock needs a collector for sale and the bubble needs there to be none, so the two
        // are never shown together.
        m_levelBubble.Node.SetActive(card.obtained && CollectorForSale is null);
        m_levelBubble.Sprite = card.CanUpgrade() ? m_levelUpSprite : m_levelSprite;
        m_levelBubbleText.Text = $"{m_i18N.Get("word.level")} {card.ToDisplayableLevel()}";
    }

    /// <summary>An upgrade that can be made now has its price on a button, and so has a collector for sale.</summary>
    private void ShowButton()
    {
        var (card, forSale) = (UpgradeableCurrency, CollectorForSale);
        // Exactly one of the upgrade and details buttons is visible. A collector for sale gets the
        // upgrade button even when it can't be paid for, while an obtained card that can't be
        // upgraded now gets the details button.
        var hasButton = forSale is not null || (card.obtained && card.CanUpgrade());
        m_upgradeButton.Node.SetActive(hasButton);
        m_detailsButton.Node.SetActive(!hasButton);
        // Without a collector for sale the left side is null, which isn't equal to false, so an
        // upgrade takes the normal look. The disabled button is handed the same handler, so that a
        // click can still open the collector's screen.
        if (forSale?.CanBuy() == false) m_upgradeButton.SetDisabled(OnUpgradeButtonClick);
        else m_upgradeButton.SetBase();

        // Filled in even while the button is hidden. The price is what the collector costs to buy,
        // or else what CardUpgrades asks for the next upgrade.
        var price = forSale is null ? m_cardUpgrades.PriceOf(card) : new(forSale.baseCollectorBalanceData.buyCurrencyId, forSale.costToBuy);
        m_upgradeButtonText.Text = m_i18N.Get(forSale is null ? UPGRADE_TEXT_KEY : UNLOCK_TEXT_KEY);
        m_upgradeButtonValueIcon.Sprite = m_assetService.GetCurrencySprite(price.currencyId);
        m_upgradeButtonValueText.Text = price.currencyAmount.ToDisplayableStringCeil(skipThousands: true);
    }

    /// <summary>
    /// Nothing is taken from the event, because OnUpdate reads the new level from the card.
    /// </summary>
    private void OnUpgradeCurrency(UpgradeCurrencyPlayerEvent upgrade) => OnUpdate();

    private void OnUpgradeButtonClick()
    {
        // A collector opens its screen whether or not its card is obtained, but a business only
        // with an obtained card. Otherwise the player gets a floating text with the reason and the
        // locked sound.
        if (UpgradeableCurrency.obtained || Collector is not null)
        {
            var controller = new UpgradeBaseCollectorScreenController(UpgradeableCurrency, IsWorld: false);
            if (Collector is null) m_screenManager.GetScreen<UpgradeGeneratorScreen>().Show(controller);
            else m_screenManager.GetScreen<UpgradeCollectorScreen>().Show(controller);
            m_audioManager.PostEvent(m_soundEvent);
            return;
        }
        m_floatingText.Create(new FloatingData(m_i18N.Get(WhyNotObtainedKey)));
        m_audioManager.PlayLockedSound();
    }

    /// <summary>
    /// The producer can't be null here, since OnUpdate shows this button only for a bought
    /// business. OnUpdate runs again after the screen hides, so that the two boxes swap if the
    /// business has been automated.
    /// </summary>
    private void OnNotAutomatedButtonClick() => m_screenManager.GetScreen<UIAutomateGeneratorScreen>()
        .Show(m_instantiator.Create<AutomateGeneratorScreenController>(m_baseCollectorEntity!), onAfterHideCallback: OnUpdate);
}
