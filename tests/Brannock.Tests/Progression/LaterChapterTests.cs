/*
 * Covers situations that arise from the fourth chapter on: the tip before the tickling, a walk cut
 * short, the change of town and a boost that survives a restart. Each test starts the house
 * itself, so that it can prepare it, quit it and start it again with the stored state.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Progression;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.Progression;

public sealed class LaterChapterTests : IDisposable
{
    private readonly GameHouse _house = new() { Stage = "stage_004", IsQuiet = true };

    public void Dispose() => _house.Dispose();

    /// <summary>
    /// Asks the house on each use, so it also gives the right manager after a restart.
    /// </summary>
    private ScreenManager Screens => _house.Get<ScreenManager>();

    [Fact]
    public void The_tip_before_the_tickling_leads_to_Grandma_Odette()
    {
        _house.Start();
        Screens.GetScreen<BossFightConfirmationScreen>().Show();
        _house.Run(1);
        _house.Host.Tap("ProtipContainer/UpgradeButton");
        _house.Run(1);

        Assert.Equal("character_odette_e2",
            Assert.IsType<UpgradeCharacterScreen>(Screens.GetLastScreen()).Controller.Character.staticDataId);
    }

    [Fact]
    public void Who_starts_the_game_again_too_early_hears_how_much_of_the_walk_is_missing()
    {
        _house.Start();
        var stage = _house.Get<IContent>().currentStage!;
        stage.generatorEntities[0]!.Buy();
        // Claims whatever stands in slot 1 until the walk comes up. The loop also ends if the slot
        // is empty.
        while (stage.activeGoals[1] is { } goal and not GoAwayGoal)
        {
            goal.goalSavedData.SetProgression(goal.targetProgression);
            stage.ClaimGoal(goal);
        }
        _house.Run(1);
        _house.Quit();
        // The clock moves only between quitting and starting, so the ten minutes count as time
        // away.
        _house.Time.Advance(TimeSpan.FromMinutes(10));
        _house.Start();

        _house.RunUntil(Screens.IsShown<GenericScreen>, limit: 5);
    }

    [Fact]
    public void The_town_of_a_chapter_that_has_ended_bears_a_last_payout_and_a_trade_that_falls_due()
    {
        _house.Start().Run(1);
        var currencies = _house.Get<ICurrencyManager>();
        currencies.AddCurrencyAmount("generator_card_kettle_cart", 25);
        currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1);
        _house.Get<BossFightManager>().AdvanceStage();
        // Keeps the loop going past the change of town, so that errors from work still pending
        // there are collected.
        _house.Run(11);

        Assert.Empty(_house.Errors);
        Assert.Null(_house.Get<TradeManager>().CurrentActiveTrade);
    }

    [Fact]
    public void A_sunny_spell_that_outlasts_a_restart_keeps_the_bonus_of_its_page()
    {
        _house.Start();
        _house.Preferences.SetBool(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, true);
        _house.Get<ICurrencyManager>().AddCurrencyAmount(TivraExtensions.ASCENSION_CURRENCY_ID, 5);
        _house.Get<INodeManager>().GetNode("page_sunnier_spells")!.Upgrade();
        Business().Buy();
        // Measured with the page upgraded but before the boost. A plain payout of 4 must be 10
        // after the restart: 4 * 2 * 1.25.
        var plain = Business().payout;
        _house.Get<ILoaderService>().LoadEntity<IBoost, IBoostData>("boost_sunny_spell")!.Activate();
        _house.Quit();
        _house.Start();

        Assert.Equal(plain * 2 * 1.25, Business().payout, tolerance: 1e-9);

        // Fetches the business anew, because the one from before the restart belongs to the game
        // that was quit.
        IGeneratorEntity Business() => _house.Get<IContent>().currentStage!.generatorEntities[0]!;
    }
}
