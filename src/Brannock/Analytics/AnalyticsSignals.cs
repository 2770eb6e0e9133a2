/*
 * Defines the messages that announce currency movements, with the enums that classify them. The
 * source and sink pair holds a float amount and an AnalyticsItemType, while the in and out pair
 * wraps one shared struct with a double amount and its own two enums. No payload has a field for
 * the direction: the signal's type tells it.
 */
namespace Brannock.Analytics;

/// <summary>What earned or spent a currency.</summary>
public enum AnalyticsItemType
{
    None, Store, BuyMissingItem, UpgradeCard, Advertise, Trade, Gift, BossFight, Generator, Goal, TimerTrunk, SpecialOffer,
    HoverboardReward, EventReward, CoolKidsReward, Collector, EventLeaderboardReward, Facebook, PlotPointReward, TechTree,
    GachaReroll,
}

/// <summary>A currency was earned.</summary>
public sealed record OnAnalyticsSourceSignal(string ResourceCurrencyId, float Amount, AnalyticsItemType ItemType, string ItemId);

/// <summary>A currency was spent.</summary>
public sealed record OnAnalyticsSinkSignal(string ResourceCurrencyId, float Amount, AnalyticsItemType ItemType, string ItemId);

public enum WexmoorItemType
{
    None, Idle, Soft, Hard, Crypto, Business, Character, Cards, Tapes, Gacha_Legendary, Gacha_Gold, Gacha_Timed, Time_Skip, Goal,
}

public enum WexmoorSourceParameters
{
    None, Breakpoint, BoughtBusinessCard, BoughtCharacterCard, RenovateBusiness, UpgradeCharacter, BoughtTrunk, BoughtTapes,
    BoughtTimeSkip, GoalReward, CrateReward, BoughtEventTapes, BoughtEventTimeSkip, Store, EventReward, Gift, BossFight, Trade,
    TechTree,
}

/// <summary>
/// The default of this struct holds None for both enums and null for its strings.
/// </summary>
public readonly record struct WexmoorCurrencyEventData(
    string CurrencyId, double Amount, WexmoorSourceParameters Source, WexmoorItemType ItemType, string ItemName, int ItemAmount,
    string SubSource);

public sealed record OnWexmoorAnalyticsCurrencyInSignal(WexmoorCurrencyEventData WexmoorCurrencyEventData);

public sealed record OnWexmoorAnalyticsCurrencyOutSignal(WexmoorCurrencyEventData WexmoorCurrencyEventData);
