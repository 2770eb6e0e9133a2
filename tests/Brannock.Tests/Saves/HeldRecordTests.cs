/*
 * Locks or blocks the files of the save folder while the game starts, plays, travels or ends a
 * chapter, then checks that what was earned is still there and on the server. A test takes the
 * text of the records with Records, holds files through HoldAll or one by one, lets the game go
 * on, and hands the earlier texts to AssertKept. That forces a sync and looks for the old entries
 * in both copies. Files have to be released before Records or AssertKept reads them.
 */
using System.Text.RegularExpressions;
using Brannock.App;
using Brannock.Saves;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.Saves;

/// <summary>A virus scanner, a backup or a sync client holds records while the game needs them: nothing is lost, here or at the backend.</summary>
public sealed partial class HeldRecordTests : IDisposable
{
    /// <summary>
    /// Records that a trip changes by itself, left out of the comparison after it. The longer list
    /// below adds those that a new chapter changes.
    /// </summary>
    private static readonly string[] s_ofOneTown = ["user_saved_data"];
    private static readonly string[] s_ofOneChapter = [.. s_ofOneTown, "good_neighbour_board", "main_game_TradeManager", TivraExtensions.IDLE_CURRENCY_ID];

    private readonly GameHouse _house = NewHouse();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_start_offers_another_try_whenever_it_cannot_read_a_record()
    {
        _house.ExpectError("can't be written", "can't be read now");
        var before = Records(_house);
        _house.Quit();

        // Held until the test ends. Records leaves this one out, so it is not among the files held
        // in turn below.
        using var stamp = _house.Hold(BrannockJsonSerializer.LATEST_SAVE);
        var held = _house.Hold(before.Keys.First());
        _house.Open();
        // After the first record, places 0, 20, 40 and so on of the rest are held in turn, which
        // spreads the failures over the folder. The null at the end stands for a last try with
        // none of them held.
        foreach (var next in before.Keys.Skip(1).Where(static (_, place) => place % 20 == 0).Append(null))
        {
            _house.RunToPopup();
            held.Dispose();
            // The next record is held before the tap, so the coming try gets past the old obstacle
            // and stops at a new one.
            if (next is not null) held = _house.Hold(next);
            Retry();
        }
        _house.WaitForTown();

        AssertKept(before, _house);
        // Each file was free again for the try after its failure, so none had to be set aside.
        Assert.Empty(Directory.GetFiles(_house.SaveFolder, "*.aside"));
    }

    [Fact]
    public void Records_that_stay_held_are_set_aside_for_their_copies()
    {
        _house.ExpectError("can't be written", "can't be read now");
        var before = Records(_house);
        _house.Quit();
        // The files stay held through the first failure and the retry, so the second try has to do
        // without them.
        using (HoldAll())
        {
            _house.Open();
            _house.RunToPopup();
            Retry();
            _house.WaitForTown();
        }
        AssertKept(before, _house);
        Assert.Equal(before.Count, Directory.GetFiles(_house.SaveFolder, "*.aside").Length);
    }

    [Fact]
    public void Play_trips_and_the_end_of_a_chapter_need_no_file()
    {
        var pearls = _house.Amount(TivraExtensions.HARD_CURRENCY_ID);
        // Two trips there and back, then the next chapter. The last entry is recognised by
        // comparing delegates, which are equal if target and method are.
        foreach (var travel in (Action[])[() => _house.Sail(), _house.GoHome, () => _house.Sail(), _house.GoHome, GoToNextChapter])
        {
            using (HoldAll())
            {
                _house.Earn(TivraExtensions.HARD_CURRENCY_ID, 7);
                if (travel == GoToNextChapter) EndChapter();
                _house.Run(1);
            }
            // Taken between the two holds: WaitForDisk lets the 7 pearls and a finished chapter
            // reach the files first, so the journey is measured against them.
            var before = Records(_house);
            foreach (var savedId in travel == GoToNextChapter ? s_ofOneChapter : s_ofOneTown) before.Remove(savedId);
            using (HoldAll()) travel();
            AssertKept(before, _house);
        }
        // Five journeys with 7 pearls each make the 35.
        Assert.Equal(("stage_004", pearls + 35), (_house.Get<IContent>().currentStageId, _house.Amount(TivraExtensions.HARD_CURRENCY_ID)));

        void GoToNextChapter()
        {
            _house.Get<LoadingScreen>().ShowScreenAndLoadScene(LoadingScreenStates.BetweenStages, SceneNames.TIVRA_INIT);
            _house.Arrive();
        }
    }

    /// <summary>What another program holds can't be replaced either on Windows.</summary>
    [Theory]
    [InlineData("main_game"), InlineData(TivraExtensions.HARD_CURRENCY_ID), InlineData(SaveFolder.JOURNAL)]
    public void A_chapter_that_ends_while_a_record_cannot_be_written_is_whole_after_a_kill_and_after_the_wait(string savedId)
    {
        _house.ExpectError("could not be saved");
        var pearls = _house.Amount(TivraExtensions.HARD_CURRENCY_ID);
        foreach (var isKilled in (bool[])[true, false])
        {
            var before = _house.Get<IContent>().currentStageId!;
            _house.WaitForDisk();
            // A folder under the draft's name keeps the draft from being created, so the record
            // can't be replaced on any system.
            var obstacle = Directory.CreateDirectory(Path.Combine(_house.SaveFolder, $"{savedId}.json.new"));
            EndChapter();
            _house.Earn(TivraExtensions.HARD_CURRENCY_ID, 7);
            // Waits until the failed write is known. Only then is the game killed, or the obstacle
            // removed and the recovery awaited.
            _house.RunUntil(() => _house.Get<ISerializer>() is JsonSerializer { failure: not null });
            if (!isKilled)
            {
                obstacle.Delete();
                _house.RunUntil(() => _house.Get<ISerializer>() is JsonSerializer { failure: null });
            }
            _house.Kill();
            if (isKilled && obstacle.Exists) obstacle.Delete();

            _house.Stage = null;
            _house.Start();
            // If the journal itself could not be written before the kill, the chapter's end and
            // the 7 pearls are both gone. With another record blocked, the journal brings back
            // both. A mixture of old and new would fail the tuple below.
            var isOld = isKilled && savedId == SaveFolder.JOURNAL;
            pearls += isOld ? 0 : 7;
            Assert.Equal((isOld, pearls), (_house.Get<IContent>().currentStageId == before, _house.Amount(TivraExtensions.HARD_CURRENCY_ID)));
        }
    }

    /// <summary>
    /// Static because it fills a field initializer, which can't use the instance.
    /// </summary>
    private static GameHouse NewHouse()
    {
        var house = Sailor.NewHouse();
        house.Start().Play();
        house.Earn(TivraExtensions.HARD_CURRENCY_ID, 338);
        house.Run(1);
        return house;
    }

    private void EndChapter()
    {
        var content = _house.Get<IContent>();
        while (!content.currentStage!.CanAscend()) content.currentStage.stageSavedData.ClaimGoal(0);
        content.BeginAscension();
        content.AdvanceStage();
    }

    private void Retry()
    {
        _house.Run(1);
        _house.Host.Tap("ConfirmButton");
        _house.RunUntil(() => !_house.Shows("LoadingPopup"));
    }

    private Holder HoldAll()
    {
        // Writes still under way are finished first, so the list of files is complete and no
        // replacement is caught halfway.
        _house.WaitForDisk();
        return new([.. Directory.GetFiles(_house.SaveFolder, "*.json").Select(file => _house.Hold(Path.GetFileNameWithoutExtension(file)))]);
    }

    /// <summary>
    /// Maps file names without extension to their texts, in sorted order. The latest-save stamp is
    /// left out, so it is neither compared nor counted.
    /// </summary>
    private static Dictionary<string, string> Records(GameHouse house)
    {
        house.WaitForDisk();
        return Directory.GetFiles(house.SaveFolder, "*.json").Order().ToDictionary(static f => Path.GetFileNameWithoutExtension(f), File.ReadAllText)
            .Where(static r => r.Key != BrannockJsonSerializer.LATEST_SAVE).ToDictionary();
    }

    private static void AssertKept(Dictionary<string, string> expected, GameHouse house)
    {
        house.Get<SaveGameListener>().ForceSyncSaveProgress(null);
        house.Run(1);
        var served = house.ServerCopy().ToDictionary(static item => item.Key!, static item => item.Value!);
        var here = Records(house);
        foreach (var (savedId, text) in expected.Where(static record => RecordList.IsRecord(record.Key)))
        {
            // Old entries must be found in both copies, but new ones are allowed: {a, b} is kept
            // by {a, b, c} and not by {a, c}.
            foreach (var copy in (string[])[here[savedId], served[savedId]])
                Assert.True(!Entries(text).Except(Entries(copy)).Any(), $"{savedId} was {text} and is {copy}");
        }
    }

    /// <summary>A record, or each entry of one that is a list, without its times. A trip and a new chapter bring cards.</summary>
    private static IEnumerable<string> Entries(string text) =>
        Passing().Replace(text, "").Split('{', StringSplitOptions.RemoveEmptyEntries).Select(static entry => entry.TrimEnd(',', ']', '}'));

    /// <summary>
    /// Blanks 13-digit times, ISO dates and the values of two flags, so `"_obtained":true` and
    /// `"_obtained":false` both become `"_obtained":`.
    /// </summary>
    [GeneratedRegex(@"\d{13}|\d{4}-\d\d-\d\dT[^""]+|(?<=""_(available|obtained)"":)\w+")]
    private static partial Regex Passing();

    private sealed class Holder(IDisposable[] files) : IDisposable
    {
        public void Dispose() => Array.ForEach(files, static file => file.Dispose());
    }
}
