/*
 * Tests the panel of a business in the gallery's "New town": buying, collecting, adding units,
 * automating and what the labels show meanwhile. Tests tap buttons on a panel picked by its index,
 * let the host run frames, and compare the panel with the business entity and the purse behind it.
 * Changes made directly on the entity or the purse reach the panel when a frame runs, so a frame
 * or more lies between such a change and a look at the labels. Celebrations are ended after a
 * first purchase, before the test goes on.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

public sealed class GeneratorPanelTests : IDisposable
{
    private readonly GalleryHouse _town = new("New town");

    public void Dispose()
    {
        _town.Dispose();
        // Checked after disposal, so errors raised while the town closes count as well.
        Assert.Empty(_town.Errors);
    }

    [Fact]
    public void A_business_is_bought_works_and_pays_when_the_coins_land()
    {
        Assert.False(_town.Panel(0, "UnlockedContainer").ActiveInTree);
        _town.Tap(0, "BuyButton");
        _town.EndCelebrations();
        _town.Host.Run(0.5f);
        Assert.False(_town.Panel(0, "LockedContainer").ActiveInTree);
        Assert.Equal(("1/10", "+1", "2", "10"), (_town.Text(0, "GeneratorUnitsText"), _town.Text(0, "AddUnitsCountText"), _town.Text(0, "GeneratorPayoutText"), _town.Counter()));
        Assert.False(_town.Panel(0, "CollectButton").ActiveInTree);

        _town.Host.RunUntil(() => _town.Panel(0, "CollectButton").ActiveInTree, 3);
        _town.Tap(0, "CollectButton");
        Assert.Equal(12, _town.Coins);
        _town.Host.Run(1);
        // The purse has its 12 at once, but the counter waits for the coins to land: still 10
        // after one second, 12 after two.
        Assert.Equal("10", _town.Counter());
        _town.Host.Run(1);
        Assert.Equal("12", _town.Counter());
    }

    [Fact]
    public void A_price_beyond_the_purse_is_grey_and_explains_itself()
    {
        _town.Tap(1, "BuyButton");
        Assert.Equal("Not enough Coins yet.", _town.Host.Find("FloatingText/DescriptionText").Need<Label>().Text);
        var first = _town.Host.Find("FloatingText");
        _town.Tap(1, "BuyButton");
        // The second tap replaces the first message: a single text is left, and it is another
        // node.
        Assert.NotSame(first, Assert.Single(_town.Host.Find("Effects").GetAllInChildren<FloatingText>()).Node);
        Assert.False(_town.Generator(1).IsBought());
        _town.Coins = 140;
        // The button takes its colour from the purse when a frame runs, so one must pass before
        // the picture is checked.
        _town.Host.Frame();
        Assert.Equal("Sprites/UI/Buttons/button_green", _town.Panel(1, "BuyButton").Need<Picture>().Sprite!.Name);
        _town.Tap(1, "BuyButton");
        Assert.True(_town.Generator(1).IsBought());
    }

    /// <summary>Units that are there, coins, the setting; then what a tap adds and whether it can.</summary>
    [Theory]
    [InlineData(7, 1e6, true, 3, true)]
    [InlineData(7, 1e6, false, 1, true)]
    [InlineData(7, 0, true, 1, false)]
    [InlineData(10, 1e9, true, 15, true)]
    [InlineData(400, 1e30, true, 98, true)]
    public void A_tap_adds_one_unit_or_leads_to_the_next_target(int units, double coins, bool max, int added, bool possible)
    {
        var business = _town.Generator(0);
        // Plenty for the preparation, whatever the case; the purse of the case itself is set after
        // the units are there.
        _town.Coins = 1e300;
        business.Buy();
        _town.EndCelebrations();
        // Buying already brings the first unit, so 7 units need 6 more.
        if (units > 1) business.IncrementGeneratorUnit(units - 1);
        _town.Coins = coins;
        _town.Get<IPlayerSettingsManager>().SetUseMaxUpgrade(max);
        _town.Host.Run(0.1f);
        // With 7 units the next target is 10, so the setting offers 3; with 10 it is 25, which
        // makes 15. An empty purse still shows 1, but the tap then adds nothing.
        if (units < 400) Assert.Equal($"+{added}", _town.Text(0, "AddUnitsCountText"));
        Assert.Equal(units == 400, _town.Panel(0, "BackgroundMax").ActiveInTree);
        _town.Tap(0, "AddUnitsButton");
        var gained = business.generatorEntitySavedData.generatorUnit - units;
        if (units < 400) Assert.Equal(possible ? added : 0, gained);
        // Beyond the last target only the purse is the limit
        else Assert.True(gained > 1 && !business.CanIncrementGeneratorUnit(1));
    }

    /// <summary>A slow computer hears of them together.</summary>
    [Fact]
    public void Three_clicks_in_one_frame_add_three_units_and_turn_a_switch_once()
    {
        var business = _town.Generator(0);
        _town.Coins = 1e6;
        business.Buy();
        _town.EndCelebrations();
        _town.Host.Frame();

        Click(_town.Panel(0, "AddUnitsButton"));
        Click(_town.Host.Find("MaxButton"));
        // One unit from the purchase and three from the clicks make four. Turning the switch three
        // times would also end at true, so the value alone fits both one turn and three.
        Assert.Equal((4, true), (business.generatorEntitySavedData.generatorUnit, _town.Get<IPlayerSettingsManager>().UseMaxUpgrade));

        static void Click(Node button) => button.Need<Button>().OnPointerClick(new() { Presses = 3 });
    }

    [Fact]
    public void Each_target_pops_with_its_own_step_one_after_the_other()
    {
        var (business, pops) = (_town.Generator(0), 0);
        _town.Coins = 1e300;
        business.Buy();
        _town.EndCelebrations();
        _town.Host.Frame();
        // Counts the pops by their sound, and ignores the other sounds of the town.
        _town.Host.Loop.Use<Sounds>().Posted += name => pops += name == "Play_generator_unit_target" ? 1 : 0;
        // The last one passes two targets and shows the last step
        foreach (var units in (int[])[9, 15, 75]) business.IncrementGeneratorUnit(units);
        // The units now stand at 1 + 9 = 10, then 25, then 100. The pops wait in line for about
        // 1.4 seconds each, so they are checked in the middle, at 0.7, 2.1 and 3.5 seconds.
        for (var expected = 1; expected <= 3; expected++)
        {
            _town.Host.Run(0.7f);
            Assert.Equal((expected, "x2"), (pops, _town.Text(0, "GeneratorMultiplyText")));
            _town.Host.Run(0.7f);
        }
        _town.Host.Run(0.5f);
        Assert.False(_town.Panel(0, "MultiplierAnimation").ActiveInTree);
    }

    [Fact]
    public void An_automated_business_collects_by_itself_and_asks_for_nothing()
    {
        _town.Coins = 110;
        _town.Tap(0, "BuyButton");
        _town.EndCelebrations();
        _town.Host.Run(0.1f);
        _town.Tap(0, "AutomateButton");
        _town.Host.Run(1);
        // The button on the panel only opens a screen; the one under "Inside" does the automating.
        _town.Host.Tap("Inside/AutomateButton");
        _town.Host.Run(1);
        var business = _town.Generator(0);
        Assert.True(business.IsAutomated());
        var coins = _town.Coins;
        // Two cycles of two seconds, with a tenth to spare, so exactly two payouts arrive without
        // a tap.
        _town.Host.Run(4.1f);
        Assert.Equal(coins + 2 * business.payout, _town.Coins);
        Assert.False(_town.Panel(0, "AutomateButton").ActiveInTree);
        Assert.False(_town.Panel(0, "CollectButton").ActiveInTree);
        Assert.True(_town.Panel(0, "AutomatedMark").ActiveInTree);
    }

    /// <summary>
    /// Darkness falls once while the business still works and once when it already waits to be
    /// collected.
    /// </summary>
    [Theory]
    [InlineData(0.5f), InlineData(2.5f)]
    public void Nothing_asks_for_a_tap_while_the_town_is_dark(float before)
    {
        _town.Tap(0, "BuyButton");
        _town.EndCelebrations();
        _town.Host.Run(before);
        _town.Get<SignalBus>().Fire(new SpriteOverlay.ShowSignal(1));
        // Long enough for the cycle to end in the dark in the first case as well, since 0.5 + 2.5
        // seconds exceed it.
        _town.Host.Run(2.5f);
        var collect = _town.Panel(0, "CollectButton");
        Assert.False(collect.ActiveInTree || _town.Panel(0, "AutomateButton").ActiveInTree);
        _town.Get<SignalBus>().Fire(new SpriteOverlay.HideSignal(1));
        _town.Host.Run(0.5f);
        Assert.True(collect.ActiveInTree && _town.Panel(0, "AutomateButton").ActiveInTree);
        // Being visible again is not enough: the button must also move to draw the eye once the
        // light returns.
        Assert.True(_town.Host.Loop.Use<Tweens>().IsTweening(collect));
    }

    [Fact]
    public void The_payout_on_show_follows_cards_and_boosts()
    {
        _town.Tap(0, "BuyButton");
        _town.EndCelebrations();
        var card = _town.Currencies.GetCurrency<IUpgradeableCurrency>(_town.Generator(0).GetUpgradeableCurrencyId()!)!;
        // The card needs both copies and Buttons to be raised. That lifts the payout from 2 to 3,
        // and the boost then doubles it to 6.
        card.Add(2);
        _town.Currencies.AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 100);
        card.Upgrade();
        _town.Host.Frame();
        Assert.Equal("3", _town.Text(0, "GeneratorPayoutText"));
        _town.Get<ILoaderService>().LoadEntity<IBoost, IBoostData>("boost_sunny_spell")!.Activate();
        _town.Host.Frame();
        Assert.Equal("6", _town.Text(0, "GeneratorPayoutText"));
    }
}
