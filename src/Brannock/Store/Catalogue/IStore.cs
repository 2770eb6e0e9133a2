using Tivra;

namespace Brannock.Store;

/// <summary>The items of the present stage.</summary>
public interface IStore
{
    IStoreData Data { get; }
    /// <summary>Also those that are not available just now.</summary>
    IEnumerable<StoreItem> Items { get; }
    /// <summary>Without the single cards: those are drawn when somebody first looks at them.</summary>
    IEnumerable<StoreItem> FixedItems { get; }
    /// <summary>The free basket, if there is one.</summary>
    ITimedReward? TimedReward { get; }
    /// <summary>Makes the refresh of the single cards due at once.</summary>
    bool IsToForceResetRemainingTime { set; }
}

/// <summary>Brings another feature's items into the store. Its installer registers it under this interface.</summary>
public interface IStoreItemSource
{
    /// <summary>
    /// Asked once for each town. It names all that may ever be sold there, since an order can arrive after its offer has
    /// ended; <see cref="IStoreItemReward.IsAvailable"/> says what can be bought now.
    /// </summary>
    IEnumerable<StoreItem> CreateItems();
}
