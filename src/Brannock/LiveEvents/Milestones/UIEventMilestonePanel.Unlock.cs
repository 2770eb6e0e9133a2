/*
 * Celebrates completed milestones until the shown index has caught up with the saved one. The
 * panel's Update calls QueueUnlocks, the feedback manager calls back when it is this panel's turn,
 * and the coroutine then fills the bar, raises the prize card and moves on to the next milestone.
 * FinishUnlocks ends a run and gives back the pointers and the feedback turn. If a run stops
 * early, m_isQueued is cleared and a later Update queues the rest.
 */
using System.Collections;
using Brannock.App;
using Brannock.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.LiveEvents;

// Celebrating completed milestones one after the other, also those that were reached while the player was away
public sealed partial class UIEventMilestonePanel
{
    private const string UNLOCK_CLIP = "regatta/unlock";
    private const float REPLAY_BAR_SECONDS = 1, DELAY = 0.4f, UNLOCK_SECONDS = 1.3f;

    private ClipPlayer m_rewardAnimator = null!;
    private string m_unlockSound = "";

    [Inject] private FeedbackManager m_feedbackManager = null!;
    [Inject] private Pointers m_pointers = null!;
    [Inject] private ITutorialManager m_tutorialManager = null!;
    [Inject] private IPlotPointController m_plotPointController = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private StoryHold m_storyHold = null!;
    [Inject] private LoadingScreen m_loadingScreen = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private Routine? m_unlocking;
    private bool m_isQueued;
    /// <summary>Until the panel has first caught up. The start of an event holds the stories back for so long.</summary>
    private bool m_isReplay = true;

    private bool CanPlayMilestoneAnimation =>
        !m_tutorialManager.HasActiveTutorial && !m_screenManager.AnyScreenShown && !m_plotPointController.isPlaying
            && !m_loadingScreen.Node.ActiveSelf;

    /// <summary>
    /// Without this, a panel switched off in mid-celebration would leave the pointers locked and
    /// the feedback turn open.
    /// </summary>
    protected override void OnDisable()
    {
        if (m_unlocking is not null) FinishUnlocks();
    }

    /// <summary>
    /// Update calls this in each frame without a backlog; the flag lets only the first call switch
    /// story playback on.
    /// </summary>
    private void ReleaseStories()
    {
        if (!m_isReplay) return;
        m_isReplay = false;
        m_eventManager.SetStoryPlayback(true);
    }

    private void QueueUnlocks()
    {
        if (m_isQueued || !CanPlayMilestoneAnimation) return;
        m_isQueued = true;
        m_storyHold.Hold();
        // The callback may come later, so it looks again whether the panel is running. Both
        // branches must lead to FinishUnlocks, which hands the turn back.
        m_feedbackManager.DoFeedback(() =>
        {
            if (IsRunning) m_unlocking = Run(OfflineMilestoneInfosAnimation());
            else FinishUnlocks();
        });
    }

    /// <summary>Gives way when something else takes the screen; the rest is queued again afterwards.</summary>
    private IEnumerator OfflineMilestoneInfosAnimation()
    {
        // Lets a frame pass before FinishUnlocks can be reached. Were that to happen while Run is
        // still starting, m_unlocking would be assigned after it had been cleared.
        yield return null;
        // Tested only between milestones, so a celebration that has begun plays to its end. With 1
        // shown and 3 saved, the loop celebrates indices 1 and 2.
        while (m_lastMilestoneIndex < SavedIndex && CanPlayMilestoneAnimation)
        {
            m_pointers.Lock(this);
            var barSeconds = m_isReplay ? REPLAY_BAR_SECONDS : BAR_SECONDS;
            FillBar(Milestones[m_lastMilestoneIndex].targetProgression, barSeconds);
            yield return Wait.Seconds(barSeconds + DELAY);

            RaiseCard(true);
            m_audioManager.PostEvent(m_unlockSound);
            yield return Wait.Seconds(UNLOCK_SECONDS);

            RaiseCard(false);
            m_pointers.UnlockAll(this);
            // The stored progress belonged to the finished milestone. Cleared here, it can't
            // appear on the next one's bar after a restart.
            m_prefsManager.Set(ProgressKey(ContentId), 0d);
            ShowMilestone(m_lastMilestoneIndex + 1, 0);
            yield return Wait.Seconds(DELAY);
        }
        FinishUnlocks();
    }

    /// <summary>
    /// Runs the slider from where it stands to full and derives the label from it: with a target of
    /// 200, a share of 0.25 reads 50.
    /// </summary>
    private void FillBar(double target, float seconds)
    {
        m_barTween?.Kill();
        m_barTween = Tween.Float(() => m_milestoneSlider.Value, share =>
        {
            m_milestoneSlider.Value = share;
            ShowProgress(target * share, target);
        }, 1, seconds).For(this);
    }

    private void RaiseCard(bool isRaised)
    {
        // The card's canvas is added on first use and kept; its sorting layer takes effect only
        // while the card is raised.
        var canvas = m_rewardAnimator.Node.GetOrAdd<Canvas>();
        (canvas.Layer, canvas.OverrideSorting) = (SortingLayer.Highlight, isRaised);
        if (isRaised) m_rewardAnimator.Play(UNLOCK_CLIP);
        else m_rewardAnimator.Stop();
    }

    private void FinishUnlocks()
    {
        m_unlocking?.Stop();
        (m_unlocking, m_isQueued) = (null, false);
        RaiseCard(false);
        m_pointers.UnlockAll(this);
        m_feedbackManager.FinishedFeedback();
    }
}
