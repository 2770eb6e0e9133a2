using System.IO.Compression;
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
public sealed class AssetPackage
{
    public const string ListingName = "listing.json", ManifestName = "manifest.json";

    private readonly string m_file;

    private AssetPackage(string file) => m_file = file;

    /// <summary>Asset paths in lower case, with the names by which sprites and layouts are found.</summary>
    public IReadOnlyDictionary<string, string> Listing { get; private init; } = new Dictionary<string, string>();
    /// <summary>Only in the package that describes the others.</summary>
    public AssetBundleManifest? Manifest { get; private init; }

    /// <summary>Throws when the file is damaged.</summary>
    public static AssetPackage Open(string file)
    {
        using var zip = ZipFile.OpenRead(file);
        var manifest = Read<AssetBundleManifest>(zip, ManifestName);
        if (manifest?.Packages.Any(static p => !IsSafe(p.Key) || !SafeName.IsSafe(p.Value)) == true)
            throw new InvalidDataException($"{file} names packages outside their folder");
        return new(file)
        {
            Listing = Read<Dictionary<string, string>>(zip, ListingName) ?? throw new InvalidDataException($"{file} has no listing"),
            Manifest = manifest,
        };
    }

    /// <summary>The package's files in a folder beside it, once they are needed.</summary>
    public string? Folder { get; private set; }

    public void Unpack()
    {
        var folder = m_file + ".files";
        if (!Directory.Exists(folder))
        {
            var fresh = folder + ".unpacking";
            if (Directory.Exists(fresh)) Directory.Delete(fresh, recursive: true);
            ZipFile.ExtractToDirectory(m_file, fresh);
            Directory.Move(fresh, folder);
        }
        Folder = folder;
    }

    private static bool IsSafe(string packageName) => Array.TrueForAll(packageName.Split('/'), SafeName.IsSafe);

    private static T? Read<T>(ZipArchive zip, string name) where T : class
    {
        if (zip.GetEntry(name) is not { } entry) return null;
        using var reader = new JsonTextReader(new StreamReader(entry.Open()));
        return JsonSerializer.CreateDefault().Deserialize<T>(reader);
    }
}
