/*
 * Reports currency gained and spent, purchases and opened card packs as Wexmoor records. The
 * currency builders first settle the final name through FinalName and send nothing if there is
 * none. The purchase and card pack builders send a record of their own and go through
 * SendWexmoorCurrencyIn for the amounts that came with it. Every path ends in SendWexmoorRecord,
 * which wraps the record in an event and sends it. No state is kept here between calls.
 */
using Brannock.App;
using Quillmark.Services.Wexmoor;
using Tivra;
using CurrencyEvent = Quillmark.Services.Wexmoor.CurrencyEvent;

namespace Brannock.Analytics;

// Currencies, purchases and card packs
public static partial class WexmoorAnalyticsExtensions
{
    private const string SOFT_CURRENCY_NAME = "soft", HARD_CURRENCY_NAME = "hard", CARDS_CURRENCY_NAME = "cards";

    /// <summary>Sends nothing for an empty name.</summary>
    public static void SendWexmoorCurrencyIn(
        this IAnalyticsManager analyticsManager, IContent content, string? name, int amount, string source, string subsource,
        string itemType, string itemName, int itemAmount, int balance)
    {
        // The final name is the currency in the record as well as the name of the event and of its
        // parameter. Outside the main game "soft" goes out as "eventsoft", while "hard" stays
        // "hard".
        if (FinalName(content, name) is not { } finalName) return;
        var record = new CurrencyEvent();
        record.AddCurrencyIn(finalName, amount, source, subsource, itemType, itemName, itemAmount, balance);
        analyticsManager.SendWexmoorRecord(content, finalName, record);
    }

    public static void SendWexmoorCurrencyOut(
        this IAnalyticsManager analyticsManager, IContent content, string? name, int amount, string source, string subsource,
        string itemType, string itemName, int itemAmount, int balance)
    {
        if (FinalName(content, name) is not { } finalName) return;
        var record = new CurrencyEvent();
        record.AddCurrencyOut(finalName, amount, source, subsource, itemType, itemName, itemAmount, balance);
        analyticsManager.SendWexmoorRecord(content, finalName, record);
    }

    /// <summary>Sends the purchase, then its amount as hard currency received, whatever was bought.</summary>
    public static void SendWexmoorPurchaseSuccessEvents(
        this IAnalyticsManager analyticsManager, IContent content, string currencyCode, float cost, string transactionId, string itemType,
        string itemName, int itemAmount, int balance)
    {
        var record = new PurchaseEvent(currencyCode, cost, transactionId, itemType, itemName, itemAmount);
        analyticsManager.SendWexmoorRecord(content, "purchase", record);
        // The bought amount moves into the currency amount and the item amount becomes 0: a
        // purchase of 500 is reported as 500 "hard" received. The transaction id stands as the
        // subsource, which links this record to the purchase.
        analyticsManager.SendWexmoorCurrencyIn(
            content, HARD_CURRENCY_NAME, itemAmount, "In-App Purchase", transactionId, itemType, itemName, 0, balance);
    }

    /// <summary>Sends each hard, soft and card amount as currency received, then the pack itself.</summary>
    public static void SendWexmoorGachaOpenedEvent(
        this IAnalyticsManager analyticsManager, IContent content, ICurrencyManager currencyManager, string source, string subsource,
        string itemType, string itemName, CurrencyAmount[]? currencies)
    {
        // Null counts as an empty list, so only the pack's record goes out, with an empty reward
        // text.
        foreach (var currency in currencies ?? [])
        {
            var (id, name) = (currency.currencyId, GetCurrencyName(currency.currencyId));
            // A currency without a reported name is dropped in FinalName, but still appears in the
            // reward text below. Cards share one name, so their own id goes along as the
            // subsource. The balance is the one that the manager holds at this moment.
            analyticsManager.SendWexmoorCurrencyIn(
                content, name, currency.currencyAmount.ToInt(), nameof(WexmoorSourceParameters.CrateReward),
                name == CARDS_CURRENCY_NAME ? id : source, itemType, itemName, 0, currencyManager.GetCurrencyBalance(id));
        }
        var record = new GachaOpenedEvent(source, subsource, itemType, itemName, currencies.ToRewardText());
        analyticsManager.SendWexmoorRecord(content, "gachaOpened", record);
    }

    /// <summary>The name of a currency in a card pack; empty for one that is not reported there.</summary>
    public static string GetCurrencyName(string currencyId)
    {
        // The order decides when an id matches twice: one with both "hard" and "card" in it counts
        // as hard currency. Case is ignored.
        if (Has("hard")) return HARD_CURRENCY_NAME;
        if (Has("soft")) return SOFT_CURRENCY_NAME;
        return Has("card") ? CARDS_CURRENCY_NAME : "";

        bool Has(string part) => currencyId.Contains(part, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Puts "event" before the name outside the main game, except for hard currency, which all contents share.</summary>
    private static string? FinalName(IContent content, string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        // The test is case-sensitive and takes "hard" anywhere in the name, so "Hard" would still
        // get the prefix.
        return content.IsMainGame() || name.Contains(HARD_CURRENCY_NAME, StringComparison.Ordinal) ? name : EVENT_PREFIX + name;
    }
}
