/*
 * Carries what CardView needs to draw a currency: the currency itself, its amount text and the
 * switches for info, colour and markers. The view keeps the object and writes a new colour into it
 * on refresh.
 */
using Tivra;

namespace Brannock.Cards;

public enum CardViewColor
{
    /// <summary>
    /// The card's own state decides; only here can it look locked or not found.
    /// </summary>
    IGNORE = 0,
    FORCE_COLOR = 1,
    FORCE_GRAY_SCALE = 2,
    /// <summary>
    /// As an argument of Refresh it means no change.
    /// </summary>
    NONE = 3,
}

/// <summary>What a card or an amount of a currency shows of itself.</summary>
public sealed class CardViewData(
    ICurrency currency, bool shouldShowInfo, string amountWon, CardViewColor cardViewColor,
    bool isToShowCostumeIcon = false, bool showNewBadgeWhenNotObtained = false, bool isFacebookReward = false)
{
    public ICurrency Currency { get; } = currency;
    public bool ShouldShowInfo { get; } = shouldShowInfo;
    public string AmountWon { get; } = amountWon;
    public CardViewColor CardViewColor { get; set; } = cardViewColor;
    public bool IsToShowCostumeIcon { get; set; } = isToShowCostumeIcon;
    public bool ShowNewBadgeWhenNotObtained { get; set; } = showNewBadgeWhenNotObtained;
    public bool IsFacebookReward { get; set; } = isFacebookReward;
}
