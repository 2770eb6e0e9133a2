using Brannock.App;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>The desktop's sign-in. A silent one that gets no answer fails after a few seconds, so that the start goes on.</summary>
public sealed class PracticeSocialManager(ISocialPlatform platform, SkelmirSDK skelmir) : GooglePlaySocialManager(platform, skelmir)
{
    private const float PATIENCE = 5;

    protected override void Authenticate(bool silent)
    {
        var isAnswered = false;
        Platform.Authenticate(silent, Answer);
        if (silent && !isAnswered) Coroutiner.WaitForSeconds(() => Answer(false), PATIENCE);

        void Answer(bool success)
        {
            if (isAnswered) return;
            isAnswered = true;
            OnSignInResult(success);
        }
    }
}
