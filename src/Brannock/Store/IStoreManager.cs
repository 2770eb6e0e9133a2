using Tivra;

namespace Brannock.Store;

public enum SubscriptionProductsLoadStatus { NotLoaded = 0, Loaded = 1, Failed = 2 }

/// <summary>The entry of every purchase, for money or for a currency.</summary>
public interface IStoreManager
{
    IStore ActiveStore { get; }
    /// <summary>The free basket, if this store has one.</summary>
    ITimedReward? TimedReward { get; }
    SubscriptionProductsLoadStatus SubscriptionProductsLoadStatus { get; }

    StoreItem? GetProduct(string id);

    /// <inheritdoc cref="BuyProduct(StoreItem, Action{bool}?, bool)"/>
    void BuyProduct(string productId, Action<bool>? callback, bool showProcessingOverlay = false);

    /// <summary>
    /// Calls back true once the reward is given, and false for an item that is unknown, unavailable or too dear, or while
    /// another purchase runs. A purchase that fails in the shop does not call back: it tells the player and fires
    /// <see cref="OnProductPurchaseFailedSignal"/>.
    /// </summary>
    /// <param name="showProcessingOverlay">Shown while the shop or the backend is asked.</param>
    void BuyProduct(StoreItem item, Action<bool>? callback, bool showProcessingOverlay = false);
}
