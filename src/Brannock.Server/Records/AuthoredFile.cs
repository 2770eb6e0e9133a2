using Brannock.Files;

namespace Brannock.Server.Records;

/// <summary>Reads what came with the program. Without it no game begins, so whoever holds it is waited for.</summary>
internal static class AuthoredFile
{
    /// <summary>Null without a file.</summary>
    public static string? ReadText(string path) => SafeFile.ReadText(path);

    public static byte[] ReadBytes(string path) =>
        SafeFile.ReadBytes(path) ?? throw new FileNotFoundException($"{path} is gone", path);
}
