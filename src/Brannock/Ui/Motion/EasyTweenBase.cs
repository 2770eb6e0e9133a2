namespace Brannock.Ui;

/// <summary>
/// An authored motion of its own node. It plays whenever the node is shown, unless told otherwise, and stops where it is
/// when the node is hidden.
/// </summary>
public abstract class EasyTweenBase : Component
{
    protected bool m_playOnAwake = true;
    /// <summary>Values that several motions share; they win over the own ones at every play.</summary>
    protected string? m_preset;
    protected float m_duration;
    protected float m_delay;
    protected Ease m_ease;
    /// <summary>Instead of an ease: shares of the time and of the way in turn.</summary>
    protected float[] m_animationCurve = [];
    /// <summary>Each playing sibling of the same kind waits that much longer than the one before.</summary>
    protected float m_orderDelay;
    protected bool m_useChildOrder;
    protected bool m_setStartValue;
    protected bool m_loop;
    protected int m_loops = -1;
    protected LoopKind m_loopType;

    private Tween? m_tween;

    public bool IsPlayOnAwake => m_playOnAwake;
    public bool IsPlaying { get; private set; }

    public event Action? Completed;

    protected virtual bool TellsEnd => true;

    public void Animate()
    {
        StopAndKillTween();
        if (m_preset is not null) EasyTweenPresets.Find(m_preset)?.Apply(this);
        IsPlaying = true;
        m_tween = MakeTween().With(m_ease).After(FindDelay()).For(this).OnComplete(Finish);
        if (m_animationCurve.Length > 0) m_tween.With(m_animationCurve);
        if (m_loop) m_tween.Loop(m_loops, m_loopType);
    }

    public void StopAndKillTween()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        m_tween?.Kill();
        m_tween = null;
    }

    /// <summary>Goes to the start value if it is wanted, and from there to the end value.</summary>
    protected abstract Tween MakeTween();

    protected override void OnEnable()
    {
        if (m_playOnAwake) Animate();
    }

    protected override void OnDisable() => StopAndKillTween();

    private void Finish()
    {
        IsPlaying = false;
        if (TellsEnd) Completed?.Invoke();
    }

    /// <summary>It counts itself, so the first sibling already waits one step.</summary>
    private float FindDelay()
    {
        if (!m_useChildOrder) return m_delay;
        var place = 0;
        foreach (var other in (Node.Parent ?? Node).GetAllInChildren<EasyTweenBase>())
        {
            if (other.GetType() == GetType() && other.IsPlaying) place++;
            if (other == this) break;
        }
        return m_delay + m_orderDelay * place;
    }
}
