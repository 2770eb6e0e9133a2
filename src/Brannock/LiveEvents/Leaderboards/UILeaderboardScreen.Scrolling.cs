/*
 * Scrolls to the player's own row after a refill and points to it when it is out of sight.
 * FollowPlayer starts the delayed scroll, LateUpdate shows or hides the arrows, and ForgetPlayer
 * ends it all before the rows are destroyed.
 */
using Brannock.App;
using Brannock.Ui;

namespace Brannock.LiveEvents;

// The way to the player's own row
public sealed partial class UILeaderboardScreen
{
    private const float DELAY_PER_BLOCK = 0.2f, SCROLL_SECONDS = 0.5f;

    private ScrollToTarget m_scrollToTargetButtons = null!;

    private UILeaderboardItem? m_playerItem;
    private Routine? m_scrollDelay;
    private Tween? m_scrolling;

    protected override void LateUpdate()
    {
        // False until a first delay has run out, so no arrow appears before or during the
        // automatic scroll.
        var isAtRest = m_scrollDelay is { IsDone: true } && m_scrolling is not { IsAlive: true };
        if (isAtRest && m_playerItem is { } row && m_scrollRect.Node.ActiveInTree && !IsInSight(row.Node))
        {
            m_scrollToTargetButtons.SetCallbackAndTargetPos(ScrollToPlayer, m_scrollRect.ScrollToCenter(row.Node));
            m_scrollToTargetButtons.ShowArrow(m_scrollRect.VerticalPosition);
        }
        else m_scrollToTargetButtons.HideArrows();
    }

    private bool IsInSight(Node row) => m_scrollRect.Node.Rect!.Contains(row.WorldPosition);

    private void FollowPlayer(UILeaderboardItem row, int blocksAbove)
    {
        m_playerItem = row;
        m_scrollRect.VerticalPosition = 1;
        // The player in the fourth block has three above, which gives 3 * 0.2 = 0.6 seconds.
        m_scrollDelay = Coroutiner.WaitForSeconds(ScrollToPlayer, blocksAbove * DELAY_PER_BLOCK);
    }

    private void ScrollToPlayer()
    {
        if (m_playerItem is null) return;
        // Two tweens would both set the list's position.
        m_scrolling?.Kill();
        var target = m_scrollRect.ScrollToCenter(m_playerItem.Node);
        m_scrolling = Tween.Float(() => m_scrollRect.VerticalPosition, y => m_scrollRect.VerticalPosition = y, target, SCROLL_SECONDS)
            .With(Ease.InOutSine).For(this);
    }

    private void ForgetPlayer()
    {
        m_scrollDelay?.Stop();
        m_scrolling?.Kill();
        m_playerItem = null;
    }
}
