/*
 * Checks what the game announces while it is minimised. Pausing the host writes the planned
 * notices into a log file, running time then shows the due ones through the Daemon below, and
 * resuming cancels the rest and empties the log. Minimise does one such round and returns the
 * delay planned for each tag, so a test can check a time without waiting for it. Buy, StartOffer
 * and Switches bring the town into the state a test needs.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Tests.Analytics;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.World;
using Microsoft.Xna.Framework.Input;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Tests.Accounts;

public sealed class NotificationTests : IDisposable
{
    private const string WELL = "collector_wishing_well", LETTERBOX = "collector_letterbox";

    /// <summary>
    /// Registered in place of the system's daemon for each game this house starts, so its list goes
    /// on over a restart.
    /// </summary>
    private readonly Daemon _daemon = new();
    private readonly GameHouse _house;

    public NotificationTests() =>
        _house = new() { Stage = "stage_004", IsQuiet = true, Replace = builder => builder.RegisterInstance<INotificationDaemon>(_daemon) };

    /// <summary>
    /// Built anew at each use, so Logged reads what is on the disk and not a list the game holds in
    /// memory.
    /// </summary>
    private PushNotificationsSerializer LogFile => new(new KeptFiles(_house.DataFolder, isInline: true));
    private List<PushNotification> Logged => LogFile.Deserialize();
    /// <summary>
    /// Splits each journal line at blanks and equals signs and keeps its first word that starts
    /// with notification_. Lines without one give null and drop out.
    /// </summary>
    private string[] Reports => [.. JournalLine.Read(_house.Get<AnalyticsJournal>()).Select(static l => l.Brief)
        .Select(static line => Array.Find(line.Split(' ', '='), static word => word.StartsWith("notification_", StringComparison.Ordinal)))
        .OfType<string>()];

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_full_collector_is_announced_and_the_return_cancels_the_rest()
    {
        _house.Start();
        Buy(WELL);
        _house.Run(10);
        Buy(LETTERBOX);
        // As long as the game is in front nothing is planned, even with a collector filling up.
        Assert.Empty(Logged);

        _house.Host.Pause();
        // The well is full 60 seconds after it was bought. With the 10 seconds from before, 48
        // more make 58 and show nothing; the next 3 make 61.
        _house.Run(48);
        Assert.Empty(_daemon.Shown);
        _house.Run(3);
        Assert.Equal(["Wishing Well: ready!"], _daemon.Shown);
        // The notice for both collectors is planned for later. The return has to cancel it, so
        // even 30 hours on it isn't shown.
        Assert.Contains(Logged, static n => n.Title == "Everything is full");

        _daemon.Click!();
        _house.Run(0.1f);
        _house.Host.Resume();
        _house.PassHours(30);
        Assert.Single(_daemon.Shown);
        Assert.Empty(Logged);
        Assert.Equal(["notification_sent", "notification_opened"], Reports);
    }

    [Fact]
    public void The_debug_panel_sends_one_that_is_shown_and_not_logged()
    {
        _house.Start().Get<Brannock.Debug.DebugOptions>().SendPush();
        // The game is in front all this time, so this notice takes another way than the planned
        // ones and leaves the log empty.
        _house.Run(11);

        Assert.Equal(["Test push"], _daemon.Shown);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Without_a_daemon_the_title_carries_the_text_until_the_return()
    {
        _daemon.Fails = true;
        _house.Start();
        Buy(WELL);
        _house.Host.Pause();
        // Six minutes, well past the one that the collector needs.
        _house.PassHours(0.1);
        Assert.StartsWith("Wishing Well: ready! - Inside", _house.Game.Loop.Use<WindowAttention>().Notice, StringComparison.Ordinal);

        _house.Host.Resume();
        Assert.Null(_house.Game.Loop.Use<WindowAttention>().Notice);
    }

    [Fact]
    public void What_was_not_due_at_the_end_is_not_reported_by_the_next_start()
    {
        _house.Start();
        Buy(WELL);
        _house.Quit();
        // Only the clock moves, with no game running. A planned notice left in the log would now
        // look due, and the next start would count it as sent.
        _house.Time.Advance(TimeSpan.FromDays(9));

        Assert.Empty(Logged);
        _house.Start().Run(1);
        Assert.Empty(Reports);
    }

    [Fact]
    public void As_shipped_only_the_basket_and_the_regatta_are_announced_and_a_switch_silences_its_kind()
    {
        _house.Start().Run(2);
        StartOffer();
        Assert.Equal(["content_event", "collector_ready", "goal_completed", "timed_gacha"], Switches());
        ((TimerTrunk)_house.Get<IStoreManager>().TimedReward!).ForceClaim();

        // The running offer isn't among them: as shipped it has no notice. The tags are sorted
        // because their order in the log doesn't matter here.
        Assert.Equal([$"finished.{Sailor.REGATTA}", $"started.{Sailor.REGATTA}", "timed_gacha_main_game"], Minimise().Keys.Order());
        // Switches left its screen open, so the line can be clicked at once. It silences both
        // notices of the regatta and leaves the basket's.
        _house.Host.Find("content_event").Need<Button>().Click();
        var (tag, seconds) = Assert.Single(Minimise());
        // The duration is in milliseconds and the delay in seconds. They match exactly because no
        // time was run since the basket was claimed.
        Assert.Equal(("timed_gacha_main_game", _house.Get<IStoreManager>().TimedReward!.timedRewardData.duration / 1000), (tag, seconds));
    }

    [Fact]
    public void Remote_settings_switch_on_reminders_tills_progress_points_and_offers()
    {
        _house.Open();
        // The reminder's delay is in minutes, so 60 becomes 3600 seconds, while the durations of
        // the tills are in seconds already. Till b ends at stage 3 and must stay silent in this
        // fourth stage.
        Dictionary<string, string> settings = new()
        {
            ["stale_player_push_notification"] = """[{"resource":"2","delay":60},{"resource":"3","delay":0}]""",
            ["push_currency_earned_a_max_stage"] = "4", ["push_currency_earned_a_duration"] = "700",
            ["push_currency_earned_b_max_stage"] = "3", ["push_currency_earned_b_duration"] = "800",
            ["content_event_progress_notify_1"] = "0", ["content_event_progress_notify_2"] = "1",
            ["content_event_progress_notify_3"] = "999",
            ["remaining_time_special_offer_notification"] = "60",
        };
        // Filled in before the wait for the town, so that the game starts with these settings.
        foreach (var (key, value) in settings) _house.Server.RemoteSettings[key] = value;
        _house.WaitForTown();
        var business = _house.Get<IContent>().currentStage!.generatorEntities[0]!;
        _house.Earn(TivraExtensions.IDLE_CURRENCY_ID, 1e12);
        business.Buy();
        // The tills are only of use with a business that earns by itself, so one is bought and
        // automated first.
        business.generatorEntitySavedData.Automate();
        _house.Run(2);
        StartOffer();

        var delays = Minimise();

        Assert.Equal((3600, 700, 3600), (delays["stale_player"], delays["currency_earned_a"], delays["offer_picnic"]));
        Assert.Equal(delays[$"started.{Sailor.REGATTA}"] + 3600, delays[$"progress_1.{Sailor.REGATTA}"]);
        Assert.DoesNotContain(delays.Keys, static tag => tag is "currency_earned_b" or $"progress_2.{Sailor.REGATTA}");
        // Two kinds more than the four switches shown as shipped.
        Assert.Equal(6, Switches().Length);
    }

    [Fact]
    public void A_goal_to_stay_away_is_announced_for_the_moment_it_is_reached()
    {
        _house.Open();
        _house.Game.Services.Resolve<StartOverrides>().EditData = static data =>
        {
            // Takes every object in the content whose id begins with goal_004. The array ends the
            // search before the objects found are changed.
            var goals = data.SelectTokens("$..[?(@._id =~ /^goal_004/)]").OfType<JObject>().ToArray();
            foreach (var goal in goals)
            {
                // Kept aside because RemoveAll takes these two with the rest, and the goal still
                // needs its id and its reward.
                var (id, reward) = (goal["_id"], goal["_rewardId"]);
                goal.RemoveAll();
                (goal["$type"], goal["_id"], goal["_rewardId"], goal["_amount"]) = ("GoAwayGoalData", id, reward, 2700);
            }
        };
        _house.WaitForTown();

        _house.Host.Pause();

        var announced = Logged.FindAll(static n => n.IntentData.StartsWith("goal_", StringComparison.Ordinal));
        Assert.Equal(3, announced.Count);
        // The pause comes right after the start, so the whole 2700 seconds of the goal are still
        // to go.
        Assert.All(announced, static n => Assert.Equal(("The town behaved. Come and see!", 2700), (n.Title, n.SecondsFromNow)));
    }

    [Fact]
    public void A_goal_to_earn_coins_is_announced_for_the_moment_it_is_reached_once_a_business_is_automated()
    {
        const string Goal = "goal_004_earn_30_minutes";
        var stage = _house.Start().Get<IContent>().currentStage!;
        var business = stage.generatorEntities[0]!;
        _house.Earn(TivraExtensions.IDLE_CURRENCY_ID, 1e12);
        business.Buy();
        _house.Get<Brannock.Debug.DebugOptions>().CompleteSecondGoal();
        // Claiming the second goal frees its place for the one under test, which the line with
        // Active then confirms.
        stage.ClaimGoal(stage.activeGoals[1]!);
        _house.EndCelebrations();
        Assert.NotNull(Active());
        // Without an automated business nothing is earned while away, so there is no moment to
        // announce.
        Assert.DoesNotContain(Goal, Minimise().Keys);

        var card = _house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(business.GetUpgradeableCurrencyId()!)!;
        card.Add(1);
        card.upgradeableSavedData.Upgrade();
        business.Automate();
        Assert.True(business.IsAutomated());
        _house.EndCelebrations();
        _house.PassHours(1 / 6.0);
        var delay = Minimise()[Goal];
        // Ten of the goal's thirty minutes have passed, so the rest has to be clearly shorter than
        // the full 1800 seconds.
        Assert.InRange(delay, 1, 1500);

        _house.Host.Pause();
        // Stops 20 seconds short: the notice must not be there yet, and the goal has to be nearly
        // but not quite reached.
        _house.PassHours((delay - 20) / 3600.0);
        Assert.DoesNotContain(_house.Get<I18NBrannock>().Get("push_notification.goal_completed.title"), _daemon.Shown);
        _house.Host.Resume();
        _house.Run(1);
        Assert.InRange(Active()!.normalizedProgress, 0.9f, 0.999f);
        _house.Host.Pause();
        // About 19 seconds were left after the second played in between, so 30 more carry it past
        // the moment.
        _house.PassHours(30 / 3600.0);
        Assert.Contains(_house.Get<I18NBrannock>().Get("push_notification.goal_completed.title"), _daemon.Shown);
        _house.Host.Resume();
        // The goal itself has to be full right after the return, which shows that the notice
        // didn't come too early.
        _house.RunUntil(() => Active()!.normalizedProgress >= 1, limit: 2);

        // Looked up afresh, as the active goals change when one is claimed; null when this goal
        // isn't among them.
        IGoal? Active() => stage.activeGoals.FirstOrDefault(static goal => goal?.staticDataId == Goal);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_basket_is_announced_for_its_own_time_also_the_first_one_and_after_a_restart(bool wasOpenedBefore)
    {
        _house.Start().Run(1);
        if (wasOpenedBefore) Trunk().ForceClaim();
        // The log holds whole seconds, hence the tolerance of one.
        Assert.Equal(Trunk().durationRemaining / 1000.0, Minimise()["timed_gacha_main_game"], 1.0);

        _house.Quit();
        // The basket's time also runs while the game is closed, so the delay after the restart has
        // to be about five minutes shorter.
        _house.Time.Advance(TimeSpan.FromMinutes(5));
        _house.Start().Run(1);
        Assert.Equal(Trunk().durationRemaining / 1000.0, Minimise()["timed_gacha_main_game"], 1.0);

        // Asked for at each use because a restart builds a new store, and the old basket would
        // keep its old time.
        TimerTrunk Trunk() => (TimerTrunk)_house.Get<IStoreManager>().TimedReward!;
    }

    [Fact]
    public void No_basket_is_announced_before_the_market_has_opened()
    {
        _house.Stage = null;
        _house.Start().Run(1);
        Assert.Empty(Minimise());
    }

    [Fact]
    public void A_collector_of_a_town_that_was_left_is_announced_for_its_own_time()
    {
        _house.Start();
        Buy(WELL);
        // The well's own minute, fixed before the journey, so the time spent travelling counts
        // against it.
        var due = _house.Time.GetUtcNow().AddSeconds(60);
        // The regatta has no collectors, so the two towns change parts
        _house.Get<SignalBus>().Fire(new OnLeavingEventSignal());
        _house.EndCelebrations();
        _house.Sail();
        // What is left of that minute at this point, not a new minute begun on arrival.
        Assert.Equal((due - _house.Time.GetUtcNow()).TotalSeconds, Minimise()[""], 2.0);
    }

    [Fact]
    public void The_prompt_can_be_left_by_Back_only_when_it_has_a_cancel()
    {
        var (manager, cancelled) = (_house.Start().Get<PushNotificationsManager>(), 0);
        // The prompt without a cancel stays open after Back, so the second one is asked for while
        // it is still shown. Its cancel must then run exactly once.
        foreach (var cancel in (Action?[])[null, () => cancelled++])
        {
            manager.ShowPromptNotificationScreen("notifications", "screen.prompt_notification.description", null, cancel, "button.ok");
            _house.Run(1);
            Assert.Equal(cancel is not null, _house.Shows("CancelButton"));
            _house.Host.Press(Keys.Escape);
            _house.Run(1);
            Assert.Equal(cancel is null, _house.Sees<PromptNotificationScreen>());
        }
        Assert.Equal(1, cancelled);
    }

    [Fact]
    public void The_log_file_has_its_layout_and_a_damaged_one_keeps_its_whole_records()
    {
        _house.ExpectError("Error reading notifications file");
        // No game is started here, so the folder has to be made by hand.
        var file = Path.Combine(Directory.CreateDirectory(_house.DataFolder).FullName, "notifications.bin");
        var (log, record) = (LogFile, new PushNotification(7, "A", "", 60, "x", DateTime.UnixEpoch));

        log.Serialize([record]);
        // Pins the order and width of the fields: a change here would make logs that are already
        // on a disk unreadable. The number of records comes first.
        Assert.Equal("01000000" + "07000000" + "0141" + "00" + "3C000000" + "0178" + "00803ED5DEB19D01",
            Convert.ToHexString(File.ReadAllBytes(file)));

        // A kill finds the old file or the new one, and so does whoever has it open; Windows replaces no open file
        using (var before = OperatingSystem.IsWindows() ? null : File.OpenRead(file))
        {
            log.Serialize([record, record with { Title = new('a', 200) }, record]);
            // The reader opened before the second write still gets the old count of 1. Had the
            // file been written over in place, it would see the 3.
            if (before is not null) Assert.Equal(1, before.ReadByte());
            Assert.Equal(3, File.ReadAllBytes(file)[0]);
        }
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^3]);
        // Losing the last three bytes damages the third record alone, and the two before it have
        // to come back unchanged.
        Assert.Equal([record, record with { Title = new('a', 200) }], Logged);
    }

    /// <summary>Opens the switches and returns those that are shown.</summary>
    private string[] Switches()
    {
        // Celebrations and open screens would stand in the way of the settings button.
        _house.EndCelebrations();
        _house.CloseScreens();
        foreach (var button in (string[])["SettingsButton", "NotificationButton"]) _house.Press(button);
        return [.. _house.Host.Find("LayoutGroup").Children.Where(static line => line.ActiveSelf).Select(static line => line.Name)];
    }

    private void StartOffer() =>
        _house.Get<OfferCollection>().WithID("offer_picnic")!.StartSpecialOffer(_house.Get<ITimerService>().timestamp, true);

    private void Buy(string collectorId)
    {
        // The price may be in either currency, so both purses get enough for it.
        var collector = _house.Get<GeneratorPanelManager>().CollectorPanels[collectorId].CollectorEntity;
        foreach (var currency in (string[])[TivraExtensions.SOFT_CURRENCY_ID, TivraExtensions.HARD_CURRENCY_ID])
            _house.Earn(currency, collector.costToBuy);
        collector.Buy();
    }

    /// <summary>The first delay of each tag.</summary>
    private Dictionary<string, int> Minimise()
    {
        _house.Host.Pause();
        // Read before the return, which empties the log. A tag can occur more than once, and the
        // dictionary would throw on a second one, so the first in the log counts.
        var delays = Logged.DistinctBy(static n => n.IntentData).ToDictionary(static n => n.IntentData, static n => n.SecondsFromNow);
        _house.Host.Resume();
        return delays;
    }

    private sealed class Daemon : INotificationDaemon
    {
        public List<string> Shown { get; } = [];
        public Action? Click { get; private set; }
        public bool Fails { get; set; }

        /// <summary>
        /// A failure is reported at once, from inside the call, and the title is then not counted
        /// as shown.
        /// </summary>
        public void Show(LocalNotification notification, Action onClicked, Action onFailed)
        {
            if (Fails) onFailed();
            else Shown.Add(notification.Title);
            Click = onClicked;
        }

        /// <summary>
        /// With Click gone, a test that clicks a closed notice fails instead of opening it.
        /// </summary>
        public void CloseAll() => Click = null;
    }
}
