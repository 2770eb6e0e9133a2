/*
 * Holds the part of a sign-in that the services share. SignIn only stores the callbacks; the
 * subclass asks its service and must bring the answer to OnSignInResult, which records it, offers
 * the service's name as nickname and then runs one of the two callbacks. Until Authenticated is
 * true, the getters log an error and give an empty string or null.
 */
using Skelmir.Models.Enums;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>Signs in to a game service. A player without a nickname gets the name from there.</summary>
public abstract class BaseSocialManager(ISocialPlatform platform, SkelmirSDK skelmir)
{
    private const string RESULT = "[BaseSocialManager].[OnSignInResult]";

    private Action? m_onSuccess, m_onFailure;

    public bool Authenticated { get; protected set; }
    public abstract SocialMediaPlatform MediaPlatform { get; }

    protected ISocialPlatform Platform => platform;
    /// <summary>
    /// Turns true with the first result, good or bad, and stays so; iOSSocialManager uses it to
    /// avoid asking twice.
    /// </summary>
    protected bool WasAlreadyRequested { get; private set; }

    public virtual string GetUsername() => IsSignedIn(nameof(GetUsername), "username") ? platform.UserName.Trim() : "";

    public virtual string GetID() => IsSignedIn(nameof(GetID), "user ID") ? platform.UserId : "";

    public virtual ISocialPlatform? GetPlatform() => IsSignedIn(nameof(GetPlatform), "user Social Platform") ? platform : null;

    public abstract void SignOut();

    /// <summary>Stores the callbacks; a subclass then asks its service.</summary>
    public virtual void SignIn(Action? onSuccess, Action? onFailure, bool silent)
    {
        Log.Info("[BaseSocialManager].[SignIn] Starting sign in...");
        (m_onSuccess, m_onFailure) = (onSuccess, onFailure);
    }

    public void OnSignInResult(bool success)
    {
        WasAlreadyRequested = true;
        Log.Info($"{RESULT} Sign in success: {success}");
        // Must be set before GetUsername, which would otherwise log an error and return an empty
        // name.
        Authenticated = success;
        if (success) OfferNickname(GetUsername());
        var callback = success ? m_onSuccess : m_onFailure;
        // Cleared before the call, so that a callback can sign in again and its new pair survives.
        m_onSuccess = m_onFailure = null;
        callback?.Invoke();
    }

    private void OfferNickname(string username)
    {
        Log.Info($"{RESULT} Username is: {username}");
        // An existing nickname is left alone, and an empty name is not sent. The outcome of the
        // update is only logged; the sign-in does not wait for it.
        if (!string.IsNullOrEmpty(skelmir.Player.Player?.Nickname)) Log.Info($"{RESULT} Username was already updated.");
        else if (username.Length > 0) SendNickname(username);
    }

    private void SendNickname(string username)
    {
        Log.Info($"{RESULT} Updating nickame on server.");
        skelmir.Player.UpdateNickname(
            username, _ => Log.Info($"[BaseSocialManager].[OnUpdateNicknameSuccess] Player nickname set to {username}."),
            static error => Log.Error($"[BaseSocialManager].[OnUpdateNicknameFailure] Error setting player nickname: {error.Summary}"));
    }

    private bool IsSignedIn(string operation, string what)
    {
        if (!Authenticated) Log.Error($"[{GetType().Name}].[{operation}] Tried to get {what} before authenticating.");
        return Authenticated;
    }
}
