using Brannock.App;

namespace Brannock.Ui;

/// <summary>Keeps a button of the town from being pressed by a finger that moved the camera.</summary>
public sealed class DragTouchHandler : Component, IPointerDown, IPointerUp
{
    private const int FRAMES_WITHOUT_CLICK = 2;

    private Button? m_button;
    /// <summary>How far the camera may move, in units of the world.</summary>
    private float m_maxClickDistance = 1;
    private Vector2 m_pointerDownPosition;

    private Button Button => m_button ??= Node.Need<Button>();
    private Vector2 CameraPosition => Loop.Use<Cameras>().World.Node.WorldPosition;

    public void OnPointerDown(PointerEvent e)
    {
        if (e.Pointer == 0) m_pointerDownPosition = CameraPosition;
    }

    /// <summary>It is switched off, not greyed: nobody shall see it flicker.</summary>
    public void OnPointerUp(PointerEvent e)
    {
        if (!Button.Enabled || Vector2.Distance(CameraPosition, m_pointerDownPosition) <= m_maxClickDistance) return;
        Button.Enabled = false;
        Coroutiner.WaitFrames(FRAMES_WITHOUT_CLICK, () => Button.Enabled = true);
    }
}
