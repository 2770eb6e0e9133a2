namespace Quillmark.Services.Wexmoor;

/// <summary>The base of the records about money.</summary>
/// <param name="cost">Null leaves cost and revenue empty.</param>
public abstract class MoneyEvent(
    string eventName, string? currencyCode, float? cost, string? transactionId, string? itemType, string? itemName, int itemAmount)
    : WexmoorEvent(eventName)
{
    protected const int REASON_SIZE = 128;
    private const int CURRENCY_SIZE = 16, TRANSACTION_ID_SIZE = 350;

    protected override void AddEventData(RecordTable table)
    {
        var share = 1 - (client.config?.platformRevenueCutPercent ?? 0);
        table["currency"] = FormatString(currencyCode, CURRENCY_SIZE);
        table["cost"] = cost is null ? "" : FormatFloat(cost.Value);
        table["revenue"] = cost is null ? "" : FormatFloat(cost.Value * share);
        table["transactionId"] = FormatString(transactionId, TRANSACTION_ID_SIZE);
        table["itemType"] = FormatString(itemType);
        table["itemName"] = FormatString(itemName);
        table["itemAmount"] = itemAmount;
    }
}

public sealed class PurchaseEvent(
    string? currencyCode, float cost, string? transactionId, string? itemType, string? itemName, int itemAmount)
    : MoneyEvent("purchase", currencyCode, cost, transactionId, itemType, itemName, itemAmount);

public sealed class FailedPurchaseEvent(
    string? currencyCode, float? cost, string? transactionId, string? itemType, string? itemName, int numPurchases, string? failureReason)
    : MoneyEvent(EVENT_NAME, currencyCode, cost, transactionId, itemType, itemName, numPurchases)
{
    public const string EVENT_NAME = "purchaseFailed";

    public FailedPurchaseEvent(string? failureReason) : this(null, null, null, null, null, 0, failureReason) { }

    protected override void AddEventData(RecordTable table)
    {
        base.AddEventData(table);
        table["failureReason"] = FormatString(failureReason, REASON_SIZE);
    }
}

public sealed class RefundPurchaseEvent(
    string? currencyCode, float? cost, string? transactionId, string? itemType, string? itemName, int numPurchases, string? refundReason)
    : MoneyEvent(EVENT_NAME, currencyCode, cost, transactionId, itemType, itemName, numPurchases)
{
    public const string EVENT_NAME = "purchaseRefund";

    public RefundPurchaseEvent(string? refundReason) : this(null, null, null, null, null, 0, refundReason) { }

    protected override void AddEventData(RecordTable table)
    {
        base.AddEventData(table);
        table["refundReason"] = FormatString(refundReason, REASON_SIZE);
    }
}
