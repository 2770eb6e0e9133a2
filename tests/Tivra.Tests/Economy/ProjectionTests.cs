/*
 * Checks forecasts of when an amount will be earned and how much comes in by a given moment. The
 * constructor sets up one automated generator that earns 100 a second. Beside it stand a much
 * richer one that is not automated and a boost that is never activated, and neither may count.
 */
using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Tivra.Tests.Economy;

public class ProjectionTests
{
    private readonly TestGame _game = new();
    private readonly IProjectionService _projections;

    public ProjectionTests()
    {
        _game.AddGenerator("inn", payout: 100);
        _game.AddGenerator("mill", payout: 1e9);
        _game.AddBoost("feast", 1000, 8000, ForAll(TIMES_PAYOUT, 2));
        _game.AddBoost("never", 1000, 8000, ForAll(TIMES_PAYOUT, 7));
        _game.Start();
        _game.Generator("mill").Buy();
        _game.Generator("inn").Buy();
        _game.Generator("inn").Automate();
        _projections = _game.Resolve<IProjectionService>();
    }

    /// <summary>
    /// The boost doubles the rate to 0.2 a millisecond for the first 1000 ms. An amount of 0 is
    /// reached at once, and one out of reach gives long.MaxValue without overflowing.
    /// </summary>
    [Theory]
    [InlineData(false, 250, 2500)] // 0.1 a millisecond
    [InlineData(true, 250, 1500)] // 200 in the first second, then 50 at 0.1
    [InlineData(true, 200, 1000)]
    [InlineData(true, 0.5, 2)] // 2.5 goes to the even neighbour
    [InlineData(true, 1.5, 8)] // and so does 7.5
    [InlineData(false, 0, 0)]
    [InlineData(false, 1e300, long.MaxValue - START)]
    public void TheMomentAnAmountIsEarned(bool boosted, double amount, long after)
    {
        if (boosted)
        {
            _game.Boost("feast").Activate();
        }
        Assert.Equal(START + after, _projections.GetTimeToTargetAmount(new CurrencyAmount(GOLD, amount), true));
    }

    [Fact]
    public void EarningsDropWhenABoostEnds()
    {
        var currency = _game.currencies.GetCurrency(GOLD)!;
        Assert.Equal(0, _projections.GetProjectedEarnings(currency, START + 60_000, false).currencyAmount);
        Assert.Equal(6000, _projections.GetProjectedEarnings(currency, START + 60_000, true).currencyAmount, 6);
        _game.Boost("feast").Activate();
        // With false the figure stays at 6000 although the boost has begun; with true it is worked
        // out anew as 1000 x 0.2 + 59,000 x 0.1 = 6100.
        Assert.Equal(6000, _projections.GetProjectedEarnings(currency, START + 60_000, false).currencyAmount, 6);
        Assert.Equal([new(GOLD, 6100)], _projections.GetProjectedEarnings(START + 60_000, true).Select(earned => earned with { currencyAmount = Math.Round(earned.currencyAmount, 6) }));
        // Nothing earns silver, so its moment is long.MaxValue.
        Assert.Equal([long.MaxValue], _projections.GetTimesToTargetAmounts([new("silver", 1)], true));
    }
}
