namespace Brannock.World;

/// <summary>Lets an arrow point to its node while that is out of sight and wants a tap.</summary>
public class NotifierEntityData : Component
{
    /// <summary>Without it the owner calls <see cref="Register"/> and <see cref="Unregister"/>.</summary>
    private bool m_autoRegister = true;

    [Inject] private NotificationArrowManager m_notificationArrowManager = null!;

    private Button? m_ownButton;

    public int Priority { get; set; }

    public virtual bool CanNotificate() =>
        m_ownButton is { } button ? button is { IsRunning: true, Interactable: true } : Node.ActiveInTree;

    public void Register() => m_notificationArrowManager.AddNotificaterEntity(this);

    public void Unregister() => m_notificationArrowManager.RemoveNotificaterEntity(this);

    protected override void OnEnable()
    {
        m_ownButton = Get<Button>();
        if (m_autoRegister) Register();
    }

    protected override void OnDisable()
    {
        if (m_autoRegister) Unregister();
    }

    protected override void OnDestroy() => Unregister();
}
