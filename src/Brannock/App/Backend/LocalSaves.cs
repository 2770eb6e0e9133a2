using Tivra;

namespace Brannock.App;

/// <summary>Where the player's progress lies on this device.</summary>
public sealed class LocalSaves(Device device)
{
    private const string LATEST_SAVE = "latestSave.json";

    /// <summary>Everything that a reset takes.</summary>
    public string SaveFolderPrefix { get; } = Path.Combine(device.Folder, Context.SAVE_FOLDER_NAME);
    public string SaveFolder => Path.Combine(SaveFolderPrefix, Context.SAVE_FOLDER_NAME);

    /// <summary>The stamp of the last save; null when nothing was ever saved here.</summary>
    public string? LatestSave => Path.Combine(SaveFolder, LATEST_SAVE) is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    public void ResetUserLocally() => Delete(SaveFolderPrefix);

    /// <summary>False when there was nothing.</summary>
    public bool DeleteSaveFolder() => Delete(SaveFolder);

    private static bool Delete(string folder)
    {
        if (!Directory.Exists(folder)) return false;
        Directory.Delete(folder, recursive: true);
        return true;
    }
}
