/*
 * Finds sprites by name without regard to case, and holds for each a way to read its file later
 * rather than its pixels. The constructor fills one table from the indexes of the sets; Find adds
 * single pictures to it when they are first asked for. UsePackages fills a second table, which
 * Find asks first, so clearing that one brings back what it had covered.
 */
using System.Buffers.Binary;
using System.Text.Json;
using Brannock.Files;

namespace Brannock.Engine;

/// <summary>
/// All sprites: those in the index of a set, and single large pictures. What packages bring takes the place of what came
/// with the program.
/// </summary>
public sealed class Sprites
{
    private const string Folder = "art/";
    private static readonly string[] s_sets = ["kit", "businesses", "cast", "town", "night", "story"];

    /// <summary>
    /// Null stands for a path that was looked up and not found, so that the disk is asked only once
    /// for it.
    /// </summary>
    private readonly Dictionary<string, Sprite?> _sprites = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Sprite> _packed = new(StringComparer.OrdinalIgnoreCase);

    public Sprites()
    {
        // A set without an index is passed over, and when two sets share a name the earlier one in
        // the list keeps it.
        foreach (var set in s_sets)
            if (ContentFiles.FindText($"{Folder}{set}.json") is { } index)
                foreach (var sprite in Read(set, JsonDocument.Parse(index), static file => ReadNow(ContentFiles.Need(file))))
                    _sprites.TryAdd(sprite.Name, sprite);
        if (_sprites.Count == 0) Log.Warning("There are no sprites: the build has not drawn the art");
    }

    public bool IsEmpty => _packed.Count == 0 && _sprites.Values.All(static s => s is null);

    public IEnumerable<string> Names => _sprites.Where(s => s.Value is not null).Select(s => s.Key).Union(_packed.Keys);

    /// <summary>By its path, or null.</summary>
    public Sprite? Find(string path)
    {
        if (!_packed.TryGetValue(path, out var sprite) && !_sprites.TryGetValue(path, out sprite)) _sprites.Add(path, sprite = FindPicture(path));
        return sprite;
    }

    /// <summary>Looks up all single pictures that came with the program.</summary>
    internal void FindPictures()
    {
        // Only files in a folder below art/ count: "art/town/a.png" is looked up as "town/a",
        // while "art/kit_0.png" belongs to a set and is passed over.
        foreach (var file in ContentFiles.FilesIn(Folder))
            if (file.LastIndexOf('/') >= Folder.Length && file.EndsWith(".png", StringComparison.Ordinal)) Find(file[Folder.Length..^".png".Length]);
    }

    /// <summary>
    /// Replaces what earlier calls brought, so it needs the full list each time; on equal names the
    /// later package wins. The sprites read from their package again whenever their pixels are
    /// needed, so it must stay readable as long as they are in use.
    /// </summary>
    internal void UsePackages(IEnumerable<IContentPackage> packages)
    {
        _packed.Clear();
        foreach (var package in packages)
            foreach (var file in package.Files.Where(static f => f.StartsWith(Folder, StringComparison.Ordinal)))
            {
                var name = file[Folder.Length..file.LastIndexOf('.')];
                if (file.EndsWith(".json", StringComparison.Ordinal))
                    foreach (var sprite in Read(name, JsonDocument.Parse(package.Read(file)), package.Read)) _packed[sprite.Name] = sprite;
                // The files of a set have no folder
                else if (name.Contains('/')) _packed[name] = Picture(name, package.Read(file), () => package.Read(file));
            }
    }

    /// <summary>
    /// Runs only while it is enumerated, and the document is disposed when that ends.
    /// </summary>
    private static IEnumerable<Sprite> Read(string set, JsonDocument index, Func<string, byte[]> open)
    {
        // Read by hand: it is the first thing that a start waits for
        using var json = index;
        foreach (var entry in json.RootElement.EnumerateObject())
        {
            var e = entry.Value;
            // Taken out before the sprite is handed over, since ReadFile runs when the document
            // may be gone. In the set "kit" the number 2 leads to "art/kit_2.png".
            var number = e.GetProperty("file").GetInt32();
            yield return new()
            {
                Name = entry.Name, ReadFile = () => open($"{Folder}{set}_{number}.png"),
                Width = e.GetProperty("w").GetInt32(), Height = e.GetProperty("h").GetInt32(),
                Anchor = new(e.GetProperty("ax").GetSingle(), e.GetProperty("ay").GetSingle()),
                Detail = e.TryGetProperty("detail", out var detail) ? detail.GetSingle() : 1,
                Box = EdgesOf(e, "box"), Stretch = EdgesOf(e, "stretch"),
            };
        }
    }

    /// <summary>
    /// Null when the entry has no such property; otherwise it needs four numbers, in the order
    /// left, top, right, bottom.
    /// </summary>
    private static Edges? EdgesOf(JsonElement entry, string name) =>
        entry.TryGetProperty(name, out var e) ? new(e[0].GetSingle(), e[1].GetSingle(), e[2].GetSingle(), e[3].GetSingle()) : null;

    private static Sprite? FindPicture(string path)
    {
        if (path.Length == 0 || ContentFiles.Find($"{Folder}{path}.png") is not { } file) return null;
        var head = HeldFileException.Read(file, static file =>
        {
            // The size stands in the first 24 bytes of a PNG, so a lookup need not read the whole
            // picture.
            var head = new byte[24];
            using var stream = SafeFile.Open(file, Patience.Long);
            stream.ReadExactly(head);
            return head;
        });
        return Picture(path, head, () => ReadNow(file));
    }

    /// <summary>For a frame that is being drawn, which must not wait: a picture that is held comes later.</summary>
    private static byte[] ReadNow(string file)
    {
        using var stream = SafeFile.Open(file);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>
    /// Needs at least the first 24 bytes of a PNG, where width and height are big-endian numbers at
    /// 16 and 20. The anchor is the middle in whole pixels: a width of 101 gives 50.
    /// </summary>
    private static Sprite Picture(string name, ReadOnlySpan<byte> head, Func<byte[]> read)
    {
        var (width, height) = (BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
        return new() { Name = name, ReadFile = read, Width = width, Height = height, Anchor = new(width / 2, height / 2) };
    }
}
