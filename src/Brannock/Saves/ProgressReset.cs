using Brannock.App;

namespace Brannock.Saves;

/// <summary>Starts the player's life here anew: for a reset, for the save of another device and for testers.</summary>
public sealed class ProgressReset(IRunningContent content, LocalSaves saves, IPreferences preferences, ProgramState program)
{
    /// <summary>Nothing is written or sent any more, so nothing of the old life comes back.</summary>
    public void Wipe()
    {
        content.StopSaving();
        saves.ResetUserLocally();
    }

    /// <summary>Sets the save aside, and deletes the device's preferences but for the A/B group.</summary>
    public void WipeDevice()
    {
        content.StopSaving();
        // First, since they hold the unsent records: after a kill those would turn up in the next town
        preferences.DeleteAll(ABGroupManager.CONTENT_AB_GROUP_KEY, ABGroupManager.OVERRIDE_CONTENT_AB_GROUP_KEY);
        preferences.Save();
        try
        {
            saves.SetAside();
            saves.ResetUserLocally();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("The save can't be set aside", e);
        }
    }

    public void WipeAndQuit()
    {
        WipeDevice();
        program.RequestQuit();
    }
}
