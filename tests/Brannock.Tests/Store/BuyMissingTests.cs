/*
 * Checks that the confirm window behind an upgrade button sells for Pearls what an upgrade still
 * lacks and then upgrades, or leads to the market when the Pearls are too few. Both tests go
 * through OpenUpgrade, which sets the holdings and opens that window, and then compare card, purse
 * and screen stack. xUnit builds a new instance for each case, so a Shopper and its house serve
 * one case only.
 */
using Brannock.Cards;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.Store;

public sealed class BuyMissingTests : IDisposable
{
    private const string PEARLS = Shopper.PEARLS, BUTTONS = Shopper.BUTTONS;

    private readonly Shopper _shopper = new();

    public void Dispose() => _shopper.Dispose();

    [Theory]
    [InlineData("generator_card_moon_bakery", 0, 20, 14)]
    [InlineData("generator_card_moon_bakery", 2, 10, 4)]
    [InlineData("character_card_gale", 1, 0, 20)]
    public void A_grey_upgrade_button_sells_what_is_missing_and_upgrades(string cardId, double copies, double buttons, double price)
    {
        var card = OpenUpgrade(cardId, copies, buttons);
        var confirm = _shopper.House.Host.Find("ConfirmButton").Need<Button>();
        confirm.Click();
        // The second click must neither charge nor upgrade again, or the level would pass 1 and
        // the Pearls fall below 500 - price.
        confirm.Click();
        Assert.Equal((1, 0, 0, 500 - price), (card.level, card.Get(), _shopper[BUTTONS], _shopper[PEARLS]));
    }

    [Fact]
    public void Short_of_Pearls_it_leads_to_the_market()
    {
        // One Pearl below the 20 that the same card with the same holdings costs above.
        _shopper[PEARLS] = 19;
        var card = OpenUpgrade("character_card_gale", copies: 1, buttons: 0);
        _shopper.Tap("ConfirmButton");
        Assert.Equal((0, 19, 1), (card.level, _shopper[PEARLS], _shopper.House.Get<ScreenManager>().ScreenStackCount));
        Assert.IsType<UIStoreScreen>(_shopper.Top);
        Assert.Equal("Not enough Pearls yet.", _shopper.House.TextOf("FloatingText/DescriptionText"));
    }

    private IUpgradeableCurrency OpenUpgrade(string cardId, double copies, double buttons)
    {
        var (house, card) = (_shopper.House, _shopper.Currencies.GetCurrency<IUpgradeableCurrency>(cardId)!);
        (_shopper[cardId], _shopper[BUTTONS]) = (copies, buttons);
        house.EndCelebrations();
        var screens = house.Get<ScreenManager>();
        if (card.IsCharacter())
            screens.GetScreen<UpgradeCharacterScreen>().Show(house.Get<Instantiator>().Create<UpgradeCharacterScreenController>(card));
        else screens.GetScreen<UpgradeGeneratorScreen>().Show(new(card, IsWorld: false));
        _shopper.Tap("UpgradeButton");
        return card;
    }
}
