using System.Collections.Concurrent;
using System.Text;
using Brannock.Files;

namespace Brannock.Analytics;

/// <summary>
/// Appends the journal's lines on a worker. A full file takes the place of the one before it, so there are never more than two.
/// </summary>
internal sealed class JournalFiles(string folder)
{
    private const int LARGEST_FILE = 1_000_000;

    private readonly ConcurrentQueue<string> m_waiting = new();
    private readonly Lock m_writing = new();
    private bool m_isWorkerDue, m_isClosed, m_hasWarned;

    public string CurrentPath { get; } = Path.Combine(folder, "journal.jsonl");

    public void Append(string line)
    {
        m_waiting.Enqueue(line);
        if (!Interlocked.Exchange(ref m_isWorkerDue, true)) Task.Run(Flush);
    }

    public void Flush()
    {
        lock (m_writing)
        {
            Interlocked.Exchange(ref m_isWorkerDue, false);
            try
            {
                while (!m_isClosed && !m_waiting.IsEmpty)
                    if (!FillCurrentFile()) SafeFile.Move(CurrentPath, Path.Combine(folder, "journal.older.jsonl"));
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                m_waiting.Clear();
                if (!m_hasWarned) Log.Warning($"[AnalyticsJournal] Lines are lost: {failure.Message}");
                m_hasWarned = true;
            }
        }
    }

    /// <summary>Writes what waits. No worker touches the files afterwards.</summary>
    public void Close()
    {
        lock (m_writing)
        {
            Flush();
            m_isClosed = true;
        }
    }

    /// <summary>Appends waiting lines; false when the next one no longer fits.</summary>
    private bool FillCurrentFile()
    {
        Directory.CreateDirectory(folder);
        using var file = new FileStream(CurrentPath, FileMode.Append, FileAccess.Write, FileShare.ReadWrite);
        while (m_waiting.TryPeek(out var line))
        {
            var bytes = Encoding.UTF8.GetBytes(line + '\n');
            if (file.Position > 0 && file.Position + bytes.Length > LARGEST_FILE) return false;
            file.Write(bytes);
            m_waiting.TryDequeue(out _);
        }
        return true;
    }
}
