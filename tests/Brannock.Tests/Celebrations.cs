using Autofac;
using Brannock.Engine;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Tests;

internal static class Celebrations
{
    /// <summary>Skips the hero moment or closes the celebrating screen that is on. True when there is none and none waits its turn.</summary>
    public static bool SkipCelebration(this Loop loop)
    {
        var (spotlight, screens) = (loop.Services.Resolve<Spotlight>(), loop.Services.Resolve<ScreenManager>());
        if (spotlight.IsOn)
        {
            spotlight.Skip();
            return false;
        }
        if (screens.GetLastScreen() is { } top and (NewCharacterScreen or CharacterUpgradeFeedbackScreen or UpgradingCurrencyScreen))
        {
            top.HideImmediate();
            return false;
        }
        // What waits for another screen to close is the test's matter
        return !loop.Services.Resolve<FeedbackManager>().IsPlaying || screens.AnyScreenShown;
    }
}
