using System.Collections;

namespace Quillmark.Core;

/// <summary>A routine that belongs to no object and outlives scenes. It can be paused and stopped.</summary>
public sealed class RoutineTask
{
    private readonly IEnumerator? _routine;
    private readonly TaskGroup _owner;
    private bool _running, _stopped;

    internal RoutineTask(IEnumerator? steps, TaskGroup owner) => (_routine, _owner) = (steps, owner);

    /// <summary>Raised when the routine ends by itself, never by <see cref="Stop"/>. The argument: it was stopped once before.</summary>
    public event Action<bool>? Finished;

    /// <summary>What another routine yields to wait for this one.</summary>
    public Routine? routine { get; private set; }
    public bool Running => _running && routine is not { IsDone: true };
    public bool Paused { get; private set; }

    /// <summary>The first step runs inside this call.</summary>
    public RoutineTask Start()
    {
        if (Running) return this;
        (_running, routine) = (true, null);
        routine = _owner.Run(this, Wrap());
        return this;
    }

    public void Stop()
    {
        routine?.Stop();
        (_running, _stopped) = (false, true);
    }

    public void Pause() => Paused = true;

    public void Unpause() => Paused = false;

    private IEnumerator Wrap()
    {
        while (_running)
        {
            if (Paused) yield return null;
            else if (_routine?.MoveNext() == true) yield return _routine.Current;
            else break;
        }
        if (!_running) yield break;
        _running = false;
        Finished?.Invoke(_stopped);
    }
}
