/*
 * Plays steps, each a tween or a callback with a start time, on one common timeline. The adding
 * methods build the list and its length, and Begin sorts it by start. Show turns the share into a
 * time and hands each step to Pass with the previous and the new time, from which Pass tells what
 * was crossed and in which direction.
 */
namespace Brannock.Engine;

/// <summary>Tweens, pauses and callbacks one after the other or side by side; it can also be played backwards.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Step> _steps = [];
    private float _length, _last;
    /// <summary>
    /// Lies before 0, so that a step starting at 0 counts as crossed by the first Show.
    /// </summary>
    private float _time = -1;

    public override float Length => _length;

    public Sequence Append(Tween tween) => Insert(_length, tween);

    /// <summary>Together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(_last, tween);

    public Sequence Insert(float at, Tween tween)
    {
        if (double.IsInfinity(tween.Total)) throw new ArgumentException("A sequence can't hold an endless tween", nameof(tween));
        tween.Parent = this;
        Adopt(tween);
        _steps.Add(new(at, tween, null));
        // Join starts here: 2 seconds appended and 3 joined both begin at 0, the length is 3, and
        // the next Append begins at 3.
        _last = at;
        _length = MathF.Max(_length, at + (float)tween.Total);
        return this;
    }

    public Sequence Wait(float seconds)
    {
        // Only the end moves; a Join after it still goes beside the last tween.
        _length += seconds;
        return this;
    }

    public Sequence Then(Action callback)
    {
        _steps.Add(new(_length, null, callback));
        return this;
    }

    protected override void Begin()
    {
        // OrderBy is stable, unlike List.Sort, so steps with the same start keep the order in
        // which they were added.
        var ordered = _steps.OrderBy(static s => s.Start).ToArray();
        _steps.Clear();
        _steps.AddRange(ordered);
    }

    protected override void StartOver()
    {
        // Last to first, so that the earliest tween is rewound last and has the final say over a
        // shared value.
        for (var i = _steps.Count - 1; i >= 0; i--) _steps[i].Tween?.Rewind();
        _time = -1;
    }

    protected override void Show(float share, int rounds)
    {
        var (before, now) = (_time, Shape(share, Ease.Linear) * _length);
        _time = now;
        if (now >= before)
        {
            // IsAlive is asked before each step, as a callback may end the sequence.
            for (var i = 0; i < _steps.Count && IsAlive; i++) Pass(_steps[i], before, now);
        }
        else
        {
            for (var i = _steps.Count - 1; i >= 0 && IsAlive; i--) Pass(_steps[i], before, now);
        }
    }

    private static void Pass(Step step, float before, float now)
    {
        if (step.Callback is { } callback)
        {
            // The time just left doesn't count, the one reached does. A callback at 1 runs on the
            // way from 0.9 to 1 but not again from 1 to 1.1.
            if (now >= before ? step.Start > before && step.Start <= now : step.Start >= now && step.Start < before) callback();
            return;
        }
        var tween = step.Tween!;
        var position = Math.Clamp(now - (double)step.Start, 0, tween.Total);
        // A tween whose start was just crossed is sought even if its position is still 0, so it
        // shows its first value.
        var entered = now >= step.Start && before < step.Start;
        if (position == tween.Position && !entered) return;
        tween.Seek(position);
        if (now >= before && position >= tween.Total) tween.Finish();
    }

    private sealed record Step(float Start, Tween? Tween, Action? Callback);
}
