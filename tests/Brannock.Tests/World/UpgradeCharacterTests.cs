/*
 * Plays through the characters tab of a whole game: finding a new card, upgrading it, wearing a
 * costume and asking about a locked neighbour. Each test gives cards first, lets MeetThem get the
 * story and celebrations out of the way, and then taps. The house is new for each test, and
 * Dispose makes a test fail if the game logged an error at any time.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.World;

public sealed class UpgradeCharacterTests : IDisposable
{
    private const string SPLASH = "character_card_splash", BUTTONS = TivraExtensions.SOFT_CURRENCY_ID, NEWS = "charactersTab/NotificationBox/NewNotification";

    private readonly GameHouse _house = new GameHouse().Start();

    public void Dispose()
    {
        _house.Dispose();
        // Checked after the house is closed, so errors from closing count as well. The folders and
        // the host are gone by then even if this fails.
        Assert.Empty(_house.Errors);
    }

    private ICurrencyManager Currencies => _house.Get<ICurrencyManager>();

    private void Tap(string name)
    {
        _house.Host.Tap(name);
        _house.Run(1);
    }

    /// <summary>Whoever comes tells a story first.</summary>
    private void MeetThem()
    {
        // The story needs time to start before it can be ended, and the last second lets the town
        // come back.
        _house.Run(3);
        _house.EndCelebrations();
        _house.Run(1);
    }

    [Fact]
    public void A_new_card_is_found_upgraded_and_helps_its_business_at_once()
    {
        var business = _house.Get<IContent>().currentStage!.FindEntityByGeneratorId("generator_puddle_course")!;
        business.Buy();
        Currencies.AddCurrencyAmount(SPLASH, 2);
        // Two copies are enough for the upgrade but 10 Buttons are not, so the first tap must lead
        // to the offer of what is missing.
        Currencies.SetCurrencyAmount(BUTTONS, 10);
        MeetThem();
        Assert.True(_house.Shows(NEWS));
        Tap("charactersTab");
        Tap("FoundContainer/CharacterItem");
        Assert.False(_house.Shows(NEWS));

        // Read before the upgrade, as the later check compares against this payout.
        var (payout, card) = (business.payout, Currencies.GetCurrency<IUpgradeableCurrency>(SPLASH)!);
        Tap("UpgradeButton");
        Assert.IsType<BuyMissingItemScreen>(_house.Get<ScreenManager>().GetLastScreen());
        Tap("CancelButton");
        // Cancelling costs nothing: level 0 and both copies remain.
        Assert.Equal((0, 2), (card.level, card.Get()));

        Currencies.SetCurrencyAmount(BUTTONS, 50);
        _house.Run(2);
        Tap("UpgradeButton");
        // The upgrade takes both copies and 20 of the 50 Buttons.
        Assert.Equal((1, 0, 30), (card.level, card.Get(), Currencies.GetCurrencyAmount(BUTTONS)));
        // The card's factor rises from 1.25 to 1.5. The old one is already in the payout, so it is
        // divided out: 100 would become 120.
        Assert.Equal(payout * 1.5 / 1.25, business.payout, tolerance: 1e-9);
        Assert.False(_house.Shows("UICharacterListScreen") || _house.Shows("UpgradeButton"));
    }

    [Fact]
    public void The_list_dresses_whoever_has_only_a_costume_and_explains_a_lock()
    {
        Currencies.AddCurrencyAmount("costume_card_splash_diver", 1);
        MeetThem();
        Tap("charactersTab");
        // Splash's own card was never given; the costume alone puts the neighbour among those
        // found, under the costume's name.
        Assert.Equal("Diver Splash", _house.TextOf("FoundContainer/CharacterItem/CardView/NameBack/NameText"));
        _house.Host.Find("LockedContainer/CharacterItem").Need<Button>().Click();
        // A single frame, where Tap would run a whole second, so the floating text is read as soon
        // as it appears.
        _house.Host.Frame();
        Assert.Equal("This neighbour moves in later.", _house.TextOf("FloatingText/DescriptionText"));
    }

    [Fact]
    public void An_outfit_that_is_new_and_can_be_upgraded_says_both()
    {
        Currencies.AddCurrencyAmount(SPLASH, 1);
        Currencies.AddCurrencyAmount("costume_card_splash_diver", 50);
        MeetThem();
        Tap("charactersTab");
        Tap("FoundContainer/CharacterItem");
        // Both marks hang on the same parent, so the second is looked up from the first.
        var (star, mark) = (_house.Host.Find("CostumeContainer//NewBadge"), _house.Host.Find("CostumeContainer//NewBadge").Parent!.Find("Mark")!);
        Assert.EndsWith("upgrade", mark.Need<Picture>().Sprite!.Name, StringComparison.Ordinal);
        // Each has to stay visible beside the other.
        Assert.False(star.Rect!.World.Overlaps(mark.Rect!.World));
    }
}
