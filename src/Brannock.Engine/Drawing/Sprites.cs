using System.Buffers.Binary;
using System.Text.Json;

namespace Brannock.Engine;

/// <summary>All sprites that came with the program: those on the pages of a set, and single large pictures.</summary>
public sealed class Sprites
{
    private const string Folder = "art/";
    private static readonly string[] s_sets = ["kit", "businesses", "cast", "town", "night", "story"];

    private readonly Dictionary<string, Sprite?> _sprites = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, SpritePage> _pages = [];

    public Sprites()
    {
        foreach (var set in s_sets)
            if (ContentFiles.Find($"{Folder}{set}.json") is { } index) Read(set, index);
        if (_sprites.Count == 0) Log.Warning("There are no sprites: the build has not drawn the art");
    }

    public bool IsEmpty => _sprites.Values.All(static s => s is null);

    /// <summary>Decodes the page of each sprite that is asked for at once, on another thread: for programs that show them.</summary>
    public bool ReadsAhead { get; set; }

    public IEnumerable<string> Names => _sprites.Where(s => s.Value is not null).Select(s => s.Key);

    /// <summary>By its path, or null.</summary>
    public Sprite? Find(string path)
    {
        if (!_sprites.TryGetValue(path, out var sprite)) _sprites.Add(path, sprite = FindPicture(path));
        if (ReadsAhead) sprite?.Page.Prepare();
        return sprite;
    }

    private void Read(string set, string index)
    {
        // read by hand: it is the first thing that a start waits for
        using var json = JsonDocument.Parse(File.ReadAllBytes(index));
        foreach (var entry in json.RootElement.EnumerateObject())
        {
            var e = entry.Value;
            _sprites.TryAdd(entry.Name, new()
            {
                Name = entry.Name, Page = PageOf($"{Folder}{set}_{e.GetProperty("page").GetInt32()}.png"),
                X = e.GetProperty("x").GetInt32(), Y = e.GetProperty("y").GetInt32(),
                Width = e.GetProperty("w").GetInt32(), Height = e.GetProperty("h").GetInt32(),
                Anchor = new(e.GetProperty("ax").GetSingle(), e.GetProperty("ay").GetSingle()),
                Detail = e.TryGetProperty("detail", out var detail) ? detail.GetSingle() : 1,
                Box = EdgesOf(e, "box"), Stretch = EdgesOf(e, "stretch"),
            });
        }
    }

    private static Edges? EdgesOf(JsonElement entry, string name) =>
        entry.TryGetProperty(name, out var e) ? new(e[0].GetSingle(), e[1].GetSingle(), e[2].GetSingle(), e[3].GetSingle()) : null;

    private SpritePage PageOf(string path)
    {
        if (!_pages.TryGetValue(path, out var page))
            _pages.Add(path, page = new(path, () => File.ReadAllBytes(ContentFiles.Need(path))));
        return page;
    }

    private Sprite? FindPicture(string path)
    {
        var page = $"{Folder}{path}.png";
        if (path.Length == 0 || ContentFiles.Find(page) is not { } file) return null;
        Span<byte> head = stackalloc byte[24];
        using (var stream = File.OpenRead(file)) stream.ReadExactly(head);
        var (width, height) = (BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
        return new() { Name = path, Page = PageOf(page), Width = width, Height = height, Anchor = new(width / 2, height / 2) };
    }
}
