/*
 * Holds notifications in memory, ordered by fire time, until Tick finds the front one due and
 * shows it. The daemon's callbacks only post to the loop, so Open and ShowInTitle change state
 * there and not on the daemon's thread. Ids rise by one with each Send, and CancelAll records the
 * highest, by which late callbacks of cancelled notifications are recognised.
 */
namespace Brannock.Accounts;

/// <summary>
/// A queue that lives as long as the program. What is due goes to the desktop's daemon; without one, or when it fails, the
/// window asks for attention and carries the text in its title.
/// </summary>
public sealed class DesktopNotificationService(Loop loop, TimeProvider clock, INotificationDaemon? daemon = null)
    : INotificationService, ITickable
{
    private readonly List<(int Id, LocalNotification Notification)> m_queue = [];
    private readonly HashSet<string> m_channels = [];
    private int m_lastId, m_lastCancelledId;

    public int LastOpenedId { get; private set; } = -1;

    private WindowAttention Window => loop.Use<WindowAttention>();

    public void RegisterChannel(NotificationChannel channel) => m_channels.Add(channel.Id);

    public int Send(LocalNotification notification, string channelId)
    {
        if (!m_channels.Contains(channelId)) throw new ArgumentException($"\"{channelId}\" is not registered", nameof(channelId));
        // The new entry goes behind those with an equal or earlier time, so equal times keep their
        // order of sending: with 10, 20, 20 queued, another 20 lands at index 3. When none is
        // earlier, FindLastIndex gives -1 and the place is 0.
        var place = m_queue.FindLastIndex(queued => queued.Notification.FireTime <= notification.FireTime) + 1;
        m_queue.Insert(place, (++m_lastId, notification));
        return m_lastId;
    }

    public int[] CancelScheduled()
    {
        int[] ids = [.. m_queue.Select(static queued => queued.Id)];
        m_queue.Clear();
        return ids;
    }

    public void CancelAll()
    {
        m_queue.Clear();
        daemon?.CloseAll();
        (LastOpenedId, m_lastCancelledId, Window.Notice) = (-1, m_lastId, null);
    }

    public void Tick()
    {
        while (m_queue.Count > 0 && m_queue[0].Notification.FireTime <= clock.GetUtcNow())
        {
            var (id, notification) = m_queue[0];
            m_queue.RemoveAt(0);
            Show(id, notification);
        }
    }

    private void Show(int id, LocalNotification notification)
    {
        if (daemon is null) ShowInTitle();
        else daemon.Show(notification, () => loop.Post(Open), () => loop.Post(ShowInTitle));

        void ShowInTitle()
        {
            if (id > m_lastCancelledId) Window.Notice = $"{notification.Title} - {notification.Text}";
        }

        void Open()
        {
            // If CancelAll ran when the last id was 5, a late click on 5 leaves LastOpenedId at -1
            // but still asks for the window.
            if (id > m_lastCancelledId) LastOpenedId = id;
            Window.IsRestoreWanted = true;
        }
    }
}
