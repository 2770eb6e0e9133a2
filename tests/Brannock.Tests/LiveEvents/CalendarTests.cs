/*
 * Checks how the editions of the calendar reach the player: their state by the clock, their order,
 * and what the balloon shows when a poll, a download or the whole server fails. Faults planned on
 * the server are used up request by request, so their order has to match the requests that a test
 * causes. What the start itself shall meet is set between Open and WaitForTown; Start is for tests
 * that begin with an ordinary town. Poll then fetches the calendar again.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;
using Brannock.LiveEvents;
using Brannock.Server;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.LiveEvents;

public sealed class CalendarTests : IDisposable
{
    private const string CALENDAR = "GET /events/static-range";
    private static readonly DateTime s_start = new(2026, 5, 4, 10, 0, 0, DateTimeKind.Utc);

    private readonly GameHouse _house = Sailor.NewHouse();

    private ICorvanePlayerEventsService Events => _house.Get<ICorvanePlayerEventsService>();

    public void Dispose() => _house.Dispose();

    /// <summary>
    /// Duration is in hours, so 1 is 3,600,000 milliseconds. The start itself still counts as
    /// waiting and the end itself as over: 0 waits, 1 to 3,599,999 happens, 3,600,000 is over. A
    /// deleted edition is over even a millisecond before its start.
    /// </summary>
    [Theory]
    [InlineData(0, false, EventState.IsWaiting)]
    [InlineData(1, false, EventState.IsHappening)]
    [InlineData(3_599_999, false, EventState.IsHappening)]
    [InlineData(3_600_000, false, EventState.IsOver)]
    [InlineData(-1, true, EventState.IsOver)]
    public void The_state_changes_after_the_start_and_at_the_end(int milliseconds, bool isDeleted, EventState state) =>
        Assert.Equal(state, EventCollection.GetState(
            new() { StartDate = s_start, Duration = 1, Deleted = isDeleted }, s_start.AddMilliseconds(milliseconds)));

    [Fact]
    public void Local_editions_stand_first_and_an_unreadable_start_ends_one()
    {
        _house.Start();
        _house.Preferences.SetInt(EventPreferences.DEBUG_EVENT_ENABLED_KEY, 1);
        _house.Preferences.SetFloat(EventPreferences.DEBUG_EVENT_DURATION_KEY, 2);
        _house.Preferences.SetString(EventPreferences.DEBUG_EVENT_START_DATE_KEY, "teatime");
        Events.StartStarterEvent(Sailor.REGATTA, 8);

        Events.SetEvents(
            [new() { Id = 1, StartDate = s_start }, new() { Id = 2, StartDate = s_start }, new() { Id = 3, StartDate = s_start.AddHours(-1) }]);

        // The two local editions come before the served ones. Of those, 3 began an hour earlier
        // and leads; 1 and 2 share a start, and the higher number comes first.
        Assert.Equal([int.MaxValue, 0, 3, 2, 1], Events.Events.All.Select(static e => e.Id));
        Assert.Equal(EventState.IsOver, Events.GetState(Events.GetEventByEdition(0)!));
    }

    [Fact]
    public void A_new_edition_shows_within_one_poll_and_follows_the_clock()
    {
        _house.Open();
        // Without the schedule only the entries of Calendar are served, and there are none yet, so
        // the town begins without a balloon.
        _house.Server.Records.Schedule = null;
        _house.WaitForTown();
        Assert.Null(_house.Balloon());

        _house.Server.Records.Calendar.Add(new() { Id = 7, Content = Sailor.REGATTA, StartDate = s_start.AddHours(1), Duration = 2 });
        // Bigger steps let the minutes until the next poll pass in few frames; the limit of 250 is
        // what holds the poll to its interval.
        _house.Host.Step = 1;
        _house.RunUntil(() => _house.Balloon() is not null, limit: 250);
        Assert.Equal(EventState.IsWaiting, _house.Balloon()!.EventState);
        Assert.StartsWith("Starts in 5", _house.TextOf("BalloonTitle"), StringComparison.Ordinal);
        _house.OpenBalloon();
        // While the edition is still waiting, this button only closes the screen.
        _house.Press("GenericButton");
        Assert.False(_house.Sees<EventRewardScreen>());

        _house.PassHours(1);
        Assert.Equal(EventState.IsHappening, _house.Balloon()!.EventState);
        // Three hours have now passed since the entry was added with a start one hour ahead and a
        // duration of two, so the edition is over.
        _house.PassHours(2);
        Assert.Equal((EventState.IsOver, "Who won?"), (_house.Balloon()!.EventState, _house.TextOf("BalloonTitle")));
    }

    [Fact]
    public void Without_the_calendar_the_game_starts_and_a_failed_poll_leaves_the_balloon()
    {
        _house.ExpectError("Failed to get player events");
        _house.Open();
        // One answer for each request: the start is refused and shows no balloon, the empty Fault
        // lets the first poll through, and the second poll is refused again. The balloon seen at
        // the end therefore comes from the first poll and has outlasted the second.
        _house.Server.Faults.Plan(CALENDAR, new Fault { Refusal = "No." }, new Fault(), new Fault { Refusal = "No." });
        _house.WaitForTown();
        Assert.Null(_house.Balloon());

        _house.Poll();
        _house.Poll();

        Assert.Equal(Sailor.EDITION, _house.Balloon()!.EventId);
    }

    [Fact]
    public void A_server_that_never_answers_holds_up_neither_the_start_nor_the_way_home()
    {
        // The letters stay away too
        _house.ExpectError("Request timeout!");
        _house.ExpectError("Web Request Failed", "Failed to get player events", "PlayerPersistenceManager");
        var silence = new Fault { Drop = true, Delay = TimeSpan.FromHours(1) };
        _house.Open();
        // Only the request of the start is left unanswered; the poll and the journey after it work
        // and give the silent server a joined regatta to spoil.
        _house.Server.Faults.Plan(CALENDAR, silence);
        _house.WaitForTown();
        Assert.Null(_house.Balloon());
        _house.Poll();
        _house.Sail();

        // The star takes in any request, and 500 silences are there to outnumber the repeated
        // attempts during the way home and the poll.
        _house.Server.Faults.Plan("*", [.. Enumerable.Repeat(silence, 500)]);
        _house.GoHome();
        _house.Get<CalendarPoller>().Poll();
        _house.RunUntil(() =>
        {
            // A request's time-out ends it on another thread, which the hurried frames would outrun
            Thread.Sleep(1);
            return !_house.Get<CalendarPoller>().IsChecking;
        }, limit: 900);

        Assert.Equal((Sailor.EDITION, EventState.IsHappening), (_house.Balloon()!.EventId, _house.Balloon()!.EventState));
    }

    [Fact]
    public void A_missing_package_is_fetched_before_the_invitation()
    {
        _house.Start();
        // Single also makes sure that the folder is found at all, as the test would prove nothing
        // if no package had been stored.
        var packages = Directory.GetDirectories(_house.DataFolder, AssetBundleManager.MANIFEST, SearchOption.AllDirectories).Single();
        Directory.Delete(Directory.GetDirectories(packages)[0], recursive: true);

        // With its package gone the tap leads to the loading scene instead of the event's screen.
        // After that reload the balloon opens as usual.
        _house.Host.Tap(_house.Balloon()!.Node);
        _house.RunTo(SceneNames.LOADING);
        _house.WaitForTown();
        _house.OpenBalloon();

        Assert.True(_house.Sees<EventRewardScreen>());
    }

    [Fact]
    public void A_new_version_replaces_the_old_one_and_stays_playable()
    {
        _house.Start();
        var (cache, before) = (_house.Get<ICacheManager>(), _house.ContentPath[Sailor.REGATTA]);
        // The tag becomes part of the path of the stored content, which is how the new version can
        // be told from the old one below.
        var newTag = new Fault { Headers = new Dictionary<string, string?> { ["ETag"] = "\"second\"" } };
        _house.Server.Faults.Plan($"* /*/game_data/{Sailor.REGATTA}*", newTag, newTag);

        _house.Poll();

        Assert.Contains("second", _house.ContentPath[Sailor.REGATTA], StringComparison.Ordinal);
        // The old folder has to go only once the new path is in use, or a failed download would
        // leave nothing to play.
        Assert.False(cache.Exists(before));
        _house.Sail();
        Assert.Equal(Sailor.REGATTA, _house.Get<IContent>().staticDataId);
    }

    [Fact]
    public void A_content_whose_check_fails_keeps_its_folder_while_another_is_downloaded()
    {
        _house.ExpectError("CheckAndDownloadEventData");
        _house.Start();
        // A second edition with another content, begun a day earlier, gives the same poll
        // something to download while the check of the regatta answers 404.
        _house.Server.Records.Calendar.Add(
            new() { Id = 7, Content = ContentIdentity.MAIN_GAME_CONTENT_ID, StartDate = s_start.AddDays(-1) });
        _house.Server.Faults.Plan($"HEAD /*/game_data/{Sailor.REGATTA}*", new Fault { Status = 404 });

        _house.Poll();

        Assert.StartsWith("event_data/", _house.ContentPath[ContentIdentity.MAIN_GAME_CONTENT_ID], StringComparison.Ordinal);
        Assert.Equal(Sailor.EDITION, _house.Balloon()!.EventId);
    }

    [Fact]
    public void An_edition_without_settings_gets_the_coin_and_polling_goes_on()
    {
        _house.Open();
        // The edit has to be in place before the town loads, since the settings are taken out of
        // the data as it is read.
        _house.Game.Services.Resolve<StartOverrides>().EditData = static data => data.Remove("IEventSettingsData");
        _house.WaitForTown();

        _house.Poll();

        Assert.True(_house.Shows("EventBalloon/Icon"));
    }

    [Fact]
    public void The_starter_event_begins_with_chapter_3_and_makes_way_when_it_was_missed()
    {
        _house.IsQuiet = false;
        _house.Start();
        Assert.Equal(LocalEditions.STARTER_EVENT_ID, _house.Balloon()!.EventId);

        _house.Quit();
        // After 7.9 hours the starter event still runs; another 0.2 bring it past its eight hours.
        // Nobody has sailed to it, so it owes nothing and the next poll gives the balloon to the
        // served edition.
        _house.Time.Advance(TimeSpan.FromHours(7.9));
        _house.Start();
        Assert.Equal((LocalEditions.STARTER_EVENT_ID, EventState.IsHappening), (_house.Balloon()!.EventId, _house.Balloon()!.EventState));

        _house.PassHours(0.2);
        _house.Poll();
        Assert.Equal(Sailor.EDITION, _house.Balloon()!.EventId);
    }
}
