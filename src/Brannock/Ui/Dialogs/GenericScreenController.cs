/*
 * Holds what a question consists of and turns it into the texts the screen shows. The screen talks
 * only to the controller, which reads the data on each access, so changed button texts or flags
 * take effect the next time they are read.
 */
using Brannock.Content;

namespace Brannock.Ui;

/// <summary>Without a cancel callback there is no cancel button; empty button texts give the usual ones.</summary>
/// <param name="useLocalizedText">Title and description are keys.</param>
/// <param name="closeOnApplicationPause">Counts as confirmed then.</param>
public sealed class GenericScreenData(
    Action? onConfirmCallback, Action? onCancelCallback, string title, string description, string confirmText = "", string cancelText = "",
    bool useLocalizedText = true, bool closeOnApplicationPause = false, bool automaticallyHide = true)
{
    public Action? OnConfirmCallback => onConfirmCallback;
    /// <summary>
    /// Null makes it a question with one answer: the screen hides the cancel button, ignores going
    /// back and lets Space and Enter confirm.
    /// </summary>
    public Action? OnCancelCallback => onCancelCallback;
    public string Title => title;
    public string Description => description;
    public string ConfirmText { get; set; } = confirmText;
    public string CancelText { get; set; } = cancelText;
    public bool UseLocalizedText { get; set; } = useLocalizedText;
    public bool CloseOnApplicationPause { get; set; } = closeOnApplicationPause;
    /// <summary>
    /// If false, a tap only runs the callback and the screen stays until something else hides it.
    /// </summary>
    public bool AutomaticallyHide { get; set; } = automaticallyHide;
    /// <summary>The green button is the one that cancels.</summary>
    public bool PrefersCancel { get; init; }
}

public sealed class GenericScreenController(GenericScreenData data, I18NBrannock i18n) : IScreenController
{
    public string TitleText => Localized(data.Title);
    public string DescriptionText => Localized(data.Description);
    /// <summary>
    /// Button texts are looked up as keys even when UseLocalizedText is false; that flag covers
    /// only title and description.
    /// </summary>
    public string ConfirmButtonText => i18n.Get(string.IsNullOrEmpty(data.ConfirmText) ? "button.confirm" : data.ConfirmText);
    public string CancelButtonText => i18n.Get(string.IsNullOrEmpty(data.CancelText) ? "button.cancel" : data.CancelText);
    public Action? OnConfirmCallback => data.OnConfirmCallback;
    public Action? OnCancelCallback => data.OnCancelCallback;
    public bool CloseOnApplicationPause => data.CloseOnApplicationPause;
    public bool AutomaticallyHide => data.AutomaticallyHide;
    public bool PrefersCancel => data.PrefersCancel;

    /// <summary>
    /// Texts already composed, such as ones with a number in them, pass unchanged when the flag is
    /// off.
    /// </summary>
    private string Localized(string text) => data.UseLocalizedText ? i18n.Get(text) : text;

    /// <summary>
    /// Each question gets its own controller, which is how the screen can tell a new question from
    /// the one just answered.
    /// </summary>
    public sealed class Factory : Factory<GenericScreenData, GenericScreenController>;
}
