namespace Brannock.Ui;

/// <summary>Fades the node with all that it holds.</summary>
public sealed class EasyTweenFadeComponent : EasyTweenBase
{
    private float m_startAlpha = 0;
    private float m_endAlpha = 1;

    protected override Tween MakeTween()
    {
        var canvasGroup = Node.GetOrAdd<CanvasGroup>();
        if (m_setStartValue) canvasGroup.Alpha = m_startAlpha;
        return Tween.Fade(canvasGroup, m_endAlpha, m_duration);
    }
}

/// <summary>Fades the node's own picture.</summary>
public sealed class EasyTweenFadeSpriteRendererComponent : EasyTweenBase
{
    private float m_startAlpha = 0;
    private float m_endAlpha = 1;
    private Graphic m_spriteRenderer = null!;

    protected override Tween MakeTween()
    {
        if (m_setStartValue) m_spriteRenderer.Alpha = m_startAlpha;
        return Tween.Fade(m_spriteRenderer, m_endAlpha, m_duration);
    }
}

public sealed class EasyTweenScaleComponent : EasyTweenBase
{
    private Vector2 m_startScale = Vector2.One;
    private Vector2 m_endScale = Vector2.One;

    protected override Tween MakeTween()
    {
        if (m_setStartValue) Node.Scale = m_startScale;
        return Tween.Scale(Node, m_endScale, m_duration);
    }
}

/// <summary>Degrees; more than 360 make full turns.</summary>
public sealed class EasyTweenRotationComponent : EasyTweenBase
{
    private float m_startRotation = 0;
    private float m_endRotation = 0;

    protected override Tween MakeTween()
    {
        if (m_setStartValue) Node.Angle = m_startRotation;
        return Tween.Float(static () => 0, t => Node.Angle = float.Lerp(m_startRotation, m_endRotation, t), 1, m_duration);
    }
}

/// <summary>Moves by offsets from where the node stands, or from where it stood first.</summary>
public sealed class EasyTweenPositionComponent : EasyTweenBase
{
    private Vector2 m_startPosition = Vector2.Zero;
    private bool m_useOriginalPosition = false;
    private Vector2 m_defaultPos;

    /// <summary>The offset at which the next play ends.</summary>
    public Vector2 EndPosition { get; set; }

    /// <summary>Only a motion in the interface reports its end.</summary>
    protected override bool TellsEnd => Node.Rect is not null;

    private Vector2 Position
    {
        get => Node.Rect?.Position ?? Node.WorldPosition;
        set
        {
            if (Node.Rect is { } rect) rect.Position = value;
            else Node.WorldPosition = value;
        }
    }

    protected override void Awake()
    {
        Arrange();
        m_defaultPos = Position;
    }

    protected override Tween MakeTween()
    {
        Arrange();
        if (m_useOriginalPosition) Position = m_defaultPos;
        var end = Position + EndPosition;
        if (m_setStartValue) Position += m_startPosition;
        return Tween.Vector(() => Position, value => Position = value, end, m_duration);
    }

    /// <summary>In a stack the place counts that the stack gives now.</summary>
    private void Arrange()
    {
        if (Node.Rect is not null) Node.Parent?.GetInParents<Stack>()?.Rebuild();
    }
}
