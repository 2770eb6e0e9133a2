/*
 * Runs one table of goal kinds through a single test, which checks the target a goal sets for
 * itself and the events that move it. A row holds the goal's data, what happens before and after
 * its activation, and the expected target and progress. The test builds a new Town for the row, so
 * rows share no game state. The order Before, Activate, Play decides what counts as earlier and
 * what as new.
 */
using Tivra.Fixtures;

namespace Tivra.Tests.Progression;

public class GoalKindTests
{
    /// <summary>
    /// Target and Progress are expected results, compared with the goal once Play has run. A row
    /// leaves Before out where its goal needs no earlier events.
    /// </summary>
    private sealed record Kind(GoalData Data, Action<Town> Play, double Target, double Progress)
    {
        /// <summary>What happened before the goal was offered.</summary>
        public Action<Town> Before { get; init; } = _ => { };
    }

    private static readonly TagConsumerData _metal = new(true, ["metal"]);
    private static readonly TagConsumerData _cards = new(false, ["card"]);

    /// <summary>
    /// Play mixes events that count with ones that must not. Earning 40 gold, losing 15 and gaining
    /// 7 gems makes 40, as a loss takes nothing back. Five forge units through Town.Buy are one
    /// purchase and four added units, so "buy one kind" stands at 1. Goals about a state include
    /// what they find: 30 forge units and 10 new ones make 40, and a card upgraded once before and
    /// once after is at 2.
    /// </summary>
    private static readonly Dictionary<string, Kind> _kinds = new()
    {
        ["collect a currency"] = new(new CollectCurrencyTypeGoalData("g", "", "gold", 100),
            town => { town.Earn("gold", 40); town.Earn("gold", -15); town.Earn("gems", 7); }, 100, 40),
        ["collect by tags"] = new(new CollectCurrenciesWithTagsGoalData("g", "", 100, _metal),
            town => { town.Earn("gold", 40); town.Earn("gems", 7); }, 100, 40),
        ["collect one card"] = new(new CollectUpgradeableCurrencyTypeGoalData("g", "", "smith", 5, false),
            town => { town.Earn("smith", 2); town.Earn("miller", 1); }, 5, 2),
        ["collect any card"] = new(new CollectUpgradeableCurrencyTypeGoalData("g", "", "", 5, true),
            town => { town.Earn("smith", 2); town.Earn("miller", 1); town.Earn("gold", 9); }, 5, 3),
        ["spend a currency"] = new(new SpendCurrencyTypeGoalData("g", "", "gold", 100),
            town => { town.Earn("gold", 40); town.currencies.RemoveCurrencyAmount("gold", 25); }, 100, 25),
        ["spend by tags"] = new(new SpendCurrenciesWithTagsGoalData("g", "", 100, _metal),
            town => { town.currencies.RemoveCurrencyAmount("gold", 25); town.currencies.RemoveCurrencyAmount("gems", 3); }, 100, 25),
        ["upgrade any card"] = new(new UpgradeAnyCurrencyGoalData("g", "", 5),
            town => { town.CardOf("smith").Upgrade(); town.CardOf("miller").Upgrade(); }, 5, 2)
        { Before = GiveCards },
        ["upgrade by tags"] = new(new UpgradeCurrenciesWithTagsGoalData("g", "", 5, _cards),
            town => town.CardOf("smith").Upgrade(), 5, 1)
        { Before = GiveCards },
        ["reach a card's level"] = new(new GetUpgradesForCurrencyTypeGoalData("g", "", "smith", 3),
            town => { town.CardOf("smith").Upgrade(); town.CardOf("miller").Upgrade(); }, 3, 2)
        { Before = town => { GiveCards(town); town.CardOf("smith").Upgrade(); } },
        ["make any trade"] = new(new MakeAnyTradeGoalData("g", "", 5),
            town => { Swap(town); MakeTrade(town); }, 5, 2)
        { Before = GiveCards },
        ["make one trade"] = new(new MakeTradeTypeGoalData("g", "", "swap", 5),
            town => { Swap(town); MakeTrade(town); }, 5, 1)
        { Before = GiveCards },
        ["receive a reward"] = new(new CollectRewardTypeGoalData("g", "", 5, "ten_gems"),
            town => { Grant(town, "ten_gems"); Grant(town, "one_gem"); }, 5, 1),
        ["a minute's income, automated"] = new(new DynamicCollectCurrencyTypeGoalData("g", "", "gold", 60),
            town => town.Earn("gold", 40), 1200, 40)
        { Before = town => { town.Automate("forge", "mill"); town.Buy("farm"); } },
        ["a minute's income, by hand"] = new(new DynamicCollectCurrenciesWithTagsGoalData("g", "", 60, _metal),
            town => town.Earn("gold", 40), 900, 40)
        { Before = town => { town.Buy("forge"); town.Buy("mill", 2); } },
        ["automate one kind"] = new(new AutomateGeneratorTypeGoalData("g", "", 2, TestGame.DataId("forge")),
            town => town.Automate("forge", "mill"), 2, 1),
        ["automate a number"] = new(new AutomateGeneratorsGoalData("g", "", 3),
            town => town.Automate("mill"), 3, 2)
        { Before = town => town.Automate("forge") },
        ["buy one kind"] = new(new BuyGeneratorTypeGoalData("g", "", 2, TestGame.DataId("forge")),
            town => { town.Buy("forge", 5); town.Buy("mill"); }, 2, 1),
        ["collect from one kind"] = new(new CollectFromGeneratorTypeGoalData("g", "", 5, TestGame.DataId("forge")),
            town => { Collect(town, "forge", 3); Collect(town, "mill", 1); }, 5, 3),
        ["units on every business"] = new(new GetGeneratorUnitsForAllGeneratorsGoalData("g", "", 10),
            town => { town.Buy("mill", 9); town.Buy("farm", 10); }, 3, 2)
        { Before = town => town.Buy("forge", 12) },
        ["units on some businesses"] = new(new GetGeneratorUnitsForGeneratorsGoalData("g", "", 10, 2),
            town => { town.Buy("mill", 9); town.Generator("mill").IncrementGeneratorUnit(1); }, 2, 1),
        ["units on one kind"] = new(new GetGeneratorUnitsForGeneratorTypeGoalData("g", "", 50, TestGame.DataId("forge")),
            town => { town.Generator("forge").IncrementGeneratorUnit(10); town.Buy("mill", 45); }, 50, 40)
        { Before = town => town.Buy("forge", 30) },
        ["units in total"] = new(new GetTotalGeneratorUnitsGoalData("g", "", 50),
            town => town.Buy("mill", 11), 50, 16)
        { Before = town => town.Buy("forge", 5) },
        ["unit targets"] = new(new HitGeneratorUnitTargetsGoalData("g", "", 9),
            town => town.Buy("mill", 25), 5, 2)
        { Before = town => town.Buy("forge", 10) },
    };

    /// <summary>
    /// Only names go to the test runner. The test looks the row up again, so the delegates in it
    /// need not be serialized.
    /// </summary>
    public static TheoryData<string> Kinds => [.. _kinds.Keys];

    [Theory, MemberData(nameof(Kinds))]
    public void EveryKindSetsItsTargetAndCountsItsEvents(string name)
    {
        var kind = _kinds[name];
        var town = new Town().Define<ITradeData>(new TradeData("swap", ["card"], ["card"], "even", 1))
            .Define<IExchangeRateData>(new ExchangeRateData("even", 1))
            .Define<IGoalData>(kind.Data)
            .OpenPlain();
        // Has to come before Activate, because a dynamic goal takes its target from the income it
        // finds at its first activation.
        kind.Before(town);
        var goal = town.Load<IGoal, IGoalData>("g");

        goal.Activate();
        kind.Play(town);

        // The target can differ from the number in the data. Sixty seconds of forge and mill,
        // automated at 10 gold a second each, give 1200, and the farm, only bought, adds nothing.
        // By hand it is 900, not the 1800 of three units at that rate. "Unit targets" asks for 9,
        // but three ladders of two steps hold 6 and the forge has passed one, so 5 are left.
        Assert.Equal(kind.Target, goal.goalSavedData.targetProgression, 6);
        Assert.Equal(kind.Progress, goal.currentProgression, 6);
    }

    /// <summary>
    /// An upgrade costs a gem, and a trade needs both of its currencies in the player's hands.
    /// </summary>
    private static void GiveCards(Town town)
    {
        town.Earn("gems", 100);
        town.Earn("smith", 10);
        town.Earn("miller", 10);
    }

    private static void Collect(Town town, string business, int cycles) =>
        town.Send<CollectFromGeneratorPlayerEvent>(collect => collect.Initialize(town.Generator(business), cycles), town.Generator(business));

    /// <summary>
    /// Sends the event alone, without an ITrade, which is why it counts for "make any trade" but
    /// not for the trade "swap".
    /// </summary>
    private static void Swap(Town town) => town.Send<MakeExchangePlayerEvent>(
        exchange => exchange.Initialize(new CurrencyAmount("smith", 1), new CurrencyAmount("miller", 1)));

    private static void MakeTrade(Town town)
    {
        var trade = town.Load<ITrade, ITradeData>("swap");
        // The amounts have to be worked out first, since MakeTrade without them only logs a
        // warning.
        Assert.True(trade.CalculateCurrencyAmounts(1));
        trade.MakeTrade();
    }

    private static void Grant(Town town, string rewardId)
    {
        var reward = town.Resolve<IRewardManager>().GetReward(rewardId)!;
        town.Send<RewardGrantedEvent>(granted => granted.reward = reward, reward);
    }
}
