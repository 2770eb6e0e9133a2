/*
 * Checks how the game catches up on time spent paused. A night is made by pausing the host, moving
 * the house's clock and resuming, after which the game asks the server for the time. The first
 * test compares coins and server time with the clock, before and after a restart; the second taps
 * while the answer is still under way.
 */
using Brannock.App;
using Brannock.Offers;
using Brannock.Server;
using Brannock.Tests.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.Saves;

public sealed class SleepTests : IDisposable
{
    private static readonly TimeSpan s_night = TimeSpan.FromHours(8);

    private readonly GameHouse _house = new() { IsQuiet = true };

    public void Dispose() => _house.Dispose();

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(false, 2)]
    public void A_night_of_sleep_is_welcomed_and_paid_once(bool framesCountTheSleep, int lostAnswers)
    {
        _house.ExpectError("The connection was closed");
        _house.Start();
        var business = _house.Get<IContent>().currentStage!.generatorEntities[0]!;
        business.Buy();
        business.generatorEntitySavedData.Automate();
        _house.Quit();
        _house.Start();
        business = _house.Get<IContent>().currentStage!.generatorEntities[0]!;
        // Measured only after the restart, when the business is already automated. Duration is in
        // milliseconds, hence the 1000.
        var (coins, start, coinsASecond) = (_house.Coins, _house.Time.GetUtcNow(), business.payout * 1000 / business.duration);
        _house.Server.Faults.Plan("GET /time*", [.. Enumerable.Repeat(new Fault { Drop = true }, lostAnswers)]);

        _house.Host.Pause();
        _house.Time.Advance(s_night);
        _house.Host.Resume();
        // This single frame claims to have lasted all eight hours, so paying for both the frame
        // and the pause would give about twice too much.
        if (framesCountTheSleep) _house.Game.Loop.Frame((float)s_night.TotalSeconds);
        _house.RunUntil(() => _house.Get<ScreenManager>().IsShown<OfflineProfitScreen>(), limit: 30);

        Assert.Equal(s_night.TotalSeconds, _house.Get<OfflineProgressInfo>().OfflineTimestamp / 1000.0, 5.0);
        AssertPaidUpToNow();
        _house.Quit();
        _house.Start().Run(1);
        AssertPaidUpToNow();
        Assert.False(_house.Get<ScreenManager>().IsShown<OfflineProfitScreen>());

        // Start and coins stay the same across the restart, so a second payment for the night
        // would go far beyond the tolerance of two payouts.
        void AssertPaidUpToNow()
        {
            var now = _house.Time.GetUtcNow();
            Assert.Equal(now.UtcDateTime, _house.Get<ServerTime>().CurrentServerTime, TimeSpan.FromSeconds(1));
            Assert.Equal((now - start).TotalSeconds * coinsASecond, _house.Coins - coins, 2 * business.payout);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    public void The_town_takes_no_tap_while_it_waits_to_hear_how_long_it_slept(int secondsToAnswer)
    {
        const string BUY_BUTTON = "generator_puddle_course//BuyButton";
        _house.Start().Run(1);
        var business = _house.Get<IContent>().latestStage.generatorEntities[0]!;
        _house.Server.Faults.Plan("GET /time*", new Fault { Delay = TimeSpan.FromSeconds(secondsToAnswer) });

        _house.Host.Pause();
        _house.Time.Advance(s_night);
        _house.Host.Resume();
        _house.Host.TapAt(_house.Host.ScreenPoint(_house.Host.Find(BUY_BUTTON)));
        Assert.False(business.IsBought());

        // 2.5 seconds is longer than the short delay but far less than 30, so in the second case
        // the town has to open again before the answer is in.
        _house.Run(2.5f);
        _house.Host.Tap(BUY_BUTTON);
        Assert.True(business.IsBought());
    }
}
