using System.IO.Compression;
using System.Text;

namespace Brannock.Atelier.Packing;

/// <summary>A zip that is the same to the last byte whenever its files are: the game downloads what has changed, and nothing else.</summary>
internal sealed class Archive
{
    private static readonly DateTimeOffset Always = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly SortedDictionary<string, Func<byte[]>> _files = new(StringComparer.Ordinal);

    public void Add(string name, string text) => _files.Add(name, () => Encoding.UTF8.GetBytes(text));

    /// <summary>False when there is a file of that name.</summary>
    public bool TryAdd(string name, string text) => _files.TryAdd(name, () => Encoding.UTF8.GetBytes(text));

    public void AddFile(string name, string path) => _files.Add(name, () => File.ReadAllBytes(path));

    /// <inheritdoc cref="TryAdd"/>
    public bool TryAddFile(string name, string path) => _files.TryAdd(name, () => File.ReadAllBytes(path));

    public byte[] Pack()
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, read) in _files)
            {
                var entry = zip.CreateEntry(name, name.EndsWith(".png") ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                entry.LastWriteTime = Always;
                using var stream = entry.Open();
                stream.Write(read());
            }
        return bytes.ToArray();
    }

    public void Save(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, Pack());
    }
}
