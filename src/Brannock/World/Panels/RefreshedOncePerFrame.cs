namespace Brannock.World;

/// <summary>
/// Follows things that may change many times in a frame, such as the coins of a busy town, and is brought up to date once.
/// </summary>
public abstract class RefreshedOncePerFrame : Component
{
    private bool m_isOutdated;

    protected void RefreshLater() => m_isOutdated = true;

    protected abstract void Refresh();

    protected override void LateUpdate()
    {
        if (!m_isOutdated) return;
        m_isOutdated = false;
        Refresh();
    }
}
