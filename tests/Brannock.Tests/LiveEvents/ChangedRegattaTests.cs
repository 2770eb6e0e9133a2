/*
 * Changes the served content, the schedule or the calendar after a regatta was played and checks
 * what is still paid. SailUntilHome plays and returns to the town, Change edits the content in the
 * served folder, and Collect takes the prizes and returns what they added to the purse. Edits to
 * the content are made while the game is closed, so that the next start is the first to meet them.
 */
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Tests.App;
using Brannock.Tests.Content;
using Newtonsoft.Json.Linq;

namespace Brannock.Tests.LiveEvents;

/// <summary>A new version of the game, or another calendar, comes between the regatta and its prizes.</summary>
public sealed class ChangedRegattaTests : IDisposable
{
    private const string BUTTONS = "soft_currency", PEARLS = "hard_currency", SPLASH = "character_card_splash";
    /// <summary>For the last place.</summary>
    private const int PLACE_PRIZE = 50;

    private readonly ServedContent _served = new();
    private readonly GameHouse _house;

    /// <summary>
    /// The served folder must exist before the house is given its path. Dispose goes the other way
    /// round, so that the house no longer uses the folder when it is removed.
    /// </summary>
    public ChangedRegattaTests() => _house = new() { Stage = "stage_003", IsQuiet = true, ServedFolder = _served.Folder };

    public void Dispose()
    {
        _house.Dispose();
        _served.Dispose();
    }

    /// <summary>Three prizes are reached: 50 Buttons, 4 Splash and 10 Pearls.</summary>
    [Theory]
    [InlineData("-2", 50, 0, 10)]
    [InlineData("-1 -2 -3", 0, 0, 0)]
    [InlineData("+1", 50, 4, 10)]
    [InlineData("0 less", 50, 4, 10)]
    public void What_was_reached_and_is_still_defined_is_paid_as_it_was_promised(string changes, int buttons, int splash, int pearls)
    {
        // 600,000 lanterns reach the first three prizes.
        SailUntilHome(600_000);
        _house.Quit();
        foreach (var change in changes.Split(' ')) Change(change);
        _house.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));

        _house.Start();

        // Prizes taken out pay nothing: without the second the 4 Splash are missing, and without
        // all three only the 50 Buttons for the place remain. A prize put in afterwards adds
        // nothing, though its target of 1000 lies far below what was earned, and "less" does not
        // shrink what was already promised.
        Assert.Equal((buttons + PLACE_PRIZE, splash, pearls), Collect());
        _house.PassHours(12);
        // The next edition must still be playable with the changed content; the helper's own
        // waiting is the check here.
        _house.Sail();
    }

    [Fact]
    public void A_prize_that_is_added_during_the_regatta_can_be_won_and_bought_like_the_others()
    {
        // 3000 lanterns reach the first of eight prizes. The two additions make ten, and the one
        // already won stays the only one until more lanterns are earned.
        SailUntilHome(3000);
        _house.Quit();
        Change("+1");
        Change("+2");
        _house.Start().Sail();
        _house.RunUntil(() => _house.TextOf("MilestoneText") == "Prizes: 1 of 10", limit: 10);
        _house.Earn(Sailor.LANTERNS, 1500);
        _house.RunUntil(() => _house.TextOf("MilestoneText") == "Prizes: 2 of 10", limit: 10);
        _house.Get<EventTravel>().Leave();
        _house.Arrive();
        var pearls = _house.Amount(PEARLS);
        _house.Earn(PEARLS, 150);
        _house.PassHours(Sailor.HOURS_LEFT);

        _house.OpenBalloon();
        _house.Press("BuyNextMilestoneButton");
        _house.Press("Inside//ConfirmButton");
        Assert.False(_house.Shows("BuyNextMilestoneButton"));

        // Of the 150 Pearls just earned, 50 went for the prize.
        Assert.Equal(100, _house.Amount(PEARLS) - pearls);
        // Three prizes of 50 Buttons: the first one from before the change, the added one won with
        // 1500 more lanterns and the added one that was bought. No Splash arrives, so the sale was
        // of the addition and not of the old second prize behind it.
        Assert.Equal((50 + 50 + 50 + PLACE_PRIZE, 0, 0), Collect());
    }

    /// <summary>Every 36 hours one has begun; with 40 the edition's number is yet to come, with 30 it lies weeks back.</summary>
    /// <param name="hasKeptDates">Older accounts have not.</param>
    [Theory]
    [InlineData(40, true), InlineData(40, false), InlineData(30, true), InlineData(30, false)]
    public void Another_rhythm_of_the_schedule_changes_no_regatta_that_was_joined(double hoursBetweenStarts, bool hasKeptDates)
    {
        SailUntilHome(60_000);
        _house.Quit();
        if (!hasKeptDates)
        {
            // The account is edited only after Quit, when the server no longer holds it. The
            // assertion on Remove keeps the case honest: if the key were named otherwise, the test
            // would fail instead of quietly repeating the case with kept dates.
            var file = Assert.Single(Directory.GetFiles(Path.Combine(_house.DataFolder, "local_server", "players")));
            var account = JObject.Parse(File.ReadAllText(file));
            Assert.True(account.Remove("JoinedEditions"));
            File.WriteAllText(file, account.ToString());
        }
        _house.Open();
        // Set before the town is reached, so the start already works with the new rhythm. The
        // joined edition must keep its old dates all the same and not move with the schedule.
        _house.Server.Records.Schedule!.HoursBetweenStarts = hoursBetweenStarts;
        _house.WaitForTown();
        Assert.Equal((Sailor.EDITION, EventState.IsHappening), (_house.Balloon()?.EventId, _house.Balloon()?.EventState));

        _house.PassHours(24);

        // 60,000 lanterns are enough for the first two prizes, 50 Buttons and 4 Splash, but not
        // for the 10 Pearls of the third.
        Assert.Equal((50 + PLACE_PRIZE, 4, 0), Collect());
        Assert.NotEqual(Sailor.EDITION, _house.Balloon()?.EventId);
    }

    [Fact]
    public void A_regatta_without_a_successor_stays_in_the_calendar_until_its_prizes_are_collected()
    {
        SailUntilHome(3000);
        // No edition can follow now, so only the uncollected prizes keep this one in the calendar;
        // the poll after Collect finds it empty.
        _house.Server.Records.Schedule = null;
        _house.Poll();
        _house.PassHours(Sailor.HOURS_LEFT);

        Assert.Equal((50 + PLACE_PRIZE, 0, 0), Collect());
        _house.Poll();
        Assert.Empty(_house.Get<ICorvanePlayerEventsService>().Events.All);
    }

    /// <summary>
    /// The news of the later end comes either while the regatta still runs or an hour after its old
    /// end, in the second case with the screen of the prizes already open.
    /// </summary>
    [Theory]
    [InlineData(2), InlineData(Sailor.HOURS_LEFT + 1)]
    public void Prizes_count_until_the_new_end_of_a_regatta_that_was_put_off(double hoursUntilTheNews)
    {
        SailUntilHome(3000);
        _house.PassHours(hoursUntilTheNews);
        if (hoursUntilTheNews > Sailor.HOURS_LEFT) _house.OpenBalloon();
        // An entry with the same Id stands in for the edition that the schedule gives, with a
        // later start and a duration of its own.
        _house.Server.Records.Calendar.Add(new()
        {
            Id = Sailor.EDITION, Content = Sailor.REGATTA, StartDate = new(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc), Duration = 24,
            LeaderboardDefinitionsArray = [new() { Id = 1, EventId = Sailor.EDITION }],
        });
        _house.Poll();
        // Whenever the news came, the clock now stands two hours past the old end: 2 + HOURS_LEFT
        // or HOURS_LEFT + 1 + 1.
        _house.PassHours(Sailor.HOURS_LEFT + 2 - hoursUntilTheNews);

        _house.OpenBalloon();
        _house.Host.Tap("EventRewardScreen//ConfirmButton");
        _house.Arrive();
        _house.Earn(Sailor.LANTERNS, 60_000);
        _house.Get<EventTravel>().Leave();
        _house.Arrive();
        _house.PassHours(10);

        // The 4 Splash belong to the second prize, which was reached only with the 60,000 lanterns
        // earned after the old end.
        Assert.Equal((50 + PLACE_PRIZE, 4, 0), Collect());
    }

    [Fact]
    public void An_event_that_is_no_longer_served_pays_what_the_game_still_knows_of_it()
    {
        _house.ExpectError(Sailor.REGATTA);
        SailUntilHome(3000);
        _house.Quit();
        // Content that is gone from the server leaves only what the device has stored, and the
        // prize won with 3000 lanterns is paid from that.
        _served.Remove(Sailor.REGATTA);
        _house.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));

        _house.Start();

        Assert.Equal((50 + PLACE_PRIZE, 0, 0), Collect());
    }

    /// <summary>
    /// Leaves the player in the town with the regatta still running and its lanterns kept. The
    /// amounts used here matter: 3000 reach one prize, 60,000 two and 600,000 three.
    /// </summary>
    private void SailUntilHome(double lanterns)
    {
        _house.Start().Sail();
        _house.Earn(Sailor.LANTERNS, lanterns);
        _house.Get<EventTravel>().Leave();
        _house.Arrive();
    }

    /// <summary>
    /// Expects a regatta that is over. It returns differences, so what the purse held before does
    /// not count, and it fails if the screen is still open two seconds after collecting.
    /// </summary>
    private (double Buttons, double Splash, double Pearls) Collect()
    {
        var before = Purse();
        _house.OpenBalloon();
        _house.Press("GenericButton");
        _house.Run(2);
        Assert.False(_house.Sees<EventRewardScreen>());
        var after = Purse();
        return (after.Buttons - before.Buttons, after.Splash - before.Splash, after.Pearls - before.Pearls);

        (double Buttons, double Splash, double Pearls) Purse() => (_house.Amount(BUTTONS), _house.Amount(SPLASH), _house.Amount(PEARLS));
    }

    /// <param name="change">The number of a prize with a minus to take it out, with a plus to put another in front, with "less" to make all smaller.</param>
    private void Change(string change)
    {
        var id = $"{Sailor.REGATTA}_lanterns_0{change.TrimStart('+', '-')}";
        // A prize stands in two contents: the regatta lists its milestones, the main game pairs
        // each with a reward. Both need the same edit, or a milestone would have no reward or a
        // reward no milestone. For "+1" the new id is the one ending in "_lanterns_01" with "_new"
        // behind it, placed in front of the old one.
        _served.Edit(Sailor.REGATTA, data =>
        {
            var ids = (JArray)data["IContentData"]![0]!["_milestoneDataIds"]!;
            if (change[0] == '-') ids.First(known => (string?)known == id).Remove();
            if (change[0] != '+') return;
            ids.First(known => (string?)known == id).AddBeforeSelf(id + "_new");
            ((JArray)data["IMilestoneData"]!).Add(new JObject
            {
                ["$type"] = "MilestoneData", ["_id"] = id + "_new", ["_targetAmount"] = 1000, ["_currencyId"] = Sailor.LANTERNS, ["_rewardId"] = "prize_1",
            });
        });
        _served.Edit(ContentIdentity.MAIN_GAME_CONTENT_ID, data =>
        {
            var pairs = data["IEventSettingsData"]![0]!["_milestoneRewards"]!;
            if (change == "less")
                foreach (var prize in data["IRewardData"]!.Where(static r => (string?)r["$type"] == "EventCurrencyRewardData")) prize["_min"] = prize["_max"] = 1;
            if (change[0] is not ('+' or '-')) return;
            var pair = pairs.First(known => (string?)known["_milestoneId"] == id);
            if (change[0] == '+') pair.AddBeforeSelf(new JObject { ["_milestoneId"] = id + "_new", ["_rewardId"] = "prize_1" });
            else pair.Remove();
        });
    }
}
