namespace Tivra;

/// <summary>
/// Files that are written by a thread of their own: waiting for the disk must not hold up a frame.
/// A file is replaced whole or not at all, so a kill at any moment, or a power cut, leaves it readable.
/// </summary>
public sealed class SaveFolder(string path)
{
    private readonly object _gate = new();
    private readonly OrderedDictionary<string, string?> _waiting = [];
    private readonly Dictionary<string, Exception> _failed = [];
    private KeyValuePair<string, string?>? _current;

    public string PathOf(string file) => Path.Combine(path, file);

    /// <summary>Without a text the file is deleted. Files are written in the order of their last call.</summary>
    public void Write(string file, string? text)
    {
        lock (_gate)
        {
            _waiting.Remove(file);
            _waiting.Add(file, text);
            if (_current is null && TakeNext() is { } first)
            {
                ThreadPool.UnsafeQueueUserWorkItem(Work, first, preferLocal: false);
            }
        }
    }

    /// <summary>The text as last written, even if it is still on its way to the disk; null without a file.</summary>
    public string? Read(string file)
    {
        lock (_gate)
        {
            if (_waiting.TryGetValue(file, out var text))
            {
                return text;
            }
            if (_current is { } current && current.Key == file)
            {
                return current.Value;
            }
        }
        return File.Exists(PathOf(file)) ? File.ReadAllText(PathOf(file)) : null;
    }

    /// <summary>Returns when nothing is on its way any more.</summary>
    public void Finish()
    {
        lock (_gate)
        {
            while (_current is not null)
            {
                Monitor.Wait(_gate);
            }
        }
    }

    /// <summary>The files that could not be written since the last call, and why.</summary>
    public IReadOnlyDictionary<string, Exception> TakeFailures()
    {
        lock (_gate)
        {
            var failures = new Dictionary<string, Exception>(_failed);
            _failed.Clear();
            return failures;
        }
    }

    private KeyValuePair<string, string?>? TakeNext()
    {
        _current = _waiting.Count > 0 ? _waiting.GetAt(0) : null;
        if (_current is not null)
        {
            _waiting.RemoveAt(0);
        }
        else
        {
            Monitor.PulseAll(_gate);
        }
        return _current;
    }

    private void Work(KeyValuePair<string, string?> first)
    {
        KeyValuePair<string, string?>? next = first;
        while (next is { } job)
        {
            var failure = TryReplace(PathOf(job.Key), job.Value);
            lock (_gate)
            {
                _failed.Remove(job.Key);
                if (failure is not null)
                {
                    _failed[job.Key] = failure;
                }
                next = TakeNext();
            }
        }
    }

    private Exception? TryReplace(string file, string? text)
    {
        try
        {
            Replace(file, text);
            return null;
        }
        catch (Exception exception)
        {
            return exception;
        }
    }

    private void Replace(string file, string? text)
    {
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
