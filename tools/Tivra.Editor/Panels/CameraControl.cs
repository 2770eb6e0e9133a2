/*
 * Works out a new pan position, adding m_delta for the left button and subtracting it for the
 * right one, and stores it in the current frame's data.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>Pans the view, and keeps the new place in the current frame.</summary>
public class CameraControl : Component
{
    private Vector2 m_delta = new(800, 0);
    private PlotPointController m_controller = null!;
    private Button m_leftButton = null!, m_rightButton = null!;

    protected override void Awake()
    {
        m_leftButton.AddListener(() => UpdatePosition(m_controller.panContainer.Position + m_delta));
        m_rightButton.AddListener(() => UpdatePosition(m_controller.panContainer.Position - m_delta));
    }

    protected virtual void UpdatePosition(Vector2 position)
    {
        ((PlotPointFrameData)m_controller.frames[m_controller.currentFrameIndex]).SetPanPosition(position);
        // Nothing here moves the container itself; setting the same frame again is what applies
        // the new position.
        m_controller.SetFrameIndex(m_controller.currentFrameIndex);
    }
}
