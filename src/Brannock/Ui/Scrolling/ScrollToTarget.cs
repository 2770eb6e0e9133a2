/*
 * Chooses between two arrow buttons by comparing the list's position with a target. The owner
 * gives target and callback through SetCallbackAndTargetPos, then calls ShowArrow or HideArrows as
 * the list moves. A click plays a sound and calls back; the scrolling itself is left to the
 * callback.
 */
namespace Brannock.Ui;

/// <summary>An arrow that hops towards a row outside the window, such as the player's own.</summary>
public sealed class ScrollToTarget : Component
{
    private Button m_scrollDownButton = null!;
    private Button m_scrollUpButton = null!;
    private string m_notificationEventSound = "Play_ui_arrow";
    private float m_punchStrength = 50;
    private float m_punchDuration = 1;
    private int m_punchVibrato = 2;

    private Action? m_onClicked;
    private float m_targetPos;

    [Inject] private AudioManager m_audioManager = null!;

    public void SetCallbackAndTargetPos(Action? onClicked, float targetPos) => (m_onClicked, m_targetPos) = (onClicked, targetPos);

    /// <param name="currentPos">Where the list stands, 1 at the top.</param>
    public void ShowArrow(float currentPos)
    {
        // Positions grow towards the top: at 0.3 a target of 0.8 lies above and shows the up
        // arrow. Equal positions show the down arrow.
        var isAbove = currentPos < m_targetPos;
        m_scrollUpButton.Node.SetActive(isAbove);
        m_scrollDownButton.Node.SetActive(!isAbove);
    }

    public void HideArrows()
    {
        m_scrollUpButton.Node.SetActive(false);
        m_scrollDownButton.Node.SetActive(false);
    }

    protected override void Awake()
    {
        Prepare(m_scrollUpButton, 1);
        Prepare(m_scrollDownButton, -1);
        HideArrows();
    }

    protected override void OnDestroy() => m_onClicked = null;

    private void Prepare(Button arrow, int direction)
    {
        arrow.AddListener(OnClick);
        Tween.PunchPosition(arrow.Node, new(0, direction * m_punchStrength), m_punchDuration, m_punchVibrato).Loop();
    }

    private void OnClick()
    {
        m_audioManager.PostEvent(m_notificationEventSound);
        m_onClicked?.Invoke();
    }
}
