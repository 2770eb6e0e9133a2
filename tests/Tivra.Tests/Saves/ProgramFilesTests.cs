/*
 * Seals a small published folder and checks that a file emptied, changed or removed afterwards is
 * reported by its relative path with forward slashes.
 */
using Brannock.Files;

namespace Tivra.Tests;

public sealed class ProgramFilesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("program").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData("content/a", "half"), InlineData("content/inner/b", null), InlineData("server/c", "")]
    public void AFileThatIsNotAsItWasPublishedIsNamed(string file, string? text)
    {
        foreach (var name in (string[])["content/a", "content/inner/b", "server/c"])
        {
            SafeFile.Write(Path.Combine(_folder, name), "whole");
        }
        // A folder that was never sealed reports no damage.
        Assert.Null(ProgramFiles.FindDamaged(_folder));
        ProgramFiles.Seal(_folder);
        // The second seal must not count what the first one left in the folder as damage.
        ProgramFiles.Seal(_folder);
        Assert.Null(ProgramFiles.FindDamaged(_folder));

        if (text is null)
        {
            File.Delete(Path.Combine(_folder, file));
        }
        else
        {
            File.WriteAllText(Path.Combine(_folder, file), text);
        }
        Assert.Equal(file, ProgramFiles.FindDamaged(_folder));
    }
}
