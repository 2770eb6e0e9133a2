using System.IO.Compression;
using Brannock.App;
using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.Content;

/// <summary>Names every package with the hash of its bytes; a changed package gets a new file.</summary>
public sealed class AssetBundleManifest
{
    /// <summary>By full name, the one with its variant.</summary>
    public OrderedDictionary<string, string> Packages { get; init; } = [];
    public HashSet<string> WithVariant { get; init; } = [];
}

/// <summary>An opened package file: a zip laid out like the program's own content, with a listing of what is in it.</summary>
public sealed class AssetPackage : IContentPackage
{
    public const string ListingName = "listing.json", ManifestName = "manifest.json";

    private readonly string m_file;
    /// <summary>Small files that play asks for at any time, when it must not wait for the disk.</summary>
    private readonly Dictionary<string, byte[]> m_layouts;

    /// <summary>
    /// Throws when the file is damaged; an <see cref="IOException"/> or <see cref="UnauthorizedAccessException"/> says nothing of it.
    /// </summary>
    public AssetPackage(string file, Patience patience = Patience.None)
    {
        m_file = file;
        using var stream = SafeFile.Open(file, patience);
        using var zip = new ZipArchive(stream);
        Files = zip.Entries.Select(static e => e.FullName).ToHashSet();
        m_layouts = zip.Entries.Where(static e => e.FullName.EndsWith(".xml", StringComparison.Ordinal))
            .ToDictionary(static e => e.FullName, Read);
        Listing = Parse<Dictionary<string, string>>(zip, ListingName) ?? throw new InvalidDataException($"{file} has no listing");
        Manifest = Parse<AssetBundleManifest>(zip, ManifestName);
        if (Manifest?.Packages.Any(static p => !Array.TrueForAll(p.Key.Split('/'), SafeName.IsSafe) || !SafeName.IsSafe(p.Value)) == true)
            throw new InvalidDataException($"{file} names packages outside their folder");
    }

    public IReadOnlyCollection<string> Files { get; }
    /// <summary>Asset paths in lower case, with the names by which sprites and layouts are found.</summary>
    public IReadOnlyDictionary<string, string> Listing { get; }
    /// <summary>Only in the package that describes the others.</summary>
    public AssetBundleManifest? Manifest { get; }

    public byte[] Read(string path)
    {
        if (m_layouts.TryGetValue(path, out var layout)) return layout;
        using var file = SafeFile.Open(m_file);
        using var zip = new ZipArchive(file);
        var entry = zip.GetEntry(path) ?? throw new FileNotFoundException($"{m_file} has no {path}", path);
        return Read(entry);
    }

    private static byte[] Read(ZipArchiveEntry entry)
    {
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return bytes;
    }

    private static T? Parse<T>(ZipArchive zip, string name) where T : class
    {
        if (zip.GetEntry(name) is not { } entry) return null;
        using var reader = new JsonTextReader(new StreamReader(entry.Open()));
        return JsonSerializer.CreateDefault().Deserialize<T>(reader);
    }
}
