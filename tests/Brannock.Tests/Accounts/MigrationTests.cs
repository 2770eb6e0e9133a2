/*
 * Plays the choice between the town on this device and the one in the cloud, which comes up when a
 * second computer meets an account that already has a save. The constructor leaves the first
 * computer's town with 333 Pearls on the server and gives the second 7 Pearls and the same account
 * file, not yet signed in. Tests then sign in or fall behind, pick a card with Choose, restart if
 * needed, and compare purse, stage and server copy. Both houses share one server object, which
 * goes on after the first game has quit.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Tivra;

namespace Brannock.Tests.Accounts;

/// <summary>Two computers with one server and one practice account.</summary>
public sealed class MigrationTests : IDisposable
{
    private const string PEARLS = TivraExtensions.HARD_CURRENCY_ID;

    private readonly GameHouse _first = new() { Stage = "stage_003", IsQuiet = true };
    private readonly GameHouse _second;

    public MigrationTests()
    {
        _first.Start();
        SetPearls(_first, 333);
        SignIn(_first);
        var server = _first.Server;
        _first.Quit();
        // The second house registers the very same server object, so it finds what the first has
        // saved there.
        _second = new() { IsQuiet = true, Replace = builder => builder.RegisterInstance(server) };
        _second.ExpectError("ConnectFailure", "OnSyncSaveProgressFailed");
        _second.Start();
        SetPearls(_second, 7);
        // Copied after the second game has started and saved its 7 Pearls, so the two towns differ
        // before the account connects them.
        File.Copy(Path.Combine(_first.DataFolder, PracticeSocialPlatform.FILE),
            Path.Combine(_second.DataFolder, PracticeSocialPlatform.FILE));
    }

    private LocalServer Server => _second.Get<LocalServer>();

    public void Dispose()
    {
        _second.Dispose();
        _first.Dispose();
    }

    /// <summary>
    /// The stage index counts from zero: the cloud's Chapter 03 is index 2.
    /// </summary>
    [Theory]
    [InlineData("Device", 0, 7), InlineData("Cloud", 2, 333)]
    public void Either_choice_leaves_exactly_that_save_here_and_on_the_server(string card, int stageIndex, int pearls)
    {
        SignIn(_second);
        Assert.Equal("Chapter 01 0007", Card("Device"));
        Assert.Equal("Chapter 03 0333", Card("Cloud"));

        Choose(card);
        // Taking the cloud save ends the game, and the save comes with the next start. Keeping the
        // device's own town plays on.
        Assert.Equal(card == "Cloud", _second.Host.State.QuitRequested);
        Restart();

        Assert.False(_second.Sees<DeviceMigrationScreen>());
        Assert.Equal((stageIndex, pearls), (_second.Get<IContent>().currentStageIndex, (int)_second.Amount(PEARLS)));
        AssertServerHasThisSave();
    }

    [Fact]
    public void A_link_refused_at_the_start_asks_in_the_town_and_a_failed_move_can_be_tried_again()
    {
        _second.Quit();
        // Both clocks move together. The 27.5 hours show as 1d 3h, so the half hour is dropped.
        foreach (var house in (GameHouse[])[_first, _second]) house.Time.Advance(TimeSpan.FromHours(27.5));
        _second.Start().Run(1);
        Assert.Equal("Played 1d 3h ago", _second.TextOf("DeviceSavedGameItem//DateLabel"));
        // The refusal must leave everything in place: no quit, and the local records still there,
        // since wiping them first would lose the town.
        Server.Faults.Plan("PUT /devices/migrate", new Fault { Refusal = "no" });

        Choose("Cloud");
        Assert.False(_second.Host.State.QuitRequested);
        Assert.True(_second.Get<LocalSaves>().HasRecords);

        _second.Press("CancelButton");
        // After Cancel no card is chosen, so there is nothing to confirm yet. Choosing once more
        // then goes through, as the refusal was planned for a single request.
        Assert.False(_second.Shows("ConfirmButton"));
        Choose("Device");
        Assert.False(_second.Sees<DeviceMigrationScreen>());
    }

    [Fact]
    public void Friends_that_belong_to_the_other_save_come_over_with_one_gift()
    {
        _second.ExpectError("OnLoginFailure");
        // The refused connection is what raises the question, and the planned answer to the move
        // lets the choice succeed.
        Server.Faults.Plan("POST /social-medias/connect", new Fault { Refusal = "{}" });
        Server.Faults.Plan("PUT /devices/migrate", new Fault { Text = """{"success":true,"data":{}}""" });
        foreach (var button in (string[])["SettingsButton", "FacebookLoginButton", "LoginButton", "ContinueButton"]) _second.Press(button);
        _second.Run(1);
        Assert.False(_second.Get<FriendsLogin>().IsLoggedIn);

        Choose("Device");
        _second.Press("ConfirmButton");

        Assert.True(_second.Get<FriendsLogin>().IsLoggedIn && _second.Get<FirstLoginReward>().IsLoggedInBefore);
        // The 7 Pearls of the constructor and one login gift of 50; a gift paid twice would make
        // 107.
        Assert.Equal(7 + 50, _second.Amount(PEARLS));
    }

    [Fact]
    public void A_new_game_that_is_asked_at_its_start_can_choose_in_spite_of_story_and_lesson()
    {
        _second.Quit();
        // Without its saves, id and preferences the second computer counts as new. The account
        // file stays, so the question comes up at the start, while story and lessons also want the
        // screen.
        Directory.Delete(Path.GetDirectoryName(_second.SaveFolder)!, recursive: true);
        foreach (var file in (string[])["id", "preferences.json"]) File.Delete(Path.Combine(_second.DataFolder, "device", file));
        (_second.IsQuiet, _second.HasLessons) = (false, true);
        _second.Open();
        _second.WaitForTown();
        _second.Run(3);
        Assert.Equal("Chapter 01 0020", Card("Device"));
        Choose("Cloud");
        Assert.True(_second.Host.State.QuitRequested);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_device_that_is_behind_and_keeps_its_own_town_replaces_all_of_the_other(bool deletionFails)
    {
        // From here the second device holds 333 Pearls, while the server holds 9 and a key that
        // the device doesn't know.
        FallBehind();
        if (deletionFails) Server.Faults.Plan("DELETE /playerpersistence", new Fault { Refusal = "no" });
        Choose("Device");
        Assert.False(_second.Sees<DeviceMigrationScreen>());
        // The server runs out of the first house's folder. It has to keep the save it replaces,
        // and the foreign key shows that the snapshot is of that save.
        var snapshot = Assert.Single(Directory.GetFiles(_first.DataFolder, "1.json", SearchOption.AllDirectories));
        Assert.Contains("from_elsewhere", File.ReadAllText(snapshot), StringComparison.Ordinal);
        // When the deletion was refused, the server is compared after a restart, which has to
        // finish the replacing.
        if (deletionFails) Restart();
        Assert.Equal(333, _second.Amount(PEARLS));
        AssertServerHasThisSave();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_chosen_cloud_save_outlives_a_kill_before_the_answer(bool isBehind)
    {
        if (isBehind) FallBehind();
        else SignIn(_second);
        // The same presses as in Choose but without its two seconds of running: the delay is
        // planned just before the last press, so the kill falls while the answer is still out.
        foreach (var button in (string[])["CloudSavedGameItem", "ConfirmButton"]) _second.Press(button);
        Server.Faults.Plan(isBehind ? "* /sync" : "PUT /devices/migrate", new Fault { Delay = TimeSpan.FromSeconds(5) });
        _second.Press("KeepButton");
        _second.Kill();
        _second.Start().Run(2);
        // Nothing was settled before the kill, so the question has to come again rather than
        // either town being taken silently.
        Assert.True(_second.Sees<DeviceMigrationScreen>());
        Choose("Cloud");
        Restart();
        // When the device is behind, the cloud holds the 9 Pearls saved elsewhere; otherwise it
        // holds the first computer's 333.
        Assert.Equal(isBehind ? 9 : 333, _second.Amount(PEARLS));
    }

    [Theory]
    [InlineData(DiskTrouble.Records), InlineData(DiskTrouble.Preferences), InlineData(DiskTrouble.SettingAside)]
    [InlineData(DiskTrouble.Preferences | DiskTrouble.SettingAside)]
    public void The_chosen_cloud_save_comes_also_when_a_kill_or_the_disk_cuts_the_wipe_short(DiskTrouble trouble)
    {
        SignIn(_second);
        // The obstacles are laid after signing in, so that they hit the wipe and not the saves
        // before it.
        _second.Cause(trouble);
        Choose("Cloud");
        Assert.True(_second.Host.State.QuitRequested);
        _second.KillAndMendDisk();

        _second.Start().Run(2);
        // The choice was already accepted, so the next start must complete it without asking
        // again.
        Assert.False(_second.Sees<DeviceMigrationScreen>());
        Assert.Equal((2, 333), (_second.Get<IContent>().currentStageIndex, (int)_second.Amount(PEARLS)));
        AssertServerHasThisSave();
    }

    [Fact]
    public void A_town_whose_files_another_program_holds_is_shown_and_can_be_chosen()
    {
        // While the file of the Pearls is held, the card still has to show 0007 and not an empty
        // purse.
        using (_second.Hold(PEARLS))
        {
            SignIn(_second);
            Assert.Equal("Chapter 01 0007", Card("Device"));
        }
        Choose("Cloud");
        Restart();
        SaveElsewhere();
        // The town is chosen while its file is held. The records compared below show whether it
        // still reached the server whole.
        using (_second.Hold(PEARLS)) Choose("Device");
        Assert.False(_second.Sees<DeviceMigrationScreen>());
        Assert.DoesNotContain(_second.ServerCopy(), static item => item.Key == "from_elsewhere");
        AssertServerHasThisSave();
    }

    /// <summary>The second computer takes the first one's town, with 333 Pearls; then the first saves it with 9.</summary>
    private void FallBehind()
    {
        SignIn(_second);
        Choose("Cloud");
        Restart();
        SaveElsewhere();
    }

    private void SaveElsewhere()
    {
        // Holds just two records, so the server's copy afterwards differs from the device's in its
        // Pearls and in one key that the device lacks.
        var body = $$"""
            {"Persistence":[{"Key":"{{PEARLS}}","Value":"{\"_amount\":9}"},{"Key":"from_elsewhere","Value":"{}"}]}
            """;
        // The first game has quit, so its save is written as a request by hand, under its device
        // id.
        Server.Handle(new("PUT", new($"http://{LocalServerHandler.BackendHost}/sync?forceSave=True"),
            new Dictionary<string, string> { ["X-Device-Id"] = _first.Game.Device.Id }, System.Text.Encoding.UTF8.GetBytes(body)));
        // The second computer's own sync now meets a save it didn't make, and this is what brings
        // up the question.
        _second.Get<SaveGameListener>().ForceSyncSaveProgress(null);
        _second.Run(1);
    }

    private static void SetPearls(GameHouse house, double pearls)
    {
        house.Get<ICurrencyManager>().SetCurrencyAmount(PEARLS, pearls);
        // The sync and the second after it bring the amount to the server, where a later card is
        // read from.
        house.Get<SaveGameListener>().ForceSyncSaveProgress(null);
        house.Run(1);
    }

    private static void SignIn(GameHouse house)
    {
        foreach (var button in (string[])["SettingsButton", "AccountSwitch", "SignInButton"]) house.Press(button);
        house.Run(1);
    }

    private string Card(string name) =>
        $"{_second.TextOf($"{name}SavedGameItem//EpisodeLabel")} {_second.TextOf($"{name}SavedGameItem//HardCurrencyAmountLabel")}";

    /// <summary>
    /// Needs the migration screen open with its cards showing. The two seconds let the answer of
    /// the server arrive.
    /// </summary>
    private void Choose(string card)
    {
        foreach (var button in (string[])[$"{card}SavedGameItem", "ConfirmButton", "KeepButton"]) _second.Press(button);
        _second.Run(2);
    }

    private void Restart()
    {
        _second.Quit();
        _second.Start().Run(1);
    }

    private void AssertServerHasThisSave()
    {
        _second.Get<SaveGameListener>().ForceSyncSaveProgress(null);
        var saves = _second.Get<LocalSaves>();
        // Compares records only, by key and value, so a record that is missing or left over on
        // either side fails. The local side is read right after the sync is asked for, before the
        // game plays on and changes it.
        var local = saves.FindKeys("").Where(RecordList.IsRecord).ToDictionary(static key => key, saves.Read);
        _second.Run(0.2f);
        Assert.Equal(local, _second.ServerCopy().Where(static i => RecordList.IsRecord(i.Key!))
            .ToDictionary(static i => i.Key!, static i => i.Value));
    }
}
