/*
 * Stacks the rooms in one tall strip and moves that strip behind a window. OnInit places the rooms
 * by their anchors; dragging moves the strip directly, and OnEndDrag lets ScrollToRoom glide to
 * the room it settles on. A focused jar, reported by its room through SetFocusedObject, holds the
 * strip still and hides the shortcuts.
 */
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>Grandma's pantry: rooms of jars, one below the other. A swipe or a shortcut leads to the next room.</summary>
public sealed class UIMementoScreen : UIScreen<IScreenController>, IBeginDrag, IDrag, IEndDrag
{
    private const float SCROLL_SECONDS = 0.5f;

    private Node m_window = null!;
    private Node m_content = null!;
    private Node m_shortcuts = null!;
    private UIMementosTransitionScreen m_transitionScreen = null!;
    /// <summary>The share of the window's height from which a drag changes the room.</summary>
    private float m_movementThreshold = 0.1f;

    private float m_dragStart;

    public int CurrentRoomIndex { get; private set; }
    public UIMementoObject? FocusedObject { get; private set; }
    public IReadOnlyList<Node> RoomContainers => m_content.Children;
    public UIMementosTransitionScreen TransitionScreen => m_transitionScreen;

    private float RoomHeight => m_window.Rect!.Height;
    private bool CanChangeRoom => RoomContainers.Count > 1 && FocusedObject is null;

    public void ScrollToRoom(int index)
    {
        CurrentRoomIndex = Math.Clamp(index, 0, RoomContainers.Count - 1);
        // Ends a glide still under way, which would otherwise compete with the new one for the
        // position.
        Loop.Use<Tweens>().Kill(m_content);
        // With a window 800 high, room 2 is reached by raising the strip to 1600.
        Tween.Anchored(m_content, new(0, CurrentRoomIndex * RoomHeight), SCROLL_SECONDS).With(Ease.OutQuint).For(m_content);
    }

    public void SetFocusedObject(UIMementoObject? memento)
    {
        FocusedObject = memento;
        m_shortcuts.SetActive(CanChangeRoom);
    }

    public void OnBeginDrag(PointerEvent e) => m_dragStart = m_window.ToLocal(e.World).Y;

    public void OnDrag(PointerEvent e)
    {
        if (!CanChangeRoom) return;
        Loop.Use<Tweens>().Kill(m_content);
        m_content.Rect!.Position =
            new(0, Math.Clamp((CurrentRoomIndex * RoomHeight) + Dragged(e), 0, (RoomContainers.Count - 1) * RoomHeight));
    }

    public void OnEndDrag(PointerEvent e)
    {
        // At a height of 800 and the threshold above, a drag has to exceed 80. Its length beyond
        // that does not matter: Sign gives one room up or down, and a shorter drag glides back.
        var isSwipe = CanChangeRoom && Math.Abs(Dragged(e)) > m_movementThreshold * RoomHeight;
        ScrollToRoom(CurrentRoomIndex + (isSwipe ? Math.Sign(Dragged(e)) : 0));
    }

    /// <summary>
    /// Room 0 spans the anchors 0 to 1, room 1 spans -1 to 0 right beneath it, and so on.
    /// </summary>
    protected override void OnInit()
    {
        // Each room is as high as the window, whatever size that takes
        foreach (var (i, room) in RoomContainers.Index()) (room.Rect!.AnchorMin, room.Rect.AnchorMax) = (new(0, -i), new(1, 1 - i));
    }

    protected override void OnAfterShow() => ScrollToRoom(0);

    /// <summary>
    /// With a jar in focus, going back clears the focus through its room; the screen closes on the
    /// next one.
    /// </summary>
    protected override void OnBack()
    {
        if (FocusedObject is null) Hide();
        else FocusedObject.Node.GetInParents<UIMementoRoom>()!.SetFocusedObject(null);
    }

    private float Dragged(PointerEvent e) => m_window.ToLocal(e.World).Y - m_dragStart;
}
