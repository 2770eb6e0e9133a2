using Brannock.Tests.App;
using Brannock.World;

namespace Brannock.Tests.World;

[Collection("game")]
public sealed class FirstMinutesTests
{
    [Fact]
    public void A_new_player_buys_and_earns_within_seconds_and_finds_it_again()
    {
        using var house = new GameHouse();
        house.Start();
        house.RunUntil(() => house.Shows("BuyButton"), 5);
        house.Host.Tap(house.Host.Find("generator_puddle_course").Find("BuyButton")!);
        for (var i = 1; i <= 5; i++)
        {
            house.RunUntil(() => house.Shows("CollectButton"), 5);
            house.EndStories();
            house.Host.Tap("CollectButton");
            Assert.Equal(i, house.Coins);
        }
        house.Host.Tap("AddUnitsButton");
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
}
