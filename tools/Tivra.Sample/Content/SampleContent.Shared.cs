/*
 * Registers what the main game and the fair both refer to, such as currencies, rewards, modifier
 * categories and boosts. DefineShared runs on the registry when the shared database loads, and
 * leaves currencies and rewards to a method each. Records point at one another by id, so a
 * definition and its references have to use the same string; the constants keep them together.
 */
namespace Tivra.Tools.Common;

public static partial class SampleContent
{
    private const string COMMON = "common", MONEY = "money", CARD = "card", PAYOUT = "payout", SPEED = "speed";
    private const string FARMER = "farmer", MILLER = "miller", BAKER = "baker";
    private const string FEW_COINS = "few_coins", FEW_GEMS = "few_gems", FARMER_CARDS = "farmer_cards", CARD_PACK = "card_pack";
    private const string ASCENSION = "ascension_reward";

    /// <summary>
    /// A row feeds three places: the milestone's own definition, the list of milestone ids in the
    /// fair's content, and the reward pairs in the event settings. Reading all of them from here
    /// keeps ids and rewards in step.
    /// </summary>
    private static readonly (string Id, double Coins, string RewardId)[] s_milestones =
        [("fair_bronze", 20, FEW_GEMS), ("fair_silver", 500, FARMER_CARDS), ("fair_gold", 25000, CARD_PACK)];

    private static void DefineShared(IStaticDataManager registry)
    {
        registry.Define(COMMON, A.RarityData().WithDefaultExchangeValue(20));
        registry.Define(MONEY, A.TagData());
        registry.Define(CARD, A.TagData());
        registry.Define(PAYOUT, A.GeneratorPayoutModifierCategoryData().WithOperation(ModifierOperator.MULTIPLY));
        registry.Define(SPEED, A.GeneratorSpeedModifierCategoryData().WithOperation(ModifierOperator.MULTIPLY));
        DefineCurrencies(registry);
        DefineRewards(registry);

        registry.Define("villagers", A.CharacterData().WithAssociatedCurrencyIds(FARMER, MILLER, BAKER));
        // Being timed, this boost is activated anew by each click of the debug tool, while the
        // plain one below is switched on and off.
        registry.Define("double_payout", A.TimedBoostData().WithModifierDatas(ForAll(PAYOUT, 2))
            .WithDuration(60_000).WithMaxDuration(300_000));
        registry.Define("double_speed", A.BoostData().WithModifierDatas(ForAll(SPEED, 2)));
        registry.Define("fair_rate", An.ExchangeRateData());
        // Both sides ask for the money tag, which coins and gems carry. Cards have the card tag
        // instead and stay out of the trade.
        registry.Define("swap", A.TradeData().WithInputCurrencyTagIds(MONEY).WithOutputCurrencyTagIds(MONEY)
            .WithExchangeRateId("fair_rate").WithInputAmount(5));
        registry.Define(TRUNK, A.TimerTrunkDataBuilder().WithRewardId(CARD_PACK).WithInitialDuration(30).WithDuration(600));
        registry.Define("fair_settings", A.EventSettingsData().WithEventContentId(FAIR).WithClaimInContentId(MAIN_GAME)
            .WithEventDurationInSeconds(900)
            .WithMilestoneRewards([.. s_milestones.Select(m => A.MilestoneRewardPairs().WithMilestoneId(m.Id).WithRewardId(m.RewardId))]));
    }

    private static void DefineCurrencies(IStaticDataManager registry)
    {
        registry.Define(COINS, Money().WithExchangeValue(1));
        registry.Define(GEMS, Money().WithExchangeValue(10).WithContentSpecific(false));
        // Each card is paired with the generator whose payout it multiplies. Three upgrades lead
        // through four levels, which matches the four amounts 2, 4, 8 and 16; keep the two lists
        // in step when adding a level.
        foreach (var (card, generator) in new[] { (FARMER, FARM), (MILLER, MILL), (BAKER, BAKERY) })
            registry.Define(card, An.UpgradeableCurrencyData().WithRarityId(COMMON).WithTagIds(CARD).WithContentSpecific(false)
                .WithUpgradeLevelDatas(Level(card, 2, gems: 5), Level(card, 5, gems: 20), Level(card, 10, gems: 100))
                .WithModifierData(For(generator, PAYOUT, 2, 4, 8, 16)));

        static CurrencyDataBuilder Money() => A.CurrencyData().WithRarityId(COMMON).WithTagIds(MONEY).WithDefaultAvailable(true);

        // An upgrade takes copies of the card itself as well as gems: the first asks for 2 copies
        // and 5 gems, the last for 10 copies and 100 gems.
        static UpgradeLevelData Level(string card, double copies, double gems) => An.UpgradeLevelData().WithUpgradeRequirements(
            An.UpgradeRequirement().WithRequirement(card, copies), An.UpgradeRequirement().WithRequirement(GEMS, gems));
    }

    private static void DefineRewards(IStaticDataManager registry)
    {
        // An equal minimum and maximum fix the amount, here at 50. Of the currency rewards only
        // "any_cards" has a real range, 2 to 4.
        registry.Define(FEW_COINS, A.CurrencyRewardData().WithCurrencyId(COINS).WithMinMax(50, 50));
        registry.Define(FEW_GEMS, A.CurrencyRewardData().WithCurrencyId(GEMS).WithMinMax(10, 10));
        registry.Define(FARMER_CARDS, A.CurrencyRewardData().WithCurrencyId(FARMER).WithMinMax(3, 3));
        registry.Define("miller_cards", A.CurrencyRewardData().WithCurrencyId(MILLER).WithMinMax(3, 3));
        registry.Define("any_cards", A.RandomTagsCurrencyRewardData().WithTagIds(CARD).WithAllowUnobtained(true).WithMinMax(2, 4));
        registry.Define(CARD_PACK, A.GachaRewardData().WithGachaSlot(Slot("any_cards"), Slot(FEW_GEMS)));
        registry.Define(ASCENSION, An.AscensionRewardData()
            .WithAscensionRewardGroup(An.AscensionRewardGroup().WithRewardIds(CARD_PACK, "miller_cards")));

        // The slot holds a single item, so its weight has nothing to compete with and the slot's
        // reward is certain. The card pack therefore gives both cards and gems.
        static GachaSlot Slot(string rewardId) => A.GachaSlot().WithGachaItems(A.GachaItem().WithRewardId(rewardId).WithWeight(1));
    }

    private static ModifierData ForAll(string category, double amount) =>
        A.ModifierData().WithAffectAll(true).WithModifierCategoryId(category).WithAmounts(amount);

    /// <summary>
    /// The modifier targets the generator's data id, not the id of its entity: "farm" becomes
    /// "farm_data". The amounts are listed from the lowest step up.
    /// </summary>
    private static ModifierData For(string generator, string category, params double[] amounts) =>
        A.ModifierData().WithModifiableId(DataId(generator)).WithModifierCategoryId(category).WithAmounts(amounts);
}
