using Newtonsoft.Json;

namespace Tivra;

/// <summary>
/// Base of the saved records. Every field goes into the file under its own name, base class first,
/// unless it is marked <see cref="JsonIgnoreAttribute"/>.
/// </summary>
public abstract class BaseSavedData : ISavedData
{
    protected long _timeCreated;
    protected long _timeModified;
    [JsonIgnore] protected string _savedId = "";
    [JsonIgnore] protected ISerializer _serializer = null!;
    [JsonIgnore] protected ITimerService _timerService = null!;

    /// <summary>For records that are read from a file.</summary>
    protected BaseSavedData() { }

    protected BaseSavedData(string savedId, IDependencyContainer container)
        : this(savedId, container.Resolve<ISerializer>(), container.Resolve<ITimerService>()) { }

    protected BaseSavedData(string savedId, ISerializer serializer, ITimerService timerService)
    {
        _savedId = savedId;
        _serializer = serializer;
        _timerService = timerService;
    }

    public virtual long timeCreated => _timeCreated;
    public virtual long timeModified => _timeModified;

    public virtual void Load()
    {
        if (Deserialize(out var loaded))
        {
            _timeCreated = loaded.timeCreated;
            _timeModified = loaded.timeModified;
        }
        else
        {
            _timeCreated = _timerService.timestamp;
        }
    }

    /// <summary>Reads the stored record and takes over what this class keeps: see <see cref="Read{T}"/>.</summary>
    protected abstract bool Deserialize(out ISavedData loaded);

    public virtual void Save()
    {
        _timeModified = _timerService.timestamp;
        _serializer.MarkDirty(_savedId, this);
    }

    public virtual void Delete() => _serializer.Delete(_savedId);

    public abstract void Reset();

    protected bool Read<T>(out ISavedData loaded, Action<T> takeOver) where T : BaseSavedData, new()
    {
        var stored = new T();
        var found = _serializer.Deserialize(_savedId, ref stored);
        if (found)
        {
            takeOver(stored);
        }
        loaded = stored;
        return found;
    }
}
