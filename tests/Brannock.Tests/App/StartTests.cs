using Brannock.Accounts;
using Brannock.App;
using Brannock.Engine;
using Brannock.Server;

namespace Brannock.Tests.App;

[Collection("game")]
public sealed class StartTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-start-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_first_start_asks_once_and_sends_nothing_before()
    {
        using (var first = new TestGame(_folder, hasConsent: false))
        {
            first.RunTo(GameProgram.SPLASH_SCENE).Host.Run(5);
            first.Host.Tap("PrivacyButton");
            first.Host.Tap("TermsOfServiceButton");
            Assert.Equal(["/privacy", "/terms"], first.Opened.Select(a => a.AbsolutePath));
            Assert.True(first.Shows("AcceptButton"));
            Assert.Equal(GameProgram.SPLASH_SCENE, first.Scene);
            Assert.Empty(first.Requests);

            first.Host.Tap("AcceptButton");
            Assert.Contains(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, File.ReadAllText(Path.Combine(_folder, "device", "preferences.json")));
            first.RunTo(GameProgram.LOADING_SCENE).RunTo(GameProgram.GAME_SCENE);
            Assert.DoesNotContain(first.Logged, l => l.Level == LogLevel.Error);
        }
        using var second = new TestGame(_folder, hasConsent: false);
        second.RunTo(GameProgram.SPLASH_SCENE);
        Assert.False(second.Shows("AcceptButton"));
        second.RunTo(GameProgram.GAME_SCENE);
        Assert.Single(Directory.GetFiles(Path.Combine(_folder, "local_server", "players")));
    }

    [Fact]
    public void Input_is_free_when_the_town_is_there_and_the_clock_is_the_servers()
    {
        using var game = new TestGame(_folder);
        game.Server.Clock.Offset = TimeSpan.FromDays(3);
        game.RunTo(GameProgram.LOADING_SCENE).Host.RunUntil(() => game.Shows("FillImage"));
        game.RunTo(GameProgram.GAME_SCENE).Host.Run(2);
        Assert.False(game.Shows("FillImage"));
        Assert.False(game.Host.Loop.Use<Pointers>().IsLocked);
        Assert.Equal(game.Server.Clock.UtcNow, CorvaneTimerService.CurrentServerTime, TimeSpan.FromSeconds(0.2));
    }

    [Fact]
    public void A_step_that_failed_is_tried_again_without_those_before_it()
    {
        using var game = new TestGame(_folder);
        // Each request has two transports
        game.Server.Faults.Plan("PUT /players/loginplayer", new Fault { Drop = true }, new Fault { Drop = true });
        game.RunToPopup();
        Assert.Equal(("Login failed", "Retry"), (game.TextOf("TitleText"), game.TextOf("ConfirmText")));
        Assert.False(game.Shows("CancelButton"));

        game.Host.Tap("ConfirmButton");
        game.RunTo(GameProgram.GAME_SCENE);
        Assert.Equal(3, game.Requests.Count(r => r == "PUT /players/loginplayer"));
        Assert.Single(game.Requests, r => r.StartsWith("GET /apimatch/", StringComparison.Ordinal));
        Assert.Single(game.Requests, r => r == "HEAD /maintenance.json");
    }

    [Fact]
    public void One_dropped_connection_is_not_noticed()
    {
        using var game = new TestGame(_folder);
        game.Server.Faults.Plan("GET /apimatch/*", new Fault { Drop = true });
        game.RunTo(GameProgram.LOADING_SCENE);
        game.Host.RunUntil(() => game.Shows("LoadingPopup") || game.Scene == GameProgram.GAME_SCENE);
        Assert.Equal(GameProgram.GAME_SCENE, game.Scene);
    }

    [Fact]
    public void A_slow_answer_ends_in_the_popup_and_the_next_try_waits_longer()
    {
        using var game = new TestGame(_folder);
        var slow = new Fault { Delay = TimeSpan.FromMinutes(5) };
        game.Server.Faults.Plan("PUT /players/loginplayer", slow, slow, slow, slow);
        Assert.InRange(game.RunToPopup(), 30, 32);
        game.Host.Tap("ConfirmButton");
        Assert.InRange(game.RunToPopup(), 38, 41);
    }

    [Fact]
    public void A_notice_of_maintenance_is_shown_and_fetched_once_for_each_text()
    {
        using var game = new TestGame(_folder);
        game.Server.Notice = new("Closed", "We are mopping.");
        game.RunToPopup();
        Assert.Equal(("Closed", "We are mopping."), (game.TextOf("TitleText"), game.TextOf("TopMessageText")));
        game.Host.Tap("ConfirmButton");
        game.RunToPopup();
        Assert.Single(game.Requests, r => r == "GET /maintenance.json");

        game.Server.Notice = new("Still closed", "It rains in.");
        game.Host.Tap("ConfirmButton");
        game.RunToPopup();
        Assert.Equal("Still closed", game.TextOf("TitleText"));

        game.Server.Notice = null;
        game.Host.Tap("ConfirmButton");
        game.RunTo(GameProgram.GAME_SCENE);
        Assert.False(Directory.Exists(Path.Combine(_folder, "cache", "server_maintanance")));
    }

    [Theory]
    [InlineData("\"a/../b\"", true)]
    [InlineData(null, true)]
    [InlineData("\"sound\"", false)]
    public void A_notice_whose_tag_names_no_file_stops_the_start_and_writes_nothing(string? tag, bool stops)
    {
        using var game = new TestGame(_folder);
        game.Server.Notice = new("Closed", "We are mopping.");
        game.Server.Faults.Plan("HEAD /maintenance.json", new Fault { Headers = new Dictionary<string, string?> { ["ETag"] = tag } });
        game.RunToPopup();
        Assert.Equal(stops ? "Connection Failed" : "Closed", game.TextOf("TitleText"));
        Assert.Equal(!stops, Directory.Exists(Path.Combine(_folder, "cache", "server_maintanance")));
    }

    [Fact]
    public void A_build_that_is_too_old_only_leads_to_the_store()
    {
        using var game = new TestGame(_folder);
        game.Server.Records.Match!.UpdateRequired = true;
        game.RunToPopup();
        game.Host.Run(120);
        Assert.Equal("Update required", game.TextOf("TitleText"));
        game.Host.Tap("ConfirmButton");
        Assert.Equal("/get", Assert.Single(game.Opened).AbsolutePath);
        Assert.True(game.Host.State.QuitRequested);
        Assert.DoesNotContain("PUT /players/loginplayer", game.Requests);
    }

    [Fact]
    public void A_build_that_grows_too_old_while_it_runs_is_told_once()
    {
        using var game = new TestGame(_folder);
        game.Server.RemoteSettings["update_required_verification_time"] = "30";
        game.RunTo(GameProgram.GAME_SCENE).Host.Run(65);
        var asked = Matches();
        Assert.Equal(3, asked);
        game.Server.Records.Match!.UpdateRequired = true;
        game.Host.Run(200);
        Assert.Equal(asked + 1, Matches());
        Assert.Equal("Time for an update", game.TextOf("TitleText"));
        game.Host.Tap("ConfirmButton");
        Assert.Equal("/get", Assert.Single(game.Opened).AbsolutePath);
        Assert.True(game.Host.State.QuitRequested);

        int Matches() => game.Requests.Count(r => r.StartsWith("GET /apimatch/", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(200, "localization_b.zip")]
    [InlineData(404, "localization.zip")]
    [InlineData(500, "localization_b.zip")]
    public void A_pinned_group_gets_its_own_archives_where_there_are_any(int status, string expected)
    {
        using var game = new TestGame(_folder);
        ABGroupManager.SetIsOverridenOnPrefs(game.Preferences, true);
        ABGroupManager.SetABGroupOnPrefs(game.Preferences, " B ");
        game.Server.Faults.Plan("HEAD /dev/localization_b.zip", new Fault { Status = status });
        game.RunTo(GameProgram.LOADING_SCENE);
        game.Host.RunUntil(() => game.Requests.Count(r => r.Contains("localization", StringComparison.Ordinal)) > 1);
        Assert.EndsWith($"/{expected}", game.Requests.Last(r => r.Contains("localization", StringComparison.Ordinal)), StringComparison.Ordinal);
        Assert.EndsWith("@ dev:b-d1", game.TextOf("VersionAndNumber"), StringComparison.Ordinal);
    }

    [Fact]
    public void Every_active_step_of_the_authored_list_has_its_class()
    {
        var settings = LoadingSettings.Read();
        foreach (var group in settings.Groups)
            foreach (var name in settings.GetLoadOrder(group.GroupName)!) Assert.NotNull(LoadingManager.FindOperation(name));
        Assert.Equal(nameof(LoadGameSceneLoadingOperation), settings.GetLoadOrder("loading")![^1]);
    }
}
