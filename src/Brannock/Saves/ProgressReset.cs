using Brannock.App;

namespace Brannock.Saves;

/// <summary>Starts the player's life here anew: for a reset, for the save of another device and for testers.</summary>
public sealed class ProgressReset(IRunningContent content, LocalSaves saves, ProgramState program)
{
    /// <summary>Nothing is written or sent any more, so nothing of the old life comes back.</summary>
    public void Wipe()
    {
        content.StopSaving();
        saves.ResetUserLocally();
    }

    public void WipeAndQuit()
    {
        Wipe();
        program.RequestQuit();
    }
}
