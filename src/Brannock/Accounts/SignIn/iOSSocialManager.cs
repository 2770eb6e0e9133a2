/*
 * Asks the service only until a first result has come; later sign-ins report its present state
 * through OnSignInResult. The silent argument is not passed on, so even a silent start asks
 * openly.
 */
using Skelmir.Models.Enums;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>For a service that asks the player once in a run, and has no sign-out.</summary>
public sealed class iOSSocialManager(ISocialPlatform platform, SkelmirSDK skelmir) : BaseSocialManager(platform, skelmir)
{
    private const string IOS_DEFAULT_NAME = "unknown";

    public override SocialMediaPlatform MediaPlatform => SocialMediaPlatform.APPLE_GAME_CENTER;

    /// <summary>
    /// The placeholder name, in any letter case, becomes empty, so that OnSignInResult does not
    /// send it as a nickname.
    /// </summary>
    public override string GetUsername() =>
        base.GetUsername() is var name && name.Equals(IOS_DEFAULT_NAME, StringComparison.OrdinalIgnoreCase) ? "" : name;

    public override void SignIn(Action? onSuccess, Action? onFailure, bool silent)
    {
        base.SignIn(onSuccess, onFailure, silent);
        if (Platform.IsAuthenticated || WasAlreadyRequested) OnSignInResult(Platform.IsAuthenticated);
        else Platform.Authenticate(silent: false, OnSignInResult);
    }

    public override void SignOut() => Log.Error("[iOSSocialManager].[SignOut] Apple does not allow sign out.");
}
