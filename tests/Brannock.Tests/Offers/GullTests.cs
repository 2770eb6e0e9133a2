/*
 * Plays the floating reward, a gull that crosses the town with a parcel, inside a simulated game.
 * The tests check what a parcel pays, when the next crossing is due and what holds the gull back.
 * Most go through TapGull, which plants the random draws, lets the gull fly in and taps it. They
 * then answer the dialog, if one opened, and run the house a little longer so that the payout has
 * landed before anything is asserted. Services are looked up on each use, so a test that quits and
 * starts the house doesn't keep one from before.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.Store;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Tests.Offers;

public sealed class GullTests : IDisposable
{
    private const string MULTIPLY = "CollectMultipliedRewardsButton";

    private readonly Shopper _shopper = new();

    private GameHouse House => _shopper.House;
    private FloatingRewardController Controller => House.Get<FloatingRewardController>();
    private FloatingRewardPointer Gull => Controller.FloatingRewardPointer!;
    private FloatingRewardSchedule Schedule => House.Get<FloatingRewardSchedule>();
    /// <summary>
    /// Measured against the server's clock, which the tests can move, so it falls below zero once
    /// the due time has passed.
    /// </summary>
    private double SecondsToNext => (Schedule.NextTime - House.Get<ServerTime>().CurrentServerTime).TotalSeconds;

    public void Dispose() => _shopper.Dispose();

    /// <summary>
    /// The first draw decides the parcel. 0.7 pays 15 with no dialog to answer, 0.5 lets the player
    /// take 15 or double it to 30 with a video, and 0.1 offers 45 for 5 Pearls. The shopper begins
    /// with 1000 Buttons and 500 Pearls.
    /// </summary>
    [Theory]
    [InlineData(0.7, "", 15, 0)]
    [InlineData(0.5, "CollectRewardsButton", 15, 0)]
    [InlineData(0.5, MULTIPLY, 30, 0)]
    [InlineData(0.1, MULTIPLY, 45, 5)]
    public void A_parcel_pays_plain_doubled_or_tripled(double luck, string button, double buttons, double price)
    {
        TapGull(luck);
        if (button.Length > 0) _shopper.Tap(button);
        // A priced multiplication asks for confirmation, while a free one opens a video that has
        // to be sat through.
        if (price > 0) _shopper.Tap("ConfirmButton");
        else if (button == MULTIPLY) _shopper.WatchVideo();
        House.Run(1);

        Assert.Equal((1000 + buttons, 500 - price), (_shopper[Shopper.BUTTONS], _shopper[Shopper.PEARLS]));
        Assert.Equal((false, null), (Gull.IsPlaying, _shopper.Top));
        Assert.InRange(SecondsToNext, 235, 480);
    }

    [Fact]
    public void A_video_that_fails_doubles_the_parcel_all_the_same()
    {
        House.ExpectError("error code = 509");
        House.Get<PracticeVideos>().FailsWith = AdError.NO_VIDEO;
        TapGull(0.5);
        _shopper.Tap(MULTIPLY);
        // The failed video leaves a dialog to confirm, and confirming it still pays 2 x 15, hence
        // 1030.
        _shopper.Tap("ConfirmButton");
        House.Run(1);

        Assert.Equal((1030, false, null), (_shopper[Shopper.BUTTONS], Gull.IsPlaying, _shopper.Top));
    }

    [Fact]
    public void A_parcel_that_was_shown_waits_for_whoever_quits_before_taking_it()
    {
        // This parcel is seen but not answered, so it has to survive the restart.
        TapGull(0.1);
        House.Run(1);
        House.Quit();
        House.Start().Run(1);

        // A draw of 0.7 would pay without a dialog, so the button tapped next shows that the kept
        // parcel came instead of a new one.
        TapGull(0.7);
        _shopper.Tap("CollectRewardsButton");
        House.Run(1);
        Assert.Equal(1015, _shopper[Shopper.BUTTONS]);

        // The kept parcel is used up now, so the same draw pays its 15 at once, with nothing to
        // tap.
        TapGull(0.7);
        House.Run(1);
        Assert.Equal((1030, null), (_shopper[Shopper.BUTTONS], _shopper.Top));
    }

    [Fact]
    public void Too_few_Pearls_buy_nothing_and_Back_takes_the_parcel_as_it_is()
    {
        // One Pearl short of the price of 5, so confirming must change neither balance.
        _shopper[Shopper.PEARLS] = 4;
        TapGull(0.1);
        _shopper.Tap(MULTIPLY);
        _shopper.Tap("ConfirmButton");
        Assert.Equal(1000, _shopper[Shopper.BUTTONS]);

        House.Host.Press(Keys.Escape);
        House.Run(1.5f);
        Assert.Equal((1015, 4, false), (_shopper[Shopper.BUTTONS], _shopper[Shopper.PEARLS], Gull.IsPlaying));
    }

    [Fact]
    public void The_gull_waits_for_a_dialog_before_and_during_its_crossing()
    {
        var dialog = House.Get<ScreenManager>().GetScreen<PiggyBankInfoScreen>();
        House.Wake();
        dialog.Show();
        // Eight minutes are 480 seconds, the longest wait these tests accept, so the gull is due
        // and the dialog alone holds it back.
        House.Pass(TimeSpan.FromMinutes(8));
        Assert.False(Gull.IsPlaying);

        dialog.Hide();
        House.Run(3);
        dialog.Show();
        House.Run(1);
        // Taken a second after the dialog opened. The same place another second later means the
        // crossing is paused, still playing but out of sight.
        var place = Gull.Node.Position;
        House.Run(1);
        Assert.Equal((true, place, false), (Gull.IsPlaying, Gull.Node.Position, House.Shows("FlyingBonus//Gull")));

        dialog.Hide();
        // A crossing that nobody taps must also end by setting the next time.
        House.RunUntil(() => !Gull.IsPlaying, limit: 11);
        Assert.InRange(SecondsToNext, 239, 480);
    }

    [Fact]
    public void Without_any_weight_the_gull_leaves_and_pays_nothing()
    {
        // With all four chances at 0 there is nothing to draw from, and the gull must still leave
        // when tapped.
        House.RestartWith([.. ((string[])["soft_currency", "hard_currency", "cards",
            "timeskip"]).Select(static k => ($"hoverboard_reward_{k}_chance", "0"))]);
        var before = _shopper.Holdings;
        TapGull(0.7);
        House.Run(1);

        Assert.Empty(_shopper.ChangesSince(before));
        Assert.False(Gull.IsPlaying);
    }

    [Fact]
    public void The_next_time_is_read_in_any_language_and_a_missed_one_comes_shortly()
    {
        // The time is saved under German conventions and loaded under American ones. If either
        // side followed the current culture, day and month could change places or parsing could
        // fail.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        Schedule.SetCollectNextTime();
        var next = Schedule.NextTime;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        _shopper.ComeBackAfter(TimeSpan.Zero);
        Assert.Equal(next, Schedule.NextTime);

        // A stored time that is already past must not be kept: loading moves it to ten seconds
        // from now.
        House.Get<IPrefsManager>().Set(FloatingRewardSchedule.FLOATING_REWARD_COLLECT_NEXT_TIME_KEY, "5/3/2026 9:00:00 AM");
        Schedule.Load();
        Assert.Equal(10, SecondsToNext, 0.1);
    }

    internal static void TapGull(GameHouse house, double luck)
    {
        var controller = house.Get<FloatingRewardController>();
        // The draws must be in place before the reward is shown, because showing it uses them up.
        controller.Random = new Draws(luck, 0);
        controller.ShowFloatingReward();
        // Gives the gull time to fly to where a tap can reach it.
        house.Run(4);
        house.Host.Tap("FlyingBonus//Gull");
    }

    private void TapGull(double luck) => TapGull(House, luck);

    /// <summary>
    /// Hands out the given numbers in order. One draw more than was planned throws on the empty
    /// queue, so a change in the number of draws shows up as a failing test.
    /// </summary>
    private sealed class Draws(params double[] numbers) : Random
    {
        private readonly Queue<double> _numbers = new(numbers);

        public override double NextDouble() => _numbers.Dequeue();
    }
}
