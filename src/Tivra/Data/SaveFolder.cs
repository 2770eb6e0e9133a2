using Newtonsoft.Json;

namespace Tivra;

/// <summary>
/// The files of the records, written by a thread of their own: waiting for the disk must not hold up a frame.
/// The changes of one <see cref="Commit"/> are stored together or not at all. They first go into one file, the journal,
/// from which the next start finishes what a kill has left half done.
/// </summary>
public sealed class SaveFolder(string path)
{
    public const string JOURNAL = "latestFlush";

    private readonly object _gate = new();
    private OrderedDictionary<string, string?> _waiting = [];
    private OrderedDictionary<string, string?> _current = [];
    private Action<bool>? _onStored;
    private bool _isAsked;
    private bool _isWorking;

    /// <summary>Why the latest changes are not stored. They are kept and go with the next commit.</summary>
    public Exception? failure { get; private set; }

    public string GetSaveFilePath(string savedId) => Path.Combine(path, $"{savedId}.json");

    /// <summary>The saved ids that have a file, in order.</summary>
    public string[] FindIds() => !Directory.Exists(path) ? [] :
        [.. Directory.GetFiles(path, "*.json").Select(static file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];

    /// <summary>Hands texts over by saved id; null deletes the file. The callback runs on the writing thread.</summary>
    public void Commit(IEnumerable<KeyValuePair<string, string?>> changes, Action<bool>? onStored = null)
    {
        lock (_gate)
        {
            foreach (var (savedId, text) in changes)
            {
                _waiting[savedId] = text;
            }
            _onStored += onStored;
            _isAsked = true;
            if (!_isWorking)
            {
                _isWorking = true;
                ThreadPool.UnsafeQueueUserWorkItem(static folder => folder.Work(), this, preferLocal: false);
            }
        }
    }

    /// <summary>The text as last committed, even if it is still on its way to the disk; null without a file.</summary>
    public string? Read(string savedId)
    {
        lock (_gate)
        {
            if (_waiting.TryGetValue(savedId, out var text) || _current.TryGetValue(savedId, out text))
            {
                return text;
            }
        }
        return File.Exists(GetSaveFilePath(savedId)) ? File.ReadAllText(GetSaveFilePath(savedId)) : null;
    }

    /// <summary>The changes that a kill may have kept from reaching their files; none when the journal can't be read.</summary>
    public OrderedDictionary<string, string?> ReadJournal()
    {
        try
        {
            return JsonConvert.DeserializeObject<OrderedDictionary<string, string?>>(Read(JOURNAL) ?? "") ?? [];
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException or IOException or UnauthorizedAccessException)
        {
            EngineLog.error($"The latest flush can't be read; the records stand as they are. {exception.Message}");
            return [];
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
            Replace(JOURNAL, JsonConvert.SerializeObject(_current));
        }
        foreach (var (savedId, text) in _current)
        {
            Replace(savedId, text);
        }
        Replace(JOURNAL, null);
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

    /// <summary>Replaces the file whole or not at all, so that a kill or a power cut leaves it readable.</summary>
    private void Replace(string savedId, string? text)
    {
        var file = GetSaveFilePath(savedId);
        if (text is null)
        {
            if (File.Exists(file))
            {
                File.Delete(file);
            }
            return;
        }
        Directory.CreateDirectory(path);
        var fresh = file + ".tmp";
        using (var stream = new FileStream(fresh, FileMode.Create, FileAccess.Write))
        {
            stream.Write(System.Text.Encoding.UTF8.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        File.Move(fresh, file, overwrite: true);
    }
}
