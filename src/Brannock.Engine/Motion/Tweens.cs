/*
 * Advances the listed tweens once in each Tweens phase and drops the finished ones afterwards, so
 * a kill only marks a tween and never shifts the list during a pass.
 */
namespace Brannock.Engine;

/// <summary>All running tweens of a loop.</summary>
public sealed class Tweens : ILoopPart
{
    private readonly List<Tween> _tweens = [];
    private Loop _loop = null!;

    public int Count => _tweens.Count;

    /// <summary>Ends everything that was made for the target, or tagged with it.</summary>
    public void Kill(object target, bool complete = false)
    {
        // By index, because completing runs callbacks that may add tweens, which would break a
        // foreach.
        for (var i = 0; i < _tweens.Count; i++)
            if (Equals(_tweens[i].Target, target)) _tweens[i].Kill(complete);
    }

    public bool IsTweening(object target)
    {
        foreach (var tween in _tweens)
            if (tween.IsAlive && Equals(tween.Target, target)) return true;
        return false;
    }

    void ILoopPart.Join(Loop loop)
    {
        _loop = loop;
        loop.On(Phase.Tweens, Advance);
    }

    internal void Add(Tween tween) => _tweens.Add(tween);

    private void Advance()
    {
        // Tweens that callbacks add during the pass wait for the next one.
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
        {
            if (_tweens[i].Parent is not null) continue;
            try
            {
                _tweens[i].Advance(_loop.Time);
            }
            catch (Exception e)
            {
                // One failing tween is ended without its callbacks, and the others go on.
                Log.Error($"A tween of {_tweens[i].Target ?? "nobody"} failed", e);
                _tweens[i].Kill();
            }
        }
        _tweens.RemoveAll(static t => !t.IsAlive || t.Parent is not null);
    }
}
