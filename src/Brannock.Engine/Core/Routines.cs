/*
 * Drives routines written as enumerators: Run takes the first step at once, and from then on the
 * loop calls Advance after Update and EndFrame after Draw. A Routine keeps a stack of nested
 * enumerators and the one thing it waits for; Step asks whether that is over, and Resume runs on
 * to the next wait. Stopping only marks a routine as done, and Advance clears such entries out of
 * the list.
 */
using System.Collections;

namespace Brannock.Engine;

/// <summary>
/// What a routine may yield: null (next frame), another routine or enumerator (until it ended), or one of these.
/// </summary>
public abstract class Wait
{
    public static Wait EndOfFrame { get; } = new EndOfFrameWait();

    public static Wait Seconds(float seconds) => new TimeWait(seconds, false);

    public static Wait RealSeconds(float seconds) => new TimeWait(seconds, true);

    /// <summary>Asked once a frame, at the earliest in the next one.</summary>
    public static Wait Until(Func<bool> condition) => new ConditionWait(condition);

    internal virtual void Begin(FrameTime time) { }

    internal abstract bool IsOver(FrameTime time);

    private sealed class EndOfFrameWait : Wait
    {
        /// <summary>
        /// Step never gets past this wait; EndFrame resumes its routines without asking.
        /// </summary>
        internal override bool IsOver(FrameTime time) => false;
    }

    private sealed class TimeWait(float seconds, bool real) : Wait
    {
        private double _end;

        /// <summary>
        /// Counts from the yield, not from the making of the wait: 0.5 seconds begun at 10 end in
        /// the first frame at 10.5 or later.
        /// </summary>
        internal override void Begin(FrameTime time) => _end = (real ? time.RealNow : time.Now) + seconds;

        internal override bool IsOver(FrameTime time) => (real ? time.RealNow : time.Now) >= _end;
    }

    private sealed class ConditionWait(Func<bool> condition) : Wait
    {
        internal override bool IsOver(FrameTime time) => condition();
    }
}

/// <summary>A running routine. It ends by itself, by <see cref="Stop"/>, or silently with its owner.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = new();
    private object? _waitingFor;
    private long _frame;

    internal Routine(IEnumerator steps, Component? owner)
    {
        _steps.Push(steps);
        Owner = owner;
    }

    public bool IsDone { get; private set; }
    /// <summary>An exception has ended it.</summary>
    public bool HasFailed { get; private set; }
    internal Component? Owner { get; }
    internal bool WaitsForEndOfFrame => _waitingFor == Wait.EndOfFrame;

    public void Stop()
    {
        IsDone = true;
        _steps.Clear();
    }

    internal void Step(FrameTime time)
    {
        // The frame check comes before the wait, so a condition is not asked in the frame that
        // yielded it.
        if (IsDone || _frame == time.Frame || _waitingFor switch
        {
            Wait wait => !wait.IsOver(time),
            Routine other => !other.IsDone,
            _ => false,
        }) return;
        Resume(time);
    }

    internal void Resume(FrameTime time)
    {
        (_waitingFor, _frame) = (null, time.Frame);
        try
        {
            while (!IsDone)
            {
                if (!_steps.Peek().MoveNext())
                {
                    // The step may have stopped its own routine, which empties the stack: Pop
                    // would throw.
                    if (IsDone) return;
                    _steps.Pop();
                    // The outer enumerator goes on in the same frame in which the inner one ended.
                    if (_steps.Count > 0) continue;
                    IsDone = true;
                    return;
                }
                if (IsDone) return;
                switch (_steps.Peek().Current)
                {
                    case IEnumerator inner:
                        _steps.Push(inner);
                        continue;
                    case Routine { IsDone: true }:
                        continue;
                    case Wait wait:
                        wait.Begin(time);
                        _waitingFor = wait;
                        return;
                    case var other:
                        _waitingFor = other;
                        return;
                }
            }
        }
        catch (Exception e)
        {
            // A failure in an inner enumerator ends the whole stack. Routines that wait for this
            // one go on, since it now counts as done.
            Stop();
            HasFailed = true;
            Log.Fault($"A routine of {Owner?.ToString() ?? "the program"} failed", e);
        }
    }
}

/// <summary>Runs routines: the first step inside the call, then one resume a frame at most.</summary>
public sealed class Routines(FrameTime time)
{
    private readonly List<Routine> _routines = [];

    public int Count => _routines.Count;

    public Routine Run(IEnumerator steps, Component? owner = null)
    {
        var routine = new Routine(steps, owner);
        // An owner that has not woken yet may start a routine even while inactive. A refused
        // routine comes back done, so yielding it costs no frame.
        if (owner is { IsAlive: false } or { Awoken: true, Node.ActiveInTree: false })
        {
            Log.Warning($"{owner} is not active: its routine does not start");
            routine.Stop();
            return routine;
        }
        routine.Resume(time);
        if (!routine.IsDone) _routines.Add(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        foreach (var routine in _routines)
            if (routine.Owner == owner) routine.Stop();
    }

    internal void Advance()
    {
        // Routines started during the pass land behind this count; Run has already given them
        // their first step.
        var count = _routines.Count;
        for (var i = 0; i < count; i++)
            if (IsLive(_routines[i]) && !_routines[i].WaitsForEndOfFrame) _routines[i].Step(time);
        _routines.RemoveAll(static r => r.IsDone);
    }

    internal void EndFrame()
    {
        // Resume skips the frame check of Step, so a routine that Advance moved can go on again
        // here. The fixed count keeps one that starts here, and waits for the end of the frame,
        // from resuming in the same pass.
        var count = _routines.Count;
        for (var i = 0; i < count; i++)
            if (IsLive(_routines[i]) && _routines[i].WaitsForEndOfFrame) _routines[i].Resume(time);
    }

    private static bool IsLive(Routine routine)
    {
        if (routine.Owner is { IsAlive: false }) routine.Stop();
        return !routine.IsDone;
    }
}
