/*
 * Drives a GameHouse to the regatta, through it and home again, so that tests can speak in a
 * player's steps. Sail and GoHome both open the balloon, confirm and leave the change of scenes to
 * Arrive. Most steps run the game for a moment after their tap, since the result only shows once
 * frames have passed. OpenBalloon needs a balloon to be there, and so do both journeys.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.LiveEvents;
using Brannock.Tests.App;
using Brannock.Ui;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Tests.LiveEvents;

/// <summary>A player in chapter 3 who goes to the regatta. On the test's date its edition 83 has run for 10 of its 24 hours.</summary>
internal static class Sailor
{
    public const string REGATTA = "event_001.lantern_regatta";
    public const string LANTERNS = REGATTA + "_idle_currency", PAPER_BOATS = REGATTA + "_soft_currency";
    public const int EDITION = 83;
    public const double HOURS_LEFT = 14;

    public static GameHouse NewHouse() => new() { Stage = "stage_003", IsQuiet = true };

    /// <summary>
    /// Null without a balloon; a second balloon makes it throw, so tests also notice a doubled
    /// event.
    /// </summary>
    public static EventBalloonData? Balloon(this GameHouse house) => house.Get<ContentEventManager>().Balloons.SingleOrDefault();

    public static double Amount(this GameHouse house, string currencyId) => house.Get<ICurrencyManager>().GetCurrencyAmount(currencyId);

    public static void Earn(this GameHouse house, string currencyId, double amount) =>
        house.Get<ICurrencyManager>().AddCurrencyAmount(currencyId, amount);

    public static bool Sees<T>(this GameHouse house) => house.Get<ScreenManager>().IsShown<T>();

    /// <summary>
    /// Waits for the disk first, so that writes still under way are counted. The underscore after
    /// the number keeps edition 8 from matching the files of 83.
    /// </summary>
    public static string[] EditionFiles(this GameHouse house, int edition = EDITION)
    {
        house.WaitForDisk();
        return Directory.GetFiles(house.SaveFolder, $"{REGATTA}_{edition}_*");
    }

    public static void Press(this GameHouse house, string name)
    {
        house.Host.Tap(name);
        house.Run(0.6f);
    }

    /// <summary>Moves the clocks of the server and the game on.</summary>
    public static void PassHours(this GameHouse house, double hours)
    {
        house.Time.Advance(TimeSpan.FromHours(hours));
        // The game's time is copied from the server's clock, which therefore has to advance first.
        house.Get<ServerTime>().Set(house.Server.Clock.UtcNow);
        house.Run(1);
    }

    public static void Poll(this GameHouse house)
    {
        var poller = house.Get<CalendarPoller>();
        poller.Poll();
        house.RunUntil(() => !poller.IsChecking);
    }

    public static void OpenBalloon(this GameHouse house)
    {
        house.CloseScreens();
        house.Host.Tap(house.Balloon()!.Node);
        house.Run(1);
    }

    public static void CloseScreens(this GameHouse house)
    {
        // Screens that are just about to open get a moment to appear, or they would escape the
        // closing.
        house.Run(0.2f);
        house.Get<ScreenManager>().HideAllScreens();
        house.Run(0.5f);
    }

    public static void Name(this GameHouse house, string nickname)
    {
        house.Get<SkelmirSDK>().Player.UpdateNickname(nickname, null, null);
        house.Run(0.3f);
    }

    public static void Sail(this GameHouse house, string nickname = "Tester")
    {
        house.Name(nickname);
        house.OpenBalloon();
        house.Host.Tap("EventRewardScreen//ConfirmButton");
        house.Arrive();
    }

    public static void GoHome(this GameHouse house)
    {
        house.OpenBalloon();
        house.Host.Tap("Inside//ConfirmButton");
        house.Arrive();
    }

    public static void Arrive(this GameHouse house)
    {
        // The init scene is awaited first; otherwise the town being left could pass for the one
        // arrived at.
        house.RunTo(SceneNames.TIVRA_INIT);
        house.WaitForTown();
        house.Run(0.5f);
    }

    /// <summary>Buys the first business of the town that is played and has it run by itself.</summary>
    public static void AutomateFirstBusiness(this GameHouse house)
    {
        var business = house.Get<IContent>().currentStage!.generatorEntities[0]!;
        // Pays for buying and automating in one sum. The idle currency is that of the content
        // being played, so this works in the town as well as at the regatta.
        house.Earn(house.Get<CurrencyService>().IdleCurrency!.staticDataId, business.costToBuy + business.costToAutomate);
        business.Buy();
        house.EndCelebrations();
        house.Earn(business.GetUpgradeableCurrencyId()!, 0);
        business.Automate();
        house.EndCelebrations();
    }
}
