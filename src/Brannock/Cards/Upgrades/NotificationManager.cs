/*
 * Keeps two lists of cards: those marked as new, which are stored in the preferences, and those
 * that can be upgraded, which are worked out again from the currencies. Initialize loads the marks
 * and listens for obtained cards, upgrades and changed amounts; Dispose ends the listening.
 * Changes to either list raise an event, after which a listener can ask for the counts by tag.
 * Those counts leave out cards that don't belong to the content being played, though their marks
 * stay in the list.
 */
using Brannock.App;
using Brannock.Currencies;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Cards;

/// <summary>
/// Which cards are new to the player, and which can be upgraded now. What is new is remembered on the device, not in the
/// saved game.
/// </summary>
public sealed class NotificationManager(
    IEventManager eventManager, ICurrencyManager currencyManager, CurrencyService currencyService, IContent content,
    IPreferences preferences, GeneratorStages generatorStages) : IInitializable, IDisposable
{
    private const string NEW_NOTIFICATIONS_KEY = "new_notifications";
    /// <summary>
    /// Only written, as the "$type" entry; Load takes "$values" and doesn't look at it.
    /// </summary>
    private const string STORED_TYPE = "System.Collections.Generic.List`1[[System.String, mscorlib]], mscorlib";

    private readonly List<UpgradeableCurrency> m_newNotifications = [], m_upgradeNotifications = [];
    private readonly Subscriptions m_subscriptions = new();
    private UpgradeableCurrency[] m_allUpgradeableCurrency = [];

    public void Initialize()
    {
        // Comes first, since both the upgrade list and FindCard search this array. It is filled
        // only here.
        m_allUpgradeableCurrency = currencyManager.GetAllCurrencies<UpgradeableCurrency>();
        // The two can be one and the same currency, or missing. Below, OfType drops a null and
        // Distinct keeps a currency from being listened to twice.
        ICurrency?[] purses = [currencyService.SoftCurrency, currencyManager.GetCurrency(TivraExtensions.SOFT_CURRENCY_ID)];
        UpdateUpgradeNotifications();
        // Repeated ids and ids without a card are dropped here, and the next Store leaves them out
        // of the preferences too.
        m_newNotifications.AddRange(Load().Distinct().Select(FindCard).OfType<UpgradeableCurrency>());
        m_subscriptions.Add(eventManager.Listen<CurrencyObtainedEvent>(e => AddNewNotification(e.currency as UpgradeableCurrency)));
        m_subscriptions.Add(eventManager.Listen<UpgradeCurrencyPlayerEvent>(_ => UpdateUpgradeNotifications()));
        // The cards, and what their upgrades are paid in
        foreach (var currency in purses.OfType<ICurrency>().Distinct().Concat(m_allUpgradeableCurrency))
            m_subscriptions.Add(eventManager.Listen<CurrencyChangedEvent>(_ => UpdateUpgradeNotifications(), currency));
        // Loading the marks raises no event. Both are raised a frame later, so that listeners who
        // subscribe during this frame also learn the first state.
        Coroutiner.WaitOneFrame(() =>
        {
            eventManager.Raise<NewNotificationsChangedEvent>();
            eventManager.Raise<UpgradeNotificationsChangedEvent>();
        });
    }

    public void Dispose() => m_subscriptions.Dispose();

    /// <summary>
    /// Looks at the mark alone, so unlike the counts by tag it is also true for a card of another
    /// content.
    /// </summary>
    public bool HasNewNotification(string cardId) => m_newNotifications.Exists(c => c.staticDataId == cardId);

    public int GetNewNotificationsWithTag(string tagId) => m_newNotifications.Count(c => Counts(c, tagId));

    public int GetUpdateNotificationsWithTag(string tagId) => m_upgradeNotifications.Count(c => Counts(c, tagId));

    public void AddNewNotification(UpgradeableCurrency? card)
    {
        if (card is null)
        {
            Log.Warning("[NotificationManager.AddNewNotification]: Trying add a new notification, but the upgradeable currency is NULL!");
            return;
        }
        // A card that is marked already is neither stored again nor announced.
        if (m_newNotifications.Contains(card)) return;
        m_newNotifications.Add(card);
        Store();
    }

    /// <summary>
    /// Stores and raises the event even when the card is null or had no mark.
    /// </summary>
    public void RemoveNewNotification(UpgradeableCurrency? card)
    {
        if (card is null)
            Log.Warning("[NotificationManager.InnerRemoveNewNotification]: Trying remove a new notification, "
                + "but the upgradeable currency is NULL!");
        else m_newNotifications.Remove(card);
        Store();
    }

    /// <summary>
    /// Removes just what GetNewNotificationsWithTag counts. Marks of cards that have no place in
    /// the present content survive, and count again once it changes.
    /// </summary>
    public void RemoveNewNotificationsWithTag(string tagId)
    {
        m_newNotifications.RemoveAll(c => Counts(c, tagId));
        Store();
    }

    /// <summary>
    /// Builds the list from scratch and raises the event even if the result is the same. Cards that
    /// aren't obtained are left out, whatever their copies.
    /// </summary>
    public void UpdateUpgradeNotifications()
    {
        m_upgradeNotifications.Clear();
        m_upgradeNotifications.AddRange(m_allUpgradeableCurrency.Where(
            static c => c is { currencyData: CorvaneUpgradeableCurrencyData, obtained: true } && c.CanUpgrade()));
        eventManager.Raise<UpgradeNotificationsChangedEvent>();
    }

    /// <summary>Cards of another content count nowhere.</summary>
    private bool Counts(UpgradeableCurrency card, string tagId) =>
        !(card.currencyData is CorvaneUpgradeableCurrencyData { isContentSpecific: true } data && data.contentId != content.contentData.id)
        && !generatorStages.StaysAtHome(card.staticDataId) && card.currencyData.ContainsTag(tagId);

    private UpgradeableCurrency? FindCard(string id) => Array.Find(m_allUpgradeableCurrency, card => card.staticDataId == id);

    /// <summary>
    /// Writes the ids in the order they were marked, as {"$id":"1","$type":…,"$values":["a","b"]},
    /// and then tells the listeners. Load depends on the "$values" name.
    /// </summary>
    private void Store()
    {
        var ids = new JArray(m_newNotifications.Select(static c => c.staticDataId));
        var stored = new JObject { ["$id"] = "1", ["$type"] = STORED_TYPE, ["$values"] = ids };
        preferences.SetString(NEW_NOTIFICATIONS_KEY, stored.ToString(Formatting.None));
        eventManager.Raise<NewNotificationsChangedEvent>();
    }

    /// <summary>
    /// Nothing stored, or no "$values" in it, gives an empty list. Unreadable JSON is logged and
    /// gives one too, so the game starts without marks; the stored text stays until the next Store.
    /// </summary>
    private string[] Load()
    {
        if (preferences.GetString(NEW_NOTIFICATIONS_KEY) is not { Length: > 0 } stored) return [];
        try
        {
            return JObject.Parse(stored)["$values"]?.ToObject<string[]>() ?? [];
        }
        catch (JsonException e)
        {
            Log.Error("The marks of new cards could not be read", e);
            return [];
        }
    }
}
