namespace Brannock.Store;

/// <summary>One entry of the store: what it takes and what it gives.</summary>
/// <param name="Title">As the player reads it in the dialogs of the purchase.</param>
public sealed record StoreItem(
    string Id, StoreItemCategory Category, IStoreItemRequirement Requirement, IStoreItemReward Reward, string Title, Sprite? Picture);

public enum StoreItemCategory
{
    NONE = 0,
    SOFT_CURRENCY_BUNDLE = 1,
    HARD_CURRENCY_BUNDLE = 2,
    TIME_SKIP = 3,
    GACHA = 4,
    CARD = 5,
    TIMED_GACHA = 6,
    SPECIAL_OFFER = 7,
    BEST_DEAL = 8,
    PIGGY_BANK = 9,
    ASCENSION = 10,
    SUBSCRIPTION = 11,
    OFFERWALL = 12,
}
