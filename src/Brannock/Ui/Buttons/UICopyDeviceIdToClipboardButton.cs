/*
 * Adds a tap listener in Awake that puts the device's id on the clipboard, confirms it with a
 * floating text and plays a sound. Event is read at the tap, so it may be set after Awake.
 */
using Brannock.Content;

namespace Brannock.Ui;

/// <summary>Copies the device's id, for letters to the support.</summary>
public sealed class UICopyDeviceIdToClipboardButton : Component
{
    [Inject] private Device m_device = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private Button m_button = null!;

    /// <summary>The sound of a tap.</summary>
    public string Event { get; set; } = "";

    protected override void Awake() => m_button.AddListener(() =>
    {
        m_device.Clipboard.Text = m_device.Id;
        m_floatingText.Create(new FloatingData(m_i18N.Get("floating_text.id_copied_to_clipboard")));
        m_audioManager.PostEvent(Event);
    });
}
