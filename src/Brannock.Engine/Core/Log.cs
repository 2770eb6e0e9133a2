namespace Brannock.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>One line a notice. A test listens on its own thread without hearing its neighbours.</summary>
public static class Log
{
    [ThreadStatic] private static Action<LogLevel, string>? t_sink;

    /// <summary>The loop that this code runs for. Workers inherit it from whoever started them.</summary>
    internal static AsyncLocal<Loop?> Owner { get; } = new();

    public static Action<LogLevel, string> Sink
    {
        get => t_sink ?? ToConsole;
        set => t_sink = value;
    }

    public static void Info(string text) => Notice(LogLevel.Info, text);

    public static void Warning(string text) => Notice(LogLevel.Warning, text);

    public static void Error(string text, Exception? cause = null)
    {
        Sink(LogLevel.Error, cause is null ? text : $"{text}: {cause}");
        Owner.Value?.ReportError(text, cause);
    }

    private static void Notice(LogLevel level, string text)
    {
        Sink(level, text);
        Owner.Value?.ReportNotice(level, text);
    }

    private static void ToConsole(LogLevel level, string text)
    {
        if (level == LogLevel.Info) return;
        try
        {
            Console.Error.WriteLine($"{level}: {text}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ObjectDisposedException)
        {
            // The terminal is closed, or the disk that takes the output is full: nobody could read of it
        }
    }
}
