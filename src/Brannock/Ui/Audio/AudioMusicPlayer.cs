namespace Brannock.Ui;

/// <summary>Posts one event when it starts, such as the sound of the harbour.</summary>
public sealed class AudioMusicPlayer : Component
{
    private string m_event = "";

    [Inject] private AudioManager m_audioManager = null!;

    protected override void Start() => m_audioManager.PostEvent(m_event);
}
