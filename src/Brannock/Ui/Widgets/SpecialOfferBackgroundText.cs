using Brannock.Content;

namespace Brannock.Ui;

/// <summary>A line of text that repeats and runs sideways without end. Its label is the one beside it; the parent masks it.</summary>
public sealed class SpecialOfferBackgroundText : Component
{
    private const int COPIES = 8;

    [Inject] private I18NBrannock m_i18N = null!;

    private string m_currentText = "";
    private float m_copyWidth;
    private float m_offset;

    /// <summary>The text that it shows from the start; empty when the code sets one.</summary>
    public string TextKey { get; set; } = "";
    public bool GoToTheRight { get; set; }
    /// <summary>Interface units a second.</summary>
    public float Speed { get; set; } = 120;

    private Label Text => Node.Need<Label>();

    public void SetTextInfo(string key, Color newColor)
    {
        m_currentText = m_i18N.Get(key);
        Text.Color = newColor;
        UpdateMovingText();
    }

    /// <summary>Lays the copies out and starts from the beginning.</summary>
    public void UpdateMovingText()
    {
        Text.Text = m_currentText;
        var oneCopy = Text.PreferredSize().X;
        Text.Text = string.Join("   ", Enumerable.Repeat(m_currentText, COPIES));
        m_copyWidth = (Text.PreferredSize().X - oneCopy) / (COPIES - 1);
        Node.Rect!.SizeDelta = Node.Rect.SizeDelta with { X = m_copyWidth * COPIES };
        m_offset = 0;
    }

    protected override void Start()
    {
        if (TextKey.Length > 0) SetTextInfo(TextKey, Text.Color);
    }

    protected override void Update()
    {
        if (m_copyWidth <= 0) return;
        m_offset = (m_offset + (Speed * Time.Delta)) % m_copyWidth;
        Node.Rect!.Position = Node.Rect.Position with { X = GoToTheRight ? m_offset : -m_offset };
    }
}
