/*
 * Reports success at once when the player is already signed in, and otherwise stores the callbacks
 * and calls Authenticate, which subclasses override to change how the service is asked.
 */
using Skelmir.Models.Enums;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>For a service that can be asked again and again, and that lets the player sign out.</summary>
public class GooglePlaySocialManager(ISocialPlatform platform, SkelmirSDK skelmir) : BaseSocialManager(platform, skelmir)
{
    public override SocialMediaPlatform MediaPlatform => SocialMediaPlatform.GOOGLE_PLAY_GAMES;

    public override void SignIn(Action? onSuccess, Action? onFailure, bool silent)
    {
        if (Authenticated)
        {
            Log.Info($"[{GetType().Name}].[SignIn] Already authenticated!");
            onSuccess?.Invoke();
            return;
        }
        // The callbacks must be stored first, because Authenticate can answer before it returns,
        // as in EditorSocialManager.
        base.SignIn(onSuccess, onFailure, silent);
        Authenticate(silent);
    }

    public override void SignOut()
    {
        if (Authenticated) Platform.SignOut();
        else Log.Warning($"[{GetType().Name}].[SignOut] Attempted to sign out when already not authenticated!");
        // Lets the next SignIn ask the service again instead of reporting success at once.
        Authenticated = false;
    }

    protected virtual void Authenticate(bool silent) => Platform.Authenticate(silent, OnSignInResult);
}
