/*
 * Reports purchases, special offers, piggy banks and hoverboard ads. SendPurchaseEvent does the
 * most: it sends a "purchase" report, then takes the store's receipt apart with ReadReceipt, sorts
 * the items with ProductsReceived and sends a "transaction" as a DeltaDNAEvent. The other public
 * methods send one report each, and leave some parameters out by condition.
 */
using Brannock.App;
using Quillmark.Core;
using Tivra;
using static Brannock.Analytics.AnalyticsParameter;
using static Brannock.Analytics.Common;

namespace Brannock.Analytics;

// Purchases, offers and ads
public static partial class AnalyticsExtensions
{
    public const string RECEIPT = "transactionReceipt", RECEIPT_SIGNATURE = "transactionReceiptSignature";

    /// <summary>Sends "purchase", then "transaction" to DeltaDNA alone.</summary>
    /// <param name="iapReward">Null for a subscription.</param>
    public static void SendPurchaseEvent(
        this IAnalyticsManager analyticsManager, PurchasedProduct product, PurchasedReward? iapReward, ItemData[] itemDatas,
        IContent content)
    {
        var purchase = analyticsManager.Begin("purchase", content)
            .With(ABGroup, ClientVersion, Platform, EventTime, UserLevel)
            .With(NAME, product.Id)
            .With(PRICE, (float)product.Price)
            .With("realCurrencyType", product.IsoCurrencyCode)
            .With(ContentId)
            .With("convertedRevenue", product.ConvertedRevenue)
            .With(PlayerId);
        // Without a reward the item keys are absent rather than empty.
        if (iapReward is not null) purchase.With("itemType", iapReward.ItemId).With("itemAmount", iapReward.Amount);
        purchase.Send();

        var device = analyticsManager.Context.Device;
        var (server, receipt, signature) = ReadReceipt(device.Platform, product.Receipt);
        // Built on a new event, not through Begin, which yields only FireDNAEvent reports. The
        // offer's ID is read with a null check of its own because arguments are evaluated even
        // when the condition is false.
        new Report<DeltaDNAEvent>(analyticsManager, new("transaction", device.Id), content)
            .With(PlayerId, ContentId, ABGroup)
            .With("transactionName", product.Title)
            .With(ClientVersion, UserLevel)
            .WithIf(iapReward is not null, "offerID", iapReward?.ItemId)
            .WithText("transactionID", product.OrderId)
            .With("productID", product.Id)
            .With("transactionType", "PURCHASE")
            .WithText("transactionServer", server)
            .WithText(RECEIPT, receipt)
            .WithText(RECEIPT_SIGNATURE, signature)
            .With(Platform)
            .With("sdkVersion", device.EngineVersion)
            .With("productsReceived", ProductsReceived(itemDatas))
            .With("productsSpent", new DeltaDNAProduct([], [], new(product.IsoCurrencyCode, product.ConvertedRevenue)))
            .Send();
    }

    /// <summary>
    /// The amount is left out when the item's name contains the idle currency's ID; the multiplier
    /// is sent in either case.
    /// </summary>
    public static void SendHoverboardAdEvent(
        this IAnalyticsManager analyticsManager, string actionName, IContent content, string itemName, double itemAmount,
        float itemMultiplier) =>
        analyticsManager.Begin("hoverboardAd", content)
            .With(ACTION_NAME, actionName)
            .With(ContentId, ABGroup, UserLevel)
            .With(NAME, itemName)
            .WithIf(!itemName.Contains(TivraExtensions.IDLE_CURRENCY_ID, StringComparison.Ordinal), "itemAmount", itemAmount)
            .With("itemMultiplier", itemMultiplier)
            .Send();

    /// <summary>
    /// Two arguments count for one action each: addedAmount for "diamonds_added" and
    /// timeElapsedInMinutes for "piggy_purchased". With other actions they are dropped, so the
    /// exact spelling of the action matters.
    /// </summary>
    public static void SendPiggyBankInfoEvent(
        this IAnalyticsManager analyticsManager, string action, IContent content, string piggyBankId, int piggyBankLevel,
        double currentAmount, double levelAmount, double addedAmount, string productId, string rewardId, long timeElapsedInMinutes) =>
        analyticsManager.Begin("piggyBankInfo", content)
            .With(ACTION_NAME, action)
            .With(ContentId, ABGroup, ClientVersion, Platform)
            .With(PLAYER_ID, analyticsManager.Context.Player?.PlayerId)
            .With(USER_ID, analyticsManager.Context.Device.Id)
            .With(UserLevel)
            .With("piggyBankID", piggyBankId)
            .With("piggyBankLevel", piggyBankLevel)
            .With("diamondsCurrent", currentAmount)
            .With("diamondsLimit", levelAmount)
            .With("productID", productId)
            .With("rewardID", rewardId)
            .WithIf(action == "diamonds_added", "diamondsAdded", addedAmount)
            .WithIf(action == "piggy_purchased", "timeElapsedInMinutes", timeElapsedInMinutes)
            .Send();

    /// <summary>
    /// A null rewardId leaves its key out. The content ID is read from content.staticDataId
    /// directly.
    /// </summary>
    public static void SendSpecialOfferStartedEvent(
        this IAnalyticsManager analyticsManager, IContent content, string offerId, string productId, string? rewardId) =>
        analyticsManager.Begin("specialOfferTriggered", content)
            .With(CONTENT_ID, content.staticDataId)
            .With(PlayerId, ClientVersion, Platform, EventTime)
            .With("offerID", offerId)
            .With("productID", productId)
            .With(UserLevel)
            .WithIf(rewardId is not null, "rewardID", rewardId)
            .Send();

    /// <summary>Takes out what the platform's store can verify. A receipt that can't be read gives nothing.</summary>
    private static (string? Server, string? Receipt, string? Signature) ReadReceipt(string platform, string? receipt)
    {
        // The receipt is JSON whose "Payload" is a text. On Android that text is JSON again, so it
        // is parsed a second time below.
        var payload = JsonText.ParseObject(receipt).TextAt("Payload");
        // The payload is reported whole here, and there is no separate signature.
        if (platform == DeviceFacts.APPLE_PHONE) return ("APPLE", payload, null);
        // The default is three nulls: other platforms have no server, receipt or signature to
        // report.
        if (platform != DeviceFacts.ANDROID) return default;
        var signed = JsonText.ParseObject(payload);
        return ("GOOGLE", signed.TextAt("json"), signed.TextAt("signature"));
    }

    /// <summary>
    /// Splits the items in two: upgradeable currencies become items, the rest virtual currencies.
    /// Real money is left out here; it stands only in what was spent.
    /// </summary>
    private static DeltaDNAProduct ProductsReceived(ItemData[] items)
    {
        // An amount beyond the range of int is clamped, not wrapped: 3,000,000,000 becomes
        // 2,147,483,647.
        var cards = items.Where(static i => i.IsUpgradeableCurrency)
            .Select(static i => new DeltaDNAProduct.Item(i.Name, i.Type, int.CreateSaturating(i.Amount)));
        // These are reported with the type "PREMIUM", whatever their own type.
        var currencies = items.Where(static i => !i.IsUpgradeableCurrency)
            .Select(static i => new DeltaDNAProduct.VirtualCurrency(i.Name, "PREMIUM", i.Amount));
        return new([.. cards], [.. currencies]);
    }
}
