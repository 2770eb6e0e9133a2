namespace Quillmark.Services.Wexmoor;

/// <summary>The records that wait for their upload, oldest first. A worker keeps them in a file, the batch in flight included.</summary>
internal sealed class EventQueue(EventQueueFile file)
{
    private readonly List<StoredRecord> _cachedEvents = [], _pendingEvents = [];
    private Task _work = Task.CompletedTask;
    // Belongs to the worker while it runs
    private List<StoredRecord>? _newlyLoadedEvents;
    private bool _pendingSave;

    public int Count => _cachedEvents.Count + _pendingEvents.Count;
    public bool IsSaved => _work.IsCompleted && !_pendingSave && _newlyLoadedEvents is null;

    public void BeginLoad() => _work = Task.Run(() => { _newlyLoadedEvents = file.Read(); });

    public void Add(RecordTable record)
    {
        _cachedEvents.Add(StoredRecord.Of(record));
        _pendingSave = true;
    }

    /// <summary>Takes the oldest records into a batch. Of the rest only the newest <paramref name="mostKept"/> stay.</summary>
    /// <param name="prepare">May change each record of the batch.</param>
    public List<RecordTable> TakeBatch(int size, int mostKept, Action<RecordTable> prepare)
    {
        var records = _cachedEvents.Take(size).Select(static stored => stored.Record).ToList();
        _cachedEvents.RemoveRange(0, records.Count);
        _cachedEvents.RemoveRange(0, Math.Max(_cachedEvents.Count - mostKept, 0));
        records.ForEach(prepare);
        _pendingEvents.AddRange(records.Select(StoredRecord.Of));
        _pendingSave = true;
        return records;
    }

    public void RequestSave() => _pendingSave = true;

    public void DropBatch()
    {
        _pendingEvents.Clear();
        _pendingSave = true;
    }

    public void PutBatchBack()
    {
        _cachedEvents.InsertRange(0, _pendingEvents);
        DropBatch();
    }

    /// <summary>Hands the changed queue to a worker, unless the last one still reads or writes.</summary>
    public void SaveIfChanged()
    {
        if (_work.IsCompleted && TakeSnapshot() is { } lines) BeginWrite(lines);
    }

    /// <summary>Waits for the worker and writes on this thread; for the end of the program.</summary>
    public void SaveNow()
    {
        _work.GetAwaiter().GetResult();
        if (TakeSnapshot() is { } lines) file.Write(lines);
    }

    private void BeginWrite(string[] lines) => _work = Task.Run(() => file.Write(lines));

    /// <summary>Puts what was loaded in front of the queue, and answers the file's lines; null when nothing has changed.</summary>
    private string[]? TakeSnapshot()
    {
        if (_newlyLoadedEvents is not null) _cachedEvents.InsertRange(0, _newlyLoadedEvents);
        _newlyLoadedEvents = null;
        if (!_pendingSave) return null;
        _pendingSave = false;
        return [.. _pendingEvents.Concat(_cachedEvents).Select(static stored => stored.Line)];
    }
}
