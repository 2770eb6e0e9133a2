/*
 * Pays out the hours in which no game ran or the device slept, and compares the gold with sums
 * worked out by hand. A test builds a game, buys and automates generators, activates boosts, and
 * then either calls Leave on the running game or saves it and builds a later one. The later game
 * gets the serializer of the earlier one, so saved state passes between them only after a Save.
 * Times are in milliseconds and count from START, while the automated inn pays once a second, so
 * hours times 3600 give its cycles.
 */
using Newtonsoft.Json.Linq;
using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Tivra.Tests.Economy;

public class TimeAwayTests
{
    private const long HOUR = 3_600_000;

    /// <summary>
    /// The inn runs 8 * 3600 whole cycles of 5 gold by morning, and 700 ms of the next one are
    /// already done. That rest must survive the restart, since a wait of only 300 ms brings the
    /// next 5. The mill is not automated, so its many 10-second cycles leave just one payout of 3,
    /// which has to be collected by hand.
    /// </summary>
    [Fact]
    public void AfterANightTheAutomatedOneHasCollectedAndTheOtherWaitsWithOnePayout()
    {
        var evening = Begin(null, START);
        evening.Generator("inn").Buy();
        evening.Generator("inn").Automate();
        evening.Generator("mill").Buy();
        Save(evening);

        var morning = Begin(evening, START + 8 * HOUR + 700);
        Assert.Equal(8 * 3600 * 5, morning.gold);
        Assert.Equal((GeneratorStateType.WaitToCollect, GeneratorStateType.AutoCollect), (morning.Generator("mill").generatorStateType, morning.Generator("inn").generatorStateType));
        morning.Generator("mill").Collect(1);
        Assert.Equal(8 * 3600 * 5 + 3, morning.gold);
        morning.Wait(300);
        Assert.Equal(8 * 3600 * 5 + 3 + 5, morning.gold);
    }

    /// <summary>
    /// "short" doubles for 10 minutes and "long" triples for 30. Cycles 1 to 599 pay six times, 600
    /// to 1799 three times and 1800 to 7200 once, which makes 7200 cycles and 5 * 12595 = 62975
    /// gold. Both ways of being away, a restart from the save and a Leave in the same game, must
    /// give this sum.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABoostCountsUpToItsEndAndNoLonger(bool restart)
    {
        var game = Begin(null, START);
        game.Generator("inn").Buy();
        game.Generator("inn").Automate();
        game.Boost("long").Activate();
        game.Boost("short").Activate();
        Save(game);

        // 600 cycles with both, 1200 with one, 5400 with none; the cycle that ends with a boost is paid without it
        const double expected = 5 * (599 * 2 * 3 + 1200 * 3 + 5401);
        if (restart)
        {
            game = Begin(game, START + 2 * HOUR);
        }
        else
        {
            game.Leave(2 * HOUR);
        }
        Assert.Equal(expected, game.gold);
        Assert.False(game.Boost("long").isActive || game.Boost("short").isActive);
    }

    /// <summary>
    /// Each handler notes the gold at the moment of its call. The first event must therefore come
    /// before any payout, with 0 gold, and the second after all 3600 cycles, with 18000. Both carry
    /// the same length of time.
    /// </summary>
    [Fact]
    public void TheTimeAwayIsAnnouncedBeforeAndAfter()
    {
        var game = Begin(null, START);
        game.Generator("inn").Buy();
        game.Generator("inn").Automate();
        var told = new List<(string, long, double)>();
        game.events.Subscribe<OfflineProgressEvent>(gameEvent => told.Add(("begin", gameEvent.timeOffline, game.gold)));
        game.events.Subscribe<OfflineProgressEndEvent>(gameEvent => told.Add(("end", gameEvent.timeOffline, game.gold)));
        game.Leave(HOUR);
        Assert.Equal([("begin", HOUR, 0), ("end", HOUR, 3600 * 5)], told);
    }

    /// <summary>
    /// Catching up in one step or in thirty must not differ. The boost "long" adds two further
    /// payouts to 1799 cycles, as the cycle that ends together with it is paid without it; this is
    /// the 2 * 1799 in the sum.
    /// </summary>
    [Fact]
    public void AMonthAtOnceGivesWhatItsDaysGive()
    {
        var (month, days) = (Begin(null, START), Begin(null, START));
        foreach (var game in new[] { month, days })
        {
            game.Generator("inn").Buy();
            game.Generator("inn").Automate();
            game.Boost("long").Activate();
            Save(game);
        }
        month.Leave(30 * 24 * HOUR);
        for (var day = 0; day < 30; day++)
        {
            days.Leave(24 * HOUR);
        }
        Assert.Equal(days.gold, month.gold);
        Assert.Equal(5 * (30 * 24 * 3600 + 2 * 1799), month.gold);
    }

    /// <summary>
    /// The inn is shared because it is not content specific. Content "two" earns 100 cycles * 5 =
    /// 500 gold with it, and the return to "one" happens at the same device time. Were the inn's
    /// time counted from the last visit to "one", those 100 seconds would be paid again there; the
    /// expected gold is 0. The chest's timer must likewise keep its end.
    /// </summary>
    [Fact]
    public void WhatTwoContentsShareIsNotStartedAnewByTheCatchUp()
    {
        var first = Visit(null, "one");
        first.Generator("inn").Buy();
        first.Generator("inn").Automate();
        Save(first);
        var second = Visit(first, "two");
        second.Wait(100_000);
        Chest(second).Initialize();
        Save(second);
        var (gold, chestEnd) = (second.gold, Chest(second).timerSubscription.endTimestamp);

        // Each content has its own gold
        var back = Visit(second, "one", game => game.events.Subscribe<StageInitializedEvent>(_ => Chest(game).Initialize()));

        Assert.Equal((500, 0, chestEnd), (gold, back.gold, Chest(back).timerSubscription.endTimestamp));

        static TimerTrunk Chest(TestGame game) => game.Resolve<ILoaderService>().LoadEntity<TimerTrunk, ITimedRewardData>("chest")!;

        static TestGame Visit(TestGame? earlier, string contentId, Action<TestGame>? prepare = null)
        {
            var game = new TestGame(earlier?.Resolve<ISerializer>(), earlier?.deviceTime ?? START);
            game.AddGenerator("inn", payout: 5, isContentSpecific: false);
            game.data.AddData<ITimedRewardData>(new TimerTrunkData("chest", "", 3600, 600, false));
            game.data.AddData<IStageData>(A.StageData().WithId("stage").WithGeneratorEntityIds("inn").Build());
            game.data.AddData<IContentData>(new ContentData(contentId, ["stage"], [], []));
            // Runs before Play, so that a handler subscribed here also hears the events of the
            // start itself.
            prepare?.Invoke(game);
            game.Play(contentId);
            return game;
        }
    }

    /// <summary>
    /// A number lets hours pass, a name of a content travels there or starts it anew, that of a boost activates it.
    /// Paid are the hours that the last content was left alone.
    /// </summary>
    [Theory]
    [InlineData("town regatta 9 spell town", 9)]
    [InlineData("regatta town 9 spell regatta", 9)]
    [InlineData("town spell regatta 9 town", 9 + 2)]
    [InlineData("town day regatta 24 town", 24 + 24)]
    [InlineData("town regatta 1 spell 1 spell 7 town", 9 + 4)]
    [InlineData("town regatta 1 spell 3 spell 3 spell 1 town", 8 + 5)]
    [InlineData("town regatta noon 3 spell 3 noon 3 town", 9 + 4 + 2 + 4)]
    [InlineData("town regatta spell noon 3 town", 10 + 2 + 1)]
    [InlineData("town regatta 1 spell 1 regatta 7 regatta town", 9 + 2)]
    [InlineData("town regatta 1 spell 1 town 5", 7 + 2)]
    [InlineData("town spell 1 regatta old 5 town", 5 + 1)]
    [InlineData("town regatta 5 spell 1 old 2 town", 8 + 2)]
    [InlineData("town regatta 30 spell -24 1 town", 7 + 1)]
    [InlineData("town regatta 30 spell 1 back regatta 3 town", 10 + 2)]
    [InlineData("town spell 25 back town regatta 1 town", 1)]
    public void TheTimeAwayIsBoostedForTheHoursInWhichTheBoostRan(string story, double paid)
    {
        // Two stories traced: in "1 spell 1 spell 7" the second activation lengthens the running
        // boost, from hour 1 to hour 5, so 9 hours are paid plus 4. In "spell noon 3" the factors
        // multiply, giving 2 * 5 for the first hour, 2 for the second and 1 for the third.
        TestGame? game = null;
        foreach (var step in story.Split(' '))
        {
            if (double.TryParse(step, out var hours))
            {
                game!.Leave((long)(hours * HOUR));
            }
            else if (step == "back")
            {
                // Sets the clock back a day without telling the running game; the next game built
                // by Travel starts from this time.
                game!.deviceTime -= 24 * HOUR;
            }
            else if (step == "old")
            {
                ForgetNewFields(game!, "spell");
            }
            else if (step is "town" or "regatta")
            {
                game = Travel(game, step);
            }
            else
            {
                game!.Boost(step).Activate();
            }
        }
        // The inn earns one gold a second, so gold / 3600 is the number of hours paid. The
        // tolerance of 0.01 hours leaves room for 36 cycles, enough for the single cycles at the
        // edges of a boost.
        Assert.Equal(paid, game!.gold / 3600, 0.01);
        Assert.True(((TimedBoostSavedData)game.Boost("spell").boostSavedData).timeCompleted >= 0);

        static TestGame Travel(TestGame? earlier, string contentId)
        {
            if (earlier is not null)
            {
                // Emptied before the save, so that a later visit to this content shows only what
                // was earned since.
                earlier.gold = 0;
                Save(earlier);
            }
            var game = new TestGame(earlier?.Resolve<ISerializer>(), earlier?.deviceTime ?? START);
            game.AddGenerator("inn");
            game.AddBoost("spell", 2 * HOUR, 8 * HOUR, ForAll(TIMES_PAYOUT, 2));
            game.AddBoost("day", 24 * HOUR, 24 * HOUR, ForAll(TIMES_PAYOUT, 2));
            game.AddBoost("noon", HOUR, HOUR, ForAll(TIMES_PAYOUT, 5));
            game.data.AddData<IStageData>(A.StageData().WithId("stage").WithGeneratorEntityIds("inn").Build());
            game.data.AddData<IContentData>(new ContentData(contentId, ["stage"], [], []));
            game.Play(contentId);
            // True only on the first visit to a content; later the inn comes back bought from the
            // save, and buying again would change its payout.
            if (!game.Generator("inn").IsBought())
            {
                game.Generator("inn").Buy();
                game.Generator("inn").Automate();
            }
            return game;
        }

        // Stores the boost's record without the two fields, as a save that lacks them would hold
        // it. The hours must then still be boosted, as in "spell 1 regatta old 5 town", where one
        // hour of the boost is left and 5 + 1 are paid.
        static void ForgetNewFields(TestGame game, string boost)
        {
            var record = JObject.Parse(StoredJson.Write(game.Boost(boost).boostSavedData));
            record.Remove("_timeStarted");
            record.Remove("_pastRuns");
            game.Resolve<ISerializer>().Serialize(boost, StoredJson.Read<TimedBoostSavedData>(record.ToString()));
        }
    }

    /// <summary>
    /// With null for the earlier game a new user starts; otherwise its serializer is handed on and
    /// the new game reads what was saved there. The same generators and boosts are defined each
    /// time, so that saved records find their data again.
    /// </summary>
    private static TestGame Begin(TestGame? earlier, long deviceTime)
    {
        var game = new TestGame(earlier?.Resolve<ISerializer>(), deviceTime);
        game.AddGenerator("inn", payout: 5);
        game.AddGenerator("mill", payout: 3, seconds: 10);
        game.AddBoost("short", HOUR / 6, HOUR, ForAll(TIMES_PAYOUT, 2));
        game.AddBoost("long", HOUR / 2, HOUR, ForAll(TIMES_PAYOUT, 3));
        return game.Start();
    }

    private static void Save(TestGame game) => ((SavedDataManager)game.Resolve<ISavedDataManager>()).SerializeSavedData();
}
