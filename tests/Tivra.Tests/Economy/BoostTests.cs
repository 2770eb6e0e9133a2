/*
 * Checks the life of a timed boost: stacking, its effect on payout, a restart from its own end
 * event, and a change of content. The constructor defines a boost of 4 hours with a maximum of 8
 * that doubles the payout of the inn, and each test starts the game itself.
 */
using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Tivra.Tests.Economy;

public class BoostTests
{
    private const long HOUR = 3_600_000;
    private readonly TestGame _game = new();

    public BoostTests()
    {
        _game.AddBoost("feast", 4 * HOUR, 8 * HOUR, ForAll(TIMES_PAYOUT, 2));
        _game.AddGenerator("inn", payout: 5);
    }

    [Fact]
    public void EachActivationAddsTimeUpToTheMaximum()
    {
        var feast = _game.Start().Boost("feast");
        // Ends in hours after START, with one hour between activations: 4, then 4 + 4 = 8. At hour
        // 2 six hours are left, and six plus four is cut to the maximum of 8, which gives 2 + 8 =
        // 10.
        foreach (var end in new[] { 4, 8, 10 })
        {
            feast.Activate();
            Assert.Equal(START + end * HOUR, feast.timedBoostSavedData.timeCompleted);
            _game.Wait(HOUR);
        }
        // Three hours have passed in the loop, so this stops one millisecond before the end at
        // hour 10.
        _game.Wait(7 * HOUR - 1);
        Assert.True(feast.isActive);
        _game.Wait(1);
        Assert.False(feast.isActive);
        feast.Activate();
        Assert.Equal(4 * HOUR, feast.timeRemaining);
    }

    [Fact]
    public void ProducersFollowItOnAndOff()
    {
        var inn = _game.Start().Generator("inn");
        inn.Buy();
        _game.Boost("feast").Activate();
        Assert.Equal(10, inn.payout);
        _game.Wait(4 * HOUR);
        Assert.Equal(5, inn.payout);
    }

    [Fact]
    public void StartedAnewInItsOwnEndItEndsAgain()
    {
        var inn = _game.Start().Generator("inn");
        inn.Buy();
        var feast = _game.Boost("feast");
        var ends = 0;
        _game.events.Subscribe<ToggleTimedBoostPlayerEvent>(toggled =>
        {
            // Restarts only at the first end; without the count each end would start the boost
            // again and it would never stay off.
            if (!toggled.active && ++ends == 1)
            {
                feast.Activate();
            }
        });
        feast.Activate();
        _game.Wait(4 * HOUR);
        Assert.Equal(10, inn.payout);
        _game.Wait(4 * HOUR);
        Assert.Equal((2, 5), (ends, inn.payout));
    }

    [Fact]
    public void AfterAChangeOfContentTheOldTimerNoLongerEndsTheSharedBoost()
    {
        var old = _game.Start().Boost("feast");
        old.Activate();
        _game.events.Dispatch(_game.events.Get<ClearContentPlayerEvent>());
        // Moving the saved end to hour 9 tells the two apart: at hour 5 the old timer's end at
        // hour 4 has passed, and still 9 - 5 = 4 hours remain.
        old.timedBoostSavedData.SetEndTime(START + 9 * HOUR);
        _game.Wait(5 * HOUR);
        Assert.Equal(4 * HOUR, old.timeRemaining);
    }
}
