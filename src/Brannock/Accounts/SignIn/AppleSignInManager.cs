/*
 * Signs in through the platform's auth manager and keeps the returned user id in the preferences.
 * ManualSignIn asks outright, whereas TryAutomaticSignIn checks a stored id first, or tries a
 * quick login if there is none. Both store one pair of callbacks for RunCallBacks to use up, so a
 * second call before the answer replaces the first caller's pair. Answers are delivered by the
 * polling that Initialize starts, so it has to run first. Without an auth manager both calls fail
 * at once.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Accounts;

/// <summary>The second sign-in. Its user id stays among the save's preferences and is linked to nobody.</summary>
public sealed class AppleSignInManager(IPrefsManager prefsManager, IAppleAuthManager? authManager = null) : IInitializable
{
    public const string APPLE_USER_ID_KEY = "AppleUserId", INVALID = "INVALID";
    private const string SOURCE = "[AppleSignInManager]";

    private Action? m_onSuccess;
    private Action<string>? m_onFailure;

    public bool IsSupported => authManager is not null;
    /// <summary>
    /// Gives INVALID when no id is stored, so compare with that before using the result as an id.
    /// </summary>
    public string LoggedInUserID => prefsManager.Get(APPLE_USER_ID_KEY, INVALID);

    public void Initialize()
    {
        if (IsSupported) Coroutiner.DoCoroutine(DeliverAnswers());
    }

    public void ManualSignIn(Action? onSuccess, Action<string>? onFailure)
    {
        (m_onSuccess, m_onFailure) = (onSuccess, onFailure);
        if (authManager is null) FailAsUnsupported(nameof(ManualSignIn));
        else authManager.LoginWithAppleId(OnCredential, error => Fail("[OnManualSignInFailure] Sign in with Apple failed:", error));
    }

    public void TryAutomaticSignIn(Action? onSuccess, Action<string>? onFailure)
    {
        (m_onSuccess, m_onFailure) = (onSuccess, onFailure);
        if (authManager is null) FailAsUnsupported(nameof(TryAutomaticSignIn));
        else if (!prefsManager.Has(APPLE_USER_ID_KEY)) AttemptQuickLogin();
        else
            authManager.GetCredentialState(LoggedInUserID, OnCredentialState,
                error => Fail("[CheckCredentialStatusForUserIdFailure] Error while trying to get credential state", error));
    }

    private IEnumerator DeliverAnswers()
    {
        while (true)
        {
            // Polled once a second, so an answer can reach its callback about a second late.
            authManager!.Update();
            yield return Wait.Seconds(1);
        }
    }

    private void OnCredentialState(CredentialState state)
    {
        // A dead id is deleted first, so that the next automatic try skips the check. A revoked
        // one then ends in failure, while one that is not found goes on to a quick login, which
        // can store a new id.
        if (state is CredentialState.Revoked or CredentialState.NotFound) prefsManager.Delete(APPLE_USER_ID_KEY);
        if (state == CredentialState.Revoked) RunCallBacks(false, "Revoked");
        else if (state == CredentialState.Authorized) Succeed();
        else if (state == CredentialState.NotFound) AttemptQuickLogin();
    }

    private void AttemptQuickLogin() =>
        authManager!.QuickLogin(OnCredential, error => Fail("[OnAttemptQuickLoginFailure] Quick Login Failed", error));

    private void OnCredential(AppleCredential credential)
    {
        if (credential.IsPassword) Log.Warning($"{SOURCE}.[OnAttemptQuickLoginSuccess] Received password credential!");
        prefsManager.Set(APPLE_USER_ID_KEY, credential.User);
        Succeed();
    }

    private void Succeed()
    {
        // Set after each success, so that a later withdrawal removes the stored id too.
        authManager!.SetCredentialsRevokedCallback(OnRevoked);
        RunCallBacks(true, "");
    }

    private void OnRevoked(string result)
    {
        Log.Info($"{SOURCE}.[AddRevokedCredentialsCallback] Received revoked callback: {result}.");
        prefsManager.Delete(APPLE_USER_ID_KEY);
        authManager!.SetCredentialsRevokedCallback(null);
    }

    private void FailAsUnsupported(string operation)
    {
        Log.Error($"{SOURCE}.[{operation}] Unsupported.");
        RunCallBacks(false, "Unsupported");
    }

    private void Fail(string what, AppleError error)
    {
        Log.Error($"{SOURCE}.{what} {error.Code} {error.Text}.");
        RunCallBacks(false, error.Text);
    }

    private void RunCallBacks(bool success, string message)
    {
        // The fields are emptied before the call, so a callback may start another sign-in without
        // its new pair being wiped.
        var (onSuccess, onFailure) = (m_onSuccess, m_onFailure);
        (m_onSuccess, m_onFailure) = (null, null);
        if (success) onSuccess?.Invoke();
        else onFailure?.Invoke(message);
    }
}
