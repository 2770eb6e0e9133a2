/*
 * Builds a small playable economy for tests and drives its time by hand. The constructor registers
 * the shared definitions, the Add methods register producers and remember their ids, and Start
 * puts those ids into one stage and one content before playing it. Generators and collectors
 * therefore have to be added before Start to be part of the stage or content. Two times are kept:
 * deviceTime and the game's clock. Wait moves both together, while Leave moves only deviceTime
 * between a pause and a resume, which the Tracker sees through presentTimestamp.
 */
namespace Tivra.Fixtures;

/// <summary>
/// A content with one stage on a clock that moves by hand. Define what it holds, then start it.
/// The saves of an earlier game make this one its next start.
/// </summary>
public class TestGame : DummyContext
{
    public const string GOLD = "gold";
    public const string COMMON = "common";
    public const string METAL = "metal";
    public const string PLUS_PAYOUT = "plus payout";
    public const string TIMES_PAYOUT = "times payout";
    public const string TIMES_SPEED = "times speed";
    public const string TIMES_COST = "times cost";
    public const string TIMES_COLLECTOR_PAYOUT = "times collector payout";
    public const string TIMES_COLLECTOR_SPEED = "times collector speed";
    public const string TIMES_POWER = "times power";
    public const long START = 1_700_000_000_000;

    /// <summary>
    /// Ids in the order of adding. Start copies both lists, so an id added later is registered as
    /// data but missing from the stage or content.
    /// </summary>
    private readonly List<string> _generatorIds = [];
    private readonly List<string> _collectorIds = [];

    public TestGame(ISerializer? saves = null, long deviceTime = START) : base(saves)
    {
        // Both times begin at the same value; a later game given older saves can begin at a later
        // deviceTime to stand for time away.
        this.deviceTime = deviceTime;
        clock.SetTime(deviceTime);
        TivraLog.RegisterLogger(log);
        data.AddData<IRarityData>(new RarityData(COMMON, 4));
        data.AddData<ITagData>(new TagData(METAL));
        data.AddData<ICurrencyData>(new CurrencyData(GOLD, COMMON, tagIds: [METAL]));
        data.AddDataCollection<IModifierCategoryData>(
        [
            new GeneratorPayoutModifierCategoryData(PLUS_PAYOUT, 1, ModifierOperator.PLUS),
            new GeneratorPayoutModifierCategoryData(TIMES_PAYOUT, 2, ModifierOperator.MULTIPLY),
            new GeneratorSpeedModifierCategoryData(TIMES_SPEED, 2, ModifierOperator.MULTIPLY),
            new GeneratorUnitCostModifierCategoryData(TIMES_COST, 2, ModifierOperator.MULTIPLY),
            new CollectorPayoutModifierCategoryData(TIMES_COLLECTOR_PAYOUT, 2, ModifierOperator.MULTIPLY),
            new CollectorSpeedModifierCategoryData(TIMES_COLLECTOR_SPEED, 2, ModifierOperator.MULTIPLY),
            new AscensionPowerModifierCategoryData(TIMES_POWER, 2, ModifierOperator.MULTIPLY),
        ]);
    }

    /// <summary>What the device's clock shows; the game's own stands still while it is paused.</summary>
    public long deviceTime { get; set; }

    public RecordingLogger log { get; } = new();
    public TestTimerService clock => Resolve<TestTimerService>();
    public IStaticDataManager data => Resolve<IStaticDataManager>();
    public IEventManager events => Resolve<IEventManager>();
    public IEconomy economy => Resolve<IEconomy>();
    public ICurrencyManager currencies => Resolve<ICurrencyManager>();

    /// <summary>
    /// Reads and writes the balance through the currency manager; setting replaces the amount
    /// instead of adding to it.
    /// </summary>
    public double gold
    {
        get => currencies.GetCurrencyAmount(GOLD);
        set => currencies.SetCurrencyAmount(GOLD, value);
    }

    protected override void CreateServices()
    {
        // The base has to run first, because the tracker is built from the timer service held in
        // _timerService. The assignment then puts the tracker that reads deviceTime in place.
        base.CreateServices();
        _offlineActivityTracker = new Tracker(this, (TimerService)_timerService);
    }

    /// <summary>A ladder is a list of unit counts; passing one grants the reward named like "(id) 10", when it exists.</summary>
    public void AddGenerator(
        string id, double payout = 1, float seconds = 1, double unitCost = 0, double growth = 1, double costToBuy = 0,
        double costToAutomate = 0, int[]? ladder = null, string payoutCurrencyId = GOLD, bool isContentSpecific = true,
        params ModifierData[] modifiers)
    {
        // The parts are registered under ids derived from the generator's own: "inn" gives "inn
        // data", "inn balance" and "inn ladder". The entity data added last refers to them by
        // these names, so a changed pattern must change in both places.
        data.AddData<IGeneratorData>(new GeneratorData(DataId(id), [], []));
        data.AddData<IGeneratorBalanceData>(new GeneratorBalanceData(
            $"{id} balance", costToBuy, GOLD, [], costToAutomate, GOLD, [], payout, payoutCurrencyId, unitCost, GOLD, growth, seconds, modifiers));
        // A ladder of 10 and 25 for "inn" makes the targets "inn 10" and "inn 25", each using one
        // text both as its id and as the name of its reward. Without a ladder there are no
        // targets.
        GeneratorUnitTargetData[] targets = [.. (ladder ?? []).Select(units => new GeneratorUnitTargetData($"{id} {units}", units, $"{id} {units}"))];
        data.AddDataCollection<IGeneratorUnitTargetData>(targets);
        // Registered even when it is empty, since the entity data names a sequence in any case.
        data.AddData<IGeneratorUnitTargetSequenceData>(
            new GeneratorUnitTargetSequenceData($"{id} ladder", [.. targets.Select(target => target.id)]));
        data.AddData<IGeneratorEntityData>(new GeneratorEntityData(id, isContentSpecific, DataId(id), $"{id} balance", $"{id} ladder"));
        _generatorIds.Add(id);
    }

    /// <summary>
    /// Follows the same naming pattern as AddGenerator, with no ladder, and remembers the id for
    /// the content instead of the stage.
    /// </summary>
    public void AddCollector(string id, double payout, float initialSeconds, float seconds)
    {
        data.AddData<ICollectorData>(new CollectorData(DataId(id), [], []));
        data.AddData<ICollectorBalanceData>(new CollectorBalanceData($"{id} balance", 0, GOLD, [], payout, initialSeconds, seconds, GOLD));
        data.AddData<ICollectorEntityData>(new CollectorEntityData(id, true, DataId(id), $"{id} balance"));
        _collectorIds.Add(id);
    }

    /// <summary>
    /// Durations are in milliseconds, like the clock. The id is not remembered for Start: a boost
    /// belongs to neither stage nor content here, and the Driver initializes it once it is in the
    /// entity cache.
    /// </summary>
    public void AddBoost(string id, long duration, long maxDuration, params ModifierData[] modifiers) =>
        data.AddData<IBoostData>(new TimedBoostData(id, modifiers, false, duration, maxDuration));

    /// <summary>What modifiers aim at.</summary>
    public static string DataId(string producerId) => $"{producerId} data";

    /// <summary>
    /// Aims at every producer, so no target id is given. Several amounts serve a modifier that
    /// grows with a level, as the card with 2, 3 and 5 does.
    /// </summary>
    public static ModifierData ForAll(string categoryId, params double[] amounts) => new(true, "", categoryId, amounts);

    /// <summary>
    /// Takes the producer's own id and turns it into the id of its data, so callers pass "inn" and
    /// not "inn data".
    /// </summary>
    public static ModifierData For(string producerId, string categoryId, params double[] amounts) =>
        new(false, DataId(producerId), categoryId, amounts);

    /// <summary>
    /// Returns the game itself so that a test can go on in the same expression, as in
    /// Start().Boost("feast").
    /// </summary>
    public TestGame Start()
    {
        data.AddData<IStageData>(A.StageData().WithId("stage").WithGeneratorEntityIds([.. _generatorIds]).Build());
        data.AddData<IContentData>(new ContentData("content", ["stage"], [], [.. _collectorIds]));
        Play("content");
        return this;
    }

    /// <summary>Starts a content that was defined by hand.</summary>
    public void Play(string contentId) => new Driver(this).StartGame(contentId);

    /// <summary>
    /// The cache answers null for an id it does not hold, and the exclamation mark only quiets the
    /// compiler; a misspelt id shows up as a null reference at the first use.
    /// </summary>
    public IGeneratorEntity Generator(string id) => Resolve<IEntityCache>().GetEntity<IGeneratorEntity>(id)!;
    public ICollectorEntity Collector(string id) => Resolve<IEntityCache>().GetEntity<ICollectorEntity>(id)!;
    public TimedBoost Boost(string id) => Resolve<IEntityCache>().GetEntity<TimedBoost>(id)!;

    /// <summary>
    /// Moves the clock in one jump, not in small ticks, so a long wait reaches the services as a
    /// single change of time.
    /// </summary>
    public void Wait(long milliseconds)
    {
        deviceTime += milliseconds;
        clock.SetTime(deviceTime);
    }

    /// <summary>Time passes on the device while the game is paused, and is played when it resumes.</summary>
    public void Leave(long milliseconds)
    {
        // The order matters: the device's time has to move after the pause and before the resume,
        // or no absence lies between the two. The game's clock is not set here.
        Pause(true);
        deviceTime += milliseconds;
        Pause(false);
    }

    public void Pause(bool paused) => Resolve<DummyEngineEventListener>().SendApplicationPaused(paused);

    private sealed class Driver(IContext context) : Main(context, [])
    {
        /// <summary>
        /// The base goes first so that the stage is loaded when the boosts are looked up; then each
        /// timed boost in the cache is initialized, which AddBoost leaves to this step.
        /// </summary>
        protected override void LoadStage()
        {
            base.LoadStage();
            Array.ForEach(dependencyContainer.Resolve<IEntityCache>().GetEntities<TimedBoost>(), boost => boost.Initialize());
        }
    }

    /// <summary>
    /// Being nested lets it reach the game's inherited event manager and engine listener, which it
    /// passes on to the base tracker.
    /// </summary>
    private sealed class Tracker(TestGame game, TimerService clock)
        : OfflineActivityTracker(game._eventManager, clock, game._engineEventListener)
    {
        /// <summary>
        /// Evaluated anew at each read, so a change of deviceTime between pause and resume is seen.
        /// </summary>
        protected override long presentTimestamp => game.deviceTime;
    }
}
