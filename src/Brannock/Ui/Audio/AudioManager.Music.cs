namespace Brannock.Ui;

public sealed partial class AudioManager
{
    public const string DEFAULT_SOUNDTRACK_RESOURCE = "music_ingame";
    public const string BOSSFIGHT_SOUNDTRACK = "music_bossfight";
    public const string BOSSFIGHT_INTRO_SOUNDTRACK = "music_bossfight_intro";
    public const string BOSSFIGHT_COMPLETE_SOUNDTRACK = "music_bossfight_complete";

    private const string SWITCH = "Switch_";

    private string m_overallMusicResource = DEFAULT_SOUNDTRACK_RESOURCE;
    private bool m_overallMusicStopped = true, m_overallMusicPaused;

    /// <summary>The one that outlives the scenes, if a layout has brought one.</summary>
    internal BackgroundMusic? BackgroundMusic { get; set; }

    /// <summary>The music of the content. One that has none, or an unknown one, keeps what played last.</summary>
    public void PlayOverallMusic(string? resource = null)
    {
        if (!string.IsNullOrEmpty(resource))
        {
            if (sounds.Knows(SWITCH + resource)) m_overallMusicResource = resource;
            else WarnOfUnknown(resource);
        }
        PlayTrack(m_overallMusicResource);
    }

    public void PlayBossfightMusic() => PlayTrack(BOSSFIGHT_SOUNDTRACK);

    public void PlayIntroBossfightMusic() => PlayTrack(BOSSFIGHT_INTRO_SOUNDTRACK);

    public void PlayCompleteBossfightMusic() => PlayTrack(BOSSFIGHT_COMPLETE_SOUNDTRACK);

    /// <summary>Chooses the track; whether it plays does not change.</summary>
    public void SwitchOverallMusic(string resource)
    {
        if (!sounds.Post(SWITCH + resource)) WarnOfUnknown(resource);
    }

    /// <summary>Posts the switch event of that value, if the table has one.</summary>
    public void SetSwitch(string? value) => PostEvent(SWITCH + value);

    public void StopOverallMusic()
    {
        PostEvent("Stop_overall_music");
        m_overallMusicStopped = true;
    }

    public void PauseOverallMusic()
    {
        if (!m_overallMusicPaused) PostEvent("Pause_overall_music");
        m_overallMusicPaused = true;
    }

    public void ResumeOverallMusic()
    {
        if (m_overallMusicPaused) PostEvent("Resume_overall_music");
        m_overallMusicPaused = false;
    }

    private void PlayTrack(string resource)
    {
        SwitchOverallMusic(resource);
        if (m_overallMusicStopped) PostEvent("Play_overall_music");
        else ResumeOverallMusic();
        m_overallMusicStopped = m_overallMusicPaused = false;
    }

    private static void WarnOfUnknown(string resource) => Log.Warning($"No event switches the music to \"{resource}\"");
}
