using System.Xml.Linq;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brannock.Check;

/// <summary>All that is authored, each file read once.</summary>
internal sealed class Assets(string folder)
{
    public const string ENGLISH = "texts/English.json", CARD_PRICES = "data/card_prices.json", MOTIONS = "settings/TweenPresets.json",
        REMOTE_SETTINGS = "settings/RemoteSettings.json";

    private static readonly Lazy<Sprites> s_sprites = new(static () => new());
    private static readonly Lazy<HashSet<string>> s_art = new(FindArt);

    private readonly string[] m_files = [.. FilesIn(folder).Order(StringComparer.Ordinal)];
    private readonly Dictionary<string, string> m_texts = [];
    private Dictionary<string, XElement>? m_layouts;

    public static Sprites Sprites => s_sprites.Value;

    /// <summary>The main game first, then each live event.</summary>
    public IReadOnlyList<AuthoredContent> Contents { get; set; } = [];
    public AuthoredContent Everything { get; set; } = new([]);
    /// <summary>Those that were written by hand.</summary>
    public IReadOnlyList<AuthoredContent> Scenes { get; set; } = [];
    /// <summary>By their paths, such as "ui/Tab".</summary>
    public IReadOnlyDictionary<string, XElement> Layouts => m_layouts ??= Files("layouts", ".xml").ToDictionary(
        static file => file["layouts/".Length..^".xml".Length], file => XDocument.Parse(Read(file), LoadOptions.SetLineInfo).Root!);
    public string LastFile { get; private set; } = "";

    /// <summary>Whether there is a picture, a layout or a piece of music of that name or path.</summary>
    public static bool HasArt(string name) => s_art.Value.Contains(name);

    public string Read(string file)
    {
        LastFile = file;
        return m_texts.TryGetValue(file, out var text) ? text : m_texts[file] = File.ReadAllText(Path.Combine(folder, file));
    }

    public JObject ReadObject(string file) => JObject.Parse(Read(file));

    public IEnumerable<string> Files(string below, string ending = ".json") => m_files
        .Where(file => file.StartsWith(below, StringComparison.Ordinal) && file.EndsWith(ending, StringComparison.Ordinal));

    /// <summary>Their paths, with the same slashes on every system.</summary>
    private static IEnumerable<string> FilesIn(string folder) => !Directory.Exists(folder) ? []
        : Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'));

    private static HashSet<string> FindArt()
    {
        string[] kinds = ["art", "layouts", "sounds"];
        var files = ContentFiles.Roots.SelectMany(root => kinds.SelectMany(kind => FilesIn(Path.Combine(root, kind))));
        // A layout that is called like its folder goes by the folder
        return [.. files.Select(static file => Path.ChangeExtension(file, null)).Concat(Sprites.Names)
            .SelectMany(static path => (string[])[path, Path.GetFileName(path), path[..Math.Max(path.LastIndexOf('/'), 0)]])];
    }
}

/// <summary>What is wrong, and where.</summary>
internal readonly record struct Fault(string File, int Line, string Text)
{
    public Fault(string file, JToken at, string text) : this(file, LineOf(at), text) { }

    public Fault(AuthoredRecord record, string text, JToken? at = null)
        : this(record.File, at is null ? record.Line : LineOf(at), $"\"{record.Id}\" {text}") { }

    /// <param name="field">The definition's own that is wrong.</param>
    public Fault(AuthoredRecord record, string text, string field) : this(record, text, record.Source[field]) { }

    public static int LineOf(JToken token) => ((IJsonLineInfo)token).LineNumber;
}
