using System.Security.Cryptography;
using System.Text;
using Brannock.Files;

namespace Brannock.Content;

/// <summary>A checksum of the files of a folder, kept in it: it shows when one of them is changed or gone.</summary>
public static class FolderSeal
{
    private const string FILE_NAME = "seal";

    public static void Write(string folder)
    {
        try
        {
            SafeFile.Write(Path.Combine(folder, FILE_NAME), Checksum(folder));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{folder} stays without a seal: {e.Message}");
        }
    }

    /// <summary>Whoever holds a file for a moment is waited for. One that can't be read throws: it may be sound.</summary>
    public static bool IsIntact(string folder) =>
        SafeFile.ReadText(Path.Combine(folder, FILE_NAME)) == Checksum(folder);

    private static string Checksum(string folder)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(file)));
            hash.AppendData(SafeFile.ReadBytes(file) ?? []);
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
