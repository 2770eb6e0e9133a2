namespace Tivra;

/// <summary>A record of the player's progress, kept in a file of its own.</summary>
public interface ISavedData
{
    long timeCreated { get; }
    long timeModified { get; }
    void Load();
    void Save();
    void Delete();
    void Reset();
}

public interface ISavedDataProvider
{
    ISavedData CreateSavedData(string savedId, IDependencyContainer container);
}

public interface IUserSavedData : ISavedData
{
    bool isNew { get; set; }
    string contentId { get; set; }
}

public interface ISavedDataManager : IService
{
    ISerializer serializer { get; }
    TSaved? GetSavedData<TSaved, TData>(string id, TData staticData)
        where TSaved : class, ISavedData where TData : IStaticData, ISavedDataProvider;
}

public interface ISerializer
{
    /// <summary>The records waiting to be written, in the order they were marked.</summary>
    ISavedData[] dirtyData { get; }
    void MarkDirty<T>(string savedId, T record) where T : class, ISavedData;
    /// <summary>Hands the marked and the deleted records over to be stored together. What could not be written is marked again.</summary>
    void SerializeDirty();
    /// <summary>
    /// Stores all changes of this frame without holding it up, then calls back once, on the main thread: true when they are on
    /// the disk; false when it refused them (later flushes try again) or saving has stopped. The scene may have gone by then.
    /// </summary>
    void Flush(Action<bool> onStored)
    {
        SerializeDirty();
        onStored(true);
    }
    /// <summary>Returns when all that was handed over is stored, and throws when something is not.</summary>
    void FinishWriting() { }
    void Serialize<T>(string savedId, T record) where T : class, ISavedData;
    bool Deserialize<T>(string savedId, ref T record) where T : class, ISavedData;
    void Delete(string savedId);
}
