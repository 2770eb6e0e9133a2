/*
 * Shows a message box with a confirm button and an optional cancel button. The caller puts texts
 * and callbacks into the data, the controller hands them on, and Show copies the texts to the
 * labels and wires the buttons. A click hides the popup first and then calls the callback of the
 * controller shown last. The installer makes the single popup inside the scene that is current
 * when it is first resolved.
 */
using Autofac;

namespace Brannock.Ui;

/// <summary>Fired whenever the popup opens: who downloads below it, stops.</summary>
public sealed record OnLoadingScreenPopupShowSignal;

/// <summary>Texts are shown as they are. Without a cancel callback there is no cancel button.</summary>
public sealed class LoadingScreenPopupData(
    Action? cancelCallback, Action? confirmCallback, string title, string topMessage, string bottomMessage, string cancelText,
    string confirmText)
{
    public Action? ConfrimCallback { get; set; } = confirmCallback;
    public Action? CancelCallback { get; set; } = cancelCallback;
    public string TopMessage { get; set; } = topMessage;
    public string BottomMessage { get; set; } = bottomMessage;
    public string Title { get; set; } = title;
    public string ConfirmText { get; set; } = confirmText;
    public string CancelText { get; set; } = cancelText;
}

public sealed class LoadingScreenPopupController(LoadingScreenPopupData data)
{
    /// <summary>
    /// Read through to the data at each access, so a callback replaced while the popup is open
    /// still counts at the click, whereas the texts were copied by Show.
    /// </summary>
    public Action? ConfirmCallback => data.ConfrimCallback;
    public Action? CancelCallback => data.CancelCallback;
    public string Title => data.Title;
    public string TopMessage => data.TopMessage;
    public string BottomMessage => data.BottomMessage;
    public string ConfirmText => data.ConfirmText;
    public string CancelText => data.CancelText;

    public sealed class Factory : Factory<LoadingScreenPopupData, LoadingScreenPopupController>;
}

/// <summary>The message box over the loading screen, before there are any other screens.</summary>
public sealed class LoadingScreenPopup : Component
{
    private Button m_cancelButton = null!;
    private Button m_confirmButton = null!;
    private Label m_cancelText = null!;
    private Label m_confirmText = null!;
    private Label m_titleText = null!;
    private Label m_topMessageText = null!;
    private Label m_bottomMessageText = null!;

    [Inject] private Sounds m_sounds = null!;
    [Inject] private SignalBus m_signalBus = null!;

    private LoadingScreenPopupController m_LoadingScreenPopupController = null!;

    /// <summary>The sound of the confirm button.</summary>
    public string Event { get; set; } = "";

    public void Show(LoadingScreenPopupController loadingScreenPopupController)
    {
        var controller = m_LoadingScreenPopupController = loadingScreenPopupController;
        // Fired before anything on the popup changes, so subscribers are told while it may still
        // be hidden.
        m_signalBus.Fire<OnLoadingScreenPopupShowSignal>();
        // A popup that is still open must not answer twice
        m_confirmButton.SetListener(OnClickConfirm);
        m_cancelButton.SetListener(OnClickCancel);
        m_cancelButton.Node.SetActive(controller.CancelCallback is not null);
        m_titleText.Text = controller.Title;
        m_topMessageText.Text = controller.TopMessage;
        m_bottomMessageText.Text = controller.BottomMessage;
        m_cancelText.Text = controller.CancelText;
        m_confirmText.Text = controller.ConfirmText;
        Node.SetActive(true);
        // A message that is null, empty or only spaces hides its label.
        m_bottomMessageText.Node.SetActive(!string.IsNullOrWhiteSpace(controller.BottomMessage));
    }

    public void Hide()
    {
        m_confirmButton.RemoveAllListeners();
        m_cancelButton.RemoveAllListeners();
        Node.SetActive(false);
    }

    private void OnClickConfirm()
    {
        // Hidden before the callback runs, so a callback that calls Show again leaves the new
        // message open with its listeners in place.
        Hide();
        m_LoadingScreenPopupController.ConfirmCallback?.Invoke();
        // Comes after the callback, so the sound isn't played if that throws.
        m_sounds.Post(Event);
    }

    private void OnClickCancel()
    {
        Hide();
        m_LoadingScreenPopupController.CancelCallback?.Invoke();
    }
}

public sealed class LoadingScreenPopupInstaller : Module
{
    private const string LAYOUT = "screens/loading_popup";

    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<LoadingScreenPopupController.Factory>().SingleInstance();
        builder.Register(static c =>
        {
            // The popup hangs below the "Interface" node of this scene, so a current scene must
            // exist by the time the popup is resolved.
            var scene = c.Resolve<Loop>().Scenes.Current!;
            return c.Resolve<Instantiator>().CreateLayout<LoadingScreenPopup>(LAYOUT, scene.Root.Find("Interface"));
        }).SingleInstance();
    }
}
