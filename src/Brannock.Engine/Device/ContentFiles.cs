using System.Collections.Concurrent;
using Brannock.Files;

namespace Brannock.Engine;

/// <summary>
/// The files that come with the program: "content" beside it, or, when it runs from its source tree, the authored
/// "assets" and what the build drew into "artifacts/content".
/// </summary>
public static class ContentFiles
{
    private static readonly string[] s_ofStart = ["art", "clips", "maps", "settings", "sounds", "texts"], s_ofPlay = ["layouts"];

    private static readonly ConcurrentDictionary<string, string> s_texts = [];

    public static IReadOnlyList<string> Roots { get; } = FindRoots();

    /// <summary>The full path of a file such as "texts/English.json", or null.</summary>
    public static string? Find(string path)
    {
        foreach (var root in Roots)
            if (System.IO.Path.Combine(root, path) is var full && File.Exists(full)) return full;
        return null;
    }

    public static string Need(string path) =>
        Find(path) ?? throw Missing(path);

    /// <summary>Null without the file. Whoever holds it is waited for.</summary>
    /// <param name="read">Brings the patience.</param>
    /// <exception cref="HeldFileException">It is still held after a few seconds.</exception>
    public static T? Read<T>(string path, Func<string, T?> read) where T : class =>
        Find(path) is { } file ? HeldFileException.Read(file, read) : null;

    /// <inheritdoc cref="Read{T}"/>
    public static string? FindText(string path) =>
        s_texts.TryGetValue(path, out var text) ? text : Read(path, static file => SafeFile.ReadText(file));

    /// <inheritdoc cref="Read{T}"/>
    public static string ReadText(string path) => FindText(path) ?? throw Missing(path);

    /// <inheritdoc cref="Read{T}"/>
    public static byte[]? FindBytes(string path) => Read(path, static file => SafeFile.ReadBytes(file));

    /// <inheritdoc cref="Read{T}"/>
    public static byte[] ReadBytes(string path) => FindBytes(path) ?? throw Missing(path);

    /// <summary>Keeps all texts but the layouts: no window can do without them.</summary>
    /// <inheritdoc cref="Read{T}"/>
    public static void ReadForStart() => Keep(s_ofStart);

    /// <summary>Keeps the layouts, so that nobody who plays waits for a file.</summary>
    /// <inheritdoc cref="Read{T}"/>
    internal static void ReadForPlay() => Keep(s_ofPlay);

    private static void Keep(string[] folders)
    {
        try
        {
            Parallel.ForEach(folders.SelectMany(FilesIn).Where(IsNewText), static path => s_texts[path] = ReadText(path));
        }
        catch (AggregateException e) when (e.InnerException is HeldFileException held)
        {
            throw held;
        }
    }

    /// <summary>Texts are read anew: somebody works on them while the game runs.</summary>
    internal static void Forget() => s_texts.Clear();

    private static bool IsNewText(string path) => System.IO.Path.GetExtension(path) is ".json" or ".xml" && !s_texts.ContainsKey(path);

    /// <summary>The paths of all files below a folder such as "layouts".</summary>
    internal static IEnumerable<string> FilesIn(string folder) =>
        from root in Roots
        let full = System.IO.Path.Combine(root, folder)
        where Directory.Exists(full)
        from file in Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories)
        select System.IO.Path.GetRelativePath(root, file).Replace('\\', '/');

    private static FileNotFoundException Missing(string path) =>
        new($"""
        One of the game's files is missing:
        {System.IO.Path.Combine(Roots[0], path)}
        Please install the game again.
        """, path);

    private static List<string> FindRoots()
    {
        var shipped = System.IO.Path.Combine(ProgramFiles.Folder, "content");
        if (Directory.Exists(shipped)) return [shipped];
        for (var folder = new DirectoryInfo(ProgramFiles.Folder); folder is not null; folder = folder.Parent)
            if (File.Exists(System.IO.Path.Combine(folder.FullName, "Brannock.slnx")))
                return [System.IO.Path.Combine(folder.FullName, "assets"), System.IO.Path.Combine(folder.FullName, "artifacts", "content")];
        return [shipped];
    }
}
