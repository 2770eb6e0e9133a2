/*
 * Opens the automation screen from a business in a prepared town and checks what it says, where
 * its requirement button leads and when it automates. Open taps the button on the map, Answer taps
 * the one inside the screen and reads the floating text. The tests change coins and card levels
 * beforehand, as the answer depends on both.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

public sealed class AutomationScreenTests : IDisposable
{
    /// <summary>
    /// Places in the town, told apart by what their automation asks for besides coins.
    /// </summary>
    private const int CHEAP = 0, ASKS_FOR_MORE = 1, ASKS_FOR_NOTHING = 2;

    private readonly GalleryHouse _town = new("Rich town");

    public void Dispose()
    {
        _town.Dispose();
        // Read after closing the town, so that errors from the shutdown are seen too.
        Assert.Empty(_town.Errors);
    }

    private void Open(int place)
    {
        _town.Tap(place, "AutomateButton");
        _town.Host.Run(1);
    }

    /// <summary>
    /// Reads the text at once, without running time in between, while it still floats.
    /// </summary>
    private string Answer()
    {
        _town.Host.Tap("Inside/AutomateButton");
        return _town.Host.Find("FloatingText/DescriptionText").Need<Label>().Text;
    }

    /// <summary>
    /// Resets the saved card behind a business, so that it counts as not found.
    /// </summary>
    private void DropLevels(int place) =>
        _town.Currencies.GetCurrency<IUpgradeableCurrency>(_town.Generator(place).GetUpgradeableCurrencyId()!)!.upgradeableSavedData.Reset();

    [Fact]
    public void What_is_missing_is_named()
    {
        _town.Coins = 5;
        Open(CHEAP);
        Assert.Equal("You can't quite afford that yet.", Answer());
        Assert.False(_town.Host.Find("Inside").Find("UpgradeRequirementButton")!.ActiveInTree);
        _town.Host.Tap("CloseButton");
        _town.Host.Run(2);

        DropLevels(ASKS_FOR_MORE);
        Open(ASKS_FOR_MORE);
        Assert.Equal("Get baskets", _town.Host.Find("UpgradeRequirementButton").GetInChildren<Label>()!.Text);
        Assert.Equal("Find this postcard first.", Answer());
        _town.Host.Run(2);
        // Adding zero copies is enough to make the card count as found. The requirement then
        // changes from finding it to upgrading it, and the button from baskets to Upgrade.
        _town.Currencies.GetCurrency(_town.Generator(ASKS_FOR_MORE).GetUpgradeableCurrencyId()!)!.Add(0);
        _town.Host.Tap("CloseButton");
        _town.Host.Run(1);
        Open(ASKS_FOR_MORE);
        Assert.Equal("Upgrade", _town.Host.Find("UpgradeRequirementButton").GetInChildren<Label>()!.Text);
        Assert.Equal("Upgrade its postcard first.", Answer());
    }

    [Theory]
    [InlineData("generator_card_snail_derby", "UpgradeGeneratorScreen//CardNameText", "Snail Derby")]
    [InlineData("character_card_gale", "UpgradeCharacterScreen//NameText", "Postmistress Gale")]
    public void In_chapter_four_Upgrade_leads_to_where_the_card_is_raised(string cardId, string label, string name)
    {
        _town.Open("Late town");
        var (business, card) = (_town.Generator(1), _town.Currencies.GetCurrency<IUpgradeableCurrency>(cardId)!);
        // The requirement is replaced by level 2 of the given card, so one business serves for
        // both a generator and a character card.
        business.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0] = new(cardId, 2);
        // Reset and then given one copy, the card is found but still below the level asked for.
        card.upgradeableSavedData.Reset();
        card.Add(1);
        _town.EndCelebrations();
        _town.Host.Run(1);
        Open(1);
        Assert.True(_town.Host.Find("Inside/CardView").Need<CardView>().UiGoalProgressBar!.ActiveSelf);
        _town.Host.Tap("UpgradeRequirementButton");
        _town.Host.Run(1.5f);
        Assert.Equal(name, _town.Host.Find(label).Need<Label>().Text);
        // The character list must be shown for a character card and must not be for a generator
        // card.
        Assert.Equal(card.IsCharacter(), _town.Get<ScreenManager>().IsShown<UICharacterListScreen>());
    }

    [Fact]
    public void A_card_that_is_not_found_yet_leads_to_the_baskets_of_the_market()
    {
        _town.Open("Late town");
        DropLevels(1);
        Open(1);
        _town.Host.Tap("UpgradeRequirementButton");
        var market = Assert.IsType<UIStoreScreen>(_town.Get<ScreenManager>().GetLastScreen());
        // The baskets stand near the top, where the market opens anyway
        market.ScrollView.VerticalPosition = 0;
        // Time for the scroll that the button began; having been put to the bottom end, the view
        // must really travel.
        _town.Host.Run(1.5f);
        var baskets = market.StoreItems[StoreItemCategory.GACHA][0].Node.GetInParents<StoreSection>()!;
        // The section may be unable to reach the middle near an end, so the expected place is
        // computed by the view itself.
        Assert.Equal(market.ScrollView.ScrollToCenter(baskets.Node), market.ScrollView.VerticalPosition, 0.001f);
    }

    [Fact]
    public void A_gift_needs_no_coins()
    {
        _town.Coins = 0;
        // Set before the screen opens, so that the price is already drawn as free.
        _town.Get<ScreenManager>().GetScreen<UIAutomateGeneratorScreen>().SetFree();
        Open(CHEAP);
        Assert.Equal("Free", _town.Host.Find("ActionCostPriceText").Need<Label>().Text);
        _town.Host.Tap("Inside/AutomateButton");
        Assert.True(_town.Generator(CHEAP).IsAutomated());
    }

    [Fact]
    public void A_business_that_asks_for_no_card_only_costs_coins()
    {
        _town.Coins = 1e9;
        Open(ASKS_FOR_NOTHING);
        // The requirement row must be hidden, not just empty, when no card is asked for.
        Assert.False(_town.Host.Find("Inside").Find("CardLevelRequirement")!.ActiveInTree);
        _town.Host.Tap("Inside/AutomateButton");
        Assert.True(_town.Generator(ASKS_FOR_NOTHING).IsAutomated());
    }
}
