/*
 * Sets a switch or presses a button of the debug panel and then checks the feature that should
 * react, such as the stalls, the camera or the next start. Most presses go through GameHouse.Use
 * by option name, and values are set through Options. Options that act at startup are set before a
 * Quit, or between Open and WaitForTown, because they are read while the game starts.
 * Notifications replaces the notification service in the container, so that tests can see what
 * would have been scheduled.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.Currencies;
using Brannock.Debug;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Startup;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Tests.Offers;
using Brannock.Tests.Store;
using Brannock.Tests.Story;
using Brannock.Ui;
using Brannock.World;
using Skelmir.Models.Enums;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Tests.Debug;

/// <summary>A switch or a button of the panel, and what the feature behind it then does.</summary>
public sealed class OptionEffectTests : IDisposable
{
    private readonly Notifications _notifications = new();
    private readonly GameHouse _house;

    /// <summary>
    /// The house is built here and not in a field initializer, because its registration uses
    /// another instance field, which C# does not allow there.
    /// </summary>
    public OptionEffectTests() => _house = new()
    {
        Stage = "stage_003", IsQuiet = true, Replace = builder => builder.RegisterInstance<INotificationService>(_notifications),
    };

    private DebugOptions Options => _house.Options();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void The_boost_begins_and_both_stalls_are_stocked_anew()
    {
        // Set before the cards are added, so that they do not each bring up their own feedback.
        // Celebrations that start all the same are ended next.
        _house.Start().Options().SkipNewCardFeedback = true;
        _house.Use("AddAllCards");
        _house.EndCelebrations();
        var (trades, cards) = (_house.Get<TradeManager>(), _house.Get<CardStall>());
        // Without an active trade, and with three seconds off the waiting time of the cards, the
        // effect of both options can be told from the state before them.
        trades.RejectActiveTrade();
        var wholeWait = cards.RemainingTime;
        _house.Run(3);
        Assert.Null(trades.CurrentActiveTrade);

        foreach (var action in (string[])["AddTimedBoost", "ForceNewTrade", "RefreshStoreCards"]) _house.Use(action);

        var boosts = _house.Get<ILoaderService>().LoadAllEntitiesOfType<IBoost, IBoostData>();
        Assert.Contains(boosts, static b => b is TimedBoost { isActive: true });
        Assert.NotNull(trades.CurrentActiveTrade);
        // The wait has to be back at its full length or above; had the stall not been refreshed,
        // it would be about three seconds shorter.
        Assert.True(cards.RemainingTime >= wholeWait);
    }

    [Fact]
    public void A_boss_fight_takes_the_given_power_and_leaves_the_town_in_its_chapter()
    {
        _house.Start();
        (Options.OverrideAscensionPower, Options.AscensionPower) = (true, 77);
        _house.Use("ShowBossFight");
        _house.Run(1);
        // The given power arrives unchanged as the value of a tap, which shows that the override
        // was used and not the power computed by the game.
        Assert.Equal(77, Options.TapValue);

        _house.Use("FinishBossFight");
        _house.RunUntil(_house.Sees<AscensionBonusScreen>, limit: 10);
        _house.CloseScreens();

        _house.Press("tech_treeTab");
        // The fight was finished with its bonus screen, yet the stage is still stage_003 and the
        // town takes input again.
        Assert.Equal((true, "stage_003"), (_house.Sees<TechTreeScreen>(), _house.Get<IContent>().currentStageId));
    }

    [Fact]
    public void The_almanac_sells_a_page_for_nothing_and_without_its_screen()
    {
        _house.Start();
        (Options.IgnoreRequirements, Options.SkipNodeFeedback) = (true, true);
        _house.Press("tech_treeTab");
        _house.Run(1);

        _house.Press("SelectedNode//UpgradeButton");

        // Exactly one page may have reached level 1, so a single press buys one page and no more.
        Assert.Single(_house.Get<INodeManager>().Nodes.Values, static page => page.CurrentLevel == 1);
        Assert.False(_house.Sees<UpgradeGeneratorNodeScreen>());
    }

    [Fact]
    public void A_celebration_ends_also_at_a_speed_of_none()
    {
        _house.Start();
        (Options.OverrideSpeed, Options.Speed) = (true, 0);
        var feedback = _house.Get<FeedbackManager>();

        _house.Get<IContent>().currentStage!.generatorEntities[0]!.Buy();
        // At a speed of 0 the feedback is still playing after ten seconds. The wait below then
        // demands that the input is released all the same, with the speed left at 0.
        _house.Run(10);

        Assert.True(feedback.IsPlaying);
        _house.RunUntil(() => !_house.Game.Loop.Use<Pointers>().IsLocked);
    }

    [Fact]
    public void A_test_push_and_a_pause_schedule_their_notifications()
    {
        _house.Open();
        // Placed between Open and WaitForTown so that the start picks it up. The delay of 60 comes
        // out below as one hour, so it is counted in minutes.
        _house.Server.RemoteSettings["stale_player_push_notification"] = """[{"resource":"1","delay":60}]""";
        _house.WaitForTown();

        _house.Use("SendPush");
        // Single also proves that nothing was scheduled before the test push, which is due 10
        // seconds from now.
        var push = Assert.Single(_notifications.Sent);
        Assert.Equal(("Test push", _house.Time.GetUtcNow().AddSeconds(10)), (push.Title, push.FireTime));

        _house.Use("TestAppPause");
        Assert.Contains(_notifications.Sent, n => n.FireTime == _house.Time.GetUtcNow().AddHours(1));
    }

    [Fact]
    public void Linked_accounts_are_disconnected()
    {
        var accounts = _house.Start().Get<SkelmirSDK>().SocialMediasController;
        accounts.Connect("account", Enum.GetValues<SocialMediaPlatform>()[^1], null, null);
        Assert.Equal(1, CountLinked());

        _house.Use("ClearSocialIDs");

        Assert.Equal(0, CountLinked());

        // Asks the server how many accounts are linked. It first runs for a second so that an
        // earlier connect or disconnect can finish, then waits for the answer. Null means no
        // answer yet, while an answer without a list counts as 0.
        int CountLinked()
        {
            int? count = null;
            _house.Run(1);
            accounts.GetPlayerMedias(response => count = response.Medias?.Count ?? 0, null);
            _house.RunUntil(() => count is not null);
            return count!.Value;
        }
    }

    [Fact]
    public void The_next_start_takes_the_chosen_backend_and_bucket_and_a_wrong_one_can_be_taken_back()
    {
        _house.ExpectError("/qabucket/");
        _house.Start();
        (Options.APIEnvironmentOverride, Options.APIEnvironment) = (true, TypeAPIEnvironment.staging);
        (Options.Override, Options.ContentBucket) = (true, "QA Bucket");
        _house.Quit();

        _house.Open();
        // The start cannot get its content from the wrong bucket and stops at a popup. The panel
        // must still work there, as the switch is turned off from it.
        _house.RunToPopup();
        Assert.Equal("staging", _house.Get<SkelmirSDK>().Http.ApiEnviroment);

        _house.Row("Override").Need<Toggle>("Toggle").IsOn = false;
        _house.Quit();
        _house.Start();
        // With the switch off, the bucket reads as dev again although a name had been typed.
        Assert.Equal("dev", Options.ContentBucket);
    }

    [Fact]
    public void The_store_page_opens_and_the_review_flow_reports_that_a_desktop_has_none()
    {
        _house.ExpectError("Failed asking In App review.");
        _house.Open();
        _house.Server.RemoteSettings["app_link_url"] = "https://store.localhost/brannock";
        _house.WaitForTown();

        _house.Use("AskStoreReview");
        _house.Use("AskinAppReview");

        Assert.Equal([new Uri("https://store.localhost/brannock")], _house.Opened);
        // The one error comes from the in-app review; the store page has to open without any.
        Assert.Single(_house.Errors);
    }

    [Fact]
    public void The_next_start_fetches_what_was_cleared_and_speaks_the_chosen_version()
    {
        // The first start fills the cache, so the second shows how many requests are made with it
        // in place.
        _house.Start().Quit();
        var withCache = _house.Start().Requests.Count();
        (Options.APIVersionOverride, Options.APIVersion) = (true, 7);

        _house.Use("ClearCache");
        _house.Quit();
        _house.Start();

        Assert.Equal("v7", _house.Get<SkelmirSDK>().Http.GetApiVersion());
        Assert.True(_house.Requests.Count() > withCache);
    }

    [Fact]
    public void The_starter_event_lasts_the_given_hours()
    {
        _house.IsQuiet = false;
        // The duration is set before the town is reached, because that is when it is written to
        // the preferences checked below.
        _house.Open();
        (Options.OverrideStarterEventDuration, Options.Duration) = (true, 2.5f);
        _house.WaitForTown();

        Assert.Equal(2.5f, _house.Preferences.GetFloat(StarterEventPreferences.STARTER_EVENT_DURATION_KEY));
    }

    [Fact]
    public void The_camera_the_best_deal_and_the_help_desk_take_what_they_are_given()
    {
        // The shopper brings a house of its own; the one of this class is not started in this
        // test.
        using var shopper = new Shopper();
        var (house, options) = (shopper.House, shopper.House.Options());
        var mover = house.Game.Loop.Scenes.Current!.Root.GetInChildren<CameraMover>()!;
        house.StartOffer("offer_endless");
        var avatar = shopper.Find("BestDealItem", "CharacterAvatar");

        (options.DragEndSensibility, options.DragEndSpeed, options.CharacterIDSelector) = (12, 34, "character_gale");
        house.Use("ChangeBestDealCharacter");
        house.Use("HandInPushMessage");
        house.Run(0.1f);

        Assert.Equal((12, 34), (mover.DragEndSensibility, mover.DragEndSpeed));
        // The selector takes character_gale, while the figure names its character without the
        // prefix. The last child is the one that counts.
        Assert.Equal("gale", avatar.Children[^1].Need<Figure>().Character);
        Assert.Single(house.Logged, static line => line.Text.Contains("event_push", StringComparison.Ordinal));
    }

    [Fact]
    public void The_leaderboard_goes_by_its_key()
    {
        _house.Start().Sail();
        Options.DebugNames = true;
        _house.CloseScreens();

        _house.Press("LeaderboardButton");
        _house.Run(1);

        // With DebugNames on, the title shows the key of the leaderboard in place of a name for
        // players.
        Assert.Equal(_house.Get<LeaderboardManager>().GetPlayerLeaderboardKey(), _house.TextOf("CrewTitle"));
    }

    [Fact]
    public void A_led_lesson_is_skipped_by_taps_on_the_panel_over_its_shade()
    {
        (_house.Stage, _house.IsQuiet, _house.HasLessons) = (null, false, true);
        _house.Start().WaitForHand();
        var row = _house.Row("SkipTutorial");
        _house.Run(0.1f);
        // Scrolling changes where the button lies, so the house runs for a moment before the tap.
        _house.Host.Find("Categories").Need<ScrollView>().VerticalPosition = 0;
        _house.Run(0.1f);
        var lesson = _house.Lesson();

        // A real tap at the button's position, not Use, because the shade of the lesson lies over
        // the town and must not swallow it.
        _house.Host.Tap(row.Find("ActionButton")!);
        _house.Run(1);

        Assert.NotEqual(lesson, _house.Lesson());
    }

    /// <summary>
    /// Records notifications instead of scheduling them with the platform, so they stay in Sent
    /// whatever the clock says.
    /// </summary>
    private sealed class Notifications : INotificationService
    {
        public List<LocalNotification> Sent { get; } = [];
        public int LastOpenedId => -1;

        public void RegisterChannel(NotificationChannel channel) { }

        public int Send(LocalNotification notification, string channelId)
        {
            Sent.Add(notification);
            // The ID is the count after adding, so the first notification gets 1; after CancelAll
            // the numbers begin again.
            return Sent.Count;
        }

        /// <summary>
        /// Reports that nothing was cancelled and keeps Sent as it is, unlike CancelAll, which
        /// empties it.
        /// </summary>
        public int[] CancelScheduled() => [];

        public void CancelAll() => Sent.Clear();
    }
}
