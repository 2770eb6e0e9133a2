using System.Text;

namespace Brannock.Files;

/// <summary>
/// Reads and replaces what the programs keep. A virus scanner, a backup or a sync client may hold a file for a moment, and
/// Windows then refuses what Linux allows, so each step is tried again for as long as its <see cref="Patience"/> says. What
/// still fails after that throws an <see cref="IOException"/> or an <see cref="UnauthorizedAccessException"/>.
/// </summary>
public static class SafeFile
{
    private const string ASIDE = ".aside";
    private const int TRIES = 33;
    private static readonly TimeSpan s_firstPause = TimeSpan.FromMilliseconds(5);

    /// <summary>Null without a file.</summary>
    public static string? ReadText(string path, Patience patience = Patience.Long) =>
        Read(path, static file => new StreamReader(file).ReadToEnd(), patience);

    /// <inheritdoc cref="ReadText"/>
    public static byte[]? ReadBytes(string path, Patience patience = Patience.Long) => Read(path, static file =>
    {
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }, patience);

    /// <inheritdoc cref="Write(string, ReadOnlySpan{byte}, Patience)"/>
    public static void Write(string path, string text, Patience patience = Patience.Long) =>
        Write(path, Encoding.UTF8.GetBytes(text), patience);

    /// <summary>A kill at any moment leaves the old file or the new one, never half of it.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes, Patience patience = Patience.Long)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var fresh = path + ".new";
        using (var file = Try(() => File.Create(fresh), patience))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        Try(() => File.Move(fresh, path, overwrite: true), patience);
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

    /// <summary>Shared with everybody, so that reading a file keeps nobody from replacing it.</summary>
    public static FileStream Open(string path, Patience patience = Patience.None) =>
        Try(() => new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete), patience);

    private static T? Read<T>(string path, Func<FileStream, T> read, Patience patience) where T : class => Try(() =>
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
    }, patience);

    private static void Try(Action step, Patience patience = Patience.Long) => Try(() =>
    {
        step();
        return true;
    }, patience);

    private static T Try<T>(Func<T> step, Patience patience)
    {
        var tries = patience == Patience.None ? 1 : TRIES;
        for (var pause = s_firstPause; ; pause += s_firstPause)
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
