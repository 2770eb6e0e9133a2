namespace Brannock.Accounts;

public enum CredentialState { Revoked, Authorized, NotFound, Transferred }

public sealed record AppleCredential(string User, bool IsPassword = false);

public sealed record AppleError(int Code, string Text);

/// <summary>The platform's side of the second sign-in. A desktop has none.</summary>
public interface IAppleAuthManager
{
    void LoginWithAppleId(Action<AppleCredential> onSuccess, Action<AppleError> onFailure);

    void QuickLogin(Action<AppleCredential> onSuccess, Action<AppleError> onFailure);

    void GetCredentialState(string userId, Action<CredentialState> onSuccess, Action<AppleError> onFailure);

    void SetCredentialsRevokedCallback(Action<string>? callback);

    /// <summary>Delivers the answers that have arrived.</summary>
    void Update();
}
