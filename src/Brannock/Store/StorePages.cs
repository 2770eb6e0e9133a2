/*
 * Lists sample pages that open the store's screens, or start a purchase, with prepared contents.
 * Each entry of All holds a name, a stage, a delegate that shows the page, and Prepare, which sets
 * up balances, businesses and a card. The delegates resolve what they need from the scope they are
 * handed when they are called, so building the list touches no service.
 */
using Autofac;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>This feature's pages of the gallery.</summary>
public static class StorePages
{
    private const string STAGE = "stage_004";

    public static IReadOnlyList<GamePage> All { get; } =
    [
        Page("Market", static services => services.Resolve<StoreGuide>().Open(StoreItemCategory.GACHA)),
        Page("Basket", OpenBasket),
        Page("Basket odds", static services => services.Screen<GachaOddsScreen>().Show(
            new("Grand basket", new(GrandBasket(services), services.Resolve<IRewardManager>())))),
        Page("Buy this", static services => services.Screen<ConfirmPurchaseScreen>().Show(
            new(services.Resolve<IStoreManager>().GetProduct("gacha_gold")!, static () => { }))),
        Page("Practice shop", static services => services.Resolve<IStoreManager>().BuyProduct("pearls_cup", null)),
        Page("Still missing", ShowMissing),
        Page("Sunshine Club", static services => services.Screen<SubscriptionScreen>().Show(new(new(null)))),
    ];

    /// <summary>
    /// Gives each page the same stage and preparation, so an entry needs only a name and what it
    /// shows.
    /// </summary>
    private static GamePage Page(string name, Action<ILifetimeScope> show) => new(name, STAGE, show) { Prepare = Prepare };

    private static void Prepare(ILifetimeScope services)
    {
        GalleryTown.BuyBusinesses(services, 4);
        var currencies = services.Resolve<ICurrencyManager>();
        // Set replaces the balance, so these three come out the same whatever was there; the
        // amounts added below come on top.
        currencies.SetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, 385);
        currencies.SetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 1240);
        currencies.SetCurrencyAmount(TivraExtensions.ASCENSION_CURRENCY_ID, 20);
        currencies.AddCurrencyAmount("character_card_gale", 1);
        var business = services.Resolve<IContent>().latestStage.generatorEntities[1]!;
        // Adds the exact price first, so the business can be automated whatever the balance was.
        currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, business.costToAutomate);
        business.Automate();
    }

    /// <summary>Money, a business, a card that gets full, a new rare one and one of the family.</summary>
    private static void OpenBasket(ILifetimeScope services)
    {
        // The two copies of character_card_gale join the one from Prepare: 1 + 2 = 3 if there were
        // none before.
        CurrencyAmount[] amounts =
        [
            new(TivraExtensions.HARD_CURRENCY_ID, 5), new("generator_card_sock_dryer", 1), new("character_card_gale", 2),
            new("character_card_lunetta", 1), new("character_card_tilly_e3", 2),
        ];
        // Given before the screen opens, which gets the same array to show.
        services.Resolve<Wallet>().Give(amounts, new(AnalyticsItemType.None, "gallery"));
        services.Screen<UIGachaScreen>().Show(new("gacha_epic", amounts, GrandBasket(services), canReroll: true));
    }

    private static void ShowMissing(ILifetimeScope services)
    {
        var card = services.Card("character_card_gale");
        var data = new BuyMissingItemData(card.GetLevelUpgradeData(2)!.upgradeRequirements, static () => { });
        services.Screen<BuyMissingItemScreen>().Show(services.Resolve<BuyMissingItemScreenController.Factory>().Create(data));
    }

    /// <summary>
    /// A reward of another type under this id fails at the cast.
    /// </summary>
    private static IGachaReward GrandBasket(ILifetimeScope services) =>
        (IGachaReward)services.Resolve<IRewardManager>().GetReward("gacha_epic")!;
}
