/*
 * Copies the built server content to a temporary folder, where a test can edit or remove single
 * pieces of game data without touching the build. Each piece is a zip with one JSON entry under
 * dev/game_data. Dispose deletes the whole copy, so whoever serves from it has to stop first.
 */
using System.IO.Compression;
using Brannock.Engine;
using Newtonsoft.Json.Linq;

namespace Brannock.Tests.Content;

/// <summary>A copy of the build's content, which a test can change as a new version of the game does.</summary>
internal sealed class ServedContent : IDisposable
{
    /// <summary>
    /// Folder is set by its initializer, which runs before this body, so the directory exists when
    /// copying starts.
    /// </summary>
    public ServedContent()
    {
        var built = Path.GetDirectoryName(ContentFiles.Need("server/remote_settings.json"))!;
        foreach (var file in Directory.GetFiles(built, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(Folder, Path.GetRelativePath(built, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("brannock-served-").FullName;

    public void Edit(string contentId, Action<JObject> edit)
    {
        JObject data;
        // Both readers are closed before the same zip is written again below; a file still open
        // could refuse the write.
        using (var zip = ZipFile.OpenRead(FileOf(contentId)))
        using (var reader = new StreamReader(zip.Entries.Single().Open()))
            data = JObject.Parse(reader.ReadToEnd());
        edit(data);
        File.WriteAllBytes(FileOf(contentId), Zip.Of(($"{contentId}.json", data.ToString())));
    }

    public void Remove(string contentId) => File.Delete(FileOf(contentId));

    public void Dispose() => Directory.Delete(Folder, recursive: true);

    private string FileOf(string contentId) => Path.Combine(Folder, "dev", "game_data", $"{contentId}.zip");
}
