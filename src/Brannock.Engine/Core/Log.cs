namespace Brannock.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>One line a notice. A test hears its own thread and its loop's workers, and none of its neighbours.</summary>
public static class Log
{
    [ThreadStatic] private static Action<LogLevel, string>? t_sink;

    /// <summary>The loop that this code runs for. Workers inherit it from whoever started them.</summary>
    internal static AsyncLocal<Loop?> Owner { get; } = new();

    /// <summary>Workers of a loop share that of the loop's thread, so it must bear calls from several at once.</summary>
    public static Action<LogLevel, string> Sink
    {
        get => Owner.Value is { IsOnThisThread: false } loop ? loop.Sink : t_sink ?? ToConsole;
        set
        {
            t_sink = value;
            if (Loop.Exists) Loop.Current.Sink = value;
        }
    }

    public static void Info(string text) => Notice(LogLevel.Info, text);

    public static void Warning(string text) => Notice(LogLevel.Warning, text);

    public static void Error(string text, Exception? cause = null)
    {
        Sink(LogLevel.Error, cause is null ? text : $"{text}: {cause}");
        Owner.Value?.ReportError(text, cause);
    }

    /// <summary>An error that nobody expected: the game goes on without what it has struck.</summary>
    internal static void Fault(string text, Exception cause)
    {
        Error(text, cause);
        Owner.Value?.ReportFault(cause);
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
