namespace Brannock.Desktop;

/// <summary>A temporary folder that goes with the program.</summary>
internal sealed class ScratchFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("brannock-gallery-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
