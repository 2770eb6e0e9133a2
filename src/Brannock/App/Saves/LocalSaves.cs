using System.Globalization;
using Brannock.Content;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.App;

/// <summary>Where the player's progress lies on this device.</summary>
public sealed class LocalSaves(Device device, PendingSaves pending, TimeProvider clock)
{
    private const string LATEST_SAVE = $"{BrannockJsonSerializer.LATEST_SAVE}.json";
    private const int KEPT_ASIDE = 5;

    /// <summary>Everything that a reset takes.</summary>
    public string SaveFolderPrefix { get; } = Path.Combine(device.Folder, Context.SAVE_FOLDER_NAME);
    public string SaveFolder => Path.Combine(SaveFolderPrefix, Context.SAVE_FOLDER_NAME);

    /// <summary>The stamp of the last save; null when nothing was ever saved here.</summary>
    public string? LatestSave => Path.Combine(SaveFolder, LATEST_SAVE) is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    public void ResetUserLocally()
    {
        Delete(SaveFolderPrefix);
        pending.Delete();
    }

    /// <summary>False when there was nothing.</summary>
    public bool DeleteSaveFolder()
    {
        pending.Delete();
        return Delete(SaveFolder);
    }

    /// <summary>A save with which the game can't start goes out of the way. It is not lost: the newest ones are kept.</summary>
    public void SetAside()
    {
        if (!Directory.Exists(SaveFolderPrefix)) return;
        var name = $"{SaveFolderPrefix}-{clock.GetUtcNow().ToString("yyyyMMdd-HHmmssfff", CultureInfo.InvariantCulture)}";
        Directory.Move(SaveFolderPrefix, name);
        pending.Delete();
        Log.Warning($"The save was set aside as {name}");
        var aside = Directory.GetDirectories(device.Folder, $"{Context.SAVE_FOLDER_NAME}-*").Order(StringComparer.Ordinal).ToArray();
        foreach (var old in aside.SkipLast(KEPT_ASIDE)) Delete(old);
    }

    /// <summary>Puts the backend's copy in the place of this device's, as a whole or not at all.</summary>
    public void Replace(IEnumerable<PersistenceItem> items)
    {
        var fresh = SaveFolder + ".new";
        Delete(fresh);
        Directory.CreateDirectory(fresh);
        foreach (var item in items)
        {
            if (SafeName.IsSafe(item.Key)) SafeFile.Write(Path.Combine(fresh, $"{item.Key}.json"), item.Value ?? "");
            else Log.Error($"The backend's record \"{item.Key}\" can't be a file and is left out");
        }
        DeleteSaveFolder();
        Directory.Move(fresh, SaveFolder);
    }

    /// <summary>Null for a name that can't be a file, or without one.</summary>
    public string? Read(string? key) =>
        SafeName.IsSafe(key) && Path.Combine(SaveFolder, $"{key}.json") is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    public string[] FindKeys(string prefix) => !Directory.Exists(SaveFolder) ? [] :
    [
        .. Directory.GetFiles(SaveFolder, "*.json").Select(static f => Path.GetFileNameWithoutExtension(f))
            .Where(key => key.StartsWith(prefix, StringComparison.Ordinal)).Order(StringComparer.Ordinal),
    ];

    public void Delete(IEnumerable<string> keys)
    {
        foreach (var key in keys) File.Delete(Path.Combine(SaveFolder, $"{key}.json"));
    }

    private static bool Delete(string folder)
    {
        if (!Directory.Exists(folder)) return false;
        Directory.Delete(folder, recursive: true);
        return true;
    }
}
