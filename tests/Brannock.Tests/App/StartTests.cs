/*
 * Drives the start of the game from the splash scene through loading to the town, against the
 * local server that comes with GameHouse. Most tests open the house, plan faults or change the
 * server's records before loading reaches them, and run frames until a popup or a scene appears.
 * Then they check labels, the list of requests and the files in the data folder. Errors that a
 * case provokes are announced with ExpectError beforehand. Opening again after Quit goes on with
 * the same data folder, which is how stored consent, caches and settings are tested.
 */
using Autofac;
using Brannock.App;
using Brannock.Engine;
using Brannock.Server;
using Brannock.Startup;

namespace Brannock.Tests.App;

public sealed class StartTests : IDisposable
{
    /// <summary>
    /// The pages are registered here so that the tests know which paths to expect when the game
    /// opens an address.
    /// </summary>
    private readonly GameHouse _house = new()
    {
        Replace = static builder => builder.RegisterInstance(
            new WebPages("https://brannock.example/privacy", "https://brannock.example/terms", "https://brannock.example/get")),
    };

    public void Dispose() => _house.Dispose();

    [Fact]
    public void The_first_start_asks_once_and_sends_nothing_before()
    {
        _house.Open(hasConsent: false);
        _house.Run(5);
        _house.Host.Tap("PrivacyButton");
        _house.Host.Tap("TermsOfServiceButton");
        Assert.Equal(["/privacy", "/terms"], _house.Opened.Select(static a => a.AbsolutePath));
        Assert.True(_house.Shows("AcceptButton"));
        Assert.Equal(SceneNames.SPLASH, _house.Scene);
        // Five seconds have run and two links were tapped, yet no request may have reached the
        // server before the consent.
        Assert.Empty(_house.Requests);

        _house.Host.Tap("AcceptButton");
        // The consent is looked for in the file and not in memory, straight after the tap and
        // before the test runs on to the loading scene.
        Assert.Contains(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY,
            File.ReadAllText(Path.Combine(_house.DataFolder, "device", "preferences.json")), StringComparison.Ordinal);
        _house.RunTo(SceneNames.LOADING);
        _house.WaitForTown();
        Assert.Empty(_house.Errors);
        _house.Quit();

        // Again without a given consent, so only the one stored at the first start can keep the
        // button away.
        _house.Open(hasConsent: false);
        _house.RunTo(SceneNames.SPLASH);
        Assert.False(_house.Shows("AcceptButton"));
        _house.WaitForTown();
        // One file after two starts means that the second login found the first player instead of
        // creating another.
        Assert.Single(Directory.GetFiles(Path.Combine(_house.DataFolder, "local_server", "players")));
    }

    [Fact]
    public void Input_is_free_when_the_town_is_there_and_the_clock_is_the_servers()
    {
        _house.Open();
        // Three days are far more than the 0.2 seconds allowed below, so the game can only match
        // by taking over the server's time.
        _house.Server.Clock.Offset = TimeSpan.FromDays(3);
        // Seeing the image first makes its absence below a change, and not something that never
        // came up.
        _house.RunUntil(() => _house.Shows("FillImage"));
        _house.WaitForTown();
        Assert.False(_house.Shows("FillImage"));
        Assert.False(_house.Host.Loop.Use<Pointers>().IsLocked);
        Assert.Equal(_house.Server.Clock.UtcNow, _house.Get<ServerTime>().CurrentServerTime, TimeSpan.FromSeconds(0.2));
    }

    [Fact]
    public void A_step_that_failed_is_tried_again_without_those_before_it()
    {
        _house.ExpectError("The connection was closed");
        _house.Open();
        // Each request has two transports
        _house.Server.Faults.Plan("PUT /players/loginplayer", new Fault { Drop = true }, new Fault { Drop = true });
        _house.RunToPopup();
        Assert.Equal(("Login failed", "Retry"), (_house.TextOf("TitleText"), _house.TextOf("ConfirmText")));
        Assert.False(_house.Shows("CancelButton"));

        _house.Host.Tap("ConfirmButton");
        _house.RunTo(SceneNames.GAME);
        // Two dropped requests and one that got through make three. The match and maintenance
        // requests stay single because the retry goes on at the failed step.
        Assert.Equal(3, _house.Requests.Count(r => r == "PUT /players/loginplayer"));
        Assert.Single(_house.Requests, r => r.StartsWith("GET /apimatch/", StringComparison.Ordinal));
        Assert.Single(_house.Requests, r => r == "HEAD /maintenance.json");
    }

    [Fact]
    public void One_dropped_connection_is_not_noticed()
    {
        _house.Open();
        _house.Server.Faults.Plan("GET /apimatch/*", new Fault { Drop = true });
        _house.RunTo(SceneNames.LOADING);
        // The popup ends the wait too, so a failure shows up in the assertion below and not as a
        // run to the limit.
        _house.RunUntil(() => _house.Shows("LoadingPopup") || _house.Scene == SceneNames.GAME);
        Assert.Equal(SceneNames.GAME, _house.Scene);
    }

    [Fact]
    public void A_slow_answer_ends_in_the_popup_and_the_next_try_waits_longer()
    {
        _house.ExpectError("finished with error", "Request timeout");
        _house.Open();
        var slow = new Fault { Delay = TimeSpan.FromMinutes(5) };
        // Two tries with two transports each use up the four delays. Five minutes outlast the
        // expected waits of about 30 and 40 seconds, so it is the timeout that ends them and not
        // the answer.
        _house.Server.Faults.Plan("PUT /players/loginplayer", slow, slow, slow, slow);
        Assert.InRange(_house.RunToPopup(), 30, 32);
        _house.Host.Tap("ConfirmButton");
        Assert.InRange(_house.RunToPopup(), 38, 41);
    }

    [Fact]
    public void A_notice_of_maintenance_is_shown_and_fetched_once_for_each_text()
    {
        _house.ExpectError("We are mopping", "It rains in");
        _house.Open();
        _house.Server.Notice = new("Closed", "We are mopping.");
        _house.RunToPopup();
        Assert.Equal(("Closed", "We are mopping."), (_house.TextOf("TitleText"), _house.TextOf("TopMessageText")));
        _house.Host.Tap("ConfirmButton");
        _house.RunToPopup();
        // The popup came up twice but the text was fetched once, so an unchanged notice is shown
        // from the kept copy. A new text has to replace it, and when the notice is gone its cache
        // folder has to go too.
        Assert.Single(_house.Requests, r => r == "GET /maintenance.json");

        _house.Server.Notice = new("Still closed", "It rains in.");
        _house.Host.Tap("ConfirmButton");
        _house.RunToPopup();
        Assert.Equal("Still closed", _house.TextOf("TitleText"));

        _house.Server.Notice = null;
        _house.Host.Tap("ConfirmButton");
        _house.RunTo(SceneNames.GAME);
        Assert.False(Directory.Exists(Path.Combine(_house.DataFolder, "cache", "server_maintanance")));
    }

    /// <summary>
    /// The first tag would lead through folders if it were used as a file name, and the second is
    /// missing. Both must end in "Connection Failed" without a cache folder. The plain tag "sound"
    /// shows the notice and lets it be stored.
    /// </summary>
    [Theory]
    [InlineData("\"a/../b\"", true)]
    [InlineData(null, true)]
    [InlineData("\"sound\"", false)]
    public void A_notice_whose_tag_names_no_file_stops_the_start_and_writes_nothing(string? tag, bool stops)
    {
        _house.ExpectError("We are mopping", "the ETag is empty");
        _house.Open();
        _house.Server.Notice = new("Closed", "We are mopping.");
        _house.Server.Faults.Plan("HEAD /maintenance.json", new Fault { Headers = new Dictionary<string, string?> { ["ETag"] = tag } });
        _house.RunToPopup();
        Assert.Equal(stops ? "Connection Failed" : "Closed", _house.TextOf("TitleText"));
        Assert.Equal(!stops, Directory.Exists(Path.Combine(_house.DataFolder, "cache", "server_maintanance")));
    }

    [Fact]
    public void A_build_that_is_too_old_only_leads_to_the_store()
    {
        _house.Open();
        _house.Server.Records.Match!.UpdateRequired = true;
        _house.RunToPopup();
        // Two more minutes show that the popup stays and that no login happens behind it.
        _house.Run(120);
        Assert.Equal("Update required", _house.TextOf("TitleText"));
        _house.Host.Tap("ConfirmButton");
        Assert.Equal("/get", Assert.Single(_house.Opened).AbsolutePath);
        Assert.True(_house.Host.State.QuitRequested);
        Assert.DoesNotContain("PUT /players/loginplayer", _house.Requests);
    }

    [Fact]
    public void A_build_that_grows_too_old_while_it_runs_is_told_once()
    {
        _house.Open();
        // With a check every 30 seconds, 65 seconds in the game bring two checks. Together with
        // the request from the start that makes the three expected below.
        _house.Server.RemoteSettings["update_required_verification_time"] = "30";
        _house.RunTo(SceneNames.GAME);
        _house.Run(65);
        var asked = Matches();
        Assert.Equal(3, asked);
        _house.Server.Records.Match!.UpdateRequired = true;
        // There would be room for six more checks in 200 seconds. Only one may be made, because
        // the first that reports the update ends the asking.
        _house.Run(200);
        Assert.Equal(asked + 1, Matches());
        Assert.Equal("Time for an update", _house.TextOf("TitleText"));
        _house.Host.Tap("ConfirmButton");
        Assert.Equal("/get", Assert.Single(_house.Opened).AbsolutePath);
        Assert.True(_house.Host.State.QuitRequested);

        int Matches() => _house.Requests.Count(r => r.StartsWith("GET /apimatch/", StringComparison.Ordinal));
    }

    [Fact]
    public void A_backend_that_does_not_know_the_build_leaves_it_its_content()
    {
        _house.Open();
        // Without a match record the start must still reach the game scene and not stop at a
        // popup.
        _house.Server.Records.Match = null;
        _house.RunUntil(() => _house.Shows("LoadingPopup") || _house.Scene == SceneNames.GAME);
        Assert.Equal(SceneNames.GAME, _house.Scene);
    }

    [Fact]
    public void Texts_that_were_damaged_on_the_disk_are_fetched_again_on_retry()
    {
        _house.ExpectError("finished with error");
        _house.Start().Quit();
        var texts = Path.Combine(_house.DataFolder, "cache", "localization");
        // The first start has filled the cache. Emptying this one file leaves the rest of the
        // cache in place, so the first try fails when it reads the texts, and the retry must not
        // trip over the same file again.
        File.WriteAllText(Assert.Single(Directory.GetFiles(texts, "english.json", SearchOption.AllDirectories)), "");

        _house.Open();
        _house.RunToPopup();
        _house.Host.Tap("ConfirmButton");
        _house.WaitForTown();
    }

    [Theory]
    [InlineData("localization", "english.json")]
    [InlineData("plot_points", "opening_001.json")]
    public void What_another_program_holds_is_read_on_retry_and_not_fetched_again(string archive, string name)
    {
        _house.ExpectError("finished with error");
        _house.Start().Quit();
        var file = Assert.Single(Directory.GetFiles(Path.Combine(_house.DataFolder, "cache", archive), name, SearchOption.AllDirectories));

        _house.Open();
        // FileShare.None keeps the game from opening the file until the using ends, so the first
        // try fails and the retry finds it free. Its content was never damaged, which is why no
        // new download may follow.
        using (new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None)) _house.RunToPopup();
        _house.Host.Tap("ConfirmButton");
        _house.WaitForTown();

        Assert.DoesNotContain($"GET /dev/{archive}.zip", _house.Requests);
    }

    /// <summary>
    /// Only 404 says that the group has no archive of its own and leads to the common one. A 500
    /// leaves that question open, so the game stays with the group's name.
    /// </summary>
    [Theory]
    [InlineData(200, "localization_b.zip")]
    [InlineData(404, "localization.zip")]
    [InlineData(500, "localization_b.zip")]
    public void A_pinned_group_gets_its_own_archives_where_there_are_any(int status, string expected)
    {
        _house.ExpectError("Download failed");
        _house.Open();
        ABGroupManager.SetIsOverridenOnPrefs(_house.Preferences, true);
        // The group must come out as "b" without blanks, as the archive's name and the end of the
        // version label show.
        ABGroupManager.SetABGroupOnPrefs(_house.Preferences, " B ");
        _house.Server.Faults.Plan("HEAD /dev/localization_b.zip", new Fault { Status = status });
        _house.RunTo(SceneNames.LOADING);
        // The first of these requests is the HEAD that gets the planned status; the one after it
        // tells which archive was chosen.
        _house.RunUntil(() => _house.Requests.Count(r => r.Contains("localization", StringComparison.Ordinal)) > 1);
        Assert.EndsWith($"/{expected}", _house.Requests.Last(r => r.Contains("localization", StringComparison.Ordinal)), StringComparison.Ordinal);
        Assert.EndsWith("@ dev:b-d1", _house.TextOf("VersionAndNumber"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("localization", null)]
    [InlineData("localization", 500)]
    [InlineData("plot_points", null)]
    public void A_group_without_archives_of_its_own_starts_on_retry_after_a_lost_question(string archive, int? status)
    {
        _house.ExpectError("Download failed");
        _house.Open();
        ABGroupManager.SetIsOverridenOnPrefs(_house.Preferences, true);
        ABGroupManager.SetABGroupOnPrefs(_house.Preferences, "b");
        // A null status drops the connection, a number is sent as the answer. Just one fault is
        // planned, so on retry the server itself can say that it has no such archive.
        _house.Server.Faults.Plan($"HEAD /dev/{archive}_b.zip", new Fault { Drop = status is null, Status = status });
        _house.RunToPopup();
        _house.Host.Tap("ConfirmButton");
        _house.WaitForTown();
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"new_one":"1"}""")]
    public void Remote_settings_that_were_taken_back_are_gone_also_without_an_answer(string published)
    {
        _house.ExpectError("The remote settings could not be fetched");
        _house.Start().Quit();
        // The first round publishes a new text, the second gives no answer. In the second the
        // settings from the first round must hold, and not the older ones from the start above.
        // The fault is planned three times so that repeated requests meet it as well.
        foreach (var fault in (Fault[])[new() { Text = published }, new() { Drop = true }])
        {
            _house.Open();
            _house.Server.Faults.Plan("GET /remote_settings.json", fault, fault, fault);
            _house.WaitForTown();
            Assert.Equal((false, published != "{}"), (_house.Get<ISettingsReader>().IsTechTreeEnabled(), _house.Get<ISettingsReader>().Has("new_one")));
            _house.Quit();
        }
    }

    [Fact]
    public void A_step_that_fails_on_retry_too_may_have_got_a_wrong_answer_from_an_earlier_one()
    {
        _house.ExpectError("Download failed");
        _house.Open();
        // The swap below evaluates its right side first, so the true environment is saved before
        // "nowhere" takes its place.
        var match = _house.Server.Records.Match!;
        (var right, match.ContentEnvironment) = (match.ContentEnvironment, "nowhere");
        // The wrong environment makes three retries fail, and the right one is put back just
        // before the fourth tap. Repeating only the failed step would keep the wrong answer, so
        // the start gets through only if a retry also asks for the match again.
        for (var tries = 0; tries < 4; tries++)
        {
            _house.RunToPopup();
            if (tries == 3) match.ContentEnvironment = right;
            _house.Host.Tap("ConfirmButton");
            // The old popup must be gone before the next round, or RunToPopup would return at once
            // because of it.
            _house.RunUntil(() => !_house.Shows("LoadingPopup"));
        }
        _house.WaitForTown();
    }

    [Fact]
    public void Nonsense_among_the_answers_and_records_stops_no_start()
    {
        _house.Start().Play();
        _house.Get<IPrefsManager>().Set("first", "1", forceSerialize: true);
        _house.Run(1);
        _house.Quit();
        // This puts a null in front of the first stored entry, so "1" can only be read if the null
        // is passed over.
        _house.Change("__prefs__", "[{", "[null,{");
        _house.Open();
        _house.Server.Records.AttributeConfigs.Insert(0, null!);
        _house.Server.Records.Calendar.Add(new() { Id = 7, Content = "event_001.lantern_regatta", Duration = 90_000_000 });
        _house.RunUntil(() => _house.Shows("LoadingPopup") || _house.Scene == SceneNames.GAME);
        Assert.Equal((SceneNames.GAME, "1"), (_house.Scene, _house.Get<IPrefsManager>().Get("first")));
    }

    [Fact]
    public void Every_step_of_the_authored_list_is_active_and_has_its_class()
    {
        var settings = AuthoredSettings.Read<LoadingSettings>();
        // A name without a class gives null here, so a step renamed on one side only is caught by
        // this test and not first by a running game.
        foreach (var group in settings.Groups)
            foreach (var name in settings.GetLoadOrder(group.GroupName)!) Assert.NotNull(LoadingManager.FindOperation(name));
        Assert.All(settings.Groups.SelectMany(static group => group.LoadOrder), static step => Assert.True(step.IsActive, step.Type));
        Assert.Equal(nameof(LoadGameSceneLoadingOperation), settings.GetLoadOrder("loading")![^1]);
    }
}
