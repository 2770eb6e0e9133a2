namespace Brannock.Debug;

public enum ConsoleEntryType { Log, Warning, Error, Exception }

/// <param name="Count">How often it was logged in a row.</param>
public sealed record ConsoleEntry(ConsoleEntryType Type, string Message, string StackTrace = "", int Count = 1)
{
    public bool IsError => Type >= ConsoleEntryType.Error;
}

/// <summary>Keeps the newest entries of the log, oldest first.</summary>
public sealed class DebugConsole
{
    public const int MOST_ENTRIES = 2000;

    private readonly List<ConsoleEntry> m_entries = [];

    public DebugConsole(Loop loop)
    {
        loop.NoticeLogged += (level, text) => Add(new(level == LogLevel.Warning ? ConsoleEntryType.Warning : ConsoleEntryType.Log, text));
        loop.ErrorLogged += error =>
            Add(new(error.IsException ? ConsoleEntryType.Exception : ConsoleEntryType.Error, error.Text, error.StackTrace));
    }

    /// <summary>Tells the message that was added or repeated.</summary>
    public event Action<string>? Changed;

    public IReadOnlyList<ConsoleEntry> Entries => m_entries;

    private void Add(ConsoleEntry entry)
    {
        if (m_entries is [.., var last] && (last.Type, last.Message) == (entry.Type, entry.Message))
            m_entries[^1] = last with { Count = last.Count + 1 };
        else m_entries.Add(entry);
        if (m_entries.Count > MOST_ENTRIES) m_entries.RemoveAt(0);
        Changed?.Invoke(entry.Message);
    }
}
