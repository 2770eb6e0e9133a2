/*
 * Opens a small game with the main content, brings some character cards into different states and
 * then draws big and small card views of them. The game has to be open before its currency manager
 * is resolved.
 */
using Autofac;
using Brannock.App;
using Brannock.Cards;
using Tivra;

namespace Brannock.Debug;

/// <summary>Cards in each of their states: upgradeable, at the last level, not found and locked. The tab lists them as well.</summary>
public static class CardsPage
{
    private const int BUSINESSES = 12, FOR_SALE = 7;

    public static void Build(Node root, IResources resources)
    {
        var scope = root.Scene!.Scope!;
        var game = scope.Resolve<SmallGame>();
        game.Open(ContentIdentity.MAIN_GAME_CONTENT_ID, BUSINESSES, FOR_SALE);
        var currencies = game.Resolve<ICurrencyManager>();
        currencies.AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 1240);
        var cards = currencies.GetAllCurrencies<IUpgradeableCurrency>().Where(static c => c.IsCharacter()).ToArray();
        // States go by position in the list: the first card gets 5 copies, the second is raised
        // until it is at its last level, the last gets 3 copies.
        cards[0].Add(5);
        cards[^1].Add(3);
        while (!cards[1].isMaxLevel) cards[1].upgradeableSavedData.Upgrade();

        root.Add<GamePlanes>();
        var page = root.AddChild(resources.CreateLayout("gallery/Cards"));
        foreach (var card in cards.Take(9)) Show("BigCards", CardViewType.Big, card, "");
        foreach (var id in (string[])["idle_currency", "soft_currency", "hard_currency", "generator_card_kettle_cart"]) Show("SmallCards", CardViewType.Small, currencies.GetCurrency(id)!, "x3");

        // An empty amount turns the info on, so big cards show it and the small ones, with "x3",
        // do not.
        void Show(string container, CardViewType type, ICurrency currency, string amount) =>
            scope.Resolve<CardView.Factory>().Create(page.Find(container)!, type, new(currency, shouldShowInfo: amount.Length == 0, amount, CardViewColor.IGNORE));
    }
}
