using System.Text;

namespace Brannock.Files;

/// <summary>
/// Reads and replaces what the programs keep. A virus scanner, a backup or a sync client may hold a file for a moment, and
/// Windows then refuses what Linux allows, so each step is tried again for a quarter of a second. What still fails after
/// that throws an <see cref="IOException"/> or an <see cref="UnauthorizedAccessException"/>. While somebody plays, the main
/// thread must not wait for it.
/// </summary>
public static class SafeFile
{
    private const string ASIDE = ".aside";
    private const int TRIES = 10, PATIENT_TRIES = 33;
    private static readonly TimeSpan s_firstPause = TimeSpan.FromMilliseconds(5);

    /// <summary>Null without a file.</summary>
    /// <param name="waits">Off for the main thread, when somebody tries again later.</param>
    public static string? ReadText(string path, bool waits = true) => Read(path, static file => new StreamReader(file).ReadToEnd(), waits);

    /// <inheritdoc cref="ReadText"/>
    public static byte[]? ReadBytes(string path, bool waits = true) => Read(path, static file =>
    {
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }, waits);

    /// <inheritdoc cref="Write(string, ReadOnlySpan{byte}, bool)"/>
    public static void Write(string path, string text, bool waits = true) => Write(path, Encoding.UTF8.GetBytes(text), waits);

    /// <summary>A kill at any moment leaves the old file or the new one, never half of it.</summary>
    /// <param name="waits">Off for the main thread, when somebody tries again later.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool waits = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var fresh = path + ".new";
        using (var file = Try(() => File.Create(fresh), waits))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        Try(() => File.Move(fresh, path, overwrite: true), waits);
    }

    /// <summary>Takes the place of a file that is there already.</summary>
    public static void Move(string path, string newPath) => Try(() => File.Move(path, newPath, overwrite: true));

    /// <summary>
    /// For a file or folder that can't be used: it may still be mended by hand, so it keeps its name with an ending, and none that
    /// was set aside before is replaced. Returns the new path, which belongs into the log; null when there is nothing.
    /// </summary>
    public static string? SetAside(string path)
    {
        var isFolder = Directory.Exists(path);
        if (!isFolder && !File.Exists(path)) return null;
        var aside = path + ASIDE;
        for (var number = 2; isFolder ? Directory.Exists(aside) : File.Exists(aside); number++) aside = path + ASIDE + number;
        if (isFolder) MoveFolder(path, aside);
        else Move(path, aside);
        return aside;
    }

    public static bool IsAside(string path) => Path.GetFileName(path).Contains(ASIDE, StringComparison.Ordinal);

    /// <summary>Does nothing without a file.</summary>
    public static void Delete(string path)
    {
        if (File.Exists(path)) Try(() => File.Delete(path));
    }

    public static void MoveFolder(string path, string newPath) => Try(() => Directory.Move(path, newPath));

    /// <summary>With all that is in it; does nothing without a folder.</summary>
    public static void DeleteFolder(string path)
    {
        if (Directory.Exists(path)) Try(() => Directory.Delete(path, recursive: true));
    }

    /// <summary>
    /// For what no game can begin without: tries for almost three seconds, which a scanner may need for a new file.
    /// <paramref name="read"/> doesn't wait itself.
    /// </summary>
    public static T Await<T>(Func<T> read) => Try(read, PATIENT_TRIES);

    /// <summary>Shared with everybody, so that reading a file keeps nobody from replacing it.</summary>
    public static FileStream Open(string path) => new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

    private static T? Read<T>(string path, Func<FileStream, T> read, bool waits = true) where T : class => Try(() =>
    {
        try
        {
            using var file = Open(path);
            return read(file);
        }
        catch (Exception e) when (IsMissing(e))
        {
            return null;
        }
    }, waits);

    private static void Try(Action step, bool waits = true) => Try(() =>
    {
        step();
        return true;
    }, waits);

    private static T Try<T>(Func<T> step, bool waits = true) => Try(step, waits ? TRIES : 1);

    private static T Try<T>(Func<T> step, int tries)
    {
        for (var pause = s_firstPause;; pause += s_firstPause)
        {
            try
            {
                return step();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException && !IsMissing(e) && pause < tries * s_firstPause)
            {
                Thread.Sleep(pause);
            }
        }
    }

    private static bool IsMissing(Exception e) => e is FileNotFoundException or DirectoryNotFoundException;
}
