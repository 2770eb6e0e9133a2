namespace Brannock.App;

/// <summary>Counts real seconds down to the next check; it stands still while one runs.</summary>
public struct ValidationData
{
    private bool m_isValidating;
    private float m_validationTime;
    private float m_previousStartupTime;
    private float m_timeRemaining;

    private static float Now => (float)Loop.Current.Time.RealNow;

    public void Setup(float validationTime)
    {
        m_validationTime = validationTime;
        Reset();
    }

    public void Reset() => (m_isValidating, m_timeRemaining, m_previousStartupTime) = (false, m_validationTime, Now);

    /// <summary>Asked every frame; true when a check is due. A step is a whole second at least, its fraction is dropped.</summary>
    public bool CanValidate()
    {
        var elapsed = Now - m_previousStartupTime;
        if (m_isValidating || elapsed < 1) return false;
        m_timeRemaining -= MathF.Max(MathF.Truncate(elapsed), 1);
        m_previousStartupTime = Now;
        if (m_timeRemaining > 0) return false;
        m_isValidating = true;
        m_timeRemaining = m_validationTime;
        return true;
    }
}
