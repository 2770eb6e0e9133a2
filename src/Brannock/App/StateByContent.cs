namespace Brannock.App;

/// <summary>Shows its object only in the contents that are marked.</summary>
public sealed class StateByContent : Component
{
    [Inject] private ContentIdentity m_identity = null!;

    public bool MainContent { get; set; }
    public bool EventContent { get; set; }
    public bool MiniEventContent { get; set; }

    protected override void Awake() => Node.SetActive(
        MainContent && !m_identity.IsEvent || EventContent && m_identity.IsEvent || MiniEventContent && m_identity.IsMiniEvent);
}
