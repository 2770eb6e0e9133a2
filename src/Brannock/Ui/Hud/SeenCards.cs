namespace Brannock.Ui;

/// <summary>Whoever opens this page has seen all new cards with its tags.</summary>
public sealed class SeenCards : Component
{
    [Inject] private NotificationManager m_notificationManager = null!;

    private string[] m_tagIds = [];

    protected override void OnEnable()
    {
        foreach (var tag in m_tagIds) m_notificationManager.RemoveNewNotificationsWithTag(tag);
    }
}
