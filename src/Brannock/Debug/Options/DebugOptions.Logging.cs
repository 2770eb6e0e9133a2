/*
 * Turns the console's entries into a text report for the clipboard or a file. Both actions get it
 * from BuildConsoleText, which filters the entries by the three switches and returns null after
 * logging that nothing was left, so the callers just stop. The report has a header, sometimes an
 * error summary, and one block per kept entry. The summary and the blocks share the same index, so
 * an error can be looked up from one in the other.
 */
using System.Globalization;
using System.Text;
using Quillmark.Core;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>
    /// Compared with string.Length, so it counts UTF-16 units and not bytes. A text of exactly this
    /// length is still copied.
    /// </summary>
    public const int LONGEST_CLIPBOARD_TEXT = 1_045_000;
    private const string LINE_BREAKS = "\n\v\f\r\u2028\u2029\u0085";

    /// <param name="Index">Counted from 1 over all entries, before any is left out.</param>
    private sealed record IndexedEntry(ConsoleEntry Entry, int Index);

    [Option(LOGGING)]
    public bool Logs { get; set; }

    [Option(LOGGING)]
    public bool Warnings { get; set; }

    [Option(LOGGING)]
    public bool Errors { get; set; } = true;

    /// <summary>
    /// Read anew at each use, so the time in a report's header can be slightly earlier than the one
    /// in its file name.
    /// </summary>
    private DateTimeOffset LocalNow => Get<TimeProvider>().GetLocalNow();

    [Option(LOGGING)]
    public void CopyConsoleToClipboard()
    {
        if (BuildConsoleText() is not { } text) return;
        if (text.Length > LONGEST_CLIPBOARD_TEXT)
        {
            Log.Info("The log is too large to be copied, you may need to trim it down");
            return;
        }
        CopyToClipboard(text);
        Log.Info("The log was copied to your clipboard.");
    }

    [Option(LOGGING)]
    public void WriteConsoleToFile()
    {
        if (BuildConsoleText() is not { } text) return;
        // Dots stand where a time would have colons, which some file systems forbid in names. The
        // name is exact to the second, so a second report within the same second replaces the
        // first.
        var name = LocalNow.ToString("yyyy-MMM-dd_HH.mm.ss", CultureInfo.InvariantCulture) + ".txt";
        var path = Path.Combine(device.Folder, name);
        Log.Info($"[DebugPanel] will write logs to: {path}");
        if (File.Exists(path)) Log.Info("[DebugPanel] console file already exists will remove file");
        File.WriteAllText(path, text);
        Log.Info("[DebugPanel] streamWriter created will show user dialog message");
        Log.Info($"Log Saved to The log has been saved to \n{device.Folder}\n/{name}");
    }

    [Option(LOGGING)]
    public void ForceException() => throw new InvalidOperationException("Forced exception, please ignore");

    /// <summary>Null when the three switches keep no entry.</summary>
    private string? BuildConsoleText()
    {
        // Numbering comes before filtering: for a log, an error, a log and an error, the default
        // switches keep #2 and #4.
        IndexedEntry[] kept = [.. console.Entries.Select(static (entry, i) => new IndexedEntry(entry, i + 1)).Where(IsKept)];
        if (kept.Length == 0)
        {
            Log.Info("Nothing was retrieved from the log. Double-check your current settings.");
            return null;
        }
        var (facts, culture) = (Get<DeviceFacts>(), CultureInfo.InvariantCulture);
        var text = new StringBuilder().Append(culture, $"DebugPanel Console Log:\nBrannock {facts.Platform} v{facts.ClientVersion}\n");
        text.Append(culture, $"{LocalNow:yyyy-MM-dd HH:mm:ss} Local Time\n\n");
        // With both switches off, logs and warnings are already gone from the blocks below, so
        // there is nothing to pick the errors out from.
        if (Logs || Warnings) AppendErrorSummary(text, Array.FindAll(kept, static e => e.Entry.IsError));
        foreach (var (entry, index) in kept)
        {
            text.Append('\n').Append('-', 27).Append('\n');
            text.Append(culture, $"\n#{index} - [{entry.Type.ToString().ToUpperInvariant()}] (x{entry.Count})\n{entry.Message}\n");
            if (entry.IsError) text.Append('\n').Append(entry.StackTrace);
            text.Append('\n');
        }
        return text.ToString();
    }

    private static void AppendErrorSummary(StringBuilder text, IndexedEntry[] errors)
    {
        if (errors.Length == 0) return;
        text.Append("Error Summary ").Append('=', 60).Append("\n\n");
        // The pieces are joined with nothing between them, so "a\r\nb" becomes "ab" and each error
        // takes up a single line.
        foreach (var (entry, index) in errors)
            text.Append('#').Append(index).Append(' ').AppendJoin("", entry.Message.Split(LINE_BREAKS.ToCharArray())).Append('\n');
        text.Append("\nEnd Summary ").Append('=', 62).Append("\n\n");
    }

    /// <summary>
    /// Types other than Log and Warning follow the Errors switch, and so would a type added later.
    /// </summary>
    private bool IsKept(IndexedEntry indexed) => indexed.Entry.Type switch
    {
        ConsoleEntryType.Log => Logs,
        ConsoleEntryType.Warning => Warnings,
        _ => Errors,
    };
}
