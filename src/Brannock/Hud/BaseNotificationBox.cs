/*
 * Counts the notifications of the cards with the given tags and shows one of two badges. It
 * listens to the notification events only while enabled, and each of them leads to Refresh.
 */
using System.Globalization;
using Brannock.Cards;
using Tivra;

namespace Brannock.Hud;

/// <summary>The count at the corner of a button: new cards or, without any, possible upgrades.</summary>
public sealed class BaseNotificationBox : Component
{
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private NotificationManager m_notificationManager = null!;

    private Node m_newNotificationBackground = null!;
    private Label m_newNotificationText = null!;
    private Node m_updateNotificationBackground = null!;
    private Label m_updateNotificationText = null!;

    /// <summary>
    /// Made on first use and tied to the component's end once. OnDisable empties it and the next
    /// OnEnable fills it again.
    /// </summary>
    private Subscriptions WhileEnabled => field ??= UntilDestroyed(new Subscriptions());

    /// <summary>Of the cards that count here.</summary>
    public string[] TagIds { get; set; } = [];

    protected override void OnEnable()
    {
        WhileEnabled.Add(m_eventManager.Listen<NewNotificationsChangedEvent>(_ => Refresh()));
        WhileEnabled.Add(m_eventManager.Listen<UpgradeNotificationsChangedEvent>(_ => Refresh()));
        // Changes made while the box was disabled went unheard, so it counts again at once.
        Refresh();
    }

    protected override void OnDisable() => WhileEnabled.Dispose();

    private void Refresh()
    {
        var added = TagIds.Sum(m_notificationManager.GetNewNotificationsWithTag);
        Show(m_newNotificationBackground, m_newNotificationText, added);
        // New cards win: 2 new and 3 upgrades show 2, none and 3 show 3. Without either, or
        // without tags, both badges are hidden.
        var upgrades = added > 0 ? 0 : TagIds.Sum(m_notificationManager.GetUpdateNotificationsWithTag);
        Show(m_updateNotificationBackground, m_updateNotificationText, upgrades);
    }

    private static void Show(Node background, Label text, int count)
    {
        background.SetActive(count > 0);
        text.Text = count.ToString(CultureInfo.CurrentCulture);
    }
}
