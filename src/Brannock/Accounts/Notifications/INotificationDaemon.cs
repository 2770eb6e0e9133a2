namespace Brannock.Accounts;

/// <summary>The desktop's own bubbles. The callbacks may come on any thread.</summary>
public interface INotificationDaemon
{
    void Show(LocalNotification notification, Action onClicked, Action onFailed);

    void CloseAll();
}
