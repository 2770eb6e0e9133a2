/*
 * Builds the two stages of the main game and the one of the fair, with their generators, goals and
 * milestones. DefineMainGame and DefineFair are the callbacks that the databases run on load, and
 * both work through DefineGenerator and DefineStage. Entities are registered under a plain id,
 * while goals and modifiers address producers by the form that DataId returns. Goals are
 * registered in the middle of the argument lists, and the returned ids give their order within a
 * slot.
 */
namespace Tivra.Tools.Common;

public static partial class SampleContent
{
    private const string FARM = "farm", MILL = "mill", BAKERY = "bakery", STALL = "stall";

    private static void DefineMainGame(IStaticDataManager registry)
    {
        // The last two lists are the card levels needed to buy and to automate. The farm needs no
        // card to be bought, the mill needs the farmer at level 1, and the bakery the miller at
        // level 1, so each generator leads to the next.
        DefineGenerator(registry, FARM, cost: 5, payout: 5, seconds: 1, [], [new(FARMER, 0)]);
        DefineGenerator(registry, MILL, cost: 60, payout: 40, seconds: 4, [new(FARMER, 1)], [new(MILLER, 0)]);
        DefineGenerator(registry, BAKERY, cost: 1500, payout: 600, seconds: 10, [new(MILLER, 1)], [new(BAKER, 0)]);
        // A collector has a balance of its own in place of the generator's unit costs and targets:
        // it costs 25 coins and pays 3 gems. Its data id follows the same DataId form as the
        // generators'.
        registry.Define("gem_mine", A.CollectorEntityData()
            .WithCollectorData(A.CollectorData().WithId(DataId("gem_mine")))
            .WithCollectorBalanceData(A.CollectorBalanceData().WithCostToBuy(COINS, 25).WithPayout(GEMS, 3)
                .WithInitialDurationInSeconds(5).WithBaseDurationInSeconds(30).Named("gem_mine_balance")));

        // Three slots of two goals make six, of which five are required. Within a slot the order
        // counts: "buy_a_farm" stands before "own_5_farms".
        DefineStage(registry, "stage_1", goalsRequired: 5, [FARM, MILL],
            [Goal("buy_a_farm", Buy(FARM), FEW_COINS), Goal("own_5_farms", Units(FARM), FARMER_CARDS, 5)],
            [
                Goal("earn_20_coins", Earn(), FARMER_CARDS, 20),
                Goal("upgrade_a_card", A.GetUpgradesForCurrencyTypeGoalData().WithCurrencyId(FARMER), FEW_COINS),
            ],
            [Goal("automate_one", An.AutomateGeneratorsGoalData(), FEW_GEMS), Goal("buy_a_mill", Buy(MILL), CARD_PACK)]);
        // Again five of six goals are required. The 90 of the last goal is measured in seconds of
        // production, not in coins.
        DefineStage(registry, "stage_2", goalsRequired: 5, [FARM, MILL, BAKERY],
            [Goal("own_25_farms", Units(FARM), FEW_GEMS, 25), Goal("buy_a_bakery", Buy(BAKERY), CARD_PACK)],
            [Goal("earn_12500_coins", Earn(), CARD_PACK, 12500), Goal("spend_20_gems", Spend(GEMS), FEW_COINS, 20)],
            [
                Goal("automate_two", An.AutomateGeneratorsGoalData(), FEW_GEMS, 2),
                Goal("earn_for_90_seconds", A.DynamicCollectCurrencyTypeGoalData().WithCurrencyId(COINS), CARD_PACK, 90),
            ]);

        // Registers the goal and returns its id, so that a call can stand directly in a slot's
        // list. Without an amount the goal asks for 1, as "upgrade_a_card" does.
        string Goal<T>(string id, GoalDataBuilder<T> goal, string rewardId, int amount = 1) where T : GoalData =>
            registry.Define(id, goal.WithRewardId(rewardId).WithAmount(amount)).id;
    }

    private static void DefineFair(IStaticDataManager registry)
    {
        // Both lists are empty, so the stall needs no card to be bought or automated.
        DefineGenerator(registry, STALL, cost: 5, payout: 10, seconds: 1, [], []);
        foreach (var (id, coins, rewardId) in s_milestones)
            registry.Define(id, A.MilestoneData().WithCurrencyId(COINS).WithTargetAmount(coins).WithRewardId(rewardId));
        // One goal in each of three slots, and all three are required. The ids have to differ from
        // those of the main game's goals if both are to share a registry.
        DefineStage(registry, "fairground", goalsRequired: 3, [STALL],
            [registry.Define("buy_a_stall", Buy(STALL).WithRewardId(FEW_COINS)).id],
            [registry.Define("own_10_stalls", Units(STALL).WithRewardId(FEW_COINS).WithAmount(10)).id],
            [registry.Define("spend_500_coins", Spend(COINS).WithRewardId(FEW_GEMS).WithAmount(500)).id]);
    }

    /// <summary>A generator that doubles its speed at 10, 25 and 50 units.</summary>
    private static void DefineGenerator(
        IStaticDataManager registry, string id, double cost, double payout, float seconds,
        UpgradeableCurrencyRequirement[] toBuy, UpgradeableCurrencyRequirement[] toAutomate)
    {
        // Automation costs five times the purchase, so a farm bought for 5 coins is automated for
        // 25. The speed amounts 2, 4 and 8 belong to the three unit targets in order. They are
        // totals, each double the one before, so a further target needs a further amount.
        var balance = A.GeneratorBalanceData().WithCostToBuy(COINS, cost).WithCostToAutomate(COINS, cost * 5)
            .WithGeneratorUnitCost(COINS, cost).WithRampingCoefficient(1.15).WithPayout(COINS, payout).WithDurationInSeconds(seconds)
            .WithUpgradeableCurrencyRequirement(toBuy, toAutomate).WithGeneratorUnitTargetModifierDatas(For(id, SPEED, 2, 4, 8));
        var ladder = A.GeneratorUnitTargetSequenceData().WithGeneratorUnitTargetIds(Target(10), Target(25), Target(50));
        registry.Define(id, A.GeneratorEntityData()
            .WithGeneratorData(A.GeneratorData().WithId(DataId(id)))
            .WithGeneratorBalanceData(balance.Named($"{id}_balance"))
            .WithGeneratorUnitTargetSequenceData(ladder.Named($"{id}_targets")));

        // The generator's id is part of the target's, as in "farm_10", which keeps the targets of
        // different generators apart. Calling this registers the target as well as naming it.
        string Target(int units) =>
            registry.Define($"{id}_{units}", A.GeneratorUnitTargetData().WithGeneratorUnitAmount(units).WithRewardId(FEW_GEMS)).id;
    }

    /// <summary>
    /// Each stage starts with 5 coins, just the price of a farm or a stall. If the first generator
    /// of a stage costs more, this amount has to rise with it, or nothing can be bought at the
    /// start.
    /// </summary>
    private static void DefineStage(
        IStaticDataManager registry, string id, int goalsRequired, string[] generators, params string[][] slots) =>
        registry.Define(id, A.StageData().WithStartCurrencyAmount(COINS, 5).WithGeneratorEntityIds(generators)
            .WithGoalDataSequence(goalsRequired, [.. slots.Select(goals => A.GoalDataSequence().WithGoalIds(goals))])
            .WithAscensionRewardId(ASCENSION));

    /// <summary>What goals, modifiers and story conditions call a producer.</summary>
    private static string DataId(string producer) => $"{producer}_data";

    /// <summary>
    /// Takes the plain id and converts it, so callers pass "farm" and not "farm_data". Reward and
    /// amount are left to the caller.
    /// </summary>
    private static BuyGeneratorTypeGoalDataBuilder Buy(string generator) => A.BuyGeneratorTypeGoalData().WithGeneratorId(DataId(generator));

    private static GetGeneratorUnitsForGeneratorTypeGoalDataBuilder Units(string generator) =>
        A.GetGeneratorUnitsForGeneratorTypeGoalData().WithGeneratorId(DataId(generator));

    private static CollectCurrencyTypeGoalDataBuilder Earn() => A.CollectCurrencyTypeGoalData().WithCurrencyId(COINS);

    private static SpendCurrencyTypeGoalDataBuilder Spend(string currency) => A.SpendCurrencyTypeGoalData().WithCurrencyId(currency);
}
