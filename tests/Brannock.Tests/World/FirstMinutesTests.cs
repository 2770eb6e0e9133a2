/*
 * Plays the opening of the game in a whole house, with restarts, and checks that progress and
 * earnings survive them. One test goes through the first purchase, five collections and an added
 * unit by tapping. The other automates a business directly and compares an hour away with a minute
 * of watching. Time passes in two ways: Run plays frames, while Advance moves the clock between
 * Quit and Start.
 */
using Brannock.App;
using Brannock.Offers;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

public sealed class FirstMinutesTests
{
    [Fact]
    public void A_new_player_buys_and_earns_within_seconds_and_finds_it_again()
    {
        using var house = new GameHouse();
        house.Start();
        house.RunUntil(() => house.Shows("BuyButton"), 5);
        // The camera comes home from the story that was skipped
        house.Run(1);
        house.Host.Tap(house.Host.Find("generator_puddle_course").Find("BuyButton")!);
        for (var i = 1; i <= 5; i++)
        {
            house.RunUntil(() => house.Shows("CollectButton"), 5);
            // A celebration could lie over the button, so it is ended before the tap.
            house.EndCelebrations();
            house.Host.Tap("CollectButton");
            Assert.Equal(i, house.Coins);
        }
        house.Host.Tap("AddUnitsButton");
        // Switched after the unit was added, so that the tap adds one unit and the bar reads 2 of
        // 10. The switch itself must survive the restart below.
        house.Host.Tap("MaxButton");
        house.Run(1);
        Assert.Equal("2/10", house.TextOf("GeneratorUnitsText"));
        Assert.False(house.Shows("AutomateButton"));
        house.Quit();

        house.Start();
        house.RunUntil(() => house.Shows("GeneratorUnitsText"), 5);
        Assert.Equal("2/10", house.TextOf("GeneratorUnitsText"));
        Assert.True(house.Get<IPlayerSettingsManager>().UseMaxUpgrade);
        Assert.Empty(house.Errors);
    }

    [Fact]
    public void An_automated_business_earns_in_an_hour_away_what_it_earns_in_an_hour_of_watching()
    {
        using var house = new GameHouse();
        house.Start();
        house.Get<ICurrencyManager>().AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1000);
        var business = house.Get<IContent>().currentStage!.generatorEntities[0]!;
        business.Buy();
        business.Automate();
        house.Run(1);
        // Duration is in milliseconds, so 3,600,000 divided by it gives the payouts in an hour.
        // The coins are noted before the house closes, as the baseline for the time away.
        var (coins, hourly) = (house.Coins, business.payout * 3_600_000 / business.duration);
        house.Quit();
        house.Time.Advance(TimeSpan.FromHours(1));

        house.Start();
        house.RunUntil(() => house.Get<ScreenManager>().IsShown<OfflineProfitScreen>(), 5);
        // Up to two percent more is accepted, because the business goes on earning while the
        // screen is awaited.
        Assert.InRange(house.Coins - coins, hourly, hourly * 1.02);
        var back = house.Coins;
        house.Run(60);
        // One payout of tolerance, since a cycle may end just inside or just outside the minute.
        Assert.Equal(hourly / 60, house.Coins - back, business.payout);
        Assert.False(house.Shows("CollectButton"));
    }
}
