/*
 * Opens baskets as a player would and checks the cards shown, the Pearls charged and what is
 * really kept. Shopper supplies the house and the wallet; a test notes its Holdings, acts, and
 * reads ChangesSince to see the net result. SkipToTotal or repeated taps lead through the cards to
 * TotalPanel, where the second try is offered or not. The last test leaves the screen aside and
 * compares the stated odds with seeded draws.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.Store;

public sealed class BasketTests : IDisposable
{
    private const string PEARLS = Shopper.PEARLS, BUTTONS = Shopper.BUTTONS;

    private readonly Shopper _shopper = new();

    public void Dispose() => _shopper.Dispose();

    private GameHouse House => _shopper.House;

    [Fact]
    public void Equal_cards_come_as_one_money_first_and_the_rarest_last()
    {
        const string FAMILY = "character_card_tilly_e3", COMMON = "character_card_gale", BUSINESS = "generator_card_sock_dryer";
        // Mixed on purpose: the common card comes twice, as 1 and 2, and must be shown once as x3.
        // The expected order is buttons, business, common, epic.
        CurrencyAmount[] amounts = [new(FAMILY, 1), new(COMMON, 1), new(BUTTONS, 12), new(BUSINESS, 1), new(COMMON, 2)];
        var (heard, finished) = (new List<string>(), 0);
        var basket = new GachaScreenController("gacha_gold", amounts);
        basket.SetFinishCallback(() => finished++);
        House.Get<ScreenManager>().GetScreen<UIGachaScreen>().Show(basket);
        // The amounts are given before the holdings are noted. Collecting must then change
        // nothing, since the screen only shows what the wallet already has.
        House.Get<Wallet>().Give(amounts, new(AnalyticsItemType.None, ""));
        House.Game.Loop.Use<Sounds>().Posted += heard.Add;
        var before = _shopper.Holdings;

        var shown = new List<string>();
        // Each round waits for the newest card, the last child of the table, notes its name and
        // stamp, and asks for the next until the total appears.
        for (House.Run(2); !House.Shows("TotalPanel"); House.Run(1))
        {
            House.Run(1.8f);
            var card = House.Host.Find("Table").Children[^1];
            shown.Add($"{card.Name} {card.Find("StampText")!.Need<Label>().Text}");
            House.Host.Tap("NextButton");
        }
        Assert.Equal([$"Found_{BUTTONS} x12", $"Found_{BUSINESS} x1", $"Found_{COMMON} x3", $"Found_{FAMILY} x1"], shown);
        // The first five characters of each sound name are cut off, and sounds that belong to
        // neither basket nor cards are ignored. The buttons turn with the common sound, as the
        // third entry shows.
        Assert.Equal(
            ["basket_shake", "basket_open", "card_turn_common", "card_turn_generator", "card_turn_common", "card_turn_epic"],
            heard.Select(static sound => sound[5..]).Where(static sound => sound.StartsWith("basket", StringComparison.Ordinal)
                || sound.StartsWith("card", StringComparison.Ordinal)));
        Assert.False(House.Shows("RerollButton") || House.Shows("DessertButton"));

        _shopper.Tap("TotalPanel/CollectButton");
        Assert.Equal((1, false), (finished, House.Get<ScreenManager>().IsShown<UIGachaScreen>()));
        Assert.Empty(_shopper.ChangesSince(before));
    }

    [Fact]
    public void Taps_in_every_frame_run_through_to_the_total_with_every_card_face_up()
    {
        _shopper.Store.BuyProduct("gacha_epic", null);
        House.Run(0.4f);
        // The button is looked up once and clicked directly in each frame, so no animation gets
        // time to finish between clicks.
        var tap = House.Host.Find("TapArea").Need<Button>();
        for (var i = 0; i < 14; i++)
        {
            tap.Click();
            House.Host.Frame();
        }
        Assert.True(House.Shows("TotalPanel"));
        var cards = House.Host.Find("Table").Children;
        // Equal currencies share one card, so the summed amounts give the number of faces.
        // Distinct positions show that no card was left lying on another.
        Assert.Equal(_shopper.Basket.CurrenciesGiven.SumUp().Length, cards.Count(static card => card.Find("Face")!.ActiveInTree));
        Assert.Equal(cards.Count, cards.Select(static card => card.Rect!.Position).Distinct().Count());
    }

    [Fact]
    public void Try_again_charges_once_and_leaves_only_the_second_draw()
    {
        var before = _shopper.Holdings;
        _shopper.TapItem("gacha_epic");
        _shopper.Tap("ConfirmButton");
        _shopper.SkipToTotal();
        var (first, again) = (_shopper.Basket.CurrenciesGiven, House.Host.Find("RerollButton").Need<Button>());
        // Two clicks without a frame in between must count as one; a second charge would take 70
        // Pearls instead of 35.
        again.Click();
        again.Click();
        _shopper.SkipToTotal();
        Assert.False(House.Shows("RerollButton"));
        var second = _shopper.Basket.CurrenciesGiven;
        Assert.NotSame(first, second);

        House.Kill();
        House.Start();
        // The price of 140 and the 35 for the second try are merged with any Pearls drawn, as
        // ToDictionary throws on a repeated id. The first draw must leave no trace, even after a
        // kill.
        var expected = second.Append(new(PEARLS, -140 - 35)).SumUp().ToDictionary(static a => a.currencyId, static a => a.currencyAmount);
        Assert.Equal(expected, _shopper.ChangesSince(before));
    }

    [Fact]
    public void Tapping_through_the_cards_does_not_run_on_into_try_again()
    {
        _shopper.Store.BuyProduct("gacha_gold", null);
        House.Run(0.4f);
        // Clicks every 0.15 seconds and stops as soon as the second try appears, like a player
        // still tapping through. The tap that follows at once must be ignored, leaving 440; the
        // one a second later is taken and leaves 425.
        for (; !House.Shows("RerollButton"); House.Run(0.15f)) House.Host.Find("TapArea").Need<Button>().Click();
        House.Host.Tap("RerollButton");
        Assert.Equal(500 - 60, _shopper[PEARLS]);
        House.Run(1);
        House.Host.Tap("RerollButton");
        Assert.Equal(500 - 60 - 15, _shopper[PEARLS]);
    }

    [Fact]
    public void Try_again_without_the_Pearls_leaves_the_first_draw()
    {
        // The basket costs 60, which leaves 14, one short of the 15 for a second try.
        _shopper[PEARLS] = 60 + 14;
        _shopper.Store.BuyProduct("gacha_gold", null);
        var before = _shopper.Holdings;
        _shopper.SkipToTotal();
        _shopper.Tap("RerollButton");
        Assert.Empty(_shopper.ChangesSince(before));
        Assert.True(House.Shows("TotalPanel"));
    }

    [Fact]
    public void A_goals_basket_opens_on_the_screen_with_a_second_try()
    {
        var stage = House.Get<IContent>().currentStage!;
        var business = stage.FindEntityByGeneratorId("generator_rainbow_kiosk")!;
        // Plenty of coins and 50 units let goals be claimed one after another until the first
        // active one pays the gold basket. The holdings are noted only afterwards, so those
        // earlier rewards stay out of the comparison.
        _shopper[TivraExtensions.IDLE_CURRENCY_ID] = 1e30;
        business.IncrementGeneratorUnit(50);
        while (stage.activeGoals[0]!.goalData.rewardId != "gacha_gold") stage.ClaimGoal(stage.activeGoals[0]!);
        House.EndCelebrations();
        var before = _shopper.Holdings;
        _shopper.Tap("GoalItem1/ClaimButton");
        _shopper.SkipToTotal();
        Assert.True(House.Shows("RerollButton"));
        Assert.Equal(_shopper.Basket.CurrenciesGiven.SumUp()
            .ToDictionary(static a => a.currencyId, static a => a.currencyAmount), _shopper.ChangesSince(before));

        // The goal's drop for the boot flies once the basket is closed, and is none of the player's Pearls
        House.Host.Tap("TotalPanel/CollectButton");
        // Checks the label every tenth of a second for three seconds, so that even a short moment
        // with a wrong amount is caught.
        for (var step = 0; step < 30; step++, House.Run(0.1f)) Assert.Equal($"{_shopper[PEARLS]}", House.TextOf("HomeHardCurrencyText"));
    }

    [Fact]
    public void A_collector_that_pays_a_basket_opens_it_without_a_second_try()
    {
        // Index 1 has to be the record behind collector_letterbox, or the collector below would
        // pay something else.
        _shopper.ComeBackWith(static data => data[nameof(ICollectorBalanceData)]![1]!["_payoutRewardId"] = "gacha_gold");
        var letterbox = House.Get<GeneratorPanelManager>().CollectorPanels["collector_letterbox"];
        letterbox.CollectorEntity.Buy();
        // The collector is bought before the time moves, so that the time counts towards its
        // payout.
        House.Get<ServerTime>().AddDebugTime(60);
        House.EndCelebrations();
        Assert.True(letterbox.TryCollectReward());
        _shopper.SkipToTotal();
        Assert.Equal(("gacha_gold", false), (_shopper.Basket.GachaResource, House.Shows("RerollButton")));
    }

    [Theory]
    [InlineData("gacha_timed", false)]
    [InlineData("gacha_epic", false)]
    [InlineData("gacha_epic", true)]
    public void The_odds_add_up_and_agree_with_fifteen_thousand_draws(string basketId, bool hasNoFamily)
    {
        _shopper["character_card_splash"] = 30;
        _shopper["character_card_ribb"] = 1;
        // With hasNoFamily set, the epic cards are upgraded to the top, so the odds and the draws
        // must agree on what is left. Otherwise the filter matches nothing and no card changes.
        foreach (var card in _shopper.Currencies.GetAllCurrencies<IUpgradeableCurrency>(
            c => hasNoFamily && c.currencyData.rarityId == "rarity_epic"))
            while (!card.isMaxLevel) card.upgradeableSavedData.Upgrade();
        var basket = (IGachaReward)House.Get<IRewardManager>().GetReward(basketId)!;
        var chances = new GachaOdds(basket, House.Get<IRewardManager>()).GetChances();
        // The rounded percentages must add up to exactly 100, which rounding each one alone would
        // not ensure.
        Assert.Equal(100, chances.Sum(static c => c.Percent));

        const int DRAWS = 15_000;
        // The seeds are 0 to 14,999, so each run draws the same cards. Only the first reward of a
        // draw is counted.
        var drawn = Enumerable.Range(0, DRAWS).Select(seed => basket.CalculateRewards(seed)[0].currencyId).CountBy(static id => id)
            .ToDictionary();
        Assert.Equal(chances.Select(static c => c.CardId).Order(), drawn.Keys.Order());
        // The ids were just found equal, so each lookup in drawn succeeds. For a share of 0.25 the
        // deviation is about 0.0035, and the tolerance 6 * 0.0035 + 0.001, about 0.022.
        foreach (var (id, percent) in chances)
        {
            var share = (double)percent / 100;
            // Six standard deviations, and what the rounding takes
            Assert.Equal(share, drawn[id] / (double)DRAWS, tolerance: 6 * Math.Sqrt(share * (1 - share) / DRAWS) + 0.001);
        }
    }
}
