using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>A jar on a shelf. A tap puts it in focus, where it stands out over the room's overlay.</summary>
public sealed class UIMementoObject : Component
{
    private const int FOCUS_ORDER = 9;

    private string m_stageId = "";
    private string m_selectSound = "";
    private Picture m_icon = null!;
    private Button m_button = null!;
    private Node m_shine = null!;

    [Inject] private MementoCollection m_collection = null!;
    [Inject] private AudioManager m_audioManager = null!;

    public string StageId => m_stageId;
    public Picture Image => m_icon;

    public bool IsAvailable() => m_collection.IsAvailable(m_stageId);

    /// <summary>Shows the jar, won or locked. False when its stage has none.</summary>
    public bool ShowArt()
    {
        m_icon.Sprite = m_collection.GetSprite(m_stageId);
        Node.SetActive(m_icon.Sprite is not null);
        return Node.ActiveSelf;
    }

    public void SetFocused(bool isFocused)
    {
        var (own, screen) = (Node.GetOrAdd<Canvas>(), Node.GetInParents<IUIScreen>()!.Canvas);
        (own.OverrideSorting, own.Layer, own.Order) = (isFocused, screen.Layer, (short)(screen.Order + FOCUS_ORDER));
        m_button.Interactable = !isFocused;
        m_shine.SetActive(isFocused);
    }

    protected override void Awake() => m_button.AddListener(() =>
    {
        Node.GetInParents<UIMementoRoom>()!.SetFocusedObject(this);
        m_audioManager.PostEvent(m_selectSound);
    });
}
