/*
 * Ties one option to whichever controls its layout has. Bind connects them once, Refresh copies
 * the option's state into them, and Store writes a typed or picked text back and refreshes the
 * row.
 */
namespace Brannock.Debug;

/// <summary>Shows one option by the control that its layout has, and disables it while the scene lacks the option's service.</summary>
public sealed class DebugOptionRow : Component
{
    private const float DISABLED_ALPHA = 0.35f;

    private Label m_nameText = null!;
    private Label? m_valueText = null;
    private Button? m_actionButton = null;
    private Button? m_choiceButton = null;
    private Toggle? m_toggle = null;
    private TextInput? m_input = null;

    private DebugOption m_option = null!;
    private string m_shownText = "";

    public void Bind(DebugOption option, DebugChoicePicker picker)
    {
        m_option = option;
        (Node.Name, m_nameText.Text) = (option.Name, option.Title);
        m_actionButton?.AddListener(option.Invoke);
        m_choiceButton?.AddListener(() => picker.Open(option.Choices, option.Text, Store));
        m_toggle?.Changed += isOn => option.IsOn = isOn;
        m_input?.Ended += text =>
        {
            // Leaving the input without an edit stores nothing. Otherwise the old text would
            // overwrite a value that the game has changed while the input was focused.
            if (text != m_shownText) Store(text);
        };
    }

    public void Refresh()
    {
        var isAvailable = m_option.IsAvailable(Loop.Services);
        var group = Node.GetOrAdd<CanvasGroup>();
        (group.Interactable, group.Alpha) = (isAvailable, isAvailable ? 1 : DISABLED_ALPHA);
        // Set without notice, or each refresh would write the value back into the option.
        m_toggle?.SetWithoutNotice(m_option.IsOn);
        m_valueText?.Text = m_option.Text;
        // A focused input is left alone, so that the periodic refresh does not replace what is
        // being typed.
        if (m_input is { IsFocused: false }) m_input.SetWithoutNotice(m_shownText = m_option.Text);
    }

    protected override void OnEnable() => Refresh();

    private void Store(string text)
    {
        // A refused text leaves only a warning, and the refresh then brings back the option's own
        // value unless the input is still focused.
        if (!m_option.TrySetText(text)) Log.Warning($"[DebugPanel] \"{text}\" is no value for {m_option.Name}");
        Refresh();
    }
}
