namespace Brannock.Accounts;

/// <summary>A game service that knows who plays.</summary>
public interface ISocialPlatform
{
    bool IsAuthenticated { get; }
    string UserId { get; }
    string UserName { get; }

    /// <param name="silent">The player is not asked.</param>
    void Authenticate(bool silent, Action<bool> callback);

    void SignOut();
}
