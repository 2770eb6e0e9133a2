using Brannock.App;

namespace Brannock.Ui;

/// <summary>Closes the screen around it; if wanted only after some seconds.</summary>
public sealed class UIScreenCloseButton : Component
{
    private Button m_button = null!;
    private IUIScreen? m_screen;
    private Routine? m_delay;

    /// <summary>Seconds from each showing until it can be tapped.</summary>
    public float TimeToActiveButton { get; set; }

    protected override void Awake() => m_button.AddListener(() => m_screen?.Hide());

    protected override void Start() => m_screen = Node.GetInParents<IUIScreen>();

    protected override void OnEnable()
    {
        m_button.Enabled = TimeToActiveButton <= 0;
        if (!m_button.Enabled) m_delay = Coroutiner.WaitForSeconds(() => m_button.Enabled = true, TimeToActiveButton);
    }

    protected override void OnDisable() => Coroutiner.StopDoCoroutine(m_delay);
}
