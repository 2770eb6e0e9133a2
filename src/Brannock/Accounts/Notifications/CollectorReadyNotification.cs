/*
 * Announces when the first and the last producing collector of the current content will be full.
 * Both ways in write to the shared StoredNotifications list: OnLeavingEvent fills it when an event
 * is left, and ScheduleNotifications adds the present content's entries, passes the whole list to
 * the manager and empties it. That is how collectors of an event left behind are still announced
 * at the next pause. The subscription begins in the constructor and lasts until Destroy.
 */
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Store;
using Brannock.World;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Carries the notifications of an event's collectors from leaving it to the next pause. It outlives every scene.</summary>
public sealed class StoredNotifications
{
    /// <summary>
    /// Times are absolute because the delay is only worked out at the pause: a collector full at
    /// 12:10, stored at 12:00 and scheduled at 12:04, gets 360 seconds.
    /// </summary>
    public List<(string Title, string Message, DateTimeOffset Time)> All { get; } = [];
}

/// <summary>Tells when the first collector is full, and when the last one is.</summary>
public sealed class CollectorReadyNotification : BaseNofiticationScheduler
{
    private const string COLLECTOR_READY = "collector_ready", ALL_COLLECTORS_READY = "all_collectors_ready";

    private readonly IDisposable m_subscription;

    [Inject] private StoredNotifications m_storedNotifications = null!;
    [Inject] private GeneratorPanelManager m_generatorPanelManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IRewardManager m_rewardManager = null!;
    [Inject] private PurchaseService m_purchaseService = null!;
    [Inject] private TimeProvider m_clock = null!;

    public CollectorReadyNotification(SignalBus signalBus) =>
        m_subscription = signalBus.Listen<OnLeavingEventSignal>(_ => OnLeavingEvent());

    public override string UniqueId => COLLECTOR_READY;

    public override void ScheduleNotifications()
    {
        var now = m_clock.GetUtcNow();
        CreateNotificationsForCurrentContent(now);
        foreach (var (title, message, time) in m_storedNotifications.All)
            Manager.ScheduleNotification(title, message, (int)(time - now).TotalSeconds, "");
        // The present content is worked out anew at each pause, so entries left here would be
        // scheduled twice.
        m_storedNotifications.All.Clear();
    }

    public override void Destroy() => m_subscription.Dispose();

    private void OnLeavingEvent()
    {
        // Entries of an event left earlier and not yet scheduled are dropped; only the latest one
        // is carried.
        m_storedNotifications.All.Clear();
        CreateNotificationsForCurrentContent(m_clock.GetUtcNow());
    }

    private void CreateNotificationsForCurrentContent(DateTimeOffset now)
    {
        // The members' collector also runs behind its lock
        var isMember = m_purchaseService.HasSubscriptionSubscribed(out _);
        var producing = m_generatorPanelManager.CollectorPanels.Values
            .Where(panel => isMember || !panel.IsVip)
            .Select(static panel => panel.CollectorEntity)
            .Where(static c => c is { collectorEntitySavedData.isPurchased: true, generatorStateType: GeneratorStateType.Produce })
            .ToList();
        // With nothing producing MinBy gives null, and nothing is stored. Past this line the list
        // has an element, so MaxBy finds one too.
        if (producing.MinBy(static c => c.GetRemainingDuration()) is not { } soonest) return;
        var latest = producing.MaxBy(static c => c.GetRemainingDuration())!;

        // The first message names the currency used for upgrading. Without one it is left out, but
        // the message about the last collector may still follow.
        if (soonest.collectorData.GetUpgradeableCurrencyId() is { } cardId && m_currencyManager.GetCurrency(cardId) is { } card)
        {
            string[] names = [I18N.GetCurrencyName(card.currencyData), NameOfPayout(soonest)];
            Store(Title(COLLECTOR_READY, names), Message(COLLECTOR_READY, names), soonest);
        }
        // With a single producing collector both are the same object, and one message is enough.
        if (latest != soonest) Store(Title(ALL_COLLECTORS_READY), Message(ALL_COLLECTORS_READY), latest);

        // The remaining duration is in milliseconds and is cut to whole seconds: 90,500 becomes
        // 90.
        void Store(string title, string message, ICollectorEntity collector) =>
            m_storedNotifications.All.Add((title, message, now.AddSeconds((long)collector.GetRemainingDuration() / 1000)));
    }

    /// <summary>A collector without a reward pays a plain currency.</summary>
    private string NameOfPayout(ICollectorEntity collector)
    {
        var balance = (CorvaneCollectorBalanceData)collector.collectorBalanceData;
        var reward = balance.payoutRewardId.Length > 0 ? m_rewardManager.GetReward(balance.payoutRewardId) : null;
        if (reward is not (null or CurrencyReward)) return I18N.GetRewardName(reward);
        // Only no reward or a currency reward gets this far. A currency reward is named after its
        // first currency; without a reward the balance's own payout currency counts.
        var currencyId = reward?.CalculateRewards(0)[0].currencyId ?? balance.payoutCurrencyId;
        return I18N.GetCurrencyName(m_currencyManager.GetCurrency(currencyId)!.currencyData);
    }
}
