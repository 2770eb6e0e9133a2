using System.Diagnostics.CodeAnalysis;
using Brannock.App;

namespace Brannock.Store;

public sealed record SubscriptionInfo(bool HasReceipt, bool IsActive, bool IsCancelled)
{
    public bool IsSubscribed => HasReceipt && IsActive && !IsCancelled;
}

/// <summary>What the player holds of the things that are sold for money.</summary>
public sealed class PurchaseService(ISettingsReader settingsReader)
{
    /// <summary>By product, in the order of the store.</summary>
    public OrderedDictionary<string, SubscriptionInfo> Subscriptions { get; } = [];

    public bool IsSubscribed(string productId) => Subscriptions.TryGetValue(productId, out var info) && info.IsSubscribed;

    public bool HasSubscriptionSubscribed([NotNullWhen(true)] out string? productId) =>
        (productId = Subscriptions.FirstOrDefault(static s => s.Value.IsSubscribed).Key) is not null;

    public bool CanSkipAds() => HasSubscriptionSubscribed(out var productId) && settingsReader.IsSubscriptionCanSkipAds(productId);
}
