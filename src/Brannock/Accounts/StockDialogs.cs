/*
 * Builds the dialogs and floating texts, and shows the dialogs on one popup layer. Tell looks up
 * its texts here, where the parameters are filled in, and so passes useLocalizedText as false; Ask
 * hands over the bare keys.
 */
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>The dialogs and floating texts of the accounts, by their text keys.</summary>
public sealed class StockDialogs(
    ScreenManager screenManager, FloatingText.Factory floatingTexts, I18NBrannock i18N)
{
    public const string POPUP_LAYER = "ScreenSpace/Popup";

    public void Tell(string titleKey, string textKey, params string[] parameters) =>
        Show(new(null, null, i18N.Get(titleKey), i18N.Get(textKey, parameters), "button.ok", useLocalizedText: false));

    /// <summary>
    /// The cancel action is empty, so a caller is not told of a refusal.
    /// </summary>
    public void Ask(string titleKey, string textKey, Action onConfirm, string confirmKey = "", string cancelKey = "") =>
        Show(new(onConfirm, static () => { }, titleKey, textKey, confirmKey, cancelKey));

    public void Float(string key, float speed = 1) => floatingTexts.Create(new FloatingData(i18N.Get(key), speed: speed));

    private void Show(GenericScreenData data) => screenManager.Ask(data, POPUP_LAYER);
}
