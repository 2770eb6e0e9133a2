/*
 * Runs a replay as a small state machine over the list of a stage's sequences. PlayMemento
 * collects the list, hooks up the events and buttons, shows the title card and queues the first
 * scene. A scene that ends by itself and a button press both arrive at OnSequenceEnded through the
 * same event; a press first stores its target in GoTo and fades. OnSequenceEnded then plays the
 * next index or calls EndReplay, which unhooks everything and empties the list.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>Replays a stage's scenes one after another, each behind a title card, with the playback panel to step or leave.</summary>
public sealed class MementoController(
    IStaticDataManager staticDataManager, IEventManager eventManager, IPlotPointManager plotPointManager, PPMain story,
    IPlotPointDataProvider dataProvider, OverlayController overlay, ScreenManager screenManager, I18NBrannock i18N) : IMementoController
{
    /// <summary>
    /// Lies outside any list, so OnSequenceEnded takes it as the end of the replay.
    /// </summary>
    private const int NO_SEQUENCE = -1;
    /// <summary>The first scene takes long to set up, and so does the card that covers it.</summary>
    private const int FRAMES_FOR_THE_CARD = 2;

    private IPlotPointSequenceData[] m_sequences = [];
    private int m_currentSequenceIndex;
    private IDisposable? m_endListener;
    private string m_currentAssociatedStageId = "";
    /// <summary>Where a button leads once the fade is over; null lets the scenes follow in their order.</summary>
    private int? m_wantedIndex;

    public bool IsPlaying { get; private set; }

    private PPPlaybackPanel Panel => story.Controller.PlaybackPanel;
    private UIMementosTransitionScreen TitleCard => screenManager.GetScreen<UIMementoScreen>().TransitionScreen;
    private IPlotPointSequenceData Current => m_sequences[m_currentSequenceIndex];

    /// <summary>
    /// Returns false, with no listener attached, while another replay runs or when the stage has no
    /// sequence to replay.
    /// </summary>
    public bool PlayMemento(string associatedStageId)
    {
        if (IsPlaying) return false;
        m_sequences = FindSequences(associatedStageId);
        if (m_sequences.Length == 0) return false;
        (m_currentAssociatedStageId, IsPlaying) = (associatedStageId, true);
        m_endListener = eventManager.Listen<PlotPointSequenceEndedEvent>(OnSequenceEnded);
        story.Controller.onFrameSet += OnFrameSet;
        // The index is read at the time of the press, so one listener serves all the scenes.
        Panel.PreviousButton.SetListener(() => GoTo(m_currentSequenceIndex - 1));
        Panel.NextButton.SetListener(PlayNextSequence);
        Panel.ContinueButton.SetListener(story.Controller.Continue);
        Panel.ExitButton.SetListener(() => GoTo(NO_SEQUENCE));
        TitleCard.Show(associatedStageId, 0);
        Coroutiner.WaitFrames(FRAMES_FOR_THE_CARD, () => Play(0));
        return true;
    }

    public void PlayNextSequence() => GoTo(m_currentSequenceIndex + 1);

    /// <summary>
    /// Keeps the order of the static data; ids for which no sequence is found come back as null and
    /// are dropped by OfType.
    /// </summary>
    private IPlotPointSequenceData[] FindSequences(string stageId) =>
    [
        .. staticDataManager.GetAllData<ICorvanePlotPointStageData>()
            .Where(link => link.playOnMemento && link.associatedStageId == stageId)
            .Select(link => dataProvider.FindSequence(link.plotPointSequenceId))
            .OfType<IPlotPointSequenceData>(),
    ];

    private void Play(int index)
    {
        (m_currentSequenceIndex, m_wantedIndex) = (index, null);
        plotPointManager.QueueSequence(Current);
        // A sequence that neither plays nor waits will raise no end event, so the replay has to be
        // closed here. IsPlaying is asked as well because the replay may already have ended during
        // the queue call.
        var wasDropped = !story.Controller.isPlaying && !plotPointManager.hasQueuedSequences;
        if (wasDropped && IsPlaying) EndReplay();
    }

    /// <summary>Fades, then ends the present scene. An index outside the list ends the replay.</summary>
    private void GoTo(int index)
    {
        // A pending target blocks further presses until Play clears it, so a double press on the
        // next button skips one scene, not two.
        if (!IsPlaying || m_wantedIndex is not null) return;
        m_wantedIndex = index;
        var left = Current;
        // IsPlaying is tested first: EndReplay empties the list, and Current would then index into
        // an empty array.
        overlay.DoFadeIn(PPController.FADE_SECONDS, () =>
        {
            // The scene may have ended by itself during the fade
            if (IsPlaying && Current == left) EndSequence(left);
        });
    }

    private void EndSequence(IPlotPointSequenceData sequence)
    {
        var ended = eventManager.Get<PlotPointSequenceEndedEvent>();
        ended.sequenceData = sequence;
        eventManager.Dispatch(ended);
    }

    private void OnFrameSet(int frameIndex)
    {
        // Acts on the first frame of the replay's own scene; later frames and other sequences
        // leave the panel alone.
        if (frameIndex != 0 || story.Controller.sequence != Current) return;
        Panel.PreviousButton.Interactable = m_currentSequenceIndex > 0;
        Panel.NextButton.Interactable = m_currentSequenceIndex < m_sequences.Length - 1;
        var place = i18N.Get($"stage.{m_currentAssociatedStageId}.description");
        Panel.FooterText.Text = string.Create(CultureInfo.CurrentCulture, $"{place} {m_currentSequenceIndex + 1}/{m_sequences.Length}");
        Panel.Toggle(true);
        TitleCard.Show(m_currentAssociatedStageId, m_currentSequenceIndex);
    }

    private void OnSequenceEnded(PlotPointSequenceEndedEvent ended)
    {
        if (ended.sequenceData != Current) return;
        Panel.Toggle(false);
        // A stored target wins over the natural order. At index 1 of 3 scenes, a natural end gives
        // 2 and plays it, while the exit button gives -1 and ends the replay.
        var next = m_wantedIndex ?? m_currentSequenceIndex + 1;
        if (next >= 0 && next < m_sequences.Length) Play(next);
        else EndReplay();
    }

    private void EndReplay()
    {
        m_endListener?.Dispose();
        story.Controller.onFrameSet -= OnFrameSet;
        foreach (var button in (ReadOnlySpan<Button>)[Panel.PreviousButton, Panel.NextButton, Panel.ContinueButton, Panel.ExitButton])
            button.RemoveAllListeners();
        Panel.Toggle(false);
        TitleCard.Node.SetActive(false);
        (m_sequences, m_currentSequenceIndex, IsPlaying) = ([], 0, false);
    }
}
