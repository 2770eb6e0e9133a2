/*
 * Stores saved records in a dictionary instead of writing them out. Records are held by reference,
 * so a later change to a stored object shows without another save. Handing the same serializer to
 * a second DummyContext lets that one load what the first stored.
 */
namespace Tivra.Tools.Test;

/// <summary>Keeps the records themselves, under their saved ids.</summary>
public class DummySerializer : ISerializer
{
    private readonly Dictionary<string, ISavedData?> _dummyStorage = [];

    /// <summary>
    /// Stays empty because MarkDirty stores at once, which also leaves SerializeDirty nothing to
    /// do.
    /// </summary>
    public virtual ISavedData[] dirtyData => [];

    public virtual void MarkDirty<T>(string savedId, T record) where T : class, ISavedData => Serialize(savedId, record);

    public virtual void SerializeDirty() { }

    public virtual void Serialize<T>(string savedId, T record) where T : class, ISavedData => _dummyStorage[savedId] = record;

    public virtual bool Deserialize<T>(string savedId, ref T record) where T : class, ISavedData
    {
        if (!_dummyStorage.TryGetValue(savedId, out var stored))
        {
            return false;
        }
        // A stored null also lands here, since null matches no type. In both failing cases the
        // caller's record stays untouched.
        if (stored is not T typed)
        {
            EngineLog.error($"The record \"{savedId}\" is a {stored?.GetType().Name}, not a {typeof(T).Name}.");
            return false;
        }
        record = typed;
        return true;
    }

    public virtual void Delete(string savedId) => _dummyStorage.Remove(savedId);
}
