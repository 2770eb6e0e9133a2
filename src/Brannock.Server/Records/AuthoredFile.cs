using Brannock.Files;

namespace Brannock.Server.Records;

/// <summary>Reads what came with the program. Without it no game begins, so whoever holds it is waited for.</summary>
internal static class AuthoredFile
{
    /// <summary>Null without a file.</summary>
    public static string? ReadText(string path) => SafeFile.Await(() => SafeFile.ReadText(path, waits: false));

    public static byte[] ReadBytes(string path) =>
        SafeFile.Await(() => SafeFile.ReadBytes(path, waits: false)) ?? throw new FileNotFoundException($"{path} is gone", path);
}
