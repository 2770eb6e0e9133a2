/*
 * Turns a minimised window into scheduled notifications and a restored one into analytics reports.
 * On a pause ScheduleAll queues the stale player reminders and runs the enabled schedulers, which
 * hand their texts to ScheduleNotification; that sends them to the service and logs them. On the
 * return CancelAllNotifications empties the service, reports the logged ones that were opened or
 * due, and clears the log. Initialize starts with the same step, so what an earlier run left in
 * the log is reported too.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Newtonsoft.Json;
using Quillmark.Services.Wexmoor;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Schedules notifications when the window is minimised; on its return cancels them and reports those that were shown.</summary>
public sealed class PushNotificationsManager(
    INotificationService service, PushNotificationsSerializer log, ProgramState program, TimeProvider clock, Instantiator instantiator,
    ScreenManager screenManager, IAnalyticsManager analyticsManager, IContent content, I18NBrannock i18N, ISettingsReader settingsReader)
    : IInitializable, IDisposable
{
    /// <summary>The tag of a tester's notification, which is not logged.</summary>
    public const string DEBUG_INTENT_DATA = "DebugPanel";
    private const string ANDROID_CHANNEL_ID = "zorvik_default_channel", SMALL_ICON = "push_notification_icon_1";
    private const string STALE_PLAYER_CONFIG_KEY = "stale_player_push_notification", STALE_PLAYER_INTENT_DATA = "stale_player";
    private const string STALE_PLAYER_JSON_DEFAULT = """[{"resource":"1","delay":1440}]""";
    private const string NOTIFICATION_SENT_ANALYTICS_NAME = "notification_sent", NOTIFICATION_OPENED_ANALYTICS_NAME = "notification_opened";
    private const int HIGH_IMPORTANCE = 4;

    /// <summary>
    /// Holds what was logged since the last cancel. After each change it is serialized again, so
    /// the file matches it even if the program ends abruptly.
    /// </summary>
    private readonly List<PushNotification> m_pushNotifications = [];

    /// <param name="Delay">Minutes.</param>
    public readonly record struct StalePlayerNotification(string Resource, int Delay);

    /// <summary>A desktop has no permission to ask for.</summary>
    public static bool CanRequestiOSAuthorization => false;
    /// <summary>
    /// Empty until Initialize has filled it, which happens before the pause handler that uses it is
    /// attached.
    /// </summary>
    public BaseNofiticationScheduler[] BaseNotificationSchedulers { get; private set; } = [];

    public static void DoRequestIOSAuthorization(Action<bool>? callback) => callback?.Invoke(false);

    /// <summary>
    /// JSON that reads "null" gives an empty list, so no reminders. Malformed JSON makes the method
    /// call itself with the built-in default, which must therefore stay valid, or the recursion
    /// would not end.
    /// </summary>
    public static List<StalePlayerNotification> DeserializeStalePlayerNotificationJson(string json)
    {
        try
        {
            return JsonConvert.DeserializeObject<List<StalePlayerNotification>>(json) ?? [];
        }
        catch (JsonException)
        {
            Log.Error("[PushNotificationsManager.DeserializeStalePlayerNotificationJson]: "
                + "Error while deserializing stale players notifications json, please check it in the remote config");
            return DeserializeStalePlayerNotificationJson(STALE_PLAYER_JSON_DEFAULT);
        }
    }

    public void Initialize()
    {
        // Comes before anything can be scheduled, because it also clears the log that the earlier
        // run left.
        CancelAllNotifications();
        service.RegisterChannel(new(ANDROID_CHANNEL_ID, "Zorvik Default Channel", "Zorvik generic notifications", HIGH_IMPORTANCE));
        BaseNotificationSchedulers =
        [
            instantiator.Create<CurrencyEarnedNotifications>(), instantiator.Create<ContentEventNotifications>(),
            instantiator.Create<CollectorReadyNotification>(), instantiator.Create<GoalCompletedNotification>(),
            instantiator.Create<TimedGachaNotification>(), instantiator.Create<SpecialOfferNotification>(),
        ];
        program.PauseChanged += OnApplicationPause;
        program.Quitting += ForgetUnshown;
        // Minimised while loading: the town's objects start within this second
        if (program.IsPaused) Coroutiner.WaitForSeconds(ScheduleIfStillAway, 1);
    }

    /// <summary>
    /// The handlers are detached first, so that no pause reaches a scheduler that is already
    /// destroyed.
    /// </summary>
    public void Dispose()
    {
        program.PauseChanged -= OnApplicationPause;
        program.Quitting -= ForgetUnshown;
        foreach (var scheduler in BaseNotificationSchedulers) scheduler.Destroy();
    }

    public void ScheduleNotification(string title, string text, int secondsFromNow, string intentData)
    {
        // Zero is refused like a negative delay: it is neither sent nor logged, and the caller
        // gets no sign of it but the warning.
        if (secondsFromNow < 1)
        {
            Log.Warning("[PushNotificationsManager].[ScheduleNotification] Attempted to create notification for the past. "
                + $"title={title}, text={text}, secondsFromNow={secondsFromNow}, intentData={intentData}.");
            return;
        }
        // One reading of the clock serves both the fire time and the logged time, so
        // SecondsFromNow counts exactly from ScheduledTime.
        var now = clock.GetUtcNow();
        var id = service.Send(new(title, text, SMALL_ICON, now.AddSeconds(secondsFromNow)), ANDROID_CHANNEL_ID);
        if (intentData != DEBUG_INTENT_DATA)
        {
            m_pushNotifications.Add(new(id, title, text, secondsFromNow, intentData, now.UtcDateTime));
            log.Serialize(m_pushNotifications);
        }
        Log.Info($"Notification scheduled to {secondsFromNow} seconds from now: '{title}' - '{text}'");
    }

    public void CancelAllNotifications()
    {
        // Must be read before CancelAll, which sets the opened id back to -1.
        var lastId = service.LastOpenedId;
        service.CancelAll();
        foreach (var notification in log.Deserialize())
        {
            var isOpened = lastId != -1 && notification.ID == lastId;
            // The comparison is strict: a delay of 60 seconds is not yet due after exactly 60, but
            // is after 61. An opened notification is reported whatever the clock says.
            var isDue = (clock.GetUtcNow().UtcDateTime - notification.ScheduledTime).TotalSeconds > notification.SecondsFromNow;
            if (isOpened || isDue) Report(notification, isOpened);
        }
        // Emptying both the list and the file keeps the next return or start from reporting the
        // same notifications again.
        m_pushNotifications.Clear();
        log.Serialize(m_pushNotifications);
    }

    public void ShowPromptNotificationScreen(
        string backgroundName, string descriptionKey, Action? onConfirmCallback, Action? onCancelCallback, string confirmKey) =>
        screenManager.GetScreen<PromptNotificationScreen>().Show(
            new(onConfirmCallback, onCancelCallback, backgroundName, descriptionKey, confirmKey, "button.no"));

    public void OnApplicationPause(bool isPaused)
    {
        if (isPaused) ScheduleAll();
        else CancelAllNotifications();
    }

    private void ScheduleIfStillAway()
    {
        // During the second of waiting the player may have come back, or come back and left again.
        // In the latter case the pause handler has already scheduled, and the count keeps the
        // notifications from being queued twice.
        if (program.IsPaused && m_pushNotifications.Count == 0) ScheduleAll();
    }

    private void ScheduleAll()
    {
        // The stale player reminders belong to no scheduler, so no switch in the settings turns
        // them off, while a disabled scheduler is skipped below.
        ScheduleStalePlayerNotification();
        foreach (var scheduler in BaseNotificationSchedulers.Where(static s => s.IsEnabled))
            Loop.Current.Guard(scheduler, static s => s.ScheduleNotifications());
    }

    public void ScheduleStalePlayerNotification()
    {
        foreach (var reminder in DeserializeStalePlayerNotificationJson(
            settingsReader.Get(STALE_PLAYER_CONFIG_KEY, STALE_PLAYER_JSON_DEFAULT)))
        {
            // The default entry, resource 1 with a delay of 1440 minutes, takes its texts from
            // push_notification.stale_player_1 and fires after 86400 seconds, which is one day.
            var key = $"push_notification.stale_player_{reminder.Resource}";
            ScheduleNotification(i18N.Get($"{key}.title"), i18N.Get($"{key}.message"), reminder.Delay * 60, STALE_PLAYER_INTENT_DATA);
        }
    }

    /// <summary>The queue ends with the program, so the next start must not report its rest as sent.</summary>
    private void ForgetUnshown()
    {
        // Only ids still in the queue come back, so notifications that were shown before quitting
        // stay in the log for the next start to report.
        var unshown = service.CancelScheduled();
        m_pushNotifications.RemoveAll(notification => unshown.Contains(notification.ID));
        log.Serialize(m_pushNotifications);
    }

    /// <summary>
    /// An opened notification yields three events, sent, opened and the Wexmoor one; a notification
    /// that was merely due yields two.
    /// </summary>
    private void Report(PushNotification notification, bool isOpened)
    {
        analyticsManager.SendUIEvent(content, NOTIFICATION_SENT_ANALYTICS_NAME, notification.IntentData, notification.Title);
        if (isOpened)
            analyticsManager.SendUIEvent(content, NOTIFICATION_OPENED_ANALYTICS_NAME, notification.IntentData, notification.Title);
        analyticsManager.SendWexmoorPushNotificationEvent(
            content, PushNotificationEvent.NotificationType.Local, notification.Title, notification.IntentData);
    }
}
