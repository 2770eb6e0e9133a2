namespace Tivra.Tools.Common;

/// <summary>A text with a tick or a cross. The marks are pictures, since the font has none.</summary>
public sealed class MarkedLine : Component
{
    private Label m_lineText = null!;
    private Node m_tick = null!, m_cross = null!;

    public void Show(string text, bool isMet)
    {
        m_lineText.Text = text;
        m_tick.SetActive(isMet);
        m_cross.SetActive(!isMet);
    }
}
