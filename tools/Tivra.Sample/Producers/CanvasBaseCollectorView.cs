/*
 * Binds a row to one producer and keeps it up to date. Initialize subscribes and draws; the
 * producer's initialised and state events redraw everything through UpdateView, while payout,
 * currency and upgrade events redraw just the part they touch. Derived rows supply the buttons,
 * the requirements and the slider text, with UpdateBuyAndCollectButtons and CreateRequirementViews
 * as building blocks. Clicks act on the producer and leave the redraw to the events.
 */
namespace Tivra.Tools.Common;

/// <summary>What the rows of generators and collectors share. Texts and buttons follow events; only the bar moves every frame.</summary>
public abstract class CanvasBaseCollectorView : CanvasView
{
    protected IBaseCollectorEntity _baseCollectorEntity = null!;
    protected Label m_idText = null!;
    protected Button m_buyButton = null!, m_collectButton = null!;
    protected Slider m_progressSlider = null!;
    protected Node m_requirementContainer = null!;
    private CanvasUpgradeableCurrencyRequirementView[] _requirementViews = [];

    protected IBaseCollectorBalanceData balance => _baseCollectorEntity.baseCollectorBalanceData;
    protected GeneratorStateType state => _baseCollectorEntity.generatorStateType;
    /// <summary>
    /// In these two states the collect button is shown and the bar follows the production; in any
    /// other state the button is hidden and the bar stands still.
    /// </summary>
    protected bool isCollectedByHand => state is GeneratorStateType.Produce or GeneratorStateType.WaitToCollect;

    protected override void Awake()
    {
        m_buyButton.AddListener(() => _baseCollectorEntity.Buy());
        m_collectButton.AddListener(() => _baseCollectorEntity.Collect(1));
    }

    protected override void Update()
    {
        // A frame can come before Initialize, so the entity is tested although its field is
        // declared as not null. The test must stay first, because isCollectedByHand reads the
        // entity as well.
        if (_baseCollectorEntity?.generatorState is { } production && isCollectedByHand) m_progressSlider.Value = production.progress;
    }

    public virtual void Initialize(IBaseCollectorEntity baseCollectorEntity, IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        _baseCollectorEntity = baseCollectorEntity;
        Listen<BaseCollectorInitializedEvent>(_ => UpdateView(), baseCollectorEntity);
        Listen<BaseCollectorStateChangedEvent>(_ => UpdateView(), baseCollectorEntity);
        Listen<BaseCollectorPayoutChangedEvent>(_ => UpdatePayoutText(), baseCollectorEntity);
        // Hears all currencies and leaves the choice to Matters. A derived row whose buttons
        // depend on further currencies has to widen Matters, or they go stale.
        Listen<CurrencyChangedEvent>(OnCurrencyChanged);
        // Unlike currency changes these are not filtered: an upgrade of any card redraws the
        // buttons.
        Listen<UpgradeCurrencyPlayerEvent>(_ => UpdateButtons());
        Node.Name = baseCollectorEntity.staticDataId;
        m_idText.Text = $"{baseCollectorEntity.GetType().Name} ID: {baseCollectorEntity.staticDataId}";
        // The row may have shown another producer before
        m_progressSlider.Value = 0;
        m_progressSlider.SetCaption("");
        UpdateView();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        // The requirement views have listeners of their own, so they must be cleaned up along with
        // the row.
        CleanupAll(_requirementViews);
        m_requirementContainer.SetActive(false);
    }

    protected abstract void UpdateButtons();
    protected abstract void UpdateRequirements();
    protected abstract void UpdateSliderText(string payoutString);

    /// <summary>Whether a change of that currency can change a button.</summary>
    protected virtual bool Matters(string currencyId) =>
        currencyId == balance.buyCurrencyId || Asks(balance.upgradeableCurrencyBuyRequirements, currencyId);

    /// <summary>
    /// The array must not be null, since Array.Exists throws on that; an empty one gives false.
    /// </summary>
    protected static bool Asks(UpgradeableCurrencyRequirement[] requirements, string cardId) =>
        Array.Exists(requirements, requirement => requirement.upgradeableCurrencyId == cardId);

    protected virtual void OnCurrencyChanged(CurrencyChangedEvent gameEvent)
    {
        if (Matters(gameEvent.currency.staticDataId)) UpdateButtons();
    }

    protected virtual void UpdateView()
    {
        UpdatePayoutText();
        UpdateButtons();
        UpdateRequirements();
    }

    protected virtual void UpdatePayoutText() =>
        UpdateSliderText($"{Amounts.Held(_baseCollectorEntity.payout)} {balance.payoutCurrencyId}");

    protected virtual void CreateRequirementViews(UpgradeableCurrencyRequirement[]? requirements)
    {
        // The old views are cleaned up while the array still holds them, as it is replaced below.
        CleanupAll(_requirementViews);
        // The pattern fails for null and for an empty array alike, so the container is hidden when
        // nothing is asked.
        m_requirementContainer.SetActive(requirements is { Length: > 0 });
        _requirementViews = Populate<CanvasUpgradeableCurrencyRequirementView, UpgradeableCurrencyRequirement>(
            requirements ?? [], (view, item) => view.Initialize(item, _dependencyContainer));
    }

    /// <summary>Shows the buy button or the collect button, as the state asks.</summary>
    protected void UpdateBuyAndCollectButtons(string kind)
    {
        var price = Price(_baseCollectorEntity.costToBuy, balance.buyCurrencyId);
        // WaitToBuy is not among the states collected by hand, so the buy and collect buttons are
        // not shown together.
        if (state != GeneratorStateType.WaitToBuy) HideButton(m_buyButton);
        else SetupButton(m_buyButton, _baseCollectorEntity.CanBuy(), $"Buy {kind} {price}");

        // During Produce the collect button is visible but disabled and reads "Producing"; in
        // WaitToCollect it is enabled and reads "Collect".
        var isReady = state == GeneratorStateType.WaitToCollect;
        if (isCollectedByHand) SetupButton(m_collectButton, isReady, isReady ? "Collect" : "Producing");
        else HideButton(m_collectButton);
    }

    /// <summary>
    /// The cost is rounded up from 1000 on: 1234 is shown as 1.24K.
    /// </summary>
    protected static string Price(double cost, string currencyId) => $"({Amounts.Asked(cost)} {currencyId})";

    protected virtual void SetupButton(Button button, bool interactable, string text)
    {
        // HideButton may have switched the node off in an earlier state, so it is switched on
        // again each time.
        button.Node.SetActive(true);
        button.Interactable = interactable;
        button.SetCaption(text);
    }

    protected virtual void HideButton(Button button) => button.Node.SetActive(false);
}
