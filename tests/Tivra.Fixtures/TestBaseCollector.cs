/*
 * Provides the smallest concrete producer with which the shared behaviour of BaseCollectorEntity
 * can be tested. The entity data ties a definition to its balance by their ids, and its Create
 * joins both with the saved data into the parameters of a TestBaseCollectorEntity. That entity
 * replaces the sending of events with counters and opens inherited protected state to the tests.
 */
namespace Tivra.Fixtures;

public class TestBaseCollectorData() : BaseCollectorData(NewId(), [], []);

public class TestBaseCollectorBalanceData() : BaseCollectorBalanceData(NewId(), 0, "", [], 0, 0, "")
{
    /// <summary>
    /// Replaces the whole requirement list of the base class; a call without arguments leaves it
    /// empty.
    /// </summary>
    public void SetBuyRequirements(params UpgradeableCurrencyRequirement[] requirements) =>
        _upgradeableCurrencyBuyRequirements = requirements;
}

public class TestBaseCollectorEntityData(TestBaseCollectorData data, TestBaseCollectorBalanceData balanceData) : BaseCollectorEntityData
{
    private readonly TestBaseCollectorData _testBaseCollectorData = data;
    private readonly TestBaseCollectorBalanceData _testBaseCollectorBalanceData = balanceData;

    public override string baseCollectorDataId => _testBaseCollectorData.id;
    public override string balanceDataId => _testBaseCollectorBalanceData.id;

    /// <summary>
    /// The saved data is fetched before the entity is made, because the parameters carry it. The
    /// closing cast gives null when T is a type the test entity does not have.
    /// </summary>
    public override T? Create<T>(IDependencyContainer container) where T : class
    {
        var savedData = container.Resolve<ISavedDataManager>().GetSavedData<TestBaseCollectorSavedData, TestBaseCollectorEntityData>(id, this)!;
        return new TestBaseCollectorEntity(
            Fill(new BaseCollectorEntityParameters(), _testBaseCollectorData, _testBaseCollectorBalanceData, savedData, container)) as T;
    }

    public override ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new TestBaseCollectorSavedData(savedId, container);
}

/// <summary>Never takes anything from storage.</summary>
public class TestBaseCollectorSavedData(string savedId, IDependencyContainer container) : BaseCollectorEntitySavedData(savedId, container)
{
    /// <summary>
    /// Returns false with this same object as the result, so the out parameter is never null even
    /// though nothing was read.
    /// </summary>
    protected override bool Deserialize(out ISavedData loaded)
    {
        loaded = this;
        return false;
    }
}

/// <summary>A producer that counts its notices instead of sending them.</summary>
public class TestBaseCollectorEntity(BaseCollectorEntityParameters parameters) : BaseCollectorEntity(parameters)
{
    public int stateChangedEventCounter { get; private set; }
    public int collectionPlayerEventCounter { get; private set; }
    public int payoutChangedEventCounter { get; private set; }
    public int speedChangedEventCounter { get; private set; }

    /// <summary>
    /// Adds one unit and starts production at the timer's present timestamp. No price or
    /// requirement is checked here, so a test can own the producer without any currency.
    /// </summary>
    public override void Buy()
    {
        _baseCollectorEntitySavedData.Buy(1);
        _baseCollectorEntitySavedData.BeginProduction(_timerService.timestamp);
    }

    /// <summary>
    /// Writes straight into the cache, as SetPayout does, so a test can pick the value without a
    /// balance or modifier that yields it.
    /// </summary>
    public void SetDuration(long milliseconds) => _durationCache = milliseconds;

    public void SetPayout(double amount) => _payoutCache = amount;

    public IGeneratorState[] GetAllGeneratorStates() => allGeneratorStates;

    protected override void SendStateChangedEvent(GeneratorStateType previousStateType, GeneratorStateType nextStateType) =>
        stateChangedEventCounter++;

    protected override void SendCollectionEvent(long count) => collectionPlayerEventCounter++;

    protected override void SendPayoutChangedEvent(double previousPayout) => payoutChangedEventCounter++;

    protected override void SendSpeedChangedEvent(long previousSpeed) => speedChangedEventCounter++;

    /// <summary>
    /// The category's type alone decides, here and for speed; the two types differ, so a payout
    /// modifier is not taken for a speed modifier.
    /// </summary>
    protected override bool ModifierAffectsPay(IModifier modifier) =>
        ModifierAffectsCategoryType<CollectorPayoutModifierCategoryData>(modifier);

    protected override bool ModifierAffectsSpeed(IModifier modifier) =>
        ModifierAffectsCategoryType<CollectorSpeedModifierCategoryData>(modifier);
}
