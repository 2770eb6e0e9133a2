using System.Runtime.InteropServices;

namespace Brannock.Engine;

/// <summary>Being told to end is a quit like any other, and so is the terminal's end: what must be kept is kept.</summary>
public static class EndSignals
{
    /// <summary>Held until the process is gone: whoever tells it twice must not cut its end short.</summary>
    private static readonly List<PosixSignalRegistration> s_heard = [];

    public static void Follow(Loop loop)
    {
        var state = loop.Use<ProgramState>();
        foreach (var signal in (PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGINT])
            s_heard.Add(PosixSignalRegistration.Create(signal, told =>
            {
                told.Cancel = true;
                loop.Post(state.RequestQuit);
            }));
    }
}
