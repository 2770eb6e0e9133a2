using System.Globalization;
using Brannock.App;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.Saves;

/// <summary>Where the player's progress lies on this device.</summary>
public sealed class LocalSaves(Device device, PendingSaves pending, TimeProvider clock)
{
    private const string LATEST_SAVE = $"{BrannockJsonSerializer.LATEST_SAVE}.json";
    private const int KEPT_ASIDE = 5;

    /// <summary>Every record has it, however little else is in it.</summary>
    private const string COMMON_FIELD = "_timeCreated";

    /// <summary>Everything that a reset takes.</summary>
    public string SaveFolderPrefix { get; } = Path.Combine(device.Folder, Context.SAVE_FOLDER_NAME);
    public string SaveFolder => Path.Combine(SaveFolderPrefix, Context.SAVE_FOLDER_NAME);

    /// <summary>The stamp of the last save; null when nothing was ever saved here.</summary>
    public string? LatestSave => Path.Combine(SaveFolder, LATEST_SAVE) is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    public bool HasRecords => RecordKeys.Any();

    private IEnumerable<string> RecordKeys => FindKeys("").Except([BrannockJsonSerializer.LATEST_SAVE, Tivra.SaveFolder.JOURNAL]);

    public void ResetUserLocally()
    {
        Delete(SaveFolderPrefix);
        pending.Delete();
    }

    /// <summary>A save that must not be played goes out of the way. It is not lost: the newest ones are kept. False when there was none.</summary>
    public bool SetAside()
    {
        if (!HasRecords) return false;
        var name = $"{SaveFolderPrefix}-{clock.GetUtcNow().ToString("yyyyMMdd-HHmmssfff", CultureInfo.InvariantCulture)}";
        Directory.Move(SaveFolderPrefix, name);
        pending.Delete();
        Log.Warning($"The save was set aside as {name}");
        // By a wrong clock this one can look like the oldest
        var others = Directory.GetDirectories(device.Folder, $"{Context.SAVE_FOLDER_NAME}-*").Except([name]).Order(StringComparer.Ordinal);
        foreach (var old in others.SkipLast(KEPT_ASIDE - 1)) Delete(old);
        return true;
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
        SetAside();
        ResetUserLocally();
        Directory.Move(fresh, SaveFolderPrefix);
    }

    /// <summary>
    /// A damaged record comes back as it was to be sent, or else as the backend has it. All that the backend has not got, or
    /// has otherwise, is pending from now on: it may have lost something itself.
    /// </summary>
    public void Reconcile(IEnumerable<PersistenceItem> items)
    {
        var (served, unsent, changed) = (new Dictionary<string, string?>(), pending.Read(), new OrderedDictionary<string, string>());
        foreach (var item in items) served[item.Key ?? ""] = item.Value;
        var latest = new SaveFolder(SaveFolder).ReadJournal();
        foreach (var key in RecordKeys)
        {
            var text = latest.GetValueOrDefault(key) ?? Read(key);
            if (!IsRecord(text))
            {
                text = Array.Find([unsent.GetValueOrDefault(key), served.GetValueOrDefault(key)], IsRecord);
                if (text is null) continue;
                var file = Path.Combine(SaveFolder, $"{key}.json");
                File.Move(file, file + ".damaged", overwrite: true);
                SafeFile.Write(file, text);
                Log.Warning($"The record {key} was damaged and is restored");
            }
            if (text != served.GetValueOrDefault(key)) changed[key] = text!;
        }
        pending.Write(changed);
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

    private static void Delete(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    private static bool IsRecord(string? text)
    {
        try
        {
            return !string.IsNullOrEmpty(text) && JObject.Parse(text).ContainsKey(COMMON_FIELD);
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
