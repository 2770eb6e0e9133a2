/*
 * Follows the prizes of a finished regatta into the purse and checks that they arrive once,
 * whatever fails, is delayed or is killed on the way. PlayToTheEnd sails, earns, returns, lets the
 * edition run out and notes the purse in _before; Gained is the difference since then. The tests
 * then open the balloon, press COLLECT and disturb the requests by planned faults.
 * AssertEditionIsGone checks that the collected edition has left neither a balloon nor files
 * behind.
 */
using Autofac;
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Tests.LiveEvents;

public sealed class CollectingTests : IDisposable
{
    private const string BUTTONS = "soft_currency", PEARLS = "hard_currency", SPLASH = "character_card_splash";
    private const string UPDATE = "PUT /players/updateplayer", READ = "GET /events/83/leaderboards", COLLECT = "GenericButton";

    private readonly GameHouse _house = Sailor.NewHouse();
    private (double Buttons, double Pearls, double Splash) _before;

    /// <summary>
    /// Counts from the moment when PlayToTheEnd took its note, so anything earned later is
    /// included, such as Pearls given for a purchase. Tests that do not call PlayToTheEnd compare
    /// amounts of their own, as _before is then still zero.
    /// </summary>
    private (double Buttons, double Pearls, double Splash) Gained =>
        (_house.Amount(BUTTONS) - _before.Buttons, _house.Amount(PEARLS) - _before.Pearls, _house.Amount(SPLASH) - _before.Splash);

    /// <summary>Three milestones, the last tier and 30 paper boats.</summary>
    private static (double, double, double) Prizes => (50 + 50 + 7.5, 10, 4);

    public void Dispose() => _house.Dispose();

    [Fact]
    public void All_arrives_once_after_a_failed_update_and_a_double_click_and_the_next_edition_starts_from_nothing()
    {
        _house.ExpectError("OnUpdatePlayerError");
        PlayToTheEnd();
        _house.OpenBalloon();
        // One refused update leaves the purse as it was; the player confirms the message and can
        // try again.
        _house.Server.Faults.Plan(UPDATE, new Fault { Refusal = "Not now." });
        _house.Press(COLLECT);
        Assert.Equal((0, 0, 0), Gained);
        _house.Press("Inside//ConfirmButton");

        // The callback is kept in a variable because it is called once more after the screen has
        // closed, where no button could be pressed. Of the four calls only one may pay.
        var collect = _house.Get<ScreenManager>().GetScreen<EventRewardScreen>().Controller.GenericCallback!;
        collect();
        collect();
        _house.Run(2);
        collect();
        _house.Run(1);

        Assert.Equal(Prizes, Gained);
        Assert.False(_house.Sees<EventRewardScreen>());
        AssertEditionIsGone();
        _house.EndCelebrations();
        _house.PassHours(12);
        _house.Sail();
        // The new edition starts with its own 5 lanterns and nothing of the old 600,000.
        Assert.Equal((5, 0), (_house.Amount(Sailor.LANTERNS), _house.Amount(Sailor.PAPER_BOATS)));
        Assert.Equal("Prizes: 0 of 8", _house.TextOf("MilestoneText"));
    }

    /// <summary>
    /// One case for each request on the way from the button to the stored prizes. The kill falls
    /// while the answer is held back, so the server may have acted on a request whose answer the
    /// game never saw.
    /// </summary>
    [Theory]
    [InlineData(READ)]
    [InlineData(UPDATE)]
    [InlineData("PUT /sync")]
    [InlineData("DELETE /playerpersistence")]
    public void A_kill_during_any_request_of_the_collecting_pays_once(string request)
    {
        PlayToTheEnd();
        _house.OpenBalloon();
        // The same request may have been sent before, so the wait below is for one more than this
        // count.
        var sent = _house.Requests.Count(r => r == request);
        _house.Server.Faults.Plan(request, new Fault { Delay = TimeSpan.FromSeconds(5) });
        _house.Host.Tap(COLLECT);
        _house.RunUntil(() => _house.Requests.Count(r => r == request) > sent, limit: 20);

        _house.Kill();
        _house.Start();
        // Both outcomes are right after the kill: the prizes were stored and the next edition has
        // the balloon, or they were not and are collected now. The sum must be the same.
        if (_house.Balloon()!.EventId == Sailor.EDITION)
        {
            _house.OpenBalloon();
            _house.Press(COLLECT);
        }
        _house.Run(2);

        Assert.Equal(Prizes, Gained);
        AssertEditionIsGone();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_regatta_owes_its_prizes_until_they_are_stored_also_without_the_devices_preferences(bool arePreferencesLost)
    {
        _house.ExpectError("could not be saved");
        _house.Start().Get<ICorvanePlayerEventsService>().StartStarterEvent(Sailor.REGATTA, 8);
        _house.Get<ContentEventManager>().UpdateBalloonList();
        PlayToTheEnd(lanterns: 3000, paperBoats: 0, edition: LocalEditions.STARTER_EVENT_ID);
        if (arePreferencesLost)
        {
            _house.Quit();
            File.Delete(Path.Combine(_house.DataFolder, "device", "preferences.json"));
        }
        else
        {
            // Earlier writing has to be finished first, so that the collecting itself is the first
            // to meet the blocked file. A folder of that name keeps the file from being written.
            _house.WaitForDisk();
            // Every flush writes this file first
            Directory.CreateDirectory(Path.Combine(_house.SaveFolder, $"{SaveFolder.JOURNAL}.json.new"));
            _house.OpenBalloon();
            _house.Press(COLLECT);
            _house.Poll();
            // The preferences reach the disk although the save could not. If they had already
            // dropped the starter event, the balloon would be missing after the kill and the prize
            // lost.
            _house.Preferences.Save();
            _house.Kill();
        }

        _house.Start();
        Assert.Equal(LocalEditions.STARTER_EVENT_ID, _house.Balloon()?.EventId);
        _house.OpenBalloon();
        _house.Press(COLLECT);
        _house.Run(2);

        // Only the first milestone pays here: 3000 lanterns reach no second one, there are no
        // paper boats, and the starter event has no place to reward.
        Assert.Equal((50, 0, 0), Gained);
        Assert.False(_house.Preferences.HasStarterEventHappening());
    }

    [Fact]
    public void A_late_answer_that_still_names_the_collected_edition_does_not_bring_its_prizes_back()
    {
        PlayToTheEnd();
        _house.OpenBalloon();
        // The answer to this sync is on its way while the prizes are collected and arrives within
        // the six seconds below, still naming the edition as joined.
        _house.Server.Faults.Plan("PUT /sync", new Fault { Delay = TimeSpan.FromSeconds(5) });
        _house.Get<SaveGameListener>().ForceSyncSaveProgress(null);
        _house.Press(COLLECT);
        _house.Run(6);
        _house.EndCelebrations();
        Assert.Equal(Prizes, Gained);

        // The next chapter's town is made without another login
        _house.Get<LoadingScreen>().ShowScreenAndLoadScene(LoadingScreenStates.BetweenStages, SceneNames.TIVRA_INIT);
        _house.Arrive();

        AssertEditionIsGone();
    }

    /// <summary>
    /// The update takes ten seconds and the screen is closed during them. Opening it again and
    /// pressing once more must not start a second payment, and leaving it closed must not lose the
    /// first.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Whoever_closes_the_screen_while_the_backend_is_slow_gets_the_prizes_all_the_same_and_once(bool isOpenedAgain)
    {
        PlayToTheEnd();
        _house.OpenBalloon();
        _house.Server.Faults.Plan(UPDATE, new Fault { Delay = TimeSpan.FromSeconds(10) });
        _house.Press(COLLECT);
        Assert.True(_house.Shows("EventRewardScreen//CloseButton"));

        _house.Host.Press(Keys.Escape);
        _house.Run(1);
        Assert.False(_house.Sees<EventRewardScreen>());
        if (isOpenedAgain)
        {
            _house.OpenBalloon();
            _house.Press(COLLECT);
        }
        Assert.Equal((0, 0, 0), Gained);
        _house.Run(10);

        Assert.Equal(Prizes, Gained);
        Assert.False(_house.Sees<EventRewardScreen>());
        AssertEditionIsGone();
    }

    [Fact]
    public void A_video_that_was_not_taken_at_one_edition_is_not_paid_at_the_next()
    {
        _house.Start().Sail();
        // Leaves a large profit waiting for a video. It belongs to this edition only, so the next
        // one has to begin with its usual 5 lanterns and without the offer.
        _house.Get<UncollectedProfit>().Keep(1e9);
        _house.Run(1);
        _house.Kill();
        _house.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));
        _house.Start().OpenBalloon();
        _house.Press(COLLECT);
        _house.EndCelebrations();

        _house.PassHours(12);
        _house.Sail();

        Assert.Equal(5, _house.Amount(Sailor.LANTERNS));
    }

    [Fact]
    public void A_prize_that_was_bought_outlasts_a_kill_and_is_not_sold_again()
    {
        PlayToTheEnd(lanterns: 3000, paperBoats: 0);
        _house.Earn(PEARLS, 200);
        _house.OpenBalloon();
        _house.Press("BuyNextMilestoneButton");
        _house.Press("Inside//ConfirmButton");
        // Killed right after the confirmation, without a further frame run by the test, so the
        // purchase must be stored at once together with its price.
        _house.Kill();

        _house.Start().OpenBalloon();
        Assert.False(_house.Shows("BuyNextMilestoneButton"));
        _house.Press(COLLECT);

        // One prize was won and the second, 4 Splash, bought for 50 of the 200 Pearls. The other
        // 50 Buttons are for the place.
        Assert.Equal((50 + 50, 200 - 50, 4), Gained);
    }

    [Fact]
    public void Nothing_is_paid_until_the_place_is_known_and_then_a_failed_read_does_no_harm()
    {
        _house.ExpectError("Error getting leaderboards", "OnUpdatePlayerError");
        PlayToTheEnd();
        var refusal = new Fault { Refusal = "No." };
        // Opening the screen uses up the first refusal and the first press the second. The second
        // press reads the place but has its update refused. At the third press the read is refused
        // again, yet the place is known by now and everything is paid.
        _house.Server.Faults.Plan(READ, refusal, refusal, new Fault(), refusal);
        _house.Server.Faults.Plan(UPDATE, refusal);
        _house.OpenBalloon();

        // First both reads fail, then the update, then only the read
        for (var i = 0; i < 2; i++)
        {
            _house.Press(COLLECT);
            Assert.Equal((0, 0, 0), Gained);
            _house.Press("Inside//ConfirmButton");
        }
        _house.Press(COLLECT);

        Assert.Equal(Prizes, Gained);
    }

    /// <summary>
    /// A refusal is an answer: when it comes again after a restart, the prizes are paid without the
    /// 50 Buttons for the place. A dropped request or a page that is no proper answer says nothing
    /// about the place, so nothing is paid and the edition keeps its prizes.
    /// </summary>
    [Theory]
    [InlineData(true, null)]
    [InlineData(false, null)]
    [InlineData(false, "<html>Please log in.</html>")]
    [InlineData(false, """{"message":"Bad gateway"}""")]
    public void A_place_that_is_refused_for_good_costs_only_its_own_prizes_but_a_missing_answer_is_waited_for(bool isRefused, string? page)
    {
        _house.ExpectError("Error getting leaderboards", "OnUpdatePlayerError", "Web Request Failed", "Could not deserialize");
        PlayToTheEnd();
        Collect();
        Assert.Equal((0, 0, 0), Gained);

        Collect();
        Assert.Equal(isRefused ? (50 + 7.5, 10, 4) : (0, 0, 0), Gained);
        if (isRefused) AssertEditionIsGone();

        // Makes one attempt and ends it with a kill and a new start. The 50 faults are enough to
        // cover repeated reads, and the button is pressed only once the screen has finished
        // loading the leaderboard. The wait afterwards ends when the screen has closed or a
        // message lies over it.
        void Collect()
        {
            var fault = isRefused ? new Fault { Refusal = "No." } : new Fault { Drop = page is null, Text = page };
            _house.Server.Faults.Plan(READ, [.. Enumerable.Repeat(fault, 50)]);
            _house.OpenBalloon();
            _house.RunUntil(() => !_house.Get<ScreenManager>().GetScreen<EventRewardScreen>().Controller.LoadingLeaderboards);
            _house.Press(COLLECT);
            _house.RunUntil(() => _house.Get<ScreenManager>().GetLastScreen() is not EventRewardScreen);
            _house.Run(1);
            _house.Kill();
            _house.Start();
        }
    }

    [Fact]
    public void Lanterns_that_never_reached_the_backend_count_for_the_place()
    {
        _house.Start().Sail();
        // The kill comes a second later, before these lanterns are sent. Place 1 can therefore
        // come only from what the device has stored.
        _house.Earn(Sailor.LANTERNS, 2e9);
        _house.Run(1);
        _house.Kill();
        _house.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));

        _house.Start().OpenBalloon();

        Assert.Equal("Place 1", _house.TextOf("LeaderboardRewardsTitle"));
    }

    [Fact]
    public void What_the_last_purchases_will_still_earn_counts_after_the_game_was_minimised_and_killed()
    {
        _house.Start().Sail();
        _house.AutomateFirstBusiness();
        _house.Earn(Sailor.LANTERNS, 40_000);
        _house.Run(1);
        // Minimising is the last chance to store anything before the kill. What the automated
        // business still earns until the end must be reckoned from that, and 4 Splash show that
        // the second prize was reached.
        _house.Host.Pause();
        _house.Run(1);
        _house.Kill();
        _house.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));
        _house.Stage = null;
        _house.Start().OpenBalloon();
        _house.Press(COLLECT);
        _house.Run(1);
        Assert.Equal(4, _house.Amount(SPLASH));
    }

    [Fact]
    public void Who_joined_but_never_arrived_gets_the_prize_that_is_shown()
    {
        // Joins through the SDK without sailing, so the account knows the edition but the device
        // has no town for it. Only the prize for the last place, 50 Buttons, is due.
        _house.Start().Get<SkelmirSDK>().EventPlayerController.JoinEventAndLeaderboards(Sailor.EDITION, null, null);
        _house.Run(1);
        _house.Kill();
        _house.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));
        _house.Start().OpenBalloon();
        var before = _house.Amount(BUTTONS);

        _house.Press(COLLECT);

        Assert.Equal(before + 50, _house.Amount(BUTTONS));
        AssertEditionIsGone();
    }

    /// <summary>The town is at one of them. The account has joined the other one on another device, whose town had to go.</summary>
    [Theory]
    [InlineData(Sailor.EDITION), InlineData(Sailor.EDITION + 1)]
    public void Two_regattas_that_are_collected_in_a_row_pay_a_place_each(int editionOfTown)
    {
        int[] editions = [Sailor.EDITION, Sailor.EDITION + 1];
        _house.Start();
        // An edition begins every 36 hours, so each turn meets its own one as the current edition.
        // One is sailed to and leaves a town, the other is joined by the account alone.
        foreach (var edition in editions)
        {
            if (edition == editionOfTown)
            {
                _house.Sail();
                _house.Get<EventTravel>().Leave();
                _house.Arrive();
            }
            else Join(edition);
            _house.PassHours(36);
            _house.Poll();
        }
        Join(editions.Single(edition => edition != editionOfTown));
        _house.Quit();
        _house.Start();

        // The older edition has the balloon first, and only its collecting makes room for the
        // other. Neither has earned lanterns for a prize, so each shows place 21 and pays 50
        // Buttons for it.
        foreach (var edition in editions)
        {
            Assert.Equal(edition, _house.Balloon()!.EventId);
            var before = _house.Amount(BUTTONS);
            _house.OpenBalloon();
            Assert.Equal("Place 21", _house.TextOf("LeaderboardRewardsTitle"));
            _house.Press(COLLECT);
            _house.Run(2);
            Assert.Equal(before + 50, _house.Amount(BUTTONS));
        }

        void Join(int edition)
        {
            _house.Get<SkelmirSDK>().EventPlayerController.JoinEventAndLeaderboards(edition, null, null);
            _house.Run(1);
        }
    }

    [Fact]
    public void A_starter_event_that_a_tester_has_ended_can_be_collected_after_a_poll()
    {
        _house.Start().Get<ICorvanePlayerEventsService>().StartStarterEvent(Sailor.REGATTA, 8);
        _house.Poll();
        _house.Sail();
        _house.Earn(Sailor.LANTERNS, 3000);
        _house.Get<EventTravel>().Leave();
        _house.Arrive();
        var before = _house.Amount(BUTTONS);

        // Ends the event ahead of its eight hours. The poll that follows must not drop it for the
        // served edition while its prize is still owed; after collecting, the served one takes the
        // balloon.
        _house.Get<ContentEventManager>().CompleteLocalEvents();
        _house.Poll();
        _house.OpenBalloon();
        _house.Press(COLLECT);
        _house.Run(2);

        Assert.Equal((before + 50, Sailor.EDITION), (_house.Amount(BUTTONS), _house.Balloon()!.EventId));
    }

    [Fact]
    public void A_start_without_the_calendar_loses_no_prize()
    {
        PlayToTheEnd();
        _house.Quit();
        _house.Open();
        // Planned before the town is reached, so that the refusal meets the start's own request.
        // The later poll is answered and brings the edition back with its prizes.
        _house.Server.Faults.Plan("GET /events/static-range", new Fault { Refusal = "No." });
        _house.WaitForTown();

        _house.Poll();
        _house.OpenBalloon();
        _house.Press(COLLECT);

        Assert.Equal(Prizes, Gained);
    }

    [Theory]
    [InlineData(3, false), InlineData(4, true)] // four paper boats make a whole Button
    public void Who_has_won_nothing_is_shown_nothing(double paperBoats, bool isBonusShown)
    {
        PlayToTheEnd(lanterns: 0, paperBoats);
        _house.OpenBalloon();
        // Four boats make a Button: 3 are worth 0.75 and show no bonus, 4 are worth 1 and do.
        // Without lanterns no milestone is reached in either case.
        Assert.Equal((true, isBonusShown), (_house.Shows("NoRewardsTextBox"), _house.Shows("BonusContainer")));
    }

    [Fact]
    public void One_more_prize_can_be_bought_once_and_the_bonus_has_its_limit()
    {
        PlayToTheEnd(lanterns: 3000, paperBoats: 2100);
        _house.Earn(PEARLS, 200);
        _house.OpenBalloon();

        _house.Press("BuyNextMilestoneButton");
        _house.Press("Inside//ConfirmButton");
        Assert.False(_house.Shows("BuyNextMilestoneButton"));
        _house.Press(COLLECT);

        // 2100 boats would make 525 Buttons, but the bonus stops at 500. The other 100 are the
        // first milestone and the last place; the bought prize brings 4 Splash and costs 50
        // Pearls.
        Assert.Equal((50 + 50 + 500, 200 - 50, 4), Gained);
    }

    [Fact]
    public void At_the_regatta_the_next_prize_is_only_shown_and_said_to_be_sold_at_home()
    {
        _house.Start().Sail();
        _house.Earn(Sailor.LANTERNS, 3000);
        _house.PassHours(Sailor.HOURS_LEFT);
        // Nobody taps the balloon here: the screen opens by itself when the regatta ends around
        // the player, and again after the way home. The first time COLLECT only leads back to the
        // town, and the prize is for sale from there.
        _house.RunUntil(_house.Sees<EventRewardScreen>, limit: 5);
        Assert.Equal(("You can buy the next prize back in town", false), (_house.TextOf("NextPrizeText"), _house.Shows("BuyNextMilestoneButton")));

        _house.Host.Tap(COLLECT);
        _house.Arrive();
        _house.RunUntil(_house.Sees<EventRewardScreen>, limit: 5);
        Assert.Equal(("Buy the next prize", true), (_house.TextOf("NextPrizeText"), _house.Shows("BuyNextMilestoneButton")));
    }

    [Fact]
    public void The_winner_gets_the_first_tier()
    {
        PlayToTheEnd(lanterns: 2e9);
        _house.OpenBalloon();
        Assert.Equal("Place 1", _house.TextOf("LeaderboardRewardsTitle"));

        _house.Press(COLLECT);

        // The first 10 are those of the third milestone, which the other tests get too. The rest
        // is for what only a winner with so many lanterns reaches.
        Assert.Equal(10 + 25 + 100, Gained.Pearls);
    }

    /// <summary>
    /// The settings fail in several ways: no answer, a page, an empty text, and JSON that holds a
    /// message instead of settings. The last case also removes the copy kept on the device, so the
    /// game has to do with what it brings along. The winner gets the same 135 Pearls each time.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("<html>Please log in.</html>", true)]
    [InlineData("", true)]
    [InlineData("""{"message":"Forbidden"}""", true)]
    [InlineData(null, false)]
    public void A_start_without_the_remote_settings_costs_the_winner_nothing(string? answer, bool hasEarlierOnes)
    {
        _house.ExpectError("The remote settings");
        PlayToTheEnd(lanterns: 2e9);
        _house.Quit();
        if (!hasEarlierOnes) File.Delete(Path.Combine(_house.DataFolder, "device", "remote_settings.json"));
        _house.Open();
        _house.Server.Faults.Plan("GET /remote_settings.json", new Fault
        {
            Drop = answer is null, Text = answer, Headers = new Dictionary<string, string?> { ["ETag"] = null },
        });
        _house.WaitForTown();

        _house.OpenBalloon();
        _house.Press(COLLECT);

        Assert.Equal(10 + 25 + 100, Gained.Pearls);
    }

    [Fact]
    public void A_town_that_was_left_running_wins_the_prizes_that_it_reaches_before_the_end()
    {
        _house.Start().Sail();
        _house.AutomateFirstBusiness();
        _house.GoHome();
        _house.Quit();
        // The town stands idle for thirty days, far beyond the end. Only the earnings until the
        // end may count: about 25,000 lanterns pass the first milestone but not the second, while
        // the whole month would pass more.
        _house.Time.Advance(TimeSpan.FromDays(30));

        _house.Start().OpenBalloon();

        // One kettle cart earns about 25,000 lanterns in the hours that were left
        var controller = _house.Get<ScreenManager>().GetScreen<EventRewardScreen>().Controller;
        Assert.Equal((Sailor.EDITION, true, false), (controller.Event.Id, controller.IsReached(0), controller.IsReached(1)));
        Assert.InRange(_house.Get<LeaderboardManager>().GetPlayerPosition(), 2, 21);
    }

    [Fact]
    public void The_prize_that_is_shown_for_sale_is_the_one_that_is_sold()
    {
        _house.Open();
        _house.Game.Services.Resolve<StartOverrides>().EditData = static data =>
        {
            // A reward of another kind stands between the earned prize and the next one
            var pairs = data["IEventSettingsData"]![0]!["_milestoneRewards"]!;
            (pairs[1]!["_rewardId"], pairs[2]!["_rewardId"]) = ("buttons_010", "prize_2");
        };
        _house.WaitForTown();
        // The house was opened by hand for the edit, so it must not be started a second time.
        PlayToTheEnd(lanterns: 3000, paperBoats: 0, isStarted: true);
        _house.Earn(PEARLS, 50);
        _house.OpenBalloon();

        _house.Press("BuyNextMilestoneButton");
        _house.Press("Inside//ConfirmButton");
        _house.Press(COLLECT);

        // All 50 Pearls are spent and the 4 Splash have come, so what was sold is the prize shown;
        // the ten Buttons in between are not part of it.
        Assert.Equal((50 + 50, 0, 4), Gained);
    }

    /// <summary>
    /// The defaults reach three milestones and a bonus of 7.5 Buttons. The house is started here
    /// only for the served edition; for the starter event the caller has to start the house and the
    /// event first, or there would be nothing to sail to. Afterwards the player is at home, the
    /// edition is over and nothing is collected yet.
    /// </summary>
    private void PlayToTheEnd(double lanterns = 600_000, double paperBoats = 30, bool isStarted = false, int edition = Sailor.EDITION)
    {
        if (!isStarted && edition == Sailor.EDITION) _house.Start();
        _house.Sail();
        _house.Earn(Sailor.LANTERNS, lanterns);
        _house.Earn(Sailor.PAPER_BOATS, paperBoats);
        _house.Get<EventTravel>().Leave();
        _house.Arrive();
        _house.PassHours(Sailor.HOURS_LEFT);
        // Makes sure that there are files of this edition now, since the later check that they are
        // gone would otherwise pass without any deleting.
        Assert.NotEmpty(_house.EditionFiles(edition));
        // Noted last, so that neither the play nor the hours that passed count as gained.
        _before = (_house.Amount(BUTTONS), _house.Amount(PEARLS), _house.Amount(SPLASH));
    }

    /// <summary>
    /// Holds only while the next edition has not begun, so it has to be called before further hours
    /// pass.
    /// </summary>
    private void AssertEditionIsGone()
    {
        Assert.Equal((Sailor.EDITION + 1, EventState.IsWaiting), (_house.Balloon()!.EventId, _house.Balloon()!.EventState));
        // Another thread deletes the files
        ((JsonSerializer)_house.Get<ISerializer>()).FinishWriting();
        Assert.Empty(_house.EditionFiles());
    }
}
