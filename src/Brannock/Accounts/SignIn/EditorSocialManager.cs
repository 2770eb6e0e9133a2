using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>For tools: nobody can sign in.</summary>
public sealed class EditorSocialManager(ISocialPlatform platform, SkelmirSDK skelmir) : GooglePlaySocialManager(platform, skelmir)
{
    protected override void Authenticate(bool silent) => OnSignInResult(false);
}
