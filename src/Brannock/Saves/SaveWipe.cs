using Brannock.App;
using Brannock.Files;

namespace Brannock.Saves;

/// <summary>Takes a discarded save off this device. A mark on the disk tells the next start when that was cut short.</summary>
public sealed class SaveWipe(Device device, LocalSaves saves, IPreferences preferences)
{
    /// <summary>Tells that the stored preferences are those of the new life already.</summary>
    private const string ARE_FORGOTTEN_KEY = "wipe_preferences_forgotten";

    private string Mark => Path.Combine(device.Folder, "wipe_unfinished");

    /// <summary>Also deletes the device's preferences, but for the A/B group.</summary>
    public void Run()
    {
        // An empty file, so that a full disk still takes it
        Try(() => SafeFile.Write(Mark, ""));
        ForgetPreferences();
        Finish();
    }

    /// <summary>False while something of the discarded game may still lie in its place: no town must start then.</summary>
    public bool TryFinishEarlierOne()
    {
        if (!File.Exists(Mark)) return true;
        if (!preferences.GetBool(ARE_FORGOTTEN_KEY)) ForgetPreferences();
        return Finish();
    }

    private void ForgetPreferences()
    {
        preferences.DeleteAll(ABGroupManager.CONTENT_AB_GROUP_KEY, ABGroupManager.OVERRIDE_CONTENT_AB_GROUP_KEY);
        preferences.SetBool(ARE_FORGOTTEN_KEY, true);
    }

    private bool Finish()
    {
        // They hold the unsent records, which would turn up in the next town
        var areForgotten = preferences.Save(Patience.Long);
        if (!Try(RemoveSave) || !areForgotten || !Try(() => SafeFile.Delete(Mark))) return false;
        preferences.Delete(ARE_FORGOTTEN_KEY);
        return true;
    }

    private void RemoveSave()
    {
        saves.SetAside();
        saves.ResetUserLocally();
    }

    private static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("The discarded save is still in the way", e);
            return false;
        }
    }
}
