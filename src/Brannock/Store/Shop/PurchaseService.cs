using System.Diagnostics.CodeAnalysis;
using Brannock.App;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Store;

/// <summary>What the shop says: the prices of its products and the subscription that the player holds.</summary>
public sealed class PurchaseService(
    IShop shop, IStaticDataManager staticDataManager, IRewardManager rewardManager, ITimerService timerService,
    ISettingsReader settingsReader, SignalBus signalBus, IPreferences preferences) : ITickable
{
    public const string UNKNOWN_PRICE = "-";
    private const string ORDER_ID = "orderId";

    private readonly OrderedDictionary<string, SubscriptionInfo> m_subscriptions = [];
    private Product[] m_products = [];
    private long m_nextBilling = long.MaxValue;

    public SubscriptionProductsLoadStatus LoadStatus { get; private set; }

    /// <summary>The product that the player holds, else the one on offer.</summary>
    public string CurrentSubscriptionId => settingsReader.GetCurrentSubscriptionId(HasSubscriptionSubscribed(out var held) ? held : null);

    public static string GetFirebaseSubscriptionRewardIdKey(string subscriptionId) => $"vip_collector_payout_{subscriptionId}_reward_id";

    /// <summary>Empty for a product that comes without a payment.</summary>
    public static string GetProductOrderID(Product product) =>
        product.receipt.Length > 0 ? JObject.Parse(product.receipt).Value<string>(ORDER_ID) ?? "" : "";

    public void LoadProducts(Action? onDone = null) => shop.LoadProducts(staticDataManager.GetAllData<IIAPProductData>(), products =>
    {
        m_products = products ?? m_products;
        if (products is [var first, ..]) RememberCurrency(first.metadata.isoCurrencyCode);
        LoadStatus = products is null && m_products.Length == 0
            ? SubscriptionProductsLoadStatus.Failed
            : SubscriptionProductsLoadStatus.Loaded;
        RefreshSubscriptions();
        onDone?.Invoke();
    });

    /// <summary>Asks the shop again. True when the player is a member then; what was used up never comes back.</summary>
    public void RestorePurchases(Action<bool>? callback) => LoadProducts(() => callback?.Invoke(HasSubscriptionSubscribed(out _)));

    public Product? FindProduct(string productId) => Array.Find(m_products, p => p.definition.id == productId);

    /// <summary>The product for a signal, also when the shop has not named it.</summary>
    public Product DescribeProduct(string productId, ShopReceipt? receipt = null)
    {
        var product = FindProduct(productId) ?? new(new(productId, ProductType.Consumable), new(0, ""));
        if (receipt is null) return product;
        var json = new JObject { [ORDER_ID] = receipt.OrderId, ["productId"] = productId, ["time"] = receipt.Time };
        return product with { receipt = json.ToString() };
    }

    public string GetProductLocalizedPrice(string productId) => FindProduct(productId)?.metadata.localizedPriceString ?? UNKNOWN_PRICE;

    public bool TryGetSubscriptionInfo(string productId, [NotNullWhen(true)] out SubscriptionInfo? info) =>
        m_subscriptions.TryGetValue(productId, out info);

    public bool IsSubscribed(string productId) => TryGetSubscriptionInfo(productId, out var info) && info.IsSubscribed;

    public bool HasSubscriptionSubscribed([NotNullWhen(true)] out string? productId)
    {
        // A plain loop, since some ask every frame
        foreach (var (id, info) in m_subscriptions)
        {
            productId = id;
            if (info.IsSubscribed) return true;
        }
        productId = null;
        return false;
    }

    public bool CanSkipAds() => HasSubscriptionSubscribed(out var productId) && settingsReader.IsSubscriptionSkipsAdsActivated(productId);

    /// <summary>The Pearls, or else the first amount, that the subscription's collector pays at a time.</summary>
    public double GetAmountVipPayout(string defaultRewardId, string subscriptionId)
    {
        var rewardId = settingsReader.Get(GetFirebaseSubscriptionRewardIdKey(subscriptionId), defaultRewardId);
        var amounts = rewardManager.GetReward(rewardId)?.CalculateRewards(0) ?? [];
        return amounts.FirstOrDefault(static a => a.currencyId == TivraExtensions.HARD_CURRENCY_ID, amounts.FirstOrDefault())
            .currencyAmount;
    }

    /// <summary>The benefits end with the answer, which is false when the shop has not taken the cancellation.</summary>
    public void CancelSubscription(string productId, Action<bool> onAnswered) => shop.CancelSubscription(productId, isCancelled =>
    {
        RefreshSubscriptions();
        onAnswered(isCancelled);
    });

    /// <summary>Reads the subscriptions from the shop and announces those that have changed.</summary>
    public void RefreshSubscriptions()
    {
        var changed = new List<string>();
        foreach (var id in m_products.Where(static p => p.definition.type == ProductType.Subscription).Select(static p => p.definition.id))
        {
            var info = shop.GetSubscription(id);
            if (m_subscriptions.TryGetValue(id, out var known) && known != info) changed.Add(id);
            m_subscriptions[id] = info;
        }
        m_nextBilling = m_subscriptions.Values.Where(static s => s.IsSubscribed).Select(static s => s.NextBilling)
            .DefaultIfEmpty(long.MaxValue).Min();
        foreach (var id in changed) signalBus.Fire(new OnSubscriptionChangedSignal(id));
    }

    public void Tick()
    {
        if (timerService.timestamp >= m_nextBilling) RefreshSubscriptions();
    }

    /// <summary>The currency of the shop's prices decides whether the player is asked for a review.</summary>
    private void RememberCurrency(string isoCurrencyCode)
    {
        var isKnown = preferences.GetUserISOCurrencyCode("").Equals(isoCurrencyCode, StringComparison.OrdinalIgnoreCase);
        if (!isKnown) preferences.SetUserISOCurrencyCode(isoCurrencyCode);
    }
}
