/*
 * Tests a chest that pays a reward when its countdown has run out and then starts the next one. A
 * test loads the chest and calls Initialize, which starts the countdown or resumes the saved one,
 * and then moves the time with Wait or with a restart after some time away.
 */
namespace Tivra.Tests.Progression;

public class TimerTrunkTests
{
    private const long MINUTE = 60_000;

    private static Town Start(Town? earlier = null, long timeAway = 0) => new Town(earlier, timeAway)
        .Define<ITimedRewardData>(new TimerTrunkData("chest", "ten_gems", 4 * 3600, 60, true)).OpenPlain();

    private static TimerTrunk Chest(Town town) => town.Load<TimerTrunk, ITimedRewardData>("chest");

    [Fact]
    public void TheFirstCountdownIsShortAndTheLaterOnesAreLongAlsoAfterARestart()
    {
        var town = Start();
        var chest = Chest(town);
        chest.Initialize();
        Assert.Equal(MINUTE, chest.durationRemaining);
        // Comes before the minute is over, so it pays nothing and leaves the countdown running.
        chest.Claim();
        Assert.Equal(0, town.Owned("gems"));

        town.Wait(MINUTE);
        var order = new List<string>();
        // Subscribed only now, after Initialize, so that the list holds the events of the claim
        // alone.
        town.events.Subscribe<ClaimTimedRewardPlayerEvent>(_ => order.Add("open"));
        town.events.Subscribe<TimerTrunkInitializePlayerEvent>(_ => order.Add("new start"), chest);
        town.events.Subscribe<TimerTrunkStartEvent>(_ => order.Add("start"), chest);
        chest.Claim();

        Assert.Equal(["open", "new start", "start"], order);
        Assert.Equal(10, town.Owned("gems"));
        Assert.Equal(240 * MINUTE, chest.durationRemaining);
        var end = chest.timerSubscription.endTimestamp;

        var again = Chest(Start(town, 10 * MINUTE));
        again.Initialize();
        // The saved countdown keeps its absolute end, so the ten minutes away count: 230 of the
        // 240 are left and the chest is still closed.
        Assert.Equal(end, again.timerSubscription.endTimestamp);
        Assert.False(again.CanClaim());
    }

    [Fact]
    public void ACountdownThatRanOutWhileAwayIsAnnouncedOnReturn()
    {
        var town = Start();
        Chest(town).Initialize();

        town = Start(town, 10 * MINUTE);
        // Has to subscribe before Initialize, which is where the chest finds its minute long over
        // and announces it.
        var available = town.Count<TimerTrunkAvailableEvent>();
        Chest(town).Initialize();

        Assert.Equal(1, available());
        Assert.Equal(1f, Chest(town).progressPercentage);
        Assert.True(Chest(town).CanClaim());
    }

    [Fact]
    public void AChestThatWasNeverStartedPaysNothing()
    {
        var town = Start();
        var chest = Chest(town);

        // Without Initialize there is no countdown, and that must not be taken for one that has
        // run out.
        Assert.False(chest.CanClaim());
        chest.Claim();
        Assert.Equal(0, town.Owned("gems"));
    }

    [Fact]
    public void AChestLeavesTheClockWithItsContent()
    {
        var town = Start();
        var chest = Chest(town);
        chest.Initialize();

        town.events.Dispatch(town.events.Get<ClearContentPlayerEvent>());

        Assert.False(town.clock.IsSubscribed(chest));
    }
}
