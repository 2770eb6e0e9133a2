/*
 * Switches an action button between a base and a disabled look, and its taps between the action
 * and an explanation. SetBase and SetDisabled both pass through Show, which changes sprites and
 * text colours only when the look really changes. The action is remembered here even while the
 * explanation is attached to the button, and m_explains tells which of the two is there.
 * MultiColorImage is a simpler companion that only tints a picture.
 */
namespace Brannock.Ui;

/// <summary>An action button with a second look for "not now". A tap can say why while it has that look.</summary>
public sealed class MultiColorButton : Component
{
    private Sprite? m_baseSprite;
    private Sprite? m_basePressedSprite;
    private Sprite? m_disabledSprite = null;
    private Sprite? m_disabledPressedSprite = null;
    private Color m_disabledColor = Color.White;
    private Color m_pressedColor = new(200, 200, 200);
    private Color m_textBaseColor = Color.White;
    private Color m_textDisabledColor = Color.White;
    private Label[] m_textsToIgnore = [];

    private enum Look { Unknown, Base, Disabled }

    private Action? m_onClickCallback, m_disabledCallback;
    private Button? m_button;
    private Picture? m_image;
    private Label[] m_texts = [];
    /// <summary>
    /// Begins as Unknown, so the first call of Show is never skipped as a repetition.
    /// </summary>
    private Look m_look;
    /// <summary>
    /// True while the explanation has taken the action's place on the button.
    /// </summary>
    private bool m_explains;

    public Button Button => m_button ??= Node.Need<Button>();
    public Picture? Image => m_image ??= Node.GetInChildren<Picture>(withInactive: true);
    /// <summary>
    /// The labels are searched once and then kept; an empty result is not kept, so the search is
    /// repeated on the next access.
    /// </summary>
    public IReadOnlyList<Label> Text => m_texts.Length > 0 ? m_texts : m_texts = [.. Node.GetAllInChildren<Label>(withInactive: true)];

    public void SetBase()
    {
        Button.Interactable = true;
        Show(Look.Base, m_baseSprite, m_basePressedSprite, m_textBaseColor);
        // Listeners are touched only if an explanation replaced them; otherwise those added
        // directly to the button stay.
        if (m_explains) RestoreListener();
    }

    /// <param name="onDisabledButtonClickCallback">Answers taps; without it the button takes none.</param>
    public void SetDisabled(Action? onDisabledButtonClickCallback = null)
    {
        Show(Look.Disabled, m_disabledSprite, m_disabledPressedSprite, m_textDisabledColor);
        Button.Interactable = onDisabledButtonClickCallback is not null;
        // Nothing to attach without a callback, and the same explanation is not attached twice
        // when SetDisabled is called repeatedly.
        if (onDisabledButtonClickCallback is null || (m_explains && m_disabledCallback == onDisabledButtonClickCallback)) return;
        (m_explains, m_disabledCallback) = (true, onDisabledButtonClickCallback);
        Button.SetListener(onDisabledButtonClickCallback);
    }

    public void SetListener(Action? callback)
    {
        m_onClickCallback = callback;
        RestoreListener();
    }

    public void AddListener(Action callback)
    {
        // Several callbacks are joined into one delegate, which RestoreListener attaches as a
        // single listener.
        m_onClickCallback += callback;
        RestoreListener();
    }

    public void RemoveListener(Action callback)
    {
        m_onClickCallback -= callback;
        RestoreListener();
    }

    public void RestoreListener()
    {
        m_explains = false;
        // Clears the explanation or the previous action first, since adding to it would run both
        // on one tap. Listeners others added to the button go as well.
        Button.RemoveAllListeners();
        if (m_onClickCallback is not null) Button.AddListener(m_onClickCallback);
    }

    protected override void Awake()
    {
        Button.NormalColor = Button.HighlightedColor = Button.SelectedColor = Color.White;
        (Button.PressedColor, Button.DisabledColor) = (m_pressedColor, m_disabledColor);
    }

    private void Show(Look look, Sprite? sprite, Sprite? pressed, Color textColor)
    {
        if (m_look == look) return;
        // The layout's sprites must be saved before the first change overwrites them. If that
        // first look is the base one, the caller passed the fields while they were still empty, so
        // the arguments are replaced too.
        if (m_look == Look.Unknown && m_baseSprite is null)
        {
            // What the layout gave to the button itself
            (m_baseSprite, m_basePressedSprite) = (Image?.Sprite, Button.Pressed);
            if (look == Look.Base) (sprite, pressed) = (m_baseSprite, m_basePressedSprite);
        }
        m_look = look;
        // A look without a sprite keeps the current picture, and the pressed sprite with it; the
        // text colours change all the same.
        if (sprite is not null && Image is { } image) (Button.Pressed, image.Sprite) = (pressed, sprite);
        foreach (var text in Text)
            if (Array.IndexOf(m_textsToIgnore, text) < 0) text.Color = textColor;
    }
}

/// <summary>A picture that goes grey together with its button.</summary>
public sealed class MultiColorImage : Component
{
    private Color m_baseColor = Color.White;
    private Color m_disabledColor = InGameColors.GREYED_OUT;

    public void SetBase() => Show(m_baseColor);

    public void SetDisabled() => Show(m_disabledColor);

    private void Show(Color color)
    {
        // Without a picture on the node the call does nothing.
        if (Get<Picture>() is { } image) image.Color = color;
    }
}
