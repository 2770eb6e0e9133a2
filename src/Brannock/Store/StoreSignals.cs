using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

public sealed record OnCardRefreshButtonUsedSignal;

public sealed record OnStoreItemCardBoughtSignal(string CurrencyId, double Copies = 1);

public sealed record OnStoreItemGachaBoughtSignal(string GachaType, IGachaReward Gacha, CurrencyAmount[] Rewards);

public sealed record OnStoreItemTimeSkipBoughtSignal(IContent Content, string TimeSkipType, long TimeSkipSeconds);

public sealed record OnStoreItemCurrencyBoughtSignal(string CurrencyId, double Amount);

/// <summary>Time skips were bought.</summary>
public sealed record OnCorvaneTimeSkipReceivedSignal(CorvaneTimeSkipCurrency CorvaneTimeSkipCurrency, int Amount);

/// <summary>Time skips were used; their Coins are paid already.</summary>
public sealed record OnCorvaneTimeSkipRemoveSignal(CorvaneTimeSkipCurrency CorvaneTimeSkipCurrency, int Amount);

/// <param name="DollarCost">In cents.</param>
/// <param name="IAPReward">Null for a subscription, and the rewards are empty then.</param>
public sealed record OnProductPurchaseSuccessSignal(
    Product Product, int DollarCost, StoreItemIAPReward? IAPReward, CurrencyAmount[] Rewards);

public sealed record OnProductPurchaseFailedSignal(Product Product, StoreItemIAPReward? IAPReward, PurchaseFailureReason Reason);

/// <summary>The player has joined or cancelled, or a billing date has come.</summary>
public sealed record OnSubscriptionChangedSignal(string SubscriptionID);
