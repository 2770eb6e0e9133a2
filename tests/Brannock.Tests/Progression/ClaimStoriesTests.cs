/*
 * Claims a goal in a running game and watches when the story controller may play again. One test
 * leaves the reward basket open and reads canPlay before and after hiding it. The other rewrites
 * the reward before the claim and records each playback availability event, so it can check both
 * the time to the release and the number of switches.
 */
using Brannock.App;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Tests.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Progression;

/// <summary>A claim holds the stories back, and releases them once when its reward has been shown.</summary>
public sealed class ClaimStoriesTests
{
    [Fact]
    public void The_stories_wait_for_a_basket_however_long_it_is_open()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        house.Give(TivraExtensions.IDLE_CURRENCY_ID, 1e6);
        house.BuyBusiness(1).IncrementGeneratorUnit(9);
        var story = house.Get<PPMain>().Controller;
        house.Get<UIGoalPanel>().GoalItems[1].ClaimButton.Click();
        house.Run(5);
        Assert.False(story.canPlay);
        house.Get<ScreenManager>().GetScreen<UIGachaScreen>().Hide();
        house.RunUntil(() => story.canPlay, limit: 4);
    }

    /// <summary>
    /// leastSeconds is the shortest loop time allowed between the tap and the release, with two
    /// seconds of slack. The card splash must therefore release between 4 and 6 seconds, and the
    /// zero amount between 0 and 2.
    /// </summary>
    [Theory]
    [InlineData("soft_currency", 10, 1), InlineData("character_card_splash", 1, 4)]
    [InlineData("soft_currency", 0, 0), InlineData("no_such_currency", 1, 0)]
    public void The_stories_are_released_once_whatever_the_reward(string currencyId, double amount, float leastSeconds)
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        if (currencyId == "no_such_currency") house.ExpectError(currencyId);
        var item = house.Get<UIGoalPanel>().GoalItems[0];
        var reward = house.Get<IRewardManager>().GetReward(item.Goal!.goalData.rewardId)!.rewardData;
        // Equal _min and _max pin the amount. GetField does not find private fields of a base
        // class, so these must be visible on the reward's own type.
        foreach (var (field, value) in ((string, object)[])[("_currencyId", currencyId), ("_min", amount), ("_max", amount)])
            reward.GetType().GetField(field, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.SetValue(reward, value);
        var business = house.Get<IContent>().currentStage!.generatorEntities[0]!;
        business.Buy();
        house.EndCelebrations();
        house.RunUntil(business.CanCollect);
        business.Collect(5);

        var switches = new List<bool>();
        // Subscribing only now keeps switches from buying and collecting out of the list.
        house.Get<IEventManager>().Subscribe<PlotPointSetPlaybackAvailabilityEvent>(set => switches.Add(set.canPlay));
        var start = house.Host.Loop.Time.Now;
        house.Host.Tap(item.ClaimButton.Node);
        house.RunUntil(() =>
        {
            if (house.Shows("OverlayButton")) house.Host.Tap("OverlayButton");
            return switches.Contains(true);
        }, limit: 10);
        Assert.InRange(house.Host.Loop.Time.Now - start, leastSeconds, leastSeconds + 2);
        house.Run(2);
        // The two extra seconds give a second release time to show up.
        Assert.Equal([false, true], switches);
    }
}
