/*
 * Checks the store during the regatta, which House.Sail() enters from the town. The constructor
 * sails before each test, so a test begins aboard, with a Shopper whose balances were set in the
 * town of stage_003. One test compares the goods, prices and dessert with what the regatta should
 * offer. The other kills the game in the middle of an order and follows the Pearls home and back
 * aboard.
 */
using Brannock.App;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Tivra;

namespace Brannock.Tests.Store;

public sealed class RegattaMarketTests : IDisposable
{
    private const string PEARLS = Shopper.PEARLS, BOATS = Sailor.PAPER_BOATS;

    private readonly Shopper _shopper = new("stage_003");

    public RegattaMarketTests() => House.Sail();

    public void Dispose() => _shopper.Dispose();

    private GameHouse House => _shopper.House;

    [Fact]
    public void The_regatta_sells_its_own_businesses_and_paper_boats()
    {
        var businesses = House.Get<IContent>().currentStage!.generatorEntities.Select(static b => b!.GetUpgradeableCurrencyId()!).ToArray();
        foreach (var card in businesses) _shopper[card] = 1;
        House.EndCelebrations();
        var before = _shopper.Holdings;
        _shopper.TapItem("buttons_pocket");
        _shopper.Tap("ConfirmButton");
        _shopper.TapItem(businesses[0]);
        // The pocket turns 20 Pearls into 240 boats and the first business takes 40 of them, which
        // leaves 200. A change in any other amount but the Coins would fail the comparison too.
        var expected = new Dictionary<string, double> { [PEARLS] = -20, [BOATS] = 240 - 40, [businesses[0]] = 1 };
        Assert.Equal(expected, _shopper.ChangesSince(before));

        var items = ((UIStoreScreen)_shopper.Top!).StoreItems;
        Assert.Equal(businesses.Order(), items[StoreItemCategory.CARD].Select(static i => i.StoreItem.Id).Order());
        Assert.False(items.ContainsKey(StoreItemCategory.TIMED_GACHA) || House.Shows("Sunbeams") || House.Shows("Club"));

        _shopper.Store.BuyProduct("gacha_gold", null);
        _shopper.SkipToTotal();
        Assert.Equal(("+60", false), (House.TextOf("DessertAmountText"), House.Shows("RerollButton")));
    }

    [Fact]
    public void An_order_that_a_kill_interrupts_there_arrives_at_home_and_only_once()
    {
        _shopper.Shop.Delay = 1000;
        _shopper.Store.BuyProduct("pearls_cup", null);
        _shopper.Tap("PayButton");
        House.Kill();
        _shopper.Shop.Delay = 0;
        House.Start().Run(1);
        // Shopper starts with 500 Pearls and the cup adds 500. A second delivery after sailing
        // again would make 1500.
        Assert.Equal((true, 1000), (House.Get<IContent>().IsMainGame(), _shopper[PEARLS]));
        House.Sail();
        House.Run(1);
        Assert.Equal(1000, _shopper[PEARLS]);
    }
}
