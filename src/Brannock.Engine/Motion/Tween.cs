namespace Brannock.Engine;

public enum LoopKind { Restart, Yoyo, Incremental }

/// <summary>
/// A change over time. It starts by itself in the frame that made it, takes its start value when its delay is over, and
/// ends with the node that it belongs to. A kept one stays at its end and can be played again, also backwards.
/// </summary>
public abstract partial class Tween
{
    private Func<float, float>? _curve;
    private Action? _onStart, _onStep, _onComplete;
    private LoopKind _loopKind;
    private float _delay;
    private int _loops = 1, _loop;
    private double _position;
    private bool _kept, _paused, _backwards, _begun;

    /// <summary>Seconds of one round.</summary>
    public virtual float Length { get; protected init; }
    public object? Target { get; private set; }
    public bool IsAlive { get; private set; } = true;
    public bool IsPlaying => IsAlive && !_paused;
    protected Ease Easing { get; private set; }
    internal Sequence? Parent { get; set; }
    internal double Position => _position;
    internal double Total => _loops < 0 ? double.PositiveInfinity : _delay + (double)Length * _loops;

    private Node? Owner { get; set; }

    public Tween With(Ease ease)
    {
        (Easing, _curve) = (ease, null);
        return this;
    }

    public Tween With(Func<float, float> curve)
    {
        _curve = curve;
        return this;
    }

    /// <summary>Shares of the time and of the way in turn: 0, 0, 0.6, 1.2, 1, 1 shoots over the end.</summary>
    public Tween With(float[] curve) => With(t => KeyFrames.At(curve, t));

    public Tween After(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>-1 goes on for ever.</summary>
    public Tween Loop(int times = -1, LoopKind kind = LoopKind.Restart)
    {
        (_loops, _loopKind) = (times == 0 ? 1 : times, kind);
        return this;
    }

    /// <summary>What <see cref="Tweens.Kill"/> finds it by. A node or component also ends it by being destroyed.</summary>
    public Tween For(object target)
    {
        Target = target;
        Owner = target as Node ?? (target as Component)?.Node ?? Owner;
        return this;
    }

    /// <summary>Stays usable after its end, until it is killed.</summary>
    public Tween Keep(bool paused = false)
    {
        (_kept, _paused) = (true, paused);
        return this;
    }

    public Tween OnStart(Action callback) => Also(ref _onStart, callback);

    /// <summary>Each time that the value was set.</summary>
    public Tween OnStep(Action callback) => Also(ref _onStep, callback);

    /// <summary>When the end is reached; played backwards, when the start is.</summary>
    public Tween OnComplete(Action callback) => Also(ref _onComplete, callback);

    public void Pause() => _paused = true;

    public void Play() => _paused = false;

    public void PlayForward() => (_backwards, _paused) = (false, false);

    public void PlayBackwards() => (_backwards, _paused) = (true, false);

    public void Rewind()
    {
        (_position, _loop) = (0, 0);
        if (_begun) StartOver();
    }

    public void Restart()
    {
        Rewind();
        PlayForward();
    }

    /// <summary>Jumps to the end; an endless one to the end of its round.</summary>
    public void Complete()
    {
        if (!IsAlive) return;
        Seek(double.IsInfinity(Total) ? _delay + (_loop + 1) * (double)Length : Total);
        Finish();
        IsAlive &= _kept;
    }

    public void Kill(bool complete = false)
    {
        if (!IsAlive) return;
        if (complete) Complete();
        IsAlive = false;
    }

    protected abstract void Begin();

    /// <summary>Shows a moment of a round. What was passed on the way from the last one counts for sequences.</summary>
    protected abstract void Show(float share, int rounds);

    /// <summary>Back to the start without passing anything again.</summary>
    protected virtual void StartOver() => Show(0, 0);

    protected float Shape(float share, Ease usual) => _curve?.Invoke(share) ?? Engine.Easing.At(Easing == Ease.Unset ? usual : Easing, share);

    internal void Advance(FrameTime time)
    {
        if (Owner is { IsAlive: false }) IsAlive = false;
        if (!IsPlaying) return;
        Seek(_position + (_backwards ? -time.Delta : time.Delta));
        if (!IsPlaying || (_backwards ? _position > 0 : _position < Total)) return;
        if (_kept) _paused = true;
        else IsAlive = false;
        Finish();
    }

    /// <summary>Goes to a time that counts from the start of the delay.</summary>
    internal void Seek(double position)
    {
        _position = Math.Clamp(position, 0, Total);
        var time = _position - _delay;
        if (!_begun)
        {
            if (time < 0) return;
            _begun = true;
            Begin();
            _onStart?.Invoke();
        }
        var loop = Length <= 0 || time <= 0 ? 0 : (int)Math.Min(time / Length, _loops < 0 ? int.MaxValue : _loops - 1);
        while (_loop != loop && IsAlive) Turn(loop > _loop);
        Show(Mirror(Length <= 0 ? 1 : (float)Math.Clamp((time - (double)loop * Length) / Length, 0, 1)), _loopKind == LoopKind.Incremental ? loop : 0);
        _onStep?.Invoke();
    }

    private void Turn(bool forward)
    {
        Show(Mirror(forward ? 1 : 0), _loopKind == LoopKind.Incremental ? _loop : 0);
        _loop += forward ? 1 : -1;
        if (forward && _loopKind != LoopKind.Yoyo && this is Sequence) StartOver();
    }

    private float Mirror(float share) => _loopKind == LoopKind.Yoyo && _loop % 2 == 1 ? 1 - share : share;

    internal void Finish() => _onComplete?.Invoke();

    protected void Adopt(Tween tween) => Owner ??= tween.Owner;

    private Tween Also(ref Action? callbacks, Action callback)
    {
        callbacks += callback;
        return this;
    }
}
