using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Brannock.Atelier.Art;

/// <summary>Saves sprites as files, and writes down which file is which.</summary>
internal static class Atlas
{
    private static readonly JsonSerializerOptions Short = new(JsonSerializerDefaults.Web)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>What the index says about a sprite. Box and Stretch are left, top, right and bottom in its pixels.</summary>
    public sealed record Entry(int File, int W, int H, int Ax, int Ay, float? Detail, int[]? Box, int[]? Stretch);

    /// <summary>Writes name_0.png and so on, and name.json with an entry for each sprite. Equal pictures share a file.</summary>
    public static void Pack(string folder, string name, IEnumerable<Baked> sprites)
    {
        var index = new SortedDictionary<string, Entry>(StringComparer.Ordinal);
        var files = sprites.OrderBy(b => b.Sprite.Name, StringComparer.Ordinal).GroupBy(b => Fingerprint(b.Picture)).ToList();
        foreach (var (file, equals) in files.Index())
            foreach (var b in equals)
                index.Add(b.Sprite.Name, new(file, b.Picture.Width, b.Picture.Height, b.Anchor.X, b.Anchor.Y,
                    b.Detail == 1 ? null : b.Detail, b.BoxInPixels, b.Stretch));
        Parallel.For(0, files.Count, k => Save(files[k].First().Picture, Path.Combine(folder, $"{name}_{k}.png")));
        var lines = index.Select(e => $"  {JsonSerializer.Serialize(e.Key, Short)}: {JsonSerializer.Serialize(e.Value, Short)}");
        File.WriteAllText(Path.Combine(folder, name + ".json"), "{\n" + string.Join(",\n", lines) + "\n}\n");
    }

    /// <summary>Saves large pictures under their own names, cut to their boxes.</summary>
    public static void SaveEach(string folder, IEnumerable<Sprite> pictures) => Parallel.ForEach(pictures, sprite =>
    {
        var box = sprite.Box!.Value;
        string path = Path.Combine(folder, sprite.Name + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Draw(path, (int)box.Width, (int)box.Height, p => p.At(-box.Left, -box.Top, 1, () => sprite.Draw(p))).Dispose();
    });

    /// <summary>Draws a picture of its own into a file.</summary>
    public static SKImage Draw(string path, int width, int height, Action<Pen> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        draw(new Pen(surface.Canvas));
        var picture = surface.Snapshot();
        Save(picture, path);
        return picture;
    }

    private static string Fingerprint(SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        return $"{picture.Width} {Convert.ToHexString(SHA256.HashData(pixels.GetPixelSpan()))}";
    }

    /// <summary>Without row filters: the game only has to inflate such a file, which is many times quicker than decoding one.</summary>
    private static void Save(SKImage picture, string path)
    {
        using var pixels = picture.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.None, zLibLevel: 6))!;
        using var file = File.Create(path);
        data.SaveTo(file);
    }
}
