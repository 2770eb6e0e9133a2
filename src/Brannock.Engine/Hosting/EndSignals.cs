using System.Runtime.InteropServices;

namespace Brannock.Engine;

/// <summary>Being told to end is a quit like any other, and so is the terminal's end: what must be kept is kept.</summary>
public static class EndSignals
{
    /// <summary>Held until the process is gone: whoever tells it twice must not cut its end short.</summary>
    private static readonly List<PosixSignalRegistration> s_heard = [];
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(4);

    public static void Follow(Loop loop)
    {
        var state = loop.Use<ProgramState>();
        foreach (var signal in (PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGINT])
            s_heard.Add(PosixSignalRegistration.Create(signal, told =>
            {
                told.Cancel = true;
                var answer = new TaskCompletionSource();
                loop.Post(() =>
                {
                    state.RequestQuit();
                    answer.SetResult();
                });
                // What the main thread is waiting for may never come
                _ = Task.Delay(s_patience).ContinueWith(_ =>
                {
                    if (!answer.Task.IsCompleted) Environment.Exit(1);
                }, TaskScheduler.Default);
            }));
    }
}
