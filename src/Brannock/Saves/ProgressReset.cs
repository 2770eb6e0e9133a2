using Brannock.App;

namespace Brannock.Saves;

/// <summary>Wipes this device's progress: for a reset, for the save of another device and for testers.</summary>
public sealed class ProgressReset(IRunningContent content, LocalSaves saves, SaveWipe wipe, ProgramState program)
{
    /// <summary>Deletes the local save. Saving stops first, so that none of it is written again.</summary>
    public void Wipe()
    {
        content.StopSaving();
        saves.ResetUserLocally();
    }

    /// <summary>
    /// Sets the save aside, and deletes the device's preferences but for the A/B group. When a kill or the disk cuts that
    /// short, the next start finishes it.
    /// </summary>
    public void WipeDevice()
    {
        content.StopSaving();
        wipe.Run();
    }

    public void WipeAndQuit()
    {
        WipeDevice();
        program.RequestQuit();
    }
}
