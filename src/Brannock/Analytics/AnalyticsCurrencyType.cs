/*
 * Turns a currency id into a category and the category into the name used in reports.
 * GetCurrencyType looks for known parts in the id, asks the currency manager for the rarity of
 * cards, and picks the main game or event variant. GetCurrencyName then folds those variants
 * together where the reports do not tell them apart.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Analytics;

public enum AnalyticsCurrencyType
{
    /// <summary>
    /// The order matters: GetCurrencyName treats everything from CommonCard (3) to
    /// EventGeneratorCard (11) as cards. A value inserted in between is reported as "cards" unless
    /// an earlier arm catches it, as happens for EventSoftCurrency (7).
    /// </summary>
    None, SoftCurrency, HardCurrency, CommonCard, RareCard, EpicCard, GeneratorCard, EventSoftCurrency, EventCommonCard, EventRareCard,
    EventEpicCard, EventGeneratorCard, TimeSkip, EventTimeSkip, AscensionCurrency,
}

/// <summary>
/// Sorts currencies by their ids, for the reports to DeltaDNA and Firebase. The events service has a vocabulary of its own.
/// </summary>
public static class AnalyticsCurrencyTypes
{
    public static AnalyticsCurrencyType GetCurrencyType(ICurrencyManager currencyManager, string currencyId, bool isMainGame)
    {
        // The first match wins, so the order of these tests is part of the result. Hard currency
        // has no event variant and ignores isMainGame.
        if (Has(TivraExtensions.HARD_CURRENCY_ID)) return AnalyticsCurrencyType.HardCurrency;
        if (Has(TivraExtensions.SOFT_CURRENCY_ID)) return Pick(AnalyticsCurrencyType.SoftCurrency, AnalyticsCurrencyType.EventSoftCurrency);
        // Must come before the test for "card", which a generator card's id also contains.
        if (Has("generator_card")) return Pick(AnalyticsCurrencyType.GeneratorCard, AnalyticsCurrencyType.EventGeneratorCard);
        if (Has("card"))
        {
            // An unknown currency or one without rarity yields null and counts as a common card.
            // The id is lowered first, so the patterns must be lower case to match.
            return currencyManager.GetCurrency(currencyId)?.rarityData?.id.ToLowerInvariant() switch
            {
                "epic" or TivraExtensions.TAG_RARITY_EPIC => Pick(AnalyticsCurrencyType.EpicCard, AnalyticsCurrencyType.EventEpicCard),
                "rare" or TivraExtensions.TAG_RARITY_RARE => Pick(AnalyticsCurrencyType.RareCard, AnalyticsCurrencyType.EventRareCard),
                _ => Pick(AnalyticsCurrencyType.CommonCard, AnalyticsCurrencyType.EventCommonCard),
            };
        }
        if (Has("time_skip")) return Pick(AnalyticsCurrencyType.TimeSkip, AnalyticsCurrencyType.EventTimeSkip);
        return Has(TivraExtensions.ASCENSION_CURRENCY_ID) ? AnalyticsCurrencyType.AscensionCurrency : AnalyticsCurrencyType.None;

        bool Has(string part) => currencyId.Contains(part, StringComparison.OrdinalIgnoreCase);
        AnalyticsCurrencyType Pick(AnalyticsCurrencyType inMainGame, AnalyticsCurrencyType inEvent) => isMainGame ? inMainGame : inEvent;
    }

    /// <summary>The beginning of the report's name; empty for a currency that is not reported.</summary>
    public static string GetCurrencyName(AnalyticsCurrencyType itemType) => itemType switch
    {
        AnalyticsCurrencyType.None => "",
        AnalyticsCurrencyType.SoftCurrency or AnalyticsCurrencyType.EventSoftCurrency => "softCurrency",
        AnalyticsCurrencyType.HardCurrency => "hardCurrency",
        >= AnalyticsCurrencyType.CommonCard and <= AnalyticsCurrencyType.EventGeneratorCard => "cards",
        AnalyticsCurrencyType.TimeSkip => "timeSkip",
        AnalyticsCurrencyType.EventTimeSkip => "eventTimeSkip",
        AnalyticsCurrencyType.AscensionCurrency => "ascensionCurrency",
        _ => throw new ArgumentOutOfRangeException(nameof(itemType)),
    };
}
