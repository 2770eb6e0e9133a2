/*
 * Plays the sample game through its buttons: a whole stage, a restart, an event, the cards and the
 * generators. Open starts the page, Skip moves the game's time on, and Give hands out currency
 * where earning it is not the point. Rewards and ascensions open a dialog, which the tests dismiss
 * by tapping Close before going on. The last tests also reach past the buttons to a view or a
 * service to set up cases that play alone would not give.
 */
namespace Tivra.Tools.Tests;

public sealed class SampleGameTests : SampleTest
{
    [Fact]
    public void The_first_stage_is_played_to_its_ascension_without_a_cheat()
    {
        Open("Game");
        Assert.Equal("Buy Generator (5 coins)", Text("farm//BuyButton"));
        Assert.False(Shows("farm//BuyUnitButton") || Shows("farm//AutomateButton") || CanUse("mill//BuyButton"));
        Tap("farm//BuyButton", "buy_a_farm//ClaimButton");
        Assert.Equal("Goal: buy_a_farm\n\nRewards:\ncoins: 50", Text(Body));
        Tap(Close);
        Assert.Equal(("Producing", false), (Text("farm//CollectButton"), CanUse("farm//CollectButton")));
        // The farm needs this second to finish its first run, and until then there is nothing to
        // collect.
        Skip(1);
        Tap("farm//CollectButton", "earn_20_coins//ClaimButton", Close, "farmer//UpgradeButton");
        Assert.Equal("farmer: (Level 1/3 - Amount 1)", Text("farmer//CurrencyText"));
        Assert.Equal("20 coins", Text("farm//ProgressSlider"));

        Tap("farm//AutomateButton", "farm//BuyUnitButton");
        Assert.Equal("Units: 2 (Target 0)", Text("farm//GeneratorUnits"));
        // Ten seconds of the automated farm earn the coins for the large purchase that reaches the
        // farm's target.
        Skip(10);
        Tap("farm//BuyMaxUnitsButton");
        Assert.Equal("Hit Target 1 for farm\n\nRewards:\ngems: 10", Text(Body));
        Tap(Close, "own_5_farms//ClaimButton", Close, "upgrade_a_card//ClaimButton", Close);
        // Four of the five goals are claimed, and ascending needs them all. The fifth,
        // automate_one, has long been met and only waits for its claim.
        Assert.Equal(("4/5", false), (Text("AscendView//ProgressSlider"), CanUse("AscendButton")));
        Tap("automate_one//ClaimButton", Close, "AscendButton");

        Assert.StartsWith("Ascension score: 0 \n Rewards:\n", Text(Body));
        // The old stage stays on the screen until the dialog is closed.
        Assert.Equal("Stage ID: stage_1", Text("StageId"));
        Tap(Close);
        Assert.Equal(("Stage ID: stage_2", "0/5"), (Text("StageId"), Text("AscendView//ProgressSlider")));
        Assert.True(Shows("bakery//BuyButton") && Shows("own_25_farms"));
    }

    [Fact]
    public void Progress_is_kept_over_a_turn_of_the_page_and_a_restart()
    {
        Open("Game");
        Give("coins", 25);
        Tap("farm//BuyButton", "gem_mine//BuyButton", "DebugTab");
        // The five seconds pass while the game is not running, and both generators have to be
        // ready to collect afterwards.
        Open("Game", secondsLater: 5);

        Tap("farm//CollectButton", "gem_mine//CollectButton");

        // The mine adds 3 to the 5 starting gems.
        Assert.Equal(("coins: 5", "gems: 8"), (Text("coins"), Text("gems")));
    }

    [Theory]
    [InlineData(true, "Rewards have been claimed!", 15)]
    [InlineData(false, "Did not meet requirements for rewards!", 5)]
    public void The_event_is_started_entered_ended_and_pays_its_milestones(bool earns, string verdict, double gems)
    {
        Open("Game");
        Assert.False(Shows("EnterEventButton") || Shows("MilestonesPanel"));
        Tap("StartEventButton", "EnterEventButton");
        Assert.False(Shows("AscendButton") || Shows("EnterEventButton") || Shows("gem_mine") || Shows("mill"));
        if (earns)
        {
            Give("coins", 30);
            // Milestones fill one after the other: of the 30 coins, 20 complete bronze and the
            // remaining 10 count towards silver.
            Assert.Equal(("20 / 20", "10 / 500"), (Text("fair_bronze//ProgressSlider"), Text("fair_silver//ProgressSlider")));
        }
        Tap("EndEventButton", "ReturnToMainContentButton");
        if (earns) Tap("ClaimRewardsButton", Close);

        // The coins are back at 5, because those earned in the event are kept apart from the main
        // game's. Only the milestone's 10 gems are carried over.
        Assert.Equal((verdict, gems, 5), (Text("ErrorText"), Amount("gems"), Amount("coins")));
        Assert.False(Shows("ClaimRewardsButton") || Shows("StartEventButton"));
    }

    [Fact]
    public void Cards_that_can_be_raised_come_first_and_their_details_follow_the_level()
    {
        Open("Game");
        // One farmer is too few for an upgrade and two millers are enough. The miller therefore
        // comes first, then the card that is owned but cannot be raised, then the one with none.
        Give("farmer", 1);
        Give("miller", 2);
        Assert.Equal(["miller", "farmer", "baker"], Host.Find("miller").Parent!.Children.Select(card => card.Name));
        Assert.True(Shows("miller//Tick") && !Shows("miller//Cross") && Shows("farmer//Cross"));

        // The details are opened before the upgrade, so the amount shows that an open view follows
        // the new level.
        Tap("miller//InfoButton", "miller//UpgradeButton");
        Assert.Equal("Modifies: mill_data | Category: payout | Amount: 4", Text("ModifierText"));
        Tap("farmer//InfoButton");
        Assert.Equal("Modifier Details: farmer", Text("ModifierView"));
        // A second tap on the same card's button closes the details, whereas a tap on another
        // card's button replaced them.
        Tap("farmer//InfoButton");
        Assert.False(Shows("ModifierView"));
    }

    [Fact]
    public void Unit_buttons_name_the_currency_that_units_are_paid_in()
    {
        Open("Game");
        // The generator costs and pays coins but sells its units for gems, so a button that named
        // the wrong currency would show. With a coefficient of 1 the price stays at 2, and the 5
        // starting gems buy two units for 4.
        var data = A.GeneratorEntityData()
            .WithGeneratorBalanceData(A.GeneratorBalanceData().WithCostToBuy("coins", 1).WithCostToAutomate("coins", 1)
                .WithPayout("coins", 1).WithGeneratorUnitCost("gems", 2).WithRampingCoefficient(1).WithDurationInSeconds(9))
            .WithGeneratorUnitTargetSequenceData(A.GeneratorUnitTargetSequenceData())
            .Named("quarry").WithStaticDataManager(Resolve<IStaticDataManager>()).Build();
        // The loader finds the new generator by its id, so the data has to be built with the
        // game's static data manager first.
        var quarry = Resolve<ILoaderService>().LoadEntity<IGeneratorEntity, IGeneratorEntityData>(data.id)!;
        quarry.Initialize();
        The<CanvasGeneratorView>().Initialize(quarry, The<SamplePage>().services);

        Tap("quarry//BuyButton");

        Assert.Equal(("Buy Unit (2 gems)", "Buy 2 Units (4 gems)"), (Text("quarry//BuyUnitButton"), Text("quarry//BuyMaxUnitsButton")));
    }

    [Fact]
    public void A_bar_that_is_too_fast_to_see_shows_stripes()
    {
        Open("Game");
        AutomateFarm();
        Give("coins", 1e6);
        var stripes = Host.Find("farm//AutoProgressSliderLines").Need<Stripes>();
        // Every round makes the farm faster, but only the third purchase makes its bar too quick
        // to follow.
        foreach (var isStriped in new[] { false, false, true })
        {
            Tap("farm//BuyMaxUnitsButton", Close);
            Assert.Equal(isStriped, stripes.Enabled);
        }
    }

    [Fact]
    public void Lists_grow_by_cloning_and_shrink_by_hiding()
    {
        Open("Game");
        var stage = The<CanvasStageView>();

        var five = stage.CreateViews<CanvasGoalView>(5);
        var one = stage.CreateViews<CanvasGoalView>(1);

        // The second request reuses the first row. The other four stay in the list, switched off,
        // as the next check shows.
        Assert.Equal([five[0]], one);
        Assert.Equal([true, false, false, false, false], five[0].Node.Parent!.Children.Select(row => row.ActiveSelf));
        // Asking the stage for a kind of view it has none of gives an empty list and no exception.
        Assert.Empty(stage.CreateViews<CanvasBoostView>(2));
    }
}
