/*
 * Gives the offer tests their shared steps: moving the server's clock, restarting with remote
 * settings, starting an offer and sitting through a video. Steps that the game has to react to
 * also run the house briefly, so callers can assert straight afterwards.
 */
using Brannock.App;
using Brannock.Offers;
using Brannock.Tests.App;
using Brannock.Tests.Store;
using Tivra;

namespace Brannock.Tests.Offers;

internal static class ShopperExtensions
{
    /// <summary>
    /// Jumps the server's clock instead of playing the time through, then runs 0.8 seconds so that
    /// timers notice. A negative span puts the clock back.
    /// </summary>
    public static void Pass(this GameHouse house, TimeSpan time)
    {
        house.Get<ServerTime>().AddDebugTime((float)time.TotalSeconds);
        house.Run(0.8f);
    }

    /// <summary>Lets the gull and the bonus video come; the stories stay out.</summary>
    public static void Wake(this GameHouse house) => house.Get<StartOverrides>().IsQuiet = false;

    public static void RestartWith(this GameHouse house, params (string Key, string Value)[] settings)
    {
        house.Quit();
        house.Open();
        // The settings go in after opening and before the town is reached, so that they are there
        // while the game loads.
        foreach (var (key, value) in settings) house.Server.RemoteSettings[key] = value;
        house.WaitForTown();
        house.Run(0.5f);
    }

    public static ISpecialOffer Offer(this GameHouse house, string id) => house.Get<OfferCollection>().WithID(id)!;

    public static void StartOffer(this GameHouse house, string id)
    {
        house.Offer(id).StartSpecialOffer(house.Get<ITimerService>().timestamp, isLocalTriggered: true);
        house.Run(0.1f);
    }

    public static void WatchVideo(this Shopper shopper)
    {
        // Waits for the video to open before waiting for it to close; otherwise the second wait
        // would be over at once.
        shopper.House.RunUntil(() => shopper.Top is PracticeVideoScreen, limit: 5);
        shopper.House.RunUntil(() => shopper.Top is not PracticeVideoScreen, limit: 10);
        shopper.House.Run(0.4f);
    }
}
