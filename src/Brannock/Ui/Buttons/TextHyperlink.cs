namespace Brannock.Ui;

/// <summary>Opens the link of a text that is tapped.</summary>
public sealed class TextHyperlink : Component, IPointerClick
{
    [Inject] private Device m_device = null!;

    private Label m_text = null!;

    public void OnPointerClick(PointerEvent e)
    {
        if (m_text.LinkAt(e.World) is { } link) m_device.Open(link);
    }

    protected override void Awake() => m_text.Hit = true;
}
