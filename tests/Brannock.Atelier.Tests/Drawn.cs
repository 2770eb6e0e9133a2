/*
 * Gives the tests one view of the art folder that the build has filled, read once when the class
 * is first used. Indexes holds the entries of each set, Pictures the PNG files in subfolders, and
 * Names joins both. Static initializers run in the order of the text, so Folder and Sets must stay
 * above what reads them. Without a finished build the class fails to initialize.
 */
using System.Buffers.Binary;
using System.Text.Json;
using Brannock.Atelier.Art;

namespace Brannock.Atelier.Tests;

/// <summary>What the build has drawn.</summary>
internal static class Drawn
{
    public static readonly string Folder = Path.Combine(Repository.Root, "artifacts", "content", "art");

    public static readonly string[] Sets = ["kit", "town", "night", "businesses", "cast", "story"];

    public static Dictionary<string, Dictionary<string, Atlas.Entry>> Indexes { get; } =
        Sets.ToDictionary(s => s, s => Read<Dictionary<string, Atlas.Entry>>(s + ".json"));

    /// <summary>Large pictures, which are files of their own.</summary>
    public static IReadOnlyList<string> Pictures { get; } =
    [
        .. Directory.GetFiles(Folder, "*.png", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(Folder, f)[..^4].Replace('\\', '/')).Where(n => n.Contains('/')),
    ];

    public static IReadOnlySet<string> Names { get; } = Indexes.Values.SelectMany(i => i.Keys).Concat(Pictures).ToHashSet();

    public static T Read<T>(string file) => JsonSerializer.Deserialize<T>(File.ReadAllText(Path.Combine(Folder, file)), JsonSerializerOptions.Web)!;

    public static (int Width, int Height) Size(string png)
    {
        Span<byte> head = stackalloc byte[24];
        using var file = File.OpenRead(Path.Combine(Folder, png));
        file.ReadExactly(head);
        // In a PNG file the signature and the length and type of the first chunk fill 16 bytes;
        // width and height follow, four big-endian bytes each.
        return (BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
    }
}
