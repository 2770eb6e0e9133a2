/*
 * Plays one town from two houses that share a server and a clock, and checks what is kept, dropped
 * or asked about when their saves differ. Most tests start the first house, call Join to tie both
 * devices to one account, and then let one house fall behind the other. The house that is behind
 * shows DeviceMigrationScreen on its next start, and Choose answers it with the Cloud or the
 * Device card. Quit ends a run in good order and Kill cuts it off, so the choice between them
 * decides what had a chance to be saved.
 */
using System.Text;
using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Progression;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Tivra;

namespace Brannock.Tests.Saves;

/// <summary>One player who plays now on one computer, now on the other, with one server for both.</summary>
public sealed class TwoDevicesTests : IDisposable
{
    private const string PEARLS = TivraExtensions.HARD_CURRENCY_ID;

    /// <summary>
    /// Holds the server's state for one test, so both houses find the same town across their
    /// restarts.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-server-").FullName;
    private readonly LocalServer _server;
    private readonly GameHouse _first, _second;

    public TwoDevicesTests()
    {
        // The server needs the clock of the first house, so the houses are made before it. The
        // lambda reads the field only when it is run, which must be after the constructor has
        // filled it; starting a house in here would register null.
        _first = new() { IsQuiet = true, Replace = builder => builder.RegisterInstance(_server!) };
        // With the clock shared, advancing the time of either house moves the other one and the
        // server too.
        _second = new() { IsQuiet = true, Replace = builder => builder.RegisterInstance(_server!), Time = _first.Time };
        var content = Path.GetDirectoryName(ContentFiles.Need("server/remote_settings.json"))!;
        _server = new(new() { StateFolder = _folder, ContentFolder = content, Time = _first.Time });
        // Five letters with five Pearls each. Tests that count Pearls and letters together rely on
        // these numbers.
        _server.Records.Letters = [.. Enumerable.Range(0, 5).Select(static number => new Brannock.Server.Records.LetterRecord
        {
            Id = $"letter_{number}", Msg = "Hello", Gifts = [new() { Type = 1, GiftableId = PEARLS, Amount = 5 }],
        })];
        _first.ExpectError("OnSyncSaveProgressFailed", "Cannot claim Reward");
        _second.ExpectError("OnSyncSaveProgressFailed", "Cannot claim Reward");
    }

    /// <summary>
    /// The houses go first, since the server they talk to keeps its state in the folder that is
    /// deleted last.
    /// </summary>
    public void Dispose()
    {
        _second.Dispose();
        _first.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Ten turns swap the houses before each visit, so the second one plays on even turns and the
    /// first on odd ones. The kind of visit is the turn modulo 6: turns 0 to 5 go through all six
    /// and turns 6 to 9 repeat the first four, each on the same house as before.
    /// </summary>
    [Fact]
    public void Each_finds_what_the_other_one_had_however_short_the_visit_was_and_however_it_ended()
    {
        _first.Start();
        Join();
        var (here, there) = (_first, _second);
        var expected = StateOf(here);
        here.Quit();
        for (var turn = 0; turn < 10; turn++)
        {
            (here, there) = (there, here);
            here.Time.Advance(TimeSpan.FromHours(5));
            Return(here);
            Assert.Equal(expected, StateOf(here));
            // Compared below with the state after the visit, so that a visit which changes nothing
            // cannot pass for one that was carried over.
            var before = expected;
            expected = Visit(here, turn % 6);
            Assert.NotEqual(before, expected);
            // Kind 0 earns without running another frame, so only the quit can save it. Kind 5
            // stops in the loading scene. The others must have saved by themselves before the
            // kill.
            if (turn % 6 is 0 or 5) here.Quit();
            else here.Kill();
        }
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void What_was_not_sent_outlives_the_save_folder_but_never_gets_into_a_town_that_was_played_elsewhere_since(bool isPlayedElsewhere)
    {
        _first.Start();
        Join();
        var sent = _first.Amount(PEARLS);
        _first.Earn(PEARLS, 7);
        _first.Earn(TivraExtensions.SOFT_CURRENCY_ID, 4);
        _first.Run(1);
        // The preferences are written out before the kill, and only the _gamesave folder is
        // deleted. The 7 Pearls therefore have to come back from something outside that folder.
        _first.Preferences.Save();
        _first.Kill();
        Directory.Delete(Path.Combine(_first.DataFolder, "_gamesave"), recursive: true);
        if (isPlayedElsewhere)
        {
            _second.Start().Earn(PEARLS, 1);
            _second.Run(1);
            _second.Quit();
        }

        _first.Start().Run(1);

        // If the second house has played, its one Pearl counts and the 7 are dropped: the result
        // is sent + 1, not sent + 8.
        Assert.Equal(sent + (isPlayedElsewhere ? 1 : 7), _first.Amount(PEARLS));
        Assert.False(_first.Sees<DeviceMigrationScreen>());
    }

    [Fact]
    public void Whoever_saves_while_a_slow_server_sends_the_copy_is_asked_and_no_two_towns_mix()
    {
        _first.Start();
        Join();
        _first.Quit();
        _second.Start().Run(1);
        // Without its save folder the first house has to fetch the town, and the delayed GET holds
        // that copy back for three seconds while the second house saves.
        Directory.Delete(Path.Combine(_first.DataFolder, "_gamesave"), recursive: true);
        _server.Faults.Plan("GET /sync", new Fault { Delay = TimeSpan.FromSeconds(3) });
        // Counted before opening, because earlier starts may have asked for copies too; the wait
        // ends with the first new request, before its answer is out.
        var count = Copies();
        _first.Open();
        _first.RunUntil(() => Copies() > count);

        _second.Earn(PEARLS, 7);
        _second.Get<SaveGameListener>().ForceSyncSaveProgress(null);
        _second.Run(1);
        // The house that saved is the one that gets the question. The first house, whose copy was
        // on its way, must come up without one.
        Assert.True(_second.Sees<DeviceMigrationScreen>());
        _second.Run(3);
        _second.Quit();
        _first.WaitForTown();
        _first.Run(2);
        Assert.False(_first.Sees<DeviceMigrationScreen>());

        int Copies() => _server.Requests.Count(static request => request is { Method: "GET", Path: "/sync" });
    }

    [Fact]
    public void A_record_that_is_lost_here_does_not_come_back_from_the_town_of_the_other_device()
    {
        _first.Start();
        Join();
        _first.Earn(PEARLS, 3);
        _first.Run(1);
        _first.Quit();
        PlayOnTheSecond();
        // Only the record of the Pearls is lost, while the rest of the town stays. The expected 0
        // shows that the gap is not filled from the server's copy; the player is asked instead.
        File.Delete(Path.Combine(_first.SaveFolder, "hard_currency.json"));

        _first.Start().Run(2);

        Assert.Equal((0, true), (_first.Amount(PEARLS), _first.Sees<DeviceMigrationScreen>()));
    }

    [Fact]
    public void The_question_says_when_each_town_was_played()
    {
        _first.Start();
        Join();
        _first.Quit();
        _first.Time.Advance(TimeSpan.FromHours(14));
        _second.Start().Run(1);
        _second.Quit();
        // The first house quit 14 + 13.5 = 27.5 hours before its next start, which reads as 1d 3h
        // with the half hour dropped. The second quit 13.5 hours before, hence 13h 30m.
        _first.Time.Advance(TimeSpan.FromHours(13.5));

        _first.Start().Run(2);

        Assert.Equal("Played 1d 3h ago", _first.TextOf("DeviceSavedGameItem//DateLabel"));
        Assert.StartsWith("Played 13h 30m", _first.TextOf("CloudSavedGameItem//DateLabel"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_device_that_is_behind_does_not_bring_a_regatta_back_that_was_collected_elsewhere()
    {
        _first.Stage = "stage_003";
        _first.Start();
        Join();
        _first.Sail();
        _first.Get<EventTravel>().Leave();
        _first.Arrive();
        _first.Quit();
        _first.Stage = null;
        _first.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));
        Return(_second);
        _second.OpenBalloon();
        _second.Press("GenericButton");
        _second.Run(2);
        _second.Quit();
        // Taken after the second house has collected the regatta. The one request so far comes
        // from the first house's own sailing, and its late start must not add another.
        var joins = Joins();

        _first.Start().Run(1);

        Assert.Equal((1, 1), (joins, Joins()));

        int Joins() => _server.Requests.Count(static request => request is { Method: "PUT", Path: "/events/83/players" });
    }

    /// <summary>
    /// The Cloud totals are one higher than the Device totals, by the Pearl that PlayOnTheSecond
    /// earns. The piggy bank is filled with 32, so 52 is a balance of 20 plus that amount.
    /// </summary>
    [Theory]
    [InlineData("pearls_cup", "Cloud", 521), InlineData("pearls_cup", "Device", 520)]
    [InlineData("piggy_bank_level_1", "Cloud", 53), InlineData("piggy_bank_level_1", "Device", 52)]
    public void What_was_paid_for_before_the_other_device_played_on_arrives_once_in_the_town_that_stays(string item, string card, int pearls)
    {
        _first.Stage = "stage_004";
        _first.Start();
        Join();
        _first.Stage = null;
        _first.Get<PiggyBankManager>().PiggyBank!.piggyBankSavedData.AddAmount(32);
        // The long delay keeps the shop from finishing the purchase before the kill, so the game
        // has to pick it up on a later start.
        _first.Get<SandboxShopSwitches>().Delay = 1000;
        _first.Get<IStoreManager>().BuyProduct(item, null);
        _first.RunUntil(() => _first.Shows("PayButton"));
        _first.Run(0.5f);
        _first.Press("PayButton");
        _first.Kill();
        PlayOnTheSecond();

        _first.Start().Run(2);
        Choose(_first, card);

        // The first round checks that the purchase has arrived and that a restart leaves no
        // receipt open. The second repeats the count after that restart, where paying again would
        // show.
        for (var start = 0; start < 2; start++)
        {
            _first.Run(1);
            Assert.Equal(pearls, _first.Amount(PEARLS));
            _first.Quit();
            _first.Start().Run(1);
            Assert.Empty(_first.Get<IShop>().UnconfirmedReceipts);
        }
    }

    [Fact]
    public void A_letter_that_is_opened_while_the_question_is_put_off_waits_for_the_town_that_stays()
    {
        FallBehindAndPutTheQuestionOff();
        // Null means no answer yet. Assert.False fails on null as well, so the refusal must really
        // have been heard.
        bool? isCollected = null;
        _first.Get<SignalBus>().Subscribe<OnMessageRequestResponseSignal>(answer => isCollected = answer.IsSuccess);

        _first.Get<IMessageGiftManager>().ConfirmMessageCollected(0);
        _first.Run(2);
        Assert.False(isCollected);
        Choose(_first, "Cloud");

        // All five letters are still there, and 21 is a balance of 20 plus the one Pearl earned on
        // the second house. Had the letter been paid, it would be 26 Pearls and four letters.
        Assert.Equal((21, 5), (_first.Amount(PEARLS), _first.Get<IMessageGiftManager>().AllMessages.Count));
    }

    [Fact]
    public void A_free_basket_that_is_opened_while_the_question_is_put_off_is_free_in_the_town_that_stays()
    {
        _first.Stage = "stage_004";
        FallBehindAndPutTheQuestionOff();

        Assert.True(OpenFreeBasket());
        Choose(_first, "Cloud");

        Assert.True(OpenFreeBasket());

        // Looks the store up anew on each call, since choosing Cloud restarts the house between
        // the two. The second basket is free because the town that stays has not opened one.
        bool OpenFreeBasket()
        {
            bool? isOpened = null;
            var store = _first.Get<IStoreManager>();
            store.BuyProduct(store.TimedReward!.staticDataId, answer => isOpened = answer);
            _first.RunUntil(() => isOpened is not null);
            _first.Run(2);
            return isOpened!.Value;
        }
    }

    [Fact]
    public void What_odd_jobs_have_brought_while_the_question_is_put_off_waits_for_the_town_that_stays()
    {
        FallBehindAndPutTheQuestionOff();
        _first.Get<OddJobsLedger>().Earn("drips", 3);

        Assert.Equal(3, Collect());
        // Forcing a save while the question is open must not use up the 3: they have to be pending
        // again after the restart, and the ledger may drop to 0 only then.
        _first.Get<SaveGameListener>().ForceSyncSaveProgress(null);
        Choose(_first, "Cloud");

        Assert.Equal(3, Collect());
        _first.Run(1);
        Assert.Equal(0, _first.Get<OddJobsLedger>().Balance);

        int Collect()
        {
            _first.Get<IOfferwallManager>().CheckEarnedCurrency();
            _first.Run(2);
            return _first.Get<IOfferwallManager>().GetPendingCurrency();
        }
    }

    [Fact]
    public void A_letter_pays_once_however_soon_a_kill_follows_and_whoever_plays_next()
    {
        _first.Start();
        Join();
        _first.Quit();
        // The number of frames between opening the letter and the kill varies, to cut the saving
        // off at different moments. Four rounds open at most four of the five letters, so index 0
        // exists each time.
        foreach (var frames in (int[])[1, 3, 5, 9])
        {
            Return(_first);
            var expected = WithLetters(_first);
            _first.Get<IMessageGiftManager>().ConfirmMessageCollected(0);
            for (var frame = 0; frame < frames; frame++) _first.Host.Frame();
            _first.Kill();

            Return(_second);
            _second.Run(1);
            Assert.Equal(expected, WithLetters(_second));
            _second.Quit();
        }

        // Opening a letter moves 5 from one term to the other and leaves the sum alone: 20 + 5 * 5
        // = 45 before, 25 + 5 * 4 = 45 after. A letter lost or paid twice changes the sum, whether
        // or not the kill came before the save.
        static double WithLetters(GameHouse house) => house.Amount(PEARLS) + 5 * house.Get<IMessageGiftManager>().AllMessages.Count;
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_regatta_collected_in_a_town_that_has_to_go_still_pays_all_in_the_one_that_stays(bool isQuestionPutOff)
    {
        _first.Stage = "stage_003";
        _first.Start();
        Join();
        _first.Sail();
        _first.Earn(Sailor.LANTERNS, 60_000);
        _first.Get<EventTravel>().Leave();
        _first.Arrive();
        _first.Quit();
        _first.Stage = null;
        _first.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));
        // Without putting off, the regatta is collected before the second house plays. The dropped
        // PUT keeps the server from confirming it, and the kill follows, so the collecting is
        // known only to the town that goes. Otherwise it is collected below while the question is
        // open.
        if (!isQuestionPutOff)
        {
            _first.Start().Run(1);
            _server.Faults.Plan("PUT /sync*", new Fault { Drop = true, Delay = TimeSpan.FromSeconds(5) });
            Collect();
            _first.Kill();
        }
        PlayOnTheSecond();

        _first.Start().Run(2);
        if (isQuestionPutOff) Collect();
        Choose(_first, "Cloud");
        // The town that stays has not been paid yet, so it collects again here and must get the
        // full reward of 4 cards.
        Collect();

        Assert.Equal(4, _first.Amount("character_card_splash"));

        void Collect()
        {
            _first.OpenBalloon();
            _first.Press("GenericButton");
            _first.Run(2);
        }
    }

    /// <summary>
    /// Leaves the first house running with the question closed but unanswered, one Pearl behind the
    /// server's town. A test that needs a certain stage must set it before the call.
    /// </summary>
    private void FallBehindAndPutTheQuestionOff()
    {
        _first.Start();
        Join();
        _first.Quit();
        _first.Stage = null;
        _first.Time.Advance(TimeSpan.FromHours(5));
        PlayOnTheSecond();
        _first.Start().Run(2);
        _first.Press("CloseButton");
    }

    [Fact]
    public void What_is_left_of_a_collected_regatta_is_cleared_away_by_whoever_plays_the_town_next()
    {
        _first.Stage = "stage_003";
        _first.Start();
        Join();
        _first.Sail();
        _first.Get<EventTravel>().Leave();
        _first.Arrive();
        _first.Quit();
        _first.Stage = null;
        _first.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));
        _first.Start().Run(1);
        var refusal = new Fault { Refusal = "Not now." };
        // Two refusals are planned, so that the forced save further down can meet one as well. The
        // files checked before the kill prove that something was really left to clear away.
        _server.Faults.Plan("DELETE /playerpersistence", refusal, refusal);
        _first.OpenBalloon();
        _first.Press("GenericButton");
        _first.Run(2);
        _first.Get<SaveGameListener>().ForceSyncSaveProgress(null);
        _first.Run(1);
        Assert.NotEmpty(_first.EditionFiles());
        _first.Kill();

        PlayOnTheSecond();
        _first.Start().Run(2);
        Choose(_first, "Cloud");

        Assert.Empty(_first.EditionFiles());
        Assert.DoesNotContain(_first.ServerCopy(), static item => item.Key!.StartsWith($"{Sailor.REGATTA}_{Sailor.EDITION}", StringComparison.Ordinal));
    }

    /// <summary>
    /// Makes the server's town newer than that of the first house, by exactly one Pearl. The first
    /// house must not be running, and the second is left closed.
    /// </summary>
    private void PlayOnTheSecond()
    {
        Return(_second);
        _second.Earn(PEARLS, 1);
        _second.Run(1);
        _second.Quit();
    }

    /// <summary>
    /// Changes the town in one of six ways and returns the state that the next house has to find.
    /// Each kind must alter what StateOf reports.
    /// </summary>
    private static string Visit(GameHouse house, int kind)
    {
        switch (kind)
        {
            case 0:
                house.Earn(PEARLS, 7);
                break;
            case 1:
                house.Get<IMessageGiftManager>().ConfirmMessageCollected(0);
                house.Run(2);
                break;
            case 2:
                var store = house.Get<IStoreManager>();
                // Single throws unless exactly one item on sale has a timer, so the visit cannot
                // buy something else by mistake.
                store.BuyProduct(store.ActiveStore.Items.Single(static item => item.Requirement is StoreItemTimerRequirement), null);
                house.Run(2);
                break;
            case 3:
                house.Earn(PEARLS, 3);
                house.Host.Pause();
                house.Run(1);
                break;
            case 4:
                house.Get<IContent>().BeginAscension();
                house.Get<BossFightManager>().AdvanceStage();
                house.Run(1);
                break;
            case 5:
                house.Earn(PEARLS, 9);
                // Read before the reload, because the house is then left in the loading scene on
                // purpose.
                var state = StateOf(house);
                house.Get<IRunningContent>().Reload();
                house.RunTo(SceneNames.LOADING);
                return state;
        }
        return StateOf(house);
    }

    /// <summary>What the player owns, without what comes by itself.</summary>
    private static string StateOf(GameHouse house)
    {
        // The idle currency grows by itself, so it is left out. Zero amounts go too, so a currency
        // never owned equals one that was spent; the blank in " 0" keeps amounts such as 10 in.
        var owned = house.Get<ICurrencyManager>().GetAllCurrencies().Where(static c => c.staticDataId != TivraExtensions.IDLE_CURRENCY_ID)
            .Select(c => $"{c.staticDataId} {c.Get()}").Where(static text => !text.EndsWith(" 0", StringComparison.Ordinal));
        // Sorted by ordinal, so the order in which the currencies are held cannot make two equal
        // towns differ.
        return $"{house.Get<IContent>().currentStageId ?? "next"}: {string.Join(", ", owned.Order(StringComparer.Ordinal))}";
    }

    /// <summary>
    /// Starts the house and, if it is asked, takes the server's town. What only this house had is
    /// given up, and the question must not come back.
    /// </summary>
    private void Return(GameHouse house)
    {
        house.Start().Run(2);
        if (!house.Sees<DeviceMigrationScreen>()) return;
        Choose(house, "Cloud");
        Assert.False(house.Sees<DeviceMigrationScreen>());
    }

    /// <summary>
    /// The buttons have to be pressed in this order, as each step leads to the next. Taking Cloud
    /// makes the game ask to quit, so the house is restarted and anything got from it earlier
    /// belongs to the old run. Device plays on without a restart.
    /// </summary>
    private static void Choose(GameHouse house, string card)
    {
        foreach (var button in (string[])[$"{card}SavedGameItem", "ConfirmButton", "KeepButton"]) house.Press(button);
        house.Run(2);
        Assert.Equal(card == "Cloud", house.Host.State.QuitRequested);
        if (card != "Cloud") return;
        house.Quit();
        house.Start().Run(1);
    }

    /// <summary>The second computer plays the first one's town.</summary>
    private void Join()
    {
        // The first device must be running and is tied to the account before the second one asks
        // to move to it. The second is opened only to have a device id to send, then quits, so its
        // next start is the first to load the shared town.
        Ask(_first, "POST", "social-medias/connect", """{"Id":"me","Platform":1}""");
        _second.Open();
        Ask(_second, "PUT", "devices/migrate", """{"SocialId":"me","Platform":1,"OverrideAccount":true}""");
        _second.Quit();
        _first.Run(1);
    }

    /// <summary>
    /// Hands the request straight to the server in the name of the house's device, which the header
    /// tells it. An answer without "true" in its body fails the test here.
    /// </summary>
    private void Ask(GameHouse house, string method, string route, string body) => Assert.Contains("true", Encoding.UTF8.GetString(_server.Handle(new(
        method, new($"http://{LocalServerHandler.BackendHost}/{route}"),
        new Dictionary<string, string> { ["X-Device-Id"] = house.Game.Device.Id }, Encoding.UTF8.GetBytes(body))).Body), StringComparison.Ordinal);
}
