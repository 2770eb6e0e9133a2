/*
 * Drives the debug options that change the game's state, by setting properties of DebugOptions and
 * calling its methods directly, and then reads the result from the game's own services. Each test
 * starts one GameHouse at stage_003 unless it sets another stage first. Options, Content and Story
 * are looked up anew at each use, because several options load a new town and a held reference
 * could belong to the old one. Errors a test provokes are announced with ExpectError beforehand.
 */
using Brannock.App;
using Brannock.Debug;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Debug;

public sealed class GameOptionTests : IDisposable
{
    private const string BUTTONS = TivraExtensions.SOFT_CURRENCY_ID, CARD = "generator_card_puddle_course";

    private readonly GameHouse _house = new() { Stage = "stage_003", IsQuiet = true };

    private DebugOptions Options => _house.Options();
    private IContent Content => _house.Get<IContent>();
    private PPController Story => _house.Get<PPMain>().Controller;

    public void Dispose() => _house.Dispose();

    [Fact]
    public void No_amount_makes_a_balance_negative_or_infinite()
    {
        _house.ExpectError("Invalid currency amount");
        _house.Start().Earn(BUTTONS, 5);
        var before = _house.Amount(BUTTONS);
        // One text is no number, one is negative, one is not a number by value, and 1e999 exceeds
        // the range of a double. Each must log one error and leave the balance alone, hence the
        // count of 4.
        foreach (var text in (string[])["many", "-5", "NaN", "1e999"])
        {
            Options.Amount = text;
            Options.AddSoft();
        }
        Assert.Equal((before, 4), (_house.Amount(BUTTONS), _house.Errors.Count()));

        // A removal larger than the balance has to end at exactly zero, not below it.
        Options.Amount = "1e6";
        Options.RemoveSoft();
        Options.RemoveAllCards();
        Assert.Equal(0, _house.Amount(BUTTONS));
        Assert.False(_house.Get<ICurrencyManager>().GetCurrency("generator_card_lighthouse_disco")!.obtained);
    }

    [Fact]
    public void A_typed_card_counts_until_a_selector_is_used()
    {
        _house.ExpectError("There is no currency 'generatorcard02'");
        _house.Start();
        Options.CardIdField = "Generator Card 02";
        Options.AddCards();
        Options.RemoveCards();
        // The typed text is looked up in lower case without spaces, as generatorcard02, which
        // matches nothing. Adding and removing fail once each, and the selected card is not used
        // in its place.
        Assert.Equal((2, 0), (_house.Errors.Count(), _house.Amount(CARD)));

        // Using a selector drops the typed ID, even a selector for something other than cards, so
        // the next call adds its 10 to the selected card.
        Options.TimeSkipIdSelector = "time_skip_day";
        Options.AddCards();
        Assert.Equal(10, _house.Amount(CARD));
    }

    [Fact]
    public void A_stage_is_reached_with_the_cards_before_it_and_its_goals_can_be_completed()
    {
        _house.ExpectError("stage_099 doesn't exist");
        _house.Stage = "stage_001";
        _house.Start();
        // The number is padded to three digits, so 99 asks for stage_099 and is refused, while 5
        // leads to stage_005 and a new town.
        Options.StageIndex = 99;
        Options.SetStage();
        Assert.Equal("stage_001", Content.contentSavedData.currentStageId);

        Options.StageIndex = 5;
        Options.SetStage();
        _house.WaitForNextTown();
        var stage = Content.currentStage!;
        Assert.Equal("stage_005", stage.staticDataId);
        var currencies = _house.Get<ICurrencyManager>();
        // Cards of the generators on the reached stage must be available, or the stage could not
        // be played as if it had been reached normally.
        Assert.All(stage.generatorEntities, g => Assert.True(currencies.GetCurrency(g!.GetUpgradeableCurrencyId()!)!.available));

        Options.CompleteSecondGoal();
        // Index 1 is the second goal. It becomes claimable but is not claimed, so the number of
        // completed goals stays 0.
        Assert.Equal((true, 0), (stage.activeGoals[1]!.canClaim, stage.stageSavedData.GetNumberOfCompletedGoals()));
        Options.CompleteAllGoals();
        Assert.True(stage.CanAscend());
        _house.Run(3);
    }

    [Fact]
    public void The_stage_of_the_command_line_holds_for_the_first_town_only()
    {
        _house.Start();
        // Moves from stage_003 to stage_004. If the reload applied the given stage again, the town
        // would fall back to stage_003.
        Content.AdvanceStage();

        Options.Reload();
        _house.WaitForNextTown();

        Assert.Equal("stage_004", Content.currentStageId);
    }

    [Fact]
    public void The_debug_event_prefers_its_own_currencies_and_can_be_played_to_its_end()
    {
        _house.Stage = "stage_001";
        _house.Start().EnterDebugEvent();
        var regatta = (IEventContent)Content;
        Assert.Equal(LocalEditions.DEBUG_EVENT_ID, _house.Get<ICorvanePlayerEventsService>().GetCurrentEventEditionNumber());

        var boats = _house.Amount(Sailor.PAPER_BOATS);
        // The first call adds 10 of the selected card. The second names the soft currency of the
        // town, which during the event lands on paper boats instead.
        Options.AddCards();
        Options.CardIdField = BUTTONS;
        Options.AddCards();
        Assert.Equal((10, boats + 10), (_house.Amount(CARD), _house.Amount(Sailor.PAPER_BOATS)));
        Options.CompleteMilestone();
        Assert.Equal(1, regatta.eventContentSavedData.milestoneIndex);
        Options.CompleteAllMilestones();
        // The index counts finished milestones, so at the end it equals the length of the array
        // and no longer points at an element.
        Assert.Equal(regatta.milestones.Length, regatta.eventContentSavedData.milestoneIndex);
        _house.Run(3);
    }

    [Fact]
    public void No_event_is_created_when_the_stage_that_would_show_it_is_missing()
    {
        _house.ExpectError("[DebugOptions.CreateEvent] Stage with ID stage_051");
        _house.Open();
        // Remote settings are changed between opening and reaching the town, in time for the start
        // to read them. A threshold of 50 makes the option look for stage_051, one number higher.
        _house.Server.RemoteSettings[SettingsExtension.MIN_STAGE_TO_SHOW_EVENT_KEY] = "50";
        _house.WaitForTown();

        Options.CreateEvent();

        Assert.Equal("stage_003", Content.contentSavedData.currentStageId);
        // Neither the stage nor the stored event ID may change, so the missing stage has to be
        // noticed before anything is written.
        Assert.False(_house.Preferences.Has(EventPreferences.DEBUG_EVENT_CONTENT_ID_KEY));
    }

    [Fact]
    public void A_played_cloud_scene_ends_no_chapter_and_the_switch_skips_it()
    {
        _house.Start();
        Options.PlotPointId = "Cloud_003";
        Options.Play();
        // A second call while the scene is already requested must not leave another one waiting;
        // the last assertion of the test checks the queue.
        Options.Play();
        _house.Run(1);
        Assert.True(Story.isPlaying && Options.IsPlotPointDebugMode);

        Options.Skip = true;
        // The condition also acts: it hides the reward screen whenever that is the last one, as
        // the skipped story may be held up by it, and then asks whether the story has ended.
        _house.RunUntil(() =>
        {
            (_house.Get<Brannock.Ui.ScreenManager>().GetLastScreen() as MementosRewardScreen)?.Hide();
            return !Story.isPlaying;
        }, limit: 10);

        Assert.Null(_house.Get<BossFightManager>().MinigameController);
        Assert.Equal(("stage_003", false), (Content.currentStageId, Options.IsPlotPointDebugMode));
        Assert.False(_house.Get<IPlotPointManager>().hasQueuedSequences);
    }

    [Fact]
    public void The_debug_mode_of_a_scene_ends_with_its_town()
    {
        _house.Start();
        Options.PlotPointId = "opening_003";
        Options.Play();
        // Reloads in the middle of the scene, so the mode has to be cleared by the change of town
        // and not by the scene reaching its end.
        Options.Reload();
        _house.WaitForNextTown();

        Assert.False(Options.IsPlotPointDebugMode);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Art_that_is_not_approved_is_shown_only_by_the_switch(bool showsAll)
    {
        _house.Start();
        var folder = _house.Get<ICorvanePlayerEventsService>().PlotPointsPath;
        var file = Path.Combine(folder, CorvanePlotPointDataProvider.APPROVED_ACTORS_FILE_NAME);
        // Renames one face in the list of approved art on disk, so that sulky counts as not
        // approved.
        File.WriteAllText(file, File.ReadAllText(file).Replace("\"sulky\"", "\"other\"", StringComparison.Ordinal));
        (Options.ApprovedArt, Options.PlotPointId) = (showsAll, "cloud_001");
        // A new town reads the list again, and does not fetch the folder anew
        Options.SetStage();
        _house.WaitForNextTown();
        var faces = new HashSet<string?>();

        Options.Play();
        // Faces are collected over four steps of the scene, since a single look could miss the
        // step that shows the one in question.
        for (var i = 0; i < 4; i++)
        {
            _house.Run(0.1f);
            faces.UnionWith(Story.Node.GetAllInChildren<Figure>().Select(static figure => figure.Face));
            Story.Continue();
        }

        // The case with the switch on also proves that the scene does use this face; without it,
        // the other case could pass for want of one.
        Assert.Equal(showsAll, faces.Contains("sulky"));
    }

    [Fact]
    public void Travelling_moves_the_timers_but_never_out_of_the_calendar()
    {
        _house.ExpectError("[DebugOptions.Travel]");
        var before = _house.Start().Get<ITimerService>().now;

        // Two jumps of 60 seconds add up to 120. A jump of 1e30 seconds is more than a TimeSpan
        // can hold and must be refused with an error, leaving the time as it was.
        foreach (var seconds in (float[])[60, 60, 1e30f])
        {
            Options.Seconds = seconds;
            Options.Travel();
        }
        // The timers are read after one more frame, and the tolerance of one second absorbs the
        // time that frames take.
        _house.Host.Frame();

        Assert.Equal(120, (_house.Get<ITimerService>().now - before).TotalSeconds, 1.0);
    }

    [Fact]
    public void The_gull_flies_with_the_given_values_and_keeps_the_others()
    {
        var gull = _house.Start().Get<FloatingRewardController>().FloatingRewardPointer!;
        var interval = gull.Interval;
        Options.HoverboardDuration = 20;

        Options.ShowHoverboardReward();

        // The interval was not set, so the gull keeps its own and the option shows that value
        // rather than a zero.
        Assert.Equal((true, 20, interval, interval), (gull.IsPlaying, gull.Duration, gull.Interval, Options.HoverboardInterval));
    }

    [Fact]
    public void The_store_gets_its_basket_its_offer_and_a_piggy_bank_within_its_limits()
    {
        var store = _house.Start().Get<IStoreManager>();
        var bank = _house.Get<PiggyBankManager>();
        // A reward that can be claimed already is taken first; otherwise the wait after
        // RestartTimedTrunk would succeed without the option doing anything.
        if (store.TimedReward!.CanClaim()) store.TimedReward.Claim();
        _house.Run(0.5f);
        Options.RestartTimedTrunk();
        _house.RunUntil(store.TimedReward.CanClaim, limit: 1);

        Options.SpecialOfferId = "offer_picnic";
        Options.StartSpecialOffer();
        Assert.True(_house.Get<OfferCollection>().WithID("offer_picnic")!.isActive);

        // 1e9 is cut down to the amount of the current level, and taking the same 1e9 away again
        // stops at 0.
        Options.PiggyBankAmount = "1e9";
        Options.AddDiamondsInPiggyBank();
        Assert.Equal(bank.CurrentLevel!.amount, bank.CurrentAmount);
        Options.RemoveDiamondsInPiggyBank();
        Assert.Equal(0, bank.CurrentAmount);
    }
}
