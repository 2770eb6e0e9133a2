/*
 * Fires once a given generator can be bought or automated. The base class finds the generator,
 * either running already at Start or through its initialized event, and keeps it with the ids of
 * its required currencies. From then on each matching event leads to FireIfAvailable, which asks
 * the subclass's IsAvailable. The subclasses supply that test, the paying currency and the
 * requirements, and the automation one listens to state changes as well.
 */
namespace Tivra.PlotPoint;

/// <summary>
/// Waits until the player can afford something of a generator. It looks when the generator starts,
/// and again whenever the currency to pay with changes or a required card is raised.
/// </summary>
public abstract class AvailabilityActivationCondition(string generatorId) : BasePlotPointActivationCondition
{
    /// <summary>
    /// Null until Watch has run; until then currency, card and state events lead to nothing.
    /// </summary>
    protected IGeneratorEntity? _generatorEntity;
    /// <summary>
    /// Empty rather than null before Watch, so a card event that comes early simply matches no id.
    /// </summary>
    private string[] _requirementIds = [];

    protected abstract bool IsAvailable(IGeneratorEntity generatorEntity);
    protected abstract string CurrencyIdOf(IGeneratorEntity generatorEntity);
    protected abstract UpgradeableCurrencyRequirement[] RequirementsOf(IGeneratorEntity generatorEntity);

    public override void Start(IEventManager eventManager, IStage stage)
    {
        // Must come first, since it stores the event manager that the subscriptions below go
        // through.
        base.Start(eventManager, stage);
        _eventManager.Subscribe<CurrencyChangedEvent>(OnCurrencyChanged);
        _eventManager.Subscribe<UpgradeCurrencyPlayerEvent>(OnUpgradeCurrency);
        _eventManager.Subscribe<GeneratorInitializedEvent>(OnGeneratorInitialized);
        // Stories may arrive when the stage runs already
        if (Array.Find(stage.generatorEntities, generator => generator?.generatorState is not null && IsAwaited(generator)) is { } running)
        {
            // The search passes over empty slots and generators without a state. The one found is
            // only recorded here; its test comes with the next matching event.
            Watch(running);
        }
    }

    /// <summary>
    /// Needs an earlier Start, which sets the event manager. The initialized event is unsubscribed
    /// here even if OnGeneratorInitialized has done so already.
    /// </summary>
    public override void Cleanup()
    {
        base.Cleanup();
        _eventManager.Unsubscribe<CurrencyChangedEvent>(OnCurrencyChanged);
        _eventManager.Unsubscribe<UpgradeCurrencyPlayerEvent>(OnUpgradeCurrency);
        _eventManager.Unsubscribe<GeneratorInitializedEvent>(OnGeneratorInitialized);
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedEvent gameEvent)
    {
        // Only the currency that pays the price matters here; required cards come in through
        // OnUpgradeCurrency.
        if (_generatorEntity is { } generator && gameEvent.currency.currencyData.id == CurrencyIdOf(generator))
        {
            FireIfAvailable();
        }
    }

    protected virtual void OnUpgradeCurrency(UpgradeCurrencyPlayerEvent playerEvent)
    {
        if (_requirementIds.Contains(playerEvent.upgradeableCurrency.currencyData.id))
        {
            FireIfAvailable();
        }
    }

    protected virtual void OnGeneratorInitialized(GeneratorInitializedEvent gameEvent)
    {
        if (!IsAwaited(gameEvent.generatorEntity))
        {
            return;
        }
        // One matching generator is enough, so the listening ends here. Watch has to precede
        // FireIfAvailable, which does nothing while no generator is kept.
        _eventManager.Unsubscribe<GeneratorInitializedEvent>(OnGeneratorInitialized);
        Watch(gameEvent.generatorEntity);
        FireIfAvailable();
    }

    private void Watch(IGeneratorEntity generatorEntity)
    {
        _generatorEntity = generatorEntity;
        // The ids are copied once, so OnUpgradeCurrency need not walk the requirements at each
        // event. A requirement added later is not noticed until Watch runs again.
        _requirementIds = Array.ConvertAll(RequirementsOf(generatorEntity), requirement => requirement.upgradeableCurrencyId);
    }

    protected bool IsAwaited(IGeneratorEntity generatorEntity) => generatorEntity.generatorData.id == generatorId;

    /// <summary>
    /// Keeps no note of having fired: each call while the generator is available fires again.
    /// PlotPointActivatorData cleans the condition up after the first time, which ends this.
    /// </summary>
    protected void FireIfAvailable()
    {
        if (_generatorEntity is { } generator && IsAvailable(generator))
        {
            FireConditionMet();
        }
    }
}

/// <summary>The generator can be bought.</summary>
public class GeneratorAvailableActivationCondition(string generatorId) : AvailabilityActivationCondition(generatorId)
{
    protected override bool IsAvailable(IGeneratorEntity generatorEntity) => generatorEntity.CanBuy();
    protected override string CurrencyIdOf(IGeneratorEntity generatorEntity) => generatorEntity.generatorBalanceData.buyCurrencyId;

    protected override UpgradeableCurrencyRequirement[] RequirementsOf(IGeneratorEntity generatorEntity) =>
        generatorEntity.generatorBalanceData.upgradeableCurrencyBuyRequirements;
}

/// <summary>The generator can be automated, which also depends on its state.</summary>
public class AutomationAvailableActivationCondition(string generatorId) : AvailabilityActivationCondition(generatorId)
{
    protected override bool IsAvailable(IGeneratorEntity generatorEntity) => generatorEntity.CanAutomate();
    protected override string CurrencyIdOf(IGeneratorEntity generatorEntity) => generatorEntity.generatorBalanceData.automateCurrencyId;

    protected override UpgradeableCurrencyRequirement[] RequirementsOf(IGeneratorEntity generatorEntity) =>
        generatorEntity.generatorBalanceData.upgradeableCurrencyAutomationRequirements;

    public override void Start(IEventManager eventManager, IStage stage)
    {
        base.Start(eventManager, stage);
        // Without this, a generator whose state changes after the currency has arrived would not
        // be tested until the next currency or card event.
        _eventManager.Subscribe<GeneratorStateChangedEvent>(OnGeneratorStateChanged);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        _eventManager.Unsubscribe<GeneratorStateChangedEvent>(OnGeneratorStateChanged);
    }

    protected void OnGeneratorStateChanged(GeneratorStateChangedEvent gameEvent)
    {
        // The event's generator serves only for the id check; the test itself runs on the entity
        // that Watch kept.
        if (IsAwaited(gameEvent.generatorEntity))
        {
            FireIfAvailable();
        }
    }
}
