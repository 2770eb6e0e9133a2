/*
 * Draws one tab in its selected or normal form and passes taps to the group above it. The group
 * calls Select and Deselect, which both end in Show; that swaps backgrounds, resizes the tab,
 * moves the icon and raises the matching event. Awake must have run before, because it records the
 * icon's resting place. A tab locked by SetInteractable still receives taps, but reports them
 * through OnClickDisabled instead of going to the group.
 */
using Brannock.App;
using Brannock.Content;

namespace Brannock.Ui;

/// <summary>A tab. Selected it is larger and shows its name; its group decides which one that is.</summary>
public class UISelectableButton : Component
{
    private const string EVENT_VARIANT = "_event";
    private const float MOVE_TIME = 0.15f, SELECTED_ICON_SCALE = 1.14f;
    private static readonly Vector2 s_selectedSize = new(264, 140), s_normalSize = new(153, 129), s_selectedIconShift = new(0, 44);

    [Inject] private ContentIdentity m_identity = null!;
    [Inject] private I18NBrannock m_i18n = null!;

    private Button m_button = null!;
    private Picture m_icon = null!;
    private Label? m_text = null;
    private string m_customKey = "";
    private Node? m_normalBackground = null;
    private Node? m_eventNormalBackground = null;
    private Node? m_selectedBackground = null;
    private bool m_isInteractable = true;
    private UISelectableGroup? m_selectableGroup;
    /// <summary>
    /// The icon's position in the layout, from which both forms are calculated.
    /// </summary>
    private Vector2 m_iconPlace;

    public bool HideTextOnUnselect { get; set; } = true;
    public Button Button => m_button;
    /// <summary>
    /// Both the tab's own lock and the button's state must allow it; the group refuses a tab for
    /// which this is false.
    /// </summary>
    public bool IsInteractable => m_isInteractable && m_button.Interactable;
    public bool IsSelected { get; private set; }
    protected Picture Icon => m_icon;
    protected UISelectableGroup? Group => m_selectableGroup;

    public event Action? OnSelect;
    public event Action? OnDeselect;
    /// <summary>A locked tab was tapped.</summary>
    public event Action? OnClickDisabled;

    public virtual void Select() => Show(isSelected: true, OnSelect);

    public virtual void Deselect() => Show(isSelected: false, OnDeselect);

    public void SetInteractable(bool isInteractable)
    {
        // Only the flag and the colours change. The button itself stays interactable, otherwise a
        // tap on a locked tab could not raise OnClickDisabled.
        m_isInteractable = isInteractable;
        m_icon.Color = isInteractable ? Color.White : m_button.DisabledColor;
        if (m_button.Target is { } image) image.Color = isInteractable ? m_button.NormalColor : m_button.DisabledColor;
    }

    public void SetIcon(Sprite? sprite) => m_icon.Sprite = sprite;

    protected override void Awake()
    {
        m_selectableGroup = Node.GetInParents<UISelectableGroup>();
        m_button.AddListener(OnClickButton);
        m_iconPlace = m_icon.Node.Rect!.Position;
        SetText();
    }

    private void Show(bool isSelected, Action? notice)
    {
        // An event uses its own normal background if the layout has one; the selected background
        // is shared.
        var normal = m_identity.IsEvent && m_eventNormalBackground is not null ? m_eventNormalBackground : m_normalBackground;
        // All three are visited so that the unused ones are switched off. If the chosen one is
        // missing, none is shown.
        foreach (var background in (Node?[])[m_normalBackground, m_eventNormalBackground, m_selectedBackground])
            background?.SetActive(background == (isSelected ? m_selectedBackground : normal));
        m_text?.Node.SetActive(isSelected || !HideTextOnUnselect);
        Node.Rect!.Size = isSelected ? s_selectedSize : s_normalSize;
        // Ends a move still under way, so that two tweens do not pull at the icon. The target is
        // counted from the resting place, so repeated selection cannot add up the shift of 44.
        Loop.Use<Tweens>().Kill(m_icon.Node);
        Tween.Anchored(m_icon.Node, m_iconPlace + (isSelected ? s_selectedIconShift : default), MOVE_TIME);
        Tween.Scale(m_icon.Node, isSelected ? SELECTED_ICON_SCALE : 1, MOVE_TIME);
        // Listeners run before IsSelected is updated and therefore still read the previous value.
        notice?.Invoke();
        IsSelected = isSelected;
    }

    private void SetText()
    {
        if (m_text is null) return;
        if (m_customKey.Length == 0)
        {
            Log.Warning($"{Node.Name} custom key doesn't exist.");
            return;
        }
        // During an event the key with "_event" added is preferred, but only if such a text
        // exists; otherwise the plain key serves.
        var isEventText = m_identity.IsEvent && m_i18n.Has(m_customKey + EVENT_VARIANT);
        m_text.Text = m_i18n.Get(isEventText ? m_customKey + EVENT_VARIANT : m_customKey);
    }

    private void OnClickButton()
    {
        if (m_isInteractable) m_selectableGroup?.SetSelected(this);
        else OnClickDisabled?.Invoke();
    }
}
