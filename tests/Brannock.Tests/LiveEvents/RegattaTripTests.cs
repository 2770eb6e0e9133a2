/*
 * Checks the journey between the town and the regatta: joining with a name, travelling both ways,
 * what each place earns meanwhile, milestones and the stories told on the way. GameHouse plays the
 * player and the server; tests tap buttons, plan server faults, pass hours, and then look at
 * screens, requests and saved state. Moves take simulated time, so a test has to call Arrive, Run
 * or RunUntil before it reads the outcome of a trip, and those that look at the moment in between
 * leave these calls out on purpose.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Server;
using Brannock.Story;
using Brannock.Tests.Analytics;
using Brannock.Tests.App;
using Brannock.Tests.Story;
using Brannock.Ui;
using Brannock.World;
using Skelmir.SDK;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.LiveEvents;

public sealed class RegattaTripTests : IDisposable
{
    /// <summary>
    /// ENTER confirms the invitation; JOIN is the request that this should send once per edition.
    /// </summary>
    private const string JOIN = "PUT /events/83/players", ENTER = "EventRewardScreen//ConfirmButton";

    private readonly GameHouse _house = Sailor.NewHouse();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_town_keeps_its_own_currency_and_records_while_the_loading_screen_fades_in()
    {
        _house.Start().Sail();
        // Leaving goes first because the player is at the regatta here; the second call relies on
        // the first having arrived back in town.
        AssertKeptDuring(static travel => travel.Leave(), Sailor.LANTERNS);
        AssertKeptDuring(static travel => travel.Enter(Sailor.REGATTA), TivraExtensions.IDLE_CURRENCY_ID);

        // Looks at the state between the start of a trip and its arrival, with no time passing.
        // The old content must keep its idle currency and the very same saved record, or anything
        // earned during the fade would go to the wrong place.
        void AssertKeptDuring(Action<EventTravel> trip, string currencyId)
        {
            var content = _house.Get<IContent>();
            trip(_house.Get<EventTravel>());
            Assert.Equal(currencyId, _house.Get<CurrencyService>().IdleCurrency!.staticDataId);
            var record = _house.Get<ISavedDataManager>().GetSavedData<ISavedData, IContentData>(content.instanceId, content.contentData);
            Assert.Same(content.contentSavedData, record);
            _house.Arrive();
        }
    }

    [Fact]
    public void Joining_asks_for_a_name_once_and_sends_one_request()
    {
        _house.Start().OpenBalloon();
        _house.Press(ENTER);
        _house.Host.Type("badword");
        _house.Press("SetNicknameScreen//ConfirmButton");
        Assert.Equal("Not that one, please.", _house.TextOf("FeebackText"));
        // The bad word is turned down before any request to change the name is sent.
        Assert.DoesNotContain("PUT /players/nickname", _house.Requests);

        _house.Host.Find("NicknameInput").Need<TextInput>().Text = " <b>Drip";
        _house.Press("SetNicknameScreen//ConfirmButton");
        // The slow answer keeps the join pending, so that the second confirmation, made directly
        // on the controller, falls into the wait and must not send another request.
        _house.Server.Faults.Plan(JOIN, new Fault { Delay = TimeSpan.FromSeconds(2) });
        _house.Press("Inside//ConfirmButton");
        _house.Get<ScreenManager>().GetScreen<EventRewardScreen>().Controller.OnConfirmButtonClick();
        _house.Arrive();
        // The leading space and the tag are kept as typed.
        Assert.Equal(" <b>Drip", _house.Get<SkelmirSDK>().Player.Player!.Nickname);

        _house.GoHome();
        _house.OpenBalloon();
        // On the second visit the player has a name and has joined, so one tap is enough and the
        // count of join requests stays at one.
        _house.Host.Tap(ENTER);
        _house.Arrive();
        Assert.Equal(Sailor.REGATTA, _house.Get<IContent>().staticDataId);
        Assert.Single(_house.Requests, JOIN);
    }

    [Fact]
    public void Whoever_closes_the_invitation_before_the_answer_comes_stays_at_home_but_has_joined()
    {
        _house.Start().Name("Tester");
        _house.Server.Faults.Plan(JOIN, new Fault { Delay = TimeSpan.FromSeconds(3) });
        _house.OpenBalloon();
        _house.Press(ENTER);
        _house.Press("EventRewardScreen//CloseButton");
        // Four seconds outlast the delay of three, so the answer comes after the invitation has
        // closed and must not carry the player off.
        _house.Run(4);
        Assert.Equal((SceneNames.GAME, true), (_house.Scene, _house.Get<IContent>().IsMainGame()));

        _house.Sail();
        Assert.Single(_house.Requests, JOIN);
    }

    /// <summary>
    /// Setting the name beforehand skips the first question, so only the check on entering can find
    /// it.
    /// </summary>
    [Fact]
    public void A_name_that_is_banned_by_now_must_be_changed()
    {
        _house.Start().Name("badword");
        _house.OpenBalloon();

        _house.Press(ENTER);

        Assert.StartsWith("Your old name", _house.TextOf("FeebackText"), StringComparison.Ordinal);
        Assert.DoesNotContain(JOIN, _house.Requests);
    }

    [Fact]
    public void A_refused_join_can_be_tried_again_and_having_joined_before_is_no_refusal()
    {
        _house.ExpectError("OnUpdatePlayerError");
        _house.Start().Name("Tester");
        _house.Server.Faults.Plan(JOIN, new Fault { Refusal = "Not now." });
        _house.OpenBalloon();
        _house.Press(ENTER);
        _house.Press("Inside//ConfirmButton");

        // The odd case and the spaces around the text show that the message has to be recognised
        // regardless of both; it then counts as success and the trip goes on.
        _house.Server.Faults.Plan(JOIN, new Fault { Refusal = " PLAYER HAS ALREADY JOINED THE EVENT. " });
        _house.Host.Tap(ENTER);
        _house.Arrive();

        Assert.Equal(Sailor.REGATTA, _house.Get<IContent>().staticDataId);
    }

    [Fact]
    public void Each_town_earns_while_the_player_is_in_the_other()
    {
        _house.Start().AutomateFirstBusiness();
        var coins = _house.Coins;
        _house.Sail();
        _house.AutomateFirstBusiness();
        _house.PassHours(0.5);
        // Both are read at the same moment, so that whatever the lanterns gain during the absence
        // can be compared with the gain in score.
        var (lanterns, score) = (_house.Amount(Sailor.LANTERNS), _house.Get<LeaderboardManager>().GetPlayerScore());

        _house.GoHome();
        Assert.True(_house.Coins > coins + 100);
        _house.PassHours(0.5);
        _house.Sail();

        var earned = _house.Amount(Sailor.LANTERNS) - lanterns;
        Assert.True(earned > 100);
        // Lanterns earned in absence must raise the score by the same amount, neither missed nor
        // counted twice.
        Assert.Equal(score + earned, _house.Get<LeaderboardManager>().GetPlayerScore(), 0.01);
    }

    [Theory]
    [InlineData("boost_sunny_spell")]
    [InlineData("boost_sunshine_club")]
    public void Sunnier_spells_count_for_either_boost_during_a_trip_and_after_it(string boost)
    {
        _house.Start().AutomateFirstBusiness();
        _house.Preferences.SetInt(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, 1);
        _house.Get<INodeManager>().Nodes["page_sunnier_spells"].Upgrade();
        // Taken after the upgrade but before the boost, so the ratio of 2.5 below holds the boost
        // together with what the upgrade adds to it.
        var plain = PayoutPerHour();
        _house.Get<ILoaderService>().LoadEntity<TimedBoost, IBoostData>(boost)!.Activate();
        _house.Sail();
        _house.PassHours(1);
        // Although the hour has passed, the town's earnings are credited only on going home, so
        // this reading still lacks them and the difference below is that hour's pay.
        var coins = _house.Coins;

        _house.GoHome();

        Assert.Equal(2.5, PayoutPerHour() / plain, 0.001);
        Assert.Equal(2.5, (_house.Coins - coins) / plain, 0.05);

        double PayoutPerHour() => _house.Get<IContent>().currentStage!.generatorEntities[0]!.payoutCurrencyPerMillisecond * 3_600_000;
    }

    [Fact]
    public void Prizes_beyond_the_end_of_a_boost_are_foretold_without_sunnier_spells()
    {
        _house.Start().Sail();
        _house.AutomateFirstBusiness();
        var lanternsPerHour = _house.Get<IContent>().currentStage!.generatorEntities[0]!.payoutCurrencyPerMillisecond * 3_600_000;
        _house.Preferences.SetInt(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, 1);
        _house.Get<INodeManager>().Nodes["page_sunnier_spells"].Upgrade();
        _house.Get<ILoaderService>().LoadEntity<TimedBoost, IBoostData>("boost_sunny_spell")!.Activate();
        // Waits a whole serialization interval, so that the forecast has been made anew with the
        // boost running.
        _house.Run(EventContentService.SERIALIZATION_INTERVAL_MILLISECONDS / 1000);

        var milestones = ((IEventContent)_house.Get<IContent>()).milestones;
        var foretold = _house.Get<IEventContentService>().GetEventSettings(Sailor.REGATTA)!.GetMilestoneCompletionInfo(milestones[^1].instanceId)!;
        var hours = (foretold.completionTime - TimerUtil.ToTimestamp(_house.Get<ServerTime>().CurrentServerTime)) / 3_600_000.0;
        // Milestones are filled one after another, so reaching the last one takes what is missing
        // in all of them together.
        var missing = milestones.Sum(static milestone => milestone.targetProgression - milestone.milestoneSavedData.progress);

        // Two hours earn 2.5 times as much
        Assert.Equal(1, (hours + (2 * 1.5)) * lanternsPerHour / missing, 0.01);
    }

    [Fact]
    public void The_bar_fills_and_milestones_that_were_not_seen_are_replayed_after_a_restart()
    {
        _house.Start().Sail();
        // Half of the first milestone, whose target is therefore 2000.
        _house.Earn(Sailor.LANTERNS, 1000);
        _house.Run(1);
        Assert.Equal(0.5f, _house.Host.Find("MilestoneSlider").Need<Slider>().Value, 0.01f);

        // The info screen covers the panel, so the milestones are reached unseen: no celebration
        // starts and input stays free.
        _house.Press("EventInfoButton");
        _house.Earn(Sailor.LANTERNS, 60_000);
        _house.Run(1);
        Assert.False(_house.Get<Pointers>().IsLocked);
        _house.Quit();
        _house.Start().Sail();

        Assert.Equal("Prizes: 0 of 8", _house.TextOf("MilestoneText"));
        Assert.True(_house.Get<Pointers>().IsLocked);
        // Counting from 0 to 1 and then to 2 shows that the missed milestones are celebrated
        // singly and not skipped to the final number.
        _house.RunUntil(() => _house.TextOf("MilestoneText") == "Prizes: 1 of 8", limit: 5);
        _house.RunUntil(() => _house.TextOf("MilestoneText") == "Prizes: 2 of 8", limit: 5);
        _house.Run(1);
        Assert.False(_house.Get<Pointers>().IsLocked || _house.Get<FeedbackManager>().IsPlaying);
        Assert.True(_house.Get<IPlotPointController>().canPlay);
        // The animated reward must be back at its full size once the queue is empty.
        Assert.Equal(1, _house.Host.Find("RewardAnimator").Scale.X);
    }

    [Fact]
    public void A_milestone_that_was_reached_in_the_players_absence_is_celebrated_and_reported_once()
    {
        _house.Start().Sail();
        _house.AutomateFirstBusiness();
        _house.GoHome();
        _house.PassHours(2);

        _house.Sail();
        Assert.Equal("Prizes: 0 of 8", _house.TextOf("MilestoneText"));
        // The condition also acts: on each check it hides the topmost screen, since an open screen
        // would hold the celebration back.
        _house.RunUntil(() =>
        {
            _house.Get<ScreenManager>().GetLastScreen()?.Hide();
            return _house.TextOf("MilestoneText") == "Prizes: 1 of 8";
        }, limit: 10);

        Assert.Single(JournalLine.Read(_house.Get<AnalyticsJournal>()), static line => line.Name == "eventProgress");
    }

    [Fact]
    public void A_panel_that_is_hidden_while_it_celebrates_lets_go_of_input_and_queue()
    {
        _house.Start().Sail();
        _house.Earn(Sailor.LANTERNS, 2000);
        _house.RunUntil(() => _house.Get<Pointers>().IsLocked, limit: 2);

        // Switched off in mid-celebration, when the usual end will not come; the lock and the
        // queue must be released by the hiding itself, or the game would stay deaf to input.
        _house.Get<UIEventMilestonePanel>().Node.SetActive(false);

        Assert.False(_house.Get<Pointers>().IsLocked || _house.Get<FeedbackManager>().IsPlaying);
    }

    [Fact]
    public void The_list_of_businesses_counts_the_Buttons_of_the_town_only_where_the_HUD_does_not()
    {
        _house.Start();
        _house.Get<ICurrencyManager>().SetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 77);
        _house.CloseScreens();
        _house.Press("generatorsTab");
        // In town the list has its plain heading and no count of Buttons; at the regatta the count
        // appears and shows the town's amount.
        Assert.Equal((true, false), (_house.Shows("GeneratorHeading"), _house.Shows("TownButtonsText")));

        _house.Sail();
        _house.Press("generatorsTab");
        Assert.Equal("77", _house.Host.Find("TownButtonsText").Need<Label>().Text);
    }

    [Fact]
    public void The_neighbours_of_the_town_are_listed_at_the_regatta()
    {
        _house.Start();
        _house.Earn("character_card_bramble", 1);
        // The card is earned in town and its celebration ended before sailing, so that nothing
        // covers the tabs at the regatta.
        _house.EndCelebrations();
        _house.Sail();
        _house.Press("charactersTab");
        var list = _house.Get<ScreenManager>().GetScreen<UICharacterListScreen>();
        Assert.NotNull(list.GetUpgradeableCharacterItemCard("character_card_bramble"));

        var kettle = _house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>("generator_card_kettle_cart")!;
        _house.Get<ScreenManager>().GetScreen<GeneratorCharacterBonusScreen>().Show(new(kettle));
        _house.Run(1);
        Assert.Equal((true, false), (_house.Shows("ActorsContainer"), _house.Shows("NobodyText")));
    }

    [Fact]
    public void The_first_regatta_has_its_lessons_and_its_last_scene_once_before_the_prizes()
    {
        // The house first plays quietly at the earlier stage and is then restarted at the next
        // with both lessons, since the starter event has to begin afresh.
        _house.Stage = "stage_002";
        _house.Start();
        (_house.Stage, _house.IsQuiet) = ("stage_003", false);
        _house.RestartWithLessons("lesson_regatta", StarterEventTutorial.ID);
        _house.AutomateFirstBusiness();
        Assert.Equal(["EventBalloon"], _house.FollowLesson(StarterEventTutorial.ID));

        // The tap that follows the hand has opened the invitation
        _house.Run(1);
        _house.Host.Tap(ENTER);
        _house.Arrive();
        _house.EndStories();
        Assert.Equal(["HomeIdleCurrency", "GoalBar", "TimeContainer"], _house.FollowLesson("lesson_regatta"));
        // The starter event runs without the server: of the event requests only the one ending in
        // range may have been sent, so there is no join and no leaderboard read.
        Assert.DoesNotContain(_house.Requests,
            static r => r.Contains("/events/", StringComparison.Ordinal) && !r.EndsWith("range", StringComparison.Ordinal));

        _house.PassHours(8);
        // The closing story comes before the prizes, so the reward screen must not be visible yet.
        Assert.True(_house.Get<IPlotPointController>().isPlaying && !_house.Sees<EventRewardScreen>());
        _house.EndStories();
        _house.Run(1);
        _house.Host.Tap("GenericButton");
        _house.Arrive();
        _house.Run(1);
        Assert.True(_house.Sees<EventRewardScreen>() && !_house.Get<IPlotPointController>().isPlaying);

        _house.Press("GenericButton");
        // Only after the prizes are taken does the balloon change to the server's edition, and the
        // starter event is marked as over.
        _house.RunUntil(() => _house.Balloon()?.EventId == Sailor.EDITION, limit: 5);
        Assert.False(_house.Preferences.HasStarterEventHappening());
    }

    [Fact]
    public void Each_edition_tells_its_opening_once()
    {
        _house.Start();
        // Both are set: the override for the game now running and the house's own value for later
        // starts.
        _house.Get<StartOverrides>().IsQuiet = _house.IsQuiet = false;
        _house.Sail();
        Assert.Equal("regatta_opening", _house.Get<IPlotPointController>().sequence?.id);
        _house.EndStories();
        _house.Run(1);
        Assert.Single(_house.EditionFiles(), static file => file.Contains("stories_quay", StringComparison.Ordinal));
        // What has been told is saved with the edition and not at the top of the save folder, the
        // only level this search covers, so a later edition can tell its opening again.
        Assert.Empty(Directory.GetFiles(_house.SaveFolder, "stories_quay*"));

        _house.GoHome();
        _house.EndStories();
        _house.Sail();
        Assert.False(_house.Get<IPlotPointController>().isPlaying);
    }

    [Fact]
    public void The_last_scene_is_told_again_after_a_kill_until_it_has_ended()
    {
        _house.Start().Sail();
        _house.Get<StartOverrides>().IsQuiet = _house.IsQuiet = false;
        _house.PassHours(Sailor.HOURS_LEFT + 1);
        Assert.Equal("regatta_ending", Playing());

        KillAndReturn();
        // The quiet start has left the chapter's opening untold, which goes first
        _house.RunUntil(() =>
        {
            if (Playing() == "regatta_ending") return true;
            _house.Get<ScreenManager>().GetLastScreen()?.Hide();
            _house.Get<PPController>().Skip();
            return false;
        }, limit: 10);
        _house.EndStories();
        _house.Run(1);
        Assert.True(_house.Sees<EventRewardScreen>());

        // This time the story has ended before the kill, so the balloon leads straight to the
        // prizes without telling it again.
        KillAndReturn();
        _house.OpenBalloon();
        Assert.Equal((null, true), (Playing(), _house.Sees<EventRewardScreen>()));

        string? Playing() => _house.Get<IPlotPointController>() is { isPlaying: true } story ? story.sequence!.id : null;

        void KillAndReturn()
        {
            // Written out first, since a kill gives the game no chance to save its preferences.
            _house.Preferences.Save();
            _house.Kill();
            _house.Open();
            _house.WaitForTown();
            _house.Run(1);
        }
    }
}
