using Brannock.Saves;
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;

namespace Brannock.Accounts;

/// <summary>What the migration screen shows of one save.</summary>
public readonly record struct SavedGameData(Player? Player, int CurrentStage, double HardCurrencyAmount, double SoftCurrencyAmount)
{
    public const string STAGE = "current_stage", HARD_CURRENCY = "hard_currency", SOFT_CURRENCY = "main_game_soft_currency";

    /// <summary>The smallest date for a town that was never saved.</summary>
    public DateTime LastPlayed { get; init; } = Player?.LastSaveGame ?? DateTime.MinValue;

    public SavedGameData(Player? player, AttributeItem[]? attributes) : this(
        player, (int)ValueOf(attributes, STAGE, 1), ValueOf(attributes, HARD_CURRENCY, 0), ValueOf(attributes, SOFT_CURRENCY, 0))
    {
    }

    /// <summary>The other player's save, if a link was refused because the identity is theirs.</summary>
    public static SavedGameData? OfDuplicate(string? refusal) =>
        SaveRefusals.Decode(refusal) is { ErrorCode: ErrorCode.DUPLICATE_SOCIAL_ID } other ? new(other.Player, other.Attributes) : null;

    private static double ValueOf(AttributeItem[]? attributes, string name, double fallback) =>
        AttributeRules.GetAttributeItem(attributes ?? [], name)?.Value ?? fallback;
}

/// <summary>Carries a link that was refused during the start to the town, where the player is asked.</summary>
public sealed class DuplicatedSocialId
{
    public SavedGameData? SavedGame { get; set; }
}
