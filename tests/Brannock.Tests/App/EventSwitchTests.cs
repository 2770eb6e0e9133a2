/*
 * Drives the whole game between its main content and a live event, and checks saves, reports,
 * failure and cleanup on the way. JoinEvent writes the event's content to a file and starts
 * edition 42; Enter then loads a content and returns once its town is open. JoinEvent has to come
 * before Enter(EVENT), because it sets the path from which the event's content is read. The tests
 * share nothing: xUnit creates the class anew for each one, so each has its own house, which
 * Dispose ends.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Tests.Analytics;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.Tests.App;

public sealed class EventSwitchTests : IDisposable
{
    private const string EVENT = "event_002.kite_week";

    private readonly GameHouse _house = new();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void There_and_back_with_both_saves_whole()
    {
        // Play leaves coins and a synced save behind, so the way back has something of its own to
        // restore.
        _house.Start().Play();
        var coins = _house.Coins;
        JoinEvent();

        Enter(EVENT);
        Assert.True(_house.Get<IContent>().collectorEntities[0].IsBought());
        // The 7 is the start amount of stage_901 in JoinEvent. Adding 5 makes 12, which the second
        // visit finds only if the event was saved on leaving and loaded again; a fresh start would
        // show 7.
        Assert.Equal(7, _house.Get<ICurrencyManager>().GetCurrencyAmount("kites"));
        _house.Get<ICurrencyManager>().AddCurrencyAmount("kites", 5);

        Enter(ContentIdentity.MAIN_GAME_CONTENT_ID);
        Assert.Equal(coins, _house.Coins);
        // An event's save files carry the content id and the edition number in front, which keeps
        // them apart from those of the main game.
        Assert.Contains($"{EVENT}_42_{EVENT}.json", Directory.GetFiles(_house.SaveFolder).Select(Path.GetFileName));

        Enter(EVENT);
        Assert.Equal(12, _house.Get<ICurrencyManager>().GetCurrencyAmount("kites"));
    }

    [Fact]
    public void There_and_back_everything_is_still_reported_once_and_under_its_contents_names()
    {
        _house.Start();
        var records = RecordLines.AddTo(_house);
        JoinEvent();
        Enter(EVENT);
        EarnButtons();
        Enter(ContentIdentity.MAIN_GAME_CONTENT_ID);
        EarnButtons();
        var stage = _house.Get<IContent>().currentStage!;
        // Writes the progress straight into the goal's saved data, so that it stands at its target
        // before the claim without any play.
        stage.activeGoals[0]!.goalSavedData.SetProgression(stage.activeGoals[0]!.targetProgression);
        stage.ClaimGoal(stage.activeGoals[0]!);

        var journal = JournalLine.Read(_house.Get<AnalyticsJournal>());
        // EarnButtons ran once in each content, so exactly two lines may come, in this order. A
        // listener left over from the content before would add a third.
        Assert.Equal(
            ["softCurrencyInEvent", "softCurrencyIn"],
            journal.Where(static l => l["currencySource"] == "Gift").Select(static l => l.Name));
        Assert.Equal(
            ["main_game", EVENT, "main_game"],
            journal.Where(static l => l["actionName"] == "SwitchContent").Select(static l => l["actionSource"]));
        Assert.Single(journal, static l => l.Name == "goalEnd");
        Assert.Distinct(journal.Where(static l => l.Name == "goalBegin").Select(static l => l["goalName"]));
        // RecordLines writes the event and currencyName values without their keys, so the second
        // word of a line is the bare currency name.
        Assert.Equal(
            ["eventsoft", "soft"],
            records.Lines.Where(static l => l.Contains("=Gift", StringComparison.Ordinal)).Select(static l => l.Split(' ')[1]));

        // Fires the same currency id in both contents. The differing names in the reports
        // therefore come from the content that is running, not from the signal.
        void EarnButtons()
        {
            const string BUTTONS = TivraExtensions.SOFT_CURRENCY_ID;
            var signals = _house.Get<Engine.SignalBus>();
            signals.Fire(new OnAnalyticsSourceSignal(BUTTONS, 1, AnalyticsItemType.Gift, ""));
            signals.Fire(
                new OnWexmoorAnalyticsCurrencyInSignal(new(BUTTONS, 1, WexmoorSourceParameters.Gift, WexmoorItemType.None, "", 0, "")));
        }
    }

    [Fact]
    public void An_event_that_can_not_start_leads_back_to_the_main_game()
    {
        // Announced before the start, since Dispose fails the test on any logged error that was
        // not expected.
        _house.ExpectError("stage_902", "Failed to load data for event");
        _house.Start().Play();
        var coins = _house.Coins;
        // The file of JoinEvent defines stage_901 only, so an event that begins with stage_902
        // points to a stage that does not exist.
        JoinEvent(firstStage: "stage_902");

        Enter(EVENT);

        Assert.Equal((coins, ContentIdentity.MAIN_GAME_CONTENT_ID), (_house.Coins, _house.Get<IContent>().staticDataId));
        // The pattern needs the hyphen, so the real _gamesave folder does not match; only
        // additional folders beside it would.
        Assert.Empty(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
    }

    [Fact]
    public void What_is_left_of_a_finished_edition_goes_here_and_on_the_server()
    {
        _house.Start().Play();
        JoinEvent();
        Enter(EVENT);
        Enter(ContentIdentity.MAIN_GAME_CONTENT_ID);
        // Has to be planned before the edition is finished, so that the deletion on the server
        // meets the refusal.
        _house.Game.Server.Faults.Plan("DELETE /playerpersistence", new Server.Fault { Refusal = "Not now." });

        var events = _house.Get<ICorvanePlayerEventsService>();
        events.FinishEvent(_house.Get<IPrefsManager>(), events.GetEventByEdition(42)!);
        _house.Get<FinishedEditions>().Forget();
        _house.Run(30);
        // The local files outlast the refused deletion, so there is still something to clean up
        // after a restart.
        Assert.NotEmpty(Directory.GetFiles(_house.SaveFolder, $"{EVENT}_42_*"));

        // Quit keeps the data folder. The next start finds the leftovers and has to remove them by
        // itself, as Forget is not called again here.
        _house.Quit();
        _house.Start();
        _house.RunUntil(() => Directory.GetFiles(_house.SaveFolder, $"{EVENT}_42_*").Length == 0);
        Assert.NotEmpty(Directory.GetFiles(_house.SaveFolder, "main_game*"));
    }

    /// <summary>
    /// firstStage changes only the reference in the event's content, never the id of the stage
    /// defined below it. Any value but stage_901 thus makes an event that can not load.
    /// </summary>
    private void JoinEvent(string firstStage = "stage_901")
    {
        var file = Path.Combine(_house.DataFolder, "kite_week.json");
        // With two dollar signs, single braces are plain JSON and double braces insert a value.
        // The entries refer to each other by id, so renaming one means renaming its references
        // too.
        File.WriteAllText(file, $$"""
            {
              "IContentData": [{ "$type": "EventContentData", "_id": "{{EVENT}}", "_stageIds": ["{{firstStage}}"], "_collectorEntityIds": ["{{EVENT}}_collector"] }],
              "IEventSettingsData": [{ "$type": "CorvaneEventSettingsData", "_id": "kite_settings", "_eventContentId": "{{EVENT}}", "_claimInContentId": "main_game" }],
              "IStageData": [{ "$type": "CorvaneStageData", "_id": "stage_901", "_startCurrencyId": "kites", "_startCurrencyAmount": 7, "_generatorEntityIds": ["kite_maker"] }],
              "IGeneratorEntityData": [{ "$type": "GeneratorEntityData", "_id": "kite_maker", "_generatorDataId": "generator_kettle_cart", "_generatorBalanceId": "kite_maker_balance", "_generatorUnitTargetSequenceId": "kite_targets" }],
              "IGeneratorBalanceData": [{ "$type": "GeneratorBalanceData", "_id": "kite_maker_balance", "_buyCurrencyId": "kites", "_payoutCurrencyId": "kites", "_generatorUnitCurrencyId": "kites", "_automateCurrencyId": "kites", "_baseDurationInSeconds": 60, "_costToBuy": 99 }],
              "IGeneratorUnitTargetSequenceData": [{ "$type": "GeneratorUnitTargetSequenceData", "_id": "kite_targets" }],
              "ICurrencyData": [{ "$type": "CorvaneCurrencyData", "_id": "kites", "_resource": "idle_currency", "_isContentSpecific": true, "_defaultAvailable": true }],
              "ICollectorEntityData": [{ "$type": "CorvaneCollectorEntityData", "_id": "{{EVENT}}_collector", "_isContentSpecific": true, "_collectorDataId": "collector_wishing_well", "_collectorBalanceId": "kite_balance" }],
              "ICollectorBalanceData": [{ "$type": "CorvaneCollectorBalanceData", "_id": "kite_balance", "_payoutRewardId": "wishing_well_buttons", "_buyCurrencyId": "kites", "_payoutCurrencyId": "kites", "_baseDurationInSeconds": 3600, "_initialDurationInSeconds": 3600 }]
            }
            """);
        var events = _house.Get<ICorvanePlayerEventsService>();
        events.ContentPath[EVENT] = file;
        // Starts an hour before the server's present time, so the edition has already begun when
        // it is started below.
        var edition = new Event { Id = 42, Content = EVENT, StartDate = _house.Get<ServerTime>().CurrentServerTime.AddHours(-1), Duration = 48 };
        events.SetEvents([edition]);
        events.StartEvent(_house.Get<IPrefsManager>(), edition);
        events.RefreshPlayableEvents();
    }

    private void Enter(string contentId)
    {
        _house.Get<ContentIdentity>().ContentToLoad = contentId;
        _house.Get<LoadingScreen>().ShowScreenAndLoadScene(LoadingScreenStates.Event, SceneNames.TIVRA_INIT);
        // WaitForTown only asks for the game scene without a loading screen, which may still
        // describe the town being left. Passing through the init scene first rules that out.
        _house.RunUntil(() => _house.Scene == SceneNames.TIVRA_INIT);
        _house.WaitForTown();
        _house.Run(1);
    }
}
