/*
 * Implements both pointer interfaces anew, so that a press or release first gets the button's
 * inherited handling and then runs the callback.
 */
namespace Brannock.Ui;

/// <summary>A button that also tells when it is held and let go.</summary>
public sealed class UIButton : Button, IPointerDown, IPointerUp
{
    private Action? m_pointerDownCallback, m_pointerUpCallback;

    /// <summary>
    /// There is one callback for each direction: a new one replaces the old, and null removes it.
    /// </summary>
    public void SetPointerDownCallback(Action? callback) => m_pointerDownCallback = callback;

    public void SetPointerUpCallback(Action? callback) => m_pointerUpCallback = callback;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        OnPointerDown(e);
        m_pointerDownCallback?.Invoke();
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        OnPointerUp(e);
        m_pointerUpCallback?.Invoke();
    }
}
