namespace Tivra;

/// <summary>Where the whole framework reports, one logger a thread. Without a registered logger everything is dropped.</summary>
public static class TivraLog
{
    [ThreadStatic] private static IPriorityLogger? _logger;

    public static IPriorityLogger logger => _logger ??= new NullLogger();

    public static void RegisterLogger(IPriorityLogger newLogger) => _logger = newLogger;
    public static void Cleanup() => _logger = null;

    public static void Log(object message) => logger.Log(message);
    public static void LogWarning(object message) => logger.LogWarning(message);
    public static void LogError(object message) => logger.LogError(message);
    public static void LogException(Exception exception) => logger.LogException(exception);
    public static void SetMinPriority(int priority) => logger.SetMinPriority(priority);
}
