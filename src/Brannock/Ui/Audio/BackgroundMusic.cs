namespace Brannock.Ui;

/// <summary>
/// Posts one event when it starts, then outlives its scene and posts a state for each scene that follows. A state is an
/// event of the sound table. Only the first of its kind stays.
/// </summary>
public sealed class BackgroundMusic : Component
{
    [Inject] private AudioManager m_audioManager = null!;

    public string? AudioBankEvent { get; set; }

    /// <summary>The states of the scenes with these names.</summary>
    public string? Load { get; set; }
    public string? Game { get; set; }
    public string? Home { get; set; }

    /// <summary>Ends the ambient sound that plays on the same node.</summary>
    public void Stop() => Get<AudioMusicPlayer>()?.StopPlaying();

    public void Resume() => Get<AudioMusicPlayer>()?.Play();

    protected override void Awake()
    {
        if (m_audioManager.BackgroundMusic is { IsAlive: true })
        {
            Enabled = false;
            Node.Destroy();
            return;
        }
        m_audioManager.BackgroundMusic = this;
        Loop.Scenes.Keep(Node);
        Loop.Scenes.Loaded += SetState;
    }

    protected override void Start() => m_audioManager.PostEvent(AudioBankEvent);

    protected override void OnDestroy() => Loop.Scenes.Loaded -= SetState;

    private void SetState(Scene scene) =>
        m_audioManager.PostEvent(scene.Name.ToLowerInvariant() switch { "load" => Load, "game" => Game, "home" => Home, _ => null });
}
