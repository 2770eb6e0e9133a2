/*
 * Checks the prices, affordable counts, cycle lengths and payouts that the economy works out, on a
 * game with one generator called inn. Most tests go through Buy, which starts the game and buys
 * the first unit, so the prices asked for begin with the second unit. Boosts are declared before
 * that call and activated after it.
 */
using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Tivra.Tests.Economy;

public class EconomyTests
{
    private readonly TestGame _game = new();

    /// <summary>
    /// The k-th further unit costs unitCost + unitCost x (growth - 1) x growth^(k - 1), rounded up:
    /// for 10 and 1.5 the third is 10 + 5 x 2.25 = 21.25, so 22. Three units cost 15 + 18 + 22 =
    /// 55, where rounding only the sum of 53.75 would give 54.
    /// </summary>
    [Theory]
    [InlineData(10, 1.5, new[] { 15.0, 18, 22 })] // 15, 17.5, 21.25
    [InlineData(100, 2, new[] { 200.0, 300, 500, 900 })]
    [InlineData(4, 1.07, new[] { 5.0, 5, 5 })] // 4.28, 4.2996, 4.320572
    [InlineData(60, 1, new[] { 60.0, 60, 60 })]
    public void EveryUnitIsRoundedUpBeforeTheSum(double unitCost, double growth, double[] costs)
    {
        Buy(unitCost: unitCost, growth: growth);
        for (var units = 1; units <= costs.Length; units++)
        {
            Assert.Equal(costs.Take(units).Sum(), _game.economy.GetIncrementGeneratorUnitCost(units, _game.Generator("inn")));
        }
    }

    /// <summary>
    /// Two units cost 15 + 18 = 33, so an exact match is enough. A cap of -1 means no cap, while 0
    /// and -2 allow nothing. Negative gold and NaN buy nothing.
    /// </summary>
    [Theory]
    [InlineData(14.9, -1, 0)]
    [InlineData(32.9, -1, 1)]
    [InlineData(33, -1, 2)]
    [InlineData(1000, 2, 2)]
    [InlineData(1000, 0, 0)]
    [InlineData(1000, -2, 0)]
    [InlineData(-1, -1, 0)]
    [InlineData(double.NaN, -1, 0)]
    public void AffordableUnits(double gold, int cap, int units)
    {
        Buy(unitCost: 10, growth: 1.5);
        _game.gold = gold;
        Assert.Equal(units, _game.economy.GetMaxAffordableUnits(_game.Generator("inn"), true, cap));
    }

    /// <summary>
    /// Gold sets no practical limit in these cases (free units, a flat or falling price, infinite
    /// gold), so MAX_AFFORDABLE_UNITS has to end the count.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 10)]
    [InlineData(10, 1, 1e300)]
    [InlineData(10, 0.9, 1e300)]
    [InlineData(10, 1.05, double.PositiveInfinity)]
    public void CountingUnitsEnds(double unitCost, double growth, double gold)
    {
        Buy(unitCost: unitCost, growth: growth);
        _game.gold = gold;
        Assert.Equal(Tivra.Economy.MAX_AFFORDABLE_UNITS, _game.economy.GetMaxAffordableUnits(_game.Generator("inn"), true, -1));
    }

    [Fact]
    public void TheWayToTheNextTargetCapsTheCount()
    {
        Buy(unitCost: 1, ladder: [3, 10]);
        var inn = _game.Generator("inn");
        _game.gold = 100;
        // One unit is owned after Buy, so the target at 3 is two away. Past the last target the
        // answer is 0, although plenty of gold is left.
        Assert.Equal(2, _game.economy.GetAffordableUnitsToNextTarget(inn));
        inn.IncrementGeneratorUnit(2);
        Assert.Equal(7, _game.economy.GetAffordableUnitsToNextTarget(inn));
        inn.IncrementGeneratorUnit(7);
        Assert.Equal(0, _game.economy.GetAffordableUnitsToNextTarget(inn));
    }

    [Fact]
    public void AModifiedCostIsNotRoundedAgain()
    {
        _game.AddBoost("sale", 1000, 1000, ForAll(TIMES_COST, 0.25));
        Buy(unitCost: 10, growth: 1.5);
        _game.Boost("sale").Activate();
        var inn = _game.Generator("inn");
        // The boost works on prices already rounded up: 15 and 18 become 3.75 and 4.5. Rounding
        // again would make 4 + 5 = 9, and 8.25 gold would no longer buy both.
        Assert.Equal(3.75 + 4.5, _game.economy.GetIncrementGeneratorUnitCost(2, inn));
        Assert.Equal(33, _game.economy.GetIncrementGeneratorUnitCost(2, inn, applyModifiers: false));
        _game.gold = 8.25;
        Assert.Equal(2, _game.economy.GetMaxAffordableUnits(inn, true, -1));
    }

    /// <summary>
    /// The length in milliseconds is divided by the speed and rounded. It never drops below 1 (1000
    /// / 2500 = 0.4 gives 1), and a speed of 0 gives long.MaxValue.
    /// </summary>
    [Theory]
    [InlineData(5.001f, 2, 2500)] // 2500.5 goes to the even neighbour
    [InlineData(5.003f, 2, 2502)] // and so does 2501.5
    [InlineData(1, 4, 250)]
    [InlineData(1, 0.5, 2000)]
    [InlineData(1, 2500, 1)]
    [InlineData(1, 0, long.MaxValue)]
    public void Durations(float seconds, double speed, long duration)
    {
        _game.AddBoost("wind", 1000, 1000, ForAll(TIMES_SPEED, speed));
        Buy(seconds: seconds);
        _game.Boost("wind").Activate();
        Assert.Equal(duration, _game.economy.GetDuration(_game.Generator("inn"), true));
    }

    [Fact]
    public void PayoutCountsUnitsAndPowerCountsModifiers()
    {
        _game.AddBoost("feast", 1000, 1000, For("inn", TIMES_PAYOUT, 3), ForAll(PLUS_PAYOUT, 6), new ModifierData(false, "stage", TIMES_POWER, [2.5]));
        Buy(payout: 1.5);
        var inn = _game.Generator("inn");
        inn.IncrementGeneratorUnit(19);
        Assert.Equal(30, inn.payout);
        _game.Boost("feast").Activate();
        Assert.Equal(108, inn.payout); // (30 + 6) x 3
        Assert.Equal(30, _game.economy.GetPayout(inn));
        var stage = _game.Resolve<IEntityCache>().GetEntity<IStage>("stage")!;
        Assert.Equal(10, _game.economy.GetAscensionPower(stage, true, 4));
        Assert.Equal(4, _game.economy.GetAscensionPower(stage, false, 4));
    }

    [Fact]
    public void UnitsThatCannotBeBoughtCostNothingAndAreReported()
    {
        _game.AddGenerator("inn", unitCost: 10, growth: 1.5);
        _game.Start();
        Assert.Equal(0, _game.economy.GetIncrementGeneratorUnitCost(1, _game.Generator("inn")));
        Assert.Equal(0, _game.economy.GetIncrementGeneratorUnitCost(0, _game.Generator("inn")));
        Assert.Equal(
            [
                "Attempting to get increment progression cost when the current generator unit is 0",
                "Attempting to get the cost of an invalid generatorUnit value. Has the Generator been purchased?",
            ],
            _game.log.exceptions.OfType<InvalidGeneratorUnitException>().Select(exception => exception.Message));
    }

    private void Buy(double payout = 1, float seconds = 1, double unitCost = 0, double growth = 1, int[]? ladder = null)
    {
        _game.AddGenerator("inn", payout, seconds, unitCost, growth, ladder: ladder);
        _game.Start().Generator("inn").Buy();
    }
}
