using System.Buffers.Binary;
using System.Text.Json;

namespace Brannock.Engine;

/// <summary>
/// All sprites: those on the pages of a set, and single large pictures. What packages bring takes the place of what came
/// with the program.
/// </summary>
public sealed class Sprites
{
    private const string Folder = "art/";
    private static readonly string[] s_sets = ["kit", "businesses", "cast", "town", "night", "story"];

    private readonly Dictionary<string, Sprite?> _sprites = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Sprite> _packed = new(StringComparer.OrdinalIgnoreCase);

    public Sprites()
    {
        foreach (var set in s_sets)
            if (ContentFiles.Find($"{Folder}{set}.json") is { } index)
                foreach (var sprite in Read(set, File.ReadAllBytes(index), static page => File.ReadAllBytes(ContentFiles.Need(page)))) _sprites.TryAdd(sprite.Name, sprite);
        if (_sprites.Count == 0) Log.Warning("There are no sprites: the build has not drawn the art");
    }

    public bool IsEmpty => _packed.Count == 0 && _sprites.Values.All(static s => s is null);

    /// <summary>Set by a program with a window: what is asked for will be shown, so its page is decoded at once, on another thread.</summary>
    internal static bool ReadsAhead { get; set; }

    public IEnumerable<string> Names => _sprites.Where(s => s.Value is not null).Select(s => s.Key).Union(_packed.Keys);

    /// <summary>By its path, or null.</summary>
    public Sprite? Find(string path)
    {
        if (!_packed.TryGetValue(path, out var sprite) && !_sprites.TryGetValue(path, out sprite)) _sprites.Add(path, sprite = FindPicture(path));
        if (ReadsAhead && sprite is { IsOnSheet: false }) sprite.Page.Prepare();
        return sprite;
    }

    internal void UsePackages(IEnumerable<IContentPackage> packages)
    {
        _packed.Clear();
        foreach (var package in packages)
            foreach (var file in package.Files.Where(static f => f.StartsWith(Folder, StringComparison.Ordinal)))
            {
                var name = file[Folder.Length..file.LastIndexOf('.')];
                if (file.EndsWith(".json", StringComparison.Ordinal))
                    foreach (var sprite in Read(name, package.Read(file), package.Read)) _packed[sprite.Name] = sprite;
                // Pages have no folder
                else if (name.Contains('/')) _packed[name] = Picture(name, package.Read(file), new(file, () => package.Read(file)));
            }
    }

    private static IEnumerable<Sprite> Read(string set, byte[] index, Func<string, byte[]> open)
    {
        var pages = new Dictionary<int, SpritePage>();
        // Read by hand: it is the first thing that a start waits for
        using var json = JsonDocument.Parse(index);
        foreach (var entry in json.RootElement.EnumerateObject())
        {
            var e = entry.Value;
            yield return new()
            {
                Name = entry.Name, Page = PageOf(e.GetProperty("page").GetInt32()),
                X = e.GetProperty("x").GetInt32(), Y = e.GetProperty("y").GetInt32(),
                Width = e.GetProperty("w").GetInt32(), Height = e.GetProperty("h").GetInt32(),
                Anchor = new(e.GetProperty("ax").GetSingle(), e.GetProperty("ay").GetSingle()),
                Detail = e.TryGetProperty("detail", out var detail) ? detail.GetSingle() : 1,
                Box = EdgesOf(e, "box"), Stretch = EdgesOf(e, "stretch"),
            };
        }

        SpritePage PageOf(int number)
        {
            var path = $"{Folder}{set}_{number}.png";
            if (!pages.TryGetValue(number, out var page)) pages.Add(number, page = new(path, () => open(path)));
            return page;
        }
    }

    private static Edges? EdgesOf(JsonElement entry, string name) =>
        entry.TryGetProperty(name, out var e) ? new(e[0].GetSingle(), e[1].GetSingle(), e[2].GetSingle(), e[3].GetSingle()) : null;

    private static Sprite? FindPicture(string path)
    {
        var page = $"{Folder}{path}.png";
        if (path.Length == 0 || ContentFiles.Find(page) is not { } file) return null;
        Span<byte> head = stackalloc byte[24];
        using (var stream = File.OpenRead(file)) stream.ReadExactly(head);
        return Picture(path, head, new(page, () => File.ReadAllBytes(file)));
    }

    private static Sprite Picture(string name, ReadOnlySpan<byte> head, SpritePage page)
    {
        var (width, height) = (BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
        return new() { Name = name, Page = page, Width = width, Height = height, Anchor = new(width / 2, height / 2) };
    }
}
