namespace Brannock.Accounts;

public sealed record NotificationChannel(string Id, string Name, string Description, int Importance);

public sealed record LocalNotification(string Title, string Text, string SmallIcon, DateTimeOffset FireTime);

/// <summary>Shows notifications when they are due.</summary>
public interface INotificationService
{
    /// <summary>Of the notification by which the player came back; -1 without one.</summary>
    int LastOpenedId { get; }

    void RegisterChannel(NotificationChannel channel);

    /// <summary>Returns its id.</summary>
    int Send(LocalNotification notification, string channelId);

    /// <summary>Takes back those that are not shown yet, and returns their ids.</summary>
    int[] CancelScheduled();

    /// <summary>Takes back all, scheduled and shown, and forgets the opened one.</summary>
    void CancelAll();
}
