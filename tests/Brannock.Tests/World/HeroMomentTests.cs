/*
 * Plays the short moment in which the picture of a business is lifted to the front when it opens
 * or its card is raised, and checks that the game always comes back from it. A test buys the
 * business through Buy, lets game time pass with Run or RunUntil, and reads the state through the
 * small properties. These look their objects up anew on each call, so they still hold after the
 * house has been quit and started again. AssertAllIsBack describes the common end state, and it
 * needs the position of the picture from before the purchase.
 */
using Brannock.Accounts;
using Brannock.App;
using Brannock.Cards;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Hud;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.World;

public sealed class HeroMomentTests : IDisposable
{
    /// <summary>
    /// The test class is created anew for each case, also for each InlineData row, so every case
    /// buys in a freshly started house of its own.
    /// </summary>
    private readonly GameHouse _house = new GameHouse { Stage = "stage_002", IsQuiet = true }.Start();

    public void Dispose() => _house.Dispose();

    private IGeneratorEntity Business => _house.Get<IContent>().currentStage!.generatorEntities[1]!;
    private GeneratorPanel Panel => _house.Get<GeneratorPanelManager>().GeneratorPanels[Business.generatorData.id];
    private Picture Art => Panel.Node.Need<GeneratorView>("GeneratorView").Renderers[0];
    private bool IsRunning => _house.Get<GeneratorHeroMomentManager>().IsRunningAnimation;

    [Fact]
    public void A_business_is_lifted_when_it_opens_and_only_once_in_a_save()
    {
        // Taken before the purchase, because the moment moves the picture to X 0.
        var lot = Art.Node.WorldPosition;
        Buy();
        _house.Run(2);
        Assert.Equal(("Open!", "Duck Ferry"), (_house.TextOf("HeroCanvas//TitleText"), _house.TextOf("HeroCanvas//NameText")));
        Assert.Equal((SortingLayer.HeroMoment, 0), (Art.Node.Layer(), HudAlpha));
        Assert.Equal(0, Art.Node.WorldPosition.X, tolerance: 0.01);
        _house.RunUntil(() => !IsRunning, limit: 5);
        AssertAllIsBack(lot);

        // Only the saved data of the business is reset, so it can be bought a second time while
        // the rest of the save stays. The second purchase must stay without a moment, so the
        // memory of the first one has to outlive this reset and the restart.
        Business.generatorEntitySavedData.Reset();
        _house.Quit();
        _house.Start();
        Assert.False(Business.IsBought());
        Buy();
        Assert.False(IsRunning);
    }

    [Theory]
    [InlineData("tap"), InlineData("back"), InlineData("no clip"), InlineData("stuck clip"), InlineData("failure")]
    public void However_a_moment_ends_the_game_goes_on(string end)
    {
        var (lot, clips, nextCame) = (Art.Node.WorldPosition, Panel.Node.Need<ClipPlayer>(), 0);
        if (end == "no clip") clips.Triggers = [];
        // Selecting HOME throws here. The bar is put on GENERATORS first, so that going to HOME is
        // a real change.
        if (end == "failure")
        {
            _house.ExpectError("failed");
            _house.Get<MenuBottomHUD>().SetButtonSelected(MenuButtonTypes.GENERATORS);
            _house.Get<MenuBottomHUD>().GetMenuButtonsStructByType(MenuButtonTypes.HOME)!.Button.OnSelect += static () =>
                throw new InvalidOperationException();
        }
        Buy();
        var feedback = _house.Get<FeedbackManager>();
        // Stands for whatever waits behind the moment. It reports its own end at once, and a count
        // of exactly 1 shows that the queue neither stalled nor ran it twice.
        feedback.DoFeedback(() =>
        {
            nextCame++;
            feedback.FinishedFeedback();
        });
        // By now the moment is under way, so the tap, the key or the stopped clip hits it in the
        // middle.
        _house.Run(1.3f);
        if (end == "tap") _house.Host.Tap("SettingsButton");
        if (end == "back") _house.Host.Press(Keys.Escape);
        if (end == "stuck clip") clips.Speed = 0;
        // A stopped clip may take up to 5 seconds to be given up. In the other cases the moment
        // must be over 0.1 seconds later, 1.4 seconds after the purchase.
        _house.RunUntil(() => !IsRunning, limit: end == "stuck clip" ? 5 : 0.1f);
        AssertAllIsBack(lot);
        Assert.Equal(1, nextCame);
    }

    [Fact]
    public void A_panel_that_is_destroyed_in_its_moment_or_before_it_holds_nothing_up()
    {
        Buy();
        // The purchase has already begun one moment, and the upgrade adds a second for the same
        // panel. Destroying the panel thus hits one that runs and one that still waits.
        Panel.UpgradeableCurrency!.Add(10);
        Assert.True(_house.Get<CardUpgrades>().TryUpgrade(Panel.UpgradeableCurrency, isFree: true));
        _house.Run(1.5f);
        Panel.Node.Destroy();
        _house.Run(1);
        Assert.False(_house.Get<FeedbackManager>().IsPlaying || _house.Game.Loop.Use<Pointers>().IsLocked);
        Assert.Equal(0, _house.Host.Find("SpriteOverlay").Need<CanvasGroup>().Alpha);
    }

    [Fact]
    public void A_double_click_on_the_price_does_not_skip_the_moment()
    {
        _house.Get<CurrencyService>().IdleCurrency!.Add(Business.costToBuy);
        _house.Run(1);
        // The point is worked out once, before the first tap changes the panel. No game time
        // passes between the taps, and the second must not count as a wish to skip.
        var at = _house.Host.ScreenPoint(Panel.Node.Find("BuyButton")!);
        _house.Host.TapAt(at);
        _house.Host.TapAt(at);
        _house.Run(1);
        Assert.True(IsRunning);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_raised_card_changes_the_look_in_its_moment_and_pops_its_step(bool isSkipped)
    {
        Buy();
        _house.EndCelebrations();
        var card = Panel.UpgradeableCurrency!;
        while (card.level < 2) card.upgradeableSavedData.Upgrade();
        card.Add(100);
        _house.Get<CardUpgrades>().TryUpgrade(card, isFree: true);
        // The card is raised already, but the picture keeps its old look until the moment shows
        // the change. A skipped moment has to change it too.
        Assert.EndsWith("_0", Art.Sprite!.Name, StringComparison.Ordinal);
        if (isSkipped) _house.EndCelebrations();
        else
        {
            _house.RunUntil(() => _house.Shows("GeneratorMultiplyText"), limit: 3);
            Assert.Equal(("Level 4", "x1.50"), (_house.TextOf("CaptionText"), _house.TextOf("GeneratorMultiplyText")));
        }
        Assert.EndsWith("_3", Art.Sprite!.Name, StringComparison.Ordinal);
    }

    private float HudAlpha => _house.Get<GameRoots>().Hud.Need<CanvasGroup>().Alpha;

    /// <summary>
    /// Adds the full price first, so the purchase succeeds whatever the balance was.
    /// </summary>
    private void Buy()
    {
        _house.Get<CurrencyService>().IdleCurrency!.Add(Business.costToBuy);
        Business.Buy();
    }

    private void AssertAllIsBack(System.Numerics.Vector2 lot)
    {
        _house.Run(0.6f);
        Assert.Equal((lot, SortingLayer.World, 1), (Art.Node.WorldPosition, Art.Node.Layer(), HudAlpha));
        Assert.Equal(0, _house.Host.Find("SpriteOverlay").Need<CanvasGroup>().Alpha);
        Assert.True(Panel.Node.Find("AutomateButton")!.ActiveInTree);
        Assert.False(_house.Shows("HeroCanvas") || _house.Get<InterfaceAttention>().IsTaken);
        // A real tap at the end proves that input reaches the buttons again, which the values
        // checked above can't show.
        _house.Host.Tap("SettingsButton");
        Assert.True(_house.Get<ScreenManager>().IsShown<SettingsScreen>());
    }
}
