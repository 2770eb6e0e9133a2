using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Accounts;

public interface INotificationScheduler
{
    void ScheduleNotifications();
}

/// <summary>Turns one kind of the game's state into notifications, at the moment the window is minimised.</summary>
public abstract class BaseNofiticationScheduler : INotificationScheduler
{
    private const string KEY = "push_notification";

    [Inject] private IPreferences m_preferences = null!;

    /// <summary>Names the player's switch and its line in the settings.</summary>
    public abstract string UniqueId { get; }

    /// <summary>False when the remote settings leave it nothing to send; its switch is not shown then.</summary>
    public virtual bool IsInUse => true;

    public bool IsEnabled
    {
        get => m_preferences.GetNotificationEnabledState(UniqueId);
        set => m_preferences.SetNotificationEnabledState(UniqueId, value);
    }

    [Inject] protected PushNotificationsManager Manager { get; private set; } = null!;
    [Inject] protected I18NBrannock I18N { get; private set; } = null!;
    [Inject] protected IContent Content { get; private set; } = null!;

    /// <summary>What the automated businesses earn in a second.</summary>
    protected double ProductionPerSecond => Content.latestStage.GetAutomatedPayoutPerMillisecond() * TimeUtility.SECONDS_TO_MILLISECONDS;

    public abstract void ScheduleNotifications();

    public virtual void Destroy()
    {
    }

    /// <summary>Whole seconds, rounded up.</summary>
    protected static int SecondsOf(long milliseconds) => (int)MathF.Ceiling(milliseconds / 1000f);

    protected string Title(string name, params string[] parameters) => I18N.Get($"{KEY}.{name}.title", parameters);

    protected string Message(string name, params string[] parameters) => I18N.Get($"{KEY}.{name}.message", parameters);

    /// <summary>The text of the first key if there is one, else that of the second.</summary>
    protected string OwnText(string ownKey, string defaultKey) =>
        I18N.Get(I18N.Has($"{KEY}.{ownKey}") ? $"{KEY}.{ownKey}" : $"{KEY}.{defaultKey}");

    /// <summary>False between two chapters, when there is no stage.</summary>
    protected bool ValidateContent() => Content.currentStage is not null;
}
