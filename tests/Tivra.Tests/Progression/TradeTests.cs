/*
 * Checks how a trade picks its two currencies by tag, works out the amounts and carries the
 * exchange out, and how the trade service finds trades. CalculateCurrencyAmounts has to succeed
 * before MakeTrade does anything, and it needs two currencies that the player has, with enough of
 * the input.
 */
namespace Tivra.Tests.Progression;

public class TradeTests
{
    private static Town Market(double inputAmount = 10, double multiplier = 1.5) => new Town()
        .Define(new CurrencyData("silver", "common", exchangeValue: 2, tagIds: ["metal"]))
        .Define(new CurrencyData("lead", "", tagIds: ["card"]))
        .Define<IExchangeRateData>(new ExchangeRateData("rate", multiplier))
        .Define<ITradeData>(
            new TradeData("metals", ["metal"], ["metal"], "rate", inputAmount),
            new TradeData("worthless", ["metal"], ["card"], "rate", inputAmount))
        .OpenPlain();

    private static ITrade Trade(Town town, string id = "metals") => town.Load<ITrade, ITradeData>(id)!;

    [Theory]
    [InlineData(10, 1.5, 30)]
    [InlineData(3, 0.175, 2)]
    public void TheOtherSideFollowsFromTheValuesAndIsRoundedUp(double amount, double multiplier, double expected)
    {
        var town = Market(amount, multiplier);
        town.Earn("gold", amount);
        // Earning zero is enough to make silver a currency the player has, and without it there
        // would be no output side.
        town.Earn("silver", 0);
        var trade = Trade(town);

        Assert.True(trade.CalculateCurrencyAmounts(1));
        // The exchange values here double the amount: 10 times 1.5 times 2 is 30, and 3 times
        // 0.175 times 2 is 1.05, rounded up to 2.
        Assert.Equal((new CurrencyAmount("gold", amount), new CurrencyAmount("silver", expected)), (trade.inputCurrencyAmount, trade.outputCurrencyAmount));

        trade.MakeTrade();
        Assert.Equal((0, expected), (town.Owned("gold"), town.Owned("silver")));
    }

    [Fact]
    public void ATradeNeedsTwoCurrenciesThatThePlayerHas()
    {
        var town = Market();
        var trade = Trade(town);
        trade.MakeTrade();
        Assert.Equal("Invalid attempt to call MakeTrade() on Trade id metals", town.log.warnings[^1]);

        town.Earn("gold", 10);
        // Gold alone is not enough, though it carries the tag of both sides: a currency is not
        // traded for itself.
        Assert.False(trade.CalculateCurrencyAmounts(1));

        town.Earn("silver", 1);
        Assert.True(trade.CalculateCurrencyAmounts(1));
        var offer = trade.outputCurrencyAmount;

        town.Earn("gold", -1);
        // With 9 gold the 10 are no longer there. The last offer stays readable, but MakeTrade
        // must not carry it out, so the gold remains at 9.
        Assert.False(trade.CalculateCurrencyAmounts(1));
        Assert.Equal(offer, trade.outputCurrencyAmount);
        trade.MakeTrade();
        Assert.Equal(9, town.Owned("gold"));
    }

    [Fact]
    public void ACurrencyWithoutValueIsNotTraded()
    {
        var town = Market();
        town.Earn("gold", 10);
        town.Earn("lead", 1);

        // Lead is defined without an exchange value, so no amount can be worked out and the output
        // stays at its default.
        Assert.False(Trade(town, "worthless").CalculateCurrencyAmounts(1));
        Assert.Equal(default, Trade(town, "worthless").outputCurrencyAmount);
    }

    [Fact]
    public void TradesAreFoundByTheirTagsOnceTheyExist()
    {
        var town = Market();
        var trades = town.Resolve<ITradeService>();
        Assert.Empty(trades.GetTradesWithInputTag("metal"));
        // Loading makes the trades known to the service, which found none before. It lists them in
        // the order in which they were loaded.
        var (metals, worthless) = (Trade(town), Trade(town, "worthless"));

        Assert.Equal([metals, worthless], trades.GetTradesWithInputTag("metal"));
        Assert.Equal([worthless], trades.GetTradesWithTags(["metal"], ["card"]));
        Assert.Empty(trades.GetTradesWithOutputTag("unknown"));
        // Ids that belong to no trade are skipped without an error.
        Assert.Equal([metals], trades.GetTrades(["metals", "unknown"]));
    }
}
