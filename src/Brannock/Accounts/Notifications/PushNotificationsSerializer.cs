namespace Brannock.Accounts;

/// <param name="IntentData">Names its source, for the reports.</param>
/// <param name="ScheduledTime">When it was handed out.</param>
public readonly record struct PushNotification(
    int ID, string Title, string Message, int SecondsFromNow, string IntentData, DateTime ScheduledTime);

/// <summary>The file of the notifications that were handed out since the player was last here.</summary>
public sealed class PushNotificationsSerializer(string folder)
{
    public const string NOTIFICATIONS_FILENAME = "notifications.bin";

    private readonly Lock m_mutex = new();

    private string FilePath => Path.Combine(folder, NOTIFICATIONS_FILENAME);

    public void Serialize(IReadOnlyList<PushNotification> notifications)
    {
        using var held = m_mutex.EnterScope();
        try
        {
            using var writer = new BinaryWriter(File.Create(FilePath));
            writer.Write(notifications.Count);
            foreach (var notification in notifications)
            {
                writer.Write(notification.ID);
                writer.Write(notification.Title);
                writer.Write(notification.Message);
                writer.Write(notification.SecondsFromNow);
                writer.Write(notification.IntentData);
                writer.Write(notification.ScheduledTime.ToFileTimeUtc());
            }
        }
        catch (Exception e)
        {
            Log.Error($"[PushNotificationsSerializer].[Serialize] Error writing notifications file: {e}");
        }
    }

    /// <summary>Of a damaged file the records before the damage.</summary>
    public List<PushNotification> Deserialize()
    {
        using var held = m_mutex.EnterScope();
        List<PushNotification> notifications = [];
        if (!File.Exists(FilePath)) return notifications;
        try
        {
            using var reader = new BinaryReader(File.OpenRead(FilePath));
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
