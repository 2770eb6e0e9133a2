using System.Globalization;
using Brannock.App;
using Brannock.Files;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.Saves;

/// <summary>Where the player's progress lies on this device.</summary>
public sealed class LocalSaves(Device device, PendingSaves pending, TimeProvider clock)
{
    private const string LATEST_SAVE = $"{BrannockJsonSerializer.LATEST_SAVE}.json";
    private const int KEPT_ASIDE = 5;
    /// <summary>Lies beside the records until a start succeeds. It names the folder of the save that made room, if any.</summary>
    private const string UNPLAYED_MARK = "unplayed";

    /// <summary>A record was deleted past the serializer, which must forget it too.</summary>
    public event Action<string>? Deleted;

    /// <summary>Everything that a reset takes.</summary>
    public string SaveFolderPrefix { get; } = Path.Combine(device.Folder, Context.SAVE_FOLDER_NAME);
    public string SaveFolder => Path.Combine(SaveFolderPrefix, Context.SAVE_FOLDER_NAME);

    /// <summary>The stamp of the last save; null when nothing was ever saved here.</summary>
    public string? LatestSave => Path.Combine(SaveFolder, LATEST_SAVE) is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    public bool HasRecords => RecordKeys.Any();

    private IEnumerable<string> RecordKeys => FindKeys("").Where(RecordList.IsRecord);
    private string UnplayedMark => Path.Combine(SaveFolderPrefix, UNPLAYED_MARK);
    private string[] FoldersAside => Directory.GetDirectories(device.Folder, $"{Context.SAVE_FOLDER_NAME}-*");

    public void ResetUserLocally()
    {
        Delete(SaveFolderPrefix);
        pending.DeletePlayerPrefsPersistences();
    }

    /// <summary>Moves the save out of the way; the newest ones are kept. Returns its folder, or null without a save.</summary>
    public string? SetAside()
    {
        if (!HasRecords) return null;
        var name = $"{SaveFolderPrefix}-{clock.GetUtcNow().ToString("yyyyMMdd-HHmmssfff", CultureInfo.InvariantCulture)}";
        Directory.Move(SaveFolderPrefix, name);
        pending.DeletePlayerPrefsPersistences();
        Log.Warning($"The save was set aside as {name}");
        // By a wrong clock this one can look like the oldest
        var others = FoldersAside.Except([name]).Order(StringComparer.Ordinal);
        foreach (var old in others.SkipLast(KEPT_ASIDE - 1)) Delete(old);
        return name;
    }

    /// <summary>Puts the backend's copy in the place of this device's, as a whole or not at all.</summary>
    public void Replace(IEnumerable<PersistenceItem> items)
    {
        var fresh = SaveFolderPrefix + ".new";
        Delete(fresh);
        var folder = Path.Combine(fresh, Context.SAVE_FOLDER_NAME);
        Directory.CreateDirectory(folder);
        foreach (var item in items)
        {
            if (SafeName.IsSafe(item.Key)) SafeFile.Write(Path.Combine(folder, $"{item.Key}.json"), item.Value ?? "");
            else Log.Error($"The backend's record \"{item.Key}\" can't be a file and is left out");
        }
        SafeFile.Write(Path.Combine(fresh, UNPLAYED_MARK), ReadUnplayedMark() ?? "");
        if (ReadUnplayedMark() is null) SetAside();
        ResetUserLocally();
        Directory.Move(fresh, SaveFolderPrefix);
    }

    /// <summary>
    /// A lost or damaged record comes back as it was to be sent, or else as the backend has it. All in which the backend
    /// differs is pending from now on: it may have lost something itself.
    /// </summary>
    public void Reconcile(IEnumerable<PersistenceItem> items)
    {
        var served = new Dictionary<string, string>();
        foreach (var item in items) served[item.Key ?? ""] = item.Value ?? "";
        pending.SetPlayerPrefsPersistences(new SaveRepair(new(SaveFolder), pending.GetPlayerPrefsPersistences(), served).Run(RecordKeys));
    }

    /// <summary>
    /// A played save that may be the cause makes room for the backend's copy. A save that was never played is dropped, and
    /// the one that made room for it returns: it was not the cause.
    /// </summary>
    public void OnStartFailed(bool mayBeTheCause)
    {
        if (ReadUnplayedMark() is { } replaced)
        {
            ResetUserLocally();
            var played = Array.Find(FoldersAside, folder => Path.GetFileName(folder) == replaced);
            if (played is not null) Directory.Move(played, SaveFolderPrefix);
        }
        else if (mayBeTheCause)
        {
            var aside = SetAside();
            if (aside is not null) SafeFile.Write(UnplayedMark, Path.GetFileName(aside));
        }
    }

    public void OnStartSucceeded()
    {
        if (ReadUnplayedMark() is not null) File.Delete(UnplayedMark);
    }

    /// <summary>Null for a name that can't be a file, or without one.</summary>
    public string? Read(string? key) =>
        SafeName.IsSafe(key) && Path.Combine(SaveFolder, $"{key}.json") is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    public string[] FindKeys(string prefix) =>
        Array.FindAll(new SaveFolder(SaveFolder).FindIds(), key => key.StartsWith(prefix, StringComparison.Ordinal));

    /// <summary>For records that the backend has deleted already.</summary>
    public void Delete(IEnumerable<string> keys)
    {
        var unsent = pending.GetPlayerPrefsPersistences();
        foreach (var key in keys)
        {
            File.Delete(Path.Combine(SaveFolder, $"{key}.json"));
            unsent.Remove(key);
            Deleted?.Invoke(key);
        }
        pending.SetPlayerPrefsPersistences(unsent);
    }

    private static void Delete(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    private string? ReadUnplayedMark() => File.Exists(UnplayedMark) ? File.ReadAllText(UnplayedMark) : null;
}
