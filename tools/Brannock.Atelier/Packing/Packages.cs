/*
 * Turns drawn art and layouts into the package files, and writes beside them what describes them.
 * All yields one archive at a time: one for each sprite set, one for the large pictures and one
 * for the layouts. Save packs it, writes it and notes hash and length of those same bytes, so the
 * description can only be written after the loop. An Archive reads its files when it is packed, so
 * they must stay in place until then.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Brannock.Atelier.Packing;

/// <summary>
/// Art and layouts in packages, each with a listing from the paths that the game asks for to the names of what is there.
/// All belong to the group "main", which comes with the program.
/// </summary>
internal static class Packages
{
    private const string Root = "assets/assets/dynamic/";

    public static void Save(string art, string[] layouts, string folder)
    {
        Directory.CreateDirectory(folder);
        var manifest = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var lengths = new List<string>();
        foreach (var (name, archive) in All(art, layouts))
        {
            byte[] bytes = archive.Pack();
            File.WriteAllBytes(Path.Combine(folder, name), bytes);
            // The first 16 of the 32 bytes of the hash, which makes 32 hexadecimal digits.
            manifest.Add(name, Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 16)));
            lengths.Add($"{name}:{bytes.Length}");
        }
        var description = new Archive();
        description.Add("listing.json", "{}");
        description.Add("manifest.json", JsonSerializer.Serialize(new { Packages = manifest }));
        description.Save(Path.Combine(folder, "asset_bundles"));
        // Names and lengths alternate with one separator throughout, as in main_a:120:main_b:95.
        File.WriteAllText(Path.Combine(folder, "lengths"), string.Join(':', lengths));
    }

    private static IEnumerable<(string Name, Archive Archive)> All(string art, string[] layouts)
    {
        foreach (string index in Directory.GetFiles(art, "*.json").Order(StringComparer.Ordinal))
        {
            string set = Path.GetFileNameWithoutExtension(index);
            string[] files = Directory.GetFiles(art, set + "_*.png");
            // An index without sheets named after it, such as a.json without any a_*.png, makes no
            // package.
            if (files.Length == 0) continue;
            using var sprites = JsonDocument.Parse(File.ReadAllText(index));
            var names = sprites.RootElement.EnumerateObject().Select(s => (s.Name, ".png")).Append((set, ".spriteatlas"));
            yield return ("main_" + set, Pack("art", Named(art, [index, .. files]), names));
        }
        // Only folders below the art folder are searched: the sheets directly in it already went
        // into the packages of their sets.
        string[] pictures = [.. Directory.GetDirectories(art).SelectMany(d => Directory.GetFiles(d, "*.png", SearchOption.AllDirectories))];
        (string Name, string)[] large = [.. Named(art, pictures)];
        yield return ("main_pictures", Pack("art", large, large.Select(p => (p.Name, ".png"))));
        (string Name, string)[] templates = [.. layouts.SelectMany(root => Named(root, Directory.GetFiles(root, "*.xml", SearchOption.AllDirectories)))];
        yield return ("main_layouts", Pack("layouts", templates, templates.Select(t => (t.Name, ".prefab"))));
    }

    private static Archive Pack(string folder, IEnumerable<(string Name, string Path)> files, IEnumerable<(string Name, string Extension)> assets)
    {
        var archive = new Archive();
        foreach (var (name, path) in files) archive.AddFile($"{folder}/{name}{Path.GetExtension(path)}", path);
        // Keys are in lower case and values keep their case:
        // assets/assets/dynamic/sprites/general/logo.png leads to Sprites/General/logo. Two names
        // that differ only in case would throw here.
        archive.Add("listing.json", JsonSerializer.Serialize(assets.ToDictionary(a => Root + a.Name.ToLowerInvariant() + a.Extension, a => a.Name)));
        return archive;
    }

    /// <summary>Files by their path below the root, without extension.</summary>
    internal static IEnumerable<(string Name, string Path)> Named(string root, IEnumerable<string> files) =>
        files.Select(file => (Path.ChangeExtension(Path.GetRelativePath(root, file), null).Replace('\\', '/'), file));
}
