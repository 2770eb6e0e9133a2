namespace Brannock.Accounts;

/// <param name="RawResult">The answer as JSON.</param>
public sealed record FacebookResult(string? RawResult = null, string? Error = null, bool Cancelled = false);

/// <summary>The service that knows the player's friends.</summary>
public interface IFacebookSDK
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }

    void Init(Action onComplete);

    void ActivateApp();

    void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<FacebookResult?> callback);

    void LogOut();

    void Query(string query, Action<FacebookResult?> callback);
}
