/*
 * Sets up three gallery pages on stage_003, each with GiveCards as its Prepare step, that differ
 * in what follows: opening the trade screen, pointing the camera at the stall's balloon, or
 * editing the data to blank the trade button resource.
 */
using Autofac;
using Brannock.App;
using Brannock.World;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Progression;

/// <summary>The trade stall in the gallery, for a player with cards to spare.</summary>
public static class TradePages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        new("Trade", "stage_003", static services => services.Resolve<TradeManager>().OpenTradeScreen()) { Prepare = GiveCards },
        new("Trade stall", "stage_003", LookAtTheStall) { Prepare = GiveCards },
        new("Trade balloon", "stage_003") { Prepare = GiveCards, EditData = RemoveStall },
    ];

    private static void LookAtTheStall(ILifetimeScope services) =>
        services.Resolve<TamselCamera>().MoveToObject(services.Resolve<TradeManager>().TradeViewBalloon!, 0, 1);

    /// <summary>
    /// Changes the first entry in place; data without that array, or with an empty one, makes this
    /// throw.
    /// </summary>
    private static void RemoveStall(JObject data) => data["IContentResourcesData"]![0]!["_tradeButtonResource"] = "";

    private static void GiveCards(ILifetimeScope services)
    {
        var currencies = services.Resolve<ICurrencyManager>();
        currencies.AddCurrencyAmount("generator_card_kettle_cart", 14);
        currencies.AddCurrencyAmount("character_card_waddlesworth", 1);
    }
}
