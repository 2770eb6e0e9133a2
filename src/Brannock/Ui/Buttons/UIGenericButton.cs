namespace Brannock.Ui;

/// <summary>A balloon button: an icon, a sound and a callback.</summary>
public sealed class UIGenericButton : Component
{
    [Inject] private AudioManager m_audioManager = null!;

    private Button m_button = null!;
    private Picture? m_icon = null;
    private Action? m_onClickCallback;

    /// <summary>The sound of a tap.</summary>
    public string OnClickEvent { get; set; } = "";

    public void SetOnClickCallback(Action? callback) => m_onClickCallback = callback;

    /// <param name="offset">What stays free at the left and at the right.</param>
    public void SetIcon(Sprite? sprite, Vector2 offset, Color color)
    {
        if (m_icon is null)
        {
            Log.Warning("[WARNING] Try set sprite on a button with no instance!");
            return;
        }
        (m_icon.Sprite, m_icon.Color) = (sprite, color);
        var rect = m_icon.Node.Rect!;
        rect.SizeDelta = rect.SizeDelta with { X = -offset.X - offset.Y };
        rect.Position = rect.Position with { X = offset.X * (1 - rect.Pivot.X) - offset.Y * rect.Pivot.X };
    }

    protected override void Awake() => m_button.AddListener(() =>
    {
        m_audioManager.PostEvent(OnClickEvent);
        m_onClickCallback?.Invoke();
    });
}
