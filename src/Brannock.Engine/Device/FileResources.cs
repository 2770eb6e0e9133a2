/*
 * Supplies sprites and layouts, taking a layout's text from the packages in use before the
 * program's own content. The Layouts object builds the trees and calls back into Open for the text
 * and FindOrReplace for the pictures. New packages and changed layout files both end in Reload,
 * which empties that object and then tells the listeners.
 */
namespace Brannock.Engine;

/// <summary>The sprites and layouts that came with the program or with downloaded packages.</summary>
public sealed class FileResources : IResources, IDisposable
{
    private const string MissingSprite = "Sprites/UI/Icons/icon_help";

    private readonly Layouts _layouts;
    private readonly HashSet<string> _missing = [];
    private IReadOnlyList<IContentPackage> _packages = [];
    private FileSystemWatcher? _watcher;

    public FileResources(Sprites? sprites = null)
    {
        Sprites = sprites ?? new Sprites();
        _layouts = new Layouts(Open, FindOrReplace);
    }

    public Sprites Sprites { get; }

    /// <summary>A layout file was saved: what is made from now on looks new.</summary>
    public event Action? LayoutsChanged;

    public Sprite? FindSprite(string path) => Sprites.Find(path);

    public Node CreateLayout(string path) => _layouts.Create(path);

    public bool HasLayout(string path) => ContentFiles.Find(FileOf(path)) is not null || _packages.Any(p => p.Files.Contains(FileOf(path)));

    public void UsePackages(IReadOnlyList<IContentPackage> packages)
    {
        // The same packages in the same order change nothing, so the layouts already read are kept
        // and no listener is called.
        if (packages.SequenceEqual(_packages)) return;
        _packages = packages;
        Sprites.UsePackages(packages);
        Reload();
    }

    public void ReadAhead()
    {
        ContentFiles.ReadForPlay();
        Sprites.FindPictures();
    }

    /// <summary>For those who draw layouts while the game runs.</summary>
    public void WatchLayouts(Loop loop)
    {
        // Only the first content root with a layouts folder is watched, and a second call adds no
        // second watcher.
        if (_watcher is not null || ContentFiles.Roots.Select(r => Path.Combine(r, "layouts")).FirstOrDefault(Directory.Exists) is not { } folder) return;
        _watcher = new(folder, "*.xml") { IncludeSubdirectories = true };
        // The watcher raises its events on pool threads, so the handlers do no more than post to
        // the loop.
        _watcher.Changed += (_, _) => loop.Post(ReadAnew);
        _watcher.Created += (_, _) => loop.Post(ReadAnew);
        _watcher.Renamed += (_, _) => loop.Post(ReadAnew);
        try
        {
            _watcher.EnableRaisingEvents = true;
        }
        catch (IOException e)
        {
            // Linux gives every user only so many watches
            Log.Warning($"Changed layouts are only seen at the next start: {e.Message}");
        }
    }

    public void Dispose() => _watcher?.Dispose();

    private void ReadAnew()
    {
        ContentFiles.Forget();
        Reload();
    }

    private void Reload()
    {
        // Emptied before the event, because a listener may create its layouts again at once and
        // would get the old ones.
        _layouts.Forget();
        LayoutsChanged?.Invoke();
    }

    private static string FileOf(string path) => $"layouts/{path}.xml";

    private string? Open(string path)
    {
        var file = FileOf(path);
        // The first package in the list wins: "shop/offer" becomes "layouts/shop/offer.xml", and
        // the program's own file is read only when no package lists that name.
        if (_packages.FirstOrDefault(p => p.Files.Contains(file)) is { } package) return System.Text.Encoding.UTF8.GetString(package.Read(file));
        return ContentFiles.FindText(file);
    }

    /// <summary>
    /// Unlike FindSprite this warns, once for each path, and gives the help icon instead; null is
    /// left for when there is no art or the icon is missing too.
    /// </summary>
    private Sprite? FindOrReplace(string path)
    {
        if (Sprites.Find(path) is { } sprite) return sprite;
        // Without any art one warning was enough
        if (Sprites.IsEmpty) return null;
        if (_missing.Add(path)) Log.Warning($"There is no sprite \"{path}\"");
        return Sprites.Find(MissingSprite);
    }
}
