/*
 * Follows the collectors from sale to payout: the wishing well, which costs and pays Buttons, and
 * the letterbox, which is bought with the hard currency and pays in cards. Tests set the purse,
 * unlock a collector through the same taps a player makes, and move the server time forward with
 * Pass to fill it. Others open the list of businesses and check what a collector's row says and
 * where its button leads. Dispose also fails a test during which the house recorded an error.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

public sealed class CollectorTests : IDisposable
{
    private const string WISHING_WELL = "collector_wishing_well", LETTERBOX = "collector_letterbox";
    /// <summary>
    /// In seconds: the first filling takes one minute, later ones four hours, which is 14,400.
    /// </summary>
    private const int FIRST_CYCLE = 60, CYCLE = 4 * 3600;

    private readonly GameHouse _house = new GameHouse().Start();

    public void Dispose()
    {
        // Read before the house is disposed, while its record of errors belongs to a running game.
        Assert.Empty(_house.Errors);
        _house.Dispose();
    }

    private ICurrencyManager Currencies => _house.Get<ICurrencyManager>();

    private double Buttons
    {
        get => Currencies.GetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID);
        // Replaces the whole amount and does not add to it, so a test can place the purse just
        // below or exactly at a price.
        set => Currencies.SetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, value);
    }

    private CollectorPanel Panel(string id) => _house.Get<GeneratorPanelManager>().CollectorPanels[id];

    private Node CollectButton => Panel(WISHING_WELL).Node.Find("CollectButton")!;

    private UIGeneratorListScreen List => _house.Get<ScreenManager>().GetScreen<UIGeneratorListScreen>();

    private Node Row(string card) => List.CollectorItems.Single(item => item.UpgradeableCurrency.staticDataId == card).Node;

    private void Pass(int seconds)
    {
        _house.Get<ServerTime>().AddDebugTime(seconds);
        // Moving the time alone draws nothing; the second of frames lets panels and buttons react
        // to it.
        _house.Run(1);
    }

    private void Unlock(string id)
    {
        // The panel is brought into view first, as its button is tapped in the town. That tap
        // opens a screen, and "UnlockButton" on it makes the purchase. When the purse is too small
        // the screen stays, and the caller has to hide it before trying again.
        _house.Get<TamselCamera>().MoveToObject(Panel(id).Node, offset: 0, speed: 1);
        _house.Run(2);
        _house.Host.Tap(Panel(id).Node.Find("UnlockCollectorButton")!);
        _house.Run(1);
        _house.Host.Tap("UnlockButton");
        _house.Run(3);
    }

    [Fact]
    public void A_collector_fills_in_a_minute_then_in_hours_and_pays_once_each_time_also_after_a_restart()
    {
        // The well costs 100, so 99 must leave it unsold, and exactly 100 must buy it and empty
        // the purse.
        Buttons = 99;
        Unlock(WISHING_WELL);
        Assert.False(Panel(WISHING_WELL).CollectorEntity.IsBought());
        _house.Get<ScreenManager>().HideAllScreens();
        _house.Run(1);
        Buttons = 100;
        Unlock(WISHING_WELL);
        Assert.Equal(0, Buttons);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);

        // Fifty seconds, even with the few that Unlock and Pass run, stay short of the sixty
        // needed. The next ten go past it.
        Pass(FIRST_CYCLE - 10);
        Assert.False(CollectButton.ActiveInTree);
        Pass(10);
        _house.Host.Tap(CollectButton);
        // The tap has already emptied the well, so a second attempt must bring nothing and the
        // purse stays at 25.
        Assert.False(Panel(WISHING_WELL).TryCollectReward());
        Assert.Equal(25, Buttons);

        // Another minute is no longer enough, because the long cycle has begun.
        Pass(FIRST_CYCLE);
        Assert.False(CollectButton.ActiveInTree);
        _house.Quit();
        // Eight hours away would fill the well twice, yet it holds one payout: the purse goes from
        // 25 to 50 and not to 75.
        _house.Time.Advance(TimeSpan.FromSeconds(2 * CYCLE));
        _house.Start();
        Assert.True(Panel(WISHING_WELL).TryCollectReward());
        Assert.False(Panel(WISHING_WELL).TryCollectReward());
        Assert.Equal(50, Buttons);
    }

    [Fact]
    public void A_letterbox_brings_copies_of_a_card()
    {
        var card = Currencies.GetCurrency<IUpgradeableCurrency>(_house.Get<IContent>().currentStage!.generatorEntities[0]!.GetUpgradeableCurrencyId()!)!;
        // Gives the player the card of the first business without any copies. The letterbox then
        // has an obtained card to bring copies of, as the checks below expect.
        card.Add(0);
        Currencies.SetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, 50);
        Unlock(LETTERBOX);
        Pass(FIRST_CYCLE);
        Assert.True(Panel(LETTERBOX).TryCollectReward());
        var given = Assert.Single(((CorvaneCollectorEntity)Panel(LETTERBOX).CollectorEntity).CurrentCurrencyIdGiven);
        Assert.Equal(2, given.currencyAmount);
        Assert.True(Currencies.GetCurrency(given.currencyId) is IUpgradeableCurrency { obtained: true });
        Assert.Equal("Postcards of Puddle Jumping Course: +2", _house.TextOf("FloatingText/DescriptionText"));
    }

    [Fact]
    public void The_letterbox_pays_whole_cards_at_every_level()
    {
        var factors = Currencies.GetCurrency<IUpgradeableCurrency>("collector_card_letterbox")!.modifierDataCollection.modifierDatas[0].amounts;
        // A card cannot be given in fractions, so the factor of each level times the base payout
        // must come out whole.
        Assert.All(factors, factor => Assert.True(double.IsInteger(factor * Panel(LETTERBOX).CollectorEntity.collectorBalanceData.basePayout)));
    }

    [Fact]
    public void The_row_of_a_collector_for_sale_shows_its_price_also_with_its_cards()
    {
        // Two copies are waiting, but before the purchase the bar must compare the purse with the
        // price. Hence "20/50", from 20 of the hard currency and a price of 50, and no count of
        // copies.
        Currencies.AddCurrencyAmount("collector_card_letterbox", 2);
        Currencies.SetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, 20);
        Buttons = 100;
        _house.Host.Tap("generatorsTab");
        _house.Run(1);
        var row = Row("collector_card_letterbox");
        string[] labels = ["UpgradeButtonText", "UpgradeButtonValueText", "CopiesBarText", "PayoutText"];
        Assert.Equal(["Unlock", "50", "20/50", "-"], labels.Select(name => row.Need<Label>(name).Text));
        Assert.Equal((true, false), (row.Find("LockedIcon")!.ActiveInTree, row.Find("LevelBubble")!.ActiveInTree));
    }

    [Fact]
    public void The_list_of_businesses_leads_to_a_collector_that_can_be_bought_and_to_its_card()
    {
        Buttons = 100;
        _house.Host.Tap("generatorsTab");
        _house.Run(1);
        Assert.DoesNotContain(List.CollectorItems, static item => item.UpgradeableCurrency.staticDataId == "collector_card_sundial");
        // For a collector not yet bought, the row's button leads to the unlock screen, and the
        // purchase closes the screens. The list has to be opened again to see the level.
        _house.Host.Tap(Row("collector_card_wishing_well").Find("UpgradeButton")!);
        _house.Run(1);
        _house.Host.Tap("UnlockButton");
        _house.Run(2);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);
        _house.Host.Tap("generatorsTab");
        _house.Run(1);
        Assert.Equal("Level 1", Row("collector_card_wishing_well").Need<Label>("LevelBubbleText").Text);
    }
}
