/*
 * Ties a settings button to the sign-in manager and tells the outcome in a dialog. Awake decides
 * whether the button shows at first; success hides it, while a failure leaves it in place for
 * another try.
 */
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>The second sign-in. It hides where the platform has none, and once somebody is signed in.</summary>
public sealed class AppleSignInButton : Component
{
    private const string KEY = "screen.settings.apple_sign_in";

    private Button m_button = null!;

    [Inject] private AppleSignInManager m_appleSignInManager = null!;
    [Inject] private StockDialogs m_dialogs = null!;

    protected override void Awake()
    {
        m_button.AddListener(() => m_appleSignInManager.ManualSignIn(OnAppleSignInSuccess, OnAppleSignInFailure));
        Node.SetActive(m_appleSignInManager is { IsSupported: true, LoggedInUserID: AppleSignInManager.INVALID });
    }

    private void OnAppleSignInSuccess()
    {
        Node.SetActive(false);
        Tell("success");
    }

    private void OnAppleSignInFailure(string errorMessage)
    {
        Log.Error($"[SettingsScreen].[OnAppleSignInFailure] Error signing in to Apple: {errorMessage}");
        Tell("failure");
    }

    /// <summary>
    /// Hides the surrounding screen before the dialog is opened; a button that sits in no screen
    /// skips that step. The outcome becomes part of both text keys, as in "success_title".
    /// </summary>
    private void Tell(string outcome)
    {
        Node.GetInParents<IUIScreen>()?.Hide();
        m_dialogs.Tell($"{KEY}.{outcome}_title", $"{KEY}.{outcome}_message");
    }
}
