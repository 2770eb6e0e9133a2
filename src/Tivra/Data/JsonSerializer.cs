/*
 * Stores records as JSON through a SaveFolder. MarkDirty collects records, and SerializeDirty
 * turns them into texts and hands these over without waiting for the disk. A failed write
 * therefore shows only at the next SerializeDirty or FinishWriting, where MarkFailedAgain makes
 * the record dirty again. FinishWriting waits for the writes, tries failed ones once more and
 * throws if that fails too.
 */
namespace Tivra;

/// <summary>One file a record.</summary>
public class JsonSerializer : ISerializer
{
    protected readonly string _path;
    protected readonly Dictionary<string, ISavedData> _dirtyData = [];
    private readonly SaveFolder _files;
    /// <summary>
    /// The record last handed over for each file name, ending included, so that a reported failure
    /// can be traced back to its record.
    /// </summary>
    private readonly Dictionary<string, ISavedData> _handedOver = [];
    /// <summary>
    /// Ids whose latest reading failed. The next write to such an id first moves the old file out
    /// of the way.
    /// </summary>
    private readonly HashSet<string> _unreadable = [];

    public JsonSerializer(string path)
    {
        _path = path;
        _files = new SaveFolder(path);
        try
        {
            Directory.CreateDirectory(path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.error(exception.Message);
        }
    }

    public virtual ISavedData[] dirtyData => [.. _dirtyData.Values];

    /// <summary>
    /// The text is made only when the record is handed over, so changes made to the same object
    /// until then are stored too. A second record under a waiting id is ignored.
    /// </summary>
    public virtual void MarkDirty<T>(string savedId, T record) where T : class, ISavedData => _dirtyData.TryAdd(savedId, record);

    /// <summary>Why the latest changes are not stored; null while all goes well.</summary>
    public Exception? failure { get; private set; }

    public virtual void SerializeDirty()
    {
        // Read before failure is replaced, so a lasting trouble is logged once and not at every
        // flush.
        var isKnown = failure is not null;
        // Comes before the handing over, so that records that failed last time go out again in
        // this flush.
        failure = MarkFailedAgain();
        if (failure is not null && !isKnown)
        {
            TivraLog.LogException(failure);
        }
        HandOverDirty();
    }

    protected virtual void HandOverDirty()
    {
        // Serialize must not mark anything dirty, as adding to the dictionary would break this
        // loop.
        foreach (var (savedId, record) in _dirtyData)
        {
            Serialize(savedId, record);
        }
        _dirtyData.Clear();
    }

    public virtual void FinishWriting()
    {
        _files.Finish();
        if (MarkFailedAgain() is null)
        {
            return;
        }
        // The reason may have gone since: this can be the last chance before the game ends
        HandOverDirty();
        _files.Finish();
        if (MarkFailedAgain() is { } failure)
        {
            throw failure;
        }
    }

    public virtual void Serialize<T>(string savedId, T record) where T : class, ISavedData => Write(savedId, StoredJson.Write(record), record);

    /// <summary>Hands a text over to be written. A record that comes with it is marked dirty again if that fails.</summary>
    protected void Write(string savedId, string text, ISavedData? record = null)
    {
        if (!IsFileName(savedId))
        {
            return;
        }
        if (_unreadable.Contains(savedId))
        {
            // If the move throws, the id stays in _unreadable and nothing is handed over, so the
            // old file is not overwritten.
            SetAside(GetSaveFilePath(savedId));
            _unreadable.Remove(savedId);
        }
        if (record is not null)
        {
            _handedOver[FileOf(savedId)] = record;
        }
        _files.Write(FileOf(savedId), text);
    }

    /// <summary>
    /// The record passed in must exist, as its runtime type decides what is read. It stays
    /// untouched when the result is false, be it for a missing file or a failed reading.
    /// </summary>
    public virtual bool Deserialize<T>(string savedId, ref T record) where T : class, ISavedData
    {
        if (!IsFileName(savedId))
        {
            return false;
        }
        try
        {
            if (_files.Read(FileOf(savedId)) is not { } text)
            {
                return false;
            }
            record = (T)StoredJson.Read(text, record.GetType());
            return true;
        }
        catch (Exception exception)
        {
            EngineLog.error(exception.Message);
            _unreadable.Add(savedId);
            return false;
        }
    }

    public virtual void Delete(string savedId)
    {
        if (IsFileName(savedId))
        {
            _files.Write(FileOf(savedId), null);
        }
    }

    protected string GetSaveFilePath(string fileName) => _files.PathOf(FileOf(fileName));

    private static string FileOf(string savedId) => $"{savedId}.json";

    private IOException? MarkFailedAgain()
    {
        var failures = _files.TakeFailures();
        foreach (var file in failures.Keys)
        {
            if (_handedOver.TryGetValue(file, out var record))
            {
                // A record marked dirty in the meantime is newer and stays. Only the last ending
                // is cut off: "hero.1.json" becomes "hero.1".
                _dirtyData.TryAdd(Path.GetFileNameWithoutExtension(file), record);
            }
        }
        return failures.Values.FirstOrDefault() is { } reason ? new IOException($"The game could not be saved: {reason.Message}", reason) : null;
    }

    /// <summary>Keeps a file that could not be read: it may be mended by hand.</summary>
    private static void SetAside(string file)
    {
        if (!File.Exists(file))
        {
            return;
        }
        var aside = file + ".unreadable";
        // Earlier copies are kept: after .unreadable come .unreadable2, .unreadable3 and so on.
        for (var number = 2; File.Exists(aside); number++)
        {
            aside = $"{file}.unreadable{number}";
        }
        File.Move(file, aside);
    }

    private static bool IsFileName(string savedId)
    {
        // The backslash is tested by itself because GetFileName takes it for a separator only on
        // Windows; "." and ".." would pass that comparison.
        if (savedId is { Length: > 0 } and not ("." or "..") && !savedId.Contains('\\') && Path.GetFileName(savedId) == savedId)
        {
            return true;
        }
        EngineLog.error($"The saved id \"{savedId}\" is no file name: its record is kept in memory only.");
        return false;
    }
}
