/*
 * Buys one card for Sunbeams through the real layout, once with one Sunbeam too few and once with
 * the exact price. Each try is checked by the callback count, both balances and the analytics
 * reports. The reports are attached after the setup and before the first click, so they cover just
 * the two tries.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.Store;

public sealed class AscensionRewardItemTests : IDisposable
{
    private const string SUNBEAMS = TivraExtensions.ASCENSION_CURRENCY_ID;

    private readonly GameHouse _house = new();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_card_costs_its_price_in_Sunbeams_and_nothing_when_they_are_too_few()
    {
        _house.Start();
        var currencies = _house.Get<ICurrencyManager>();
        // Takes the first card that has a price in Sunbeams; the index throws if the content has
        // none.
        var card = currencies.GetAllCurrencies<IUpgradeableCurrency>(static c => c.currencyData is CorvaneUpgradeableCurrencyData { ascensionCurrencyValue: > 0 })[0];
        var price = ((CorvaneUpgradeableCurrencyData)card.currencyData).ascensionCurrencyValue;
        var bought = 0;
        var item = _house.Get<Instantiator>().CreateLayout<UIAscensionRewardItem>("parts/AscensionRewardItem", _house.Get<GameRoots>().Screens);
        item.Setup(card.staticDataId, _ => bought++);
        var owned = currencies.GetCurrencyAmount(card.staticDataId);
        var reports = new Analytics.Reports(_house);

        currencies.SetCurrencyAmount(SUNBEAMS, price - 1);
        Buy();
        Assert.Equal((0, price - 1, owned), (bought, currencies.GetCurrencyAmount(SUNBEAMS), currencies.GetCurrencyAmount(card.staticDataId)));
        // Expecting no lines means that the refused click must not be reported either.
        reports.Expect();
        // The exact price is the lowest amount that may succeed, and it has to leave 0.
        currencies.SetCurrencyAmount(SUNBEAMS, price);
        Buy();
        Assert.Equal((1, 0, owned + 1), (bought, currencies.GetCurrencyAmount(SUNBEAMS), currencies.GetCurrencyAmount(card.staticDataId)));
        reports.Expect(
            $"ascensionCurrencyOut currencyAmount={price}.0 currencySource=Store currencySubsource={card.staticDataId}",
            $"currencyOut crypto amount={price} source=Store subsource=stage_001 itemName={card.staticDataId}",
            "cardsIn currencyAmount=1.0 currencySource=Store currencySubsource=common_card",
            $"currencyIn cards amount=1 source=BoughtBusinessCard subsource={card.staticDataId}");

        // The house runs on after the click, so that whatever follows in later frames is counted
        // too.
        void Buy()
        {
            item.BuyButton.Click();
            _house.Run(1);
        }
    }
}
