/*
 * Gives a logger whose methods do nothing, so that a derived class overrides just what it wants to
 * hear. ExceptionLogger does so for exceptions, and Context uses it unless a logger is already
 * there.
 */
namespace Tivra;

public class NullLogger : IPriorityLogger
{
    public virtual void LogWithPriority(object message, int priority) { }
    public virtual void Log(object message) { }
    public virtual void LogWarning(object message) { }
    public virtual void LogError(object message) { }
    public virtual void LogException(Exception exception) { }
    public virtual void SetMinPriority(int priority) { }
}

/// <summary>Lets exceptions through to the error log and drops the rest.</summary>
public class ExceptionLogger : NullLogger
{
    /// <summary>
    /// EngineLog.error is read at each call, so replacing it takes effect at once.
    /// </summary>
    public override void LogException(Exception exception) => EngineLog.error(exception.ToString());
}
