using Brannock.Files;
using Newtonsoft.Json;

namespace Tivra;

/// <summary>
/// The files of the records. They are read once, before anybody plays, and written by a thread of their own: waiting for the
/// disk, or for another program that holds a file, must not hold up a frame. The changes of one <see cref="Commit"/> are
/// stored together or not at all. They first go into one file, the journal, from which the next start finishes what a kill
/// has left half done.
/// </summary>
/// <param name="neverRead">Saved ids that are only written, so that it doesn't matter whether they can be read.</param>
public sealed class SaveFolder(string path, params string[] neverRead)
{
    public const string JOURNAL = "latestFlush";

    private readonly object _gate = new();
    private readonly HashSet<string> _damaged = [];
    /// <summary>As last committed; null until all files have been read.</summary>
    private Dictionary<string, string?>? _texts;
    private OrderedDictionary<string, string?> _waiting = [];
    private OrderedDictionary<string, string?> _current = [];
    private Action<bool>? _onStored;
    private bool _isAsked;
    private bool _isWorking;

    public string path { get; } = path;

    /// <summary>Why the latest changes are not stored. They are kept and go with the next commit.</summary>
    public Exception? failure { get; private set; }

    public string GetSaveFilePath(string savedId) => Path.Combine(path, $"{savedId}.json");

    /// <summary>The saved ids that have a record, in order.</summary>
    public string[] FindIds()
    {
        lock (_gate)
        {
            var savedIds = _texts?.Where(static record => record.Value is not null).Select(static record => record.Key) ?? FindFiles();
            return [.. savedIds.Order(StringComparer.Ordinal)];
        }
    }

    /// <summary>The text as last committed, even if it is still on its way to the disk; null without a record.</summary>
    public string? Read(string savedId)
    {
        lock (_gate)
        {
            if (_texts is not null)
            {
                return _texts.GetValueOrDefault(savedId);
            }
        }
        return SafeFile.ReadText(GetSaveFilePath(savedId));
    }

    /// <summary>Reads all files, unless that was done before.</summary>
    public void Open()
    {
        if (_texts is null && Load() is [var savedId, ..])
        {
            throw new IOException($"The record \"{savedId}\" can't be read now.");
        }
    }

    /// <summary>
    /// Reads all files anew, and finishes what a kill has left half done. Returns the saved ids whose files can't be read
    /// now; the folder counts as unread then.
    /// </summary>
    public string[] Load()
    {
        Finish();
        var texts = new Dictionary<string, string?>();
        var refused = new List<string>();
        // Together, so that many held files cost no more patience than one
        Parallel.ForEach(FindFiles().Except(neverRead), savedId =>
        {
            try
            {
                var text = SafeFile.ReadText(GetSaveFilePath(savedId));
                lock (texts)
                {
                    texts[savedId] = text;
                }
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                lock (texts)
                {
                    refused.Add(savedId);
                }
            }
        });
        texts.Remove(JOURNAL, out var journal);
        lock (_gate)
        {
            foreach (var (savedId, text) in ParseJournal(journal))
            {
                // What this game has not been able to write yet is newer
                _waiting.TryAdd(savedId, text);
            }
            foreach (var (savedId, text) in _waiting)
            {
                texts[savedId] = text;
            }
            refused.RemoveAll(_waiting.ContainsKey);
            _texts = refused.Count == 0 ? texts : null;
            if (_waiting.Count > 0)
            {
                Commit([]);
            }
        }
        return [.. refused];
    }

    /// <summary>For whoever moves or deletes the whole folder: what was not written yet is dropped, and all is read anew.</summary>
    public void Forget()
    {
        Finish();
        lock (_gate)
        {
            (_texts, failure) = (null, null);
            _waiting.Clear();
            _damaged.Clear();
        }
    }

    /// <summary>The file makes room for the record's next text instead of being replaced: it may be mended by hand.</summary>
    public void KeepDamaged(string savedId)
    {
        lock (_gate)
        {
            _damaged.Add(savedId);
        }
    }

    /// <summary>Hands texts over by saved id; null deletes the file. The callback runs on the writing thread.</summary>
    public void Commit(IEnumerable<KeyValuePair<string, string?>> changes, Action<bool>? onStored = null)
    {
        lock (_gate)
        {
            foreach (var (savedId, text) in changes)
            {
                _waiting[savedId] = text;
                _texts?[savedId] = text;
            }
            _onStored += onStored;
            _isAsked = true;
            if (!_isWorking)
            {
                _isWorking = true;
                ThreadPool.QueueUserWorkItem(static folder => folder.Work(), this, preferLocal: false);
            }
        }
    }

    /// <summary>Returns when the writing thread has nothing left to try.</summary>
    public void Finish()
    {
        lock (_gate)
        {
            while (_isWorking)
            {
                Monitor.Wait(_gate);
            }
        }
    }

    public static bool IsFileName(string savedId) =>
        savedId is { Length: > 0 } and not ("." or "..") && !savedId.Contains('\\') && Path.GetFileName(savedId) == savedId;

    private IEnumerable<string> FindFiles() =>
        Directory.Exists(path) ? Directory.GetFiles(path, "*.json").Select(static file => Path.GetFileNameWithoutExtension(file)) : [];

    /// <summary>The changes that a kill may have kept from reaching their files.</summary>
    private static IEnumerable<KeyValuePair<string, string?>> ParseJournal(string? text)
    {
        try
        {
            var changes = JsonConvert.DeserializeObject<OrderedDictionary<string, string?>>(text ?? "") ?? [];
            return changes.Where(static change => IsFileName(change.Key));
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException)
        {
            EngineLog.error($"The latest flush can't be read; the records stand as they are. {exception.Message}");
            return [];
        }
    }

    private void Work()
    {
        while (TakeWaiting(out var onStored))
        {
            var reason = Try(StoreCurrent);
            lock (_gate)
            {
                failure = reason;
                if (reason is not null)
                {
                    KeepCurrentWaiting();
                }
                _current = [];
            }
            onStored?.Invoke(reason is null);
        }
    }

    private bool TakeWaiting(out Action<bool>? onStored)
    {
        lock (_gate)
        {
            (onStored, _onStored) = (_onStored, null);
            (_isWorking, _isAsked) = (_isAsked, false);
            if (_isWorking)
            {
                (_current, _waiting) = (_waiting, []);
            }
            else
            {
                Monitor.PulseAll(_gate);
            }
            return _isWorking;
        }
    }

    /// <summary>All of them, so that the next journal holds everything that the one before held.</summary>
    private void KeepCurrentWaiting()
    {
        foreach (var (savedId, text) in _current)
        {
            _waiting.TryAdd(savedId, text);
        }
    }

    private void StoreCurrent()
    {
        if (_current.Count > 1)
        {
            SafeFile.Write(GetSaveFilePath(JOURNAL), JsonConvert.SerializeObject(_current));
        }
        foreach (var (savedId, text) in _current)
        {
            Replace(savedId, text);
        }
        SafeFile.Delete(GetSaveFilePath(JOURNAL));
    }

    private static Exception? Try(Action write)
    {
        try
        {
            write();
            return null;
        }
        catch (Exception exception)
        {
            return exception;
        }
    }

    private void Replace(string savedId, string? text)
    {
        bool isDamaged;
        lock (_gate)
        {
            isDamaged = _damaged.Contains(savedId);
        }
        if (isDamaged)
        {
            SafeFile.SetAside(GetSaveFilePath(savedId));
            lock (_gate)
            {
                _damaged.Remove(savedId);
            }
        }
        if (text is null)
        {
            SafeFile.Delete(GetSaveFilePath(savedId));
        }
        else
        {
            SafeFile.Write(GetSaveFilePath(savedId), text);
        }
    }
}
