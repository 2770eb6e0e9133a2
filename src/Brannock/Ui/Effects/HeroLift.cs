namespace Brannock.Ui;

/// <summary>Carries a thing of the town from its place to the middle of the window, enlarged, and back again.</summary>
public sealed class HeroLift : Component
{
    private const float SECONDS = 0.45f;

    /// <summary>Where it is held, in world units from the middle of the window.</summary>
    private Vector2 m_liftedPosition = Vector2.Zero;
    private float m_liftedScale = 1;

    private Vector2? m_restPosition;
    private float m_share;

    public void Raise(float speed)
    {
        m_restPosition ??= Node.Position;
        Glide(1, Ease.OutBack, speed);
    }

    public void Lower(float speed) => Glide(0, Ease.InOutSine, speed);

    /// <summary>Puts it back at once.</summary>
    public void Drop()
    {
        Loop.Use<Tweens>().Kill(this);
        m_share = 0;
        Place();
        m_restPosition = null;
    }

    // The camera may still be gliding
    protected override void LateUpdate() => Place();

    private void Glide(float share, Ease ease, float speed)
    {
        Loop.Use<Tweens>().Kill(this);
        Tween.Float(() => m_share, value => m_share = value, share, SECONDS / speed).With(ease).For(this);
    }

    private void Place()
    {
        if (m_restPosition is not { } rest) return;
        var lifted = Node.Parent!.ToLocal(Loop.Use<Cameras>().World.Center + m_liftedPosition);
        Node.Position = Vector2.Lerp(rest, lifted, m_share);
        Node.Scale = new(float.Lerp(1, m_liftedScale, m_share));
    }
}
