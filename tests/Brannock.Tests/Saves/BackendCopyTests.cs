/*
 * Damages, deletes or ages the save files of a headless game and checks which state the next load
 * settles on, on the device and at the backend. Most tests play a game, close it, edit its files
 * through FileOf while nothing runs, then start again and compare the town, the pearls and the
 * server's copy. The shared GameHouse keeps its folder and its server across Quit, Kill and Start,
 * which is what lets one test span several runs. xUnit builds a new instance for each case, so no
 * case sees another's files.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Tests.App;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.Tests.Saves;

/// <summary>What a device has lost comes back from the backend; what the game has deleted does not.</summary>
public sealed class BackendCopyTests : IDisposable
{
    private const string FIRST_STAGE = "main_game_stage_001";

    private readonly GameHouse _house = new() { IsQuiet = true };

    public void Dispose() => _house.Dispose();

    private double Pearls => _house.Get<ICurrencyManager>().GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID);

    [Fact]
    public void Every_record_comes_back_whatever_is_wrong_with_it_and_is_never_sent_wrong()
    {
        PlayIntoTheSecondChapter();
        // Saving stops before the files are touched, so that only the test and Reconcile change
        // them.
        _house.Get<IRunningContent>().StopSaving();
        var (saves, pending) = (_house.Get<LocalSaves>(), _house.Get<PendingSaves>());
        var served = _house.ServerCopy();
        // The list must start empty, because each round below asserts that Reconcile has queued
        // nothing.
        pending.DeletePlayerPrefsPersistences();
        // Records are told from other keys by their creation time. Only the served side is sorted,
        // so the comparison also relies on FindKeys giving ordinal order.
        var records = saves.FindKeys("").Where(key => saves.Read(key)!.Contains("_timeCreated", StringComparison.Ordinal)).ToArray();
        Assert.Equal(records, served.Select(static item => item.Key).Order(StringComparer.Ordinal));
        // Two empty lists would be equal too, and the loops below would then check nothing.
        Assert.True(records.Length > 10);
        // The files get exactly the served text, because the check below compares strings, not
        // parsed JSON.
        foreach (var item in served) File.WriteAllText(FileOf(item.Key!), item.Value);

        foreach (var item in served)
            foreach (var damaged in Damage(JObject.Parse(item.Value!)))
            {
                if (damaged is null) File.Delete(FileOf(item.Key!));
                else File.WriteAllText(FileOf(item.Key!), damaged);
                // One record is damaged at a time. The assertion after it proves the file
                // restored, so the next damage starts from a sound folder again.
                saves.Reconcile(served);
                Assert.True(
                    item.Value == saves.Read(item.Key) && pending.GetPlayerPrefsPersistences().Count == 0,
                    $"{item.Key} as {damaged ?? "no file"}");
            }
    }

    /// <summary>
    /// A null amount deletes the file; otherwise the amount replaces 797.0 as raw JSON. So "x"
    /// gives a value of the wrong type, and -1 one of the right type that is out of range.
    /// </summary>
    [Theory]
    [InlineData("hard_currency", null)]
    [InlineData("main_game", null)]
    [InlineData("main_game_stage_002", null)]
    [InlineData("hard_currency", "\"x\"")]
    [InlineData("hard_currency", "-1")]
    public void The_next_start_finds_the_town_as_it_was(string savedId, string? amount)
    {
        PlayIntoTheSecondChapter();
        // Coins are read from the running game, so this has to come before Quit.
        var coins = _house.Coins;
        _house.Quit();
        if (amount is null) File.Delete(FileOf(savedId));
        else _house.Change(savedId, "797.0", amount);

        _house.Start().Run(1);

        Assert.Equal(("stage_002", coins, 797), (_house.Get<IContent>().currentStageId, _house.Coins, Pearls));
        // The backend must still hold the good amount too, not the damaged one sent over it.
        Assert.Contains("797.0", _house.ServerCopy().Single(static item => item.Key == "hard_currency").Value, StringComparison.Ordinal);
    }

    [Fact]
    public void A_sound_record_stays_whatever_is_waiting_to_be_sent_under_its_name()
    {
        PlayIntoTheSecondChapter();
        _house.Quit();
        // The waiting text is a different record's, filed under the currency's name. The device is
        // disposed before the game opens the same folder.
        using (var device = new Device(_house.DataFolder))
            new PendingSaves(device.Preferences).SetPlayerPrefsPersistences(new() { ["hard_currency"] = File.ReadAllText(FileOf("main_game")) });
        // The file alone says 798: the game was left with 797, and the waiting text is no
        // currency. Reading 798 therefore shows that the file won.
        _house.Change("hard_currency", "797.0", "798.0");
        _house.Start();
        Assert.Equal(798, Pearls);
    }

    [Fact]
    public void A_chapter_from_an_older_backup_is_not_damaged_although_the_backend_knows_of_its_tickling()
    {
        const string stage = "main_game_stage_002";
        PlayIntoTheSecondChapter();
        // Without this the file could lag behind the game, and the test would age a stale record.
        _house.Get<ISerializer>().FinishWriting();
        var record = JObject.Parse(File.ReadAllText(FileOf(stage)));
        // No build before this one has written it
        record.Remove("_ascensionScore");
        var before = record.ToString(Formatting.None);
        // The score reaches the live chapter only after the old text was taken. Quit then leaves
        // it with the backend, while the file is put back to a state without the field.
        _house.Get<IContent>().currentStage!.stageSavedData.KeepAscensionScore(7);
        _house.Quit();
        File.WriteAllText(FileOf(stage), before);

        _house.Start().Run(1);

        Assert.Null(_house.Get<IContent>().currentStage!.stageSavedData.ascensionScore);
        // The device's text replaces the newer one at the backend, so a field that is merely
        // missing doesn't count as damage.
        Assert.Equal(before, _house.ServerCopy().Single(static item => item.Key == stage).Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_record_that_the_game_deleted_stays_deleted_and_the_backend_hears_of_it(bool isKilledBeforeAnyoneKnows)
    {
        _house.Start().Play();
        // Makes sure that the backend had the record, or its absence at the end would prove
        // nothing.
        Assert.Contains(_house.ServerCopy(), static item => item.Key == FIRST_STAGE);
        Ascend();
        _house.Run(1);
        if (isKilledBeforeAnyoneKnows)
        {
            // Emptying the list and saving that before the kill loses the notice of the deletion,
            // so the next start has to work it out without one.
            _house.Get<PendingSaves>().DeletePlayerPrefsPersistences();
            _house.Preferences.Save();
            _house.Kill();
        }
        else _house.Quit();

        _house.Start().Run(2);

        Assert.False(File.Exists(FileOf(FIRST_STAGE)));
        Assert.DoesNotContain(_house.ServerCopy(), static item => item.Key == FIRST_STAGE);
    }

    [Fact]
    public void A_save_from_before_the_list_of_records_loads_with_its_last_flush_and_what_it_lacks()
    {
        PlayIntoTheSecondChapter();
        _house.Quit();
        // Each expected value has one source: 800 pearls are only in the flush, as the file still
        // says 797, and main_game is in neither file nor flush, so it must come from the backend.
        var pearls = File.ReadAllText(FileOf("hard_currency")).Replace("797.0", "800.0", StringComparison.Ordinal);
        File.WriteAllText(FileOf("latestFlush"), JsonConvert.SerializeObject(new { latestSave = "1777888801799", hard_currency = pearls }));
        File.Delete(FileOf(RecordList.SAVED_ID));
        File.Delete(FileOf("main_game"));

        _house.Start();

        Assert.Equal(("stage_002", 800), (_house.Get<IContent>().currentStageId, Pearls));
    }

    [Fact]
    public void The_records_of_a_finished_event_are_not_sent_again()
    {
        const string savedId = "event_7_record";
        _house.Start();
        // The id carries the same event name and number that are passed to the deletion below.
        new UserSavedData(savedId, _house.Get<ISerializer>(), _house.Get<ITimerService>()).Save();
        _house.Run(1);
        _house.Get<ISerializer>().FinishWriting();
        _house.Get<PlayerPersistenceManager>().DeleteEventPersistenceFiles("event", 7);
        _house.Play();
        _house.Quit();

        _house.Start().Run(2);

        Assert.False(File.Exists(FileOf(savedId)));
        Assert.DoesNotContain(_house.ServerCopy(), static item => item.Key == savedId);
    }

    [Fact]
    public void An_empty_answer_must_come_twice_at_every_load()
    {
        _house.Start().Play();
        var answers = new List<bool>();
        // The first and third loads get an empty answer and must both end in the second callback.
        // If the first empty answer still counted, the third load would pass.
        foreach (var isEmpty in (bool[])[true, false, true])
        {
            if (isEmpty) _house.Server.Faults.Plan("GET /sync", new Fault { Text = """{"success":true,"data":{}}""" });
            // Counting first makes RunUntil wait for this load's own answer, so that loads don't
            // overlap.
            var count = answers.Count;
            _house.Get<IRunningContent>().StopSaving();
            _house.Get<PlayerPersistenceManager>().LoadGame(() => answers.Add(true), _ => answers.Add(false), false, true, false);
            _house.RunUntil(() => answers.Count > count);
        }
        Assert.Equal([false, true, false], answers);
    }

    [Fact]
    public void A_provider_without_an_item_is_not_taken_for_another_one()
    {
        _house.Start();
        var (listener, first) = (_house.Get<SaveGameListener>(), new Provider());
        listener.AddSyncedAttribute(first);
        // Both providers return null when added, so a listener that matched them by item would
        // confuse them and lose the first one's late value.
        listener.AddSyncedAttribute(new Provider());
        first.Item = new() { Name = "late_score", Value = 3 };

        listener.SyncSaveProgress(null, null);
        _house.Run(1);

        Assert.Contains(_house.Server.Requests, static request => request.BodyText.Contains("late_score", StringComparison.Ordinal));
    }

    [Fact]
    public void Numbers_that_a_kill_has_kept_from_being_sent_go_with_the_next_start()
    {
        _house.Start().Run(1);
        _house.Get<SaveGameListener>().AddSyncedAttribute(new Provider { Item = new() { Name = "late_score", Value = 3 } });
        _house.Run(1);
        // Had the number gone out already, the check after the restart would pass without it.
        Assert.False(IsSent());
        _house.Preferences.Save();
        _house.Kill();

        _house.Start();

        Assert.True(IsSent());

        bool IsSent() => _house.Server.Requests.Any(static request => request.BodyText.Contains("late_score", StringComparison.Ordinal));
    }

    /// <summary>No file, no fields, and each field in turn with each value that it can't have.</summary>
    private static IEnumerable<string?> Damage(JObject record)
    {
        yield return null;
        yield return """{"_timeCreated":1}""";
        foreach (var field in record.Properties())
        {
            // For example, two integer fields and a boolean give 2 + 2 × 4 + 2 = 12 cases, with
            // the two above.
            string[] values = field.Value.Type switch
            {
                JTokenType.Integer => ["\"x\"", "-5", "1e30", "null"],
                JTokenType.Float => ["\"x\"", "-5", "NaN", "Infinity", "null"],
                JTokenType.Boolean => ["\"x\"", "null"],
                JTokenType.Array => ["\"x\"", "[[{}]]", "null"],
                _ => ["[1]"],
            };
            foreach (var value in values)
            {
                var damaged = (JObject)record.DeepClone();
                // JRaw is written as it stands, so NaN or 1e30 reaches the file unquoted. The
                // fresh clone keeps it to one wrong field per case.
                damaged[field.Name] = new JRaw(value);
                yield return damaged.ToString(Formatting.None);
            }
        }
    }

    /// <summary>
    /// Leaves the game running in stage_002 with 797 pearls, stored as "797.0", the text that tests
    /// search for. Callers quit before they edit files.
    /// </summary>
    private void PlayIntoTheSecondChapter()
    {
        _house.Start().Play();
        Ascend();
        _house.Quit();
        _house.Start();
        _house.Get<ICurrencyManager>().SetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, 797);
        _house.Play();
    }

    private void Ascend()
    {
        // Claims the first active goal again and again until the chapter may end.
        var content = _house.Get<IContent>();
        while (!content.currentStage!.CanAscend()) content.currentStage.stageSavedData.ClaimGoal(0);
        _house.Run(1);
        content.BeginAscension();
        content.AdvanceStage();
    }

    private string FileOf(string savedId) => Path.Combine(_house.SaveFolder, $"{savedId}.json");

    private sealed class Provider : ISyncedPlayerAttribute
    {
        public AttributeItem? Item { get; set; }

        public AttributeItem? GetAttributeItem() => Item;
    }
}
