namespace Tivra;

/// <summary>One file a record. All that was changed or deleted since the last flush reaches the disk together or not at all.</summary>
public class JsonSerializer : ISerializer
{
    protected readonly string _path;
    protected readonly Dictionary<string, ISavedData> _dirtyData = [];
    private readonly SaveFolder _files;
    private readonly Action<Action>? _betweenFrames;
    private readonly HashSet<string> _deleted = [];
    private Dictionary<string, ISavedData> _handedOver = [];
    private Action<bool>? _onStored;
    private bool _isFlushDue;

    /// <param name="betweenFrames">
    /// Takes an action from any thread and runs it on the main one between two frames. With it a flush waits for the
    /// frame's end, so that it never takes one half of a frame's changes.
    /// </param>
    public JsonSerializer(string path, Action<Action>? betweenFrames = null) : this(new SaveFolder(path), betweenFrames) { }

    protected JsonSerializer(SaveFolder files, Action<Action>? betweenFrames)
    {
        _path = files.path;
        _betweenFrames = betweenFrames;
        _files = files;
        try
        {
            Directory.CreateDirectory(_path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.error(exception.Message);
        }
        _files.Open();
    }

    protected SaveFolder files => _files;

    public virtual ISavedData[] dirtyData => [.. _dirtyData.Values];

    /// <summary>Why the latest changes are not stored; null while all goes well.</summary>
    public Exception? failure { get; private set; }

    public virtual void MarkDirty<T>(string savedId, T record) where T : class, ISavedData => _dirtyData.TryAdd(savedId, record);

    /// <summary>The file goes with the next flush, unless its record is marked dirty: then that is written.</summary>
    public virtual void Delete(string savedId) => _deleted.Add(savedId);

    public virtual void SerializeDirty()
    {
        _isFlushDue = true;
        if (_betweenFrames is null)
        {
            FlushIfDue();
        }
        else
        {
            _betweenFrames(FlushIfDue);
        }
    }

    public virtual void Flush(Action<bool> onStored)
    {
        if (_betweenFrames is { } post)
        {
            _onStored += isStored => post(() => onStored(isStored));
            SerializeDirty();
            return;
        }
        SerializeDirty();
        _files.Finish();
        onStored(_files.failure is null);
    }

    public virtual void FinishWriting()
    {
        FlushIfDue();
        _files.Finish();
        if (_files.failure is null)
        {
            return;
        }
        // The reason may have gone since: this can be the last chance before the game ends
        _files.Commit([]);
        _files.Finish();
        if (MarkFailedAgain() is { } reason)
        {
            throw reason;
        }
    }

    public virtual void Serialize<T>(string savedId, T record) where T : class, ISavedData
    {
        _deleted.Remove(savedId);
        Commit(new() { [savedId] = StoredJson.Write(record) });
    }

    public virtual bool Deserialize<T>(string savedId, ref T record) where T : class, ISavedData
    {
        if (!IsFileName(savedId) || _deleted.Contains(savedId) || _files.Read(savedId) is not { } text)
        {
            return false;
        }
        try
        {
            record = (T)StoredJson.Read(text, record.GetType());
            return true;
        }
        catch (Exception exception)
        {
            EngineLog.error(exception.Message);
            _files.KeepDamaged(savedId);
            return false;
        }
    }

    /// <summary>Passes one flush on to the disk: the texts by saved id, null for a deleted record.</summary>
    protected virtual void HandOver(
        OrderedDictionary<string, string?> changes, Dictionary<string, ISavedData> records, Action<bool>? onStored) =>
        Commit(changes, onStored);

    protected void Commit(OrderedDictionary<string, string?> changes, Action<bool>? onStored = null) =>
        _files.Commit(changes.Where(static change => IsFileName(change.Key)), onStored);

    private void FlushIfDue()
    {
        if (!_isFlushDue)
        {
            return;
        }
        _isFlushDue = false;
        NoteFailure();
        var changes = new OrderedDictionary<string, string?>();
        foreach (var (savedId, record) in _dirtyData)
        {
            changes[savedId] = StoredJson.Write(record);
        }
        foreach (var savedId in _deleted)
        {
            changes.TryAdd(savedId, null);
        }
        _handedOver = new(_dirtyData);
        _dirtyData.Clear();
        _deleted.Clear();
        (var onStored, _onStored) = (_onStored, null);
        HandOver(changes, _handedOver, onStored);
    }

    private void NoteFailure()
    {
        var isKnown = failure is not null;
        failure = MarkFailedAgain();
        if (failure is not null && !isKnown)
        {
            TivraLog.LogException(failure);
        }
    }

    private IOException? MarkFailedAgain()
    {
        if (_files.failure is not { } reason)
        {
            return null;
        }
        foreach (var (savedId, record) in _handedOver.Where(handed => !_deleted.Contains(handed.Key)))
        {
            _dirtyData.TryAdd(savedId, record);
        }
        return new IOException($"The game could not be saved: {reason.Message}", reason);
    }

    private static bool IsFileName(string savedId)
    {
        if (SaveFolder.IsFileName(savedId))
        {
            return true;
        }
        EngineLog.error($"The saved id \"{savedId}\" is no file name: its record is kept in memory only.");
        return false;
    }
}
