/*
 * Covers rewarded videos from the request to the payout, including early closing, failures,
 * cool-down and members who skip them, and then the sunny spell, a timed boost that videos
 * prolong. Practice videos take the place of real ones and can be told to fail. Some tests call
 * the advertising manager directly with callbacks, others tap through the screens, and both check
 * the sound as well as the pay, since a video mutes the game while it plays.
 */
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Hud;
using Brannock.Offers;
using Brannock.Server;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.Offers;

public sealed class VideoTests : IDisposable
{
    private const string BONUS = BonusVideoAdManager.PLACEMENT, BUTTON = "BonusVideoButton";

    private readonly Shopper _shopper = new();

    private GameHouse House => _shopper.House;
    private IAdvertiseManager Videos => House.Get<IAdvertiseManager>();
    /// <summary>
    /// Loaded by its id on each use, so it belongs to the house that is running now.
    /// </summary>
    private TimedBoost Spell => House.Get<ILoaderService>().LoadEntity<TimedBoost, IBoostData>("boost_sunny_spell")!;

    public void Dispose() => _shopper.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_video_mutes_the_game_and_pays_the_later_request_once_unless_it_is_closed_early(bool closesEarly)
    {
        var (first, second, phases) = (new List<int>(), new List<int>(), new List<VideoPhase>());
        House.Get<PracticeVideos>().PhaseChanged += phases.Add;
        House.RunUntil(Videos.IsAdReady, limit: 2);
        // Two requests for the same placement in a row. The later one takes over, so the first
        // callback must stay silent and the second gets 20 once.
        foreach (var paid in (List<int>[])[first, second]) Videos.ShowAd(House.Get<IContent>(), BONUS, paid.Add,
            static (_, _) => Assert.Fail());
        House.Run(2);
        Assert.Equal(0, House.Get<Sounds>().Master);

        if (closesEarly) House.Host.Tap("CloseVideoButton");
        House.Run(5);

        Assert.Empty(first);
        Assert.Equal(closesEarly ? [] : [20], second);
        // Phases must come in the order of the enum. Closing early leaves out Ended and nothing
        // else.
        Assert.Equal(Enum.GetValues<VideoPhase>().Where(phase => !closesEarly || phase != VideoPhase.Ended), phases);
        // The sound returns either way, but a video closed early isn't counted as viewed.
        Assert.Equal((1, closesEarly ? 0 : 1), (House.Get<Sounds>().Master, House.Preferences.GetInt(AdvertiseManager.AMOUNT_ADS_VIEWED)));
    }

    [Fact]
    public void Only_the_video_that_reaches_the_threshold_is_marked_and_an_amount_of_0_is_a_value()
    {
        // With a threshold of 1 the first video is marked and the second isn't. The bonus amount
        // of 0 must be paid as 0 and not replaced by a default, while an unknown placement pays 1.
        House.RestartWith(("custom_ad_event_ad_amount", "1"), ("main_game_bonus_video_ad_reward_amount", "0"));
        var (marks, amounts) = (new List<bool>(), new List<int>());
        // Subscribed after the restart, so that the handler sits on the bus of the running game.
        House.Get<SignalBus>().Subscribe<RewardVideoSuccessSignal>(seen => marks.Add(seen.HasWatchedSpecificAdAmount));
        foreach (var placement in (string[])[BONUS, "unknown"])
        {
            House.RunUntil(Videos.IsAdReady, limit: 2);
            Videos.ShowAd(House.Get<IContent>(), placement, amounts.Add, static (_, _) => Assert.Fail());
            _shopper.WatchVideo();
        }

        Assert.Equal([true, false], marks);
        Assert.Equal([0, 1], amounts);
    }

    /// <summary>
    /// When no video is to be had, agreeing still pays the 20 and declining pays nothing, and the
    /// button goes in both cases. A missing connection pays nothing, but leaves the button for
    /// another try.
    /// </summary>
    [Theory]
    [InlineData(AdError.NO_VIDEO, "ConfirmButton", 20, false)]
    [InlineData(AdError.NO_VIDEO, "CancelButton", 0, false)]
    [InlineData(AdError.NO_CONNECTION, "ConfirmButton", 0, true)]
    public void A_failed_bonus_video_is_made_up_for_unless_the_connection_was_missing(int code, string answer, double paid,
        bool staysOffered)
    {
        House.ExpectError($"error code = {code}");
        House.Wake();
        House.Pass(TimeSpan.FromMinutes(15));
        if (code == AdError.NO_VIDEO) House.Get<PracticeVideos>().FailsWith = code;
        else House.Server.Faults.Plan("GET /health", [.. Enumerable.Repeat(new Fault { Drop = true }, 50)]);

        _shopper.Tap(BUTTON);
        _shopper.Tap("WatchButton");
        House.RunUntil(() => _shopper.Top is GenericScreen, limit: 15);
        _shopper.Tap(answer);

        Assert.Equal((1000 + paid, staysOffered, 1), (_shopper[Shopper.BUTTONS], House.Shows(BUTTON), House.Get<Sounds>().Master));
    }

    [Fact]
    public void The_debug_flag_fails_a_video_at_once()
    {
        House.ExpectError("error code = 509");
        House.Run(1);
        House.Preferences.SetInt(AdvertiseManager.FORCE_ADS_TO_FAIL_KEY, 1);
        (int, int)? failure = null;

        // Nothing runs between this call and the assertion, so the failure must be reported before
        // ShowAd returns. It carries the amount that the video would have paid.
        Videos.ShowAd(House.Get<IContent>(), BONUS, static _ => Assert.Fail(), (error, amount) => failure = (error.Code, amount));

        Assert.Equal(((509, 20), false), (failure, Videos.IsAdReady()));
    }

    [Fact]
    public void The_bonus_videos_cool_down_survives_a_restart_and_a_time_skip_shortens_it()
    {
        House.Wake();
        // Fifteen minutes is the wait after which the button appears.
        House.Pass(TimeSpan.FromMinutes(15));
        _shopper.Tap(BUTTON);
        _shopper.Tap("WatchButton");
        _shopper.WatchVideo();
        Assert.Equal((1020, false), (_shopper[Shopper.BUTTONS], House.Shows(BUTTON)));

        // Fourteen minutes away are still too few. The minute passed below completes the fifteen,
        // which shows that the wait was saved and counted on while the game was shut.
        _shopper.ComeBackAfter(TimeSpan.FromMinutes(14));
        House.Wake();
        House.Run(1);
        Assert.False(House.Shows(BUTTON));
        House.Pass(TimeSpan.FromMinutes(1));
        _shopper.Tap(BUTTON);
        // Declining starts the wait again too, without paying.
        _shopper.Tap("DontWatchButton");
        Assert.False(House.Shows(BUTTON));

        // An hour skipped is more than the wait, so the button is back without any change to the
        // clock.
        House.Get<SignalBus>().Fire(new OnCorvaneTimeSkipRemoveSignal((CorvaneTimeSkipCurrency)_shopper.Currencies.GetCurrency("time_skip_hour")!, 1));
        House.Run(0.1f);
        Assert.Equal((1020, true), (_shopper[Shopper.BUTTONS], House.Shows(BUTTON)));
    }

    [Fact]
    public void A_member_skips_the_video_of_a_button_on_the_map()
    {
        _shopper.Store.BuyProduct("hc_subscription_1999", null);
        _shopper.Tap("PayButton");
        _shopper.CollectBasket();
        _shopper.ComeBackWith(static data => data["IContentResourcesData"]![0]!["_bonusAdButtonResource"] = "BonusAdButton");
        // Read after the purchase and the restart, so that what the membership itself paid isn't
        // counted.
        var before = _shopper[Shopper.BUTTONS];
        House.Wake();
        House.Pass(TimeSpan.FromMinutes(15));

        House.Host.Find("BonusVideoOnMap").GetInChildren<Button>()!.Click();
        _shopper.Tap("WatchButton");

        // No video is waited for: the 20 arrive as soon as the button is tapped, and the count of
        // viewed videos stays 0.
        Assert.Equal((before + 20, 0, false), (_shopper[Shopper.BUTTONS], Videos.AmountAdsViewed, House.Shows("BonusVideoOnMap")));
    }

    /// <summary>
    /// The spell holds 8 hours at most. With 5 left, a video of 2 hours gives 7 and leaves room for
    /// 1 more; with 7 left, only 1 of the 2 fits. A video of 4 hours with 5 left is cut to 3. When
    /// full, the button just closes the screen.
    /// </summary>
    [Theory]
    [InlineData(4, 5, "+3 HOURS", "7h 59m", "Sunny enough")]
    [InlineData(null, 5, "+2 HOURS", "6h 59m", "+1 HOUR"), InlineData(null, 7, "+1 HOUR", "7h 59m", "Sunny enough")]
    public void The_sunny_spell_offers_what_still_fits_and_then_only_closes(
        int? otherHours, int hoursLeft, string offered, string leftAfter, string offeredAfter)
    {
        if (otherHours is { } hours) _shopper.ComeBackWith(data => data["IBoostData"]![0]!["_duration"] = hours * 3_600_000);
        // Four times 2 hours fill the spell to its limit of 8, and the time passed next leaves
        // just the hours that the case asks for.
        for (var i = 0; i < 4; i++) Spell.Activate();
        House.Pass(TimeSpan.FromHours(8 - hoursLeft));
        House.Get<MenuBottomHUD>().SetButtonSelected(MenuButtonTypes.ADS);
        House.Run(0.5f);
        Assert.Equal(offered, House.TextOf("AddHoursText"));

        _shopper.Tap("AddButton");
        _shopper.WatchVideo();
        Assert.Equal((leftAfter, offeredAfter), (House.TextOf("SliderText"), House.TextOf("AddHoursText")));
        _shopper.Tap("AddButton");
        // With room left the second tap opens another video, so a screen is on top; when full
        // there is none.
        Assert.Equal(offeredAfter == "Sunny enough", _shopper.Top is null);
    }

    [Fact]
    public void The_sunny_spell_shows_and_pays_twice_the_bonus_of_its_page()
    {
        var business = House.Get<IContent>().currentStage!.generatorEntities[0]!;
        // Taken before the page and the spell apply, so that the ratio at the end shows their
        // effect alone.
        var plain = business.payout;
        // Lets the page be upgraded directly, without first meeting what it requires.
        House.Preferences.SetInt(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, 1);
        House.Get<INodeManager>().Nodes["page_sunnier_spells"].Upgrade();
        House.Get<MenuBottomHUD>().SetButtonSelected(MenuButtonTypes.ADS);
        _shopper.Tap("WatchButton");
        _shopper.WatchVideo();

        Assert.Equal("2.5x", ((WatchAdScreen)_shopper.Top!).Node.Need<Label>("BonusText").Text);
        Assert.Equal(2.5, business.payout / plain, 0.001);
    }

    [Fact]
    public void A_day_of_sun_is_paid_once_ends_the_spell_and_is_sold_again_below_twelve_hours()
    {
        Spell.Activate();
        House.Get<MenuBottomHUD>().SetButtonSelected(MenuButtonTypes.ADS);
        House.Run(0.5f);
        var buy = ((WatchAdScreen)_shopper.Top!).Node.Find("BuyButton")!;
        _shopper.TapNode(buy);
        _shopper.Tap("ConfirmButton");
        // The day costs 30 of the 500 Pearls, replaces the running spell and hides its own button,
        // so it can't be paid for twice in a row.
        Assert.Equal((470, false, false), (_shopper[Shopper.PEARLS], Spell.isActive, buy.ActiveSelf));

        // 24 - 13 leaves 11 hours, just under the twelve at which the day is on sale again.
        House.Pass(TimeSpan.FromHours(13));
        Assert.True(buy.ActiveSelf);
    }
}
