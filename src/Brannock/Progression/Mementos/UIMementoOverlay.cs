namespace Brannock.Progression;

/// <summary>Dims the room behind a focused jar. A press on it clears the focus.</summary>
public sealed class UIMementoOverlay : Component, IPointerDown
{
    public void OnPointerDown(PointerEvent e) => Node.GetInParents<UIMementoRoom>()!.SetFocusedObject(null);
}
