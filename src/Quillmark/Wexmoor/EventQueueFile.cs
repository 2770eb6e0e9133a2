using Brannock.Files;

namespace Quillmark.Services.Wexmoor;

/// <summary>
/// The file of the queue, a line of JSON a record. Its troubles are warnings: an error would be queued as a record,
/// and cause the next save.
/// </summary>
internal sealed class EventQueueFile(string path)
{
    /// <summary>A missing file is an empty queue, and so is a damaged one, which is set aside.</summary>
    public List<StoredRecord> Read()
    {
        try
        {
            return [.. (SafeFile.ReadText(path) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(StoredRecord.Parse)];
        }
        catch (Exception failure)
        {
            Try(() => Log.Warning($"[WexmoorLogger] The queue can't be read ({failure.GetType().Name}) and is set aside as {SafeFile.SetAside(path)}"));
            return [];
        }
    }

    public void Write(string[] lines) => Try(() => SafeFile.Write(path, string.Join('\n', lines)));

    private static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[WexmoorLogger] The queue's file could not be written: {failure.Message}");
        }
    }
}
