/*
 * Counts the work on one job and has the ledger pay for it, once a day per job. Begin must run
 * first, since it reads whether the job is done today and stores the video callback. Held and
 * watched seconds grow in Update and taps in OnClick, but all go through SetWorked, which turns to
 * the ledger when Work is reached. OnEarned then keeps the job closed or opens it again from 0.
 */
using System.Globalization;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Offers;

public enum OddJobKind { Hold, Tap, Watch }

/// <summary>One odd job, done with its button: held for some seconds, tapped some times, or tapped once and watched.</summary>
public sealed class OddJobRow : Component
{
    private Button m_workButton = null!;
    private Slider m_progress = null!;
    private Label m_progressText = null!, m_payText = null!;
    private Node m_done = null!, m_jobPicture = null!;

    [Inject] private OddJobsLedger m_ledger = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private Action<bool>? m_onVideoPlaying;
    private float m_worked;
    private bool m_isWatching, m_isDone;

    public OddJobKind Deed { get; set; }
    /// <summary>Seconds or taps.</summary>
    public float Work { get; set; }
    public int Pay { get; set; }

    public void Begin(Action<bool> onVideoPlaying)
    {
        (m_onVideoPlaying, m_worked, m_isDone) = (onVideoPlaying, 0, m_ledger.IsDoneToday(Node.Name));
        m_payText.Text = Pay.ToString(CultureInfo.CurrentCulture);
        ShowProgress();
    }

    /// <summary>
    /// Reports an end only while a watch is running, so finishing the job and then closing the
    /// screen does not report it twice.
    /// </summary>
    public void StopWatching()
    {
        if (!m_isWatching) return;
        m_isWatching = false;
        m_onVideoPlaying?.Invoke(false);
    }

    protected override void Awake() => m_workButton.AddListener(OnClick);

    protected override void Update()
    {
        if (m_isDone) return;
        // A hold has to be unbroken: letting go after 4 of 5 seconds goes back to 0. Watching
        // counts on without the button.
        if (m_isWatching || (Deed == OddJobKind.Hold && m_workButton.State == ControlState.Pressed)) SetWorked(m_worked + Time.Delta);
        else if (Deed == OddJobKind.Hold && m_worked > 0) SetWorked(0);
    }

    private void OnClick()
    {
        if (m_isDone || m_isWatching) return;
        m_jobPicture.Need<ClipPlayer>().Trigger("Work");
        if (Deed == OddJobKind.Tap) SetWorked(m_worked + 1);
        else if (Deed == OddJobKind.Watch)
        {
            m_isWatching = true;
            m_onVideoPlaying?.Invoke(true);
        }
    }

    private void SetWorked(float worked)
    {
        m_worked = worked;
        if (worked >= Work)
        {
            StopWatching();
            // Done at the first go, and never while it is written down
            (m_isDone, m_worked) = (true, 0);
            // The node's name is the job's key in the ledger, so renaming the node opens a
            // finished job again the same day.
            m_ledger.Earn(Node.Name, Pay, OnEarned);
        }
        ShowProgress();
    }

    private void OnEarned(bool isEarned)
    {
        m_isDone = isEarned;
        m_audioManager.PostEvent(isEarned ? "Play_goal_complete" : "Play_ui_error");
        ShowProgress();
    }

    private void ShowProgress()
    {
        m_done.SetActive(m_isDone);
        m_workButton.Node.SetActive(!m_isDone);
        m_workButton.Interactable = !m_isWatching;
        // With 2.2 of 5 seconds done, the bar stands at 0.44 and the text rounds the rest up to
        // 3s. Work is the divisor, so it must be above 0.
        m_progress.Value = m_isDone ? 1 : m_worked / Work;
        m_progressText.Text = m_isDone ? m_i18N.Get("screen.odd_jobs.done")
            : Deed == OddJobKind.Tap ? $"{m_worked}/{Work}" : $"{MathF.Ceiling(Work - m_worked)}s";
    }
}
