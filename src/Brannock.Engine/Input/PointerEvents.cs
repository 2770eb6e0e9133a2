namespace Brannock.Engine;

/// <summary>One touch or the mouse (touch 0). Positions in pixels of the window, y up.</summary>
public sealed class PointerEvent
{
    public int Pointer { get; set; }
    public Vector2 Position { get; set; }
    public Vector2 Pressed { get; set; }
    public Vector2 Delta { get; set; }
    public Vector2 Scroll { get; set; }
    /// <summary>The place in the space of the camera that shows the hit node, or the pressed one while it is held.</summary>
    public Vector2 World { get; set; }
    public bool Dragging { get; set; }
    /// <summary>How many presses this one stands for: in a long frame the mouse can click several times.</summary>
    public int Presses { get; set; } = 1;
    /// <summary>The topmost node under the pointer.</summary>
    public Node? Target { get; set; }
}

// A component takes part in pointer events by these. An event goes to the topmost hit node and upwards to the first that takes it.
public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IScroll { void OnScroll(PointerEvent e); }
