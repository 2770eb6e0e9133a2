using System.Text.RegularExpressions;
using Brannock.Files;
using Newtonsoft.Json;

namespace Tivra.Tools;

/// <summary>A project folder of story files. Nothing is written or deleted outside it, and links are not followed.</summary>
public sealed partial class StoryFolder(string root)
{
    private const string Starter = "starter/";
    private static readonly EnumerationOptions s_everywhere = new()
    {
        RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint | FileAttributes.Hidden,
    };

    public string root { get; } = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root));

    /// <summary>Whether a sequence may be called so: its id becomes the name of its file.</summary>
    public static bool IsValidId(string id) => IdPattern().IsMatch(id) && !id.Contains("..", StringComparison.Ordinal);

    /// <summary>Reads every file anew. A folder that is not there yet is made, with a small story to start from.</summary>
    public StoryProject Read()
    {
        var (files, faults) = (new List<StoryFile>(), new List<string>());
        foreach (var path in ListFiles(faults))
        {
            try
            {
                files.Add(StoryFile.Parse(path, File.ReadAllText(Path.Combine(root, path))));
            }
            catch (Exception e)
            {
                faults.Add($"{path}: {Describe(e.GetBaseException())}");
            }
        }
        // A scene carries copies of its actions: the files without scenes come last, so that the originals count
        var project = new StoryProject([.. files.OrderBy(file => file.All<IPlotPointSequenceData>().Length == 0)], faults);
        project.SetAsideUnplayable();
        return project;
    }

    /// <summary>The folder itself as "", then all folders below it.</summary>
    public string[] ListFolders() => ["", .. Relative(Directory.EnumerateDirectories(root, "*", s_everywhere))];

    /// <summary>Also true for a name that differs only in case, which some systems take for the same.</summary>
    public bool Exists(string path) => ListFiles([]).Contains(path, StringComparer.OrdinalIgnoreCase) || Path.Exists(Inside(path));

    public void Write(StoryFile file)
    {
        var path = Inside(file.path);
        // Writing would follow a link that has the name of the temporary file
        if (File.Exists($"{path}.new")) File.Delete($"{path}.new");
        SafeFile.Write(path, file.ToText());
    }

    public void Delete(StoryFile file) => File.Delete(Inside(file.path));

    /// <summary>Deletes the files directly inside a folder; the folders stay.</summary>
    public void DeleteFilesIn(string folder)
    {
        if (!Directory.Exists(Inside(folder))) return;
        foreach (var file in Directory.GetFiles(Inside(folder))) File.Delete(file);
    }

    private string[] ListFiles(List<string> faults)
    {
        try
        {
            if (!Directory.Exists(root)) WriteStarter();
            return [.. Relative(Directory.EnumerateFiles(root, "*.json", s_everywhere))];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            faults.Add($"{root}: {e.Message}");
            return [];
        }
    }

    /// <summary>The reader's own texts speak of classes, and fill the window.</summary>
    private static string Describe(Exception fault) => fault switch
    {
        JsonReaderException syntax => $"Line {syntax.LineNumber} is no sound JSON",
        JsonException or NullReferenceException => "It is not laid out as a story file",
        _ => fault.Message,
    };

    private void WriteStarter()
    {
        var assembly = typeof(StoryFolder).Assembly;
        foreach (var name in assembly.GetManifestResourceNames().Where(n => n.StartsWith(Starter, StringComparison.Ordinal)))
            SafeFile.Write(Inside(name[Starter.Length..]), ToolResources.ReadText(assembly, name)!);
    }

    private IEnumerable<string> Relative(IEnumerable<string> paths) =>
        paths.Select(path => Path.GetRelativePath(root, path).Replace(Path.DirectorySeparatorChar, '/')).Order(StringComparer.Ordinal);

    /// <summary>The full path; throws when it leads out of the folder or through a link.</summary>
    private string Inside(string path)
    {
        var full = Path.TrimEndingDirectorySeparator(Path.GetFullPath(path.Length > 0 ? path : ".", root));
        for (var step = full; step != root; step = Path.GetDirectoryName(step))
            if (step is null || new FileInfo(step).LinkTarget is not null)
                throw new IOException($"\"{path}\" lies outside the project folder.");
        return full;
    }

    // A name that begins with a point would be a hidden file, which is not read back
    [GeneratedRegex(@"\A[A-Za-z0-9_-][A-Za-z0-9_.-]{0,99}\z")]
    private static partial Regex IdPattern();
}
