namespace Brannock.Content;

/// <summary>
/// All downloaded files. A cache name is a path below the cache's folder with "/" between its parts, whatever its case;
/// a full path below that folder, or of any existing file, works as well.
/// </summary>
public interface ICacheManager
{
    /// <summary>Throws when there is no such file. With <paramref name="saveOnCache"/> it stays in memory for a minute.</summary>
    CacheData<byte[]> GetBytes(string name, bool saveOnCache);
    /// <inheritdoc cref="GetBytes"/>
    CacheData<string> GetText(string name, bool saveOnCache);
    /// <inheritdoc cref="GetBytes"/>
    CacheData<T> GetData<T>(string name, bool saveOnCache);
    void SetBytes(string name, byte[] bytes);
    void SetText(string name, string contents);
    void SetData<T>(string name, T obj);
    /// <summary>Earlier versions have left an archive there that was not unpacked to its end.</summary>
    bool HasAnyZip(string path);
    /// <summary>Unpacks an archive of one file to that name.</summary>
    void SetByZip(string name, byte[] bytes, string destinationName, bool overwrite);
    /// <summary>The folder appears when all files are in it. Folders inside the archive don't count.</summary>
    void ExtractZipTo(string name, byte[] bytes, string destinationDirectoryName, bool overwrite);
    /// <summary>The same on another thread, which also calls <paramref name="progressAction"/>.</summary>
    Task ExtractZipToAsync(string name, byte[] bytes, string destinationDirectoryName, Action<float>? progressAction, bool overwrite);
    bool Exists(string name);
    bool DirectoryExists(string name);
    void Delete(string name);
    void DeleteDirectory(string name, bool deleteAll);
    /// <summary>Deletes what lies in the folder and is not named; without any name it deletes nothing.</summary>
    void DeleteDatasAndDirectory(IReadOnlyCollection<string> datas, string directory);
    /// <summary>Everything for an empty name. False when there was nothing.</summary>
    bool TryClearDirectory(string subdirectory);
    /// <summary>
    /// The game may once have run as another user, whose files are closed to this one. Then all makes room, to be downloaded anew.
    /// False when nothing is closed, or can't make room.
    /// </summary>
    bool TryLeaveClosed();
    string MountFilePath(string name);
}
