/*
 * Checks how regatta scores are calculated, sent, read back and listed on the leaderboard screen,
 * along with the names and the friends tab beside them. Most tests drive a simulated game through
 * GameHouse: they sail to the event, earn lanterns or start a boost, let time pass, then read
 * either the screen's rows or what LeaderboardManager hands to its callback. The score
 * calculation, the drawing of names and the markup reader are called directly. xUnit builds a new
 * instance for each test case, so every case has its own house, which Dispose closes.
 */
using Autofac;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Server;
using Brannock.Tests.App;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.Tests.LiveEvents;

public sealed class LeaderboardTests : IDisposable
{
    /// <summary>
    /// The request as the server records it; it serves both to plan a fault and to count reads.
    /// </summary>
    private const string READ = "GET /events/83/leaderboards";

    private readonly GameHouse _house = new()
    {
        Stage = "stage_003", IsQuiet = true,
    };

    /// <summary>
    /// Looked up on every use, so it follows the ScreenManager of the game now running and must not
    /// be used before the game has started.
    /// </summary>
    private UILeaderboardScreen Screen => _house.Get<ScreenManager>().GetScreen<UILeaderboardScreen>();

    public void Dispose() => _house.Dispose();

    /// <summary>
    /// The boost is a length in milliseconds counted from the last sync, not an end time. After 90
    /// seconds at 2 per second the plain gain is 180, and the 60 boosted seconds add another 120,
    /// giving 1300. After 30 seconds all the time is boosted, so 60 + 60 gives 1120. A time before
    /// the sync adds nothing.
    /// </summary>
    [Theory]
    [InlineData(90, 60_000, 1300)]
    [InlineData(30, 60_000, 1120)]
    [InlineData(-5, 60_000, 1000)]
    [InlineData(90, 0, 1180)]
    public void A_score_grows_from_its_last_sync_and_twice_as_fast_under_a_boost(int seconds, double boost, double score)
    {
        var names = new ScoreAttributes(new() { Id = 3, Content = "c" });
        var row =
            new Score { Attributes = { [names.Amount] = 1000, [names.PerSecond] = 2, [names.Timestamp] = 50_000, [names.Boost] = boost } };

        Assert.Equal(score, names.GetCalculatedScore(row, 50_000 + seconds * 1000));
    }

    [Fact]
    public void It_shows_the_tiers_scrolls_to_the_player_and_its_scores_move()
    {
        // A name with an unclosed size tag shows that the row displays typed tags as plain text,
        // which needs Markup switched off on its label.
        const string Typed = "<size=200>Big";
        _house.Start().Sail(Typed);
        _house.PassHours(0.1);
        Open();

        var blocks = Screen.Node.GetAllInChildren<UILeaderboardPart>().Select(static part => part.RankTitle);
        Assert.Equal(["Place 1", "Place 2-3", "Place 4-10", "Place 11-30"], blocks);
        var (own, best) = (Screen.PlayersItems[^1], Screen.PlayersItems[0]);
        Assert.Equal((true, 21, Typed), (own.IsPlayer, own.Position, own.PlayerName));
        Assert.False(own.Node.Need<Label>("PlayerNameText").Markup);
        Assert.True(_house.Host.Find("ScrollRect").Rect!.Contains(own.Node.WorldPosition));
        Assert.EndsWith("(practice)", best.PlayerName, StringComparison.Ordinal);
        // A tenth of an hour is 360 seconds, so the bounds allow a rate of 22,500 to 27,500 per
        // second and up to ten seconds more for sailing and opening the screen.
        Assert.InRange(best.Score, 22_500 * 360, 27_500 * 370);

        // Reopening must show a higher score and the new name while the number of reads stays the
        // same, so both have to come from what the game already holds and not from a new answer.
        var (before, reads) = (best.Score, _house.Requests.Count(static r => r == READ));
        _house.Name("Renamed");
        Open();
        Assert.True(Screen.PlayersItems[0].Score > before);
        Assert.Equal("Renamed", Screen.PlayersItems[^1].PlayerName);
        Assert.Equal(reads, _house.Requests.Count(static r => r == READ));
    }

    [Fact]
    public void The_score_is_sent_even_when_the_first_read_has_failed()
    {
        _house.ExpectError("Error getting leaderboards");
        // The fault is planned before sailing so that it meets the first read; the later read
        // through the manager must still find the 1500 lanterns on the server's row.
        _house.Start().Server.Faults.Plan(READ, new Fault { Refusal = "No." });
        _house.Sail();
        _house.Earn(Sailor.LANTERNS, 1500);
        _house.GoHome();

        var (manager, rows) = (_house.Get<LeaderboardManager>(), Array.Empty<Score>());
        // The answer arrives through the callback only while the house runs, so rows stays empty
        // until the next line has let a second pass.
        manager.GetLeaderboardPlayers(manager.CurrentEvent, scores => rows = scores, static _ => { });
        _house.Run(1);

        Assert.Equal(1500, rows.Single(manager.IsPlayer).Attributes[new ScoreAttributes(manager.CurrentEvent!).Amount]);
    }

    /// <summary>
    /// The ways a visit can end, each of which must still deliver the amount and the rate to the
    /// server.
    /// </summary>
    public enum Farewell { SailingHome, Quitting, QuittingOffline, SleepingPastTheEnd }

    [Theory]
    [InlineData(Farewell.SailingHome), InlineData(Farewell.Quitting), InlineData(Farewell.QuittingOffline)]
    [InlineData(Farewell.SleepingPastTheEnd)]
    public void However_a_short_visit_ends_the_others_see_what_it_has_built(Farewell farewell)
    {
        _house.ExpectError("Web Request Failed", "OnSyncSaveProgressFailed");
        _house.Start().Sail();
        // Kept before the farewell because the last case sleeps past the end of this edition, and
        // the rows must be asked for by the edition that was played.
        var edition = _house.Get<LeaderboardManager>().CurrentEvent!;
        _house.AutomateFirstBusiness();
        _house.Earn(Sailor.LANTERNS, 1500);
        // The payout is per millisecond, whereas the score row holds a rate per second.
        var perSecond = 1000 * _house.Get<IContent>().currentStage!.generatorEntities[0]!.payoutCurrencyPerMillisecond;

        switch (farewell)
        {
            case Farewell.SailingHome:
                _house.GoHome();
                break;
            case Farewell.SleepingPastTheEnd:
                // Time advances while the game is paused, so the event's end is noticed only on
                // resuming; the three seconds after it leave room for the score to be sent.
                _house.Host.Pause();
                _house.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT + 1));
                _house.Host.Resume();
                _house.Run(3);
                break;
            default:
                // Every sync is dropped, up to twenty of them, so what was built has to survive
                // the quit locally and reach the server after the reopening.
                if (farewell == Farewell.QuittingOffline)
                    _house.Server.Faults.Plan("PUT /sync*", [.. Enumerable.Repeat(new Fault { Drop = true }, 20)]);
                _house.Quit();
                _house.Stage = null;
                _house.Open();
                _house.RunTo(SceneNames.GAME);
                break;
        }

        var (manager, rows) = (_house.Get<LeaderboardManager>(), Array.Empty<Score>());
        manager.GetLeaderboardPlayers(edition, scores => rows = scores, static _ => { });
        _house.RunUntil(() => rows.Length > 0);
        var (row, names) = (rows.Single(manager.IsPlayer).Attributes, new ScoreAttributes(edition));
        Assert.Equal(perSecond, row[names.PerSecond]);
        // A lower bound, since the automated business may have earned more on top of the 1500.
        Assert.True(row[names.Amount] >= 1500);
    }

    [Theory]
    [InlineData("boost_sunny_spell", 2)]
    [InlineData("boost_sunshine_club", 2)]
    [InlineData("boost_sunny_spell", 3)]
    public void A_boost_that_runs_at_the_farewell_counts_once_in_the_score(string boostId, int factor)
    {
        _house.Open();
        // The boost data has to be edited before the town loads, because the boost loaded below
        // takes its factor from it.
        _house.Game.Services.Resolve<StartOverrides>().EditData = data =>
        {
            foreach (var boost in data["IBoostData"]!) boost["_modifierDatas"]![0]!["_amounts"]![0] = factor;
        };
        _house.WaitForTown();
        _house.Sail();
        _house.AutomateFirstBusiness();
        // Read before the boost is activated, as the payout includes running boosts and would
        // otherwise spoil the unit in which the score is measured.
        var plainPerHour = _house.Get<IContent>().currentStage!.generatorEntities[0]!.payoutCurrencyPerMillisecond * 3_600_000;
        var boost = (TimedBoost)_house.Get<ILoaderService>().LoadEntity<IBoost, IBoostData>(boostId)!;
        boost.Activate();
        boost.timedBoostSavedData.SetEndTime(_house.Get<ITimerService>().timestamp + 2 * 3_600_000);
        _house.GoHome();
        _house.PassHours(5);

        Screen.Show();
        _house.Run(2);

        // It runs for two of the five hours
        Assert.Equal(3 + 2 * factor, Screen.PlayersItems.Single(static row => row.IsPlayer).Score / plainPerHour, tolerance: 0.1);
    }

    /// <summary>
    /// With three upgrades the boosted hours count fourfold. Two such hours add 2 * 3 to the hours
    /// left, while a boost of twenty hours outlasts the event and so covers all the hours left, but
    /// none beyond them.
    /// </summary>
    [Theory]
    [InlineData(2, Sailor.HOURS_LEFT + 2 * 3)]
    [InlineData(20, Sailor.HOURS_LEFT * 4)]
    public void At_the_end_a_boost_that_the_Almanac_has_doubled_counts_for_its_hours_only(int hours, double expected)
    {
        _house.Start().Sail();
        _house.AutomateFirstBusiness();
        var plainPerHour = _house.Get<IContent>().currentStage!.generatorEntities[0]!.payoutCurrencyPerMillisecond * 3_600_000;
        _house.Preferences.SetInt(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, 1);
        for (var level = 0; level < 3; level++) _house.Get<INodeManager>().Nodes["page_sunnier_spells"].Upgrade();
        var boost = (TimedBoost)_house.Get<ILoaderService>().LoadEntity<IBoost, IBoostData>("boost_sunshine_club")!;
        boost.Activate();
        boost.timedBoostSavedData.SetEndTime(_house.Get<ITimerService>().timestamp + hours * 3_600_000);
        _house.GoHome();
        // One hour past the end, which must add nothing to the score.
        _house.PassHours(Sailor.HOURS_LEFT + 1);

        Screen.Show();
        _house.Run(2);

        Assert.Equal(expected, Screen.PlayersItems.Single(static row => row.IsPlayer).Score / plainPerHour, tolerance: 0.1);
    }

    [Fact]
    public void Fake_rows_fill_the_group_past_the_last_tier()
    {
        _house.Start().Preferences.SetLeaderboardDebugFakePlayers(true);
        _house.Preferences.SetFakePlayersAmount(33);
        _house.Sail();
        Open();

        // The amount is the size of the whole group: 21 rows are there already, so only 12 are
        // made up. Rows after place 30, where the last tier ends, get an open heading of their
        // own.
        Assert.Equal(33 - 21, Screen.PlayersItems.Count(static row => row.PlayerName.StartsWith("fake_", StringComparison.Ordinal)));
        Assert.Equal("Place 31+", Screen.Node.GetAllInChildren<UILeaderboardPart>().Last().RankTitle);
    }

    [Fact]
    public void A_drawn_name_follows_the_id_and_is_given_once_while_others_are_left()
    {
        // The mixed line endings check that no carriage return stays in a name. Two of the ids
        // share the number 12345 and still get different names while one is free; once all three
        // are given, 12345 gets the first one again.
        var names = new PlayerNames("Ann\r\nBob\nCid");
        string[] drawn = [names.Draw("p-12345-6"), names.Draw("12345x7"), names.Draw("rival-0")];

        Assert.Equal(["Ann", "Bob", "Cid"], drawn.Order());
        Assert.Equal(drawn[0], names.Draw("12345"));
    }

    [Fact]
    public void A_name_is_reported_once_and_a_failed_report_can_be_repeated()
    {
        _house.ExpectError("Failed to report nickname");
        _house.Start().Sail();
        Open();
        // The player's own row is the last one, so this is the rival just above.
        var row = Screen.PlayersItems[^2];
        _house.Server.Faults.Plan("PUT /players/*/reportname", new Fault { Refusal = "No." });

        // The planned refusal meets the first report, so the icon stays; the second report
        // succeeds and removes it.
        foreach (var isOfferedAgain in (bool[])[true, false])
        {
            _house.Host.Tap(row.ReportIconButton.Node);
            _house.Press("ReportButton");
            _house.Press("Inside//ConfirmButton");
            Assert.Equal(isOfferedAgain, row.ReportIconButton.Node.ActiveSelf);
        }

        _house.CloseScreens();
        Open();
        Assert.False(Screen.PlayersItems[^2].ReportIconButton.Node.ActiveSelf);
    }

    [Fact]
    public void The_friends_tab_offers_the_login_and_then_lists_the_player()
    {
        _house.Start().Sail();
        // Emptied before the login, so that the player's own row is the first in the list and the
        // invitation to bring a friend appears.
        _house.Server.Records.Friends.Clear();

        LogInOnFriendsTab();

        Assert.Equal("Tester", _house.TextOf("FriendRows//PlayerNameText"));
        Assert.Equal("It's quiet here. Bring a friend!", _house.TextOf("FriendsLoadingText"));
    }

    [Fact]
    public void A_friend_is_listed_under_the_name_that_the_login_knows()
    {
        _house.Start().Sail();
        LogInOnFriendsTab();
        Assert.Equal("Mabel (practice)", _house.TextOf("FriendRows//PlayerNameText"));

        Score[] rows = [];
        _house.Get<LeaderboardManager>().GetLeaderboardFriends(scores => rows = scores, static error => Assert.Fail(error.Summary));
        _house.Run(1);

        Assert.Equal(("Mabel (practice)", 4), (rows[0].Nickname, rows[0].Attributes.Count));
    }

    [Fact]
    public void A_name_inside_a_dialog_is_read_as_it_was_typed()
    {
        // Contains whole tags and a stray bracket. With tags switched on, the reader must give
        // back each typed character, so WithoutMarkup has to disarm tags without dropping
        // anything.
        const string Typed = "<b>a<<color=#f00>b</color>";
        var runes = new List<StyledRune>();

        Markup.Read(PlayerNames.WithoutMarkup(Typed), tags: true, size: 10, bold: false, runes);

        Assert.Equal(Typed, string.Concat(runes.Select(static r => r.Rune)));
    }

    /// <summary>
    /// Closes whatever covers the town first, so that the tap reaches the button, then runs two
    /// seconds for the rows to arrive.
    /// </summary>
    private void Open()
    {
        _house.CloseScreens();
        _house.Host.Tap("LeaderboardButton");
        _house.Run(2);
    }

    private void LogInOnFriendsTab()
    {
        Open();
        foreach (var button in (string[])["FriendsTabButton", "FriendsLoginButton", "LoginButton", "ContinueButton"]) _house.Press(button);
        _house.Run(1);
    }
}
