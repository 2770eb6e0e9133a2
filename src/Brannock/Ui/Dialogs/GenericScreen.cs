/*
 * Shows a question with a confirm button and, if there is a cancel callback, a cancel button. Ask
 * wraps the data in a new controller and shows it; ShowTexts then fills in texts, buttons and
 * looks, also on a refresh. Both buttons end in Answer, which runs the callback and hides the
 * screen if the same question is still there. While enabled, the screen also listens for the
 * program being paused, which can count as confirming.
 */
namespace Brannock.Ui;

/// <summary>A question with one or two answers.</summary>
public sealed class GenericScreen : UIScreen<GenericScreenController>
{
    private Label m_titleText = null!;
    private Label m_descriptionText = null!;
    private Label m_confirmButtonText = null!;
    private Label m_cancelButtonText = null!;
    private Button m_confirmButton = null!;
    private Button m_cancelButton = null!;

    /// <summary>
    /// Snapshots of the layout's two looks, taken in OnInit before ShowTexts can exchange them.
    /// Because they are never taken again, repeated refreshes cannot mix them up.
    /// </summary>
    private ButtonLook m_mainLook, m_otherLook;

    [Inject] private ProgramState m_program = null!;
    [Inject] private GenericScreenController.Factory m_controllers = null!;

    public void Ask(GenericScreenData question, string? sortingLayerName) =>
        Show(m_controllers.Create(question), sortingLayerName: sortingLayerName);

    protected override void OnInit()
    {
        (m_mainLook, m_otherLook) = (ButtonLook.Of(m_confirmButton), ButtonLook.Of(m_cancelButton));
        m_confirmButton.AddListener(OnConfirmClicked);
        m_cancelButton.AddListener(OnCancelClicked);
    }

    protected override void OnBeforeShow() => ShowTexts();

    protected override void OnRefresh() => ShowTexts();

    protected override void OnBack()
    {
        // Going back means cancelling, so a question without a cancel callback cannot be left this
        // way.
        if (Controller.OnCancelCallback is not null) OnCancelClicked();
    }

    protected override void OnEnable() => m_program.PauseChanged += OnApplicationPause;

    protected override void OnDisable() => m_program.PauseChanged -= OnApplicationPause;

    private void ShowTexts()
    {
        m_titleText.Text = Controller.TitleText;
        m_descriptionText.Text = Controller.DescriptionText;
        m_confirmButtonText.Text = Controller.ConfirmButtonText;
        m_cancelButtonText.Text = Controller.CancelButtonText;
        m_cancelButton.Node.SetActive(Controller.OnCancelCallback is not null);
        // Space and Enter confirm only when there is a single answer; with two, the player has to
        // choose.
        m_confirmButton.Node.Need<ContinueKeys>().Enabled = Controller.OnCancelCallback is null;
        // The main look goes to the preferred button. With PrefersCancel that is the cancel
        // button, and confirm gets the other look; the callbacks stay where they are.
        var (main, other) = Controller.PrefersCancel ? (m_cancelButton, m_confirmButton) : (m_confirmButton, m_cancelButton);
        m_mainLook.PutOn(main);
        m_otherLook.PutOn(other);
        main.Node.SetAsLast();
    }

    private void OnConfirmClicked() => Answer(Controller.OnConfirmCallback);

    private void OnCancelClicked() => Answer(Controller.OnCancelCallback);

    /// <summary>The answer may have led to another question on this screen, which then stays.</summary>
    private void Answer(Action? callback)
    {
        // A second tap while the screen is closing must not answer again.
        if (IsHiding) return;
        // The callback may ask another question and so replace Controller. The old one is kept to
        // read its AutomaticallyHide and to notice the replacement.
        var question = Controller;
        callback?.Invoke();
        if (question.AutomaticallyHide && Controller == question) Hide();
    }

    private void OnApplicationPause(bool isPaused)
    {
        // Only the start of a pause counts, and only for a visible question that has not been
        // answered and allows it.
        if (!isPaused || !IsShown || IsHiding || !Controller.CloseOnApplicationPause) return;
        Controller.OnConfirmCallback?.Invoke();
        // Hides at once and whatever AutomaticallyHide says, unlike an answer by tap.
        HideImmediate();
    }

    private readonly record struct ButtonLook(Sprite? Released, Sprite? Pressed, Vector2 Size, float TextSize)
    {
        public static ButtonLook Of(Button button) =>
            new(button.Node.Need<Picture>().Sprite, button.Pressed, button.Node.Rect!.Size, TextOf(button).LargestSize);

        public void PutOn(Button button)
        {
            (button.Node.Need<Picture>().Sprite, button.Pressed) = (Released, Pressed);
            (button.Node.Rect!.Size, TextOf(button).LargestSize) = (Size, TextSize);
        }

        /// <summary>
        /// Finds inactive labels too, as a cancel button may be hidden when its look is read or
        /// changed.
        /// </summary>
        private static Label TextOf(Button button) => button.Node.GetInChildren<Label>(withInactive: true)!;
    }
}
