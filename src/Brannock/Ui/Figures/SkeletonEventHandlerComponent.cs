/*
 * Turns text events of a figure's clips into sparks: it listens from Start until OnDestroy, splits
 * each text and passes the joint's position to SkeletonEventsManager.
 */
namespace Brannock.Ui;

/// <summary>Clips make sparks by a text of bone, kind and action, such as "head_stars_play".</summary>
public sealed class SkeletonEventHandlerComponent : Component
{
    private const string PLAY = "play", STOP = "stop";

    private Figure? m_skeletonAnimation;

    [Inject] private SkeletonEventsManager m_skeletonEventsManager = null!;

    private Figure SkeletonAnimation => m_skeletonAnimation ??= Node.Need<Figure>();

    protected override void Start() => SkeletonAnimation.TextEvent += OnEvent;

    protected override void OnDestroy() => SkeletonAnimation.TextEvent -= OnEvent;

    private void OnEvent(string text)
    {
        // "head_stars_play" gives bone "head", key "stars" and action "play"; further parts are
        // ignored. Fewer than three parts or an unknown joint drops the event, even a stop.
        if (text.Split('_') is not [var bone, var key, var action, ..] || SkeletonAnimation.Tip(bone) is not { } tip) return;
        var figure = SkeletonAnimation.Node;
        if (action.Contains(PLAY, StringComparison.Ordinal)) m_skeletonEventsManager.PlayParticle(key, figure.ToLocal(tip), figure);
        else if (action.Contains(STOP, StringComparison.Ordinal)) m_skeletonEventsManager.StopParticle(key, figure);
    }
}
