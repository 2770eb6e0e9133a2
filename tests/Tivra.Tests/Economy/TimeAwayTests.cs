using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Tivra.Tests.Economy;

public class TimeAwayTests
{
    private const long HOUR = 3_600_000;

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
            prepare?.Invoke(game);
            game.Play(contentId);
            return game;
        }
    }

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
