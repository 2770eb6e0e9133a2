/*
 * Damages files, folders, the clock or the disk between or during runs of a game and checks that
 * the coins and the save survive. The constructor plays a town, notes its coins and quits, so each
 * test begins with a finished save and no running game. Tests then do their damage, start again
 * and compare with the noted coins. Where the obstacle appears while the game runs, they also
 * check what the player is told and that writing goes on once it is gone.
 */
using Brannock.Composition;
using Brannock.Content;
using Brannock.Engine;
using Brannock.Files;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.App;

/// <summary>Whatever happens to the files and the clock of a device, nobody finds less than they had.</summary>
public sealed class SabotageTests : IDisposable
{
    private readonly GameHouse _house = new();
    private readonly double _coins;

    public SabotageTests()
    {
        _house.Start().Play();
        _coins = _house.Coins;
        _house.Quit();
    }

    public void Dispose() => _house.Dispose();

    private string StateFolder => Path.Combine(_house.DataFolder, "local_server");

    /// <summary>
    /// No text at all, valid JSON without content, JSON cut off in the middle and zero bytes.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("{\"_timeCreated\":17")]
    [InlineData("\0\0\0\0")]
    public void A_damaged_record_comes_back(string text)
    {
        // Every file directly in the save folder is hit, so no undamaged neighbour there can help
        // out.
        foreach (var file in Directory.GetFiles(_house.SaveFolder)) File.WriteAllText(file, text);
        _house.Start();
        Assert.Equal(_coins, _house.Coins);
    }

    [Fact]
    public void Without_its_stamp_a_save_is_a_save()
    {
        // The backend's state goes as well, so the coins can't come back from there.
        Directory.Delete(StateFolder, recursive: true);
        File.Delete(Path.Combine(_house.SaveFolder, "latestSave.json"));
        _house.Start();
        Assert.Equal(_coins, _house.Coins);
    }

    [Theory]
    [InlineData("local_server")]
    [InlineData("device")]
    public void A_backend_that_has_forgotten_the_player_gets_the_whole_save_anew(string lost)
    {
        Directory.Delete(Path.Combine(_house.DataFolder, lost), recursive: true);
        // Two seconds give the game time to send its save to the backend.
        _house.Start().Run(2);
        Assert.Equal(_coins, _house.Coins);
        _house.Quit();

        // Now the device's copy goes, so the coins can only come back if the start before has sent
        // the whole save and not just the latest changes.
        Directory.Delete(_house.SaveFolder, recursive: true);
        _house.Start();
        Assert.Equal(_coins, _house.Coins);
    }

    [Theory]
    [InlineData(400, -400)]
    [InlineData(-400, 400)]
    public void A_clock_that_was_wrong_for_a_while_stops_nothing(int days, int daysBack)
    {
        Move(TimeSpan.FromDays(days));
        _house.Start().Run(1);
        var coins = _house.Coins;
        // A town may earn while the clock jumps ahead, so the coins may grow but must not shrink.
        Assert.True(coins >= _coins);
        _house.Quit();
        Move(TimeSpan.FromDays(daysBack));
        _house.Start();
        Assert.True(_house.Coins >= coins);

        var business = _house.Get<IContent>().currentStage!.generatorEntities[0]!;
        // Collecting first makes the wait below cover a fresh round, which would not end if it
        // hung on the wrong time.
        if (business.CanCollect()) business.Collect(1);
        _house.RunUntil(business.CanCollect);
        _house.Get<ICurrencyManager>().SetCurrencyAmount("soft_currency", 4321);
        _house.Run(1);
        // Records are written in the background; without this the file could still hold the old
        // amount.
        _house.Get<ISerializer>().FinishWriting();
        Assert.Contains("4321", File.ReadAllText(Path.Combine(_house.SaveFolder, "soft_currency.json")), StringComparison.Ordinal);
    }

    [Fact]
    public void Who_plays_without_room_for_a_save_is_told_and_all_is_kept_once_there_is_some()
    {
        _house.ExpectError("could not be saved");
        _house.Start();
        // Nothing may be in the middle of being written when the folder is taken away.
        _house.Get<ISerializer>().FinishWriting();
        Directory.Delete(_house.SaveFolder, recursive: true);
        // A file of the same name keeps the folder from being created again.
        File.WriteAllText(_house.SaveFolder, "in the way");
        _house.Get<ICurrencyManager>().SetCurrencyAmount("soft_currency", 4321);
        _house.RunUntil(() => _house.Get<ScreenManager>().IsShown<GenericScreen>());
        Assert.Equal("We can't save your town", _house.TextOf("TitleText"));
        // There is room: it is not the disk's fault
        Assert.DoesNotContain("disk", _house.TextOf("DescriptionText"), StringComparison.Ordinal);

        // The amount has lived only in memory until now, and the quit has to write it.
        File.Delete(_house.SaveFolder);
        _house.Quit();
        Assert.Contains("4321", File.ReadAllText(Path.Combine(_house.SaveFolder, "soft_currency.json")), StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_was_told_that_nothing_is_saved_is_told_again_when_the_reason_changes_or_comes_back()
    {
        _house.ExpectError("could not be saved");
        _house.Start();
        var serializer = (JsonSerializer)_house.Get<ISerializer>();
        // In the first round the reason changes from "held" to "closed" while the trouble lasts,
        // and each is told. The second round starts after a recovery, so "held" is told again
        // although it was told before.
        foreach (var reasons in (string[][])[["held", "closed"], ["held"]])
        {
            serializer.FinishWriting();
            // Blocks the journal's new file only; other files in the data folder can still be
            // written.
            var obstacles = new List<DirectoryInfo>
                { Directory.CreateDirectory(Path.Combine(_house.SaveFolder, $"{SaveFolder.JOURNAL}.json.new")) };
            foreach (var reason in reasons)
            {
                // A folder in its place refuses every file that is tried
                if (reason == "closed") obstacles.Add(Directory.CreateDirectory(Path.Combine(_house.DataFolder, "check.new")));
                _house.RunUntil(() => _house.Get<ScreenManager>().IsShown<GenericScreen>(), limit: 20);
                Assert.Equal(_house.Get<I18NBrannock>().Get($"screen.unsaved.{reason}"), _house.TextOf("DescriptionText"));
                _house.Run(1);
                _house.Host.Tap("ConfirmButton");
                // Twelve more seconds with the same reason must not bring the dialog back.
                _house.Run(12);
                Assert.False(_house.Get<ScreenManager>().IsShown<GenericScreen>());
            }
            obstacles.ForEach(static obstacle => obstacle.Delete());
            // The failure has to be over before the next round, or that round would only continue
            // it.
            _house.RunUntil(() => serializer.failure is null);
        }
    }

    [Fact]
    public void A_disk_that_refuses_for_a_moment_is_no_news()
    {
        _house.ExpectError("could not be saved");
        _house.Start();
        var serializer = (JsonSerializer)_house.Get<ISerializer>();
        serializer.FinishWriting();
        var obstacle = Directory.CreateDirectory(Path.Combine(_house.SaveFolder, $"{SaveFolder.JOURNAL}.json.new"));
        _house.Get<ICurrencyManager>().SetCurrencyAmount("soft_currency", 4321);
        // Without waiting for the failure, the test could pass without any write having been
        // refused.
        _house.RunUntil(() => serializer.failure is not null);
        _house.Run(2);
        obstacle.Delete();
        serializer.FinishWriting();
        // The failure lasted about two seconds. The further eight show that no late dialog
        // follows.
        _house.Run(8);

        Assert.False(_house.Get<ScreenManager>().IsShown<GenericScreen>());
        Assert.Contains("4321", File.ReadAllText(Path.Combine(_house.SaveFolder, "soft_currency.json")), StringComparison.Ordinal);
    }

    [Fact]
    public void A_start_that_can_write_nothing_says_so_and_goes_on_once_it_can()
    {
        _house.ExpectError("finished with error", "could not be");
        // The game is open before its folder goes, so the trouble meets a start that is already
        // under way.
        _house.Open();
        var aside = _house.DataFolder + ".aside";
        Directory.Move(_house.DataFolder, aside);
        PutInItsPlace(() => File.WriteAllText(_house.DataFolder, "in the way"));
        _house.RunToPopup();
        Assert.Equal("We can't keep your town", _house.TextOf("TitleText"));

        // PutInItsPlace clears away only a folder, so the file has to go first.
        File.Delete(_house.DataFolder);
        PutInItsPlace(() => Directory.Move(aside, _house.DataFolder));
        _house.Run(1);
        _house.Host.Tap("ConfirmButton");
        _house.WaitForTown();
        Assert.True(_house.Coins >= _coins);
    }

    [Fact]
    public void Only_a_disk_without_the_room_that_is_needed_counts_as_full()
    {
        // No disk has long.MaxValue bytes free, and one byte is as little as can be asked for.
        Assert.True(FolderCheck.IsFull(_house.DataFolder, long.MaxValue));
        Assert.False(FolderCheck.IsFull(_house.DataFolder, 1));
    }

    [Fact]
    public void A_second_game_does_not_get_in()
    {
        _house.Start();
        // The first game is still running and holds the folder, so the second one fails in its
        // constructor.
        Assert.Throws<FolderTakenException>(() => new GameProgram(new() { DataFolder = _house.DataFolder, IsHeadless = true }));
    }

    /// <summary>The game's workers write when they get to it, and begin the data folder anew when it has just gone.</summary>
    private void PutInItsPlace(Action put) => Assert.True(SpinWait.SpinUntil(() =>
    {
        // A worker can create the folder again between the delete and the put, so both are
        // repeated together until they succeed in one go, for a minute at most.
        try
        {
            if (Directory.Exists(_house.DataFolder)) Directory.Delete(_house.DataFolder, recursive: true);
            put();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }, TimeSpan.FromMinutes(1)));

    /// <summary>
    /// AdjustTime takes a point in time and not a distance; a negative time moves the clock back.
    /// </summary>
    private void Move(TimeSpan time) => _house.Time.AdjustTime(_house.Time.GetUtcNow() + time);
}
