/*
 * Opens the regatta page and checks that its business list, its badge and its upgrade prices fit
 * the regatta alone. xUnit makes a new instance for each test, so both start from a regatta of
 * their own, which the constructor runs until it is ready. The tests give cards or Buttons, end
 * the celebrations these cause, and only then tap through the screens.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Engine;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Tests.World;

/// <summary>The regatta borrows some of the town's businesses, with their cards.</summary>
public sealed class RegattaBusinessTests : IDisposable
{
    private const string BUTTONS = TivraExtensions.SOFT_CURRENCY_ID, TAG = "tag_generator_card";

    private readonly GalleryHouse _regatta = new("Regatta", hasFixedNumbers: false);

    public RegattaBusinessTests()
    {
        // The button is the sign that the regatta's screen has come up; the two seconds after it
        // let the screen settle before the first tap.
        _regatta.Host.RunUntil(() => _regatta.Host.Loop.Scenes.FindActive("LeaderboardButton") is not null);
        _regatta.Host.Run(2);
    }

    public void Dispose() => _regatta.Dispose();

    private UIGeneratorListScreen List => _regatta.Get<ScreenManager>().GetScreen<UIGeneratorListScreen>();

    private void Tap(Node node)
    {
        _regatta.Host.Tap(node);
        // A second for whatever the tap opens, since the next step looks for nodes on it.
        _regatta.Host.Run(1);
    }

    [Fact]
    public void Its_list_and_its_badge_know_only_its_own_businesses()
    {
        var marks = _regatta.Get<NotificationManager>();
        _regatta.Currencies.AddCurrencyAmount("generator_card_moon_bakery", 1);
        _regatta.Currencies.AddCurrencyAmount("generator_card_sock_dryer", 1);
        _regatta.EndCelebrations();
        _regatta.Host.Run(1);
        // Two new cards were added, but the badge counts one: the sock dryer's. The moon bakery is
        // no business of the regatta.
        Assert.Equal(1, marks.GetNewNotificationsWithTag(TAG));

        Tap(_regatta.Host.Find("generatorsTab"));
        // Six rows: the first three have no waiting text, the others name the place that they wait
        // for.
        Assert.Equal(
            ["", "", "", "Waits at Paper Boat Bay", "Waits at Paper Boat Bay", "Waits at Duck Island"],
            List.GeneratorItems.Select(static row => row.Node.Need<Label>("AvailableText").Text));
        // Opening the list clears the mark of the card it shows. The moon bakery's mark has to
        // stay, as its card was not seen here.
        Assert.Equal((0, true), (marks.GetNewNotificationsWithTag(TAG), marks.HasNewNotification("generator_card_moon_bakery")));
    }

    [Fact]
    public void An_upgrade_shows_the_Buttons_that_it_takes()
    {
        _regatta.Currencies.AddCurrencyAmount("generator_card_kettle_cart", 2);
        // The upgrade takes 20 of these 25, which leaves the 5 checked at the end.
        _regatta.Currencies.SetCurrencyAmount(BUTTONS, 25);
        _regatta.EndCelebrations();
        _regatta.Host.Run(1);
        Assert.Equal(1, _regatta.Get<NotificationManager>().GetUpdateNotificationsWithTag(TAG));
        // Amount and icon are compared as a pair, first in the row of the list and then on the
        // upgrade screen, so both places must agree.
        var price = ("20", _regatta.Get<AssetService>().GetCurrencySprite(BUTTONS));

        Tap(_regatta.Host.Find("generatorsTab"));
        var row = List.GeneratorItems[0].Node;
        Assert.Equal(price, (row.Need<Label>("UpgradeButtonValueText").Text, row.Need<Picture>("UpgradeButtonValueIcon").Sprite));
        Tap(row);
        var screen = _regatta.Get<ScreenManager>().GetScreen<UpgradeGeneratorScreen>();
        Assert.Equal(price, (screen.Node.Need<Label>("PriceText").Text, screen.Node.Need<Picture>("PriceIcon").Sprite));
        Tap(screen.UpgradeButton.Node);
        Assert.Equal(5, _regatta.Currencies.GetCurrencyAmount(BUTTONS));
    }
}
