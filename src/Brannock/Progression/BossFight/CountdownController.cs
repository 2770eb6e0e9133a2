/*
 * Counts down on a label and then calls back once. BeginCountdown stores the callback and says the
 * first number, Update says the next one at each full second, and EndCountdown hides the node and
 * hands control back, whether time ran out or the caller forced it.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>Three, two, one, and a word to start with.</summary>
public sealed class CountdownController : Component
{
    private const string BOSS_FIGHT_COUNTDOWN_TAP_KEY = "screen.boss_countdown.text";

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private int m_durationInSeconds = 3;
    private string m_soundEvent = "Play_cloud_countdown";
    private Label m_countdownText = null!;
    private ClipPlayer m_animation = null!;
    private float m_countdown;
    private Action? m_callback;

    public bool IsFinished { get; private set; } = true;

    public void BeginCountdown(Action? callback)
    {
        (m_callback, m_countdown, IsFinished) = (callback, m_durationInSeconds + 1, false);
        Node.SetActive(true);
        Say(m_durationInSeconds.ToString(CultureInfo.InvariantCulture));
    }

    public void EndCountdown()
    {
        // A second call does nothing, so the callback runs once for each countdown.
        if (IsFinished) return;
        IsFinished = true;
        Node.SetActive(false);
        var callback = m_callback;
        // Cleared before the call, so a callback that begins a new countdown keeps the one it has
        // just set.
        m_callback = null;
        callback?.Invoke();
    }

    public void ForceEndCountdown() => EndCountdown();

    protected override void Update()
    {
        if (IsFinished)
        {
            Node.SetActive(false);
            return;
        }
        if (m_countdown <= 0)
        {
            EndCountdown();
            return;
        }
        // The extra second is for the word. With 3 seconds the count starts at 4 while "3" shows;
        // as the rounded-up value falls to 3, 2 and 1, the label says "2", "1" and the word. At 0
        // nothing is said, and the next Update ends it.
        var before = (int)MathF.Ceiling(m_countdown);
        m_countdown -= Time.Delta;
        if ((int)MathF.Ceiling(m_countdown) is var left && left == before) return;
        if (left > 1) Say(TimeUtility.TotalSecondsToSeconds(left - 1).ToString(CultureInfo.InvariantCulture));
        else if (left == 1) Say(m_i18N.Get(BOSS_FIGHT_COUNTDOWN_TAP_KEY));
    }

    private void Say(string text)
    {
        m_countdownText.Text = text;
        m_animation.Play("countdown");
        m_audioManager.PostEvent(m_soundEvent);
    }
}
