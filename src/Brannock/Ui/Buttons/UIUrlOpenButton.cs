/*
 * Opens the address and plays the sound on a tap. Both are read at that moment, so SetUrl also
 * works after Awake.
 */
namespace Brannock.Ui;

/// <summary>Opens a web page.</summary>
public sealed class UIUrlOpenButton : Component
{
    [Inject] private Device m_device = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private Button m_button = null!;

    public string Url { get; set; } = "";
    public string UrlButtonSound { get; set; } = "";

    public void SetUrl(string url) => Url = url;

    protected override void Awake() => m_button.AddListener(() =>
    {
        m_device.Open(Url);
        m_audioManager.PostEvent(UrlButtonSound);
    });
}
