/*
 * Shows an on/off state through any of three optional parts: a background, an icon and a text.
 * SetState applies the state to the parts that are switched on and then stores it; Toggle and
 * Awake go through it too. A tap alone changes nothing, so a listener has to call Toggle or
 * SetState.
 */
using Brannock.Content;

namespace Brannock.Ui;

/// <summary>An on/off button of the settings. It shows a state; whoever listens to its taps decides on it.</summary>
public sealed class ToggleButton : Component
{
    private const float ICON_TIME = 0.2f;

    [Inject] private I18NBrannock m_i18N = null!;

    private Button m_button = null!;
    private Picture? m_icon = null;
    private Label? m_text = null;
    private bool m_useBackground = false;
    private Sprite? m_defaultBackground = null;
    private Sprite? m_toggledBackground = null;
    private bool m_useIcon = false;
    private Sprite? m_defaultIcon = null;
    private Sprite? m_toggledIcon = null;
    private bool m_useTextKey = false;
    private string m_defaultTextKey = "";
    private string m_toggledTextKey = "";
    private bool m_toogled;

    public bool Toggled => m_toogled;

    public void SetState(bool value)
    {
        if (m_useBackground && m_button.Node.Get<Picture>() is { } background)
            background.Sprite = value ? m_toggledBackground : m_defaultBackground;
        if (m_useIcon && m_icon is not null) ShowIcon(m_icon, value);
        if (m_useTextKey && m_text is not null) m_text.Text = m_i18N.Get(value ? m_toggledTextKey : m_defaultTextKey);
        m_toogled = value;
    }

    public void Toggle() => SetState(!m_toogled);

    /// <summary>
    /// Only stores the keys. The label changes with the next SetState, so call this before it.
    /// </summary>
    public void SetTextKey(string defaultKey, string toggleKey) =>
        (m_useTextKey, m_defaultTextKey, m_toggledTextKey) = (true, defaultKey, toggleKey);

    public void AddOnClickListener(Action listener) => m_button.AddListener(listener);

    /// <summary>
    /// Brings the parts in line with the stored state, which is off unless it was set earlier.
    /// </summary>
    protected override void Awake() => SetState(m_toogled);

    private void ShowIcon(Picture icon, bool value)
    {
        // With a default icon the two sprites are swapped. Without one, the same icon grows to
        // scale 1 for on and shrinks to 0 for off.
        if (m_defaultIcon is not null)
        {
            icon.Sprite = value ? m_toggledIcon : m_defaultIcon;
            return;
        }
        // A quick second tap may come within the 0.2 s, so the running tween is finished before a
        // new one scales the same node.
        Loop.Use<Tweens>().Kill(icon.Node, complete: true);
        Tween.Scale(icon.Node, value ? 1 : 0, ICON_TIME).With(value ? Ease.OutBack : Ease.OutExpo);
    }
}
