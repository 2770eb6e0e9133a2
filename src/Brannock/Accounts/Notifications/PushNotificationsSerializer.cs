/*
 * Keeps the list of notifications both in memory and in a binary file. Serialize replaces the
 * whole list in both places; Deserialize reads the file only until the first Serialize and answers
 * from memory afterwards. The file is a count followed by the records, with no mark of its layout,
 * so a change to the fields or their order must be made in both methods alike.
 */
using Brannock.App;
using Brannock.Files;

namespace Brannock.Accounts;

/// <param name="IntentData">Names its source, for the reports.</param>
/// <param name="ScheduledTime">When it was handed out.</param>
public readonly record struct PushNotification(
    int ID, string Title, string Message, int SecondsFromNow, string IntentData, DateTime ScheduledTime);

/// <summary>The file of the notifications that were handed out since the player was last here.</summary>
public sealed class PushNotificationsSerializer(KeptFiles files)
{
    public const string NOTIFICATIONS_FILENAME = "notifications.bin";

    /// <summary>
    /// Null means that nothing was serialized in this run yet, whereas an empty array means that
    /// the log is known to be empty.
    /// </summary>
    private PushNotification[]? m_latest;

    public void Serialize(IReadOnlyList<PushNotification> notifications)
    {
        m_latest = [.. notifications];
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(m_latest.Length);
        foreach (var notification in m_latest)
        {
            writer.Write(notification.ID);
            writer.Write(notification.Title);
            writer.Write(notification.Message);
            writer.Write(notification.SecondsFromNow);
            writer.Write(notification.IntentData);
            // Stored as UTC file time and read back as UTC, because the manager subtracts it from
            // a UTC clock.
            writer.Write(notification.ScheduledTime.ToFileTimeUtc());
        }
        files.Write(NOTIFICATIONS_FILENAME, bytes.ToArray());
    }

    /// <summary>Of a damaged file the records before the damage.</summary>
    public List<PushNotification> Deserialize()
    {
        // The caller gets a new list, so changing it leaves the remembered array alone.
        if (m_latest is not null) return [.. m_latest];
        List<PushNotification> notifications = [];
        try
        {
            if (SafeFile.ReadBytes(files.PathOf(NOTIFICATIONS_FILENAME)) is not { } bytes) return notifications;
            using var reader = new BinaryReader(new MemoryStream(bytes));
            // A record is added only after its six fields are read, so a file cut off inside the
            // third record still yields two.
            for (var left = reader.ReadInt32(); left > 0; left--)
                notifications.Add(new(
                    reader.ReadInt32(), reader.ReadString(), reader.ReadString(), reader.ReadInt32(), reader.ReadString(),
                    DateTime.FromFileTimeUtc(reader.ReadInt64())));
        }
        catch (Exception e)
        {
            Log.Error($"[PushNotificationsSerializer].[Deserialize] Error reading notifications file: {e}");
        }
        return notifications;
    }
}
