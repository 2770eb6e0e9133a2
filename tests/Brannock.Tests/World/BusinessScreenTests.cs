/*
 * Follows a business through its list, its page and the map in a prepared town, and checks that
 * they agree on levels, prices, payouts and colours. The tests reach screens by taps or by calling
 * Show directly, and let the host run so that they can open and close. Row, Card and Text fetch
 * what a place or a label holds at that moment, so they must be called again after a change.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

public sealed class BusinessScreenTests : IDisposable
{
    /// <summary>
    /// Places in the town: the first has an upgrade ready, the second is still for sale.
    /// </summary>
    private const int UPGRADEABLE = 2, NOT_BOUGHT = 7;

    private readonly GalleryHouse _town = new("Town with cards");

    public void Dispose()
    {
        _town.Dispose();
        Assert.Empty(_town.Errors);
    }

    private ScreenManager Screens => _town.Get<ScreenManager>();

    /// <summary>
    /// The card is found through the business, whose place is its index in the town.
    /// </summary>
    private IUpgradeableCurrency Card(int place) => _town.Currencies.GetCurrency<IUpgradeableCurrency>(_town.Generator(place).GetUpgradeableCurrencyId()!)!;

    private string Text(string name) => _town.Host.Find(name).Need<Label>().Text;

    /// <summary>Of a business in the list, brought into view.</summary>
    private UpgradeableBaseCollectorItem Row(int place)
    {
        // Needs the list screen to be open. A row outside the view could not be tapped, so it is
        // scrolled to and given a moment to settle.
        var row = Screens.GetScreen<UIGeneratorListScreen>().GeneratorItems[place];
        row.Node.GetInParents<ScrollView>()!.ScrollTo(row.Node);
        _town.Host.Run(0.1f);
        return row;
    }

    private void Tap(Node node)
    {
        _town.Host.Tap(node);
        // A second lets the screen that the tap opens or closes finish before the next step.
        _town.Host.Run(1);
    }

    private void Tap(string name) => Tap(_town.Host.Find(name));

    [Fact]
    public void An_upgrade_leads_from_the_list_back_to_a_business_that_pays_more()
    {
        // The payout is read before the upgrade, since the generator's own value changes with it.
        var (card, payout) = (Card(UPGRADEABLE), _town.Generator(UPGRADEABLE).payout);
        Tap("generatorsTab");
        var ratio = Screens.GetScreen<UIGeneratorListScreen>().Node.GetAllInChildren<Label>().Last(static l => l.Node.Name == "RatioLabel");
        var all = _town.Get<IStaticDataManager>().GetAllData<IGeneratorData>().Length;
        // The total comes from the data and so follows new businesses, while the 6 belongs to this
        // town.
        Assert.EndsWith($">6</color></size><size=72>/{all}</size>", ratio.Text, StringComparison.Ordinal);
        Tap(Row(UPGRADEABLE).Node.Find("UpgradeButton")!);
        // The level shown is one above the stored one: the card stands at 0 here and reads Level
        // 1.
        Assert.Equal(("Level 1", "10/2"), (Text("LevelText"), Text("ProgressionBarText")));
        Tap("Inside/UpgradeButton");
        // The upgrade takes 2 of the 10 copies, which leaves 8, and raises the payout by half.
        Assert.Equal((1, 8d, payout * 1.5), (card.level, card.currencySavedData.amount, _town.Generator(UPGRADEABLE).payout));
        Assert.Null(Screens.GetLastScreen());

        Tap("generatorsTab");
        Assert.Equal("Level 2", Row(UPGRADEABLE).Node.Find("LevelBubbleText")!.Need<Label>().Text);
    }

    [Fact]
    public void Arrows_go_round_the_town_one_business_at_a_time()
    {
        // The second round shows that opening the page again starts from the given card and not
        // from where the arrows had stopped.
        for (var opening = 0; opening < 2; opening++)
        {
            Screens.GetScreen<UpgradeGeneratorScreen>().Show(new(Card(0), IsWorld: true));
            _town.Host.Run(1);
            // Left from the first business wraps round to the last. Two steps right then pass the
            // first and reach the second.
            Tap("ArrowLeft");
            Assert.Equal(("Cloud Laundry", "Open it on the map first."), (Text("CardNameText"), Text("NoUpgradeText")));
            Tap("ArrowRight");
            Tap("ArrowRight");
            Assert.Equal("Duck Ferry", Text("CardNameText"));
            Tap("CloseButton");
        }
    }

    [Fact]
    public void The_ring_of_a_business_leads_to_its_screen_and_on_to_all_of_them()
    {
        _town.Open("Late town");
        Tap(_town.Panel(1, "IconButton"));
        Assert.Equal("Snail Derby", Text("CardNameText"));
        Tap("GoToAllActivitiesButton");
        Assert.Equal(nameof(UIGeneratorListScreen), Screens.GetLastScreen()?.GetType().Name);
    }

    [Fact]
    public void A_gift_takes_no_Buttons_and_only_once()
    {
        _town.Currencies.SetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 7);
        var screen = Screens.GetScreen<UpgradeGeneratorScreen>();
        // The gift covers one upgrade: the first leaves the 7 Buttons untouched, the next asks for
        // its price again.
        screen.SetFree();
        screen.Show(new(Card(UPGRADEABLE), IsWorld: true));
        _town.Host.Run(1);
        Assert.Equal("Free", Text("PriceText"));
        Tap("Inside/UpgradeButton");
        Assert.Equal((1, 7d), (Card(UPGRADEABLE).level, _town.Currencies.GetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID)));
        _town.EndCelebrations();

        screen.Show(new(Card(UPGRADEABLE), IsWorld: true));
        _town.Host.Run(1);
        Assert.Equal("40", Text("PriceText"));
        Tap("Inside/UpgradeButton");
        var missing = Assert.Single(Screens.GetScreen<BuyMissingItemScreen>().Controller.Missing);
        // The price of 40 less the 7 in hand leaves 33 to buy, and the level stays at 1 until they
        // are there.
        Assert.Equal((33, 1), (missing.currencyAmount, Card(UPGRADEABLE).level));
    }

    [Fact]
    public void A_business_that_was_looked_at_while_for_sale_has_its_colours_once_bought()
    {
        var screen = Screens.GetScreen<UpgradeGeneratorScreen>();
        // The same screen is shown twice, before and after the purchase, so a grey look left over
        // from the first time would be caught.
        foreach (var expected in (Look[])[Look.Grey, Look.Normal])
        {
            screen.Show(new(Card(NOT_BOUGHT), IsWorld: true));
            Assert.Equal(expected, screen.Node.GetInChildren<GeneratorView>()!.Renderers[0].Look);
            screen.HideImmediate();
            _town.Coins = 1e30;
            // Bought only in the first pass, between the two looks.
            if (expected == Look.Grey) _town.Generator(NOT_BOUGHT).Buy();
        }
    }

    [Fact]
    public void List_and_page_say_before_a_business_is_opened_what_it_will_pay_and_how_often()
    {
        var business = _town.Generator(NOT_BOUGHT);
        // Raises the business's own card and a character's before the purchase, so that the
        // promise has bonuses to include.
        foreach (var card in (string[])[business.GetUpgradeableCurrencyId()!, "character_card_tilly_e3"])
        {
            _town.Currencies.AddCurrencyAmount(card, 1000);
            _town.Currencies.AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 1000);
            _town.Currencies.GetCurrency<IUpgradeableCurrency>(card)!.Upgrade();
        }
        _town.EndCelebrations();
        // Read while the business is still for sale, to be compared with the same texts once it is
        // bought.
        var promised = Read();
        _town.Coins = 1e30;
        business.Buy();
        _town.EndCelebrations();

        // Without this the comparison would prove little: it makes sure that the cards really
        // changed both payout and duration from their base values.
        Assert.True(business.payout > business.generatorBalanceData.basePayout && business.duration < business.generatorBalanceData.baseDuration);
        Assert.Equal(Read(), promised);

        // Reads payout and duration in the list and on the page, and demands that they match.
        string[] Read()
        {
            Tap("generatorsTab");
            var row = Row(NOT_BOUGHT).Node;
            string[] inList = [row.Find("PayoutText")!.Need<Label>().Text, row.Find("DurationText")!.Need<Label>().Text];
            Screens.GetScreen<UpgradeGeneratorScreen>().Show(new(Card(NOT_BOUGHT), IsWorld: false));
            _town.Host.Run(1);
            string[] onPage = [Text("CurrentPopularity"), Text("CurrentTime")];
            // Closes the screens and selects home again, so that the next reading can open the tab
            // afresh.
            Screens.HideAllScreens();
            _town.Get<IHomeMenu>().SetButtonSelected(MenuButtonTypes.HOME);
            _town.Host.Run(1);
            Assert.Equal(inList, onPage);
            return inList;
        }
    }

    [Theory]
    [InlineData("D", "DBCA"), InlineData("BA", "BACD"), InlineData("CA", "CABD")]
    public void The_businesses_of_the_chapter_swap_to_the_front(string onStage, string expected)
    {
        // The front is filled by swapping, not by moving up. For CA, C changes places with A,
        // giving CBAD; then A changes places with B, giving CABD.
        IGeneratorData[] all = [.. "ABCD".Select(static id => new BrannockGeneratorData($"{id}", [], []))];
        Assert.Equal(expected, string.Concat(UIGeneratorCollection.PutStageFirst(all, onStage.Select(static id => $"{id}")).Select(static g => g.id)));
    }

    [Fact]
    public void A_business_that_is_not_there_yet_says_so()
    {
        Tap("generatorsTab");
        Assert.Equal("Open it on the map first.", Row(NOT_BOUGHT).Node.Find("StateText")!.Need<Label>().Text);
        // A tap on the row itself repeats the hint as a floating text instead of opening a page.
        _town.Host.Tap(Row(NOT_BOUGHT).Node);
        Assert.Equal("Open it on the map first.", Text("FloatingText/DescriptionText"));
    }
}
