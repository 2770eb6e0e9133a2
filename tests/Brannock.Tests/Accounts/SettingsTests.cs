/*
 * Plays the settings screen the way a player would: the tests press named buttons in a GameHouse
 * and then check the game's services, the requests its server got and the folders in its data
 * folder. Many tests end the game with Quit or Kill and start the same house again, because what
 * counts is what the next start finds. Server faults are planned after the start and before the
 * press that should meet them. The reset tests share StartOver, which leads through the
 * confirmation screens and leaves the outcome for the caller to check.
 */
using Brannock.Accounts;
using Brannock.App;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.Accounts;

public sealed class SettingsTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so no case sees the saves,
    /// preferences or requests of another.
    /// </summary>
    private readonly GameHouse _house = new() { IsQuiet = true };

    public void Dispose() => _house.Dispose();

    [Fact]
    public void The_switches_survive_a_restart_and_silence_the_harbour()
    {
        _house.Start();
        // The last name is at once a button and the UniqueId of the one scheduler it switches off.
        foreach (var button in (string[])["SettingsButton", "MusicButton", "EffectsButton", "NotificationButton", "timed_gacha"])
            _house.Press(button);
        // Environment sound is muted here with music and effects both off. Further down, with
        // effects back on and music still off, it is heard again, so music alone does not silence
        // it.
        Assert.True(_house.Get<AudioManager>().IsEnvironmentSoundMuted);
        // Kill instead of Quit: the switches must already be stored when they are pressed, not
        // only on an orderly end.
        _house.Kill();

        _house.Start().Press("SettingsButton");
        Assert.False(_house.Host.Find("MusicButton").Need<ToggleButton>().Toggled);
        var off = _house.Get<PushNotificationsManager>().BaseNotificationSchedulers.Where(static s => !s.IsEnabled);
        Assert.Equal("timed_gacha", Assert.Single(off).UniqueId);
        _house.Press("EffectsButton");
        Assert.True(_house.Get<AudioManager>() is { MusicMute: true, SFXMute: false, IsEnvironmentSoundMuted: false });
    }

    [Fact]
    public void Each_button_opens_its_screen()
    {
        _house.Start();
        (string Button, Type Screen)[] ways =
        [
            ("MailButton", typeof(MessageGiftScreen)), ("NicknameButton", typeof(SetNicknameScreen)), ("HelpButton", typeof(HelpScreen)),
            ("RateButton", typeof(RateTheAppScreen)), ("CreditsButton", typeof(CreditsScreen)),
        ];
        // Every round opens the settings anew, because the round before ends by hiding all
        // screens; the second that follows lets them go before the next press.
        foreach (var (button, screen) in ways)
        {
            _house.Press("SettingsButton");
            Assert.False(_house.Shows("AppleSignInButton") || _house.Shows("RestorePurchasesButton"));
            _house.Press(button);
            // IsType wants exactly this type, so a screen derived from it would fail.
            Assert.IsType(screen, _house.Get<ScreenManager>().GetLastScreen());
            _house.Get<ScreenManager>().HideAllScreens();
            _house.Run(1);
        }
    }

    [Fact]
    public void The_save_line_shows_sending_and_a_failure_that_stays_until_a_save_succeeds()
    {
        _house.ExpectError("OnSyncSaveProgressFailed");
        _house.Start().Press("SettingsButton");
        var slow = TimeSpan.FromSeconds(1);
        // The two faults are used in this order: the first sync is answered late and refused, the
        // second is only late and then succeeds.
        _house.Server.Faults.Plan("PUT /sync", new Fault { Delay = slow, Refusal = "no" }, new Fault { Delay = slow });

        Assert.Equal("Saving", Send());
        _house.RunUntil(() => _house.TextOf("LastSaveText") == "Not saved. We'll try again.");
        // The second sync is still under way at this point, yet the failure stays on show instead
        // of "Saving". Only its success replaces the text with the age of the save.
        Assert.Equal("Not saved. We'll try again.", Send());
        _house.RunUntil(() => _house.TextOf("LastSaveText").EndsWith("s ago", StringComparison.Ordinal));

        string Send()
        {
            _house.Get<SaveGameListener>().ForceSyncSaveProgress(null);
            // 0.2 seconds is well inside the planned delay of one second, so the text is read
            // while the answer is still outstanding.
            _house.Run(0.2f);
            return _house.TextOf("LastSaveText");
        }
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Starting_over_takes_a_snapshot_and_the_next_start_is_a_new_game(bool trunkFails)
    {
        _house.Start().Play();
        // The reset has to spare this preference: the group is read again after the next Open and
        // must still be "blue".
        _house.Preferences.SetString(ABGroupManager.CONTENT_AB_GROUP_KEY, "blue");
        if (trunkFails) _house.ExpectError("outlives the reset");
        // A refused deletion of the attributes is logged but must not stop the reset, so both
        // cases share all the checks below.
        if (trunkFails) _house.Server.Faults.Plan("DELETE /playerattribute/*", new Fault { Refusal = "no" });
        var player = _house.Get<SupportFacts>().PlayerId;

        StartOver();
        Assert.True(_house.Host.State.QuitRequested);
        // Starting and playing send syncs too, hence only the last three steps count. Their order
        // matters: the progress is sent first, then copied, and the player is deleted only when
        // the copy exists.
        Assert.Equal(["PUT /sync", "POST /snapshots", "DELETE /players"], _house.Requests.Where(IsStep).TakeLast(3));
        _house.Quit();

        // The old save is moved to a folder of its own, not deleted.
        Assert.Single(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
        // Without consent given beforehand, the new game has to ask for it, and AcceptButton is
        // tapped further down.
        _house.Open(hasConsent: false);
        Assert.Equal("blue", ABGroupManager.GetABGroupPlayerPrefs(_house.Preferences));
        _house.Run(3);
        _house.Host.Tap("AcceptButton");
        _house.WaitForTown();
        Assert.False(_house.Get<IContent>().currentStage!.generatorEntities[0]!.IsBought());
        Assert.NotEqual(player, _house.Get<SupportFacts>().PlayerId);

        static bool IsStep(string request) => request is "PUT /sync" or "POST /snapshots" or "DELETE /players";
    }

    [Theory]
    [InlineData(DiskTrouble.Records), InlineData(DiskTrouble.Preferences), InlineData(DiskTrouble.SettingAside)]
    [InlineData(DiskTrouble.Preferences | DiskTrouble.SettingAside)]
    public void A_reset_that_a_kill_or_the_disk_has_cut_short_is_finished_by_the_next_start_and_by_no_later_one(DiskTrouble trouble)
    {
        _house.Start().Play();
        // The 5000 coins mark the old save. Both ranges below end under 5000, so a purse that came
        // back from before the reset would be noticed.
        _house.Earn(TivraExtensions.IDLE_CURRENCY_ID, 5000);
        _house.Run(1);
        _house.Cause(trouble);
        StartOver();
        Assert.True(_house.Host.State.QuitRequested);
        _house.KillAndMendDisk();

        _house.Start();
        Assert.False(_house.Get<IContent>().currentStage!.generatorEntities[0]!.IsBought());
        // Fewer than 1000 coins shows that this start began a new game in spite of the trouble.
        Assert.InRange(_house.Coins, 0, 999);

        _house.Play();
        _house.Quit();
        // At least 1000 coins means that what was played after the reset has been kept. Had this
        // start carried out the reset a second time, the purse would be back in the range from 0
        // to 999.
        Assert.InRange(_house.Start().Coins, 1000, 4999);
        // Still a single folder, so neither the repeated attempt nor the later start has set a
        // second save aside.
        Assert.Single(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
    }

    [Fact]
    public void A_start_that_cannot_finish_the_reset_asks_for_another_try()
    {
        _house.ExpectError("still in the way");
        _house.Start().Play();
        _house.Cause(DiskTrouble.SettingAside);
        StartOver();
        _house.Quit();
        _house.Open();
        // Called between Open and the first run, so the start meets the obstacle when it tries to
        // finish the reset.
        _house.TakeNamesOfSavesAside(seconds: 20);

        _house.RunToPopup();
        // The records are still in place while the popup waits, and the game must not go on to the
        // town with them.
        Assert.True(_house.Get<LocalSaves>().HasRecords);
        // Lets the 20 seconds from above pass, so that the try behind ConfirmButton can succeed.
        _house.Run(20);
        _house.Host.Tap("ConfirmButton");
        _house.WaitForTown();
        Assert.False(_house.Get<IContent>().currentStage!.generatorEntities[0]!.IsBought());
    }

    [Fact]
    public void A_reset_whose_snapshot_fails_loses_nothing()
    {
        _house.ExpectError("OnGameResetProgressFailure");
        _house.Start().Play();
        var coins = _house.Coins;
        _house.Server.Faults.Plan("POST /snapshots", new Fault { Refusal = "no" });

        StartOver();

        Assert.True(_house.Sees<GenericScreen>() && !_house.Sees<GameResetScreen>() && !_house.Host.State.QuitRequested);
        // Without a snapshot the player must not be deleted, or the progress would exist nowhere
        // on the server.
        Assert.DoesNotContain("DELETE /players", _house.Requests);
        // Saving to the server must go on after the failed reset, since the player keeps playing
        // the old game.
        Assert.True(_house.Get<SaveGameListener>().IsSending);
        _house.Quit();
        Assert.Equal(coins, _house.Start().Coins);
    }

    [Fact]
    public void A_reset_whose_last_answer_is_lost_succeeds_at_the_second_try()
    {
        _house.ExpectError("OnGameResetProgressFailure", "OnSyncSaveProgress");
        _house.Start().Play();
        _house.Server.Faults.Plan("DELETE /players", new Fault { Text = """{"success":false,"data":{"message":"lost"}}""" });
        StartOver();
        // The local records may go only after the server has confirmed the deletion; here its
        // answer says success is false.
        Assert.True(_house.Get<LocalSaves>().HasRecords);
        // StartOver cannot be used for the second try: it asserts that no snapshot has been
        // requested yet, and the first try has already sent one. The leading ConfirmButton closes
        // the failure popup.
        foreach (var button in (string[])
                 ["ConfirmButton", "SettingsButton", "GameResetButton", "ConfirmButton", "ToggleButton", "ConfirmLoadingButton"])
            _house.Press(button);
        Assert.True(_house.Host.State.QuitRequested && !_house.Get<LocalSaves>().HasRecords);
    }

    [Fact]
    public void Without_addresses_privacy_and_terms_are_pages_of_the_game()
    {
        _house.Open(hasConsent: false);
        _house.Run(3);

        _house.Press("PrivacyButton");
        Assert.Contains(_house.Host.Find("LegalPage").GetAllInChildren<Label>(),
            l => l.Text.Contains(_house.DataFolder, StringComparison.Ordinal));
        _house.Host.Press(Keys.Enter);
        _house.Run(0.5f);
        Assert.False(_house.Shows("LegalPage"));
        // It turns the page but accepts nothing
        _house.Host.Press(Keys.Enter);
        _house.Run(0.5f);
        // This button can be pressed only while the question of consent is still open, which
        // proves that Enter did not accept it.
        _house.Press("TermsOfServiceButton");

        Assert.Equal("Nothing costs money", _house.TextOf("Heading"));
        Assert.Empty(_house.Opened);
    }

    /// <summary>
    /// Goes through the reset up to its last button and gives it a second to run.
    /// ConfirmLoadingButton is first pressed with the toggle still off, which must send nothing;
    /// only after ToggleButton does the same press start the reset. The check in between looks at
    /// the whole list of requests, so call this before any snapshot has been sent.
    /// </summary>
    private void StartOver()
    {
        foreach (var button in (string[])["SettingsButton", "GameResetButton", "ConfirmButton", "ConfirmLoadingButton"])
            _house.Press(button);
        Assert.DoesNotContain("POST /snapshots", _house.Requests);
        _house.Press("ToggleButton");
        _house.Press("ConfirmLoadingButton");
        _house.Run(1);
    }
}
