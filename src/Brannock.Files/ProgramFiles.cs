using System.Security.Cryptography;

namespace Brannock.Files;

/// <summary>What lies beside the program. A published one has a list of it, which shows after a failure what is damaged.</summary>
public static class ProgramFiles
{
    /// <summary>In the form of the tool sha256sum.</summary>
    private const string LIST = "content/checksums", GAP = "  ";
    private static readonly string[] s_folders = ["content", "server"];

    /// <summary>Windows marks a long path, and would then take no "/" below it.</summary>
    public static string Folder { get; } = AppContext.BaseDirectory.Replace(@"\\?\UNC\", @"\\").Replace(@"\\?\", "");

    /// <summary>Lists all that a published game has in its folders.</summary>
    public static void Seal(string program)
    {
        var files = s_folders.SelectMany(folder => Directory.EnumerateFiles(Path.Combine(program, folder), "*", SearchOption.AllDirectories))
            .Select(file => Path.GetRelativePath(program, file).Replace('\\', '/')).Where(static file => file != LIST).Order(StringComparer.Ordinal);
        File.WriteAllLines(Path.Combine(program, LIST), [.. files.Select(file => $"{Checksum(Path.Combine(program, file))}{GAP}{file}")]);
    }

    /// <summary>The first one that is missing or not as it was published; null when all are sound, and without a list.</summary>
    public static string? FindDamaged() => FindDamaged(Folder);

    /// <inheritdoc cref="FindDamaged()"/>
    public static string? FindDamaged(string program)
    {
        var list = Path.Combine(program, LIST);
        if (!File.Exists(list)) return null;
        var entries = File.ReadAllLines(list).Select(static line => line.Split(GAP, 2));
        return entries.AsParallel().AsOrdered().FirstOrDefault(entry => IsDamaged(entry[0], Path.Combine(program, entry[^1])))?[^1];
    }

    private static bool IsDamaged(string checksum, string file)
    {
        try
        {
            return Checksum(file) != checksum;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // One that is only held may be sound
            return !File.Exists(file);
        }
    }

    private static string Checksum(string file)
    {
        using var stream = SafeFile.Open(file);
        return Convert.ToHexStringLower(SHA256.HashData(stream));
    }
}
