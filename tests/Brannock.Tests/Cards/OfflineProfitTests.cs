/*
 * Checks what the town earns while the player is away, and how that is reported, paid and doubled
 * by a video. The constructor starts a game whose first business is automated and whose ad manager
 * is Videos, so a test can choose the outcome of an ad. Most tests note the coins, go away through
 * Leave, and compare the gain with AssertGain, which allows for what the business earns meanwhile.
 * Dispose also checks the errors, so a test fails on any that was collected along the way.
 */
using System.Globalization;
using Autofac;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.Cards;

public sealed class OfflineProfitTests : IDisposable
{
    private readonly Videos _videos = new();
    private readonly GameHouse _house;

    public OfflineProfitTests()
    {
        _house = new() { Replace = builder => builder.RegisterInstance<IAdvertiseManager>(_videos) };
        _house.Start().Play();
        var business = _house.Get<IContent>().currentStage!.generatorEntities[0]!;
        // The tests need a business that earns without taps, hence the check right after.
        business.Automate();
        Assert.True(business.IsAutomated());
        _house.Run(1);
    }

    private bool IsWelcomed => _house.Get<ScreenManager>().IsShown<OfflineProfitScreen>();

    public void Dispose()
    {
        // The house closes first, so that errors from shutting down are counted too.
        _house.Dispose();
        Assert.Empty(_house.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_hour_away_is_paid_and_shown_once(bool isMinimised)
    {
        var before = _house.Coins;
        Leave(TimeSpan.FromHours(1), isMinimised);

        var earned = _house.Coins - before;
        // The errors are part of the tuple so that a failure prints their texts beside the other
        // values.
        Assert.Equal((true, true, ""), (earned > 0, IsWelcomed, string.Join("\n", _house.Errors)));
        Assert.Equal((earned.ToDisplayableString(), "You were away for 1h.\nThe drizzle asked after you.", true),
            (On<OfflineProfitScreen>("QuantityText").Need<Label>().Text, On<OfflineProfitScreen>("TimeText").Need<Label>().Text, _house.Shows("WatchAdButton")));

        // The counter is read before the tap and compared for two seconds after it. Paying out
        // must not make the label show less than it did with the report open.
        var (counted, end) = (Counter(), _house.Host.Loop.Time.RealNow + 2);
        _house.Host.Tap(On<OfflineProfitScreen>("ConfirmButton"));
        _house.RunUntil(() =>
        {
            Assert.True(Counter() >= counted, "The counter has fallen back");
            return _house.Host.Loop.Time.RealNow >= end;
        });
        AssertGain(earned, before);
        Leave(TimeSpan.FromSeconds(30), isMinimised);
        Assert.False(IsWelcomed);

        // Turns the label back into a number: "12.5K" gives 12500 and "870" gives 870. K is the
        // only suffix it knows, so the amounts here must stay below the next one.
        double Counter()
        {
            var text = _house.TextOf("HomeIdleCurrencyText");
            return double.Parse(text.TrimEnd('K'), CultureInfo.InvariantCulture) * (text.EndsWith('K') ? 1000 : 1);
        }
    }

    [Theory]
    [InlineData(false, false, "Welcome back!", "You were away for 1h.\nThe drizzle asked after you.", "Watch a video")]
    [InlineData(true, false, "Welcome back!", "You were away for 1h.\nThe drizzle asked after you.", "Skip video")]
    [InlineData(false, true, "That was quick!", "It said 1h on the label.\nThe town made the most of it.", null)]
    public void It_tells_who_was_away_from_who_skipped_an_hour_and_a_member_from_who_watches(
        bool isMember, bool isSkip, string title, string time, string? video)
    {
        if (isMember)
        {
            // The subscription goes straight into the ledger without a purchase, and the products
            // are loaded after that change.
            _house.Get<ShopLedger>().Change(static entries => entries with { Subscriptions = [new("hc_subscription_1999", 0, long.MaxValue / 2)] });
            _house.Get<PurchaseService>().LoadProducts();
        }
        if (isSkip)
        {
            var hour = _house.Get<ICurrencyManager>().GetCurrency<CorvaneTimeSkipCurrency>("time_skip_hour")!;
            hour.Add(1);
            Assert.True(_house.Get<TimeSkipService>().TryUse(hour));
            _house.Run(1);
        }
        else Leave(TimeSpan.FromHours(1), isMinimised: true);

        // A label that is hidden counts as null, which is what the skipped hour expects for the
        // video.
        string? TextOf(string name) => On<OfflineProfitScreen>(name) is { ActiveInTree: true } node ? node.Need<Label>().Text : null;
        Assert.Equal((true, title, time, video), (IsWelcomed, TextOf("TitleText"), TextOf("TimeText"), TextOf("AdTitle")));
        // A key goes on, but decides nothing about a video
        _house.Host.Press(Keys.Space);
        _house.Run(1);
        // The key closes the report of a skipped hour, which offers no video, and leaves the other
        // one open.
        Assert.Equal(!isSkip, IsWelcomed);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_report_that_waits_behind_a_dialog_outlasts_a_second_time_away(int seconds)
    {
        // While this dialog is open the report has to wait, so the second absence falls into the
        // same report.
        _house.Get<ScreenManager>().GetScreen<SumsScreen>().Show(new SumsScreenController(12, 30));
        Leave(TimeSpan.FromMinutes(5), isMinimised: true);
        var info = _house.Get<OfflineProgressInfo>();
        var (earned, before) = (info.Quantity, _house.Coins);
        Leave(TimeSpan.FromSeconds(seconds), isMinimised: true);
        Assert.False(IsWelcomed);

        _house.Get<ScreenManager>().GetScreen<SumsScreen>().Hide();
        _house.RunUntil(() => IsWelcomed, limit: 5);

        // Both absences add up, and the stored value is in milliseconds: five minutes and 30
        // seconds give 330.
        Assert.Equal(300 + seconds, info.OfflineTimestamp / 1000.0, 3.0);
        // The coins gained since the first return are what the second absence paid, and the report
        // must have grown by just that.
        Assert.Equal(earned + _house.Coins - before, info.Quantity, 5.0);
    }

    /// <summary>
    /// The two values lie on either side of two minutes. Both are paid, but only the longer one
    /// brings up the report.
    /// </summary>
    [Theory]
    [InlineData(118, false)]
    [InlineData(121, true)]
    public void A_short_walk_is_paid_without_a_word(int seconds, bool isShown)
    {
        var before = _house.Coins;
        Leave(TimeSpan.FromSeconds(seconds), isMinimised: true);
        Assert.Equal((true, isShown), (_house.Coins > before, IsWelcomed));
    }

    /// <summary>
    /// Null is a video that was watched and leads straight to the reward. With error 3 a message
    /// comes first and the reward still follows; with NO_CONNECTION the message is all there is.
    /// </summary>
    [Theory]
    [InlineData(null, "RewardScreen")]
    [InlineData(3, "GenericScreen")]
    [InlineData(AdError.NO_CONNECTION, "GenericScreen")]
    public void A_video_pays_the_same_again_unless_the_connection_is_missing(int? error, string answer)
    {
        (_videos.IsThere, _videos.Error) = (true, error is { } code ? new(code) : null);
        var before = _house.Coins;
        Leave(TimeSpan.FromHours(1), isMinimised: true);
        var earned = _house.Get<OfflineProgressInfo>().Quantity;

        Tap<OfflineProfitScreen>("WatchAdButton");
        Assert.Equal(answer, _house.Get<ScreenManager>().GetLastScreen()?.GetType().Name);
        if (error is not null) Tap<GenericScreen>("ConfirmButton");
        if (error != AdError.NO_CONNECTION) Tap<RewardScreen>("ConfirmButton");
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);
        // The profit itself was paid on the return, so the factor 2 is that payment and the same
        // again from the video.
        AssertGain(earned * (error == AdError.NO_CONNECTION ? 1 : 2), before);
        // Nothing may be left over here, or the profit could be paid once more later.
        Assert.Equal(0, _house.Get<UncollectedProfit>().Pay());
    }

    [Fact]
    public void A_reward_that_was_not_taken_comes_at_the_next_start_once()
    {
        _videos.IsThere = true;
        Leave(TimeSpan.FromHours(1), isMinimised: true);
        var earned = _house.Get<OfflineProgressInfo>().Quantity;
        Tap<OfflineProfitScreen>("WatchAdButton");
        // Each round quits and starts again with no time in between. The first brings back the
        // reward that was never confirmed, with its coins already paid. The second must bring
        // neither the screen nor the coins.
        for (var i = 0; i < 2; i++)
        {
            var before = _house.Coins;
            Leave(TimeSpan.Zero, isMinimised: false);
            Assert.Equal(i == 0, _house.Get<ScreenManager>().IsShown<RewardScreen>());
            AssertGain(i == 0 ? earned : 0, before);
        }
    }

    [Fact]
    public void A_kill_after_the_reward_was_taken_does_not_bring_it_again()
    {
        _videos.IsThere = true;
        Leave(TimeSpan.FromHours(1), isMinimised: true);
        Tap<OfflineProfitScreen>("WatchAdButton");
        Tap<RewardScreen>("ConfirmButton");
        var taken = _house.Coins;
        // After a kill the game cannot rely on an orderly end, so the taking must have been stored
        // when the reward was confirmed.
        _house.Kill();
        _house.Start().Run(1);

        Assert.False(_house.Get<ScreenManager>().IsShown<RewardScreen>());
        Assert.Equal(taken, _house.Coins, 10.0);
    }

    [Fact]
    public void A_reward_that_an_earlier_version_left_on_the_device_is_paid()
    {
        _house.Preferences.SetLostOfflineProfit(5000);
        var before = _house.Coins;
        Leave(TimeSpan.Zero, isMinimised: false);

        AssertGain(5000, before);
        // The entry has to be cleared when it is paid, or the next start would pay the 5000 again.
        Assert.Equal(0, _house.Preferences.GetLostOfflineProfit());
    }

    /// <summary>The business goes on earning a little.</summary>
    private void AssertGain(double expected, double before) => Assert.InRange(_house.Coins - before, expected, expected + 10);

    /// <summary>
    /// Searches only below the screen's own node, because names such as ConfirmButton occur in
    /// several screens.
    /// </summary>
    private Node On<T>(string name) where T : Component, IUIScreen => _house.Get<ScreenManager>().GetScreen<T>().Node.Find(name)!;

    private void Tap<T>(string name) where T : Component, IUIScreen
    {
        _house.Host.Tap(On<T>(name));
        _house.Run(1);
    }

    /// <summary>
    /// A minimised game stays alive: it is paused and runs in steps of a whole second, so an hour
    /// takes 3600 frames, and the old step is back before it resumes. Otherwise the game quits, the
    /// clock moves on while nothing runs, and a new start follows. Either way stories are ended and
    /// one more second runs, so that the report can come up.
    /// </summary>
    private void Leave(TimeSpan time, bool isMinimised)
    {
        if (isMinimised)
        {
            _house.Host.Pause();
            (_house.Host.Step, var step) = (1, _house.Host.Step);
            _house.Run((float)time.TotalSeconds);
            _house.Host.Step = step;
            _house.Host.Resume();
        }
        else
        {
            _house.Quit();
            _house.Time.Advance(time);
            _house.Start();
        }
        _house.EndStories();
        _house.Run(1);
    }

    /// <summary>
    /// Ads without a network or a wait: ShowAd calls back before it returns, with success as long
    /// as Error is null and with that error otherwise. IsThere alone decides whether an ad is
    /// ready.
    /// </summary>
    private sealed class Videos : IAdvertiseManager
    {
        public bool IsThere { get; set; }
        public AdError? Error { get; set; }

        public int AmountAdsViewed => 0;

        public void Init() { }

        public void OnPause(bool pause) { }

        public bool IsAdReady() => IsThere;
        public float GetLoadAdsTimeout() => 1;
        public int GetAmountByPlacement(IContent content, string placementId) => 1;
        public void SubscriptionSkipVideoReward(IContent content, string placementId, Action<int> onAdSuccess) => onAdSuccess(1);

        public void ShowAd(IContent content, string placementId, Action<int> onAdSuccess, Action<AdError, int> onAdViewedFail)
        {
            if (Error is null) onAdSuccess(1);
            else onAdViewedFail(Error, 1);
        }
    }
}
