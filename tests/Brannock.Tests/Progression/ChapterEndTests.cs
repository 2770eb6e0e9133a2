/*
 * Drives chapters to their end and checks the prize on show, the walker, and how the town behaves
 * until the next scene. The first tests and the last one work the boss fight manager themselves.
 * The others call EndChapter, which leaves the house in the old town with one expected error
 * logged. Tests that end with a single error therefore prove that nothing else went wrong there.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Engine;
using Brannock.Hud;
using Brannock.Offers;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.Progression;

/// <summary>What the cloud shows of its prize, and the old town between the end of its chapter and the next scene.</summary>
public sealed class ChapterEndTests : IDisposable
{
    private readonly GameHouse _house = new() { Stage = "stage_003", IsQuiet = true };

    public void Dispose() => _house.Dispose();

    private ScreenManager Screens => _house.Get<ScreenManager>();

    [Theory]
    [InlineData("stage_003", true)]
    [InlineData("stage_006", false)]
    public void Only_a_cloud_that_pays_shows_Sunbeams_and_a_basket(string stage, bool pays)
    {
        _house.Stage = stage;
        _house.Start();
        // The prize is recognised by its picture: a Picture node with this very sprite counts as
        // showing Sunbeams, both in the fight and on the bonus screen.
        Sprite? sunbeam = _house.Get<AssetService>().GetCurrencySprite(TivraExtensions.ASCENSION_CURRENCY_ID);
        var fight = _house.Get<BossFightManager>();
        fight.BeginBossFight();
        _house.Run(0.1f);
        Assert.Equal(pays, ShowsSunbeams(fight.Node));

        fight.ForceEndMinigame();
        _house.RunUntil(Screens.IsShown<AscensionBonusScreen>);
        var bonus = Screens.GetScreen<AscensionBonusScreen>().Node;
        Assert.Equal((pays, pays), (ShowsSunbeams(bonus), bonus.Find("Basket")!.ActiveSelf));

        bool ShowsSunbeams(Node node) => node.GetAllInChildren<Picture>().Exists(picture => picture.Sprite == sunbeam);
    }

    /// <summary>
    /// stage_006 is the chapter whose cloud pays nothing above, and here its walker must still be
    /// active after the fight.
    /// </summary>
    [Theory]
    [InlineData("stage_003", false)]
    [InlineData("stage_006", true)]
    public void The_walker_stays_only_in_the_town_that_plays_on_after_its_cloud(string stage, bool stays)
    {
        _house.Stage = stage;
        _house.Start().Run(1);
        _house.Get<BossFightManager>().EndBossFight();

        Assert.Equal(stays, _house.Get<MapAnimationsManager>().GetAnimation<TobrinCollectAnimation>()!.Node.ActiveSelf);
    }

    [Fact]
    public void The_old_town_takes_no_taps()
    {
        _house.Start().Run(1);
        // Makes the business affordable, so that a lack of Coins cannot be what stops the
        // purchase.
        _house.Get<ICurrencyManager>().AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e9);
        var business = _house.Get<IContent>().latestStage.generatorEntities[0]!;
        EndChapter();

        // Tries a business, a goal and a menu tab, with time after each tap for a screen to open.
        foreach (var name in (string[])[$"{business.generatorData.id}//BuyButton", "GoalItem1", "charactersTab"])
        {
            _house.Host.Tap(name);
            _house.Run(1);
        }

        Assert.Equal((false, false), (business.IsBought(), Screens.AnyScreenShown));
    }

    [Fact]
    public void Screens_that_ask_for_the_stage_still_open_in_the_old_town()
    {
        _house.Start().Run(1);
        var card = _house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>("generator_card_kettle_cart")!;
        // Done before the chapter ends, so that the screens below get a card that already has an
        // upgrade.
        card.upgradeableSavedData.Upgrade();
        EndChapter();

        _house.Get<MenuBottomHUD>().SetButtonSelected(MenuButtonTypes.GENERATORS);
        _house.Get<MenuBottomHUD>().SetButtonSelected(MenuButtonTypes.CHARACTERS);
        Screens.GetScreen<UpgradeGeneratorScreen>().Show(new(card, IsWorld: false));
        Screens.GetScreen<GeneratorCharacterBonusScreen>().Show(new(card));
        Screens.GetScreen<UpgradingCurrencyScreen>().Show(new(card));
        Screens.GetScreen<PracticeVideoScreen>().Show(new(static () => false, static () => { }, static () => { }));
        _house.Run(1);

        // The one error is the one EndChapter expects, so any screen that fails without its stage
        // adds a second and breaks the test.
        Assert.Single(_house.Errors);
    }

    [Fact]
    public void The_old_town_bears_a_new_neighbour_a_sunny_spell_and_a_minimised_window()
    {
        _house.Start().Run(1);
        var currencies = _house.Get<ICurrencyManager>();
        currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e12);
        foreach (var business in _house.Get<IContent>().latestStage.generatorEntities.Take(3)) business!.Buy();
        // Clears what the purchases set off, so that what follows comes from the old town alone.
        _house.EndCelebrations();
        EndChapter();

        currencies.AddCurrencyAmount("character_card_bramble", 1);
        currencies.AddCurrencyAmount("character_card_tilly_e3", 1);
        currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1);
        _house.Get<ILoaderService>().LoadEntity<IBoost, IBoostData>("boost_sunny_spell")!.Activate();
        _house.EndCelebrations();
        // Pausing and resuming stands for the minimised window. The longer run afterwards gives
        // late effects time to fail.
        _house.Host.Pause();
        _house.Run(2);
        _house.Host.Resume();
        _house.Run(15);

        Assert.Single(_house.Errors);
    }

    [Fact]
    public void Nobody_is_welcomed_back_with_Coins_that_the_next_chapter_takes_away()
    {
        _house.Start().Run(1);
        var business = _house.Get<IContent>().latestStage.generatorEntities[0]!;
        business.Buy();
        // Only an automated business earns while the game is closed, and the hour must pass
        // between Quit and Open to count as time away.
        business.generatorEntitySavedData.Automate();
        _house.Quit();
        _house.Time.Advance(TimeSpan.FromHours(1));
        _house.Open();
        _house.WaitForTown();
        // Waiting for the real report first proves that this save does bring one up, so its
        // absence at the end means something.
        _house.RunUntil(Screens.IsShown<OfflineProfitScreen>);
        Screens.HideAllScreens();
        _house.Run(1);

        // The same report once more, as if it had waited behind the cloud's story
        _house.Get<OfflineProgressInfo>().ShowProfitScreen = true;
        EndChapter();
        _house.Run(1);

        Assert.False(Screens.AnyScreenShown);
    }

    [Fact]
    public void A_prize_that_cannot_be_shown_costs_no_chapter()
    {
        _house.Start().Run(1);
        // Unlike EndChapter, this test claims goals until the stage can ascend, so a prize is due.
        // Index 0 is claimed again and again, as the next goal moves up.
        var (stage, fight) = (_house.Get<IContent>().latestStage, _house.Get<BossFightManager>());
        while (!stage.CanAscend()) stage.stageSavedData.ClaimGoal(0);
        var screens = (UIScreenDatabase)_house.Get<IUIScreenDatabase>();
        // Points the basket's screen at a layout that does not exist, so showing the prize must
        // fail with the error announced below.
        screens.Entries.Single(static screen => screen.ScreenType == nameof(UIGachaScreen)).ScreenPath = "screens/gone";
        _house.ExpectError("screens/gone");

        fight.BeginAscension();
        fight.AdvanceStage();
        _house.Quit();
        // With no stage set, the house opens where the save stands, which shows whether the
        // chapter was really completed.
        _house.Stage = null;
        _house.Start();

        Assert.Equal("stage_004", _house.Get<IContent>().currentStageId);
    }

    /// <summary>Without its goals the chapter pays nothing, so no prize is shown and the next scene never comes.</summary>
    private void EndChapter()
    {
        // Announced before the ascension that logs it. It still lands in the list of errors, which
        // is why the tests above count one.
        _house.ExpectError("Cannot claim Reward");
        _house.Get<IContent>().BeginAscension();
        _house.Get<BossFightManager>().AdvanceStage();
        _house.Run(0.1f);
    }
}
