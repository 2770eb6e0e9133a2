namespace Brannock.Atelier;

/// <summary>Where things lie, whatever folder the program was started in.</summary>
internal static class Repository
{
    public static string Root { get; } = Find(AppContext.BaseDirectory);

    public static string Asset(string path) => Path.Combine(Root, "assets", path);

    public static string Artifacts(string path) => Path.Combine(Root, "artifacts", path);

    /// <summary>Two builds of one tree take turns; the second one then finds everything done.</summary>
    public static IDisposable Lock()
    {
        Directory.CreateDirectory(Artifacts("content"));
        while (true)
        {
            try
            {
                return new FileStream(Artifacts("atelier.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(100);
            }
        }
    }

    private static string Find(string? folder)
    {
        while (folder != null && !File.Exists(Path.Combine(folder, "Brannock.slnx"))) folder = Path.GetDirectoryName(folder);
        return folder ?? throw new DirectoryNotFoundException("The Atelier works inside the repository of Brannock only");
    }
}
