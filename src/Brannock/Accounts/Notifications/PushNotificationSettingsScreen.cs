using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>One switch for each scheduler.</summary>
public sealed class PushNotificationSettingsScreen : UIScreen<IScreenController>
{
    private const string LINE = "parts/NotificationSwitch";

    private readonly List<(BaseNofiticationScheduler Scheduler, ToggleButton Toggle)> m_notificationItems = [];

    private Node m_layoutGroup = null!;

    [Inject] private PushNotificationsManager m_pushNotificationsManager = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private IPreferences m_preferences = null!;

    protected override void OnInit()
    {
        foreach (var scheduler in m_pushNotificationsManager.BaseNotificationSchedulers)
        {
            var toggle = m_instantiator.CreateLayout<ToggleButton>(LINE, m_layoutGroup);
            var key = $"push_notification.{scheduler.UniqueId}.name";
            toggle.Node.Name = scheduler.UniqueId;
            toggle.SetTextKey(key, key);
            toggle.SetState(scheduler.IsEnabled);
            toggle.AddOnClickListener(toggle.Toggle);
            toggle.AddOnClickListener(OnToggleButton);
            m_notificationItems.Add((scheduler, toggle));
        }
    }

    private void OnToggleButton()
    {
        foreach (var (scheduler, toggle) in m_notificationItems) scheduler.IsEnabled = toggle.Toggled;
        m_preferences.Save();
    }
}
