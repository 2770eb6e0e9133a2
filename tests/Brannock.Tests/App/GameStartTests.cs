/*
 * Runs whole starts of the game through a GameHouse and checks what they leave behind: the order
 * of the steps, the coins after a restart, the answer to broken downloads and saves, the crash
 * file and the tester's clock. xUnit makes a new instance for each test, so no test shares its
 * house with another. Within a test the same house is opened, quit and started again, and that
 * carries a save or a setting from one run to the next. Errors that a test provokes are announced
 * with ExpectError before the run that logs them.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Tests.App;

public sealed class GameStartTests : IDisposable
{
    private readonly GameHouse _house = new();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void From_the_first_window_to_the_town_in_twelve_steps()
    {
        _house.Start();

        // Pins the interleaving too: LoadStageGameData ends only after LoadGameScene and
        // ExtraBinding have begun. Other log lines are filtered out by the prefix, which is then
        // cut off.
        Assert.Equal(
        [
            "Init Start", "Init End", "LoadGameData Start", "LoadGameData End", "LoadContent Start", "LoadContent End", "LoadStageGameData Start",
            "LoadGameScene Start", "ExtraBinding Start", "LoadStageGameData End", "ExtraBinding End", "LoadGameScene End",
        ], _house.Logged.Where(static l => l.Text.StartsWith("[BrannockMain] ", StringComparison.Ordinal)).Select(static l => l.Text["[BrannockMain] ".Length..]));
        Assert.Empty(_house.Errors);
        Assert.IsType<CorvaneTimerService>(_house.Get<ITimerService>());
        Assert.Same(_house.Get<ITimerService>(), _house.Get<IDependencyContainer>().Resolve<ITimerService>());
    }

    [Fact]
    public void The_next_start_goes_on_where_this_one_ended()
    {
        _house.Start().Play();
        var coins = _house.Coins;
        _house.Quit();

        _house.Start();

        Assert.Equal(coins, _house.Coins);
        Assert.Empty(_house.Errors);
    }

    [Theory]
    [InlineData("{ half a docu")]
    [InlineData("{}")]
    public void A_faulty_download_is_fetched_again_and_says_nothing_against_the_save(string text)
    {
        _house.ExpectError("Error loading content:main_game", "could not be started");
        _house.Start().Play();
        var coins = _house.Coins;
        _house.Quit();

        _house.Open();
        // The file can be spoiled only between these two events: its path must be known, and the
        // loading scene must still be showing.
        _house.RunUntil(() => _house.ContentPath.ContainsKey("main_game") && _house.Scene == SceneNames.LOADING);
        File.WriteAllText(_house.Game.Services.Resolve<ICacheManager>().MountFilePath(_house.ContentPath["main_game"]), text);
        // The way back to TIVRA_INIT and again to LOADING shows that the start began anew.
        // Reaching the town alone would not show that the spoiled text was ever read.
        _house.RunUntil(() => _house.Scene == SceneNames.TIVRA_INIT);
        _house.RunUntil(() => _house.Scene == SceneNames.LOADING);
        _house.WaitForTown();

        Assert.Equal(coins, _house.Coins);
        Assert.Empty(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
    }

    [Fact]
    public void A_faulty_file_of_a_stage_is_fetched_again()
    {
        _house.ExpectError("Error loading content:stage_001", "could not be started");
        _house.Open();
        _house.RunUntil(() => _house.ContentPath.ContainsKey("main_game"));
        var folder = Path.GetDirectoryName(_house.Get<ICacheManager>().MountFilePath(_house.ContentPath["main_game"]))!;
        // Enters the stage's path as if it had been downloaded and, in the same statement, writes
        // half a document there.
        File.WriteAllText(_house.ContentPath["stage_001"] = Path.Combine(folder, "stage_001.json"), "{ half a docu");

        _house.WaitForTown();

        // One request is for the first download, the second for the one after the fault.
        Assert.Equal(2, _house.Requests.Count(static request => request == "GET /dev/game_data/main_game.zip"));
    }

    [Fact]
    public void A_crash_is_written_down_with_the_device_its_bucket_and_its_group()
    {
        _house.Open();
        _house.Server.RemoteSettings["content_ab_group"] = "b";
        _house.WaitForTown();

        _house.Get<ICrashReporter>().Report(new InvalidOperationException("Soaked"));

        HashSet<string> facts = [$"user_id: {_house.Game.Device.Id}", "content_bucket: dev", "ab_group: b"];
        // The first set is the one that must be contained, so further lines in the file do no
        // harm.
        Assert.Superset(
            facts.Append("System.InvalidOperationException: Soaked").ToHashSet(),
            File.ReadLines(Path.Combine(_house.DataFolder, LocalCrashReporter.FILE_NAME)).ToHashSet());
    }

    [Fact]
    public void A_save_that_stops_every_start_is_set_aside_and_the_server_has_another()
    {
        _house.ExpectError("stage_999");
        _house.Start().Play();
        var coins = _house.Coins;
        _house.Quit();
        // Comes after Quit, so the running game can't write over the changed save.
        _house.Change("main_game", "stage_001", "stage_999");

        _house.Start();

        Assert.Equal(coins, _house.Coins);
        // Single demands exactly one folder set aside and hands over its path.
        Assert.Contains("stage_999", File.ReadAllText(Path.Combine(
            Assert.Single(Directory.GetDirectories(_house.DataFolder, "_gamesave-*")), "_gamesave", "main_game.json")), StringComparison.Ordinal);
    }

    [Fact]
    public void Tester_time_moves_every_clock_and_stays()
    {
        _house.Start();
        var before = _house.Get<ITimerService>().now;

        // Two steps of 3600 seconds must add up to two hours. The tolerance of 0.01 hours leaves
        // 36 seconds for the time that really passes.
        for (var i = 0; i < 2; i++) _house.Get<ServerTime>().AddDebugTime(3600);
        _house.Host.Frame();
        Assert.Equal(2, (_house.Get<ITimerService>().now - before).TotalHours, 0.01);

        _house.Quit();
        _house.Start();
        Assert.Equal(2, (_house.Get<ITimerService>().now - before).TotalHours, 0.01);
        _house.Get<ServerTime>().ResetDebugTime();
    }
}
