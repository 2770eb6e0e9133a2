/*
 * Reads, writes and unpacks files below one root folder, and keeps some of what was read in
 * memory. Names pass through MountFilePath, which makes them lower-case paths below the root.
 * Reads go through Get, which looks in memory before the disk; Tick has to be called regularly to
 * drop what is older than a minute. Archives go through Unpack, which fills a side folder and then
 * moves it into place, on the caller's thread or another. Dispose cancels unpacking that still
 * runs.
 */
using System.IO.Compression;
using Brannock.App;
using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.Content;

/// <summary>One folder on disk, and for a minute the files that were asked for again and again.</summary>
/// <param name="isInline">Nothing happens on other threads, so that headless runs repeat exactly.</param>
public sealed class CacheManager(string root, TimeProvider? clock = null, bool isInline = false) : ICacheManager, ITickable, IDisposable
{
    private const int BufferSize = 4096;
    /// <summary>
    /// 1 &lt;&lt; 30 bytes are 1 GiB, compared with the unpacked size of all entries together.
    /// </summary>
    private const long LargestContent = 1 << 30;
    private static readonly TimeSpan s_timeToLive = TimeSpan.FromMinutes(1);
    /// <summary>
    /// Text that looks like a date stays text instead of being turned into a DateTime.
    /// </summary>
    private static readonly JsonSerializerSettings s_settings = new() { DateParseHandling = DateParseHandling.None };

    private readonly TimeProvider m_clock = clock ?? TimeProvider.System;
    /// <summary>
    /// Keyed by the name as the caller wrote it, not by the mounted path. Data is a CacheData of
    /// the type first read, and Since is a timestamp of m_clock. Unpack leaves this dictionary
    /// alone, so the other thread doesn't touch it.
    /// </summary>
    private readonly Dictionary<string, (object Data, long Since)> m_cacheData = [];
    private readonly CancellationTokenSource m_cancellationTokenSource = new();

    public CacheData<byte[]> GetBytes(string name, bool saveOnCache) =>
        Get(name, saveOnCache, static path => Found(path, SafeFile.ReadBytes(path)));

    public CacheData<string> GetText(string name, bool saveOnCache) => Get(name, saveOnCache, ReadText);

    /// <summary>
    /// Json.NET gives null for an empty file or the text "null", which becomes an exception here so
    /// that callers get no null object.
    /// </summary>
    public CacheData<T> GetData<T>(string name, bool saveOnCache) => Get(name, saveOnCache, static path =>
        JsonConvert.DeserializeObject<T>(ReadText(path), s_settings) ?? throw new InvalidDataException($"{path} is empty"));

    public void SetBytes(string name, byte[] bytes) => SafeFile.Write(MountFilePath(name), bytes);

    public void SetText(string name, string contents) => SetBytes(name, System.Text.Encoding.UTF8.GetBytes(contents));

    public void SetData<T>(string name, T obj) => SetText(name, JsonConvert.SerializeObject(obj));

    /// <summary>
    /// Enumerating a folder that doesn't exist would throw, so that is asked first. Subfolders are
    /// not searched.
    /// </summary>
    public bool HasAnyZip(string path) =>
        DirectoryExists(path)
            && Directory.EnumerateFiles(MountFilePath(path)).Any(static f => f.EndsWith(".zip", StringComparison.Ordinal));

    public void SetByZip(string name, byte[] bytes, string destinationName, bool overwrite)
    {
        var destination = MountFilePath(destinationName);
        SafeFile.Delete(destination);
        using var zip = new ZipArchive(new MemoryStream(bytes));
        // Entries are written to the same path, so the archive should hold one. With overwrite
        // false a second one finds the first one's file and throws.
        foreach (var entry in zip.Entries) Write(entry, destination, overwrite);
    }

    public void ExtractZipTo(string name, byte[] bytes, string destinationDirectoryName, bool overwrite) =>
        Unpack(name, bytes, MountFilePath(destinationDirectoryName), overwrite, null);

    public Task ExtractZipToAsync(string name, byte[] bytes, string destinationDirectoryName, Action<float>? progressAction, bool overwrite)
    {
        var destination = MountFilePath(destinationDirectoryName);
        var work = new Task(
            () => Unpack(name, bytes, destination, overwrite, progressAction), m_cancellationTokenSource.Token);
        // An exception in Unpack ends up in the returned task in this case too, so callers have to
        // look at the task either way.
        if (isInline) work.RunSynchronously(TaskScheduler.Default);
        else work.Start(TaskScheduler.Default);
        return work;
    }

    public bool Exists(string name) => File.Exists(MountFilePath(name));

    public bool DirectoryExists(string name) => Directory.Exists(MountFilePath(name));

    public void Delete(string name) => SafeFile.Delete(MountFilePath(name));

    public void DeleteDirectory(string name, bool deleteAll)
    {
        if (!DirectoryExists(name)) return;
        var path = MountFilePath(name);
        foreach (var file in Directory.GetFiles(path)) SafeFile.Delete(file);
        // Files are gone by now, but subfolders are not: with deleteAll false they make this call
        // throw.
        Directory.Delete(path, deleteAll);
    }

    public void DeleteDatasAndDirectory(IReadOnlyCollection<string> datas, string directory)
    {
        if (datas.Count == 0) return;
        // The names given must start with the directory as it is passed here: for "data", the
        // entry "v2" is kept by "Data/V2". Case is ignored because names on disk are lower-case.
        var kept = datas.ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var entry in new DirectoryInfo(MountFilePath(directory)).GetFileSystemInfos())
        {
            if (kept.Contains($"{directory}/{entry.Name}")) continue;
            try
            {
                if (entry is DirectoryInfo folder) folder.Delete(recursive: true);
                else entry.Delete();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // Called while somebody plays, who must not wait: it goes after the next download
                Log.Warning($"{entry.FullName} stays for now: {e.Message}");
            }
        }
    }

    public bool TryClearDirectory(string subdirectory)
    {
        var path = Path.Join(root, subdirectory);
        if (!Directory.Exists(path)) return false;
        SafeFile.DeleteFolder(path);
        return true;
    }

    public bool TryLeaveClosed()
    {
        if (!Directory.Exists(root) || FolderCheck.FindClosed(root) is not { } closed) return false;
        string? aside = null;
        try
        {
            // Moving the folder away is what makes room; deleting it comes second. If only the
            // deletion fails, aside is already set and the result is still true.
            aside = SafeFile.SetAside(root);
            Directory.Delete(aside!, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{aside ?? root} can't be deleted: {e.Message}");
        }
        Log.Warning($"{closed} can't be used by this user");
        return aside is not null;
    }

    /// <summary>
    /// With the root "/cache", "Data/A.json" becomes "/cache/data/a.json". A full path that is
    /// accepted as mounted comes back unchanged, its case included.
    /// </summary>
    public string MountFilePath(string name) => IsMounted(name) ? name : Path.Join(root, name.ToLowerInvariant());

    public void Tick()
    {
        if (m_cacheData.Count == 0) return;
        // Removing entries during the loop is allowed for a Dictionary, adding is not. Age counts
        // from the reading, so later requests don't prolong it.
        foreach (var (name, entry) in m_cacheData)
            if (m_clock.GetElapsedTime(entry.Since) > s_timeToLive) m_cacheData.Remove(name);
    }

    public void Dispose()
    {
        m_cancellationTokenSource.Cancel();
        m_cancellationTokenSource.Dispose();
    }

    /// <summary>
    /// The separator after the root keeps "/cache2/x" from passing as a path below "/cache".
    /// </summary>
    private bool IsMounted(string name) =>
        Path.IsPathRooted(name) && (name.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal) || File.Exists(name));

    private CacheData<T> Get<T>(string name, bool saveOnCache, Func<string, T> read)
    {
        // The disk is asked before the memory, so a deleted file throws even while its content is
        // still kept.
        if (!Exists(name)) throw new FileNotFoundException($"Cache with name '{name}' does not exists.");
        // The cast requires that a kept name is asked for with the same type as before. Kept data
        // is returned even when saveOnCache is false.
        if (m_cacheData.TryGetValue(name, out var entry)) return (CacheData<T>)entry.Data;
        var data = new CacheData<T>(read(MountFilePath(name)));
        if (saveOnCache) m_cacheData.Add(name, (data, m_clock.GetTimestamp()));
        return data;
    }

    /// <summary>Files are written aside, so that a folder is either there as a whole or not at all.</summary>
    private void Unpack(string name, byte[] archive, string destination, bool overwrite, Action<float>? report)
    {
        var fresh = destination + ".unpacking";
        // A run that was cancelled or killed may have left its side folder, whose files must not
        // mix with the new ones.
        SafeFile.DeleteFolder(fresh);
        Directory.CreateDirectory(fresh);
        try
        {
            using var zip = new ZipArchive(new MemoryStream(archive));
            if (zip.Entries.Sum(static e => e.Length) > LargestContent) throw new InvalidDataException($"{name} would fill the disk");
            var progress = 0f;
            foreach (var entry in zip.Entries)
            {
                // Leaves before the destination is touched. The source is asked directly because
                // its Token property throws once it is disposed.
                if (m_cancellationTokenSource.IsCancellationRequested) return;
                if (!SafeName.IsSafe(entry.Name)) throw new InvalidDataException($"\"{entry.FullName}\" is no file that may be unpacked");
                // Name is the last part of the entry's path, so "a/B.json" lands as "b.json", in
                // the lower case that MountFilePath looks for.
                Write(entry, Path.Join(fresh, entry.Name.ToLowerInvariant()), overwrite);
                // Four entries report 0.25, 0.5, 0.75 and 1. With other counts rounding can miss 1
                // slightly, and the files are not in place yet at the last report.
                report?.Invoke(progress += 1f / zip.Entries.Count);
            }
            // A scanner may look at each new file: here nobody waits who plays
            foreach (var file in Directory.GetFiles(fresh)) SafeFile.Open(file, Patience.Long).Dispose();
        }
        catch
        {
            SafeFile.DeleteFolder(fresh);
            throw;
        }
        SafeFile.Delete(destination);
        // A new folder appears with one move. An existing one is merged file by file: what the
        // archive doesn't contain stays there.
        if (!Directory.Exists(destination)) SafeFile.MoveFolder(fresh, destination);
        else
        {
            foreach (var file in Directory.GetFiles(fresh)) Move(file, Path.Join(destination, Path.GetFileName(file)), overwrite);
            SafeFile.DeleteFolder(fresh);
        }
    }

    private static string ReadText(string path) => Found(path, SafeFile.ReadText(path));

    /// <summary>
    /// SafeFile gives null for a file that vanished after Exists had seen it; callers get the same
    /// exception type as for one that was never there.
    /// </summary>
    private static T Found<T>(string path, T? content) => content ?? throw new FileNotFoundException($"{path} is gone", path);

    private static void Move(string file, string newFile, bool overwrite)
    {
        if (!overwrite && File.Exists(newFile)) throw new IOException($"{newFile} is there already");
        SafeFile.Move(file, newFile);
    }

    private static void Write(ZipArchiveEntry entry, string path, bool overwrite)
    {
        using var source = entry.Open();
        // Create empties an existing file, CreateNew throws when there is one.
        using var file = new FileStream(path, overwrite ? FileMode.Create : FileMode.CreateNew);
        source.CopyTo(file, BufferSize);
    }
}
