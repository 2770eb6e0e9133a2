using System.Runtime.ExceptionServices;

namespace Brannock.Engine;

/// <summary>Paused means minimised or asleep, never a mere loss of focus; before the end it is told once more.</summary>
public sealed class ProgramState : ILoopPart
{
    private Loop _loop = null!;
    private Exception? _failure;

    public bool IsPaused { get; private set; }
    /// <summary>Someone asked to end the program; the host does so after the frame.</summary>
    public bool QuitRequested { get; private set; }
    /// <summary>Nobody would see a long frame now: the host clears all garbage away after this one.</summary>
    public bool IsCleaningWanted { get; set; }

    public event Action<bool>? PauseChanged;

    /// <summary>The last call before the process ends: what must be kept is written when the handler returns.</summary>
    public event Action? Quitting;

    /// <summary>After all handlers of <see cref="Quitting"/>, for whoever passes on what they have written.</summary>
    public event Action? Leaving;

    public void Join(Loop loop) => _loop = loop;

    public void RequestQuit() => QuitRequested = true;

    /// <summary>The program can't go on: it ends, and whoever runs it gets the cause.</summary>
    public void Fail(Exception cause)
    {
        _failure ??= cause;
        RequestQuit();
    }

    internal void ThrowFailure()
    {
        if (_failure is not null) ExceptionDispatchInfo.Throw(_failure);
    }

    internal void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        foreach (var handler in PauseChanged?.GetInvocationList() ?? [])
            _loop.Guard((Action<bool>)handler, h => h(paused));
    }

    internal void Quit()
    {
        SetPaused(true);
        foreach (var handler in (Delegate[])[.. Quitting?.GetInvocationList() ?? [], .. Leaving?.GetInvocationList() ?? []])
            _loop.Guard((Action)handler, static h => h());
        Quitting = Leaving = null;
    }
}
