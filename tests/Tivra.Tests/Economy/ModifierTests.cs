/*
 * Checks how modifier records change a value: which producers they reach, in what order they
 * apply, which amount they use and what a faulty record does. Tests declare boosts holding such
 * records, start the game, activate a boost and pass a number through the modifier manager with
 * Apply. Others work on a single record or category without the manager.
 */
using System.Globalization;
using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Tivra.Tests.Economy;

public class ModifierTests
{
    private readonly TestGame _game = new();

    [Fact]
    public void ARecordCountsOnceAndOnlyForWhomItNames()
    {
        _game.AddGenerator("inn");
        _game.AddGenerator("mill");
        _game.AddBoost("feast", 1000, 1000, ForAll(TIMES_PAYOUT, 2), For("inn", TIMES_PAYOUT, 3), For("mill", TIMES_PAYOUT, 5));
        _game.Start().Boost("feast").Activate();

        // Inn gets 100 x 2 x 3 and mill 100 x 2 x 5. A record counted twice, or one meant for the
        // other producer, would change these products.
        Assert.Equal(600, Apply("inn", 100));
        Assert.Equal(1000, Apply("mill", 100));
        Assert.Equal(100, Apply("inn", 100, _game.Boost("feast")));
        _game.Boost("feast").Deactivate();
        Assert.Equal(100, Apply("inn", 100));
    }

    /// <summary>
    /// The multiplication is listed first, yet the addition runs first: (10 + 5) x 2 = 30. Going by
    /// the order of the list would give 10 x 2 + 5 = 25.
    /// </summary>
    [Fact]
    public void PriorityDecidesTheOrderWhateverTheOrderOfTheRecords()
    {
        _game.AddGenerator("inn");
        _game.AddBoost("feast", 1000, 1000, ForAll(TIMES_PAYOUT, 2), ForAll(PLUS_PAYOUT, 5));
        _game.Start().Boost("feast").Activate();
        Assert.Equal(30, Apply("inn", 10));
    }

    [Fact]
    public void EqualPrioritiesGoByTheIdInTheOrderOfLanguagesNotOfCodes()
    {
        // By character code "B" (66) comes before "a" (97), while a language puts a before b. The
        // test can only tell the two apart where culture data is present, so it is skipped
        // elsewhere.
        Assert.SkipWhen(CultureInfo.InvariantCulture.CompareInfo.Compare("a", "B") > 0, "Without ICU languages have no order");
        var small = new ModifierData(true, "", "a", []);
        small.Initialize(new GeneratorPayoutModifierCategoryData("a", 1, "+"));
        var capital = new ModifierData(true, "", "B", []);
        capital.Initialize(new GeneratorPayoutModifierCategoryData("B", 1, "+"));
        Assert.True(small.CompareTo(capital) < 0);
        Assert.True(capital.CompareTo(small) > 0);
    }

    /// <summary>
    /// The level is an index into the amounts, held at the last one: level 7 of three amounts gives
    /// 5. A negative level or an empty list still throws.
    /// </summary>
    [Fact]
    public void TheLastAmountServesAllHigherLevels()
    {
        var record = new ModifierData(true, "", "", [2, 3, 5]);
        Assert.Equal([2, 5, 5], new[] { 0, 2, 7 }.Select(record.GetAmount));
        Assert.Throws<IndexOutOfRangeException>(() => record.GetAmount(-1));
        Assert.Throws<IndexOutOfRangeException>(() => new ModifierData(true, "", "", []).GetAmount(0));
    }

    [Fact]
    public void AFaultyRecordIsReportedAndTheOthersCount()
    {
        _game.data.AddData<IModifierCategoryData>(new GeneratorPayoutModifierCategoryData("odd", 0, "x"));
        _game.AddGenerator("inn");
        _game.AddBoost("feast", 1000, 1000,
            ForAll(TIMES_PAYOUT), ForAll("odd", 7), ForAll("unknown", 7), new ModifierData(false, "", TIMES_PAYOUT, [7]), ForAll(TIMES_PAYOUT, 2));
        _game.Start();
        Assert.IsType<DataException>(Assert.Single(_game.log.exceptions));

        _game.log.exceptions.Clear();
        _game.Boost("feast").Activate();
        _game.log.exceptions.Clear();
        // Only the last record may count, 100 x 2 = 200. The 7s belong to records with a bad
        // symbol, an unknown category or an empty target id, and would show in the result.
        Assert.Equal(200, Apply("inn", 100));
        Assert.Equal(2, _game.log.exceptions.Count);
        Assert.Contains(_game.log.exceptions, exception => exception.Message == "Invalid symbol [x] found for the ModifierCategoryData odd.");
    }

    /// <summary>
    /// The value is a length in milliseconds, so "+" takes amount x 1000 off, stopping at 1, and
    /// "*" divides. An unknown symbol leaves the value as it was.
    /// </summary>
    [Theory]
    [InlineData("+", 1.5, 10000, 8500)]
    [InlineData("+", 20, 10000, 1)]
    [InlineData("*", 4, 1000, 250)]
    [InlineData("*", 0.5, 1000, 2000)]
    [InlineData("x", 4, 1000, 1000)]
    public void SpeedTakesSecondsOffOrDivides(string operation, double amount, double before, double after)
    {
        new CollectorSpeedModifierCategoryData("speed", 0, operation).Apply(amount, ref before);
        Assert.Equal(after, before);
    }

    [Fact]
    public void LooksUpWhoModifiesWhom()
    {
        _game.AddGenerator("inn");
        _game.AddGenerator("mill");
        _game.AddCollector("well", 1, 1, 1);
        _game.AddBoost("all", 1, 1, ForAll(TIMES_PAYOUT, 2));
        _game.AddBoost("one", 1, 1, For("mill", TIMES_SPEED, 2), For("well", TIMES_COLLECTOR_SPEED, 2));
        _game.Start();
        var modifiers = _game.Resolve<IModifierManager>();

        // Neither boost has been activated, so these lookups go by what the records name and not
        // by what is in force.
        Assert.Equal(["all", "one"], modifiers.GetModifiersAffectingModifiable(DataId("mill")).Select(modifier => modifier.modifierId).Order());
        Assert.Equal(["all"], modifiers.GetModifiersAffectingModifiable<GeneratorPayoutModifierCategoryData>(DataId("mill")).Select(modifier => modifier.modifierId));
        Assert.Equal([_game.Generator("inn"), _game.Generator("mill")], modifiers.GetModifiablesAffectedByModifier("all"));
        Assert.Equal([_game.Generator("mill")], modifiers.GetModifiablesAffectedByModifier<GeneratorSpeedModifierCategoryData>("one"));
        Assert.Empty(modifiers.GetModifiersAffectingModifiable("nobody"));

        _game.events.Dispatch(_game.events.Get<ClearContentPlayerEvent>());
        Assert.Empty(modifiers.GetAllModifiersOfType<IModifier>());
    }

    private double Apply(string producerId, double value, params IModifier[] excluded)
    {
        _game.Resolve<IModifierManager>().ApplyModifiers<GeneratorPayoutModifierCategoryData>(_game.Generator(producerId), ref value, excluded);
        return value;
    }
}
