/*
 * Follows analytics through a running game, from an event to the local journal and, if switched
 * on, through the uploader's queue to the server. With the settings as shipped the uploader is
 * inactive and only the journal is written. Tests that need it pass SwitchUploaderOn as Replace,
 * give the server the same secret and run until the queue is empty. The batches the server has
 * received then show which records arrived and in what order.
 */
using Autofac;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Server;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Ui;
using Quillmark.Services.Wexmoor;
using Tivra;

namespace Brannock.Tests.Analytics;

public sealed class AnalyticsInGameTests
{
    /// <summary>
    /// Goes both into the game's settings and into the server's Events, and the two must agree.
    /// </summary>
    private const string SECRET = "for tests";

    [Fact]
    public void Nothing_is_written_before_the_consent_and_as_shipped_nothing_is_queued_or_sent()
    {
        using var house = new GameHouse();
        house.Open(hasConsent: false);
        house.Run(3);
        // A pause and a resume end and begin a session, so they could write something too; without
        // consent not even the folder may appear.
        house.Host.Pause();
        house.Host.Resume();
        house.Quit();
        Assert.False(Directory.Exists(Path.Combine(house.DataFolder, "analytics")));

        house.Start().Run(12);
        Assert.Equal((false, 0), (Uploader(house).IsActive, Uploader(house).Count));
        Assert.DoesNotContain(house.Requests, static r => r.Contains("/api/events", StringComparison.Ordinal));
        house.Quit();
        Assert.Equal(["journal.jsonl"], Directory.GetFiles(Path.Combine(house.DataFolder, "analytics")).Select(Path.GetFileName));
        Assert.False(File.Exists(Path.Combine(house.DataFolder, "eventCache.dat")));
    }

    [Fact]
    public void Killed_with_records_queued_the_next_start_delivers_them_all()
    {
        using var house = new GameHouse { Replace = SwitchUploaderOn, IsQuiet = true };
        house.Open();
        // Set before the town loads, so that the records pile up in the queue instead of leaving
        // it.
        house.Get<Wexmoor>().deferSendingEvents = true;
        house.WaitForTown();
        house.Get<IAnalyticsManager>().SendWexmoorActionEvent(null, "last before the kill", "");
        // The kill takes whatever is only in memory, so the queue must be on disk before the count
        // is taken.
        WaitForQueueFile(house);
        var queued = Uploader(house).Count;
        house.Kill();

        house.Open();
        house.Server.Events.Secret = SECRET;
        house.WaitForTown();
        WaitForQueueFile(house);
        house.RunUntil(() => Uploader(house).Count == 0);

        var records = house.Server.Events.Batches.SelectMany(static batch => batch).ToArray();
        // The records of the killed session come first and in their old order. With 5 queued they
        // would be numbers 0 to 4, the last of them the event sent just before the kill, and
        // number 5 would open the new session.
        Assert.Equal(("sessionBegin", "last before the kill"), (records[0]["event"], records[queued - 1]["name"]));
        Assert.Equal("sessionBegin", records[queued]["event"]);
        // The second start must not report an installation again.
        Assert.Single(records, static r => r["event"] == "install");
    }

    [Fact]
    public void A_pause_that_both_the_town_and_the_loading_screen_hear_ends_the_session_once()
    {
        using var house = new GameHouse { Replace = SwitchUploaderOn, IsQuiet = true };
        house.Open();
        // The result is not needed: asking for the manager creates it now, so that its session and
        // the start time noted below begin together.
        house.Get<IAnalyticsManager>();
        var start = house.Time.GetUtcNow();
        house.RunUntil(() => house.Scene == SceneNames.GAME);
        house.Host.Frame();
        // The test depends on this moment: the town is already the scene while the loading screen
        // is still active, so both hear the pause.
        Assert.True(house.Get<LoadingScreen>().Node.ActiveSelf);
        // Each time is cut to whole seconds before subtracting. From 10.9 to 12.1 this gives 2,
        // whereas cutting the difference of 1.2 would give 1.
        var seconds = house.Time.GetUtcNow().ToUnixTimeSeconds() - start.ToUnixTimeSeconds();

        house.Host.Pause();
        house.Host.Resume();

        house.Server.Events.Secret = SECRET;
        house.RunUntil(() => Uploader(house).Count == 0);
        var sessions = house.Server.Events.Batches.SelectMany(static batch => batch)
            .Where(static r => r["event"] is "sessionBegin" or "sessionEnd");
        Assert.Equal(
            ["sessionBegin", $"sessionEnd{seconds}", "sessionBegin"],
            sessions.Select(static r => r["event"] + r.GetValueOrDefault("duration")));
    }

    [Fact]
    public void A_service_that_throws_harms_neither_the_claim_nor_the_services_after_it()
    {
        using var house = new GameHouse { Replace = static b => b.RegisterType<BrokenService>().As<IDeltaDNAService>(), IsQuiet = true };
        house.ExpectError("DeltaDNAAnalyticsAdapter failed");
        house.Start();
        var stage = house.Get<IContent>().currentStage!;
        var goal = stage.activeGoals[0]!;
        // A goal can be claimed only when it is complete, so its progress is set straight to the
        // target.
        goal.goalSavedData.SetProgression(goal.targetProgression);

        stage.ClaimGoal(goal);

        Assert.Equal(1, stage.stageSavedData.GetNumberOfCompletedGoals());
        // The entry for Firebase proves that the same event still reached another service although
        // this one threw.
        var end = Assert.Single(JournalLine.Read(house.Get<AnalyticsJournal>(), "Firebase"), static l => l.Name == "goalEnd");
        Assert.Equal(goal.staticDataId, end["goalName"]);
    }

    [Fact]
    public void What_the_market_sells_is_reported_once_and_the_reports_add_up_to_the_purse()
    {
        using var house = new GameHouse { Stage = "stage_003", IsQuiet = true };
        house.Start();
        var (store, currencies) = (house.Get<IStoreManager>(), house.Get<ICurrencyManager>());
        var before = currencies.GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID);
        var isBought = false;
        store.BuyProduct("pearls_brolly", success => isBought = success);
        house.RunUntil(() => house.Shows("PayButton"));
        house.Run(1);
        house.Host.Tap("PayButton");
        house.RunUntil(() => isBought);
        foreach (var basket in new[] { typeof(StoreItemGachaReward), typeof(StoreItemTimedGachaReward) })
        {
            house.Run(1);
            // Reset in every round, otherwise the wait below would end at once on the success of
            // the purchase before.
            isBought = false;
            store.BuyProduct(store.ActiveStore.Items.First(item => item.Reward.GetType() == basket), success => isBought = success);
            house.RunUntil(() => isBought);
        }

        var journal = JournalLine.Read(house.Get<AnalyticsJournal>()).ToLookup(static line => line.Name);
        Assert.Equal("1999", Assert.Single(journal["purchase"])["convertedRevenue"]);
        Assert.NotEmpty(Assert.Single(journal["transaction"])["transactionID"]);
        // The sources appear in the order of the two purchases in the loop.
        Assert.Equal(["store", "timer"], journal["gachaOpened"].Select(static l => l["gachaSource"]));
        // Income minus spending in the reports must equal the change in the purse, so a reward
        // reported twice, or one not reported, breaks the balance.
        Assert.Equal(
            currencies.GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID) - before, Sum("hardCurrencyIn") - Sum("hardCurrencyOut"));

        double Sum(string name) => journal[name].Sum(static l => (double)l.Parameters["currencyAmount"]!);
    }

    [Fact]
    public void With_the_uploader_on_a_still_frame_of_the_town_allocates_nothing()
    {
        using var house = new GameHouse { Replace = SwitchUploaderOn, IsQuiet = true };
        house.Start().Run(8);
        // Waits until the queue is written, so that saving the records of the start does not fall
        // into the measured frames.
        WaitForQueueFile(house);

        // A second may hold a save or a check of the connection; what analytics did every frame would show in all of them
        var allocated = new long[5];
        for (var second = 0; second < allocated.Length; second++)
        {
            house.Run(1);
            // Counts only what this thread allocates, which is the one that runs the frames below;
            // work on other threads does not show.
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 5; i++) house.Host.Frame();
            allocated[second] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Contains(0, allocated);
    }

    /// <summary>
    /// Copies the shipped settings and changes only the id, the secret and the host, so that the
    /// uploader turns active and talks to the local server.
    /// </summary>
    private static void SwitchUploaderOn(ContainerBuilder builder)
    {
        var shipped = AuthoredSettings.Read<AnalyticsSettings>();
        var host = $"http://{LocalServerHandler.BackendHost}";
        var service = shipped.WexmoorConfiguration with { AppId = "brannock", AppSecret = SECRET, ProductionHost = host };
        builder.RegisterInstance(shipped with { WexmoorConfiguration = service });
    }

    /// <summary>
    /// Single also checks that exactly one uploader is registered.
    /// </summary>
    private static WexmoorLogger Uploader(GameHouse house) => house.Get<Wexmoor>().loggers.OfType<WexmoorLogger>().Single();

    /// <summary>
    /// Waits in real time, for 60 seconds at most, and runs a frame before each look so that the
    /// game can go on with its work meanwhile. Fails the test if the queue is not saved by then.
    /// </summary>
    private static void WaitForQueueFile(GameHouse house) => Assert.True(SpinWait.SpinUntil(() =>
    {
        house.Game.Loop.Frame(0);
        return Uploader(house).IsSaved;
    }, TimeSpan.FromSeconds(60)));

    /// <summary>
    /// Throws on starting as well as on each event, so the adapter has to catch both.
    /// </summary>
    private sealed class BrokenService : IDeltaDNAService
    {
        public void Start(IReadOnlyDictionary<string, string> configuration, string userId, string clientVersion) =>
            throw new IOException();
        public void RecordEvent(string name, IReadOnlyList<Parameter> parameters, bool runAction) => throw new IOException();
    }
}
