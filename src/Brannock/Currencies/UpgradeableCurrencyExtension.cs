using Brannock.App;
using Tivra;

namespace Brannock.Currencies;

/// <summary>The order of rarities, by which lists of cards are sorted.</summary>
public static class UpgradeableCurrencyExtension
{
    private static readonly string[] s_priorities =
    [
        TivraExtensions.TAG_RARITY_NULL, TivraExtensions.TAG_RARITY_COMMON, TivraExtensions.TAG_RARITY_GENERATOR,
        TivraExtensions.TAG_RARITY_COLLECTOR, TivraExtensions.TAG_RARITY_RARE, TivraExtensions.TAG_RARITY_EPIC,
        TivraExtensions.TAG_RARITY_VIP,
    ];

    /// <summary>Whatever has no known rarity counts as the lowest.</summary>
    public static int GetPriorityId(this IRarityData? rarityData) => Math.Max(0, Array.IndexOf(s_priorities, rarityData?.id));

    /// <summary>-1, 0 or 1; higher rarities are greater.</summary>
    public static int CompareRarityDataTo(this IRarityData? currentRarityData, IRarityData? otherRarityData) =>
        currentRarityData.GetPriorityId().CompareTo(otherRarityData.GetPriorityId());
}
