namespace Brannock.Story;

/// <summary>The curtain between a painted scene and whatever follows it. It opens again by itself.</summary>
public sealed class OverlayController : Component
{
    private const float OPENING_SECONDS = 0.3f;

    private Picture m_curtain = null!;
    private bool m_isClosing;

    public float Alpha => m_curtain.Alpha;

    /// <summary>Covers the window and calls back. While it is closing it warns and calls back at once.</summary>
    public void DoFadeIn(float duration, Action? callback)
    {
        if (m_isClosing) Log.Warning("[OverlayController].[DoFadeIn] A transition is running already");
        if (m_isClosing || Alpha >= 1)
        {
            callback?.Invoke();
            return;
        }
        m_isClosing = m_curtain.Hit = true;
        FadeTo(1, duration).OnComplete(() =>
        {
            Reveal();
            callback?.Invoke();
        });
    }

    /// <summary>Covers the window at once, and opens.</summary>
    public void Reveal()
    {
        m_isClosing = m_curtain.Hit = false;
        m_curtain.Alpha = 1;
        FadeTo(0, OPENING_SECONDS).OnComplete(() => m_curtain.Enabled = false);
    }

    protected override void Awake() => m_curtain.Enabled = false;

    private Tween FadeTo(float alpha, float seconds)
    {
        Loop.Use<Tweens>().Kill(this);
        m_curtain.Enabled = true;
        return Tween.Fade(m_curtain, alpha, seconds).For(this);
    }
}
