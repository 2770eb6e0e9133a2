namespace Brannock.Ui;

/// <summary>Posts one event when it starts, such as the sound of the harbour.</summary>
public sealed class AudioMusicPlayer : Component
{
    private string m_event = "";

    [Inject] private AudioManager m_audioManager = null!;

    public void Play() => m_audioManager.PostEvent(m_event);

    public void StopPlaying() => m_audioManager.StopEvent(m_event);

    protected override void Start() => Play();
}
