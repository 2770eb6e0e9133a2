namespace Brannock.Ui;

/// <summary>Takes the taps that are meant for a screen while that comes or goes.</summary>
public sealed class UIScreenBlocker : Graphic, IPointerDown, IPointerClick
{
    /// <summary>Over all parts of its screen and below the next one.</summary>
    private const short ORDER_OVER_SCREEN = 9;

    private Canvas m_canvas = null!;
    private Canvas m_screen = null!;

    public static UIScreenBlocker Over(Node screen)
    {
        var node = new Node(nameof(UIScreenBlocker)) { Rect = new LayoutRect(), ActiveSelf = false };
        var blocker = node.Add(new UIScreenBlocker { Hit = true, m_canvas = node.Add<Canvas>(), m_screen = screen.Need<Canvas>() });
        screen.AddChild(node);
        return blocker;
    }

    public void SetActive(bool value)
    {
        (m_canvas.Layer, m_canvas.Order) = (m_screen.Layer, (short)(m_screen.Order + ORDER_OVER_SCREEN));
        Node.SetActive(value);
    }

    public override bool Contains(Vector2 world) =>
        m_screen.Node.GetAllInChildren<Graphic>().Exists(g => g != this && g.Hit && g.Contains(world));

    public void OnPointerDown(PointerEvent e) { }

    public void OnPointerClick(PointerEvent e) { }

    protected override void Draw(IPainter painter) { }
}
