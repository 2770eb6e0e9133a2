using Brannock.App;
using Brannock.Story;
using Microsoft.Xna.Framework.Input;

namespace Brannock.World;

/// <summary>
/// Scrolls the town with a finger or the mouse, with its wheel and with the arrow keys, and lets it run on when it is let
/// go. It stands above all that can be pressed in the town, so that a drag may start there as well.
/// </summary>
public sealed class CameraMover : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    private const float DRAG_SENSIBILITY_DEFAULT_VALUE = 20, DRAG_SPEED_DEAFAULT_VALUE = 10, DRAG_DECELERATION_DEFAULT_VALUE = 1;
    private const string DRAG_SENSIBILITY = "drag_sensibility_android", DRAG_SPEED = "drag_speed_android";
    private const string DRAG_DECELERATION = "drag_deceleration_android";
    private const float CLOSE_ENOUGH = 0.001f;

    /// <summary>World units for a notch of the wheel, and for a press of a key.</summary>
    private const float NOTCH = 2.5f, KEY = 4;

    private TamselCamera m_camera = null!;

    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private InterfaceAttention m_attention = null!;

    private float m_dragEndSensibility, m_dragEndSpeed, m_dragEndDeceleration;
    private bool m_ignoreDragEnd, m_dragging, m_dragEnd;
    private double m_lastTime;
    private float m_dragStartPosition;
    /// <summary>The height to which the camera runs on.</summary>
    private float m_lastDragForce;

    /// <summary>While true the player can't scroll.</summary>
    public bool IgnoreDragEnd
    {
        get => m_ignoreDragEnd;
        set => (m_ignoreDragEnd, m_dragging) = (value, false);
    }

    public float DragEndSensibility { get => IgnoreDragEnd ? 0 : m_dragEndSensibility; set => m_dragEndSensibility = value; }
    public float DragEndSpeed { get => IgnoreDragEnd ? 0 : m_dragEndSpeed; set => m_dragEndSpeed = value; }
    public float DragEndDeceleration { get => IgnoreDragEnd ? 0 : m_dragEndDeceleration; set => m_dragEndDeceleration = value; }

    private bool IsLocked => IgnoreDragEnd || m_attention.IsTaken;

    public void OnPotentialDrag(PointerEvent e) => m_dragEnd = false;

    public void OnBeginDrag(PointerEvent e)
    {
        if (IsLocked) return;
        (m_dragging, m_dragEnd, m_dragStartPosition, m_lastTime) = (true, false, e.Position.Y, Time.RealNow);
    }

    public void OnDrag(PointerEvent e)
    {
        if (!m_dragging) return;
        var way = (e.Position.Y - m_dragStartPosition) / m_camera.MainCamera.Screen.Y * 2 * m_camera.MainCamera.HalfHeight;
        var seconds = (float)(Time.RealNow - m_lastTime);
        (m_dragStartPosition, m_lastTime) = (e.Position.Y, Time.RealNow);
        if (IsLocked) return;
        m_camera.Height = m_camera.Clamp(m_camera.Height - way);
        m_lastDragForce = m_camera.Clamp(m_camera.Height - way * seconds * DragEndSensibility);
    }

    public void OnEndDrag(PointerEvent e)
    {
        m_dragEnd = m_dragging;
        m_dragging = false;
    }

    public void OnScroll(PointerEvent e) => RunOn(e.Scroll.Y * NOTCH);

    protected override void Awake()
    {
        m_dragEndSensibility = m_settingsReader.Get(DRAG_SENSIBILITY, DRAG_SENSIBILITY_DEFAULT_VALUE);
        m_dragEndSpeed = m_settingsReader.Get(DRAG_SPEED, DRAG_SPEED_DEAFAULT_VALUE);
        m_dragEndDeceleration = m_settingsReader.Get(DRAG_DECELERATION, DRAG_DECELERATION_DEFAULT_VALUE);
    }

    protected override void Update()
    {
        if (IsLocked)
        {
            m_dragEnd = false;
            return;
        }
        var pointers = Loop.Use<Pointers>();
        foreach (var key in pointers.Frame.Pressed)
            if (key is Keys.Up or Keys.Down && pointers.Exempt is null) RunOn(key == Keys.Up ? KEY : -KEY);
        if (!m_dragEnd) return;
        var remaining = MathF.Pow(1 - Math.Clamp(Time.Delta * DragEndSpeed, 0, 1), DragEndDeceleration);
        m_camera.Height = float.Lerp(m_camera.Height, m_lastDragForce, 1 - remaining);
        m_dragEnd = MathF.Abs(m_camera.Height - m_lastDragForce) >= CLOSE_ENOUGH;
    }

    private void RunOn(float way)
    {
        if (IsLocked) return;
        m_lastDragForce = m_camera.Clamp((m_dragEnd ? m_lastDragForce : m_camera.Height) + way);
        m_dragEnd = true;
    }
}
