/*
 * Runs Main from start to shutdown with a save folder on disk and checks event order, starting
 * amounts, stage changes and saving. Game supplies two small contents, "main_game" with two stages
 * and "event" with one. Root puts in a tracing event manager and the recording logger, and its
 * dummy frame source lets a test send updates, pauses and the quit. Each test has a temporary
 * folder of its own, which Dispose deletes, so a second Start within a test finds the saves of the
 * first.
 */
using Tivra.Fixtures;

namespace Tivra.Tests;

/// <summary>Starts whole contents on real save files.</summary>
public sealed class MainTests : IDisposable
{
    /// <summary>
    /// Only these names are kept by TakeTrace. AdvanceStagePlayerEvent is in none of the expected
    /// lists, so a start that advanced a stage would fail.
    /// </summary>
    private static readonly string[] _startUp =
    [
        nameof(NewUserPlayerEvent), nameof(StaticDataAddedEvent), nameof(PreClearContentEvent), nameof(ClearContentPlayerEvent),
        nameof(SetContentPlayerEvent), nameof(NewContentPlayerEvent), nameof(ContentInitializedEvent), nameof(StageSelectedEvent),
        nameof(NewStagePlayerEvent), nameof(StageInitializedEvent), nameof(TivraInitializedEvent), nameof(AdvanceStagePlayerEvent),
    ];

    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;
    private readonly RecordingLogger _log = new();

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private Game Start()
    {
        var game = new Game(new Root(_folder, _log));
        game.Start();
        return game;
    }

    /// <summary>
    /// The first start pays 5 + 7 gold from the content and 7 wood from the stage. The second start
    /// on the same folder must bring none of the "New" events and leave the amounts at 12 and 7,
    /// since paying the start again would double them.
    /// </summary>
    [Fact]
    public void ANewUserStartsInOrderAndAReturningOneGoesOn()
    {
        var game = Start();
        Assert.Equal(
            [
                nameof(NewUserPlayerEvent), nameof(StaticDataAddedEvent), nameof(SetContentPlayerEvent), nameof(NewContentPlayerEvent),
                nameof(ContentInitializedEvent), nameof(StageSelectedEvent), nameof(NewStagePlayerEvent), nameof(StageInitializedEvent),
                nameof(TivraInitializedEvent),
            ], game.TakeTrace());
        Assert.Equal((12, 7), (game.Amount("gold"), game.Amount("wood")));
        // The quit comes before the teardown, so that the state is saved for the second start.
        game.root.frames.SendApplicationQuit();
        game.OnDestroy();

        var again = Start();
        Assert.Equal(
            [
                nameof(StaticDataAddedEvent), nameof(SetContentPlayerEvent), nameof(ContentInitializedEvent), nameof(StageSelectedEvent),
                nameof(StageInitializedEvent), nameof(TivraInitializedEvent),
            ], again.TakeTrace());
        Assert.Equal((12, 7), (again.Amount("gold"), again.Amount("wood")));
        again.OnDestroy();
    }

    [Fact]
    public void ASwitchClearsTheOldContentFirst()
    {
        var game = Start();
        // Drops the names from the first start, so that only those of the switch are compared.
        game.TakeTrace();

        game.StartGame("event");

        Assert.Equal(
            [
                nameof(PreClearContentEvent), nameof(ClearContentPlayerEvent), nameof(StaticDataAddedEvent), nameof(SetContentPlayerEvent),
                nameof(NewContentPlayerEvent), nameof(ContentInitializedEvent), nameof(StageSelectedEvent), nameof(NewStagePlayerEvent),
                nameof(StageInitializedEvent), nameof(TivraInitializedEvent),
            ], game.TakeTrace());
        Assert.Equal("event", game.content.staticDataId);
        game.OnDestroy();
    }

    [Fact]
    public void AfterTheLastStageTheFirstComesAgain()
    {
        var game = Start();
        List<string?> stages = [game.content.currentStageId];
        for (var i = 0; i < 2; i++)
        {
            game.content.AdvanceStage();
            stages.Add(game.content.currentStageId);
        }

        Assert.Equal(["first", "second", "first"], stages);
        game.OnDestroy();
    }

    /// <summary>
    /// A file takes the place of the save folder, so each write into it fails with an IOException.
    /// The clock must still tick and the switch go through, with the failure only logged. The 99
    /// gold belongs to "main_game", which is no longer loaded when the folder becomes writable; the
    /// quit must still write it, so the failed write may not be forgotten.
    /// </summary>
    [Fact]
    public void AFolderThatCannotBeWrittenStopsNeitherTheClockNorASwitch()
    {
        var game = Start();
        // While paused the clock does not follow the device, and only SetTime below moves it.
        game.root.frames.SendApplicationPaused(true);
        Directory.Delete(game.root.saveFolder, recursive: true);
        File.WriteAllText(game.root.saveFolder, "in the way");
        var ticks = new DummyTimerListener { timerSubscription = new TimerSubscription(500, loop: true) };
        var clock = game.Resolve<ITimerService>();
        clock.Subscribe(ticks);
        game.Resolve<ICurrencyManager>().SetCurrencyAmount("gold", 99);

        ((TimerService)clock).SetTime(clock.timestamp + 500);
        Assert.True(ticks.timerEnded);
        game.StartGame("event");
        Assert.Equal("event", game.content.staticDataId);
        Assert.Contains(_log.exceptions, exception => exception is IOException);

        File.Delete(game.root.saveFolder);
        game.root.frames.SendApplicationQuit();
        Assert.Contains("\"_amount\":99", File.ReadAllText(Path.Combine(game.root.saveFolder, "main_game_gold.json")));
        game.OnDestroy();
    }

    /// <summary>
    /// The clock first runs an hour ahead, then the frames take it back to the device's time. If
    /// the next save were still due by the later time, the 99 gold would not reach the disk after
    /// one interval.
    /// </summary>
    [Fact]
    public void AClockThatIsSetBackDoesNotStopTheSaving()
    {
        var game = Start();
        var (clock, serializer) = ((TimerService)game.Resolve<ITimerService>(), game.Resolve<ISerializer>());
        clock.SetTime(clock.timestamp + 3_600_000);
        game.root.frames.SendUpdate();
        game.root.frames.SendUpdate();
        game.Resolve<ICurrencyManager>().SetCurrencyAmount("gold", 99);

        clock.SetTime(clock.timestamp + SavedDataManager.SERIALIZATION_INTERVAL);

        // Waits for pending writes, without which the file might be read too early.
        serializer.FinishWriting();
        Assert.Contains("\"_amount\":99", File.ReadAllText(Path.Combine(game.root.saveFolder, "main_game_gold.json")));
        game.OnDestroy();
    }

    private sealed class Game(Root root) : Main(root, [Database("main_game", "first", "second"), Database("event", "fair")])
    {
        public Root root { get; } = root;
        public IContent content => _content!;
        protected override string ContentToLoad => "main_game";

        public T Resolve<T>() => dependencyContainer.Resolve<T>();
        public double Amount(string currencyId) => Resolve<ICurrencyManager>().GetCurrencyAmount(currencyId);

        /// <summary>What was dispatched since the last time; the many notices of one kind in a row count once.</summary>
        public string[] TakeTrace()
        {
            // Filtering comes before joining repeats, so two equal names with only unlisted events
            // between them count as one. Names A, A, B, A become A, B, A.
            var trace = root.trace.Where(_startUp.Contains).ToArray();
            root.trace.Clear();
            return [.. trace.Where((name, i) => i == 0 || trace[i - 1] != name)];
        }

        private static EntitiesDatabase Database(string contentId, params string[] stageIds) => new()
        {
            contentData = new ContentData(contentId, stageIds, [new("gold", 5), new("gold", 7)], []),
            stageData = [.. stageIds.Select(id => new StageData(id, 7, "wood", [], [], 1, ""))],
            currencyData = [new CurrencyData("gold", "common"), new CurrencyData("wood", "common")],
            rarityData = [new RarityData("common")],
        };
    }

    private sealed class Root(string folder, IPriorityLogger log) : Context(new DummyEngineEventListener(), folder)
    {
        public List<string> trace { get; } = [];
        public DummyEngineEventListener frames => (DummyEngineEventListener)_engineEventListener;

        /// <summary>
        /// The replacements are assigned before the base creates its services, so that the rest is
        /// built upon them. The event manager needs the pools, hence their place ahead of it.
        /// </summary>
        protected override void CreateServices()
        {
            _eventPools = new EventPools();
            _eventManager = new TracingEventManager(_eventPools, trace);
            _logger = log;
            base.CreateServices();
        }
    }

    private sealed class TracingEventManager(IEventPools pools, List<string> trace) : EventManager(pools)
    {
        public override void Dispatch<T>(T gameEvent, object? instance = null)
        {
            // Noted before the dispatch, so an event stands ahead of those that its handlers send
            // in turn.
            trace.Add(gameEvent.GetType().Name);
            base.Dispatch(gameEvent, instance);
        }
    }
}
