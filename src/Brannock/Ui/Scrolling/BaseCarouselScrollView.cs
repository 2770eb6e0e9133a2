/*
 * Update drives everything: it counts idle time for the automatic turn and watches the pointers
 * for the end of a swipe. OnBeginDrag marks a drag as belonging to this list and pauses the
 * automatic turn. Both ways end in OnSwipe, which starts ChangePage, and Update rests until that
 * glide is over. InitializeComponent must have found at least two active pages, or Update does
 * nothing.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Ui;

/// <summary>
/// Shows the children of a horizontal list one at a time. A swipe turns the page; left alone it goes on by itself, from
/// the last page back to the first.
/// </summary>
public class BaseCarouselScrollView : Component, IBeginDrag
{
    protected float m_swipeTime = 0.3f;
    /// <summary>In pixels of the window.</summary>
    protected float m_swipeDistance = 1;
    protected float m_delayToStartSwipe = 3;
    protected float m_delayAutoSwipe = 3;
    protected bool m_useAutoSwipping = true;
    protected bool m_initOnAwake = true;
    protected ScrollView m_scrollView = null!;

    /// <summary>
    /// Scroll position of each page, not its width: five pages give 0, 0.25, 0.5, 0.75 and 1.
    /// </summary>
    protected float[] m_itemsSize = [];
    protected int m_currentItemIndex, m_lastItemIndex;
    protected float m_startTouchX, m_endTouchX, m_timer;
    protected bool m_isInitialized, m_touchedCarouselContainer, m_isSwipping, m_isAutoSwipping;
    private bool m_touching;
    protected Routine? m_pageChange;

    public bool CanAutoSwipping { get; set; }

    public virtual void InitializeComponent()
    {
        var pages = m_scrollView.Content.Children.Count(static c => c is { ActiveSelf: true, IsAlive: true });
        if (pages == 0) return;
        m_itemsSize = [.. Enumerable.Range(0, pages).Select(i => i / MathF.Max(1, pages - 1))];
        CanAutoSwipping = m_useAutoSwipping = m_useAutoSwipping && pages > 1;
        (m_currentItemIndex, m_lastItemIndex) = (0, pages - 1);
        SetScrollBarValue(m_itemsSize[0]);
        m_isInitialized = pages > 1;
    }

    /// <param name="value">0 is the first page, 1 the last.</param>
    public virtual void SetScrollBarValue(float value) => m_scrollView.HorizontalPosition = value;

    public virtual void OnBeginDrag(PointerEvent e)
    {
        m_touchedCarouselContainer = true;
        m_isAutoSwipping = CanAutoSwipping = false;
    }

    protected virtual void OnSwipe(int page)
    {
        m_currentItemIndex = page;
        m_pageChange = Coroutiner.DoCoroutine(ChangePage(m_itemsSize[page]));
    }

    protected override void Awake()
    {
        // The page that the finger leaves half open is turned here
        m_scrollView.Inertia = false;
        if (m_initOnAwake) InitializeComponent();
    }

    protected override void OnDisable()
    {
        // A stopped glide never reaches its last lines, so the flags are reset here; otherwise
        // Update would stay blocked after the list is enabled again.
        m_pageChange?.Stop();
        (CanAutoSwipping, m_isSwipping, m_timer) = (true, false, 0);
    }

    protected override void Update()
    {
        if (!m_isInitialized || m_isSwipping) return;
        if (m_useAutoSwipping) UpdateAutoSwipping();
        ProcessInput();
    }

    protected virtual void UpdateAutoSwipping()
    {
        m_timer = CanAutoSwipping ? m_timer + Time.Delta : 0;
        // The first turn after a drag waits m_delayToStartSwipe, those that follow
        // m_delayAutoSwipe.
        if (m_timer < (m_isAutoSwipping ? m_delayAutoSwipe : m_delayToStartSwipe)) return;
        m_timer = 0;
        m_isAutoSwipping = true;
        AutoSwipe();
    }

    protected virtual void AutoSwipe() => OnSwipe(m_currentItemIndex == m_lastItemIndex ? 0 : m_currentItemIndex + 1);

    protected virtual void ProcessInput()
    {
        var touches = 0;
        foreach (var pointer in Loop.Use<Pointers>().Frame.Pointers)
        {
            if (!pointer.Down) continue;
            touches++;
            m_endTouchX = pointer.Position.X;
        }
        // With two or more fingers down m_touching stays as it was, so no swipe begins or ends.
        if (touches > 1) return;
        if (touches == 1 && !m_touching) m_startTouchX = m_endTouchX;
        else if (touches == 0 && m_touching) DoPointerSwipe();
        m_touching = touches == 1;
    }

    protected virtual void DoPointerSwipe()
    {
        if (!m_touchedCarouselContainer)
        {
            CanAutoSwipping = true;
            return;
        }
        m_touchedCarouselContainer = false;
        var way = m_endTouchX - m_startTouchX;
        // The sign is turned round because dragging left leads forward: from 500 to 380 the way is
        // -120, which adds one page. Below the minimum distance the same page is chosen, and the
        // list glides back to it.
        SwipeTo(m_currentItemIndex + (MathF.Abs(way) < m_swipeDistance ? 0 : -Math.Sign(way)));
    }

    /// <param name="page">Where the finger has led; it may lie beyond the ends.</param>
    protected virtual void SwipeTo(int page)
    {
        if (page >= 0 && page <= m_lastItemIndex) OnSwipe(page);
    }

    private IEnumerator ChangePage(float target)
    {
        m_isSwipping = true;
        var start = m_scrollView.HorizontalPosition;
        for (var elapsed = 0f; elapsed < m_swipeTime;)
        {
            yield return null;
            elapsed += Time.Delta;
            // Capped at 1 so that a long last frame lands exactly on the page: 0.32 of 0.3 seconds
            // counts as 1.
            SetScrollBarValue(float.Lerp(start, target, MathF.Min(1, elapsed / m_swipeTime)));
        }
        m_isSwipping = false;
        CanAutoSwipping = true;
    }
}
