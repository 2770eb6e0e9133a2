using System.Diagnostics;
using Brannock.Files;

namespace Brannock.Engine;

/// <summary>What the game knows of this computer, and the folders in which it keeps its own files.</summary>
public sealed class Device : IDisposable
{
    /// <summary>The preference that tells on which device the game was played last.</summary>
    public const string ID_KEY = "device_id";

    private readonly Action<Uri> _open;

    /// <param name="folder">Where everything is kept; without it the user's own folder for program data.</param>
    /// <param name="clipboard">Without it a clipboard of the game's own.</param>
    /// <param name="open">Shows an address; without it the system's browser or mail program does.</param>
    public Device(string? folder = null, IClipboard? clipboard = null, Action<Uri>? open = null)
    {
        Folder = FindFolder(folder);
        Clipboard = clipboard ?? new MemoryClipboard();
        _open = open ?? (static uri => Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose());
        Preferences = new(Path.Combine(Folder, "device", "preferences.json"));
        Id = FindId(Path.Combine(Folder, "device", "id"), Preferences.GetString(ID_KEY));
    }

    public string Folder { get; }
    public string SaveFolder => Path.Combine(Folder, "save");
    public Preferences Preferences { get; }
    public IClipboard Clipboard { get; }

    /// <summary>Random, made at the first start, in a file of its own that no reset of the game touches.</summary>
    public string Id { get; }

    /// <summary>Only whole http, https and mailto addresses; false when nothing was opened.</summary>
    public bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning($"\"{address}\" is no address that may be opened");
            return false;
        }
        try
        {
            _open(uri);
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"{uri} could not be opened", e);
            return false;
        }
    }

    public void Dispose() => Preferences.Dispose();

    public static string FindFolder(string? folder) => Path.GetFullPath(folder ?? Path.Combine(Environment.GetFolderPath(
        Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Brannock"));

    /// <summary>Who loses the id is a stranger to the backend: it is kept twice.</summary>
    private static string FindId(string path, string lastKnown)
    {
        if (Guid.TryParse(HeldFileException.Read(path), out var known)) return known.ToString("N");
        var id = (Guid.TryParse(lastKnown, out var last) ? last : Guid.NewGuid()).ToString("N");
        try
        {
            SafeFile.Write(path, id);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The device's id could not be kept in {path}", e);
        }
        return id;
    }
}
