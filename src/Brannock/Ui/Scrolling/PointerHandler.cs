/*
 * Passes a click on to one stored callback; while disabled it drops the click but keeps the
 * callback.
 */
namespace Brannock.Ui;

/// <summary>Calls back when it is tapped, unless it is switched off.</summary>
public sealed class PointerHandler : Component, IPointerClick
{
    private Action? m_onClickCallback;
    private bool m_isDisabled;

    /// <summary>
    /// Replaces the callback set before; they do not add up.
    /// </summary>
    public void SetOnClickCallback(Action callback) => m_onClickCallback = callback;

    public void RemoveOnClickCallback() => m_onClickCallback = null;

    public void DisableBehaviour() => m_isDisabled = true;

    public void ActivateBehaviour() => m_isDisabled = false;

    public void OnPointerClick(PointerEvent e)
    {
        if (!m_isDisabled) m_onClickCallback?.Invoke();
    }
}
