/*
 * Fills a gallery page with big character cards and small currency cards. Prepare changes the
 * player's holdings first and Build then draws them; both take the cards from NeighbourCards, so
 * the prepared ones come first on the page.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Cards;

/// <summary>Cards in each of their states: upgradeable, at the last level, not found and locked. The tab lists them as well.</summary>
public static class CardsPage
{
    public static void Prepare(ILifetimeScope services)
    {
        var currencies = services.Resolve<ICurrencyManager>();
        currencies.AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 1240);
        var cards = NeighbourCards(currencies);
        // Zip ends with the shorter list: the first three cards get 5, 1 and 1 copies and the rest
        // stay as they were. The loop below needs a second card to raise to its last level.
        foreach (var (card, copies) in cards.Zip([5, 1, 1])) card.Add(copies);
        while (!cards[1].isMaxLevel) cards[1].upgradeableSavedData.Upgrade();
    }

    public static void Build(Node root, IResources resources)
    {
        var scope = root.Scene!.Scope!;
        var currencies = scope.Resolve<ICurrencyManager>();
        var cards = NeighbourCards(currencies);
        var page = root.AddChild(resources.CreateLayout("gallery/Cards"));
        foreach (var card in cards.Take(9)) Show("BigCards", CardViewType.Big, card, "");
        foreach (var id in (string[])["idle_currency", "soft_currency", "hard_currency", "generator_card_kettle_cart"])
            Show("SmallCards", CardViewType.Small, currencies.GetCurrency(id)!, "x3");

        void Show(string container, CardViewType type, ICurrency currency, string amount) =>
            scope.Resolve<CardView.Factory>().Create(
                page.Find(container)!, type, new(currency, shouldShowInfo: amount.Length == 0, amount, CardViewColor.IGNORE));
    }

    /// <summary>
    /// False sorts before true and the sort is stable, so own cards precede costumes and otherwise
    /// keep their order.
    /// </summary>
    private static IUpgradeableCurrency[] NeighbourCards(ICurrencyManager currencies) =>
        [.. currencies.GetAllCurrencies<IUpgradeableCurrency>().Where(static c => c.IsCharacter()).OrderBy(static c => c.IsCostume())];
}
