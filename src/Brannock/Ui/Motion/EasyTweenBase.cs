namespace Brannock.Ui;

/// <summary>
/// An authored motion of its own node. It plays whenever the node is shown, unless told otherwise, and stops where it is
/// when the node is hidden.
/// </summary>
public abstract class EasyTweenBase : Component
{
    protected bool m_playOnAwake = true;
    protected float m_duration;
    protected float m_delay;
    protected Ease m_ease;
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

    public void Animate()
    {
        StopAndKillTween();
        if (m_setStartValue) ShowStart();
        IsPlaying = true;
        m_tween = MakeTween().With(m_ease).After(FindDelay()).For(this).OnComplete(Finish);
        if (m_loop) m_tween.Loop(m_loops, m_loopType);
    }

    public void StopAndKillTween()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        m_tween?.Kill();
        m_tween = null;
    }

    protected abstract void ShowStart();

    protected abstract Tween MakeTween();

    protected override void OnEnable()
    {
        if (m_playOnAwake) Animate();
    }

    protected override void OnDisable() => StopAndKillTween();

    private void Finish()
    {
        IsPlaying = false;
        Completed?.Invoke();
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

public sealed class EasyTweenScaleComponent : EasyTweenBase
{
    private Vector2 m_startScale = Vector2.One;
    private Vector2 m_endScale = Vector2.One;

    protected override void ShowStart() => Node.Scale = m_startScale;

    protected override Tween MakeTween() => Tween.Scale(Node, m_endScale, m_duration);
}

/// <summary>Degrees; more than 360 make full turns.</summary>
public sealed class EasyTweenRotationComponent : EasyTweenBase
{
    private float m_startRotation = 0;
    private float m_endRotation = 0;

    protected override void ShowStart() => Node.Angle = m_startRotation;

    protected override Tween MakeTween()
    {
        Node.Angle = m_startRotation;
        return Tween.Rotate(Node, m_endRotation, m_duration);
    }
}
