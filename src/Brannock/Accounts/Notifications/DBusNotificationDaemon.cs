/*
 * Sends notifications over the session bus and runs an action when one is clicked. Show starts or
 * reuses one connection task and leaves the rest to ShowAsync, which awaits it, calls Notify and
 * files the click action under the id in the reply. OnClick finds the action by that id when the
 * ActionInvoked signal comes in. Both callbacks may run on another thread than the one that called
 * Show, so they must cope with that.
 */
using System.Collections.Concurrent;
using Tmds.DBus.Protocol;

namespace Brannock.Accounts;

/// <summary>Speaks to the notification service of a Linux desktop. It connects when the first notification is due.</summary>
public sealed class DBusNotificationDaemon : INotificationDaemon, IDisposable
{
    private const string SERVICE = "org.freedesktop.Notifications", OBJECT = "/org/freedesktop/Notifications";
    private const string ICON = "art/icon_128.png";
    private const int USUAL_DURATION = -1;
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(10);

    /// <summary>What a click does, by the daemon's ids.</summary>
    private readonly ConcurrentDictionary<uint, Action> m_shown = new();
    private Task<DBusConnection>? m_connecting;
    private DBusConnection? m_connection;

    public void Show(LocalNotification notification, Action onClicked, Action onFailed)
    {
        // Calls share the task while it runs and after it has succeeded. Only a faulted one is
        // replaced, so a failed connection is tried again with the next notification.
        if (m_connecting is null or { IsFaulted: true }) m_connecting = Task.Run(ConnectAsync);
        _ = ShowAsync(m_connecting, notification, onClicked, onFailed);
    }

    public void CloseAll()
    {
        // Ids are filed only after connecting, so the connection exists whenever there is
        // something to close.
        foreach (var id in m_shown.Keys) m_connection!.TrySendMessage(CloseCall(m_connection, id));
        m_shown.Clear();
    }

    public void Dispose() => m_connection?.Dispose();

    /// <summary>
    /// The writes must follow the signature in order and type. In the body the ampersand is escaped
    /// first; the other way round, the one in an escaped bracket would be escaped again.
    /// </summary>
    private static MessageBuffer NotifyCall(DBusConnection connection, LocalNotification notification)
    {
        using var writer = connection.GetMessageWriter();
        writer.WriteMethodCallHeader(SERVICE, OBJECT, SERVICE, "Notify", "susssasa{sv}i");
        writer.WriteString("Brannock");
        // Zero replaces no earlier notification, so the daemon gives out a new id.
        writer.WriteUInt32(0);
        writer.WriteString(ContentFiles.Find(ICON) ?? "");
        writer.WriteString(notification.Title);
        // The body is markup
        writer.WriteString(
            notification.Text.Replace("&", "&amp;", StringComparison.Ordinal).Replace("<", "&lt;", StringComparison.Ordinal));
        // Actions come as pairs of key and label; the key "default" is the one invoked by clicking
        // the notification itself.
        writer.WriteArray((string[])["default", "Brannock"]);
        writer.WriteDictionary(new Dictionary<string, VariantValue>());
        writer.WriteInt32(USUAL_DURATION);
        return writer.CreateMessage();
    }

    private static MessageBuffer CloseCall(DBusConnection connection, uint id)
    {
        using var writer = connection.GetMessageWriter();
        writer.WriteMethodCallHeader(SERVICE, OBJECT, SERVICE, "CloseNotification", "u", MessageFlags.NoReplyExpected);
        writer.WriteUInt32(id);
        return writer.CreateMessage();
    }

    /// <summary>
    /// Fits both the reply to Notify and the ActionInvoked signal, since each begins with the id.
    /// The signal's action key goes unread, as only one action is offered.
    /// </summary>
    private static uint ReadId(Message reply, object? state) => reply.GetBodyReader().ReadUInt32();

    private async Task<DBusConnection> ConnectAsync()
    {
        // Frees what a failed attempt has left behind.
        m_connection?.Dispose();
        var connection = m_connection = new(DBusAddress.Session ?? throw new InvalidOperationException("There is no session bus"));
        await connection.ConnectAsync().ConfigureAwait(false);
        var clicks = new MatchRule { Type = MessageType.Signal, Path = OBJECT, Interface = SERVICE, Member = "ActionInvoked" };
        // The connection is handed out only once clicks are listened for, so no notification goes
        // out before that.
        await connection.AddMatchAsync(clicks, ReadId, OnClick, emitOnCapturedContext: false).ConfigureAwait(false);
        return connection;
    }

    private void OnClick(Notification<uint> click)
    {
        // An id that isn't filed here, such as one from another program, is ignored.
        if (click.HasValue && m_shown.TryGetValue(click.Value, out var onClicked)) onClicked();
    }

    private async Task ShowAsync(Task<DBusConnection> connecting, LocalNotification notification, Action onClicked, Action onFailed)
    {
        try
        {
            // Connecting and the reply have ten seconds each. A timeout ends only this wait: the
            // connection task goes on and may still serve later calls.
            var connection = await connecting.WaitAsync(s_patience).ConfigureAwait(false);
            var id = await connection.CallMethodAsync(NotifyCall(connection, notification), ReadId)
                .WaitAsync(s_patience).ConfigureAwait(false);
            m_shown[id] = onClicked;
        }
        catch (Exception e)
        {
            // Show discards the returned task, so a failure has to be reported from here or it
            // would go unnoticed.
            Log.Info($"The desktop shows no notification: {e.Message}");
            onFailed();
        }
    }
}
