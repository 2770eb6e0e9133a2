using Brannock.App;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Story;

/// <summary>Silences the harbour and plays the story's music while a scene has a painted scenery, until the last scene has ended.</summary>
public sealed class StorySounds(PPMain main, AudioManager audioManager, SignalBus signalBus) : IInitializable, ITickable
{
    private const string STORY_MUSIC = "music_story";

    private bool m_isAway;

    /// <summary>The town starts its own sounds while the first scene plays already.</summary>
    void IInitializable.Initialize() => signalBus.Subscribe<OnCreateWorldCompletedSignal>(() => Coroutiner.WaitOneFrame(Repeat));

    void ITickable.Tick()
    {
        var story = main.Controller;
        var isAway = story.isPlaying && (m_isAway || story.SceneryId != PPController.IN_GAME);
        if (isAway == m_isAway) return;
        m_isAway = isAway;
        if (isAway) LeaveTown();
        else ReturnToTown();
    }

    private void Repeat()
    {
        if (m_isAway) LeaveTown();
    }

    private void LeaveTown()
    {
        audioManager.PauseEnvironmentSound();
        audioManager.SwitchOverallMusic(STORY_MUSIC);
    }

    private void ReturnToTown()
    {
        if (!audioManager.SFXMute) audioManager.PlayEnvironmentSound();
        audioManager.PlayOverallMusic();
    }
}
