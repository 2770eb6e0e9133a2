/*
 * Follows the offers that a chapter sets off: the picnic starts with it, and the leftovers come
 * half an hour after a picnic that ran out unbought. The house is started at that chapter before
 * each test. Time moves in two ways, by Pass while the game is running and by ComeBackAfter while
 * it is closed, because an offer has to end and begin correctly in both.
 */
using Brannock.Offers;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.Offers;

/// <summary>The offers of a chapter that begins as it does for a player.</summary>
public sealed class OfferTriggerTests : IDisposable
{
    private const string PICNIC = "offer_picnic", LEFTOVERS = "offer_leftovers";

    private readonly GameHouse _house = new GameHouse { Stage = "stage_003" }.Start();

    /// <summary>
    /// Keeps the collection's order, not the order of starting, and the assertions compare it as a
    /// sequence.
    /// </summary>
    private IEnumerable<string> Running =>
        _house.Get<OfferCollection>().All.Where(static o => o.isActive).Select(static o => o.staticDataId);

    public void Dispose() => _house.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_picnic_starts_with_the_chapter_and_left_unbought_brings_the_leftovers(bool runsOutWhileAway)
    {
        _house.Run(1);
        Assert.Equal(["offer_endless", PICNIC], Running);
        Assert.Equal("1h 59m", _house.TextOf("offer_picnic_button//TimerText"));

        // The two hours run out either while the game is shut or before the player's eyes, and
        // what follows must be the same.
        if (runsOutWhileAway) ComeBackAfter(TimeSpan.FromHours(2));
        else _house.Pass(TimeSpan.FromHours(2));
        // One minute short of the half hour, so nothing new may run yet.
        ComeBackAfter(TimeSpan.FromMinutes(29));
        Assert.Equal(["offer_endless"], Running);
        Assert.False(_house.Shows("offer_picnic_button"));

        _house.Pass(TimeSpan.FromMinutes(1));
        Assert.True(_house.Shows("offer_leftovers_button"));
        // Twelve hours end the leftovers. The six after that, with a restart in between, show that
        // neither offer comes round again.
        _house.Pass(TimeSpan.FromHours(12));
        ComeBackAfter(TimeSpan.FromHours(3));
        _house.Pass(TimeSpan.FromHours(3));
        Assert.Equal(["offer_endless"], Running);
    }

    /// <summary>
    /// In the first case the leftovers are already running when the clock goes back ten minutes,
    /// and they must stay. In the second they are still waiting when it goes back a whole day, and
    /// the wait must not grow by that day: 31 minutes later they run.
    /// </summary>
    [Theory]
    [InlineData(31, 10, true)]
    [InlineData(1, 24 * 60, false)]
    public void A_clock_that_is_put_right_neither_ends_an_offer_nor_makes_it_endless_nor_puts_it_off(int passed, int back, bool isRunning)
    {
        _house.Run(1);
        _house.Pass(TimeSpan.FromHours(2));
        _house.Pass(TimeSpan.FromMinutes(passed));

        _house.Pass(TimeSpan.FromMinutes(-back));
        ComeBackAfter(TimeSpan.Zero);

        Assert.Equal(isRunning, _house.Shows("offer_leftovers_button"));
        _house.Pass(TimeSpan.FromMinutes(31));
        Assert.Equal([LEFTOVERS, "offer_endless"], Running);
        _house.Pass(TimeSpan.FromHours(12));
        Assert.Equal(["offer_endless"], Running);
    }

    [Fact]
    public void A_picnic_that_was_bought_ends_once_and_leaves_nothing_over()
    {
        var ends = 0;
        _house.Run(1);
        _house.Get<IEventManager>().Subscribe<SpecialOfferEndedEvent>(_ => ends++);
        var reward = _house.Get<IStoreManager>().GetProduct(PICNIC)!.Reward;
        // Consuming the reward directly stands for the purchase, without going through the payment
        // screens.
        reward.Consume(reward.Draw());
        // Passes the moment at which the picnic would have run out, which must not raise a second
        // end event. A start time of 0 shows that the leftovers never began.
        _house.Pass(TimeSpan.FromHours(2));

        Assert.Equal((1, 0), (ends, _house.Offer(LEFTOVERS).specialOfferSavedData.timeStartedInMilliseconds));
    }

    [Fact]
    public void The_first_offer_has_its_lesson()
    {
        _house.RestartWithLessons("lesson_offer");
        _house.EndStories();
        _house.WaitForLesson("lesson_offer");
        Assert.Equal(["offer_picnic_button"], _house.FollowLesson("lesson_offer"));
        Assert.True(_house.Get<ScreenManager>().AnyScreenShown);
    }

    /// <summary>
    /// Moves the clock while the game is shut, so the change is first met during start-up. The
    /// second of running lets offers end or begin before the caller asserts.
    /// </summary>
    private void ComeBackAfter(TimeSpan time)
    {
        _house.Quit();
        _house.Time.Advance(time);
        _house.Start().Run(1);
    }
}
