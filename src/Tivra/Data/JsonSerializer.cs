namespace Tivra;

/// <summary>One file a record. A file is replaced whole or not at all, so a kill at any moment leaves it readable.</summary>
public class JsonSerializer : ISerializer
{
    protected readonly string _path;
    protected readonly Dictionary<string, ISavedData> _dirtyData = [];
    private readonly HashSet<string> _unreadable = [];

    public JsonSerializer(string path)
    {
        _path = path;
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

    public virtual void MarkDirty<T>(string savedId, T record) where T : class, ISavedData => _dirtyData.TryAdd(savedId, record);

    /// <summary>After a failure every record stays marked, and the next flush writes them all.</summary>
    public virtual void SerializeDirty()
    {
        if (_dirtyData.Count == 0)
        {
            return;
        }
        Directory.CreateDirectory(_path);
        foreach (var (savedId, record) in _dirtyData)
        {
            Serialize(savedId, record);
        }
        _dirtyData.Clear();
    }

    public virtual void Serialize<T>(string savedId, T record) where T : class, ISavedData
    {
        if (!IsFileName(savedId))
        {
            return;
        }
        var file = GetSaveFilePath(savedId);
        if (_unreadable.Contains(savedId))
        {
            SetAside(file);
            _unreadable.Remove(savedId);
        }
        Replace(file, StoredJson.Write(record));
    }

    public virtual bool Deserialize<T>(string savedId, ref T record) where T : class, ISavedData
    {
        if (!IsFileName(savedId) || GetSaveFilePath(savedId) is var file && !File.Exists(file))
        {
            return false;
        }
        try
        {
            record = (T)StoredJson.Read(File.ReadAllText(file), record.GetType());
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
            File.Delete(GetSaveFilePath(savedId));
        }
    }

    protected string GetSaveFilePath(string fileName) => Path.Combine(_path, $"{fileName}.json");

    private static void Replace(string file, string text)
    {
        var fresh = file + ".tmp";
        File.WriteAllText(fresh, text);
        File.Move(fresh, file, overwrite: true);
    }

    /// <summary>Keeps a file that could not be read: it may be mended by hand.</summary>
    private static void SetAside(string file)
    {
        if (!File.Exists(file))
        {
            return;
        }
        var aside = file + ".unreadable";
        for (var number = 2; File.Exists(aside); number++)
        {
            aside = $"{file}.unreadable{number}";
        }
        File.Move(file, aside);
    }

    private static bool IsFileName(string savedId)
    {
        if (savedId is { Length: > 0 } and not ("." or "..") && !savedId.Contains('\\') && Path.GetFileName(savedId) == savedId)
        {
            return true;
        }
        EngineLog.error($"The saved id \"{savedId}\" is no file name: its record is kept in memory only.");
        return false;
    }
}
