/*
 * Builds the toggles once, in OnInit, from the manager's schedulers, so the manager must be
 * initialised before. A click flips its toggle, then the states of the whole list are copied back
 * to the schedulers and the preferences are saved.
 */
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>One switch for each scheduler that is in use.</summary>
public sealed class PushNotificationSettingsScreen : UIScreen<IScreenController>
{
    private const string LINE = "parts/NotificationSwitch";
    private const float LINE_HEIGHT = 140;

    private readonly List<(BaseNofiticationScheduler Scheduler, ToggleButton Toggle)> m_notificationItems = [];

    private Node m_frame = null!;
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
            // The flip is added before OnToggleButton, which has to read the new state and would
            // otherwise store the old one.
            toggle.AddOnClickListener(toggle.Toggle);
            toggle.AddOnClickListener(OnToggleButton);
            // A hidden row stays in the list, so its scheduler gets its own unchanged state
            // written back.
            toggle.Node.SetActive(scheduler.IsInUse);
            m_notificationItems.Add((scheduler, toggle));
        }
        // Frame and list lose one line for each hidden row: two unused schedulers take 280 off
        // both heights.
        var spare = new Vector2(0, LINE_HEIGHT * m_notificationItems.Count(static item => !item.Scheduler.IsInUse));
        m_frame.Rect!.Size -= spare;
        m_layoutGroup.Rect!.Size -= spare;
    }

    private void OnToggleButton()
    {
        foreach (var (scheduler, toggle) in m_notificationItems) scheduler.IsEnabled = toggle.Toggled;
        m_preferences.Save();
    }
}
