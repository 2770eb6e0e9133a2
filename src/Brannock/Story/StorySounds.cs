using Brannock.App;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>Silences the harbour and plays the story's music while a scene has a painted scenery, until the last scene has ended.</summary>
[RunOrder(1)]
public sealed class StorySounds(PPController story, AudioManager audioManager, IEventManager eventManager, SignalBus signalBus)
    : IInitializable
{
    private const string STORY_MUSIC = "music_story";

    private bool m_isAway;

    void IInitializable.Initialize()
    {
        story.onFrameSet += _ => OnFrameSet();
        eventManager.Listen<PlotPointSequenceEndedEvent>(_ => OnSequenceEnded());
        // The town starts its own sounds while the first scene plays already
        signalBus.Subscribe<OnCreateWorldCompletedSignal>(() => Coroutiner.WaitOneFrame(Repeat));
        if (story.isPlaying) OnFrameSet();
    }

    private void OnFrameSet()
    {
        if (!m_isAway && story.SceneryId != PPController.IN_GAME) LeaveTown();
    }

    private void OnSequenceEnded()
    {
        if (m_isAway && !story.isPlaying) ReturnToTown();
    }

    private void Repeat()
    {
        if (m_isAway) LeaveTown();
    }

    private void LeaveTown()
    {
        m_isAway = true;
        audioManager.PauseEnvironmentSound();
        audioManager.SwitchOverallMusic(STORY_MUSIC);
    }

    private void ReturnToTown()
    {
        m_isAway = false;
        if (!audioManager.SFXMute) audioManager.PlayEnvironmentSound();
        audioManager.PlayOverallMusic();
    }
}
