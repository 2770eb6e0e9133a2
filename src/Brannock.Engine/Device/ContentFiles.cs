namespace Brannock.Engine;

/// <summary>
/// The files that come with the program: "content" beside it, or, when it runs from its source tree, the authored
/// "assets" and what the build drew into "artifacts/content".
/// </summary>
public static class ContentFiles
{
    public static IReadOnlyList<string> Roots { get; } = FindRoots();

    /// <summary>The full path of a file such as "fonts/Fredoka_600SemiBold.ttf", or null.</summary>
    public static string? Find(string path)
    {
        foreach (var root in Roots)
            if (System.IO.Path.Combine(root, path) is var full && File.Exists(full)) return full;
        return null;
    }

    public static string Need(string path) =>
        Find(path) ?? throw new FileNotFoundException($"The game's file \"{path}\" is missing; looked in {string.Join(", ", Roots)}", path);

    private static List<string> FindRoots()
    {
        var shipped = System.IO.Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(shipped)) return [shipped];
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (File.Exists(System.IO.Path.Combine(folder.FullName, "Brannock.slnx")))
                return [System.IO.Path.Combine(folder.FullName, "assets"), System.IO.Path.Combine(folder.FullName, "artifacts", "content")];
        return [AppContext.BaseDirectory];
    }
}
