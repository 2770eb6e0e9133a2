namespace Brannock.Ui;

/// <summary>Clips make sparks by a text of bone, kind and action, such as "head_stars_play".</summary>
public sealed class SkeletonEventHandlerComponent : Component
{
    private const string PLAY = "play", STOP = "stop";

    private Figure m_skeletonAnimation = null!;

    [Inject] private SkeletonEventsManager m_skeletonEventsManager = null!;

    protected override void Start() => m_skeletonAnimation.TextEvent += OnEvent;

    protected override void OnDestroy() => m_skeletonAnimation.TextEvent -= OnEvent;

    private void OnEvent(string text)
    {
        if (text.Split('_') is not [var bone, var key, var action, ..] || m_skeletonAnimation.Tip(bone) is not { } tip) return;
        var figure = m_skeletonAnimation.Node;
        if (action.Contains(PLAY, StringComparison.Ordinal)) m_skeletonEventsManager.PlayParticle(key, figure.ToLocal(tip), figure);
        else if (action.Contains(STOP, StringComparison.Ordinal)) m_skeletonEventsManager.StopParticle(key, figure);
    }
}
