namespace Brannock.Ui;

/// <summary>Lies over a screen while that comes or goes, and takes the taps that are meant for it.</summary>
public sealed class UIScreenBlocker : Component, IPointerDown, IPointerClick
{
    /// <summary>Over all parts of its screen and below the next one.</summary>
    private const short ORDER_OVER_SCREEN = 9;

    private Canvas m_canvas = null!;
    private Canvas m_screen = null!;

    public static UIScreenBlocker Over(Node screen)
    {
        var node = new Node(nameof(UIScreenBlocker)) { Rect = new LayoutRect().Fill(), ActiveSelf = false };
        node.Add<HitArea>();
        var blocker = node.Add(new UIScreenBlocker { m_canvas = node.Add<Canvas>(), m_screen = screen.Need<Canvas>() });
        screen.AddChild(node);
        return blocker;
    }

    public void SetActive(bool value)
    {
        (m_canvas.Layer, m_canvas.Order) = (m_screen.Layer, (short)(m_screen.Order + ORDER_OVER_SCREEN));
        Node.SetActive(value);
    }

    public void OnPointerDown(PointerEvent e) { }

    public void OnPointerClick(PointerEvent e) { }
}
