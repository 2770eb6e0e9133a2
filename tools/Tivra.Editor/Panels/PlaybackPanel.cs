/*
 * Moves the controller one frame back or forth, and passes play and pause straight on to it. Each
 * frame the controller reports decides which of the two step buttons can be used.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>Steps through the frames, plays and pauses.</summary>
public class PlaybackPanel : CanvasGroupContextReceiver
{
    private PlotPointController m_controller = null!;
    private Button m_previousButton = null!, m_nextButton = null!, m_playButton = null!, m_pauseButton = null!;

    protected override void Awake()
    {
        m_controller.onFrameSet += HandleFrameSet;
        m_previousButton.AddListener(() => Step(-1));
        m_nextButton.AddListener(() => Step(1));
        m_playButton.AddListener(m_controller.Play);
        m_pauseButton.AddListener(m_controller.Pause);
    }

    protected virtual void HandleFrameSet(int frameIndex)
    {
        // With 3 frames, index 0 disables previous and index 2 disables next; a single frame
        // disables both.
        m_previousButton.Interactable = frameIndex > 0;
        m_nextButton.Interactable = frameIndex < m_controller.frameCount - 1;
    }

    private void Step(int frames)
    {
        var index = m_controller.currentFrameIndex + frames;
        // The buttons are refreshed only when a frame is set, so the range is checked again
        // against the current count.
        if (index >= 0 && index < m_controller.frameCount) m_controller.SetFrameIndex(index);
    }
}
