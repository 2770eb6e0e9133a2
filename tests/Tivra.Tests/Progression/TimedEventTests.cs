/*
 * Plays a timed event, the fair, through its milestones, its end and the claim of its rewards in
 * another content. Fair builds a town with the fair's definitions on top of the previous one's
 * saves, so calling it again within a test is a restart, possibly with changed milestones. Gold
 * earned there moves the active milestone, the event settings record when milestones are
 * completed, and GetRewardIds tells which of them earned something by the event's end. Completion
 * times can also be forecasts, which several tests set by hand or let the game work out.
 */
using Tivra.Fixtures;

namespace Tivra.Tests.Progression;

public class TimedEventTests
{
    private const string EVENT = "fair";
    private const int HOUR = 3600;

    /// <summary>
    /// The town that Fair built last, whose saves the next call takes over. The test framework
    /// makes a new instance of the class for each case, so it starts as null and nothing leaks
    /// between cases.
    /// </summary>
    private Town? _last;

    /// <summary>A fair of two milestones, or three; its rewards are claimed in the town.</summary>
    private Town Fair(string secondCurrency = "gold", double firstTarget = 100, double secondTarget = 50, long timeAway = 0, string milestones = "m1 m2") => _last = new Town(_last, timeAway)
        .Define<IMilestoneData>(new MilestoneData("m1", "gold", firstTarget, ""), new MilestoneData("m2", secondCurrency, secondTarget, ""), new MilestoneData("new", "gold", 40, ""))
        .Define<IEventSettingsData>(new EventSettingsData(
            "fair_settings", EVENT, Town.CONTENT, [.. milestones.Split(' ').Select(id => new MilestoneRewardPair(id, id == "m2" ? "ten_gems" : "one_gem"))], HOUR))
        .Define(new EventContentData(EVENT, ["booths"], [], [], milestones.Split(' ')))
        .Define<StageData>(A.StageData().WithId("booths").WithGeneratorEntityIds("forge"))
        .Define(new ContentData(Town.CONTENT, ["first"], [], []))
        .Define<StageData>(A.StageData().WithId("first"));

    private static IEventSettings Settings(Town town) => town.Resolve<IEventContentService>().GetEventSettings(EVENT)!;

    private static long Completion(Town town, string milestone) => Settings(town).GetMilestoneCompletionInfo(milestone)!.completionTime;

    [Theory]
    [InlineData("gold", 2, 60)]
    [InlineData("gems", 1, 0)]
    public void TheSurplusGoesToTheNextMilestoneOfTheSameCurrencyOnly(string secondCurrency, int completed, double carried)
    {
        var town = Fair(secondCurrency).Open(EVENT);
        var content = (IEventContent)town.content;
        town.Earn("gold", 90);

        // Brings the gold to 160. The first milestone takes 100, and the other 60 go to the second
        // if it counts gold too, which completes its 50 and keeps all 60 as progress. If it counts
        // gems, the surplus is lost.
        town.Earn("gold", 70);

        Assert.Equal(completed, content.eventContentSavedData.milestoneIndex);
        Assert.Equal(carried, content.milestones[1].milestoneSavedData.progress);
        Assert.Equal(completed == 2 ? null : content.milestones[1], content.activeMilestone);
        Assert.Equal(town.clock.timestamp, Completion(town, "m1"));
    }

    [Theory]
    [InlineData(100, 40)]
    [InlineData(1e9, 999_999_980)]
    public void MilestonesCountGainsOnlyAndGoOnAfterARestart(double target, double earned)
    {
        // The loss of 30 takes nothing back, so 40 and 10 make 50. In the large case 999,999,980
        // has to come back from the save exactly, which a float could not hold, as its steps near
        // a billion are 64 wide.
        var town = Fair(firstTarget: target).Open(EVENT);
        town.Earn("gold", earned);
        town.Earn("gold", -30);

        town = Fair(firstTarget: target).Open(EVENT);
        var reported = town.Count<MilestoneProgressEvent>();
        town.Earn("gold", 10);

        Assert.Equal(earned + 10, ((IEventContent)town.content).activeMilestone!.milestoneSavedData.progress);
        Assert.Equal(1, reported());
    }

    [Fact]
    public void AMilestoneWithoutItsCurrencyHearsNoOther()
    {
        var town = Fair().Define<IMilestoneData>(new MilestoneData("lost", "nothing", 5, "")).Open(EVENT);
        var lost = town.Load<IMilestone, IMilestoneData>("lost");

        // The currency "nothing" is not defined. Activating the milestone must still work, without
        // making it listen to other currencies.
        lost.Activate(0);
        town.Earn("gems", 10);

        Assert.Equal(0, lost.milestoneSavedData.progress);
    }

    /// <param name="isOlderRecord">From a time that only counted what was reached.</param>
    [Theory]
    [InlineData(false, "new m1 m2", "m1 new m2", 1 + 1)]
    [InlineData(true, "new m1 m2", "m1 new m2", 1 + 1)]
    [InlineData(false, "new m2", "new m2", 1)]
    [InlineData(true, "new m2", "new m2", 1)]
    [InlineData(true, "m2 new m1", "m1 m2 new", 1)]
    public void WhatIsReachedStaysSoWhereverANewVersionPutsTheMilestones(bool isOlderRecord, string changed, string inPlay, double gems)
    {
        var town = Fair().Open(EVENT);
        var record = Settings(town).eventSettingsSavedData;
        town.Earn("gold", 100);
        if (isOlderRecord)
        {
            // Without its rewards the entry says only that the milestone was reached, so what it
            // pays has to be found from the present definitions.
            Array.ForEach(record.milestoneCompletionInfo, info => info.rewards = null);
            record.Save();
        }

        town = Fair(milestones: changed).Open(EVENT);
        var content = (IEventContent)town.content;
        // Reached milestones move to the front and the index points behind them. Where the new
        // version drops m1, nothing reached is left in the list and the index is 0.
        Assert.Equal((inPlay, inPlay.StartsWith("m1", StringComparison.Ordinal) ? 1 : 0),
            (string.Join(' ', content.milestones.Select(milestone => milestone.staticDataId)), content.eventContentSavedData.milestoneIndex));
        // Just enough for "new", which adds its gem to the one of m1. Where m2 comes next, 40 of
        // its 50 are too few and m1's gem stays alone. With m1 dropped the total is 1 as well.
        town.Earn("gold", 40);
        Settings(town).EndEvent(town.clock.timestamp);
        town = Fair(milestones: changed).Open();
        town.Resolve<IEventContentService>().ClaimRewards(EVENT);

        Assert.Equal(gems, town.Owned("gems"));
    }

    [Theory]
    [InlineData(0, "one_gem")]
    [InlineData(1, "")]
    public void AMilestoneReachedAtTheVeryEndStillEarns(int late, string rewards)
    {
        var settings = Settings(Fair().OpenPlain());
        settings.StartEvent(1000);
        // The end itself still counts: an event started at 1000 ends at 3,601,000, and a milestone
        // completed one millisecond later earns nothing.
        settings.SetMilestoneCompletionTime("m1", settings.eventSettingsSavedData.timeCompletedInMilliseconds + late);

        Assert.Equal(1000 + HOUR * 1000, settings.eventSettingsSavedData.timeCompletedInMilliseconds);
        Assert.Equal(rewards, string.Join(",", settings.GetRewardIds()));
    }

    /// <summary>The forge earns 10 gold a second: the first target falls inside the hour, the second behind its end.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnEventThatEndsWhileThePlayerIsAwayPaysWhatItWouldHaveReached(bool restart)
    {
        const long AWAY = 10L * HOUR * 1000;
        // Targets are written as income times seconds. The first is reached after 1800 seconds,
        // and the second needs 3600 more, so it would fall at 5400 of an event that lasts 3600.
        var town = Fair(firstTarget: 10 * 1800, secondTarget: 10 * 3600).Open(EVENT);
        town.Automate("forge");
        Settings(town).StartEvent(TestGame.START);

        if (restart)
        {
            town.Resolve<DummyEngineEventListener>().SendApplicationPaused(true);
            town = Fair(firstTarget: 10 * 1800, secondTarget: 10 * 3600, timeAway: AWAY).Open(EVENT);
        }
        else
        {
            town.Leave(AWAY);
        }
        var settings = Settings(town);

        Assert.Equal(TestGame.START + HOUR * 1000, settings.eventSettingsSavedData.timeCompletedInMilliseconds);
        Assert.Equal(["one_gem"], settings.GetRewardIds());

        // Who plays on in the closed fair keeps the reward
        town = Fair(firstTarget: 10 * 1800, secondTarget: 10 * 3600).Open(EVENT);
        // Enough gold for the second milestone, but after the end it must add no reward.
        town.Earn("gold", 1e6);
        Assert.Equal(["one_gem"], Settings(town).GetRewardIds());
    }

    /// <summary>Ten minutes of doubled income reach the target after 45 minutes of the hour, and without them it lies 55 away.</summary>
    [Fact]
    public void TheEndOfABoostDuringASleepPutsOffNoMilestone()
    {
        // Boosted, the first 600 seconds earn 12,000 of the 33,000, and the other 21,000 take 2100
        // seconds. A forecast made anew at the boost's end without the gold earned so far would
        // put the milestone at minute 65, past the end. The second target is out of reach.
        var town = Fair(firstTarget: 10 * 3300, secondTarget: 1e9);
        town.AddBoost("spell", 600_000, 600_000, TestGame.ForAll(TestGame.TIMES_PAYOUT, 2));
        town.Open(EVENT).Automate("forge");
        Settings(town).StartEvent(TestGame.START);
        town.Boost("spell").Activate();

        town.Leave(10L * HOUR * 1000);

        Assert.Equal(["one_gem"], Settings(town).GetRewardIds());
    }

    [Fact]
    public void RewardsAreClaimedOnceAndOnlyInTheRightContent()
    {
        var town = Fair().Open(EVENT);
        Settings(town).StartEvent(town.clock.timestamp);
        town.Earn("gold", 100);
        Settings(town).EndEvent(town.clock.timestamp);
        var service = town.Resolve<IEventContentService>();
        // Claiming inside the fair pays nothing and logs an exception, yet the reward must remain
        // claimable after the change to the town.
        service.ClaimRewards(EVENT);
        Assert.Equal("Could not claim 1 rewards while in Content fair", Assert.Single(town.log.exceptions).Message);

        town = Fair().Open();
        service = town.Resolve<IEventContentService>();
        Assert.True(service.CanClaimRewards(EVENT));
        service.ClaimRewards(EVENT);
        Assert.False(service.CanClaimRewards(EVENT));
        // This second claim and the one for an unknown event log an exception each. The earlier
        // one from the fair is in the previous town's log.
        service.ClaimRewards(EVENT);
        service.ClaimRewards("unknown");

        Assert.Equal(1, town.Owned("gems"));
        Assert.Equal(2, town.log.exceptions.OfType<InvalidRewardClaimException>().Count());
    }

    [Fact]
    public void AMilestoneThatWasForetoldButNotReachedEarnsNothing()
    {
        var town = Fair().Open(EVENT);
        var settings = Settings(town);
        settings.StartEvent(town.clock.timestamp);
        // Only a forecast, as no gold has been earned. After one serialization interval without
        // income the time is long.MaxValue again, so nothing of it may be left when the event
        // ends.
        settings.SetMilestoneCompletionTime("m1", town.clock.timestamp + 10_000);

        town.Wait(EventContentService.SERIALIZATION_INTERVAL_MILLISECONDS);
        settings.EndEvent(town.clock.timestamp);

        Assert.Empty(settings.GetRewardIds());
    }

    [Fact]
    public void AMilestoneThatTheNextStageWillNotReachInTimeEarnsNothing()
    {
        var town = Fair().Open(EVENT);
        var settings = Settings(town);
        settings.StartEvent(town.clock.timestamp);
        settings.SetMilestoneCompletionTime("m1", town.clock.timestamp + 5000);

        town.content.AdvanceStage();
        // The forecast moment, five seconds ahead, passes during this wait. That alone must not
        // count as reaching m1, since the forecast belonged to the stage that was left.
        town.Wait(10_000);
        settings.EndEvent(town.clock.timestamp);

        Assert.Empty(settings.GetRewardIds());
    }

    [Fact]
    public void WithoutIncomeNoMilestoneIsForetold()
    {
        var town = Fair().Open(EVENT);
        town.Wait(EventContentService.SERIALIZATION_INTERVAL_MILLISECONDS);
        // long.MaxValue stands for no foreseeable completion. It lies behind the end of an event,
        // so such a milestone earns nothing.
        Assert.Equal((long.MaxValue, long.MaxValue), (Completion(town, "m1"), Completion(town, "m2")));
    }
}
