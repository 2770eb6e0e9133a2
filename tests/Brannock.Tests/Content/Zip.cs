/*
 * Builds zip archives in memory for the content tests: text entries are compressed as UTF-8, byte
 * entries are stored as they are, so that a test can set the size of a package.
 */
using System.IO.Compression;
using System.Text;

namespace Brannock.Tests.Content;

internal static class Zip
{
    public static byte[] Of(params (string Name, string Text)[] files) =>
        Make(CompressionLevel.Optimal, Array.ConvertAll(files, static f => (f.Name, Encoding.UTF8.GetBytes(f.Text))));

    /// <summary>As large as its files.</summary>
    public static byte[] Of(params (string Name, byte[] Bytes)[] files) => Make(CompressionLevel.NoCompression, files);

    private static byte[] Make(CompressionLevel level, (string Name, byte[] Bytes)[] files)
    {
        using var bytes = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block must end before
        // ToArray; otherwise the bytes would be no readable zip.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, content) in files)
            {
                using var entry = zip.CreateEntry(name, level).Open();
                entry.Write(content);
            }
        return bytes.ToArray();
    }
}
