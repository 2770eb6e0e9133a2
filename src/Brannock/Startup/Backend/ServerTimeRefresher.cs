using Brannock.App;
using Skelmir.SDK;

namespace Brannock.Startup;

/// <summary>Asks the backend for the time after the computer has slept, again and again until it answers.</summary>
public sealed class ServerTimeRefresher(SkelmirSDK skelmir, ServerTime serverTime, Loop loop)
{
    /// <summary>Seconds for which the town waits for the first answer, and seconds between two tries.</summary>
    private const double PATIENCE = 2, RETRY = 5;

    private double? m_firstAsked;
    private double m_nextTry;
    private bool m_isAsking;

    /// <summary>The clock is about to leap over the sleep.</summary>
    public event Action? Leaping;

    /// <summary>An answer is worth waiting for before the time away is played.</summary>
    public bool IsAnswerNear => m_isAsking && loop.Time.RealNow < m_firstAsked + PATIENCE;

    public void AskIfBehind()
    {
        if (m_isAsking || loop.Time.RealNow < m_nextTry || !serverTime.MayBeBehind) return;
        m_isAsking = true;
        m_firstAsked ??= loop.Time.RealNow;
        skelmir.TimeController.GetTime(response => OnAnswer(response.Time), _ => OnAnswer(default));
    }

    private void OnAnswer(DateTime time)
    {
        m_isAsking = false;
        if (time == default)
        {
            m_nextTry = loop.Time.RealNow + RETRY;
            return;
        }
        m_firstAsked = null;
        // Without a listener the town has gone, and the next one asks for itself
        if (Leaping is null) return;
        Leaping();
        serverTime.MoveOnTo(time);
    }
}
