/*
 * Plays the started game and checks its bottom tabs, the marks on them, the coloured strips and
 * the making of screens. Tap presses a node by name and lets the animations pass; Top, IsSelected
 * and Strips read back what came of it. The test runner makes a new instance for each test, so
 * _house starts afresh. Tests that need open tabs call UnlockAllTabs first, because it restarts
 * the game.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Engine;
using Brannock.Hud;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.Ui;

public sealed class HudTests : IDisposable
{
    private readonly GameHouse _house = new GameHouse().Start();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_tab_opens_its_screen_and_closes_it_at_the_second_tap()
    {
        UnlockAllTabs();
        foreach (var (tab, screen) in ((string, string)[])[("charactersTab", "UICharacterListScreen"), ("generatorsTab", "UIGeneratorListScreen"), ("storeTab", "UIStoreScreen")])
        {
            Tap(tab);
            // A count of 1 shows that a tab replaces the screen of the tab before it instead of
            // piling up on it.
            Assert.Equal((screen, 1), (Top, _house.Get<ScreenManager>().ScreenStackCount));
        }
        // The store was the last tab of the loop, so this is its second tap.
        Tap("storeTab");
        Assert.Equal(("", true), (Top, IsSelected(MenuButtonTypes.HOME)));
    }

    [Theory]
    [InlineData("CloseButton")]
    [InlineData("")]
    public void A_tab_whose_screen_was_closed_otherwise_leads_home(string button)
    {
        UnlockAllTabs();
        Tap("storeTab");
        if (button.Length > 0) Tap(button);
        else _house.Host.Press(Keys.Escape);
        _house.Run(0.5f);
        Assert.Equal(("", true), (Top, IsSelected(MenuButtonTypes.HOME)));
    }

    [Fact]
    public void A_tab_can_be_opened_again_while_its_screen_still_leaves()
    {
        UnlockAllTabs();
        Tap("storeTab");
        // No frame runs between the two selections, so the store is chosen again while its screen
        // has barely begun to leave. The end of that hiding must not take the new showing or the
        // selection with it.
        foreach (var type in (MenuButtonTypes[])[MenuButtonTypes.HOME, MenuButtonTypes.STORE]) _house.Get<MenuBottomHUD>().SetButtonSelected(type);
        _house.Run(0.5f);
        Assert.Equal((nameof(UIStoreScreen), true), (Top, IsSelected(MenuButtonTypes.STORE)));
    }

    [Fact]
    public void A_question_covers_the_tabs_also_after_a_change_of_pages()
    {
        UnlockAllTabs();
        Tap("charactersTab");
        Tap("storeTab");
        _house.Get<ScreenManager>().Ask(new(null, null, "", ""));
        _house.Run(0.5f);
        // This tap lands while the question is open and must change nothing: the store tab stays
        // selected and the question stays on top.
        Tap("charactersTab");
        Assert.Equal((nameof(GenericScreen), true), (Top, IsSelected(MenuButtonTypes.STORE)));
    }

    [Fact]
    public void A_locked_tab_says_when_it_opens_and_nothing_selects_it()
    {
        Tap("tech_treeTab");
        Assert.Equal("Opens in chapter 2.", _house.TextOf("DescriptionText"));
        // The direct call goes past the tap, so it shows that the lock also holds for code that
        // selects a tab.
        _house.Get<MenuBottomHUD>().SetButtonSelected(MenuButtonTypes.TECH_TREE);
        Assert.Equal(("", false), (Top, IsSelected(MenuButtonTypes.TECH_TREE)));
    }

    [Fact]
    public void What_is_new_is_still_new_after_a_restart()
    {
        _house.Get<ICurrencyManager>().AddCurrencyAmount("character_card_gale", 1);
        _house.Get<ICurrencyManager>().AddCurrencyAmount("character_card_splash", 1);
        Assert.Equal("2", _house.TextOf("charactersTab/NotificationBox/NewNotification/NewNotificationText"));
        var marks = _house.Preferences.GetString("new_notifications")!;
        // Puts an unknown card at the front of the saved list, so ["x"] becomes
        // ["a_card_that_is_gone","x"]. The restarted game must still count 2 and not 3.
        _house.Preferences.SetString("new_notifications", marks.Replace("[\"", "[\"a_card_that_is_gone\",\"", StringComparison.Ordinal));
        _house.Quit();
        _house.Start();
        Assert.Equal("2", _house.TextOf("charactersTab/NotificationBox/NewNotification/NewNotificationText"));

        _house.Get<NotificationManager>().RemoveNewNotificationsWithTag(TivraExtensions.TAG_CHARACTER_CARD);
        Assert.False(_house.Shows("charactersTab/NotificationBox/NewNotification"));
        // The card is owned since the start of the test, so five more of it make one card with an
        // update, not five and not a new one.
        _house.Get<ICurrencyManager>().AddCurrencyAmount("character_card_gale", 5);
        Assert.Equal("1", _house.TextOf("charactersTab/NotificationBox/UpdateNotification/UpdateNotificationText"));
    }

    [Fact]
    public void The_strips_take_a_colour_and_get_their_own_back()
    {
        var signals = _house.Get<SignalBus>();
        // The second signal finds the strips black already. If that black were taken for the top
        // strip's own colour, the next check would not get its white back.
        for (var i = 0; i < 2; i++) signals.Fire(new OnScenaryChangeSignal("#000000", "#000000"));
        Assert.Equal((Color.Black, Color.Black), Strips);
        signals.Fire(new OnScenaryChangeSignal("", "#FF0000"));
        Assert.Equal((Color.White, Color.Red), Strips);
        // For the top strip null works like the empty text before. A text that is no colour leaves
        // the bottom strip black, not the red of the last signal.
        signals.Fire(new OnScenaryChangeSignal(null, "no colour"));
        Assert.Equal((Color.White, Color.Black), Strips);
    }

    [Fact]
    public void Every_screen_of_the_database_can_be_made()
    {
        var database = (UIScreenDatabase)_house.Get<IUIScreenDatabase>();
        var types = typeof(UIScreenDatabase).Assembly.GetTypes().Where(static t => t.IsAssignableTo(typeof(IUIScreen)) && !t.IsAbstract).ToDictionary(static t => t.Name);
        // The screen types are known only at run time, so the generic method is closed over each
        // of them by reflection.
        var get = typeof(ScreenManager).GetMethod(nameof(ScreenManager.GetScreen))!;
        // Both sides are sorted and compared whole, so a screen class without an entry, an entry
        // without a class and a doubled entry all fail.
        Assert.Equal(types.Keys.Order(), database.Entries.Select(static e => e.ScreenType).Order());
        foreach (var entry in database.Entries) Assert.NotNull(get.MakeGenericMethod(types[entry.ScreenType]).Invoke(_house.Get<ScreenManager>(), null));
        Assert.Empty(_house.Errors);
    }

    private (Color Top, Color Bottom) Strips => (_house.Host.Find("TopStrip").Need<Picture>().Color, _house.Host.Find("BottomStrip").Need<Picture>().Color);

    /// <summary>
    /// Empty when no screen is open, which the tests read as being at home.
    /// </summary>
    private string Top => _house.Get<ScreenManager>().GetLastScreen()?.GetType().Name ?? "";

    private bool IsSelected(MenuButtonTypes type) => _house.Get<MenuBottomHUD>().GetMenuButtonsStructByType(type)!.Button.IsSelected;

    /// <summary>
    /// Quits and starts again, so services have to be fetched after this call and not before it.
    /// The stage is set in between, while no game is running, so that the new start finds it.
    /// </summary>
    private void UnlockAllTabs()
    {
        _house.Quit();
        (_house.Stage, _house.IsQuiet) = ("stage_002", true);
        _house.Start();
    }

    private void Tap(string name)
    {
        _house.Host.Tap(name);
        // Half a second lets the screens finish coming and going before the result is read.
        _house.Run(0.5f);
    }
}
