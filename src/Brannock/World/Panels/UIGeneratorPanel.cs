/*
 * Runs the panel of one generator, switching between a priced buy button and the unlocked
 * controls. Awake hides what needs a generator and looks for the parent IGeneratorPanel; Start
 * takes the entity from it, subscribes to events and hands the entity to the child components.
 * From then on events lead: a currency change queues a price refresh, a state change swaps the
 * containers, and a payout change redraws payout, unit cost and slider. The entity field stays
 * null until Start finds one, so code that can run earlier tests it, while the event handlers rely
 * on it because they are subscribed only after it is set.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>What floats over a business: its price until it is bought, then all that makes it earn.</summary>
public sealed class UIGeneratorPanel : RefreshedOncePerFrame
{
    private const string TITLE_KEY = "currency.{0}.name";
    private const string NOT_ENOUGH_IDLE_CURRENCY_KEY = "floating_text.not_enough_idle_currency";

    /// <summary>
    /// The nullable pictures are optional in a layout; ShowIcons skips those that are null.
    /// </summary>
    private Picture? m_buyUnitsIcon = null;
    private Picture? m_currencyBuyGeneratorIcon = null;
    private Picture? m_currencyAnimationIcon = null;
    private Picture? m_generatorIcon = null;
    private MultiColorButton m_buyButton = null!;
    private EasyTweenScaleComponent m_buyMulticolorTweenScale = null!;
    private MultiColorImage? m_multiColorImage = null;
    private Node m_lockedontainerTransform = null!;
    private Node m_unlockedContainerTransform = null!;
    private Node m_unlockActivity = null!;
    private Label m_buyCostText = null!;
    private Node m_availableContainer = null!;
    private Label m_generatorTitleLabel = null!;
    private UIGeneratorPanelMultiplierAnimation m_multiplierAnimation = null!;
    private GeneratorAutomate m_generatorAutomate = null!;
    private UIGeneratorPanelAddUnitsButton m_addUnits = null!;
    private UIGeneratorPanelUnitsSlider m_unitsSlider = null!;
    private UIGeneratorPanelIcon m_generatorPanelIcon = null!;
    private string m_payoutChangeSound = "";
    private string m_buySound = "";

    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private ILoaderService m_loaderService = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private GeneratorPanelManager m_generatorPanelManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private IContentResourcesManager m_contentResourcesManager = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;

    private IGeneratorPanel? m_generatorPanel;
    private IGeneratorEntity? m_generatorEntity;
    /// <summary>
    /// Kept in a field so that Refresh hands over the same delegate each time instead of allocating
    /// a new one.
    /// </summary>
    private Action m_showNotEnough = null!;

    public MultiColorButton BuyMultiColorButton => m_buyButton;
    public Button CollectButton => m_generatorPanelIcon.CollectButton;
    /// <summary>The name and the price of a business that is for sale.</summary>
    public Node UnlockActivityTransform => m_unlockActivity;
    public Button AddUnitsButton => m_addUnits.AddUnitsButton;
    public GeneratorAutomate GeneratorAutomate => m_generatorAutomate;
    public UIGeneratorPanelMultiplierAnimation MultiplierAnimation => m_multiplierAnimation;

    /// <summary>Hides the collect and automate buttons during a celebration, and shows them again.</summary>
    public void SetActivationOfAutomateAndCollectButtons(bool active)
    {
        // An automated generator is left alone, so a celebration changes neither of its two flags.
        if (m_generatorEntity is not { } generator || generator.IsAutomated()) return;
        m_generatorPanelIcon.SetCanActiveCollectButton(active);
        m_generatorAutomate.SetCanActiveGeneratorAutomate(active);
        // The automate button has to be told to apply its new flag, while the icon component reads
        // its own flag again in every Update.
        m_generatorAutomate.UpdateAutomateButton();
    }

    protected override void Awake()
    {
        // Stays hidden until Start has an entity, so a panel without a generator shows none of its
        // available controls.
        m_availableContainer.SetActive(false);
        m_generatorPanelIcon.CollectButton.Node.SetActive(false);
        m_multiplierAnimation.Node.SetActive(false);
        m_generatorPanel = Node.GetInParents<IGeneratorPanel>();
        m_showNotEnough = ShowNotEnoughCurrencyFloatingText;
    }

    protected override void Start()
    {
        // Without an entity nothing is subscribed or shown, and Refresh and the buy click return
        // early because m_generatorEntity is still null.
        if (m_generatorPanel?.Entity is not { } generator) return;
        m_generatorEntity = generator;
        m_generatorPanelManager.UIGeneratorPanels[generator.generatorData.id] = this;
        var card = m_generatorPanel.UpgradeableCurrency;
        ShowIcons(generator, card);
        Subscribe(generator);
        m_buyButton.SetListener(OnBuyButtonClick);

        m_availableContainer.SetActive(true);
        m_addUnits.Init(generator);
        // SetGenerator must come before UpdateSlider: it takes the current unit count as the one
        // already shown, so the text does not count up from 0 when the panel appears.
        m_unitsSlider.SetGenerator(generator);
        m_unitsSlider.UpdateSlider();
        m_generatorPanelIcon.Init(generator, card);
        m_multiplierAnimation.Init(generator);
        m_generatorAutomate.SetGenerator(generator);
        // Runs in the same call as the icon's Init, so the collect button already has its mirrored
        // scale when the icon's Update first shows it and remembers that scale.
        Mirror(m_generatorPanel.FlipX ? -1 : 1);
        // The title uses the name of the generator's card: a resource "generator_abc" becomes
        // "generator_card_abc", which gives the key "currency.generator_card_abc.name". A resource
        // without "generator_" goes into the key unchanged.
        var resource =
            ((CorvaneGeneratorData)generator.generatorData).resource.Replace("generator_", "generator_card_", StringComparison.Ordinal);
        m_generatorTitleLabel.Text = m_i18N.Get(TITLE_KEY.Fill(resource));
        // Passing the current state twice tells UpdatePanelState that this is a first display and
        // not a purchase.
        UpdatePanelState(generator.generatorStateType, generator.generatorStateType);
    }

    protected override void OnDisable()
    {
        // Disabling can cut off the clip that would have removed the head of the queue. A leftover
        // entry would keep EnqueueAnimation from starting a new pop, since it starts one only when
        // the count becomes 1.
        m_multiplierAnimation.ClearAnimationQueue();
        m_multiplierAnimation.Node.SetActive(false);
    }

    /// <summary>
    /// The event subscriptions were handed to UntilDestroyed, so only the button's listener is
    /// removed by hand.
    /// </summary>
    protected override void OnDestroy() => m_buyButton.SetListener(null);

    /// <summary>Shows the price, and whether the player can pay it.</summary>
    protected override void Refresh()
    {
        // It has no state once its stage has ended, which may happen in the frame of a last payout
        if (m_generatorEntity is not { generatorState: not null } generator || generator.generatorEntitySavedData.isPurchased) return;
        // Rounded up, so the price shown is not lower than the real one.
        m_buyCostText.Text = generator.costToBuy.ToDisplayableStringCeil();
        if (generator.CanBuy())
        {
            m_buyButton.SetBase();
            m_multiColorImage?.SetBase();
            // Refresh can run many times while the price is affordable; a tween that is already
            // playing is not started again.
            if (!m_buyMulticolorTweenScale.IsPlaying) m_buyMulticolorTweenScale.Animate();
        }
        else
        {
            m_buyButton.SetDisabled(m_showNotEnough);
            m_multiColorImage?.SetDisabled();
            // The tween may stop halfway through a pulse, so the scale is set back to one after it
            // is killed.
            m_buyMulticolorTweenScale.StopAndKillTween();
            m_buyMulticolorTweenScale.Node.Scale = Vector2.One;
        }
    }

    private void ShowIcons(IGeneratorEntity generator, IUpgradeableCurrency? card)
    {
        var balance = generator.baseCollectorBalanceData;
        Show(m_assetService.GetCurrencySprite(balance.payoutCurrencyId), m_buyUnitsIcon, m_currencyAnimationIcon);
        Show(m_assetService.GetCurrencySprite(balance.buyCurrencyId), m_currencyBuyGeneratorIcon);
        // The generator's own picture needs a card to take its sprite from; without one it keeps
        // the sprite it has.
        if (m_generatorIcon is null || card is null) return;
        // Missing content resources count as not arcade, which selects the currency sprite instead
        // of the icon.
        var isArcade = m_contentResourcesManager.GetContentResources(m_content.contentData.id)?.ContentResourcesData.IsArcade() == true;
        Show(isArcade ? m_assetService.GetCurrencyIcon(card.currencyData) : m_assetService.GetCurrencySprite(card.currencyData),
            m_generatorIcon);

        static void Show(Sprite? sprite, params ReadOnlySpan<Picture?> pictures)
        {
            foreach (var picture in pictures)
                if (picture is not null) picture.Sprite = sprite;
        }
    }

    private void Subscribe(IGeneratorEntity generator)
    {
        // Without an idle currency there is nothing to listen to, and the price is then redrawn
        // only when UpdatePanelState calls Refresh for a locked panel.
        if (m_currencyService.IdleCurrency is { } coins)
            UntilDestroyed(m_eventManager.Listen<CurrencyChangedEvent>(OnCurrencyChangedEvent, coins));
        UntilDestroyed(m_eventManager.Listen<BuyGeneratorPlayerEvent>(OnBuyGenerator, generator));
        UntilDestroyed(m_eventManager.Listen<GeneratorStateChangedEvent>(OnGeneratorStateChangedEvent, generator));
        UntilDestroyed(m_eventManager.Listen<GeneratorPayoutChangedEvent>(OnGeneratorPayoutChangedEvent, generator));
        UntilDestroyed(m_signalBus.Listen<SpriteOverlay.ShowSignal>(OnShowUpgradeOverlay));
        UntilDestroyed(m_signalBus.Listen<SpriteOverlay.HideSignal>(OnHideUpgradeOverlay));
    }

    /// <summary>The layout shows the right half of the town.</summary>
    private void Mirror(int sign)
    {
        // The positions are multiplied in place, so this may run only once per panel: a second
        // call with -1 would move the nodes back to their first side.
        foreach (var node in (ReadOnlySpan<Node>)[m_lockedontainerTransform, m_addUnits.Node, CollectButton.Node, m_generatorAutomate.Node])
            node.Position *= new Vector2(sign, 1);
        // The scale is the opposite of the sign: a panel that is not flipped gets an x scale of
        // -1, a flipped one gets 1.
        CollectButton.Node.Scale = m_generatorAutomate.Node.Scale = new(-sign, 1);
    }

    /// <summary>
    /// The panel is locked only if both states are WaitToBuy. From WaitToBuy to another state is
    /// the purchase, which brings up the controls and fills them. For other pairs only the
    /// containers are set, because the children were filled by their Init or follow their own
    /// events.
    /// </summary>
    public void UpdatePanelState(GeneratorStateType previousState, GeneratorStateType currentState)
    {
        var isLocked = previousState == GeneratorStateType.WaitToBuy && currentState == GeneratorStateType.WaitToBuy;
        m_buyButton.Node.SetActive(isLocked);
        m_lockedontainerTransform.SetActive(isLocked);
        m_unlockedContainerTransform.SetActive(!isLocked);
        if (isLocked) Refresh();
        else if (previousState == GeneratorStateType.WaitToBuy)
        {
            m_addUnits.Node.SetActive(true);
            m_addUnits.UpdateInformations();
            m_unitsSlider.Node.SetActive(true);
            m_unitsSlider.UpdateSlider();
            m_generatorPanelIcon.UpdatePayout();
            m_generatorAutomate.UpdateAutomateButton();
        }
    }

    private void OnBuyButtonClick()
    {
        // The sound comes before the check, so a tap is heard even if the generator can't be
        // bought.
        m_audioManager.PostEvent(m_buySound);
        // Asked again at the tap, since the button's look dates from the last Refresh and the
        // balance may have changed since.
        if (m_generatorEntity is not { } generator || !generator.CanBuy()) return;
        generator.Buy();
        // Sent after Buy, so a tap that is turned down above reports no unlock.
        m_analyticsManager.SendGeneratorEvent(m_content, "unlock", generator);
    }

    private void ShowNotEnoughCurrencyFloatingText()
    {
        // The entity is certain here: this is handed to the buy button only by Refresh, which has
        // tested it.
        var (balance, price) = (m_generatorEntity!.baseCollectorBalanceData, m_generatorEntity.costToBuy);
        m_floatingText.Create(new FloatingData(m_i18N.Get(NOT_ENOUGH_IDLE_CURRENCY_KEY), balance.buyCurrencyId, price, isToExplode: false));
        m_audioManager.PlayLockedSound();
    }

    private void OnCurrencyChangedEvent(CurrencyChangedEvent gameEvent)
    {
        // The price matters only until the purchase. RefreshLater leaves the redraw to the base
        // class instead of doing it for each event.
        if (!m_generatorEntity!.generatorEntitySavedData.isPurchased) RefreshLater();
    }

    /// <summary>Adds 0 of the generator's card, so that the card counts as obtained.</summary>
    private void OnBuyGenerator(BuyGeneratorPlayerEvent gameEvent)
    {
        // A generator without a card id, or one whose card can't be loaded, skips this.
        if (m_generatorEntity!.GetUpgradeableCurrencyId() is { } id)
            m_loaderService.LoadEntity<IUpgradeableCurrency, IUpgradeableCurrencyData>(id)?.Add(0);
    }

    private void OnGeneratorStateChangedEvent(GeneratorStateChangedEvent gameEvent) =>
        UpdatePanelState(gameEvent.previousState, gameEvent.currentState);

    private void OnGeneratorPayoutChangedEvent(GeneratorPayoutChangedEvent gameEvent)
    {
        // Before the purchase a payout change would only play a sound for numbers that are not on
        // show.
        if (!m_generatorEntity!.generatorEntitySavedData.isPurchased) return;
        m_audioManager.PostEvent(m_payoutChangeSound);
        m_generatorPanelIcon.UpdatePayout();
        m_addUnits.UpdateInformations();
        m_unitsSlider.UpdateSlider();
    }

    private void OnShowUpgradeOverlay(SpriteOverlay.ShowSignal signal) => SetActivationOfAutomateAndCollectButtons(false);

    private void OnHideUpgradeOverlay(SpriteOverlay.HideSignal signal) => SetActivationOfAutomateAndCollectButtons(true);
}
