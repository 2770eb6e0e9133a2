using System.Buffers.Binary;
using Newtonsoft.Json;

namespace Brannock.Engine;

/// <summary>All sprites that came with the program: those on the pages of a set, and single large pictures.</summary>
public sealed class Sprites
{
    private const string Folder = "art/";
    private static readonly string[] s_sets = ["kit", "businesses", "cast", "town", "night", "story"];

    private readonly Dictionary<string, Sprite?> _sprites = new(StringComparer.OrdinalIgnoreCase);

    public Sprites()
    {
        foreach (var set in s_sets)
            if (ContentFiles.Find($"{Folder}{set}.json") is { } index) Read(set, index);
        if (_sprites.Count == 0) Log.Warning("There are no sprites: the build has not drawn the art");
    }

    public bool IsEmpty => _sprites.Values.All(static s => s is null);

    public IEnumerable<string> Names => _sprites.Where(s => s.Value is not null).Select(s => s.Key);

    /// <summary>By its path, or null.</summary>
    public Sprite? Find(string path)
    {
        if (!_sprites.TryGetValue(path, out var sprite)) _sprites.Add(path, sprite = FindPicture(path));
        return sprite;
    }

    private void Read(string set, string index)
    {
        using var reader = new JsonTextReader(new StreamReader(index));
        foreach (var (name, e) in JsonSerializer.CreateDefault().Deserialize<Dictionary<string, Entry>>(reader)!)
            _sprites.TryAdd(name, new Sprite
            {
                Name = name, Page = $"{Folder}{set}_{e.Page}.png", X = e.X, Y = e.Y, Width = e.W, Height = e.H,
                Anchor = new(e.Ax, e.Ay), Detail = e.Detail ?? 1, Box = ToEdges(e.Box), Stretch = ToEdges(e.Stretch),
            });
    }

    private static Edges? ToEdges(float[]? e) => e is [var left, var top, var right, var bottom] ? new(left, top, right, bottom) : null;

    private static Sprite? FindPicture(string path)
    {
        var page = $"{Folder}{path}.png";
        if (ContentFiles.Find(page) is not { } file) return null;
        Span<byte> head = stackalloc byte[24];
        using (var stream = File.OpenRead(file)) stream.ReadExactly(head);
        var (width, height) = (BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
        return new() { Name = path, Page = page, Width = width, Height = height, Anchor = new(width / 2, height / 2) };
    }

    private sealed record Entry(int Page, int X, int Y, int W, int H, float Ax, float Ay, float? Detail, float[]? Box, float[]? Stretch);
}
