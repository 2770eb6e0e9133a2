using Brannock.App;
using Brannock.Cards;
using Tivra;

namespace Brannock.Debug;

/// <summary>Cards in each of their states: upgradeable, at the last level, not found and locked.</summary>
public sealed class CardsPage : Component
{
    private const int BUSINESSES = 12, FOR_SALE = 7;

    [Inject] private SmallGame m_game = null!;
    [Inject] private CardView.Factory m_cardViewFactory = null!;

    protected override void Awake()
    {
        m_game.Open(BrannockMain.MAIN_GAME_CONTENT_ID, BUSINESSES, FOR_SALE);
        var currencies = m_game.Resolve<ICurrencyManager>();
        currencies.AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 100);
        var cards = currencies.GetAllCurrencies<IUpgradeableCurrency>().Where(static c => c.IsCharacter()).ToArray();
        cards[0].Add(5);
        while (!cards[1].isMaxLevel) cards[1].upgradeableSavedData.Upgrade();
        foreach (var card in cards) Show("BigCards", CardViewType.Big, card, "");
        foreach (var id in (string[])["idle_currency", "soft_currency", "hard_currency", "generator_card_kettle_cart"]) Show("SmallCards", CardViewType.Small, currencies.GetCurrency(id)!, "x3");
    }

    private void Show(string container, CardViewType type, ICurrency currency, string amount) =>
        m_cardViewFactory.Create(Node.Find(container)!, type, new(currency, shouldShowInfo: amount.Length == 0, amount, CardViewColor.IGNORE));
}
