/*
 * Offers the next units of a generator: their number, their price and how far they lead towards
 * the next target. UpdateInformations is the centre; it asks GetIncrementUnitCount for the number
 * and derives button look, cost, count and slider from it. Currency and setting changes reach it
 * through RefreshLater, while node upgrades and resets call it directly. A tap counts again, buys,
 * and may then start the tutorial about reaching the last target. Init must come first, since the
 * click and event handlers use the generator without testing it.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Adds one unit to a business, or as many as the player can pay for until the next target.</summary>
public sealed class UIGeneratorPanelAddUnitsButton : RefreshedOncePerFrame
{
    /// <summary>
    /// One key for the whole game and not one per generator, so the first generator to qualify uses
    /// it up.
    /// </summary>
    public const string GENERATOR_MAX_PLOTPOINT_PLAYED_FLAG = "max_tutorial_played";

    private const string ADD_UNITS_SOUND = "Play_generator_add_units";
    private const string NOT_ENOUGH_IDLE_CURRENCY_KEY = "floating_text.not_enough_idle_currency";
    private const string GENERATOR_MAX_PLOTPOINT_ID = "tutorial_max_indicator";
    private const string GENERATOR_MAX_PLOTPOINT_TIMES_PLAYED_LIMIT = "max_zorvik_tutorial_max_stage";

    private Node m_progressContainer = null!;
    private Slider m_incrementSlider = null!;
    private Label m_addUnitsCostText = null!;
    private Label m_addUnitsCountText = null!;
    private MultiColorImage? m_multiColorImage = null;
    private UIGeneratorPanelIcon m_generatorPanelIcon = null!;
    private MultiColorButton m_multiColotButton = null!;
    /// <summary>Seconds of the pop that comes before the rewards of a target.</summary>
    private float m_multiplierAnimationLength = 0;

    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private IEconomy m_economy = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private IPlayerSettingsManager m_playerSettingsManager = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private FloatingTextService m_floatingTextService = null!;
    [Inject] private OwedScenes m_scenes = null!;

    private IGeneratorEntity? m_generator;
    private Action m_showNotEnough = null!;
    /// <summary>
    /// m_shownCount starts at 0 and the count is at least 1, so the first count is always written.
    /// </summary>
    private int m_shownCount, m_maxZorvikTutorialLimit;
    /// <summary>
    /// Starts below any real cost, so even a first cost of 0 differs from it and gets written.
    /// </summary>
    private double m_shownCost = -1;

    public Button AddUnitsButton => m_multiColotButton.Button;

    public void Init(IGeneratorEntity generator)
    {
        m_generator = generator;
        // Has to be set before UpdateInformations at the end, which may already disable the button
        // with it.
        m_showNotEnough = ShowNotEnoughCurrencyFeedback;
        m_multiColotButton.SetListener(OnUpgradeButtonClick);
        // Listens without naming a currency, unlike the panel's own subscription, so a change of
        // another currency also queues a refresh.
        UntilDestroyed(m_eventManager.Listen<CurrencyChangedEvent>(OnCurrencyChangedEvent));
        UntilDestroyed(m_eventManager.Listen<SettingsUseMaxUpgradeChangedEvent>(OnSettingsUseMaxUpgradeChangedEvent));
        UntilDestroyed(m_eventManager.Listen<IncrementGeneratorUnitPlayerEvent>(OnIncrementGeneratorUnitAction, generator));
        UntilDestroyed(m_eventManager.Listen<UpgradeNodePlayerEvent>(OnUpgradeNodeEvent));
        UntilDestroyed(m_eventManager.Listen<ResetNodePlayerEvent>(OnResetNodeEvent));
        // If the setting is absent the limit is 1, so the tutorial can play only while the stage
        // index is 0.
        m_maxZorvikTutorialLimit = m_settingsReader.Get(GENERATOR_MAX_PLOTPOINT_TIMES_PLAYED_LIMIT, 1);
        UpdateInformations();
    }

    /// <summary>At least one, so that its price is always offered.</summary>
    public int GetIncrementUnitCount()
    {
        var generator = m_generator!;
        // Before the purchase, or with the max setting off, the step is a single unit and the
        // economy is not asked.
        if (!generator.generatorEntitySavedData.isPurchased || !m_playerSettingsManager.UseMaxUpgrade) return 1;
        // Once the last target is passed there is nothing to stop at, so the number is limited
        // only by what can be paid. If the player can pay for 0 units, Max turns that into 1, and
        // the button shows the price of one unit in its disabled look.
        return Math.Max(1, generator.NextUnitTarget() is null
            ? m_economy.GetMaxAffordableUnits(generator, applyModifiers: true, maxCap: -1)
            : m_economy.GetAffordableUnitsToNextTarget(generator));
    }

    public void UpdateInformations()
    {
        // The panel may ask for an update before Init or while the generator is unsold; the first
        // does nothing, the second only hides the progress.
        if (m_generator is not { } generator) return;
        m_progressContainer.SetActive(generator.generatorEntitySavedData.isPurchased);
        if (!generator.generatorEntitySavedData.isPurchased) return;
        var count = GetIncrementUnitCount();
        if (generator.CanIncrementGeneratorUnit(count))
        {
            m_multiColorImage?.SetBase();
            m_multiColotButton.SetBase();
        }
        else
        {
            m_multiColorImage?.SetDisabled();
            // The disabled button still reacts: a tap runs the feedback instead of the purchase.
            m_multiColotButton.SetDisabled(m_showNotEnough);
        }
        ShowCost(m_economy.GetIncrementGeneratorUnitCost(count, generator));
        // With 10 units and a count of 5 the slider shows the share for 15 units, ahead of the
        // panel's units slider, which shows the share for 10.
        ShowCount(count);
        // Where the next tap leads to
        m_incrementSlider.Value = generator.ShareOfUnitTarget(generator.generatorEntitySavedData.generatorUnit + count);
    }

    protected override void Refresh() => UpdateInformations();

    private void ShowCost(double cost)
    {
        // Text is formatted only when the cost differs from the one on show, because refreshes can
        // come often with equal values.
        if (cost == m_shownCost) return;
        m_shownCost = cost;
        m_addUnitsCostText.Text = cost.ToDisplayableString();
    }

    private void ShowCount(int count)
    {
        if (count == m_shownCount) return;
        m_shownCount = count;
        m_addUnitsCountText.Text = $"+{count}";
    }

    private void OnUpgradeButtonClick()
    {
        // The count is worked out anew, since balance or setting may have changed after the label
        // was written.
        var (generator, count) = (m_generator!, GetIncrementUnitCount());
        if (!generator.CanIncrementGeneratorUnit(count)) return;
        generator.IncrementGeneratorUnit(count);
        m_audioManager.PostEvent(ADD_UNITS_SOUND);
        // Must follow the increment, because it looks at whether a next target is left after the
        // new units.
        PlayPlotPointIfGeneratorIsMax(generator);
        m_generatorPanelIcon.UpdatePayout();
    }

    private void ShowNotEnoughCurrencyFeedback()
    {
        m_floatingText.Create(new FloatingData(m_i18N.Get(NOT_ENOUGH_IDLE_CURRENCY_KEY)));
        m_audioManager.PlayLockedSound();
    }

    private void PlayPlotPointIfGeneratorIsMax(IGeneratorEntity generator)
    {
        // Needs an early stage, no target left and a flag that is not yet set. With a limit of 1,
        // stage index 0 passes and 1 does not.
        if (m_content.currentStageIndex >= m_maxZorvikTutorialLimit || generator.NextUnitTarget() is not null
            || m_preferences.GetBool(GENERATOR_MAX_PLOTPOINT_PLAYED_FLAG))
            return;
        m_scenes.Tell(GENERATOR_MAX_PLOTPOINT_ID);
        // Setting the flag keeps each later tap on a finished generator from telling the scene
        // again.
        m_preferences.SetBool(GENERATOR_MAX_PLOTPOINT_PLAYED_FLAG, true);
    }

    private void OnCurrencyChangedEvent(CurrencyChangedEvent gameEvent) => RefreshLater();

    private void OnSettingsUseMaxUpgradeChangedEvent(SettingsUseMaxUpgradeChangedEvent gameEvent) => RefreshLater();

    private void OnIncrementGeneratorUnitAction(IncrementGeneratorUnitPlayerEvent gameEvent)
    {
        // An increment without rewards may carry null, which is treated as an empty list.
        foreach (var reward in gameEvent.rewardResults ?? [])
            m_floatingTextService.DoFloatingFeedback(
                new FloatingData(reward.currencyId, reward.currencyAmount, isToExplode: true), m_multiplierAnimationLength);
    }

    private void OnUpgradeNodeEvent(UpgradeNodePlayerEvent gameEvent) => CheckForNode(gameEvent.node);

    private void OnResetNodeEvent(ResetNodePlayerEvent gameEvent) => CheckForNode(gameEvent.node);

    private void CheckForNode(INode node)
    {
        // The id only has to occur within GeneratorId, with case respected, so equality is not
        // required. A match that turns out not to matter costs just one more update.
        if (node.nodeData is GeneratorCostNodeData data
            && data.GeneratorId.Contains(m_generator!.generatorData.id, StringComparison.Ordinal))
            UpdateInformations();
    }
}
