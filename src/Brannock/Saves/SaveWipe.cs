using Brannock.Files;

namespace Brannock.Saves;

/// <summary>Takes a discarded save off this device. A mark on the disk tells the next start when that was cut short.</summary>
public sealed class SaveWipe(Device device, LocalSaves saves, IPreferences preferences)
{
    private string Mark => Path.Combine(device.Folder, "wipe_unfinished");

    /// <summary>Also deletes the device's preferences, but for those that are named.</summary>
    public void Run(params ReadOnlySpan<string> keptPreferences)
    {
        // An empty file, so that a full disk still takes it
        Try(() => SafeFile.Write(Mark, ""));
        preferences.DeleteAll(keptPreferences);
        // They hold the unsent records, which would turn up in the next town
        var areForgotten = preferences.Save(waits: true);
        if (Try(RemoveSave) && areForgotten) Try(() => SafeFile.Delete(Mark));
    }

    /// <summary>False while the discarded save may still lie in its place: no town must start then.</summary>
    public bool TryFinishEarlierOne() => !File.Exists(Mark) || Try(() =>
    {
        RemoveSave();
        preferences.Save(waits: true);
        SafeFile.Delete(Mark);
    });

    private static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("The save can't be set aside", e);
            return false;
        }
    }

    private void RemoveSave()
    {
        saves.SetAside();
        saves.ResetUserLocally();
    }
}
