/*
 * Extends the collector row with buying units, with automation and with a second bar for automatic
 * production. The entity's state steers the row: unit buttons are hidden while it waits to be
 * bought, automation is offered while it is collected by hand, and the automatic bar shows under
 * AutoCollect. UpdateButtons, UpdateRequirements and UpdateSliderText each branch on that state,
 * while Update moves the automatic bar frame by frame. Clicks act on the entity, and the increment
 * event then refreshes the texts and buttons.
 */
namespace Tivra.Tools.Common;

/// <summary>The row of a generator, with its units and its automation.</summary>
public class CanvasGeneratorView : CanvasBaseCollectorView
{
    /// <summary>Milliseconds. A bar that would refill faster shows running stripes instead.</summary>
    public const long AUTOMATED_PROGRESS_MIN_TIME = 200;

    private IEconomy _economy = null!;
    private Label m_generatorUnits = null!, m_requirementTitle = null!;
    private Button m_buyUnitButton = null!, m_buyMaxUnitsButton = null!, m_automateButton = null!;
    private Slider m_autoProgressSlider = null!;
    private Stripes m_autoProgressSliderLines = null!;

    public IGeneratorEntity generatorEntity => (IGeneratorEntity)_baseCollectorEntity;

    private IGeneratorBalanceData generatorBalance => generatorEntity.generatorBalanceData;

    protected override void Awake()
    {
        base.Awake();
        // The listeners are added once and read generatorEntity at click time, so they act on
        // whichever entity the row holds then.
        m_buyUnitButton.AddListener(() => generatorEntity.IncrementGeneratorUnit(1));
        // The bulk count is worked out anew on the click and not taken from the caption, so it
        // fits the balance at that moment.
        m_buyMaxUnitsButton.AddListener(() => generatorEntity.IncrementGeneratorUnit(GetBulkCount()));
        m_automateButton.AddListener(() => generatorEntity.Automate());
    }

    protected override void Update()
    {
        base.Update();
        // The pattern also covers a row that has no entity yet: the null check comes first, so
        // state is not read in that case.
        if (_baseCollectorEntity?.generatorState is not { } production || state != GeneratorStateType.AutoCollect) return;
        // With a duration of 150 the stripes run and the bar stands full at 1; at exactly 200 the
        // stripes are off and the bar follows the progress.
        var isTooFast = generatorEntity.duration < AUTOMATED_PROGRESS_MIN_TIME;
        m_autoProgressSliderLines.Enabled = isTooFast;
        m_autoProgressSlider.Value = isTooFast ? 1 : production.progress;
    }

    public override void Initialize(IBaseCollectorEntity baseCollectorEntity, IDependencyContainer dependencyContainer)
    {
        // Resolved before the base call, so that _economy is there for any refresh of the buttons,
        // which reaches it through GetBulkCount and UnitPrice.
        _economy = dependencyContainer.Resolve<IEconomy>();
        base.Initialize(baseCollectorEntity, dependencyContainer);
        Listen<IncrementGeneratorUnitPlayerEvent>(OnIncrementGeneratorUnit, baseCollectorEntity);
    }

    protected virtual void OnIncrementGeneratorUnit(IncrementGeneratorUnitPlayerEvent gameEvent)
    {
        UpdateUnitText();
        UpdatePayoutText();
        UpdateButtons();
    }

    /// <summary>
    /// Tells which currencies can change what the row shows in its present state. Once automated,
    /// the unit currency is enough; in the states that fall to the last case, the price and the
    /// requirements of automation count too. A new button with its own currency needs an entry
    /// here.
    /// </summary>
    protected override bool Matters(string currencyId) => state switch
    {
        GeneratorStateType.WaitToBuy => base.Matters(currencyId),
        GeneratorStateType.AutoCollect => currencyId == generatorBalance.generatorUnitCurrencyId,
        _ => currencyId == generatorBalance.generatorUnitCurrencyId || currencyId == generatorBalance.automateCurrencyId
            || Asks(generatorBalance.upgradeableCurrencyAutomationRequirements, currencyId),
    };

    protected override void UpdateView()
    {
        base.UpdateView();
        UpdateUnitText();
    }

    protected override void UpdateButtons()
    {
        UpdateBuyAndCollectButtons("Generator");
        if (state == GeneratorStateType.WaitToBuy)
        {
            HideButton(m_buyUnitButton);
            HideButton(m_buyMaxUnitsButton);
        }
        else SetupUnitButtons();

        var price = Price(generatorEntity.costToAutomate, generatorBalance.automateCurrencyId);
        if (isCollectedByHand) SetupButton(m_automateButton, generatorEntity.CanAutomate(), $"Automate {price}");
        else HideButton(m_automateButton);
        m_autoProgressSlider.Node.SetActive(state == GeneratorStateType.AutoCollect);
    }

    protected virtual void SetupUnitButtons()
    {
        var canBuyOne = generatorEntity.CanIncrementGeneratorUnit(1);
        SetupButton(m_buyUnitButton, canBuyOne, canBuyOne ? $"Buy Unit {UnitPrice(1)}" : "Buy Unit");

        var count = GetBulkCount();
        // The check for zero comes first, so CanIncrementGeneratorUnit is not asked about an empty
        // purchase; the button then falls back to the caption without count and price.
        var canBuyMany = count > 0 && generatorEntity.CanIncrementGeneratorUnit(count);
        SetupButton(m_buyMaxUnitsButton, canBuyMany, canBuyMany ? $"Buy {count} Units {UnitPrice(count)}" : "Buy Max Units");
    }

    protected override void UpdateRequirements()
    {
        if (state == GeneratorStateType.WaitToBuy) Show("Buy Requirements:", balance.upgradeableCurrencyBuyRequirements);
        else if (isCollectedByHand) Show("Automation Requirements:", generatorBalance.upgradeableCurrencyAutomationRequirements);
        else CreateRequirementViews(null);

        void Show(string title, UpgradeableCurrencyRequirement[] requirements)
        {
            m_requirementTitle.Text = title;
            CreateRequirementViews(requirements);
        }
    }

    protected override void UpdateSliderText(string payoutString)
    {
        // The payout goes to the bar that is in use: the inherited one for collecting by hand, the
        // automatic one under AutoCollect.
        if (isCollectedByHand) m_progressSlider.SetCaption(payoutString);
        else if (state == GeneratorStateType.AutoCollect) m_autoProgressSlider.SetCaption(payoutString);
    }

    protected virtual void UpdateUnitText()
    {
        var saved = generatorEntity.generatorEntitySavedData;
        m_generatorUnits.Text = $"Units: {saved.generatorUnit} (Target {saved.generatorUnitTargetHit})";
    }

    /// <summary>The affordable units up to the next target; after the last target, all that are affordable.</summary>
    private int GetBulkCount()
    {
        // The number of targets hit equals the length of the sequence once the last one is
        // reached. With 5 targets, 3 hit asks for the units up to the fourth, and 5 hit asks for
        // the affordable maximum.
        var targets = generatorEntity.generatorUnitTargetSequence.generatorUnitTargets.Length;
        return generatorEntity.generatorEntitySavedData.generatorUnitTargetHit == targets
            ? _economy.GetMaxAffordableUnits(generatorEntity, applyModifiers: true, maxCap: -1)
            : _economy.GetAffordableUnitsToNextTarget(generatorEntity);
    }

    private string UnitPrice(int count) =>
        Price(_economy.GetIncrementGeneratorUnitCost(count, generatorEntity), generatorBalance.generatorUnitCurrencyId);
}
