/*
 * Checks how the save on the device and the one on the backend are kept together: at a start,
 * during play, at the end and after a wipe. Tests play in a GameHouse with a server of its own,
 * plan faults for its GET or PUT /sync requests, and compare coins or the server's copy of a
 * record. Sends go through the SaveGameListener and need frames to run. Quit ends the game in
 * order, while Kill cuts it off, and both can be followed by another start over the same data
 * folder.
 */
using System.Diagnostics;
using Autofac;
using Brannock.App;
using Brannock.Engine;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Ui;
using Skelmir.Http;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Tests.App;

public sealed class SaveSyncTests : IDisposable
{
    private readonly GameHouse _house = new();

    public void Dispose() => _house.Dispose();

    private SaveGameListener Listener => _house.Get<SaveGameListener>();
    private ICurrencyManager Currencies => _house.Get<ICurrencyManager>();

    [Fact]
    public void An_empty_answer_does_not_cost_the_save()
    {
        _house.ExpectError("has sent nothing");
        _house.Start().Play();
        var coins = _house.Coins;
        _house.Quit();
        // With no save on the device, the start depends on the server's answer.
        Directory.Delete(_house.SaveFolder, recursive: true);

        _house.Open();
        // The answer claims success but holds no save. The plan has just this one fault, so the
        // retry behind the popup's button gets the real save.
        _house.Server.Faults.Plan("GET /sync", new Fault { Text = """{"success":true,"data":{}}""" });
        _house.RunToPopup();
        _house.Host.Tap("ConfirmButton");
        _house.WaitForTown();
        Assert.Equal(coins, _house.Coins);
    }

    [Fact]
    public void Without_a_save_on_this_device_the_servers_comes_back()
    {
        _house.Start().Play();
        var coins = _house.Coins;
        _house.Quit();
        Directory.Delete(Path.Combine(_house.DataFolder, "_gamesave"), recursive: true);

        _house.Start();

        Assert.Equal(coins, _house.Coins);
    }

    [Fact]
    public void What_the_support_desk_has_changed_wins_over_this_device()
    {
        _house.Start().Play();
        var coins = _house.Coins;
        // Added after the coins were noted. If this device's save won, the start below would show
        // 999 more.
        Currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 999);
        _house.Run(1);
        _house.Game.Server.ChangePlayer(_house.Game.Device.Id, static player => player.IsLocalPersistenceOutdated = true);
        _house.Quit();

        _house.Start();

        Assert.Equal(coins, _house.Coins);
    }

    [Fact]
    public void What_changes_during_a_send_goes_with_the_next()
    {
        _house.Start().Run(2);
        Currencies.SetCurrencyAmount("soft_currency", 111);
        _house.Game.Server.Faults.Plan("PUT /sync*", new Fault { Delay = TimeSpan.FromSeconds(3) });
        Listener.ForceSyncSaveProgress(null);
        _house.Run(1);
        // The first request is already on its way with 111, so 222 must neither slip into it nor
        // be taken for sent when it succeeds.
        Currencies.SetCurrencyAmount("soft_currency", 222);
        _house.RunUntil(() => Listener.RequestStatus == SaveRequestStatus.SUCCEEDED);
        Assert.Contains("\"_amount\":111", ServerCopy("soft_currency"), StringComparison.Ordinal);

        Listener.SyncSaveProgress(null, null);
        _house.RunUntil(() => Listener.RequestStatus == SaveRequestStatus.SUCCEEDED);

        Assert.Contains("\"_amount\":222", ServerCopy("soft_currency"), StringComparison.Ordinal);
    }

    [Fact]
    public void All_who_wait_for_a_send_share_the_next_one()
    {
        _house.Start().Run(2);
        _house.Game.Server.Faults.Plan("PUT /sync*", new Fault { Delay = TimeSpan.FromSeconds(3) });
        Listener.ForceSyncSaveProgress(null);
        _house.Run(1);
        // The delayed send is already counted here, so three callers may add only one more.
        var (sent, answers) = (CountSends(), 0);
        for (var caller = 0; caller < 3; caller++) Listener.SyncSaveProgress(_ => answers++, null);
        _house.RunUntil(() => answers == 3);

        Assert.Equal(sent + 1, CountSends());

        int CountSends() => _house.Requests.Count(static request => request.StartsWith("PUT /sync", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_waits_for_an_accepted_save_hears_of_the_first_one_after_those_that_were_refused()
    {
        _house.ExpectError("OnSyncSaveProgressFailed");
        _house.Start().Run(2);
        // One refusal for each of the first two sends; the third meets no fault.
        _house.Game.Server.Faults.Plan("PUT /sync*", new Fault { Refusal = "no" }, new Fault { Refusal = "no" });
        var told = 0;
        // The callback is given to the first send only, and has to survive both refusals without
        // being called.
        Listener.Send(onceAccepted: () => told++);
        _house.Run(1);
        Listener.Send();
        _house.Run(1);
        Assert.Equal(0, told);

        // Lets a full save interval pass after the refusals before sending again.
        _house.Run(Listener.TimeIntervalToSave + 1);
        Listener.Send();
        _house.Run(1);

        Assert.Equal(1, told);
    }

    [Fact]
    public void What_could_not_be_sent_waits_for_the_next_start()
    {
        _house.ExpectError("Web Request Failed", "OnSyncSaveProgressFailed");
        _house.Start().Run(2);
        // Twenty drops in a row, so that neither repeated tries nor the send at the end get
        // through.
        _house.Game.Server.Faults.Plan("PUT /sync*", [.. Enumerable.Repeat(new Fault { Drop = true }, 20)]);
        Currencies.SetCurrencyAmount("soft_currency", 333);
        _house.Run(1);
        _house.Quit();

        _house.Start().Run(1);

        Assert.Contains("\"_amount\":333", ServerCopy("soft_currency"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_server_that_does_not_answer_holds_the_end_up_for_two_seconds_and_gets_all_at_the_next_start()
    {
        _house.Start().Run(2);
        // The refusal makes sure that even the late answer doesn't accept the save.
        _house.Game.Server.Faults.Plan("PUT /sync*", new Fault { Delay = TimeSpan.FromHours(1), Refusal = "Too late" });
        Currencies.SetCurrencyAmount("soft_currency", 444);
        // Built by hand with default options, so that the wait at the end is the one of a game in
        // a window.
        var inWindow = new LastSend(
            _house.Game.Loop, _house.Host.State, _house.Get<WebRequestCoroutineRunner>(), _house.Get<Lazy<PlayerPersistenceManager>>(),
            new GameOptions());
        // The rest of the end takes as long as a busy machine likes
        var clock = new Stopwatch();
        // Handlers run in the order they were added. With the start before Initialize and the stop
        // after it, the clock covers only what Initialize has hooked in between.
        _house.Host.State.Leaving += clock.Start;
        inWindow.Initialize();
        _house.Host.State.Leaving += clock.Stop;
        _house.Quit();
        // The lower bound shows that the end does wait for the server, the upper one that it gives
        // up.
        Assert.InRange(clock.Elapsed.TotalSeconds, 1.9, 4);

        _house.Start().Run(1);
        Assert.Contains("\"_amount\":444", ServerCopy("soft_currency"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_quit_in_the_first_frames_of_a_town_sends_what_the_one_before_it_has_left()
    {
        _house.Start().Run(2);
        Currencies.SetCurrencyAmount("soft_currency", 555);
        _house.Run(0.1f);
        _house.Get<IRunningContent>().Reload();
        _house.RunTo(SceneNames.LOADING);
        // While the scenes change there may be no listener, and null doesn't match the pattern.
        // The quit comes as soon as the new town has one that isn't sending.
        _house.RunUntil(() => _house.Game.Loop.Services.ResolveOptional<SaveGameListener>() is { IsSending: false });
        _house.Quit();
        // Records travel as strings inside the JSON body, so their quotes are escaped there.
        Assert.Contains(_house.Server.Requests, static request => request.BodyText.Contains("_amount\\\":555", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("INVALID_LOCAL_DEVICE_CACHE")]
    [InlineData("IS_LOCAL_PERCISTENCE_OUTDATED")]
    public void A_newer_save_elsewhere_is_shown_and_this_one_is_kept(string refusal)
    {
        _house.ExpectError("OnSyncSaveProgressFailed");
        _house.Start().Play();
        _house.Game.Server.Faults.Plan("PUT /sync*", new Fault { Refusal = refusal });
        Listener.SyncSaveProgress(null, null);
        _house.RunUntil(() => _house.Get<ScreenManager>().IsShown<GenericScreen>());
        Assert.Equal(SaveRequestStatus.FAILED, Listener.RequestStatus);
        var coins = _house.Coins;

        _house.Run(1);
        _house.Host.Tap("ConfirmButton");
        _house.RunUntil(() => _house.Get<LoadingScreen>().Node.ActiveSelf);
        // Cards have to be available still while the loading screen is up and the old town hasn't
        // gone yet.
        Assert.NotNull(_house.Get<Brannock.Content.AssetService>().GetCardView());
        _house.RunUntil(() => _house.Scene == SceneNames.LOADING);
        _house.WaitForTown();

        Assert.Equal(coins, _house.Coins);
        // The save has stayed in its place; a folder with this prefix would mean that it was set
        // aside.
        Assert.Empty(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
    }

    [Fact]
    public void A_town_whose_player_has_gone_from_the_backend_is_introduced_anew_and_saved_there_again()
    {
        _house.ExpectError("OnSyncSaveProgressFailed");
        _house.Start().Play();
        // The backend forgets the player behind the running town's back, so the next send is
        // refused.
        _house.Get<SkelmirSDK>().Player.DeletePlayer(null, null);
        _house.Run(1);
        Currencies.SetCurrencyAmount("soft_currency", 666);

        _house.RunUntil(_house.Get<ScreenManager>().IsShown<GenericScreen>);
        _house.Run(1);
        _house.Host.Tap("ConfirmButton");
        _house.RunTo(SceneNames.LOADING);
        _house.WaitForTown();
        _house.Run(1);

        Assert.Contains("\"_amount\":666", ServerCopy("soft_currency"), StringComparison.Ordinal);
        // The stage wasn't touched after the deletion. Its presence shows that the whole save was
        // sent and not just the changed currency.
        Assert.Contains(_house.ServerCopy(), static item => item.Key == "main_game_stage_001");
    }

    [Fact]
    public void After_a_wipe_nothing_of_the_old_life_comes_back()
    {
        _house.Start().Play();
        _house.Get<ICurrencyManager>().SetCurrencyAmount("soft_currency", 444);
        _house.Run(1);
        _house.Get<ProgressReset>().WipeAndQuit();
        Assert.True(_house.Host.State.QuitRequested);
        // Neither the frames after the wipe nor the quit may write the old town down again.
        _house.Run(2);
        _house.Quit();

        Assert.False(Directory.Exists(Path.Combine(_house.DataFolder, "_gamesave")));
        // A new Device reads the preferences from disk, so nothing left in the game's memory can
        // hide a leftover.
        Assert.Empty(new PendingSaves(new Device(_house.DataFolder).Preferences).GetPlayerPrefsPersistences());
    }

    [Fact]
    public void No_town_starts_before_a_wipe_is_finished_that_a_kill_and_a_full_disk_cut_short()
    {
        const string old = "of_the_old_life";
        _house.ExpectError("could not be written", "still in the way");
        _house.Start().Play();
        _house.Preferences.SetInt(old, 1);
        // The old value must be on disk, or there would be nothing for an unfinished wipe to leave
        // behind.
        _house.Preferences.Save();
        // The preferences can't be written now, so the wipe stays unfinished when the kill comes.
        Refuse();
        _house.Get<ProgressReset>().WipeDevice();
        _house.Kill();

        // The second start meets the obstacle too and has to stop at a popup. Only the third,
        // which nobody hinders anew, may reach the town, and by then the old value must be gone.
        Refuse();
        _house.Open();
        _house.RunToPopup();
        _house.Kill();
        _house.Open();
        _house.WaitForTown();

        Assert.False(_house.Preferences.Has(old));

        // Preferences go through this file
        void Refuse() => Directory.CreateDirectory(Path.Combine(_house.DataFolder, "device", "preferences.json.new"));
    }

    [Fact]
    public void The_servers_keys_stay_within_the_save_folder()
    {
        _house.ExpectError("can't be a file");
        _house.Open();
        var saves = _house.Game.Services.Resolve<LocalSaves>();

        // The first two keys lead out of the folder and are left out without stopping the rest.
        // Dots within a name are fine, so the third becomes a file.
        saves.Replace([new("../outside", "x"), new("/rooted", "x"), new("event_001.lantern_regatta_7_record", "{}")]);

        Assert.Equal("event_001.lantern_regatta_7_record.json", Path.GetFileName(Assert.Single(Directory.GetFiles(Path.Combine(_house.DataFolder, "_gamesave"), "*.json", SearchOption.AllDirectories))));
        // Reading keeps to the same rule: a key that leads elsewhere gives null.
        Assert.Null(saves.Read("../../device/id"));
    }

    /// <summary>
    /// Throws if the server has no record with this key, so a missing record fails the test as
    /// well.
    /// </summary>
    private string ServerCopy(string key) => _house.ServerCopy().First(i => i.Key == key).Value!;
}
