/*
 * Checks the steps that download game data, plot points and texts, mostly through the requests
 * they send and the files they leave. The constructor publishes a complete set of archives, and
 * xUnit builds the class anew for each test case, so a test changes just the archive, fault, group
 * or event it is about. Many tests run the same step twice on one house, the second run standing
 * for the next start of the game on the same device.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;
using Brannock.LiveEvents;
using Brannock.Server;
using Brannock.Startup;
using Skelmir.Models.Entities;

namespace Brannock.Tests.Content;

public sealed class DownloadTests : IDisposable
{
    /// <summary>
    /// The game data step asks for this archive even when no events have been set, so the
    /// constructor has to publish it.
    /// </summary>
    private const string STARTER_EVENT = "event_001.lantern_regatta";
    private readonly ContentHouse _house = new();

    public DownloadTests()
    {
        _house.Publish("game_data/main_game.zip", ("main_game.json", "one"));
        _house.Publish($"game_data/{STARTER_EVENT}.zip", ($"{STARTER_EVENT}.json", "event"));
        _house.Publish("localization.zip", ("English.json", """{"hello":"Hello"}"""), ("German.json", """{"hello":"Hallo"}"""));
        _house.Publish("plot_points.zip", ("approved_actors.json", "[]"), ("prologue.json", "{}"));
    }

    public void Dispose() => _house.Dispose();

    [Fact]
    public void An_unchanged_archive_is_only_asked_about()
    {
        Assert.True(_house.Run<DownloadGameDataLoadingOperation>().IsSuccess);
        // Each archive is first asked about with HEAD and fetched with GET when the device lacks
        // that version. The second run below gets the same tags and stops after HEAD.
        Assert.Equal(["HEAD main_game.zip", "GET main_game.zip", $"HEAD {STARTER_EVENT}.zip", $"GET {STARTER_EVENT}.zip"], _house.TakeRequests());

        Assert.True(_house.Run<DownloadGameDataLoadingOperation>().IsSuccess);
        Assert.Equal(["HEAD main_game.zip", $"HEAD {STARTER_EVENT}.zip"], _house.TakeRequests());
        Assert.Equal("one", MainGame);
    }

    [Fact]
    public void Data_published_while_the_game_runs_is_what_the_next_start_reads()
    {
        _house.Run<DownloadGameDataLoadingOperation>();
        _house.TakeRequests();
        _house.Publish("game_data/main_game.zip", ("main_game.json", "two"));

        Assert.True(_house.Run<DownloadGameDataLoadingOperation>().IsSuccess);

        // The event archive has not changed, so the one GET is for main_game.zip.
        Assert.Single(_house.TakeRequests(), r => r.StartsWith("GET", StringComparison.Ordinal));
        Assert.Equal("two", MainGame);
        // Data is unpacked into a folder named after the archive's tag. A single entry means the
        // folder holding "one" was removed once "two" was in place.
        Assert.Single(Directory.GetFileSystemEntries(_house.Cache.MountFilePath("game_data")));
    }

    [Fact]
    public void The_files_of_stages_follow_a_new_publication()
    {
        _house.Publish("game_data/main_game.zip", ("main_game.json", "one"), ("stage_002.json", "old"), ("stage_003.json", "old"));
        _house.Run<DownloadGameDataLoadingOperation>();
        // stage_003 is missing from this second archive, so its key must leave ContentPath and not
        // go on pointing at the old file.
        _house.Publish("game_data/main_game.zip", ("main_game.json", "two"), ("stage_002.json", "new"));

        _house.Run<DownloadGameDataLoadingOperation>();

        Assert.Equal("new", _house.Cache.GetText(_house.ContentPath["stage_002"], saveOnCache: false).Obj);
        Assert.DoesNotContain("stage_003", _house.ContentPath.Keys);
    }

    [Fact]
    public void A_cut_archive_fails_the_step_and_never_counts_as_current()
    {
        var whole = _house.Publish("game_data/main_game.zip", ("main_game.json", "two"));
        // A zip keeps its directory at the end, so the first half cannot be opened. The fault
        // serves one request, which lets the second run succeed. Had the tag been recorded before
        // unpacking, that run would skip the GET and never read "two".
        _house.Server.Faults.Plan("GET *main_game.zip", new Fault { Body = whole[..(whole.Length / 2)] });

        Assert.False(_house.Run<DownloadGameDataLoadingOperation>().IsSuccess);
        Assert.True(_house.Run<DownloadGameDataLoadingOperation>().IsSuccess);
        Assert.Equal("two", MainGame);
    }

    /// <summary>
    /// The tag becomes a folder name, so it must be present, strong and free of path parts:
    /// "a/../../b" under game_data would end up in b, beside game_data.
    /// </summary>
    public static TheoryData<Fault> BadAnswers => new(
        new Fault { Drop = true },
        new Fault { Status = 404 },
        new Fault { Headers = new Dictionary<string, string?> { ["ETag"] = null } },
        new Fault { Headers = new Dictionary<string, string?> { ["ETag"] = "\"a/../../b\"" } },
        new Fault { Headers = new Dictionary<string, string?> { ["ETag"] = "W/\"weak\"" } });

    [Theory, MemberData(nameof(BadAnswers))]
    public void Without_a_sound_tag_nothing_is_written(Fault answer)
    {
        _house.Server.Faults.Plan("HEAD *", answer);

        var step = _house.Run<DownloadGameDataLoadingOperation>();

        Assert.False(step.IsSuccess);
        Assert.NotEmpty(step.FailMessage);
        // Not even the folder may exist, so the tag has to be checked before anything is created.
        Assert.False(_house.Cache.DirectoryExists("game_data"));
    }

    [Fact]
    public void The_archive_itself_names_its_folder()
    {
        // HEAD still answers with the server's own tag while GET says "Fresh". The folder must
        // follow GET, because a publication between the two requests would otherwise file new
        // bytes under the old tag.
        _house.Server.Faults.Plan("GET *main_game.zip", new Fault { Headers = new Dictionary<string, string?> { ["ETag"] = "\"Fresh\"" } });
        _house.Run<DownloadGameDataLoadingOperation>();
        Assert.Equal("game_data/Fresh/main_game.json", _house.ContentPath["main_game"]);
        Assert.Equal("one", MainGame);
    }

    [Fact]
    public void A_group_without_its_own_archive_gets_the_common_one()
    {
        // The suffix "_b" selects main_game_b.zip, but the entry inside keeps the name
        // main_game.json, so the key in ContentPath stays the same for all groups. Group "c" has
        // no main_game_c.zip and falls back to main_game.zip.
        _house.Publish("game_data/main_game_b.zip", ("main_game.json", "for b"));
        _house.Group.Name = "b";
        _house.Run<DownloadGameDataLoadingOperation>();
        Assert.Equal("for b", MainGame);

        _house.Group.Name = "c";
        _house.Run<DownloadGameDataLoadingOperation>();
        Assert.Equal("one", MainGame);
    }

    [Fact]
    public void An_event_that_cannot_be_had_is_left_out()
    {
        var events = _house.Services.Resolve<ICorvanePlayerEventsService>();
        // Nothing is published for the first event, and the second has a name that leads out of
        // the folder. Both are dropped with one log line each, and the step still succeeds, unlike
        // when main_game.zip cannot be had.
        events.SetEvents([new Event { Id = 1, Content = "event_404" }, new Event { Id = 2, Content = "../../evil" }, new Event { Id = 3, Content = STARTER_EVENT, Duration = 1 }]);

        Assert.True(_house.Run<DownloadGameDataLoadingOperation>().IsSuccess);

        Assert.Equal([3], events.PlayableEvents.Select(e => e.Id));
        Assert.Equal(2, _house.Logged.Count(l => l.Text.Contains("Failed to load data for event", StringComparison.Ordinal)));
    }

    [Fact]
    public void Stories_whose_unpacking_was_cut_short_are_fetched_again()
    {
        _house.Run<DownloadPlotPointsLoadingOperation>();
        _house.TakeRequests();
        // An archive still lying in the folder marks an unfinished unpacking, so the step must
        // fetch again although the tag is unchanged. This text is no valid zip, so reusing it
        // could not succeed.
        _house.Cache.SetText("plot_points/plot_points.zip", "left over");

        Assert.True(_house.Run<DownloadPlotPointsLoadingOperation>().IsSuccess);

        Assert.Contains("GET plot_points.zip", _house.TakeRequests());
        Assert.True(File.Exists(Path.Combine(_house.Services.Resolve<ICorvanePlayerEventsService>().PlotPointsPath, "prologue.json")));
    }

    [Fact]
    public void Missing_settings_are_named()
    {
        var step = new DownloadPlotPointsLoadingOperation();
        // The step is driven by hand, without loop or injected services, so it has to report the
        // missing key before it touches a service.
        var routine = step.Load(new LoadingArguments());
        while (routine.MoveNext()) { }
        Assert.Equal("The key 'plot_points_end_point' is not in the loading settings.", step.FailMessage);
    }

    [Theory]
    [InlineData("English", "Hello", "English")]
    [InlineData("German", "Hallo", "English *")]
    public void Texts_come_in_the_language_of_the_device(string language, string hello, string onlyInEnglish)
    {
        // The language is fixed when a house is built, so the shared English one cannot serve the
        // German case.
        using var house = new ContentHouse(language);
        house.Publish("localization.zip", ("English.json", """{"hello":"Hello","only":"English"}"""), ("German.json", """{"hello":"Hallo"}"""));
        Assert.True(house.Run<DownloadLocalizationLoadingOperation>().IsSuccess);
        Assert.True(house.Run<LoadLocalizationLoadingOperation>().IsSuccess);
        var texts = house.Services.Resolve<I18NBrannock>();
        // "only" is absent from German.json, so the English text stands in. A development build
        // marks it as "English *", other builds show it plain.
        Assert.Equal((hello, BuildInfo.IsDevelopment ? onlyInEnglish : "English"), (texts.Get("hello"), texts.Get("only")));
    }

    [Fact]
    public void Texts_without_English_fail_the_step()
    {
        // This replaces the constructor's archive, leaving no English.json to fall back on. The
        // failure is expected from the load step, not from the download.
        _house.Publish("localization.zip", ("German.json", "{}"));
        _house.Run<DownloadLocalizationLoadingOperation>();
        Assert.False(_house.Run<LoadLocalizationLoadingOperation>().IsSuccess);
    }

    [Fact]
    public void A_missing_text_is_reported_under_the_key_that_brings_it()
    {
        var log = new LogWatch();
        // The key is looked up in lower case with spaces turned into underscores, and the message
        // shows that form. Builds other than development log nothing.
        new I18NBrannock(new()).Get("goal.GoAwayGoalData.short title");
        Assert.Equal(BuildInfo.IsDevelopment ? ["There is no text \"goal.goawaygoaldata.short_title\""] : [], log.Errors);
    }

    /// <summary>
    /// Looks the path up at each call, so it follows the latest run. It throws if no run has put
    /// main_game in ContentPath.
    /// </summary>
    private string MainGame => _house.Cache.GetText(_house.ContentPath["main_game"], saveOnCache: false).Obj;
}
