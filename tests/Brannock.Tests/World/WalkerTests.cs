/*
 * Follows the figure that walks down the street past the businesses, and checks the settings that
 * keep it away. The tests run a whole game at a given stage and wait for changes of the walker's
 * clip, since these show when it walks, stops or appears. Automate prepares a business for both:
 * it pays for it, raises its card as far as needed and ends the celebrations.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

public sealed class WalkerTests
{
    [Theory]
    [InlineData("stage_001"), InlineData("stage_004")]
    public void The_walker_stops_at_every_business_from_the_top_and_starts_again(string stage)
    {
        using var house = new GameHouse { Stage = stage, IsQuiet = true }.Start();
        var businesses = house.Get<IContent>().currentStage!.generatorEntities;
        // Only the first business is automated, so the walker must collect there and think at the
        // others.
        Automate(house, businesses[0]!);
        var walker = house.Host.Find("Walker").Need<Figure>();
        house.Host.Step = 0.1f;
        // The first business stands lowest, so the reverse order is the way down.
        // Enumerable.Reverse leaves the array itself as it is.
        foreach (var business in Enumerable.Reverse(businesses))
        {
            // Waits for walking first. Without this the next wait would end at once, at the stop
            // just checked.
            house.RunUntil(() => walker.Clip == "walk");
            house.RunUntil(() => walker.Clip != "walk");
            var lot = house.Get<GeneratorPanelManager>().GeneratorPanels[business!.generatorData.id].Node.WorldPosition;
            Assert.Equal(business.IsAutomated() ? "collect_left" : "think", walker.Clip);
            // The walker halts a little below the lot, 1.5 to 2.5 units.
            Assert.InRange(lot.Y - walker.Node.WorldPosition.Y, 1.5, 2.5);
            // Across the street from it
            Assert.InRange(walker.Node.WorldPosition.X * -MathF.Sign(lot.X), 0, 1);
        }
        house.RunUntil(() => walker.Clip == "appear", limit: 5);
        // Back above the whole row, at 4.5 units for each business.
        Assert.True(walker.Node.WorldPosition.Y > 4.5 * businesses.Length);

        // The event has to take the walker off the street at once, without a further frame.
        house.Get<IEventManager>().Dispatch(house.Get<IEventManager>().Get<CorvaneBossFightCompleteEvent>());
        Assert.False(house.Shows("Walker"));
    }

    /// <summary>
    /// With animations off, no automation brings the walker. With the second setting it only waits
    /// for the first automation.
    /// </summary>
    [Theory]
    [InlineData(MapAnimationsManager.ANIMATION_ENABLE_KEY, "false", 0)]
    [InlineData(MapAnimationsManager.ANIMATION_ENABLE_NEED_AUTO_KEY, "true", 1)]
    public void A_setting_keeps_the_walker_away_for_good_or_until_the_first_automation(string key, string value, int walkers)
    {
        using var house = new GameHouse { Stage = "stage_002", IsQuiet = true, Replace = FixedSettings.Of((key, value)) }.Start();
        Assert.False(house.Shows("Walker"));
        foreach (var business in house.Get<IContent>().currentStage!.generatorEntities.Take(2)) Automate(house, business!);
        // Two businesses were automated, yet there is at most one walker.
        Assert.Equal(walkers, house.Get<MapAnimationsManager>().Node.Children.Count);
    }

    private static void Automate(GameHouse house, IGeneratorEntity business)
    {
        // Exactly the price of both steps, so buying leaves what automating costs.
        house.Get<CurrencyService>().IdleCurrency!.Add(business.costToBuy + business.costToAutomate);
        business.Buy();
        // Automating may need a higher card. The loop below stops at the highest level, so it ends
        // even if that is not enough.
        var card = house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(business.GetUpgradeableCurrencyId()!)!;
        while (!business.CanAutomate() && !card.isMaxLevel) card.upgradeableSavedData.Upgrade();
        business.Automate();
        house.EndCelebrations();
    }
}
